/*
 * Sends a worker to and fro between his city and a pile, and pays the player for each load.
 * OnUpdate reads where the walker stands, settles what he is doing, and gives the agent its speed
 * and goal; Arrive then turns him round. start_ and end_ are the two ends of the present leg and
 * change places at each turn. Without a pile he is free: he strolls about the area and looks for
 * work at each step.
 */
#include "battle/maze/field/MineralNPCC.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/ResBuildC.h"
#include "battle/maze/field/MiGongManager.h"

namespace maze {

namespace {
constexpr float kNear = 0.12f;
constexpr float kDigging = 1, kResting = 2, kBetweenSteps = 5;
}  // namespace

MineralNPCC::MineralNPCC(MiGongManager& battle, AreaC& area, int minePoint, int kind)
    : FieldThing(battle), Type(kind), ownedAreaC(area) {
    team = area.team;
    // Work comes first, because it sets end_, and the mine point is chosen on the side of the city
    // that faces it.
    if (!FindWork()) {
        isFree_ = true;
        end_ = area.RandomEmptyUnitCanMove();
    }
    WalkHomeFrom(end_, minePoint);
    position = start_;
    // They all go to the same tree and the same gate; whoever had to wait there would bring nothing home.
    navMeshAgent.alone = true;
    navMeshAgent.radius = 0.02f;
    battle.walk.Place(navMeshAgent, position);
    area.allMineralNPCCs.push_back(this);
    if (battle.Seconds() > 0) battle.Sound("spawn", position);  // those who were always there come in silence
}

MineralNPCC::~MineralNPCC() {
    // The area keeps a bare pointer to him, so he must leave its list, and the area has to outlive
    // him.
    std::erase(ownedAreaC.allMineralNPCCs, this);
}

ResBuildC* MineralNPCC::GetEndResBuild() const {
    const BuildType wanted = Type == 1 ? BuildType::FruitTree : BuildType::GoldMineral;
    ResBuildC* best = nullptr;
    for (BuildC* build : ownedAreaC.builds) {
        if (build->Type != wanted || build->isBroke || build->Gone()) continue;
        auto* pile = static_cast<ResBuildC*>(build);
        // On a tie the first in the area's list stays: with 3, 1 and 1 workers it is the second
        // pile.
        if (!best || pile->collectUnitNum < best->collectUnitNum) best = pile;
    }
    return best;
}

int MineralNPCC::Skeleton() const {
    return ownedAreaC.mainBuildC ? std::clamp(ownedAreaC.mainBuildC->MineralTechLv, 0, 2) : 0;
}

bool MineralNPCC::FindWork() {
    ResBuildC* pile = GetEndResBuild();
    if (!pile) return false;
    collectResBuildC_ = pile;
    // Counted as soon as he sets out, so the next one who looks for work sees this pile as busier.
    ++pile->collectUnitNum;
    end_ = pile->position;
    isFree_ = isInFreePoint_ = false;
    return true;
}

void MineralNPCC::WalkHomeFrom(Vec2 work, int minePoint) {
    const std::vector<Vec2> points = battle.GetMainCityMinePoints(ownedAreaC, work);
    // A random point comes from the battle's dice, which keeps the battle repeatable.
    start_ =
        points[static_cast<size_t>(minePoint < 0 ? battle.dice.Int(0, static_cast<int>(points.size())) : minePoint)];
}

void MineralNPCC::Wander() {
    end_ = ownedAreaC.RandomEmptyUnitCanMove();
    isInFreePoint_ = false;
}

void MineralNPCC::OnUpdate(float seconds) {
    position = navMeshAgent.Position();
    if (isFree_) {
        if (FindWork()) {
            WalkHomeFrom(end_, -1);
        } else if (isInFreePoint_ && (idlePassTime_ += seconds) >= kResting) {
            idlePassTime_ = 0;
            Wander();
        }
    } else if (isGoToMineral_ && !isInCollect && (!collectResBuildC_ || collectResBuildC_->isBroke)) {
        // Only on the way out: who digs or carries a load finishes his round. He stops where he is
        // and rests there before he wanders.
        isFree_ = isInFreePoint_ = true;
    }
    facesRight = end_.x > start_.x;
    if (isInFreePoint_) {
        AnimName = "idle";
        navMeshAgent.speed = 0;
        return;
    }
    if (isFree_) {
        movePassTime_ = 0;
    } else if ((movePassTime_ += seconds) >= kBetweenSteps) {
        movePassTime_ = 0;
        battle.Sound("gongjianshouMove", position);
    }
    if (isInCollect) {
        navMeshAgent.speed = 0;
        // When the time is up he goes on below and starts for home in the same step.
        if ((curWaitCollectTimes_ += seconds) < kDigging) return;
        curWaitCollectTimes_ = 0;
        isInCollect = false;
    }
    navMeshAgent.speed = static_cast<float>(RQFramework::ConfigManager::Instance().FightBaseDic->Move) / 100;
    navMeshAgent.destination = end_;
    AnimName = isFree_ || isGoToMineral_ ? "move_1" : "move_2";
    if ((position - end_).Length() <= kNear) Arrive();
}

void MineralNPCC::Arrive() {
    // A free worker keeps isGoToMineral_ true, so he can set out for a new pile at once.
    if (isFree_) {
        isInFreePoint_ = true;
        return;
    }
    if (isGoToMineral_) {
        isInCollect = true;
        battle.Sound("mine", position);
    } else {
        battle.Sound("GOLD", position);
        Deliver();
    }
    isGoToMineral_ = !isGoToMineral_;
    // Last, since Deliver still needs end_ as the place at the city where the gain is shown.
    std::swap(start_, end_);
}

void MineralNPCC::Deliver() {
    const auto load = static_cast<float>(RQFramework::ConfigManager::Instance().FightBaseDic->UpNum);
    const bool gold = Type == 2;
    const float more = gold ? battle.data.resAddPer2 : battle.data.resAddPer1;
    const int extra = ownedAreaC.mainBuildC ? ownedAreaC.mainBuildC->mineralExtraNum : 0;
    // Only the load is raised by the share and rounded up; the city's extra comes on top. A load
    // of 10 with 0.25 more and 2 extra gives 13 + 2 = 15.
    const int amount = static_cast<int>(std::ceil((1 + more) * load)) + extra;
    if (gold)
        battle.ChangeGoldMNum(amount);
    else
        battle.ChangeMineralNum(amount);
    battle.Say(fmt::format("+{}", amount), end_, colors::yellow, 1.2f,
               gold ? "ItemIcon[kuangshi]" : "ItemIcon[soldiercost]");
    // What he dug away before the pile was replaced is not taken from the new one.
    if (collectResBuildC_) collectResBuildC_->SetCapacity(collectResBuildC_->Capacity() - amount);
}

}  // namespace maze
