// The places to fight in beside the main maze: dungeons, towers, arena, bosses and their rewards.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Dungeons: type the kind, Difficulty the step, Reward1 to Reward7 what drops from Monday to Sunday.
struct Dungeon {
    int Id = 0, type = 0;
    std::string Name;
    int Difficulty = 0;
    std::string Map;
    int Unlock = 0, Unlocklv = 0, Level = 0, Consume = 0;
    std::string Opentime, Opentimedesc;
    int Wave = 0;
    std::string Wavemonster, Factor, Rewardshow1, Rewardshow2, Rewardshow3, Rewardshow4, Rewardshow5, Rewardshow6,
        Rewardshow7, Reward1, Reward2, Reward3, Reward4, Reward5, Reward6, Reward7;

    TABLE("Dungeon", Dungeon, Id, type, Name, Difficulty, Map, Unlock, Unlocklv, Level, Consume, Opentime, Opentimedesc,
          Wave, Wavemonster, Factor, Rewardshow1, Rewardshow2, Rewardshow3, Rewardshow4, Rewardshow5, Rewardshow6,
          Rewardshow7, Reward1, Reward2, Reward3, Reward4, Reward5, Reward6, Reward7)
};

// What a dungeon drops: a chance in a thousand, then one of Reward's entries type:item:count:weight.
struct Dungeondrop {
    int Id = 0, Probability = 0;
    std::string Reward;

    TABLE("Dungeondrop", Dungeondrop, Id, Probability, Reward)
};

// What a stage drops. No table of them yet.
struct Drop {
    int Id = 0, Stageid = 0;
    std::string Pool;

    TABLE("Drop", Drop, Id, Stageid, Pool)
};

// What comes in while the player is away, by his time. No table of them yet.
struct Offline {
    int Id = 0, Time = 0;
    std::string Gold, Diamond;
    int Maxtime = 0;
    std::string Show;

    TABLE("Offline", Offline, Id, Time, Gold, Diamond, Maxtime, Show)
};

// Technologies of the dungeons.
struct Science {
    int Id = 0;
    std::string Unlock;
    int Type = 0, Place = 0;
    std::string Icon, Name, Lvupconsume;
    int Effecttype = 0;
    std::string Value, Desc;

    TABLE("Science", Science, Id, Unlock, Type, Place, Icon, Name, Lvupconsume, Effecttype, Value, Desc)
};

// What each kind of technology's stat is called, and whether it is a percentage (type 2).
struct Scienceatt {
    int Attributeid = 0, type = 0;
    std::string Desc;

    TABLE("Scienceatt", Scienceatt, Attributeid, type, Desc)
};

// Levels of the endless mode.
struct Endless {
    int LevelID = 0;
    std::string ShowReward;
    int BossMonsterNum = 0;
    std::string BossMonster, BossLib, BossSkill;

    TABLE("Endless", Endless, LevelID, ShowReward, BossMonsterNum, BossMonster, BossLib, BossSkill)
};

// Skills of the bosses in the endless tower, several rows a tower.
struct BattleWuJinPaTa {
    int WuJinID = 0;
    std::string BossSkill;

    TABLE("BattleWuJinPaTa", BattleWuJinPaTa, WuJinID, BossSkill)
};

// Blessings to choose from in the endless tower; Att the buff's number.
struct Boundless {
    int Id = 0, Type = 0;
    std::string Att, Desc;

    TABLE("Boundless", Boundless, Id, Type, Att, Desc)
};

// Rewards of the endless tower by wave.
struct Boundlesspack {
    int Id = 0, Wave = 0;
    std::string Reward;

    TABLE("Boundlesspack", Boundlesspack, Id, Wave, Reward)
};

// What the training ground gives for each maze level.
struct XunLianChang {
    int PveId = 0, Money = 0, ExpReward = 0, Gem = 0, EquipLevel = 0;

    TABLE("XunLianChang", XunLianChang, PveId, Money, ExpReward, Gem, EquipLevel)
};

// Computer opponents of the arena.
struct Robot {
    int Id = 0;
    std::string Hero1, Hero2, Hero3, Points;
    float HP = 0, Atk = 0, Def = 0, Ap = 0, Mdef = 0, Dex = 0;

    TABLE("Robot", Robot, Id, Hero1, Hero2, Hero3, Points, HP, Atk, Def, Ap, Mdef, Dex)
};

// Arena rewards by rank, from:to.
struct Rankreward {
    int Id = 0;
    std::string Rank, Title, Reward;

    TABLE("Rankreward", Rankreward, Id, Rank, Title, Reward)
};

// Bosses that come back on certain days; Type the kind, Nextid the next stronger one.
struct Xboss {
    int Id = 0, Nextid = 0, Type = 0, Nexttype = 0, Mpaid = 0;
    std::string Name, Bossname, Skeleton, Icon;
    int Hp = 0;
    std::string Opentime;
    int Time = 0;
    std::string Level;
    float Jf = 0;
    int Kill = 0;
    std::string Att1, Att2, Att3;

    TABLE("Xboss", Xboss, Id, Nextid, Type, Nexttype, Mpaid, Name, Bossname, Skeleton, Icon, Hp, Opentime, Time, Level,
          Jf, Kill, Att1, Att2, Att3)
};

// Rewards by rank in the fight against a boss.
struct Xbossreward {
    int Id = 0, Type = 0;
    std::string Rank, Reward;

    TABLE("Xbossreward", Xbossreward, Id, Type, Rank, Reward)
};

}  // namespace config
