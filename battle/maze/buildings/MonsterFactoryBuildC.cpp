/*
 * Sends monsters out of an area at intervals. AddFightData decides by the area's AddType whether
 * it may begin at once; otherwise isCanSpawn stays as it is until something sets it. The area
 * holds the pace, the limit and the count.
 */
#include "battle/maze/buildings/MonsterFactoryBuildC.h"

#include "battle/maze/field/MiGongManager.h"
#include "engine/base/Text.h"

namespace maze {

void MonsterFactoryBuildC::AddFightData() {
    enum Begins { atOnce = 1, whenKnown, whenAttacked };
    spawnPassTime_ = 0;
    const int begins = ownedAreaC.AddType;
    if (begins == atOnce || (begins == whenAttacked && ownedAreaC.IsBeAttack()) ||
        (begins == whenKnown && ownedAreaC.IsUnlock))
        isCanSpawn = true;
}

void MonsterFactoryBuildC::RemoveAllFightData() {
    BuildC::RemoveAllFightData();
    isCanSpawn = false;
}

void MonsterFactoryBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    // The timer stands still while the area is full, so time already gathered counts once there is
    // room.
    if (isBroke || !isCanSpawn || ownedAreaC.CurSpawnMonsterNum >= ownedAreaC.SpawnMax) return;
    if ((spawnPassTime_ += seconds) < ownedAreaC.SpawnSpeed) return;
    spawnPassTime_ = 0;
    const config::Monsters* row =
        RQFramework::ConfigManager::Instance().FightMapMonstersDict.Find(ownedAreaC.InitMonsterMainId);
    if (!row) return;
    const int monster = battle.dice.Pick(engine::ParseInts(row->MonsterId, '|'));
    const Vec2 goal = ownedAreaC.RandomEmptyUnitCanMove();
    // Only a monster that really came raises the count.
    if (battle.SpawnMonster(position + Vec2{0, -2}, monster, ownedAreaC.team, &ownedAreaC, false, &goal, true))
        ++ownedAreaC.CurSpawnMonsterNum;
}

}  // namespace maze
