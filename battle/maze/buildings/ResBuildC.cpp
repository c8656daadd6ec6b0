/*
 * Keeps the stock of a tree or vein and renews it. SetCapacity is the centre: it stores what is
 * left, picks the look, and at the end of the stock sets isBroke and starts the regrowth timer.
 * OnUpdate then removes the used-up building and has the area create a new one on the same spot.
 */
#include "battle/maze/buildings/ResBuildC.h"

#include <algorithm>

#include "battle/maze/field/MiGongManager.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

namespace maze {

namespace {

// "idle1" when it is full, up to "idle4" when nothing is left, by the thresholds of the table Fight.
std::string LookFor(int capacity, int full) {
    int look = 0;
    if (full >= 1) {
        // Takes the entry before the first threshold that the percentage exceeds. With
        // 100|70|30|0, 50 percent exceeds 30 at index 2, so look is 1 and the name "idle2"; at 0
        // percent none is exceeded and it is "idle4".
        const std::vector<int> thresholds =
            engine::ParseInts(RQFramework::ConfigManager::Instance().FightBaseDic->Picture, '|');
        const float percent = static_cast<float>(capacity) * 100 / static_cast<float>(full);
        look = static_cast<int>(std::find_if(thresholds.begin(), thresholds.end(),
                                             [&](int threshold) { return percent > static_cast<float>(threshold); }) -
                                thresholds.begin()) - 1;
        if (look > 3) engine::log::Error("资源建筑动画下标超了");
        look = std::clamp(look, 0, 3);
    }
    return "idle" + std::to_string(look + 1);
}

}  // namespace

ResBuildC::ResBuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam side, AreaC& area, Vec2 at)
    : BuildC(battle, row, side, area, at) {
    ResBuildC::RefreshData();
}

void ResBuildC::RefreshData() {
    BuildC::RefreshData();
    OrigialCapacity = fightUp->Volume;
    const float more = Type == BuildType::FruitTree ? battle.data.resCapacityPer1 : battle.data.resCapacityPer2;
    // The bonus comes on top of the row's volume: 50 with 0.2 gives 60. The look is still measured
    // against 50, and the clamp in LookFor covers shares above 100 percent.
    SetCapacity(OrigialCapacity + engine::RoundHalfEven(more * static_cast<float>(OrigialCapacity)));
}

void ResBuildC::SetCapacity(int capacity) {
    capacity_ = capacity;
    AnimName = LookFor(capacity, OrigialCapacity);
    if (capacity >= 1) {
        // Only the step from having stock to having none starts the timer; setting 0 again doesn't
        // restart it.
        isBroke = false;
    } else if (!isBroke) {
        isBroke = true;
        RemoveAllFightData();
        const float faster = Type == BuildType::FruitTree ? battle.data.resFuHuoSpeed1 : battle.data.resFuHuoSpeed2;
        // A Reply of 20000 with 0.25 gives 15 seconds. A bonus of 1 or more gives 0, never a
        // negative time, which OnUpdate would take for no regrowth at all.
        rebuildNeedTime_ = std::max(static_cast<float>(fightUp->Reply) / 1000 * (1 - faster), 0.0f);
        rebuildPassTime_ = 0;
    }
}

void ResBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    if (!isBroke || rebuildNeedTime_ < 0 || Gone() || (rebuildPassTime_ += seconds) < rebuildNeedTime_) return;
    Destroy();
    ownedAreaC.DelayCreateOneRes(Type, 0, position);
}

std::optional<BuildC::Countdown> ResBuildC::CountsDown() const {
    return isBroke ? CountTo(rebuildPassTime_, rebuildNeedTime_) : std::nullopt;
}

}  // namespace maze
