// Heroes and troops: who they are, how they grow, what they can become and learn.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Heroes (Type 1, Camp below 10), troops (Camp above 10) and monsters. HP, Atk, Def, Ap, Mdef, Dex start
// values, Up... what each level adds, Talent talent ids by quality, Skill entries skill+level.
struct Creature {
    int ID = 0;
    std::string Name;
    int Camp = 0, Type = 0;
    std::string Cost;
    int Career = 0, SoldierLv = 0, Quality = 0, Star = 0;
    std::string Icon, Icon1, Audio;
    int HP = 0;
    float UpHP = 0;
    int Atk = 0;
    float UpAtk = 0;
    int Def = 0;
    float UpDef = 0;
    int Ap = 0;
    float UpAp = 0;
    int Mdef = 0;
    float UpMdef = 0;
    int Dex = 0;
    float UpDex = 0;
    int Range = 0, Warn = 0, Move = 0, AtkCd = 0, AtkGoal = 0;
    std::string Talent, InitCareer, Synthesis;
    int Show = 0;
    std::string SoldierShow, SplashTalk;
    float Amplify1 = 0, Amplify2 = 0;
    int Add = 0, Camp_1 = 0, FlyOrLand = 0, LockLv = 0, Shop = 0, Persent = 0, Leader = 0;
    float UpLeader = 0;
    std::string Skill;
    int Mp = 0;
    float UpMp = 0;

    TABLE("Creature", Creature, ID, Name, Camp, Type, Cost, Career, SoldierLv, Quality, Star, Icon, Icon1, Audio, HP,
          UpHP, Atk, UpAtk, Def, UpDef, Ap, UpAp, Mdef, UpMdef, Dex, UpDex, Range, Warn, Move, AtkCd, AtkGoal, Talent,
          InitCareer, Synthesis, Show, SoldierShow, SplashTalk, Amplify1, Amplify2, Add, Camp_1, FlyOrLand, LockLv,
          Shop, Persent, Leader, UpLeader, Skill, Mp, UpMp)
};

// Experience a hero needs at each level.
struct EXP {
    int Level = 0, Exp = 0;

    TABLE("EXP", EXP, Level, Exp)
};

// Experience the account needs at each level.
struct PlayerEXP {
    int Level = 0, Exp = 0;

    TABLE("PlayerEXP", PlayerEXP, Level, Exp)
};

// A hero's star steps: each Star has sub-steps Star1 from 1 to 6, of which the sixth brings the talent.
struct HeroStar {
    int ID = 0, HeroId = 0, Star = 0, Star1 = 0;
    std::string Cost, PowerLimit, Icon;
    int SkillUp = 0;
    std::string AllUp, Text;

    TABLE("HeroStar", HeroStar, ID, HeroId, Star, Star1, Cost, PowerLimit, Icon, SkillUp, AllUp, Text)
};

// A hero's jobs: CareerId the job, UpGrade the one or two jobs that it leads to, values of a fighter who has it.
struct Career {
    int ID = 0, CareerId = 0, HeroId = 0, Lv = 0;
    std::string Name;
    int AtkScope = 0;
    std::string Icon, Icon1;
    float Amplify2 = 0;
    int Type = 0, TypeHero = 0, Grade = 0;
    std::string Icon_1, UpGrade;
    int AtkGoal = 0, HP = 0, Atk = 0, Def = 0, Ap = 0, Mdef = 0, Dex = 0, Range = 0, Warn = 0, Move = 0, AtkCd = 0;
    std::string InitTroop, InitSkill, Skills;
    int Add = 0;
    std::string UnlockTroop, UnlockSkill;

    TABLE("Career", Career, ID, CareerId, HeroId, Lv, Name, AtkScope, Icon, Icon1, Amplify2, Type, TypeHero, Grade,
          Icon_1, UpGrade, AtkGoal, HP, Atk, Def, Ap, Mdef, Dex, Range, Warn, Move, AtkCd, InitTroop, InitSkill, Skills,
          Add, UnlockTroop, UnlockSkill)
};

// A job's ranks: Type1 the rank, Hp1..Dex1 what it adds, Unlock... what else it brings.
struct CareerLv {
    int ID = 0, CareerId = 0, Type1 = 0, max = 0, UnlockLv = 0;
    std::string CostProp;
    int Hp1 = 0, Atk1 = 0, Def1 = 0, Ap1 = 0, Mdef1 = 0, Dex1 = 0, Hp2 = 0, Atk2 = 0, Def2 = 0, Ap2 = 0, Mdef2 = 0,
        Dex2 = 0, UnlockTroop = 0, UnlockSkill = 0, UnlockProficiency = 0;
    std::string UnlockCareer;

    TABLE("CareerLv", CareerLv, ID, CareerId, Type1, max, UnlockLv, CostProp, Hp1, Atk1, Def1, Ap1, Mdef1, Dex1, Hp2,
          Atk2, Def2, Ap2, Mdef2, Dex2, UnlockTroop, UnlockSkill, UnlockProficiency, UnlockCareer)
};

