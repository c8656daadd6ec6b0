// Whom a piece fights, and how it strikes.
#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "engine/base/Numbers.h"

using RQFramework::SciAttType;

namespace maze {

// ---- Enemies

bool UnitC::MayFight(const UnitC& enemy) const {
    // The dead, he himself and the side he fights for are ruled out before AtkGoal is asked. That
    // side comes from statusC, not from his own team.
    if (enemy.Dead() || &enemy == this || enemy.team == statusC.FightsFor()) return false;
    const bool flies = enemy.CareerId == flying;
    // AtkGoal 1 takes both kinds, 2 those who don't fly, 3 those who do; with another value he
    // fights nobody.
    return AtkGoal == 1 || (AtkGoal == 2 && !flies) || (AtkGoal == 3 && flies);
}

UnitC* UnitC::Struck() const {
    return unitState == UnitState::SkillAttack ? knownSkills.magicTarget.Get() : AttackTarget.Get();
}

std::vector<UnitC*> UnitC::Enemies(Vec2 around, float radius) const {
    const auto distance = [around](const UnitC* enemy) { return (enemy->position - around).Length(); };
    // The grid goes by where pieces stood when they were entered, and adds kBody to the radius. So
    // the next line measures anew, from present positions and to the middle of the piece. The
    // stable sort leaves equals in the order in which they came.
    std::vector<UnitC*> enemies = battle.grid.Near(around, radius);
    std::erase_if(enemies, [&](const UnitC* enemy) { return !MayFight(*enemy) || distance(enemy) > radius; });
    std::ranges::stable_sort(enemies, {}, distance);
    return enemies;
}

bool UnitC::InReach(const UnitC& target) const {
    // The 0.1 is slack: with a reach of 2 he still strikes at 2.1.
    return DistanceTo(target.position) <= statusC.Reach(AttackRange) + 0.1f;
}

void UnitC::DropTargets() {
    AttackTarget = nullptr;
    attackBuild_ = nullptr;
}

// The first that applies wins: whoever taunts him, the building already within reach, then the
// nearest enemy, whom a city's call may replace. When nothing is found, AttackTarget ends up
// empty.
void UnitC::FindAttackTarget() {
    if (sneeredBy && !sneeredBy->Dead()) {
        attackBuild_ = nullptr;
        AttackTarget = sneeredBy;
        return;
    }
    // OnNormalAttackState measures from here how far he may follow somebody. A taunt returns
    // earlier and leaves the old centre.
    WarnRangeCenter = position;
    // It doesn't turn away from a building that it has begun to tear down.
    if (const BuildC* build = AttackBuild();
        build && DistanceTo(build->position) <= statusC.Reach(AttackRange) + build->Radius) {
        AttackTarget = nullptr;
        return;
    }
    const float range = std::max(statusC.Reach(AttackRange), WarnRange);
    // Nobody farther than the one he fights can be the nearest, and amid a fight somebody is always at hand: that
    // spares looking through the whole crowd.
    const float atHand = AttackTarget && MayFight(*AttackTarget) ? DistanceTo(AttackTarget->position) + 0.01f : 2;
    const auto look = [&](float within) {
        // Nearest adds kBody to its radius; taking it off here makes `within` the distance to the
        // middle of a piece.
        return battle.grid.Nearest(statusC.FightsFor(), position, within - UnitGrid::kBody,
                                   [&](const UnitC& foe) { return MayFight(foe); });
    };
    // With a range of 6 and an enemy at 3, the first look goes to 3.01, which still includes that
    // enemy. With nobody to fight it goes to 2. The whole range is searched only if that finds
    // nobody.
    UnitC* nearest = range > atHand ? look(atHand) : nullptr;
    if (!nearest) nearest = look(range);

    // A city calls its defenders, however far they are and whomever else they would fight.
    const AreaC* area = station;
    // Whoever has AtkGoal 1 and has found somebody keeps him; all others compare him with those
    // the city has seen.
    if (team != BattleTeam::BlueTeam && area && area->mainBuildC && (!nearest || AtkGoal != 1)) {
        const auto defend = [&](const std::vector<Ref<UnitC>>& seen) {
            for (const Ref<UnitC>& enemy : seen) {
                // Neither range nor AtkGoal counts here. A listed enemy replaces the nearest only
                // if he is strictly nearer.
                if (!enemy || enemy->Dead() || enemy->team == statusC.FightsFor()) continue;
                if (!nearest || DistanceTo(enemy->position) < DistanceTo(nearest->position)) nearest = enemy.Get();
            }
        };
        defend(area->mainBuildC->EnemyList);
        if (aiType != AIType::InSelf) defend(area->mainBuildC->OutAreaEnemyList);
    }
    AttackTarget = nearest;
}

void UnitC::OnHit(UnitC* attacker) {
    if (!station) return;
    station->SetBeAttack(true);
    if (attacker) station->AddOtherAreaEnemy(attacker);
}

void UnitC::OnNormalAttackState() {
    if (!AttackTarget) {
        if (!Locked()) Rest();
        return;
    }
    CheckFaceDirToPoint(AttackTarget->position);
    if (!InReach(*AttackTarget)) {
        // Both he and his target must be within WarnRange of the centre, or he gives up, so nobody
        // can lure him away step by step.
        const auto near = [&](Vec2 at) { return (at - WarnRangeCenter).Length() <= WarnRange; };
        if (near(position) && near(AttackTarget->position)) {
            SetUnitState(UnitState::Move);
            PlayAnim(UnitState::Move);
        } else {
            // From rest he walks up to him, should his city or a taunt call him there again.
            AttackTarget = nullptr;
            if (!Locked()) Rest();
        }
        return;
    }
    if (!isCanNormal_ || Locked()) return;
    // Spent before the blow starts, so that the next tick doesn't begin another one.
    isCanNormal_ = false;
    normalAttackPassTime_ = 0;
    // The blow keeps its own reference to the target: if AttackTarget changes meanwhile, it still
    // goes to the one it was aimed at. It is tested again after the buffs, as their effects come
    // in between.
    Strike(UnitState::NormalAttack, {}, [this, target = AttackTarget] {
        if (!target) return;
        buffManager.ApplyHitOrAtkBuff(BuffTriggerType::NormalAtk, 0);
        if (target) statusC.AtkBaseNear(*target, 1, true);
    });
}

// ---- Buildings

BuildC* UnitC::AttackBuild() const {
    // A broken building counts as none, even while attackBuild_ still refers to it.
    return attackBuild_ && !attackBuild_->isBroke ? attackBuild_.Get() : nullptr;
}

void UnitC::SetAttackBuild(BuildC* build) {
    attackBuild_ = build && !build->isBroke ? build : nullptr;
}

void UnitC::FindAttackBuild() {
    if (AttackTarget || !fightAreaC || AttackBuild()) return;
    // A main building comes first or last, whatever the distance.
    const auto rank = [&](const BuildC& build) {
        // False sorts before true. Without SeeksCities a tower at 9 ranks (false, 9) and beats a
        // city at 3 with (true, 3); with it the city wins. Between equals the first in the list
        // stays.
        return std::pair(IsCity(build.Type) != SeeksCities(), DistanceTo(build.position));
    };
    BuildC* next = nullptr;
    for (BuildC* build : fightAreaC->builds) {
        if (build->team == team || build->isBroke || build->Gone() || IsPile(build->Type)) continue;
        if (!next || rank(*build) < rank(*next)) next = build;
    }
    attackBuild_ = next;
}

void UnitC::MoveToAttackBuild() {
    BuildC* build = AttackBuild();
    if (!build || Dead()) return;
    // Measured to the edge of the building: with a reach of 2 and a Radius of 1.5 he stops walking
    // at 3.5.
    if (DistanceTo(build->position) > statusC.Reach(AttackRange) + build->Radius) {
        MoveToPosition(build->position, MoveSpeed);
        return;
    }
    if (Locked()) return;
    SetUnitState(UnitState::NormalAttack);
    PlayAnim(UnitState::Idle);
    // Between blows he stands idle, though his state stays NormalAttack.
    if (!isCanNormal_) return;
    CheckFaceDirToPoint(build->position);
    isCanNormal_ = false;
    normalAttackPassTime_ = 0;
    Strike(UnitState::NormalAttack, {}, [this, target = attackBuild_] {
        if (target && !target->isBroke) StrikeBuild(*target);
    });
}

void UnitC::StrikeBuild(BuildC& build) {
    // With an attack of 100, DefBuild 20, BaseDef 10, BaseHurt 5 and BaseHurtPer 0.2, a city of
    // the blue team takes (80 - 15) * 0.8 = 52, another building 80. The floor of 1 lets a weak
    // piece do some damage too.
    float damage = AttackOnBuildings() - build.fightUp->DefBuild;
    // What the player's technologies do for his own cities.
    if (IsCity(build.Type) && build.team == BattleTeam::BlueTeam)
        damage = (damage - battle.techs.maze[SciAttType::BaseDef] - battle.techs.maze[SciAttType::BaseHurt]) *
                 (1 - battle.techs.maze[SciAttType::BaseHurtPer]);
    statusC.AtkBuild(build, engine::RoundHalfEven(std::max(damage, 1.0f)));
}

}  // namespace maze
