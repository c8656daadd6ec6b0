/*
 * A hero under the player's hand, and what becomes of his soldiers and copies. The order methods
 * only set flags and a goal. SpecialAI then decides in each tick whether he fights, obeys or waits
 * to be carried home, and OnIdleState walks him on towards the goal. isDragging means that he is
 * held, isDragPro that an order is on, and the latter keeps him from fighting on the way. Copies
 * take no orders and follow their hero.
 */
#include "battle/maze/units/HeroUnitC.h"

#include <utility>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

HeroUnitC::HeroUnitC(MiGongManager& battle, int heroId)
    : UnitC(battle, UnitType::FriendHero, heroId), fightHeroData(battle.data.GetHeroData(heroId)) {}

// ---- A tick

bool HeroUnitC::SpecialAI(float seconds) {
    silentFor_ = std::max(silentFor_ - seconds, 0.0f);
    // The time on the way counts only while he is let go, has an order and may speak again.
    // Anything else sets it back to 0.
    underwayFor_ = isDragPro && !isDragging && silentFor_ == 0 ? underwayFor_ + seconds : 0;
    // Speak silences him for 10 seconds, and then 3 more have to pass, so on a long way he is
    // heard about every 13 seconds.
    if (underwayFor_ >= 3) Speak(1);
    Recover(seconds, RoundHalfEven(battle.techs.maze[SciAttType::HeroRecover]));
    // Being under control ends the countdown for the way home; it has to be started again.
    if (IsInControl()) {
        StopCounting();
        return true;
    }
    if (CopyUnitId > 0) {
        // A copy fights freely near his hero, but lets go of his targets when he is too far off.
        if (ownHeroUnit && !ownHeroUnit->Dead() && DistanceTo(ownHeroUnit->position) > FollowRange()) DropTargets();
    } else if (isDragPro) {
        // He drops his targets in each tick, so no enemy can hold him up on an ordered way. As
        // this comes before isInMoveFast, the countdown home rests while he is held.
        DropTargets();
        // Who is only held may still go home.
        if (!isDragging) StopCounting();
    } else if (isInMoveFast) {
        SetMoveEnd(position);
        DropTargets();
        Rest();
        // He stands still and fights nobody until the time is full. Resetting comes before the
        // jump, so the effect ends here and not at the castle.
        if ((MoveFastPassTime += seconds) >= MoveFastNeedTime) {
            StopCounting();
            MoveFastToBase();
        }
        return true;
    }
    if (AttackTarget || AttackBuild()) isInGather = false;
    // A unit to fight goes before a building. He walks to the building only when there is no such
    // unit.
    if (AttackTarget || !AttackBuild()) return false;
    MoveToAttackBuild();
    return true;
}

void HeroUnitC::OnIdleState(float seconds) {
    if (AttackTarget) {
        UnitC::OnIdleState(seconds);
        return;
    }
    if (CopyUnitId > 0) {
        FollowOwnHero();
        return;
    }
    // An order that a stun broke off goes on after it.
    const bool ordered = isDragging ? unitState == UnitState::Move : isDragPro || isInGather;
    if (!ordered) {
        // While he is held, only one who is walking already goes on to his goal; otherwise he
        // stands.
        Rest();
    } else if (CameTo(moveEndWorldPos(), 0.12f)) {
        // Arriving ends the order, but not while he is held: then the flag belongs to the hand
        // that holds him, and LetGo or DragUp settles it.
        if (!isDragging) isDragPro = false;
        isInGather = false;
        Rest();
    } else {
        MoveToPosition(moveEndWorldPos(), isInGather && !isDragPro ? kStroll : MoveSpeed);
    }
}

void HeroUnitC::FollowOwnHero() {
    if (!ownHeroUnit || ownHeroUnit->Dead()) {
        Rest();
    } else if (CameTo(ownHeroUnit->position, kBeside)) {
        // The point lies one step to the side that the hero looks to, so the copy turns the same
        // way.
        CheckFaceDirToPoint(position + Vec2{ownHeroUnit->facesRight ? 1.0f : -1.0f, 0});
        Rest();
    } else {
        MoveToPosition(ownHeroUnit->position, MoveSpeed);
    }
}

// Can be called at any time, also when no countdown runs.
void HeroUnitC::StopCounting() {
    isInMoveFast = false;
    MoveFastPassTime = 0;
    if (moveFastEff_) moveFastEff_->Destroy();
}

// ---- The player's orders