// Followers, one of whom accompanies the player.
struct Entourage {
    int SuiChongId = 0;
    std::string Name, Icon, Camp;
    int BuffByLevel = 0;
    std::string Story;
    int UnLock = 0;

    TABLE("Entourage", Entourage, SuiChongId, Name, Icon, Camp, BuffByLevel, Story, UnLock)
};

// Skills, one row a level: skillid is the skill, listed by ascending Level; ID the row.
struct Skills {
    int ID = 0, skillid = 0;
    std::string Name;
    int Quality = 0;
    std::string Icon, Skillact, Race;
    float Effectsize = 0;
    int Type = 0, Level = 0, Mana = 0, MaxLv = 0, UseKind = 0, Cooldown = 0, Range = 0, AOERange = 0,
        IsEffectByWisdom = 0;
    float SkillRatio = 0;
    int SkillBase = 0, Probability = 0;
    std::string Buffandid, Unlockskill;
    int SkillFactor = 0;
    float Effecttime = 0;
    int Effectdian = 0, ImpactType = 0, SpawnPlace = 0;
    std::string Detail, MaxDetail;
    int BuyPrice = 0, PoolKind = 0, Level_1 = 0, MaxLv_1 = 0, GetSkillPoint = 0, MagicSys = 0, LearnCost = 0, Repay = 0,
        Fighting = 0, BuffBase = 0, BuffBase2 = 0, BuffDuration = 0, BuffID = 0, BuffHitChance = 0;

    TABLE("Skills", Skills, ID, skillid, Name, Quality, Icon, Skillact, Race, Effectsize, Type, Level, Mana, MaxLv,
          UseKind, Cooldown, Range, AOERange, IsEffectByWisdom, SkillRatio, SkillBase, Probability, Buffandid,
          Unlockskill, SkillFactor, Effecttime, Effectdian, ImpactType, SpawnPlace, Detail, MaxDetail, BuyPrice,
          PoolKind, Level_1, MaxLv_1, GetSkillPoint, MagicSys, LearnCost, Repay, Fighting, BuffBase, BuffBase2,
          BuffDuration, BuffID, BuffHitChance)
};

// Skills that together make up another skill: SkillChild holds their ids joined by "+".
struct SkillGroup {
    int ID = 0, DoSkill = 0;
    std::string Name;
    int Quality = 0;
    std::string Icon;
    int SkillNum = 0;
    std::string SkillChild;

    TABLE("SkillGroup", SkillGroup, ID, DoSkill, Name, Quality, Icon, SkillNum, SkillChild)
};

// What each kind of stat is called, and whether it is a percentage (type 2).
struct Attdesc {
    int Attributeid = 0, type = 0;
    std::string Desc;
    int TypeHero = 0, SoldierId = 0, type1 = 0;

    TABLE("Attdesc", Attdesc, Attributeid, type, Desc, TypeHero, SoldierId, type1)
};

// Pages of the soldier training tree, found by AddID.
struct SoldierBase {
    int ID = 0, AddID = 0, Lv = 0;
    std::string Unlock;

    TABLE("SoldierBase", SoldierBase, ID, AddID, Lv, Unlock)
};

// Steps of the soldier training tree: ID1 the training, Lv its level, Nextid the next level's row (0: highest).
struct SoldierAdd {
    int ID = 0, ID1 = 0, Type = 0, Type1 = 0, Type2 = 0, AddID = 0;
    std::string Name, Icon, Show;
    int Lv = 0, Nextid = 0;
    std::string Cost, Unlock, Effcet;
    int zuobiao = 0;
    std::string Text;

    TABLE("SoldierAdd", SoldierAdd, ID, ID1, Type, Type1, Type2, AddID, Name, Icon, Show, Lv, Nextid, Cost, Unlock,
          Effcet, zuobiao, Text)
};

// What each kind of summons looks like, Image1 and Image2; no rule reads the other columns. What it brings stands in
// GachaPool (data/design/Kings.mjs makes it), what it costs in config/rules/SummonPrice.h.
struct Summon {
    int Id = 0, Type = 0;
    std::string Consume;
    int Consume1 = 0, Xbdnum = 0, Dbdnum = 0;
    std::string Fpool, Ptpool, Xbdpool, Dbdpool, Image1, Image2;

    TABLE("Summon", Summon, Id, Type, Consume, Consume1, Xbdnum, Dbdnum, Fpool, Ptpool, Xbdpool, Dbdpool, Image1,
          Image2)
};

// Each hero's fragments and their weight Gl in the summons of old. No rule reads it.
struct Summonpool {
    int Id = 0, Item = 0, Gl = 0;

    TABLE("Summonpool", Summonpool, Id, Item, Gl)
};

}  // namespace config
