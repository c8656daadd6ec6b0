/*
 * Carries one hero of the line-up through waiting, fighting and waiting to rise, driven by the
 * player's taps, by deaths and by time. A tap tests the state first, then the price, then spawns,
 * and pays only after the spawn has worked, so a failed call costs nothing. Returns by clock, by
 * chance or by skill use the same CallHero and CallSoldier but don't reach Pay. The numbers of
 * living and dead soldiers lie in fightHeroData, and ClickSoldier's limits hold only if spawns and
 * deaths are all counted there.
 */
#include "battle/maze/orders/HeroOptUIItem.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/rules/Troops.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

namespace {

constexpr int kFollowPlaces = 20;

Cost CostOf(int creatureId) {
    const config::Creature* creature = ConfigManager::Instance().GetCreature(creatureId);
    const auto [ore, gold] = config::ReadCallingPrice(creature ? creature->Cost : "");
    return {ore, gold};
}

}  // namespace

// HeroRise is in milliseconds, the clock in seconds: 30000 gives 30. Soldier ids below 1 are left
// out, so optSoldierIds may be shorter than Solders.
HeroOptUIItem::HeroOptUIItem(MiGongManager& battle, FightHeroData& hero)
    : fightHeroData(hero),
      curHeroEnergy(ConfigManager::Instance().FightBaseDic->Mana),
      heroFuhuoTotalTime(static_cast<float>(ConfigManager::Instance().FightBaseDic->HeroRise) / 1000),
      battle_(battle) {
    for (const int soldier : hero.playerHeroData.Solders) {
        if (soldier >= 1) optSoldierIds.push_back(soldier);
    }
}

Cost HeroOptUIItem::HeroCost() const {
    return CostOf(fightHeroData.heroId);
}

// The same rounded reduction comes off ore and gold, and neither falls below 0: at 5 less, 12 ore
// and 3 gold become 7 and 0.
Cost HeroOptUIItem::SoldierCost(int soldierId) const {
    Cost cost = CostOf(soldierId);
    const int less = RoundHalfEven(battle_.techs.maze[SciAttType::SoldierCost]);
    cost.mineral = std::max(cost.mineral - less, 0);
    cost.gold = std::max(cost.gold - less, 0);
    return cost;
}

// Each second begun counts in full: with 17.6 seconds left and a RiseCost of 2 he costs 36 ore.
int HeroOptUIItem::HeroFuHuoCost() const {
    return ConfigManager::Instance().FightBaseDic->RiseCost *
           static_cast<int>(std::ceil(heroFuhuoTotalTime - heroFuhuoPassTime));
}

std::pair<int, int> HeroOptUIItem::SoldierFuHuoCost(int soldierId) const {
    const int* const dead = fightHeroData.curDeadSoldierNumDict.Find(soldierId);
    const int price = ConfigManager::Instance().FightBaseDic->SoldierRiseCost;
    int count = dead ? *dead : 0;
    // Whole soldiers only: 5 dead at 30 each with 100 ore give 3 for 90. At a price of 0 the
    // division must not run, and all the dead are counted.
    if (price > 0) count = std::min(count, battle_.data.ore / price);
    return {count, price * count};
}

bool HeroOptUIItem::CanPay(Cost cost, const char* shortOf) const {
    const std::string lacks = battle_.data.Lacks(cost);
    if (!lacks.empty()) battle_.Tip(fmt::format("{}，{}", shortOf, lacks));
    return lacks.empty();
}

void HeroOptUIItem::Pay(Cost cost) {
    battle_.ChangeMineralNum(-cost.mineral);
    battle_.ChangeGoldMNum(-cost.gold);
}

bool HeroOptUIItem::ClickHero() {
    if (heroBattleState == HeroBattleState::Normal || battle_.isGameOver) return false;
    const bool again = heroBattleState == HeroBattleState::Revive;
    if (!again && isLocked) {
        battle_.Tip("升级基地可出战更多英雄");
        return false;
    }
    // The price must be read before CallHero, which sets heroFuhuoPassTime back to 0; read
    // afterwards, a return would cost the full time. Calling back takes ore alone.
    const Cost cost = again ? Cost{HeroFuHuoCost(), 0} : HeroCost();
    if (!CanPay(cost, again ? "复活所需资源不足" : "资源不足")) return false;
    if (!CallHero(again, false)) return false;
    Pay(cost);
    return true;
}

