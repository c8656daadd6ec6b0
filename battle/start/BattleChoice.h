// What a battle is about to be: the screens choose, the battle goes on from there. There is one, and it outlives every
// change of scenes.
#pragma once

#include <optional>
#include <vector>

#include "battle/maze/MazeSetup.h"
#include "client/player/Dialogs.h"
#include "config/rows/MazeBattle.h"
#include "server/messages/PlayerData.h"

// What a screen starts: it is handed on, and the battle itself asks for nothing of it.
enum class WanFaType { Normal = 0, HuanJin = 1, WuJing = 2, OnlyTroop = 7, OnlyBoss = 8, NoFarm = 10, Gold = 11,
                       Exp = 12, Equip = 13, PvpZhanGuo = 99 };

class BattleChoice {
public:
    // The one that screens and battles share.
    static BattleChoice& Instance();

    // ---- What is played

    enum class Battle { Maze, Cards };
    Battle battle = Battle::Maze;
    // The maze's stage, and who fights there.
    maze::MazeSetup maze;
    const config::Migong* MigongDb = nullptr;  // the stage's row; copies and practice have none
    int kingType = 0;                          // who rules, and learns by it
    int dungeonsType = 0;  // 0 the main line, 1 the hard one
    WanFaType wanfa = WanFaType::Normal;
    int pveNandu = 0;

    // Rewards that fly to their counters once the hub is there again.
    std::optional<RQFramework::GetAwardAnim> fightGetGoldAwardAnim, fightGetGemAwardAnim;

    // ---- What the card battle is played with

    std::vector<int> CurCards, AllCards;
    std::vector<EModel::PlayerHeroData> CardLeveData;
    int TempLeveLv = 0, NextLeveLv = 0, SumExp = 0, NumberOfRounds = 0;
    bool HasShownExpansionTips = false, IsFirstSell = false, IsZhuChengTips = false, IsMoveCardTips = false;
    std::vector<int> decree;
    bool IsPrivilegeClick = false;
};
