#include "battle/maze/units/UnitC.h"

#include <cmath>

#include "battle/maze/field/MiGongManager.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;

namespace maze {

UnitC::UnitC(MiGongManager& battle, UnitType type, int unitId)
    : FieldThing(battle), Type(type), UnitId(unitId), statusC(*this, this), buffManager(*this), knownSkills(*this) {}
UnitC::~UnitC() = default;

void UnitC::SetInit() {
    puppet_ = engine::FindPuppetModel(art);
    // What skills say "for each level of the summoned" needs one that grows.
    if (team == BattleTeam::BlueTeam) UnitLevel = battle.home.PlayerLevel;
    SetInitProp();
    WarnRangeCenter = position;
    // Not all of an area start for a stroll at the same moment.
    if (team != BattleTeam::BlueTeam) idlePassTime_ = battle.dice.Float(0, 10);
}

void UnitC::OnUpdate(float seconds) {
    statusC.OnUpdate(seconds);
    knownSkills.OnUpdate(seconds);
    buffManager.OnUpdate(seconds);
    if (Dead()) return;
    Count(seconds);
    // Whoever strikes can't turn to another yet.
    if (!Locked() || !AttackTarget) FindAttackTarget();
    FindAttackBuild();
    if (Dead() || SpecialAI(seconds)) return;
    if (unitState == UnitState::Idle || unitState == UnitState::Move)
        OnIdleState(seconds);
    else if (unitState == UnitState::NormalAttack)
        OnNormalAttackState();
}

void UnitC::Count(float seconds) {
    // Who wants to walk and hardly can for a while may push.
    if (unitState == UnitState::Move) {
        const Vec2 step = position - wasAt_;
        const bool held = step.Length() < navMeshAgent.speed * seconds * 0.3f;
        heldUp_ = std::max(heldUp_ + (held ? seconds : -seconds), 0.0f);
        if (heldUp_ > 1) navMeshAgent.avoidancePriority = 0;
        // He looks where he goes: a way may begin away from where it ends.
        if (!held && std::abs(step.x) > std::abs(step.y) / 2) CheckFaceDirToPoint(position + step);
    } else {
        heldUp_ = 0;
    }
    wasAt_ = position;

    // Healed by a technology.
    constexpr float healEvery = 5;
    const float heal = statusC.baseSkillAttr.techAddHpPer;
    techAddHpPassTime_ = heal > 0 ? techAddHpPassTime_ + seconds : 0;
    if (techAddHpPassTime_ >= healEvery) {
        techAddHpPassTime_ = 0;
        statusC.Heal(std::clamp(RoundHalfEven(heal * static_cast<float>(statusC.totalHData.Hp) / 100), 1, 100), true);
    }

    // Stronger with time, as long as its home is its own.
    if (!ownAreaC || ownAreaC->team != team) {
        unitUpPassTime_ = 0;
    } else if (ownAreaC->unitUpPer > 0 && unitUpPerSim_ < ownAreaC->unitUpPerMax &&
               (unitUpPassTime_ += seconds) >= ownAreaC->unitUpNeedTime) {
        unitUpPassTime_ = 0;
        unitUpPerSim_ += ownAreaC->unitUpPer;
        PropUpByTime(ownAreaC->unitUpPer);
    }

    if (!isCanNormal_ && (normalAttackPassTime_ += seconds) >= statusC.Pause(normalAttackCD_)) {
        normalAttackPassTime_ = 0;
        isCanNormal_ = true;
    }
    if (strike_ && (strikeIn_ -= seconds) <= 0) std::exchange(strike_, nullptr)();
    if (Dead()) return;
    if (Locked() && (curAnimPassTime_ += seconds) >= curAnimDuration_) {
        curAnimDuration_ = curAnimPassTime_ = 0;
        if (unitState != UnitState::Idle && unitState != UnitState::Move) Rest();
    }

    constexpr float letsGoAfter = 30;
    const bool far = !Hero() && AttackTarget && DistanceTo(AttackTarget->position) > WarnRange;
    refreshTargetPassTime_ = far ? refreshTargetPassTime_ + seconds : 0;
    if (refreshTargetPassTime_ >= letsGoAfter) {
        refreshTargetPassTime_ = 0;
        AttackTarget = nullptr;
    }
}

// ---- States and steps

void UnitC::SetUnitState(UnitState state) {
    if (state == unitState || Dead()) return;
    const bool striking = unitState == UnitState::SkillAttack || unitState == UnitState::NormalAttack;
    if (state == UnitState::Move && Locked() && striking) return;
    if (state == UnitState::Dead || (state == UnitState::SkillAttack && unitState == UnitState::NormalAttack))
        BreakOff();
    unitState = state;

    // Who walks makes room for heroes first and for monsters last. A boss keeps little himself: whoever fights him has
    // to stay within his reach.
    struct Feet {
        int priority;
        float radius, standingRadius;
    };
    constexpr Feet feet[] = {{2, 0.4f, 0.6f}, {1, 0.4f, 0.65f}, {10, 0.4f, 0.58f}, {99, 0.4f, 0.58f}, {20, 0.4f, 0.2f}};
    const Feet& own = feet[static_cast<int>(Type)];
    const bool walks = state == UnitState::Move;
    navMeshAgent.avoidancePriority = walks ? own.priority : 2;
    navMeshAgent.radius = walks ? own.radius : own.standingRadius;
    if (!walks) navMeshAgent.speed = 0;
    if (state == UnitState::Dead) navMeshAgent.enabled = false;
}

void UnitC::Rest() {
    SetUnitState(UnitState::Idle);
    PlayAnim(UnitState::Idle);
}

void UnitC::BreakOff() {
    curAnimDuration_ = curAnimPassTime_ = 0;
    strike_ = nullptr;
}

void UnitC::SetMoveEnd(Vec2 at) {
    moveEnd_ = at;
}

void UnitC::MoveToPosition(Vec2 at, float speed) {
    SetUnitState(UnitState::Move);
    PlayAnim(UnitState::Move);
    SetMoveEnd(at);
    if (unitState != UnitState::Move) return;
    navMeshAgent.speed = statusC.Pace(speed);
    navMeshAgent.destination = at;
}

bool UnitC::CameTo(Vec2 at, float within) {
    const float distance = DistanceTo(at);
    if (content_ && (*content_ - at).Length() < 0.3f && distance <= contentWithin_) return true;
    // Somebody stands there, or it lies beside the ground.
    constexpr float nearEnough = 3, patience = 0.5f, longPatience = 10;
    if (distance > within && heldUp_ < (distance < nearEnough ? patience : longPatience)) {
        content_.reset();
        return false;
    }
    heldUp_ = 0;
    content_ = at;
    contentWithin_ = std::max(distance + 0.3f, 0.5f);
    return true;
}

void UnitC::Teleport(Vec2 at) {
    battle.walk.Place(navMeshAgent, at);
    position = navMeshAgent.Position();
    SetMoveEnd(position);
    WarnRangeCenter = position;
    DropTargets();
    ClearEnemyTargetToMe();
}

void UnitC::ClearEnemyTargetToMe() {
    for (UnitC* enemy : battle.Units()) {
        if (enemy->team == team || enemy->Dead() || enemy->AttackTarget != this) continue;
        enemy->DropTargets();
        enemy->fightAreaC = enemy->curInAreaC ? enemy->curInAreaC : enemy->station;
    }
}

bool UnitC::IsInControl() {
    if (statusC.freeze || statusC.stun || statusC.mabi) {
        Rest();
        return true;
    }
    if (!statusC.isMeihuo && !statusC.isKongju) return false;
    // The status says where to.
    SetUnitState(UnitState::Move);
    PlayAnim(UnitState::Move);
    return true;
}

// ---- What it does when nobody is there to fight

void UnitC::OnIdleState(float seconds) {
    if (!AttackTarget) {
        AIUp(seconds);
    } else if (InReach(*AttackTarget)) {
        SetUnitState(UnitState::NormalAttack);
        PlayAnim(UnitState::Idle);
        // At once: where there is a crowd, those beside him may push him out of reach before the next tick.
        OnNormalAttackState();
    } else if (!Locked()) {
        MoveToPosition(AttackTarget->position, MoveSpeed);
    }
}

void UnitC::AIUp(float seconds) {
    if (team == BattleTeam::BlueTeam || !station) return;
    if (aiType == AIType::InSelf)
        Wander(seconds);
    else
        FindNextArea(seconds);
}

void UnitC::Wander(float seconds) {
    constexpr float every = 10;
    if (unitState != UnitState::Idle) {
        idlePassTime_ = 0;
    } else if ((idlePassTime_ += seconds) >= every) {
        idlePassTime_ = 0;
        SetMoveEnd(station->RandomEmptyUnitCanMove());
    }
    if (CameTo(moveEnd_, 0.12f))
        Rest();
    else
        MoveToPosition(moveEnd_, kStroll);
}

// There was nothing left to fight in the area it went for, or it goes for none yet.
void UnitC::FindNextArea(float seconds) {
    AreaC& home = *station;
    fightAreaC = &home;
    std::vector<AreaC*> next = battle.Neighbours(home);
    std::erase_if(next,
                  [&](const AreaC* area) { return !area->IsUnlock || !home.IsUnlock || !area->IsGoal(aiType, team); });
    if (next.empty())
        Wander(seconds);
    else
        fightAreaC = battle.dice.Pick(next);
}

// ---- Growth

void UnitC::AddGrowth(const BaseHData& of, float percent) {
    const float part = percent / 100;
    BaseHData more;
    more.Atk = of.Atk * part;
    more.Ap = of.Ap * part;
    more.Def = RoundHalfEven(static_cast<float>(of.Def) * part);
    more.ApDef = RoundHalfEven(static_cast<float>(of.ApDef) * part);
    more.Hp = RoundHalfEven(static_cast<float>(of.Hp) * part);
    const int wounds = statusC.totalHData.Hp - statusC.curHp;
    statusC.growthHData += more;
    buffManager.GrowAlong();
    // A hero or soldier has at once what he gained, and his wounds stay as deep as they were.
    if ((Hero() || Soldier()) && statusC.curHp > 0) statusC.curHp = std::max(statusC.totalHData.Hp - wounds, 1);
}

void UnitC::Recover(float seconds, int perSecond) {
    curUpHpTime_ = statusC.curHp < statusC.totalHData.Hp ? curUpHpTime_ + seconds : 0;
    if (curUpHpTime_ < 1) return;
    curUpHpTime_ = 0;
    statusC.curHp = std::min(statusC.curHp + perSecond, statusC.totalHData.Hp);
}

}  // namespace maze