void HeroUnitC::DragDown() {
    if (Dead() || CopyUnitId > 0) return;
    AttackTarget = nullptr;
    // The earlier order is remembered only at the first touch. A second DragDown would otherwise
    // store the flag that the first one has set.
    if (!std::exchange(isDragging, true)) hadOrder_ = std::exchange(isDragPro, true);
    if (silentFor_ == 0) Speak(0);
}

// isDragPro is still set from DragDown, and that makes the walk an order. Without a DragDown
// before it nothing happens, which also keeps out copies.
void HeroUnitC::DragUp(Vec2 at) {
    if (!isDragging) return;
    isDragging = false;
    if (Dead()) return;
    // One order; who shall go farther is chosen anew.
    Unchoose();
    BreakOff();
    // If no end can be reached, his own position is the goal and he stays.
    MoveToPosition(battle.walk.ReachableEnd(position, at).value_or(position), MoveSpeed);
}

// Unlike LetGo this also gives up the order he had before: his goal becomes the place where he
// stands.
void HeroUnitC::DragUpCancel() {
    if (!isDragging) return;
    isDragging = false;
    if (Dead()) return;
    BreakOff();
    MoveToPosition(position, MoveSpeed);
}

// Gives back the state from before the touch, so an order that was under way goes on.
void HeroUnitC::LetGo() {
    if (std::exchange(isDragging, false)) isDragPro = hadOrder_;
}

void HeroUnitC::OnClickHeroHeadDown() {
    if (Dead() || CopyUnitId > 0) return;
    int& chosen = battle.data.selectHeroHeadHeroId;
    // A click on the one who is chosen already chooses nobody, which is 0.
    chosen = chosen == UnitId ? 0 : UnitId;
}

void HeroUnitC::Unchoose() {
    int& chosen = battle.data.selectHeroHeadHeroId;
    // Only his own choice is taken back; another hero who is chosen stays so.
    if (chosen == UnitId) chosen = 0;
}

void HeroUnitC::OnClickUp(Vec2 at) {
    DragDown();
    DragUp(at);
}

void HeroUnitC::BeginMoveFast() {
    // The order has to go, since SpecialAI asks for isDragPro first and would not count the time.
    isDragging = isDragPro = false;
    Unchoose();
    isInMoveFast = true;
    moveFastEff_ = battle.Add<FieldObject>("MoveFastEff", position, MoveFastNeedTime);
    moveFastEff_->carrier = this;
}

void HeroUnitC::MoveFastToBase() {
    if (HeroOptUIItem* slot = battle.orders->FindOptUIItem(UnitId)) slot->isCanUseMoveFast = false;
    const auto bring = [this](UnitC& unit, Vec2 at) {
        unit.Teleport(at);
        // What he fought for is far away now.
        unit.fightAreaC = battle.BaseArea;
    };
    // The hero goes first, because FollowPoint reckons the others' places from where he is now.
    bring(*this, battle.BaseArea->RandomEmptyUnitCanMove());
    for (SoldierUnitC* soldier : GetOwnedSoldierList()) {
        if (!soldier->Dead()) bring(*soldier, FollowPoint(soldier->callIndex));
    }
    for (HeroUnitC* copy : GetOwnedCopyHeroList(0)) bring(*copy, FollowPoint(0));
}

// One voice for when he is taken by the hand, one for the way.
void HeroUnitC::Speak(size_t voice) {
    // The silence begins even if the row has no such voice, so it isn't looked up again in every
    // tick.
    silentFor_ = 10;
    underwayFor_ = 0;
    const config::Creature* row = ConfigManager::Instance().GetCreature(UnitId);
    const auto voices = engine::Split(row->Audio, ',');
    if (voice >= voices.size() || voices[voice].empty()) return;
    battle.Happen({.kind = Happening::Kind::Sound, .text = std::string(voices[voice]), .at = position, .on = this});
}

// ---- Who follows him

float HeroUnitC::FollowRange() {
    constexpr int row = 1106;
    return static_cast<float>(ConfigManager::Instance().ConfigurationDict.At(row).Ids) / 100;
}

