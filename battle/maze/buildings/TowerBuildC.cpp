/*
 * Makes a tower shoot at enemies in range. AddFightData copies the row's values into
 * dummyStatusC_, which stands in for the attacker's status since the tower is no unit. When the
 * cooldown is over, OnUpdate lets FindTargets choose one main target and further ones, and Shoot
 * sends an arrow to each.
 */
#include "battle/maze/buildings/TowerBuildC.h"

#include <algorithm>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shot.h"
#include "battle/maze/units/UnitC.h"

namespace maze {

TowerBuildC::TowerBuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam side, AreaC& area, Vec2 at,
                         EmptyBuildC* slot)
    : BuildC(battle, row, side, area, at, slot), dummyStatusC_(*this, nullptr) {
    if (&area == battle.BaseArea) battle.data.hadTowerAtHome = true;
}

void TowerBuildC::AddFightData() {
    const BuildEffect effect = Effect();
    attackRange_ = static_cast<float>(fightUp->Range) / 100;
    BaseHData& base = dummyStatusC_.baseHData;
    // Cleared first, so nothing from the level before remains. The row counts range in hundredths
    // and the cooldown in tenths: 650 is 6.5 and 15 is 1.5 seconds.
    base = {};
    base.Atk = static_cast<float>(fightUp->Atk);
    base.Def = fightUp->Def;
    base.Hp = fightUp->Hp;
    base.AtkCd = static_cast<float>(fightUp->AtkCd) / 10;
    base.AtkRange = attackRange_;
    dummyStatusC_.curHp = fightUp->Hp;
    dummyStatusC_.baseSkillAttr.jianTowerDamageVal = effect.val2;
    dummyStatusC_.baseSkillAttr.jianTowerDamagePer = static_cast<float>(effect.val3) / 10;
    dummyStatusC_.CalculateStatus();
}

void TowerBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    if (isBroke) return;
    coolDown_ = std::max(coolDown_ - seconds, 0.0f);
    if (coolDown_ > 0) return;
    FindTargets();
    // Without a target the cooldown stays at 0, so the tower looks again at the next update and
    // shoots as soon as somebody comes near.
    if (!attackTarget_) return;
    Shoot(*attackTarget_);
    for (UnitC* other : others_) Shoot(*other);
    coolDown_ = static_cast<float>(fightUp->AtkCd) / 10;
}

// It stays with its target while that lives and is near enough; all other arrows go to the nearest.
void TowerBuildC::FindTargets() {
    const auto distance = [&](const UnitC* unit) { return (unit->position - position).Length(); };
    if (attackTarget_ && (attackTarget_->Dead() || distance(attackTarget_.Get()) > attackRange_))
        attackTarget_ = nullptr;
    others_.clear();
    std::vector<UnitC*> enemies = battle.grid.Near(position, attackRange_);
    std::erase_if(enemies, [&](const UnitC* unit) { return !IsEnemy(*unit); });
    if (enemies.empty()) return;
    std::stable_sort(enemies.begin(), enemies.end(), [&](auto* a, auto* b) { return distance(a) < distance(b); });
    if (!attackTarget_) attackTarget_ = enemies.front();
    // The main target is taken out, or it would get a second arrow.
    std::erase(enemies, attackTarget_.Get());
    // val1 counts all arrows: 3 means the main target and two more. The smaller size is used
    // because resize would otherwise fill up with null pointers, which OnUpdate would dereference.
    const auto more = static_cast<size_t>(std::max(Effect().val1 - 1, 0));
    enemies.resize(std::min(more, enemies.size()));
    others_ = std::move(enemies);
}

void TowerBuildC::Shoot(UnitC& target) {
    battle.Add<Shot>("arrow", position + Vec2{0, 2}).Setting(dummyStatusC_, target, 0, 0, 1, false);
    battle.Sound("shoot", position);
}

}  // namespace maze
