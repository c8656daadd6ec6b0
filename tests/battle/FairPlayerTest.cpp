#include "tools/play-maze/FairPlayer.h"

#include "tests/battle/BattleTest.h"
#include "battle/maze/units/UnitC.h"

namespace maze {
namespace {

TEST_F(BattleTest, AFairPlayerWinsTheFirstStage) {
    Begin(11);
    FairPlayer fair(*battle);
    for (auto& s : battle->orders->heroes) printf("hero %d max %d soldiers %zu\n", s.fightHeroData.heroId, s.curHeroSoldierNumMax, s.optSoldierIds.size());
    int lastMinute = -1;
    while (!battle->isGameOver && battle->Seconds() < 900) {
        battle->Tick();
        fair.Play();
        const int minute = static_cast<int>(battle->Seconds() / 30);
        if (minute != lastMinute) {
            lastMinute = minute;
            int mine = 0, blue = 0, red = 0;
            for (const auto& a : battle->areaCList) mine += a->team == BattleTeam::BlueTeam;
            for (UnitC* u : battle->Units()) (u->team == BattleTeam::BlueTeam ? blue : red) += !u->Dead();
            printf("%4.0f s areas %d/%zu units %d:%d ore %d gold %d dead heroes %d\n", battle->Seconds(), mine, battle->areaCList.size(), blue, red, battle->data.startMineralNum, battle->data.startGoldMNum, battle->HeroDeadTimes);
        }
    }
    EXPECT_GE(battle->stars, 1);
}

}  // namespace
}  // namespace maze
