/*
 * Holds what Ask needs besides its templates: taking over news, the general failure text, mending
 * the line, and the question whether to save again. TryAgain turns the buttons of a dialog into a
 * task that CallUntilSaved can await.
 */
#include "client/player/requests/Ask.h"

#include <fmt/format.h>

#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "server/session/PlayerComponent.h"

namespace EModel {

void TakeNews() {
    RQFramework::player().TakeNews();
}

std::string FailureText() {
    return RQFramework::ConfigManager::Instance().GetLanguageByKey("NetworkError");
}

void Reconnect() {
    if (const auto* line = PlayerComponent::Instance()) line->Reconnect();
}

ETask<bool> TryAgain(const std::string& problem) {
    // The function returns before the player has answered, so the buttons share ownership of the
    // source and keep it alive. Closing the dialog counts as yes: only the button for giving up
    // drops the result.
    const auto answered = std::make_shared<ETaskCompletionSource<bool>>();
    const auto answer = [&](bool again) { return [answered, again] { answered->SetResult(again); }; };
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           RQFramework::NoticeAction{.centent = fmt::format("战果还没有存下来。\n{}\n再试一次？", problem),
                                     .quxiaotext = "放弃",
                                     .yes = answer(true),
                                     .no = answer(false),
                                     .Close = answer(true)});
    return answered->Task();
}

}  // namespace EModel
