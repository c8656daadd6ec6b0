// Kings, their cards and what makes them stronger between battles.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Kings: Type is the king, Sort his place in the list, Card1 the cards he starts with.
struct King {
    int Id = 0, Type = 0, Sort = 0, Toggle = 0;
    std::string Name, Icon, Icon1, Skeleton;
    int Unlock = 0;
    std::string Card1, Card2;

    TABLE("King", King, Id, Type, Sort, Toggle, Name, Icon, Icon1, Skeleton, Unlock, Card1, Card2)
};

// Experience a king needs at each level.
struct KingLv {
    int Lv = 0, Exp = 0;

    TABLE("KingLv", KingLv, Lv, Exp)
};

// How a card looks in lists, and what a second copy of it turns into.
struct CardShow {
    int BuildId = 0;
    std::string Name;
    int Race = 0, Type = 0;
    std::string Icon, Model, CardBack, Synthesis;

    TABLE("CardShow", CardShow, BuildId, Name, Race, Type, Icon, Model, CardBack, Synthesis)
};

// Levels of a card: Common what the next one costs, Effct the effects it has.
struct CardLevel {
    int Id = 0, CardId = 0;
    std::string Name;
    int Level = 0, NextLevel = 0, Show = 0;
    std::string Common, Effct, Desc;

    TABLE("CardLevel", CardLevel, Id, CardId, Name, Level, NextLevel, Show, Common, Effct, Desc)
};

// Card packs of the shop.
struct CardShop {
    int Id = 0, Type = 0;
    std::string Name;
    int Probability = 0;
    std::string Pack;
    int Probability1 = 0;
    std::string Pack1;

    TABLE("CardShop", CardShop, Id, Type, Name, Probability, Pack, Probability1, Pack1)
};

// Card draws: Probability weighs the pools 1 to 5, Pool6 is certain at every Num-th draw.
struct GachaPool {
    int Id = 0, Type = 0, Level = 0, Exp = 0;
    std::string Probability;
    int Num = 0;
    std::string Pool1, Pool2, Pool3, Pool4, Pool5, Pool6;

    TABLE("GachaPool", GachaPool, Id, Type, Level, Exp, Probability, Num, Pool1, Pool2, Pool3, Pool4, Pool5, Pool6)
};

// Technologies of the card battle, by type and level.
struct Nktechnology {
    int Id = 0, type = 0, level = 0;
    std::string common;
    int unlock = 0, goal = 0;
    std::string Att, desc;

    TABLE("Nktechnology", Nktechnology, Id, type, level, common, unlock, goal, Att, desc)
};

// Rewards for the sum of technology levels.
struct Nktechnologyreward {
    int Id = 0, Level = 0;
    std::string Reward;

    TABLE("Nktechnologyreward", Nktechnologyreward, Id, Level, Reward)
};

}  // namespace config
