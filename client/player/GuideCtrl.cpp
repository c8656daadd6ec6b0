#include "client/player/GuideCtrl.h"

#include <utility>

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/PlayerGuideHelper.h"

namespace RQFramework::GuideCtrl {
namespace {

// The number of the next stage once the tutorial's battle is won.
constexpr int afterFirstBattle = 12;
constexpr int lastBattleStep = 8, formationStep = 10;

int BestStage() {
    return player().PlayerBaseData.PveMaxLevel;
}

}  // namespace

void Init() {
    ClientStep = player().PlayerBaseData.GuideStep;
    if (BestStage() >= afterFirstBattle && ClientStep <= lastBattleStep) ClientStep = formationStep;
}

bool SkipGuide() {
    if (!Main::Instance().isOpenGuide) return false;
    if (ClientStep >= 1 && ClientStep <= 3) {
        ClientStep = 4;
    } else if (ClientStep >= 6 && ClientStep <= lastBattleStep) {
        ClientStep = 9;
    } else {
        return false;
    }
    Notify(UINotifEnum::UPDATE_GUIDE_DATA, ClientStep);
    return true;
}

EModel::EVoid SaveGuideToServer() {
    using EModel::PlayerGuideHelper::OnUpdateGuideAsync;
    if (BestStage() == afterFirstBattle && ClientStep < formationStep) {
        SkipGuide();
        co_await OnUpdateGuideAsync(ClientStep);
    }
    // Each of the next stages ends with a step of its own.
    constexpr std::pair<int, int> lessons[] = {{13, 14}, {14, 16}, {15, 18}, {16, 20}};
    for (const auto& [stage, step] : lessons) {
        if (BestStage() == stage && ClientStep == step) co_await OnUpdateGuideAsync(step);
    }
}

}  // namespace RQFramework::GuideCtrl
