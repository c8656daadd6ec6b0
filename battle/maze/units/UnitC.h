// A piece that fights: it looks for enemies, walks up to them and strikes, or goes for buildings when it sees none.
// Heroes, soldiers and monsters each have their own will on top of that.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/combat/StatusC.h"
#include "battle/maze/skills/KnownSkills.h"
#include "battle/maze/walk/Walk.h"
#include "engine/anim/PuppetModel.h"

namespace maze {

class AreaC;
class BuildC;

class UnitC : public FieldThing {
public:
    UnitC(MiGongManager& battle, UnitType type, int unitId);
    ~UnitC() override;

    const UnitType Type;
    const int UnitId;
    int64_t CopyUnitId = 0;  // 0 for a real piece

    StatusC statusC;
    BuffManager buffManager;
    KnownSkills knownSkills;
    Walker navMeshAgent;

    // ---- As the tables say, and as buffs change it

    int CareerId = 0, AtkGoal = 1;
    int UnitLevel = 1;  // the player's, for what grows with it
    float AttackRange = 0, OriginAttackRange = 0, WarnRange = 0, MoveSpeed = 0;
    float NormalAttackCD() const { return normalAttackCD_; }
    void SetNormalAttackCD(float seconds) { normalAttackCD_ = std::max(seconds, 0.25f); }
    bool Ranged() const { return OriginAttackRange > 4; }
    int FightPower = 0, FightBasePower = 0;

    // ---- What it is doing

    UnitState unitState = UnitState::Idle;
    void SetUnitState(UnitState state);
    Ref<UnitC> AttackTarget;
    // None once it is broken.
    BuildC* AttackBuild() const;
    void SetAttackBuild(BuildC* build);
    Vec2 WarnRangeCenter;
    Vec2 moveEndWorldPos() const { return moveEnd_; }
    void SetMoveEnd(Vec2 at);
    Ref<UnitC> sneeredBy;  // who taunts it

    // Home, what it fights for now, what it fought for or took last, and whose city sees it.
    AreaC* ownAreaC = nullptr;
    AreaC* fightAreaC = nullptr;
    AreaC* station = nullptr;
    AreaC* curInAreaC = nullptr;
    AIType aiType = AIType::InSelf;  // its area's, once that has sent it out

    bool Dead() const { return unitState == UnitState::Dead; }
    bool Hero() const { return Type == UnitType::FriendHero; }
    bool RealHero() const { return Hero() && CopyUnitId == 0; }
    bool Soldier() const { return Type == UnitType::FriendSoldier; }
    bool Monster() const { return Type == UnitType::EnermyMonster || Type == UnitType::EnermyBoss; }

    // ---- How it looks; whoever shows it plays this

    std::string art;  // the puppet's name
    std::string AnimName = "idle";
    int animCount = 0;    // grows each time an animation begins anew
    float animSpeed = 1;  // quick fighters strike faster than their clip
    bool facesRight = true;
    float modelScale = 1;
    bool shown = true;  // its area is known

    // ---- Life on the map (UnitC.cpp)

    // Once it is there: takes its stats from the tables.
    virtual void SetInit();
    // Each kind goes on from here with its own will.
    void OnUpdate(float seconds);
    // Grown at home, by so many percent.
    virtual void PropUpByTime(float percent) = 0;
    virtual void OnDie(const StatusC::Hit& hit) = 0;
    void MoveToPosition(Vec2 at, float speed);
    // Puts it somewhere else at once; whoever fought it lets go.
    void Teleport(Vec2 at);

    // ---- What it can be seen doing (UnitAnim.cpp)

    // Does nothing while an attack, a skill or a death still plays.
    void PlayAnim(UnitState state, std::string_view name = {});
    // Begins a blow. It lands at the moment of the animation, or at once when that has none.
    void Strike(UnitState state, std::string_view name, std::function<void()> strike);
    void CheckFaceDirToPoint(Vec2 at);
    // The sound of his blows and shots.
    const char* Blow() const;

    // ---- Whom it fights (UnitFight.cpp)

    virtual void OnHit(UnitC* attacker);
    // Whom it strikes at this moment: a skill may be for another than the one it fights.
    UnitC* Struck() const;
    // Enemies that it could fight within this distance, as AtkGoal allows, the nearest first.
    std::vector<UnitC*> Enemies(Vec2 around, float radius) const;

protected:
    // Of a walk through its own area, and of the first steps on the map.
    static constexpr float kStroll = 4;

    virtual void SetInitProp() = 0;
    // True: that was all for this tick.
    virtual bool SpecialAI(float seconds) = 0;
    // Also while it moves.
    virtual void OnIdleState(float seconds);
    // It lay there long enough and is about to go.
    virtual void OnLeave() {}

    void Rest();
    // Ends a blow before it lands.
    void BreakOff();
    // Within this distance, or as near as the others let it; then it stays content until the place moves away.
    bool CameTo(Vec2 at, float within);
    float DistanceTo(Vec2 at) const { return (position - at).Length(); }
    // Stunned, afraid or the like: that is all it does.
    bool IsInControl();
    void AddGrowth(const BaseHData& of, float percent);
    void Recover(float seconds, int perSecond);

    // Whom it fights.
    virtual void FindAttackTarget();
    // How hard it strikes a building, and whether it goes for cities before all others.
    virtual float AttackOnBuildings() const { return statusC.baseHData.Atk; }
    virtual bool SeeksCities() const { return false; }
    void OnNormalAttackState();
    void FindAttackBuild();
    void MoveToAttackBuild();
    void DropTargets();
    bool InReach(const UnitC& target) const;
    bool MayFight(const UnitC& enemy) const;

private:
    void Count(float seconds);
    void AIUp(float seconds);
    void Wander(float seconds);
    void FindNextArea(float seconds);
    void ClearEnemyTargetToMe();
    void StrikeBuild(BuildC& build);
    bool Locked() const { return curAnimDuration_ > 0; }
    void SetDeadDispose(float seconds);

    engine::PuppetModelPtr puppet_;
    float normalAttackCD_ = 1, normalAttackPassTime_ = 0;
    bool isCanNormal_ = true;
    Vec2 moveEnd_;
    Ref<BuildC> attackBuild_;
    // A blow, a skill or the like that has to end first.
    float curAnimDuration_ = 0, curAnimPassTime_ = 0;
    bool deadPlayed_ = false;
    std::function<void()> strike_;
    float strikeIn_ = 0;
    float refreshTargetPassTime_ = 0, techAddHpPassTime_ = 0, unitUpPassTime_ = 0, unitUpPerSim_ = 0;
    float idlePassTime_ = 0, curUpHpTime_ = 0;
    // How long it has wanted to walk and stood; and the place that it doesn't try to come nearer to.
    float heldUp_ = 0;
    Vec2 wasAt_;  // a step ago
    std::optional<Vec2> content_;
    float contentWithin_ = 0;
};

}  // namespace maze
