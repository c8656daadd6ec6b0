// How a screen asks the server for something: the player sees that he has to wait, reads why when he is refused, and
// otherwise his records have changed. Every request of the game is a function of a few lines around Ask:
//
//     ETask<bool> HeroUpStarLevelAsync(int heroId) {
//         return Ask(C2G_HeroUpStatLevel{.HeroId = heroId},
//                    [=](const auto&) { Notify(UINotifEnum::UPDATE_PLAYER_HERO_DATA, int{heroId}); });
//     }
//
// A screen awaits it and goes on when it is true; one that need not know calls `.Coroutine()` on it. Without a function
// to call, Ask gives the answer itself:
//
//     const auto arena = co_await WhileShown(ArenaHelper::OnGetArenaDataAsync());
//     if (arena) ShowList(*arena);
#pragma once

#include <concepts>
#include <optional>
#include <utility>

#include "client/core/UIModuleSystem.h"
#include "framework/ETask.h"
#include "server/messages/PlayerData.h"
#include "server/session/SessionComponent.h"

namespace EModel {

using RQFramework::Notify;
using RQFramework::UINotifEnum;

// NetworkPlayerManager takes over what the server changed.
void TakeNews();
// What the player reads when a request failed without a reason that he would understand.
std::string FailureText();

// After a request that broke off: whoever keeps the line to the server may mend it.
void Reconnect();

enum class AskedBy {
    WaitingPlayer,  // nothing can be tapped until the answer is there
    PlayingPlayer,  // he goes on meanwhile
    Game,           // he knows nothing of it, and is told nothing either
    Victory,        // as PlayingPlayer, but what he won isn't lost when it can't be saved
};

inline void TellFailure(AskedBy asker, const std::string& text) {
    if (asker != AskedBy::Game) Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

// For what can't be done again, such as a battle that was won. When the server itself failed, as on a full disk,
// nothing has changed: he may try as often as he likes, and false means that he gave up.
ETask<bool> TryAgain(const std::string& problem);
template <class Request>
ETask<typename Request::Response> CallUntilSaved(Request request) {
    while (true) {
        auto answer = co_await SessionComponent::Instance().Call(request);
        if (answer.Error != ErrorCode::ERR_Exception || !co_await TryAgain(answer.Message)) co_return answer;
    }
}

// None when the server refused; the player was told then. With the answer, all that the player owns stands in
// NetworkPlayerManager as the server has it now.
template <class Request>
ETask<std::optional<typename Request::Response>> Ask(Request request, AskedBy asker = AskedBy::WaitingPlayer) {
    const bool seen = asker == AskedBy::WaitingPlayer;
    if (seen) Notify(UINotifEnum::OPEN_WAIT_PANEL, true);
    auto answer = asker == AskedBy::Victory ? co_await CallUntilSaved(std::move(request))
                                            : co_await SessionComponent::Instance().Call(std::move(request));
    if (seen) Notify(UINotifEnum::OPEN_WAIT_PANEL, false);

    if (answer.Error != ErrorCode::ERR_Success) {
        TellFailure(asker, answer.Message.empty() ? FailureText() : answer.Message);
        co_return std::nullopt;
    }
    TakeNews();
    co_return answer;
}

// Calls apply with a good answer. False when there was none, or apply failed, which the player is told too.
template <class Request, std::invocable<const typename Request::Response&> Apply>
ETask<bool> Ask(Request request, Apply apply, AskedBy asker = AskedBy::WaitingPlayer) {
    try {
        const auto answer = co_await Ask(std::move(request), asker);
        if (answer) apply(*answer);
        co_return answer.has_value();
    } catch (...) {
        engine::log::CaughtException(engine::TypeName<Request>());
    }
    Reconnect();
    TellFailure(asker, FailureText());
    co_return false;
}

template <class Request>
auto AskUnseen(Request request) {
    return Ask(std::move(request), AskedBy::PlayingPlayer);
}
template <class Request, class Apply>
ETask<bool> AskUnseen(Request request, Apply apply) {
    return Ask(std::move(request), std::move(apply), AskedBy::PlayingPlayer);
}

template <class Request, class Apply>
ETask<bool> AskInBackground(Request request, Apply apply) {
    return Ask(std::move(request), std::move(apply), AskedBy::Game);
}

}  // namespace EModel
