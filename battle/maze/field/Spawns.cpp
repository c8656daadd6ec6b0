// How pieces come to the battle: who they belong to, and where they go first.
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"

namespace maze {

namespace {

constexpr float kFirstWalkSpeed = 4;

// It accepts null, so callers can hand on whatever the spawner returned without checking it first.
void Go(UnitC* unit, Vec2 to) {
    if (unit) unit->MoveToPosition(to, kFirstWalkSpeed);
}

void ShowRevival(MiGongManager& battle, UnitC& unit) {
    battle.Add<FieldObject>("ChongSheng", unit.position, 2.0f).carrier = unit;
}

}  // namespace

// Heroes made here belong to the blue team and to BaseArea. When the spawner returns nothing, the
// method leaves before touching the slot, which then keeps the hero it held. A hero without a slot
// still enters the field, and without walkTo he is given no first walk.
HeroUnitC* MiGongManager::SpawnHero(int heroId, Vec2 at, const Vec2* walkTo, bool revivedBySkill) {
    HeroUnitC* hero = spawnPlayerC.SpawnHero(at, heroId, 0, BattleTeam::BlueTeam, BaseArea, {});
    if (!hero) return nullptr;
    if (walkTo) Go(hero, *walkTo);
    if (HeroOptUIItem* slot = orders->FindOptUIItem(heroId)) slot->heroUnitC = hero;
    orders->RefreshSetHeroMax();
    if (revivedBySkill) ShowRevival(*this, *hero);
    return hero;
}

HeroUnitC* MiGongManager::SpawnCopyHero(HeroUnitC& real, const config::Buff& buff, Vec2 at) {
    if (real.Dead() || real.Gone()) return nullptr;
    // A tower and his own skills may all have made copies of him: each has a number of its own.
    constexpr int64_t apart = 1000000;
    // For a hero whose UnitId is 12 the first copy gets 1000012, and if that key is taken the next
    // gets 2000012. The plain UnitId stays with the original, which is what FindRealHero looks up.
    int64_t id = real.UnitId + apart;
    while (spawnPlayerC.GetSpawnUnit(real.team)->spawnHeroObjDict.Has(id)) id += apart;
    // The copy keeps the UnitId of the original, and only the key differs. Modulus2 is a
    // percentage and copyPercent a fraction, so 50 becomes 0.5.
    HeroUnitC* copy = spawnPlayerC.SpawnHero(at, real.UnitId, id, real.team, nullptr, [&](HeroUnitC& unit) {
        unit.ownHeroUnit = real;
        unit.buffDbID = buff.ID;
        unit.copyPercent = static_cast<float>(buff.Modulus2) / 100;
    });
    Go(copy, real.position);
    return copy;
}

MonsterUnitC* MiGongManager::SpawnMonster(Vec2 at, int monsterId, BattleTeam team, AreaC* area, bool nearby,
                                          const Vec2* walkTo, bool ofFactory) {
    MonsterUnitC* monster = spawnPlayerC.SpawnMonster(
        at, monsterId, team, area, nearby, [&](MonsterUnitC& unit) { unit.isMonsterFactorySpawn = ofFactory; });
    // Without a goal of its own the monster is sent to the very place where it appears.
    Go(monster, walkTo ? *walkTo : at);
    return monster;
}

// These monsters have no area and get no first walk. Each is tied to its box and takes over the
// box's ChallengeIndex.
MonsterUnitC* MiGongManager::SpawnChallengeMonster(Vec2 at, int monsterId, TreasureBox& treasureBox,
                                                   const Vec2* facePos, BattleTeam team) {
    MonsterUnitC* monster = spawnPlayerC.SpawnMonster(at, monsterId, team, nullptr, false, [&](MonsterUnitC& unit) {
        unit.treasureBox = treasureBox;
        unit.OwnedFormIdx = treasureBox.ChallengeIndex;
    });
    if (monster && facePos) monster->CheckFaceDirToPoint(*facePos);
    return monster;
}

BossUnitC* MiGongManager::SpawnBoss(Vec2 at, int monsterId, BattleTeam team, AreaC* area) {
    BossUnitC* boss = spawnPlayerC.SpawnBoss(at, monsterId, team, area, {});
    Go(boss, at);
    return boss;
}

// Find gives a pointer to the stored pointer, hence the second dereference. An unknown id gives
// null.
HeroUnitC* MiGongManager::FindRealHero(int heroId, BattleTeam team) {
    HeroUnitC** hero = spawnPlayerC.GetSpawnUnit(team)->spawnHeroObjDict.Find(heroId);
    return hero ? *hero : nullptr;
}

// A soldier can't come without his hero on the same team. A negative callIndex sends him to the
// hero himself, any other to the hero's follow point of that number.
SoldierUnitC* MiGongManager::SpawnSoldier(Vec2 at, int soldierId, int heroId, int callIndex, BattleTeam team,
                                          bool revivedBySkill) {
    HeroUnitC* hero = FindRealHero(heroId, team);
    if (!hero) return nullptr;
    SoldierUnitC* soldier = spawnPlayerC.SpawnSoldier(at, soldierId, *hero, callIndex, {});
    if (!soldier) return nullptr;
    Go(soldier, callIndex < 0 ? hero->position : hero->FollowPoint(callIndex));
    if (revivedBySkill) ShowRevival(*this, *soldier);
    return soldier;
}

SoldierUnitC* MiGongManager::SkillCallUnit(int soldierId, int heroId, Vec2 at, int buffId, float inheritPropPer,
                                           BattleTeam team) {
    HeroUnitC* hero = FindRealHero(heroId, team);
    if (!hero) return nullptr;
    // Index -1 means no place in the hero's following, so the unit walks straight to the hero
    // below.
    SoldierUnitC* follower = spawnPlayerC.SpawnSoldier(at, soldierId, *hero, -1, [&](SoldierUnitC& unit) {
        unit.buffDbID = buffId;
        unit.inheritPropPer = inheritPropPer;
    });
    Go(follower, hero->position);
    return follower;
}

}  // namespace maze