Vec2 HeroUnitC::FollowPoint(int callIndex) const {
    // A close ring around him, and a wide one.
    constexpr int close = 7, all = 20;
    // Only the numbers 0 to 19 have a place in the rings; all others stand where he does.
    if (callIndex < 0 || callIndex >= all) return position;
    const bool inner = callIndex < close;
    const int place = inner ? callIndex : callIndex - close, places = inner ? close : all - close;
    // Half a step is added, so that nobody stands exactly at angle 0. Number 0 is the first of 7
    // in the close ring, at about 26 degrees; number 7 is the first of 13 in the wide one, at
    // about 14.
    const float angle = 2 * engine::kPi * (static_cast<float>(place) + 0.5f) / static_cast<float>(places);
    return position + Vec2{std::cos(angle), std::sin(angle)} * (inner ? 1.6f : 3.1f);
}

std::vector<SoldierUnitC*> HeroUnitC::GetOwnedSoldierList() const {
    return battle.spawnPlayerC.GetSpawnUnit(team)->SoldiersOf(UnitId);
}

// A buffType of 0 asks for copies of every kind. The answer is a list of its own, so a caller may
// remove heroes from spawnHeroObjDict while he goes through it.
std::vector<HeroUnitC*> HeroUnitC::GetOwnedCopyHeroList(int buffType) const {
    std::vector<HeroUnitC*> copies;
    for (const auto& [id, hero] : battle.spawnPlayerC.GetSpawnUnit(team)->spawnHeroObjDict) {
        if (hero->Dead() || hero->CopyUnitId == 0 || hero->UnitId != UnitId) continue;
        const config::Buff* buff = ConfigManager::Instance().FightBuffDict.Find(hero->buffDbID);
        if (buffType == 0 || (buff && buff->Buffid == buffType)) copies.push_back(hero);
    }
    return copies;
}

// ---- His end

void HeroUnitC::OnDie(const StatusC::Hit&) {
    PlayAnim(UnitState::Dead);
    auto& heroes = battle.spawnPlayerC.GetSpawnUnit(team)->spawnHeroObjDict;
    // A copy's end touches neither the soldiers nor the player's orders. He is kept under
    // CopyUnitId, the hero himself under UnitId.
    if (CopyUnitId > 0) {
        heroes.Remove(CopyUnitId);
        OnCopyDie();
        return;
    }
    StopCounting();
    isDragging = isDragPro = false;
    Unchoose();
    heroes.Remove(UnitId);
    constexpr int tooMany = 6;
    // The count is compared for being equal, so the hint comes with the sixth death and not with
    // those after it.
    if (++battle.HeroDeadTimes == tooMany) battle.Tip("先回城堡练一练，再来叫醒它们");
    battle.orders->HeroDie(UnitId);

    // Sets the death directly, without a hit. That is why OnCopyDie has to be called for each copy
    // below.
    const auto fall = [](UnitC& follower) {
        follower.statusC.isDead = true;
        follower.statusC.curHp = 0;
        follower.SetUnitState(UnitState::Dead);
        follower.PlayAnim(UnitState::Dead);
    };
    for (SoldierUnitC* soldier : GetOwnedSoldierList()) fall(*soldier);
    for (auto& [key, soldiers] : battle.spawnPlayerC.GetSpawnUnit(team)->spawnSoldierObjDict) {
        if (key.first == UnitId) soldiers.clear();
    }
    for (HeroUnitC* copy : GetOwnedCopyHeroList(0)) {
        fall(*copy);
        heroes.Remove(copy->CopyUnitId);
        copy->OnCopyDie();
    }
}

// Another one can be made after a while.
void HeroUnitC::OnCopyDie() {
    // The table has milliseconds: 20000 is a wait of 20 seconds.
    const float wait = static_cast<float>(ConfigManager::Instance().FightBaseDic->SoldierRise) / 1000;
    // Copies made by a buff with an entry here are counted and wait by that buff. All others share
    // the single mirror count, which goes to 0.
    if (int* count = fightHeroData->curCopyHeroNumDict.Find(buffDbID)) {
        fightHeroData->curCopyHeroFuhuoCdDict[buffDbID] = wait;
        *count = std::max(*count - 1, 0);
    } else {
        fightHeroData->curCopyMirrorHeroNum = 0;
        fightHeroData->curCopyMirrorHeroFuhuoCd = wait;
    }
}

void HeroUnitC::OnLeave() {
    HeroOptUIItem* slot = battle.orders->FindOptUIItem(UnitId);
    // The player may have called him again already.
    if (CopyUnitId > 0 || !slot || slot->heroBattleState != HeroBattleState::Revive) return;
    if (!slot->PercentFuHuoHero()) slot->SkillPercentFuHuo(statusC);
}

}  // namespace maze
