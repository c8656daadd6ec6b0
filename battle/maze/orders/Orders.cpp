/*
 * Joins the hero slots, the skill offers and the building offers into one set of orders, and
 * passes deaths, experience and time on to the slot of the hero concerned. The sum of all soldier
 * limits is kept here and read by the slots and the skill offers, so RefreshSetHeroMax has to run
 * whenever barracks come, rise or go.
 */
#include "battle/maze/orders/Orders.h"

#include <algorithm>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/HeroUnitC.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

Orders::Orders(MiGongManager& battle) : skills(battle), builds(battle), battle_(battle) {
    const int more = RoundHalfEven(battle.techs.maze[SciAttType::StartGold]);
    // The change is worked out as the difference to what is there: with 50 ore, a Startfood of 300
    // and 20 from technology it is 270, for 320 in all.
    battle.ChangeMineralNum(battle.pveMap->Startfood + more - battle.data.ore);
    battle.ChangeGoldMNum(battle.pveMap->StartCoin + more - battle.data.gold);
    int type = 0;
    for (auto& techs : battle.data.technologies) {
        for (const auto& [tech, level] : ConfigManager::Instance().GetInitBattleTechs(++type)) techs[tech] = level;
    }
    // Each slot keeps a reference to its hero, so battle.data.heroes must not move its elements
    // while the slots live.
    for (FightHeroData& hero : battle.data.heroes) heroes.emplace_back(battle, hero);
    RefreshSetHeroMax();
}

HeroOptUIItem* Orders::FindOptUIItem(int heroId) {
    const auto found = std::find_if(heroes.begin(), heroes.end(),
                                    [&](const HeroOptUIItem& slot) { return slot.fightHeroData.heroId == heroId; });
    return found == heroes.end() ? nullptr : &*found;
}

HeroUnitC* Orders::HeldHero() const {
    for (const HeroOptUIItem& slot : heroes) {
        if (slot.heroUnitC && slot.heroUnitC->isDragging) return slot.heroUnitC.Get();
    }
    return nullptr;
}

int Orders::ChosenHero() const {
    const HeroUnitC* held = HeldHero();
    return held ? held->UnitId : battle_.data.selectHeroHeadHeroId;
}

void Orders::RefreshSetHeroMax() {
    totalAllHeroSoldierNumMax = 0;
    for (HeroOptUIItem& slot : heroes) {
        slot.RefreshSetHeroMax();
        totalAllHeroSoldierNumMax += slot.curHeroSoldierNumMax;
    }
}

void Orders::HeroDie(int heroId) {
    if (HeroOptUIItem* slot = FindOptUIItem(heroId)) slot->HeroDie();
}

void Orders::SoldierDie(int heroId, int soldierId, bool mayRise) {
    if (HeroOptUIItem* slot = FindOptUIItem(heroId)) slot->SoldierDie(soldierId, mayRise);
}

void Orders::SetLeftTimeNum(int seconds) {
    TotalLeftTime = static_cast<float>(seconds);
    hasTimeLimit_ = true;
    CurWave = 1;
    // Whichever of time and wave is set first decides what is shown; the later one only stores its
    // numbers.
    if (shows == Shows::Nothing) shows = Shows::LeftTime;
}

void Orders::SetWaveNum(int wave, int waveMax) {
    CurWave = wave;
    WaveMax = waveMax;
    if (shows == Shows::Nothing) shows = Shows::Wave;
}

void Orders::SetWaveShowOrLeftTimeShow(bool wave) {
    shows = wave ? Shows::Wave : Shows::LeftTime;
}

void Orders::ShowFinalWaveWarning(bool isFinal) {
    battle_.Happen({.kind = Happening::Kind::Warning,
                    .text = isFinal ? "最后一波怪来袭！" : "一大波怪来袭！",
                    .icon = isFinal ? "thunder" : "horn"});
}

void Orders::GainExp(FightHeroData& hero, float exp) {
    // The level has to be read before the experience goes in: from 3 to 5 the loop below runs
    // twice. A bonus of 0.25 makes 10 points 12.5, rounded to the even 12.
    const int before = hero.curHeroLv;
    battle_.data.UpdateFightHeroDataByAddExp(hero.heroId, RoundHalfEven((1 + battle_.data.heroGetExpAddPer) * exp));
    HeroOptUIItem* slot = FindOptUIItem(hero.heroId);
    if (!slot) return;
    for (int level = before; level < hero.curHeroLv; ++level) {
        if (slot->heroUnitC)
            slot->heroUnitC->ShowUpdateLv();
        else
            slot->RefreshUpdateLvTimes(1);
    }
}

void Orders::OnUpdate(float seconds) {
    for (HeroOptUIItem& slot : heroes) slot.OnUpdate(seconds);
    // At most one check per update, and what goes beyond the second is dropped.
    if ((waringCheckPassTime_ += seconds) >= 1) {
        waringCheckPassTime_ = 0;
        WarningCheck();
    }
    if (hasTimeLimit_ && battle_.IsTimed()) TotalLeftTime = std::max(TotalLeftTime - seconds, 0.0f);
}

void Orders::WarningCheck() {
    // Rebuilt from nothing; the base goes to the front, the others follow in the order of
    // areaCList.
    beAttackList.clear();
    for (const auto& area : battle_.areaCList) {
        if (area->team != BattleTeam::BlueTeam || !area->mainBuildC || !area->mainBuildC->Threatened()) continue;
        beAttackList.insert(area->Type == AreaType::Base ? beAttackList.begin() : beAttackList.end(), area.get());
    }
}

}  // namespace maze
