/*
 * Keeps a list of handlers for each name; Run packs its values into std::any, and Handle passes
 * them to that name's handlers.
 */
#include "framework/Events.h"

#include "engine/base/Log.h"

namespace EModel {

EventSystem& EventSystem::Instance() {
    static EventSystem instance;
    return instance;
}

void EventSystem::RegisterEvent(const std::string& id, std::shared_ptr<IEvent> handler) {
    handlers[id].push_back(std::move(handler));
}

void EventSystem::Handle(const std::string& id, const EventValues& values) const {
    const auto found = handlers.find(id);
    if (found == handlers.end()) return;
    // A copy: a handler may register another one.
    for (const auto& handler : std::vector(found->second)) {
        // Inside the loop, so that a failure, such as a value of the wrong type, ends only this
        // handler's turn.
        try {
            handler->Handle(values);
        } catch (...) {
            engine::log::CaughtException("event " + id);
        }
    }
}

}  // namespace EModel
