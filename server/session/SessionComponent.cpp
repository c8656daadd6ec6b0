/*
 * Answers the waiting requests one at a time, each against the player's records. Call queues a
 * function, Update runs the first one, and that leads through Answer to Run, which lets the
 * handler work on the records and turns exceptions into an Error and a Message.
 */
#include "server/session/SessionComponent.h"

namespace EModel {
namespace {

SessionComponent* instance = nullptr;

}  // namespace

SessionComponent::SessionComponent(engine::Preferences& store, Handlers handlers)
    : store(store), handlers(std::move(handlers)) {
    instance = this;
    TellDamage(store, news);
}

SessionComponent::~SessionComponent() {
    // A newer session may have taken the place already, and then it stays.
    if (instance == this) instance = nullptr;
}

SessionComponent& SessionComponent::Instance() {
    if (!instance) throw std::logic_error("no session is open");
    return *instance;
}

void SessionComponent::Update() {
    if (waiting.empty()) return;
    // Taken out before it runs, because whoever awaits the answer goes on inside it and may queue
    // the next request.
    const auto answerNext = std::move(waiting.front());
    waiting.pop_front();
    answerNext();
}

void SessionComponent::Run(std::string_view request, IResponse& response,
                           const std::function<void(PlayerRecords&)>& handler) {
    try {
        PlayerRecords player(store, news);
        handler(player);
        if (response.Error == ErrorCode::ERR_Success) {
            // Runs before Save, so that what it changes is saved along, and an exception from it
            // keeps everything from being saved.
            if (handlers.afterChanges && player.HasChanges()) handlers.afterChanges(player);
            player.Save();
        }
    } catch (const Refusal& refusal) {
        response.Error = refusal.error;
        response.Message = refusal.what();
    } catch (const std::exception& exception) {
        response.Error = ErrorCode::ERR_Exception;
        response.Message = exception.what();
    }
    if (!response.Message.empty()) engine::log::Error("call {} {}", request, response.Message);
}

}  // namespace EModel
