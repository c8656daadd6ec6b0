/*
 * Measures how much ore the workers bring home and checks that their look follows the city's
 * MineralTechLv.
 */
#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MineralNPCC.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

// They share two trees and one gate.
TEST_F(BattleTest, MoreWorkersBringMoreHome) {
    const auto broughtBy = [this](int workers) {
        int brought = 0;
        for (const uint32_t seed : {1u, 2u, 3u}) {
            Begin(11, seed);
            const int already = RQFramework::ConfigManager::Instance().FightBaseDic->Worker;
            // Each update stands for one more worker, counted from the number the configuration
            // gives at the beginning.
            for (int i = already; i < workers; ++i) battle->BaseArea->mainBuildC->FarmTechUpdate();
            for (int second = 0; second < 60; ++second) {
                // Emptying the store before each second leaves only that second's income to be
                // added, without the ore from the beginning.
                battle->data.ore = 0;
                Run(1);
                brought += battle->data.ore;
            }
        }
        return brought;
    };
    const int few = broughtBy(2), many = broughtBy(8);
    EXPECT_GT(few, 0);
    // Four times as many workers must bring more than three times as much, which allows for some
    // waiting.
    EXPECT_GT(many, 3 * few);
}

TEST_F(BattleTest, WorkersAreAsWellEquippedAsTheirCityKnowsHow) {
    Begin(11);
    BaseCityBuildC& city = *battle->BaseArea->mainBuildC;
    // The look stops at 2, so level 5 is dressed like level 2.
    for (const auto& [level, look] : {std::pair{0, 0}, {1, 1}, {2, 2}, {5, 2}}) {
        city.MineralTechLv = level;
        EXPECT_EQ(battle->Miners().front()->Skeleton(), look);
    }
}

}  // namespace
}  // namespace maze
