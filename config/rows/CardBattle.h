// The card battle: cards, units, enemy waves, laws, privileges and prophecies.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Numbers of the card battle as a whole. Only the first row counts.
struct FightBat {
    int Life = 0, Gold = 0, GoldAdd = 0, CordSell = 0, InitCord = 0, PickCord = 0, ReCost = 0, ReCostAdd = 0,
        CordNumNext = 0, Plot = 0, PlotAdd = 0, PlotAdd1 = 0, EnemyNum = 0, ShopNum = 0, SellCost = 0, SellAdd = 0,
        ReShop = 0, Decree = 0, ReDecree = 0;
    std::string RoundExp, BuildExp;
    float Speed = 0, Range = 0;

    TABLE("FightBat", FightBat, Life, Gold, GoldAdd, CordSell, InitCord, PickCord, ReCost, ReCostAdd, CordNumNext, Plot,
          PlotAdd, PlotAdd1, EnemyNum, ShopNum, SellCost, SellAdd, ReShop, Decree, ReDecree, RoundExp, BuildExp, Speed,
          Range)
};

// Units of the card battle.
struct Role {
    int ID = 0;
    std::string Name;
    int Cost = 0, Race = 0, Lv = 0, Type = 0, Stand = 0;
    float Hp = 0, Act = 0, ActSpeed = 0;
    int ActNum = 0, ActDis = 0, Move = 0;
    float Cri = 0;
    int CriDam = 0;
    std::string Skill, ActSF;

    TABLE("Role", Role, ID, Name, Cost, Race, Lv, Type, Stand, Hp, Act, ActSpeed, ActNum, ActDis, Move, Cri, CriDam,
          Skill, ActSF)
};

// Cards, one row a level: Type 1 castle, 2 unit, 3 tower, 4 building, 5 and 6 spells.
struct Card {
    int Id = 0, BuildId = 0;
    std::string Name;
    int Race = 0, Type = 0, Lv = 0, MaxLv = 0, Qua = 0;
    std::string Icon, Model, CardBack;
    int ActType = 0, ActNum = 0, AtkNum = 0, Num = 0, ActRange = 0, ActDis = 0;
    float Act = 0, ActSpeed = 0, Cri = 0;
    int CriDam = 0;
    std::string ActSF, Effect1, Effect2, Effect3;
    int Num1 = 0;
    std::string Role, Text, Audio1, Audio2, Audio3, Audio4, Audio5, Audio6, Audio7, Audio8, Audio9;
    int Instruction = 0, Summon = 0;

    TABLE("Card", Card, Id, BuildId, Name, Race, Type, Lv, MaxLv, Qua, Icon, Model, CardBack, ActType, ActNum, AtkNum,
          Num, ActRange, ActDis, Act, ActSpeed, Cri, CriDam, ActSF, Effect1, Effect2, Effect3, Num1, Role, Text, Audio1,
          Audio2, Audio3, Audio4, Audio5, Audio6, Audio7, Audio8, Audio9, Instruction, Summon)
};

// The enemies of each year (Wellen).
struct Scenety {
    int Id = 0, Wellen = 0, Nest = 0;
    float Difficulty = 0;
    int Event = 0, EasyMst = 0, NormalMst = 0, HardMst = 0, MstNum = 0;
    float Lv1PCT = 0, Lv2PCT = 0, Lv3PCT = 0;
    int BOSS = 0;
    std::string CardProbability1, CardProbability2;

    TABLE("Scenety", Scenety, Id, Wellen, Nest, Difficulty, Event, EasyMst, NormalMst, HardMst, MstNum, Lv1PCT, Lv2PCT,
          Lv3PCT, BOSS, CardProbability1, CardProbability2)
};

// Laws that can be enacted.
struct Decree {
    int Id = 0, Type = 0;
    std::string Name, Icon, Desc;
    int Num = 0, Effct = 0;

    TABLE("Decree", Decree, Id, Type, Name, Icon, Desc, Num, Effct)
};

// Effects of skills, found by SkillId and by EffectId.
struct SkillEffect {
    int SkillId = 0;
    std::string EffectId;
    int Type = 0;
    std::string SkillDesc;
    int Force = 0, Camp = 0, Target = 0;
    std::string TargetType;
    int Range = 0, Num = 0, Force_1 = 0, Time = 0, ValueType = 0, Value = 0;
    std::string RoleLv;

    TABLE("SkillEffect", SkillEffect, SkillId, EffectId, Type, SkillDesc, Force, Camp, Target, TargetType, Range, Num,
          Force_1, Time, ValueType, Value, RoleLv)
};

// Names of the effects.
struct Effect {
    int Id = 0, EffectId = 0;
    std::string Name;

    TABLE("Effect", Effect, Id, EffectId, Name)
};

// Texts, sounds and pictures of skills.
struct Sheet1 {
    int SkillId = 0;
    std::string Icon, Name, SkillDesc, SkillSound, SkillgTx;

    TABLE("Skill", Sheet1, SkillId, Icon, Name, SkillDesc, SkillSound, SkillgTx)
};

// Privileges a king can hold.
struct Privilege {
    int Id = 0, Race = 0;
    std::string Name;
    int Unlock = 0, SkillEffect = 0;
    std::string Text, Icon;

    TABLE("privilege", Privilege, Id, Race, Name, Unlock, SkillEffect, Text, Icon)
};

// Prophecies.
struct Predict {
    int Id = 0;
    std::string Name, Icon, Desc;
    int Effct = 0;

    TABLE("Predict", Predict, Id, Name, Icon, Desc, Effct)
};

// How much stronger enemies get at each difficulty.
struct Difficulty {
    int ID = 0, DifficultyType = 0, Next = 0;
    std::string Name;
    float HpUp = 0, ActUp = 0, Num = 0;

    TABLE("Difficulty", Difficulty, ID, DifficultyType, Next, Name, HpUp, ActUp, Num)
};

}  // namespace config
