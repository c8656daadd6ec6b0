/*
 * Keeps a list of handlers for each name. RegisterEvent fills the lists and sweeps out entries
 * whose owners are gone; DispatchEvent runs the handlers of one name.
 */
#include "client/core/UIModuleSystem.h"

#include "client/core/Main.h"
#include "engine/base/Log.h"

namespace RQFramework {

UIModuleSystem& UIModuleSystem::Instance() {
    return Main::Instance().events;
}

void UIModuleSystem::RegisterEvent(UINotifEnum name, engine::Component& owner, Handler handler) {
    auto& entries = handlers_[name];
    // Each battle comes with new listeners.
    std::erase_if(entries, [](const Entry& entry) { return !entry.owner; });
    entries.push_back({owner, std::make_shared<const Handler>(std::move(handler))});
}

void UIModuleSystem::DispatchEvent(const UINotification& notification) {
    const auto found = handlers_.find(notification.name);
    if (found == handlers_.end()) return;
    // A copy, because a handler may register another one for this name, which would change the
    // list in the middle of the loop.
    const auto entries = found->second;
    for (const Entry& entry : entries) {
        // An earlier handler of the same call may have destroyed this owner.
        if (!entry.owner) continue;
        try {
            (*entry.handler)(notification);
        } catch (...) {
            engine::log::CaughtException("answering a call to the screens, " + entry.owner->Type().name);
        }
    }
}

}  // namespace RQFramework
