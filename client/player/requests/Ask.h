// How a screen asks the server for something: the player sees that he has to wait, reads why when he is refused, and
// otherwise his records have changed. Every request of the game is a function of a few lines around Ask:
//
//     ETask<bool> HeroUpStarLevelAsync(int heroId) {
//         return Ask(C2G_HeroUpStatLevel{.HeroId = heroId},
//                    [=](const auto&) { Notify(UINotifEnum::UPDATE_PLAYER_HERO_DATA, int{heroId}); });
//     }
//
// A screen awaits it and goes on when it is true; one that need not know calls `.Coroutine()` on it.
#pragma once

#include <concepts>
#include <utility>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "server/session/SessionComponent.h"

namespace EModel {

using RQFramework::Notify;
using RQFramework::player;
using RQFramework::UINotifEnum;

// What the player reads when a request failed without a reason that he would understand.
std::string FailureText();

enum class AskedBy {
    WaitingPlayer,  // nothing can be tapped until the answer is there
    PlayingPlayer,  // he goes on meanwhile
    Game,           // he knows nothing of it, and is told nothing either
};

// Calls apply with a good answer. False when the server refused or something went wrong; the player was told then.
// By then all that the player owns stands in NetworkPlayerManager as the server has it now.
template <class Request, std::invocable<const typename Request::Response&> Apply>
ETask<bool> Ask(Request request, Apply apply, AskedBy asker = AskedBy::WaitingPlayer) {
    const auto tellFailure = [asker](const std::string& text) {
        if (asker != AskedBy::Game) Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
    };
    const bool seen = asker == AskedBy::WaitingPlayer;
    if (seen) Notify(UINotifEnum::OPEN_WAIT_PANEL, true);
    const auto answer = co_await SessionComponent::Instance().Call(std::move(request));
    if (seen) Notify(UINotifEnum::OPEN_WAIT_PANEL, false);

    if (answer.Error != ErrorCode::ERR_Success) {
        tellFailure(answer.Message.empty() ? FailureText() : answer.Message);
        co_return false;
    }
    try {
        player().TakeNews();
        apply(answer);
        co_return true;
    } catch (...) {
        engine::log::CaughtException(engine::TypeName<Request>());
    }
    tellFailure(FailureText());
    co_return false;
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
