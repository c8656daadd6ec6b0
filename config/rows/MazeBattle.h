// The maze battle: its levels, map blocks, monsters, buildings and technologies.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Numbers of the maze battle as a whole. Only the first row counts.
struct Fight {
    int GoldUp = 0;
    std::string Picture;
    int Move = 0, UpNum = 0, Star = 0, Worker = 0, WorkerNum = 0;
    std::string HeroCost, buildTime, buildTime1;
    int HeroMax = 0;
    std::string HeroExp;
    float HeroUp = 0, RestoreHp = 0;
    int StarNum = 0, SoldierNum1 = 0, SoldierNum2 = 0, SoldierCost = 0, SoldierRise = 0, SoldierRiseCost = 0,
        HeroRise = 0, RiseCost = 0;
    std::string AllStar;
    int Out1 = 0, Out2 = 0, Earlytime = 0, TimeGold = 0, OutTime = 0;
    float Open = 0, BossTime = 0;
    int Sound = 0, Time = 0, Occupy = 0, Lock = 0;
    std::string Endless;
    int Zsjs = 0, Qbjs = 0, Gbjs = 0, Fbjs = 0, Mfjs = 0, Ssjs = 0, Mwjs = 0, Ysjs = 0, DefMana = 0, Mana = 0,
        ManaMax = 0, ManaMax_1 = 0;

    TABLE("Fight", Fight, GoldUp, Picture, Move, UpNum, Star, Worker, WorkerNum, HeroCost, buildTime, buildTime1,
          HeroMax, HeroExp, HeroUp, RestoreHp, StarNum, SoldierNum1, SoldierNum2, SoldierCost, SoldierRise,
          SoldierRiseCost, HeroRise, RiseCost, AllStar, Out1, Out2, Earlytime, TimeGold, OutTime, Open, BossTime, Sound,
          Time, Occupy, Lock, Endless, Zsjs, Qbjs, Gbjs, Fbjs, Mfjs, Ssjs, Mwjs, Ysjs, DefMana, Mana, ManaMax,
          ManaMax_1)
};

// Monsters of the maze.
struct Monster {
    int id = 0;
    std::string Name;
    int type = 0, Career = 0, AttackType = 0;
    std::string Model, Icon;
    int AtkGoal = 0, Range = 0, Warn = 0, Move = 0;
    float AtkBuild = 0;
    int AtkCd = 0;
    float Hp = 0, Atk = 0, Def = 0, Ap = 0, Mdef = 0;
    int Dex = 0;
    float Grow = 0;
    std::string skill;
    int killexp = 0, killgold = 0;
    float Amplify1 = 0, Amplify2 = 0;
    int Add = 0;

    TABLE("Monster", Monster, id, Name, type, Career, AttackType, Model, Icon, AtkGoal, Range, Warn, Move, AtkBuild,
          AtkCd, Hp, Atk, Def, Ap, Mdef, Dex, Grow, skill, killexp, killgold, Amplify1, Amplify2, Add)
};

// Groups of monsters and bosses that appear together.
struct Monsters {
    int Id = 0, Num = 0;
    std::string Random, MonsterId;
    int Num_1 = 0;
    std::string BossId;
    int BossNum = 0;

    TABLE("Monsters", Monsters, Id, Num, Random, MonsterId, Num_1, BossId, BossNum)
};

// Buildings of the battle, one row a level: BuildId the building, Lv its level, Edit 1 when it can be built.
struct FightUp {
    int ID = 0, BuildId = 0, Concern = 0;
    std::string Name;
    int LvTipe = 0, Sort = 0;
    std::string Unlock, Unlock1;
    int Num = 0, Lv = 0, Cost = 0, Volume = 0, Reply = 0, NeedLv = 0, Type = 0, Type1 = 0;
    std::string Build, Skeleton, Effice, Skill;
    float DefBuild = 0;
    int Hp = 0, Atk = 0, AtkCd = 0, Range = 0, Def = 0, Mdef = 0, HpRise = 0;
    float RangeRise = 0;
    int RiseArea = 0, HeroNum = 0, Sell = 0;
    std::string Text, Text1;
    int Edit = 0;

    TABLE("FightUp", FightUp, ID, BuildId, Concern, Name, LvTipe, Sort, Unlock, Unlock1, Num, Lv, Cost, Volume, Reply,
          NeedLv, Type, Type1, Build, Skeleton, Effice, Skill, DefBuild, Hp, Atk, AtkCd, Range, Def, Mdef, HpRise,
          RangeRise, RiseArea, HeroNum, Sell, Text, Text1, Edit)
};

// Steps of technologies during a battle.
struct FightAdd {
    int ID = 0, Type = 0, Lv = 0;
    std::string Icon;
    int Effice = 0;
    std::string Effice_1, Text;

    TABLE("FightAdd", FightAdd, ID, Type, Lv, Icon, Effice, Effice_1, Text)
};

// Effects that last on a fighter.
struct Buff {
    int ID = 0, Buffid = 0, Debuff = 0, Ground = 0;
    std::string Effectmodel;
    float Shyanchi = 0;
    int React = 0;
    float Modulus1 = 0, Modulus2 = 0, Modulus3 = 0, Modulus4 = 0, Sx = 0;
    int Maxvalue = 0, Probability = 0, Time = 0, Skillid = 0;
    std::string Buffzy;
    int Target = 0;
    std::string Desc;

