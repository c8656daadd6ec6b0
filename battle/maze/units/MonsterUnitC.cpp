/*
 * Builds a fighter from its monster row, chooses whom it goes for, and pays out when it dies.
 * SetInitProp and PropUpByTime both read monsterDb, which must be set before either runs. While it
 * lives, OnHit counts soldiers' blows in beAttackUnitCList_. OnDie then starts the fall, takes it
 * off its lists, and lets PayForKill turn those counts and the last blow into ore, kills and
 * experience.
 */
#include "battle/maze/units/MonsterUnitC.h"

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;

namespace maze {

MonsterUnitC::MonsterUnitC(MiGongManager& battle, int monsterId, UnitType type) : UnitC(battle, type, monsterId) {}

void MonsterUnitC::SetInitProp() {
    const config::Monster& row = *monsterDb;
    modelScale = row.Amplify2;
    FightBasePower = row.Add;
    FightPower += RoundHalfEven(static_cast<float>(row.Add) * Temper());

    // Levels count from 1: with Grow 0.1, a map of level 5 gives 1.4 and one of level 1 gives 1.
    // Dex, reach and pace don't grow.
    const float grown = row.Grow * static_cast<float>(battle.pveMap->Lv - 1) + 1;
    BaseHData& base = statusC.baseHData;
    base.Atk = std::trunc(row.Atk * grown * Temper());
    base.Ap = std::trunc(row.Ap * grown * Temper());
    base.Def = static_cast<int>(row.Def * grown);
    base.ApDef = static_cast<int>(row.Mdef * grown);
    base.Hp = static_cast<int>(row.Hp * grown);
    base.Dex = row.Dex;
    base.AtkCd = static_cast<float>(row.AtkCd) / 10;
    base.AtkRange = static_cast<float>(row.Range) / 100;
    base.Move = static_cast<float>(row.Move) / 100;
    statusC.strikesWithMagic = base.Ap > base.Atk;
    statusC.curHp = base.Hp;
    statusC.CalculateStatus();

    monsterAttackType = MonsterAttackType(row.AttackType);
    AttackRange = OriginAttackRange = base.AtkRange;
    WarnRange = static_cast<float>(row.Warn) / 100;
    MoveSpeed = base.Move;
    SetNormalAttackCD(base.AtkCd);
    knownSkills.InitCreatureSkill(row.skill);
}

float MonsterUnitC::Temper() const {
    return team == BattleTeam::BlueTeam ? 1 : battle.Hurry();
}

// The percent is taken from the plain row, without the map level's factor or earlier gains.
// FightPower gets at least 1 each time: a base of 10 at 2 percent is 0.2 and would round to
// nothing.
void MonsterUnitC::PropUpByTime(float percent) {
    // The sign over its area tells how hard it strikes by now.
    FightPower += std::max(1, RoundHalfEven(static_cast<float>(FightBasePower) * Temper() * percent / 100));
    // Life grows no faster in a long battle: it would only last longer.
    BaseHData row;
    row.Atk = monsterDb->Atk * Temper();
    row.Ap = monsterDb->Ap * Temper();
    row.Def = static_cast<int>(monsterDb->Def);
    row.ApDef = static_cast<int>(monsterDb->Mdef);
    row.Hp = static_cast<int>(monsterDb->Hp);
    AddGrowth(row, percent);
}

bool MonsterUnitC::SpecialAI(float) {
    if (IsInControl()) return true;
    // On a raid it isn't lured away.
    const bool raids = fightAreaC && fightAreaC != station;
    // Measured from the centre of its watch to the target, not from where it stands itself. While
    // sneeredBy is set the limit doesn't hold.
    if (raids && AttackTarget && !AttackBuild() && !sneeredBy &&
        (AttackTarget->position - WarnRangeCenter).Length() > WarnRange) {
        AttackTarget = nullptr;
        FindAttackBuild();
    }
    if (AttackTarget || !AttackBuild()) return false;
    MoveToAttackBuild();
    return true;
}

float MonsterUnitC::AttackOnBuildings() const {
    return monsterDb->AtkBuild * Temper();
}

// An Active one, or any with sneeredBy set, searches as UnitC does. One that seeks the main city
// otherwise forgets units at every search, even one that has just hit it. The rest keep their
// target until it is dead and look for no other here, so OnHit has to give them one.
void MonsterUnitC::FindAttackTarget() {
    if (monsterAttackType == MonsterAttackType::Active || sneeredBy) {
        UnitC::FindAttackTarget();
    } else if (monsterAttackType == MonsterAttackType::OnlyAttackMainCity || (AttackTarget && AttackTarget->Dead())) {
        AttackTarget = nullptr;
    }
}

void MonsterUnitC::OnHit(UnitC* attacker) {
    UnitC::OnHit(attacker);
    if (!attacker) return;
    if (!AttackTarget && !AttackBuild()) AttackTarget = attacker;
    if (!attacker->Soldier()) return;
    auto* soldier = static_cast<SoldierUnitC*>(attacker);
    for (auto& [known, hits] : beAttackUnitCList_) {
        if (known == soldier) {
            ++hits;
            return;
        }
    }
    beAttackUnitCList_.emplace_back(soldier, 1);
}

void MonsterUnitC::OnHitByBuild(BuildC& build) {
    UnitC::OnHit(nullptr);
    if (!AttackTarget && !AttackBuild()) SetAttackBuild(&build);
}

void MonsterUnitC::OnDie(const StatusC::Hit& hit) {
    PlayMonsterDead(hit.from);
    // Bosses are kept in another dictionary, which BossUnitC::OnLeave clears, so they are passed
    // over here.
    if (Type == UnitType::EnermyMonster)
        battle.spawnPlayerC.GetSpawnUnit(team)->spawnMonsterObjDict.Remove(InstanceId());
    if (isMonsterFactorySpawn && ownAreaC) ownAreaC->CurSpawnMonsterNum = std::max(ownAreaC->CurSpawnMonsterNum - 1, 0);
    PayForKill(hit);
}

void MonsterUnitC::PayForKill(const StatusC::Hit& hit) {
    if (monsterDb->killgold > 0) battle.ChangeMineralNum(monsterDb->killgold);
    const MazeState& data = battle.data;
    if (data.killEnemyGetMineralPer > 0 && data.killEnemyGetMineralPer >= battle.dice.Int(1, 101))
        battle.ChangeGoldMNum(data.killEnemyGetMineralNum);

    // Every blow counts as a kill: three hits give three. They are added one by one because
    // SetAttackKillNums grants only the step up from the level just below, and a jump across two
    // levels would lose the first.
    for (const auto& [soldier, hits] : beAttackUnitCList_) {
        for (int i = 0; i < hits && soldier && !soldier->Dead(); ++i)
            soldier->SetAttackKillNums(soldier->AttackKillNums() + 1);
    }

    if (!hit.atker || hit.atker->myTeam() != BattleTeam::BlueTeam) return;
    const auto exp = static_cast<float>(monsterDb->killexp);
    if (UnitC* killer = hit.atker->UnitC_) {
        if (killer->Soldier()) killer = static_cast<SoldierUnitC*>(killer)->ownHeroUnit.Get();
        if (!killer || !killer->RealHero()) return;
        if (FightHeroData* hero = battle.data.GetHeroData(killer->UnitId)) battle.orders->GainExp(*hero, exp);
        return;
    }
    // A tower's kills teach all who were called, each at least a little.
    std::vector<FightHeroData*> heroes;
    for (FightHeroData& hero : battle.data.heroes) {
        if (hero.curHeroLv > 0) heroes.push_back(&hero);
    }
    // The least share is what comes to 1 when multiplied by 1 + heroGetExpAddPer. With 0.25 that
    // is 0.8, so 2 points among 5 heroes give each 0.8 instead of 0.4.
    const float least = 1 / (1 + data.heroGetExpAddPer);
    for (FightHeroData* hero : heroes)
        battle.orders->GainExp(*hero, std::max(exp / static_cast<float>(heroes.size()), least));
}

// Knocked away from the blow first; then it tips over.
void MonsterUnitC::PlayMonsterDead(std::optional<Vec2> hitFrom) {
    const Vec2 way = hitFrom ? position - *hitFrom : Vec2{};
    // Without an origin, or with one right on top of it, there is no direction to divide out
    // below.
    if (way.Length() < 0.01f) {
        PlayAnim(UnitState::Dead);
        return;
    }
    constexpr int steps = 11;
    constexpr float speed = 2;
    const Vec2 step = way * (speed * MiGongManager::kTick / way.Length());
    // It moves on all eleven ticks: ten return true to be called again, the last one lets it fall.
    battle.timers.Every(MiGongManager::kTick, this, [this, step, left = steps]() mutable {
        position += step;
        if (--left > 0) return true;
        PlayAnim(UnitState::Dead);
        return false;
    });
}

void BossUnitC::OnLeave() {
    battle.spawnPlayerC.GetSpawnUnit(team)->spawnBossObjDict.Remove(InstanceId());
}

}  // namespace maze