bool HeroOptUIItem::LeadsAll(int soldierId) const {
    const int* most = fightHeroData.mercenaries.Find(soldierId);
    const int* alive = fightHeroData.curAliveSoldierNumDict.Find(soldierId);
    return most && (alive ? *alive : 0) >= *most;
}

bool HeroOptUIItem::ClickSoldier(int soldierId) {
    if (heroBattleState != HeroBattleState::Normal || battle_.isGameOver) return false;
    const int alive = fightHeroData.curAliveSoldierNum();
    if (alive >= curHeroSoldierNumMax) {
        battle_.Tip("该英雄召唤士兵已达上限");
        return false;
    }
    // The dead who may still rise keep their places: at a limit of 10, 7 alive and 3 dead leave no
    // room.
    if (alive + fightHeroData.curDeadSoldierNum() >= curHeroSoldierNumMax) return false;
    if (LeadsAll(soldierId)) {
        battle_.Tip("统率不足，带不了更多这种佣兵");
        return false;
    }
    const Cost cost = SoldierCost(soldierId);
    if (!CanPay(cost, "购买士兵所需资源不足")) return false;
    if (!CallSoldier(soldierId, false, true)) return false;
    Pay(cost);
    return true;
}

bool HeroOptUIItem::ClickMoveFast() {
    if (heroBattleState != HeroBattleState::Normal || !heroUnitC) return false;
    if (!isCanUseMoveFast) {
        battle_.Tip("传送冷却中");
        return false;
    }
    if (heroUnitC->isInMoveFast) {
        battle_.Tip("正在传送中");
        return false;
    }
    heroUnitC->BeginMoveFast();
    return true;
}

// The number is raised before the spawn so that callIndex is set while the hero is made, and
// lowered again if he can't come. A return from the dead leaves the number as it is.
bool HeroOptUIItem::CallHero(bool again, bool bySkill) {
    const BaseCityBuildC* city = battle_.BaseArea->mainBuildC;
    const Vec2 goal = battle_.BaseArea->RandomEmptyUnitCanMove();
    if (!again) ++battle_.data.curActivateHeroNum;
    fightHeroData.callIndex = battle_.data.curActivateHeroNum;
    HeroUnitC* hero = city ? battle_.SpawnHero(fightHeroData.heroId, city->SpawnPoint(), &goal, bySkill) : nullptr;
    if (!hero) {
        if (!again) --battle_.data.curActivateHeroNum;
        return false;
    }
    heroUnitC = hero;
    heroBattleState = HeroBattleState::Normal;
    heroFuhuoPassTime = 0;
    if (!again) {
        // On the first call alone, each kind that isn't a mercenary comes this many times: 2 with
        // two such kinds makes 4 soldiers. They skip the price and the limits in ClickSoldier.
        const int free = RoundHalfEven(battle_.techs.maze[SciAttType::HeroSoldierStart]);
        for (const int soldier : optSoldierIds) {
            if (fightHeroData.mercenaries.Has(soldier)) continue;  // they want to be paid
            for (int i = 0; i < free; ++i) CallSoldier(soldier, false, true);
        }
    }
    return true;
}

bool HeroOptUIItem::CallSoldier(int soldierId, bool bySkill, bool counts) {
    const BaseCityBuildC* city = battle_.BaseArea->mainBuildC;
    if (!city) return false;
    const auto followers = battle_.spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->SoldiersOf(fightHeroData.heroId);
    // The lowest free place is taken, so gaps left by the dead close first: with 0, 1 and 3 in use
    // the next is 2.
    int place = 0;
    while (place < kFollowPlaces && std::any_of(followers.begin(), followers.end(),
                                                [&](const SoldierUnitC* one) { return one->callIndex == place; }))
        ++place;
    if (place == kFollowPlaces) place = -1;
    if (!battle_.SpawnSoldier(city->SpawnPoint(), soldierId, fightHeroData.heroId, place, BattleTeam::BlueTeam,
                              bySkill))
        return false;
    ++fightHeroData.curAliveSoldierNumDict[soldierId];
    if (counts) {
        // Who was counted stays so when a barracks falls.
        int& called = battle_.data.callNormalSoldierNum;
        if (called < battle_.orders->totalAllHeroSoldierNumMax) ++called;
        battle_.orders->skills.CheckSoldierTask();
    }
    return true;
}

