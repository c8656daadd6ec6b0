/*
 * Gives each kind of player building its effect, in two ways. Some act when the effect begins and
 * ends: the factory has the hero limits worked out again, and defence towers lend or take back
 * skills through BuildManager. Others work from OnUpdate: training tops up soldiers, while the
 * hospital and the mineral building act whenever their timer is full. BuildC::OnUpdate returns
 * early for a broken building, but that doesn't stop the override, so each one checks isBroke
 * itself.
 */
#include "battle/maze/buildings/BuildKinds.h"

#include <fmt/format.h>

#include "battle/maze/buildings/BuildManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "engine/base/Numbers.h"

namespace maze {

void FactoryBuildC::AddFightData() {
    battle.orders->RefreshSetHeroMax();
}

void FactoryBuildC::RemoveAllFightData() {
    // The base call sets isInDestroy, so the flag already stands when the limits are worked out
    // again.
    BuildC::RemoveAllFightData();
    battle.orders->RefreshSetHeroMax();
}

void TrainBuildC::Train(const BuildEffect& effect) {
    for (SoldierUnitC* soldier : battle.spawnPlayerC.GetSpawnUnit(team)->Soldiers()) {
        if (soldier->Dead()) continue;
        // A soldier met for the first time gets a record of zeros here, and so receives the full
        // effect below.
        Trained& trained = trained_[soldier->InstanceId()];
        BuildEffect& given = trained.given;
        if (given.val1 == effect.val1 && given.val2 == effect.val2 && given.val3 == effect.val3) continue;
        // Only the difference is added: if 10 was given and the higher level gives 15, he gets 5
        // more. Adding the whole effect would stack it at every update.
        soldier->UpdateAtkAndHp(effect.val1 - given.val1, effect.val2 - given.val2, effect.val3 - given.val3);
        trained = {soldier, effect};
    }
}

void TrainBuildC::RemoveAllFightData() {
    BuildC::RemoveAllFightData();
    for (auto& [id, trained] : trained_) {
        const BuildEffect& given = trained.given;
        // Takes back exactly what the record says was given, whatever the present row holds; a
        // soldier whose reference is empty is passed over.
        if (trained.soldier) trained.soldier->UpdateAtkAndHp(-given.val1, -given.val2, -given.val3);
    }
    trained_.Clear();
}

void TrainBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    if (!isBroke) Train(Effect());
}

void HospitalBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    const BuildEffect effect = Effect();
    if (isBroke || effect.val1 <= 0 || (passed_ += seconds) < static_cast<float>(effect.val1)) return;
    passed_ = 0;
    // The heal is val2 thousandths of the hospital's own HpMax, not the unit's: 2000 life and a
    // val2 of 50 heal 100 each.
    const int heal = engine::RoundHalfEven(HpMax * static_cast<float>(effect.val2) / 1000);
    for (UnitC* unit : battle.spawnPlayerC.GetSpawnUnit(team)->All()) {
        const bool here = kLand.Contains(unit->position - ownedAreaC.position);
        if (unit->Dead() || !here || !(unit->Hero() || unit->Soldier())) continue;
        if (unit->statusC.curHp >= unit->statusC.totalHData.Hp) continue;
        unit->statusC.Heal(heal, false);
        battle.Happen({.kind = Happening::Kind::Effect, .text = "heal", .at = unit->position, .on = unit});
    }
}

void MineralBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    const BuildEffect effect = Effect();
    if (isBroke || effect.val1 <= 0 || (passed_ += seconds) < static_cast<float>(effect.val1)) return;
    passed_ = 0;
    battle.ChangeGoldMNum(effect.val2);
    battle.Say(fmt::format("+{}", effect.val2), position + Vec2{0, 1}, colors::yellow, 1.2f, "ItemIcon[kuangshi]");
}

void DefenceTowerBuildC::AddFightData() {
    battle.buildManager->RefreshBuildSkillToUnits(*this, false);
}

void DefenceTowerBuildC::RemoveAllFightData() {
    BuildC::RemoveAllFightData();
    battle.buildManager->RefreshBuildSkillToUnits(*this, true);
}

void DefenceTowerBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    if (isBroke || Type != BuildType::MirrorTower) return;
    for (FightHeroData& hero : battle.data.heroes) {
        if (hero.curCopyMirrorHeroNum >= hero.copyMirrorMaxHeroNum || hero.curCopyMirrorHeroFuhuoCd <= 0) continue;
        // The time stops at exactly 0, which the check above skips, so the skills are lent once
        // for each countdown that runs out.
        if ((hero.curCopyMirrorHeroFuhuoCd -= seconds) > 0) continue;
        hero.curCopyMirrorHeroFuhuoCd = 0;
        battle.buildManager->RefreshBuildSkillToUnits(*this, false);
    }
}

}  // namespace maze
