// A maze battle without a picture, fought by a new player with the game's own tables.
//
//     TEST_F(BattleTest, ...) {
//         Begin(11);
//         Run(5);
//         EXPECT_EQ(battle->BaseArea->team, BattleTeam::BlueTeam);
#pragma once

#include <memory>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/UnitC.h"
#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareMaze.h"
#include "tests/client_player/PlayerTest.h"

namespace maze {

class BattleTest : public RQFramework::PlayerTest {
protected:
    std::unique_ptr<MiGongManager> battle;

    BattleTest() { NewPlayer(); Frames(5); }
    ~BattleTest() override { battle.reset(); }

    void Begin(int migongId, uint32_t seed = 1) {
        battle.reset();
        PrepareMaze(migongId);
        battle = std::make_unique<MiGongManager>(BattleChoice::Instance().maze, seed);
        ASSERT_TRUE(battle->Begin());
    }
    // Seconds of the battle.
    void Run(float seconds) {
        for (float passed = 0; passed < seconds && !battle->isGameOver; passed += MiGongManager::kTick) battle->Tick();
    }
    // Nobody is left on the map, and nobody attacks.
    void ClearField() {
        for (UnitC* unit : battle->Units()) unit->Destroy();
        for (BattleTeamSpawnUnit& side : battle->spawnPlayerC.All()) {
            side.spawnMonsterObjDict.Clear();
            side.spawnBossObjDict.Clear();
        }
        battle->isAttackHeld = true;
        battle->Tick();
    }
};

}  // namespace maze
