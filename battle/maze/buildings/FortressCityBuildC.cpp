/*
 * Lets the player take a fortress. Each update first does the work of a main building, then asks
 * StandsOpen and looks for a living unit of the player nearby. While one stands there the timer
 * runs, and when it is full the area is handed over through OnOccupySuccess.
 */
#include "battle/maze/buildings/FortressCityBuildC.h"

#include <algorithm>
#include <utility>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Log.h"

namespace maze {

namespace {
float NeedTime() {
    return static_cast<float>(RQFramework::ConfigManager::Instance().FightBaseDic->Time) / 1000;
}
}  // namespace

void FortressCityBuildC::OnUpdate(float seconds) {
    BaseCityBuildC::OnUpdate(seconds);
    // This also runs for a broken fortress, which is the very state in which it can be taken.
    CheckAreaOccpy(seconds);
}

std::optional<BuildC::Countdown> FortressCityBuildC::CountsDown() const {
    return isInOccpying ? CountTo(occpyPassTime_, NeedTime()) : BaseCityBuildC::CountsDown();
}

bool FortressCityBuildC::StandsOpen() const {
    return team != BattleTeam::BlueTeam &&
           std::all_of(ownedAreaC.builds.begin(), ownedAreaC.builds.end(), [&](const BuildC* build) {
               // The fortress itself must be down to 0 life; other buildings must be gone, except
               // piles, which don't hold it.
               const bool counts = !IsPile(build->Type);
               return build->Gone() || !counts || (build == this && CurHp <= 0);
           });
}

void FortressCityBuildC::CheckAreaOccpy(float seconds) {
    const float reach = static_cast<float>(RQFramework::ConfigManager::Instance().FightBaseDic->Occupy) / 100;
    UnitC* occupier = nullptr;
    const bool waits = StandsOpen();
    if (waits) {
        for (UnitC* unit : battle.grid.Near(position, reach)) {
            // Copies can't take a fortress; only a unit with a CopyUnitId of 0 counts.
            if (!occupier && !unit->Dead() && unit->CopyUnitId == 0 && unit->team == BattleTeam::BlueTeam)
                occupier = unit;
        }
    }
    isInOccpying = occupier != nullptr;
    if (!occupier) {
        // Leaving costs all progress, but one unit may relieve another, as the timer asks only
        // that somebody is there.
        occpyPassTime_ = 0;
        // Archers break it from afar, and then stand where they are.
        if (waits && !std::exchange(told_, true)) battle.Tip("城堡空了，派人站进去就是你的");
        return;
    }
    if ((occpyPassTime_ += seconds) < NeedTime()) return;
    occpyPassTime_ = 0;
    isInOccpying = false;
    if (ownedAreaC.team != team) return;
    ++ownedAreaC.OccpyTimes;
    engine::log::Info("我方占领成功 占领次数：{}", ownedAreaC.OccpyTimes);
    ownedAreaC.OnOccupySuccess(occupier->ownAreaC, AreaChangeState::BlueOccupy, true);
}

}  // namespace maze
