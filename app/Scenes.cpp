#include "app/Scenes.h"

#include "battle/start/BattleChoice.h"
#include "screens/battle/MazeBattle.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/practice/SampleScene.h"
#include "screens/hall/GameHall.h"

namespace app {

namespace {

// Which one it is was chosen before it began.
void BuildBattle() {
    if (BattleChoice::Instance().battle == BattleChoice::Battle::Cards)
        CardRun::Build();
    else
        MazeBattle::Build();
}

}  // namespace

std::vector<RQFramework::GameScene> Scenes() {
    return {
        {"GameHall", GameHall::Build}, {RQFramework::battleScene, BuildBattle}, {"SampleScene", SampleScene::Build}};
}

}  // namespace app