// Counts afresh from the hero's own number, so repeated calls add nothing twice: 5 and two
// standing barracks of 3 give 11.
void HeroOptUIItem::RefreshSetHeroMax() {
    curHeroSoldierNumMax = fightHeroData.soldierNumMax;
    for (const BuildC* build : battle_.GetMyAllBuildCs()) {
        if (build->Type == BuildType::Factory && !build->isInDestroy) curHeroSoldierNumMax += build->Effect().val1;
    }
}

void HeroOptUIItem::HeroDie() {
    // From here on SoldierDie turns back at once, so soldiers falling after him neither lower the
    // count nor join the dead who may rise.
    heroBattleState = HeroBattleState::Revive;
    heroFuhuoPassTime = 0;
    curHeroEnergy = 0;
    for (const int soldier : optSoldierIds) fightHeroData.curAliveSoldierNumDict[soldier] = 0;
}

void HeroOptUIItem::SoldierDie(int soldierId, bool mayRise) {
    if (heroBattleState == HeroBattleState::Revive) return;
    int& alive = fightHeroData.curAliveSoldierNumDict[soldierId];
    alive = std::max(alive - 1, 0);
    if (!mayRise) return;
    // Nobody else takes his place meanwhile.
    ++fightHeroData.curDeadSoldierNumDict[soldierId];
}

bool HeroOptUIItem::PercentFuHuoHero() {
    if (heroBattleState != HeroBattleState::Revive) return false;
    if (battle_.techs.maze[SciAttType::HeroRevive] * 100 < static_cast<float>(battle_.dice.Int(1, 101))) return false;
    return CallHero(true, false);
}

void HeroOptUIItem::SkillPercentFuHuo(StatusC& dead) {
    if (dead.UnitC_->Soldier()) {
        // Only who waits for it: not those who fell with their hero.
        int& waiting = fightHeroData.curDeadSoldierNumDict[dead.UnitC_->UnitId];
        if (waiting < 1) return;
        // He leaves the waiting before the draw, so his place is free again whether or not he
        // rises.
        --waiting;
    }
    const int chance = dead.baseSkillAttr.chongshengNew;
    if (chance < 1 || chance < battle_.dice.Int(1, 101)) return;
    if (dead.UnitC_->Hero()) {
        if (heroBattleState == HeroBattleState::Revive) CallHero(true, true);
    } else if (heroBattleState == HeroBattleState::Normal && dead.UnitC_->Soldier()) {
        CallSoldier(dead.UnitC_->UnitId, true, false);
    }
}

void HeroOptUIItem::RefreshUpdateLvTimes(int add) {
    CanUpdateLvTimes = std::max(CanUpdateLvTimes + add, 0);
    // A call with 0 puts him back in the queue if choices are left; a negative one, made after a
    // choice, doesn't.
    if (add >= 0 && CanUpdateLvTimes > 0) battle_.orders->skills.Queue(fightHeroData.heroId);
}

void HeroOptUIItem::OnUpdate(float seconds) {
    // In timed battles this clock doesn't run at all, as the test before it fails. If CallHero
    // fails, the time stays full and the next update tries again.
    if (heroBattleState == HeroBattleState::Revive && !battle_.IsTimed() &&
        (heroFuhuoPassTime += seconds) >= heroFuhuoTotalTime)
        CallHero(true, false);
    if (!isCanUseMoveFast && (MoveFastCDPassTime += seconds) >= MoveFastCDNeedTime) {
        MoveFastCDPassTime = 0;
        isCanUseMoveFast = true;
    }
}

}  // namespace maze
