/*
 * Keeps the tutorial's current step and moves it on as the player acts. A screen offers its
 * widget, which becomes the finger's target only at the matching step; finishing or skipping a
 * step clears that target and announces the new number. The best stage won decides which lessons
 * count: below 12 the battle's, from 12 on the line-up's. Init has to run after login, since it
 * reads step and stage out of the account.
 */
#include "client/player/GuideCtrl.h"

#include <utility>

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/requests/player/PlayerGuideHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "engine/ui/RectTransform.h"

namespace RQFramework::GuideCtrl {
namespace {

// The number of the next stage once the tutorial's battle is won.
constexpr int afterFirstBattle = 12;
// SetOut is 9 and shares its number with OpenLineUp, so 8 is the last step that belongs to the
// battle alone.
constexpr int lastBattleStep = SetOut - 1;

int BestStage() {
    return player().PlayerBaseData.PveMaxLevel;
}

// EndLineUpLesson doesn't wait for this; it has already set the step here when the request goes
// out.
EModel::EVoid SaveFormationLesson() {
    if (BestStage() >= afterFirstBattle) co_await EModel::PlayerGuideHelper::OnUpdateGuideAsync(AllDone);
}

}  // namespace

void Init() {
    ClientStep = player().PlayerBaseData.GuideStep;
    // With stage 12 won, a saved step up to 8 goes on at 10; a saved 9 or 11 stays.
    if (BestStage() >= afterFirstBattle && ClientStep <= lastBattleStep) ClientStep = ChooseHero;
}

void Point(engine::SceneObject& target, std::string hint, std::optional<engine::Vec2> hintPlace) {
    if (!Main::Instance().isOpenGuide) return;
    Target = target;
    Hint = std::move(hint);
    HintPlace = hintPlace;
}

std::string HintOf(int step) {
    const std::string& hint = ConfigManager::Instance().GuideDict.At(step).language;
    // The table writes "0" for no hint, and a line break as a backslash and an n.
    return hint == "0" ? "" : engine::Replaced(hint, "\\n", "\n");
}

void BeginBattle() {
    if (BestStage() < afterFirstBattle && ClientStep <= lastBattleStep) ClientStep = 1;
}

bool Reached(int step) {
    return !Main::Instance().isOpenGuide || BestStage() >= afterFirstBattle || ClientStep >= step;
}

bool PointAt(int step, engine::SceneObject& target) {
    if (!Main::Instance().isOpenGuide || step != ClientStep || !engine::RectTransform::Of(target)) return false;
    Point(target, HintOf(step));
    return true;
}

bool StepDone(int step) {
    if (!Main::Instance().isOpenGuide || step != ClientStep) return false;
    Target = nullptr;
    // The step rises before the message is sent, so its receivers find the new one in ClientStep
    // too.
    Notify(UINotifEnum::UPDATE_GUIDE_DATA, ++ClientStep);
    return true;
}

bool SkipGuide() {
    if (!Main::Instance().isOpenGuide) return false;
    // Steps 1 to 3 go to 4, and 6 to 8 go to 9. At 4, at 5 and from 9 on nothing is skipped.
    if (ClientStep >= 1 && ClientStep < CallHero) {
        ClientStep = CallHero;
    } else if (ClientStep >= OpenSlot && ClientStep <= lastBattleStep) {
        ClientStep = SetOut;
    } else {
        return false;
    }
    Target = nullptr;
    Notify(UINotifEnum::UPDATE_GUIDE_DATA, ClientStep);
    return true;
}

EModel::EVoid SaveGuideToServer() {
    using EModel::PlayerGuideHelper::OnUpdateGuideAsync;
    if (BestStage() == afterFirstBattle && ClientStep < ChooseHero) {
        SkipGuide();
        // What he left out of the battle's lessons is over, too.
        co_await OnUpdateGuideAsync(std::exchange(ClientStep, OpenLineUp));
    }
    // Each of the next stages ends with a step of its own.
    constexpr std::pair<int, int> lessons[] = {{13, 14}, {14, 16}, {15, 18}, {16, 20}};
    for (const auto& [stage, step] : lessons) {
        if (BestStage() == stage && ClientStep == step) co_await OnUpdateGuideAsync(step);
    }
}

bool InLineUpLesson() {
    return ClientStep >= OpenLineUp && ClientStep < AllDone;
}

void BeginLineUpLesson() {
    if (BestStage() >= afterFirstBattle && InLineUpLesson()) ClientStep = ChooseHero;
}

void SkipLineUpLesson() {
    if (BestStage() >= afterFirstBattle && GetPlayerFormationDataByType(EModel::FormationType::Pve).size() >= 2)
        EndLineUpLesson();
}

bool EndLineUpLesson() {
    if (!InLineUpLesson()) return false;
    Target = nullptr;
    ClientStep = AllDone;
    SaveFormationLesson();
    return true;
}

}  // namespace RQFramework::GuideCtrl