    TABLE("Buff", Buff, ID, Buffid, Debuff, Ground, Effectmodel, Shyanchi, React, Modulus1, Modulus2, Modulus3,
          Modulus4, Sx, Maxvalue, Probability, Time, Skillid, Buffzy, Target, Desc)
};

// Training of soldiers during a battle.
struct Soldiers {
    int Id = 0, Nextid = 0, type = 0;
    std::string Content;
    float Attup = 0;
    std::string Attdesc, Title, Badge, Desc;

    TABLE("Soldiers", Soldiers, Id, Nextid, type, Content, Attup, Attdesc, Title, Badge, Desc)
};

// Maps of the maze levels.
struct PveMap {
    int Id = 0;
    std::string Name;
    int MapID = 0, Num = 0;
    std::string Mapmodel, Mapaudio, SpecifyID;
    int DiffcultId = 0, NextLevel = 0, ChaptersLv = 0;
    std::string Random;
    int Startfood = 0, StartCoin = 0, ChaptersLv_1 = 0, Lv = 0, Exp = 0;
    std::string BossReward;
    int Energy = 0;
    std::string Tips;

    TABLE("PveMap", PveMap, Id, Name, MapID, Num, Mapmodel, Mapaudio, SpecifyID, DiffcultId, NextLevel, ChaptersLv,
          Random, Startfood, StartCoin, ChaptersLv_1, Lv, Exp, BossReward, Energy, Tips)
};

// Blocks that a map is put together from; Log counts at run time how often one was used.
struct MapStore {
    int Id = 0, MapID = 0, Log = 0, Num = 0;
    std::string Resource;
    int Type = 0, AIType = 0;
    std::string AIUp, Time, BuildId, BuildId1, BuildId2, Item;
    int Monster = 0, BuildIdNum = 0, AddType = 0;
    float Max = 0, Time_1 = 0;

    TABLE("MapStore", MapStore, Id, MapID, Log, Num, Resource, Type, AIType, AIUp, Time, BuildId, BuildId1, BuildId2,
          Item, Monster, BuildIdNum, AddType, Max, Time_1)
};

// Technologies of a battle, one row a level: Tid the technology, Lv its level (0 to begin with).
struct Technology {
    int Id = 0, Tid = 0, Target = 0;
    std::string Name;
    int Type = 0, Lv = 0, Max = 0, Cost = 0, Cost1 = 0;
    std::string Value, Desc;
    int Add = 0;

    TABLE("Technology", Technology, Id, Tid, Target, Name, Type, Lv, Max, Cost, Cost1, Value, Desc, Add)
};

// How units and buildings stand on the screen.
struct BuildShow {
    int ID = 0;
    std::string Hero, Soldier;
    float Scale = 0;
    int Face = 0;
    std::string Coordinate;

    TABLE("BuildShow", BuildShow, ID, Hero, Soldier, Scale, Face, Coordinate)
};

// Maze levels: LevelType 0 is the main line, ChaptersId the chapter, DiffcultId the difficulty.
struct Migong {
    int MiGongID = 0, LevelType = 0;
    std::string Name, Icon;
    int NextLevel = 0, ChaptersLv = 0, ChaptersLv1 = 0, TurnCount = 0;
    std::string BossReward, Pool, Showitem;
    int Energy = 0;
    std::string Mapaudio;
    int ChaptersId = 0, DiffcultId = 0, Lv = 0, Lv1 = 0, StartCoin = 0, Exp = 0, OutMonster = 0, RoundOut = 0,
        Times = 0;
    std::string BOSS, Export, TroopLib, BossMonster, DiffXiShu, Reward, FirstSklillLib, Challenge;
    int ChallengeNum = 0;
    std::string ChildLevelName, ChallengePos, Box, Pos, LevelSequence, BianShenSkillLib;
    int JuQingType = 0;
    std::string BoxAndMonsterReward, Story, LevelStory;
    int Nandu = 0;
    float Difficult = 0;
    int Nandu_1 = 0;
    std::string BossAlly, BossLib, BossSkill;
    int BossMonsterNum = 0;
    std::string Mapmodel, MapName;

    TABLE("Migong", Migong, MiGongID, LevelType, Name, Icon, NextLevel, ChaptersLv, ChaptersLv1, TurnCount, BossReward,
          Pool, Showitem, Energy, Mapaudio, ChaptersId, DiffcultId, Lv, Lv1, StartCoin, Exp, OutMonster, RoundOut,
          Times, BOSS, Export, TroopLib, BossMonster, DiffXiShu, Reward, FirstSklillLib, Challenge, ChallengeNum,
          ChildLevelName, ChallengePos, Box, Pos, LevelSequence, BianShenSkillLib, JuQingType, BoxAndMonsterReward,
          Story, LevelStory, Nandu, Difficult, Nandu_1, BossAlly, BossLib, BossSkill, BossMonsterNum, Mapmodel, MapName)
};

// Things that happen in a maze.
struct Migongzhanshi {
    int ShijianID = 0;
    std::string Name;
    int ChildID = 0, BuyPrice = 0;
    std::string EventIcon, Music;
    int Close = 0;
    std::string Explain;

    TABLE("Migongzhanshi", Migongzhanshi, ShijianID, Name, ChildID, BuyPrice, EventIcon, Music, Close, Explain)
};

// How likely each map block is.
struct Map {
    int Id = 0, MapID = 0, Num = 0;
    std::string SpecifyID, Random;

    TABLE("Map", Map, Id, MapID, Num, SpecifyID, Random)
};

}  // namespace config
