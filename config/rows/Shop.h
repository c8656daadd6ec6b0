// Everything that is bought or paid out for buying: goods, packs, funds, redeem codes.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Goods of the shop; Type the tab they are under.
struct Shop {
    int Id = 0, Type = 0, ShopType = 0;
    std::string Item, Money, Num, Limit;

    TABLE("Shop", Shop, Id, Type, ShopType, Item, Money, Num, Limit)
};

// Paid packs: Type 5 is a fund, 7 a first purchase; Openshow 1 when shown; Condition what must be reached first.
struct Pay {
    int Id = 0, Openshow = 0, Type = 0, Ltype = 0;
    float Money = 0;
    std::string Association;
    int Openlv = 0;
    std::string Condition, Img, Name, Reward1, Hero1, Reward2, Hero2, Reward3, Hero3, Present;
    int Time = 0;
    std::string Limit;
    int Count = 0;

    int Yuan() const { return static_cast<int>(Money) / 100; }

    TABLE("Pay", Pay, Id, Openshow, Type, Ltype, Money, Association, Openlv, Condition, Img, Name, Reward1, Hero1,
          Reward2, Hero2, Reward3, Hero3, Present, Time, Limit, Count)
};

// Rewards of the funds by what was reached; Jjtype the fund.
struct Jijin {
    int Id = 0, Jjtype = 0, Condition = 0;
    std::string Mfreward, Zxreward, Zzreward;

    TABLE("Jijin", Jijin, Id, Jjtype, Condition, Mfreward, Zxreward, Zzreward)
};

// Steps of a fund; Type the fund.
struct Fundation {
    int Id = 0, Type = 0, Level = 0;
    std::string lv0;
    int lv45 = 0, lv128 = 0;

    TABLE("Fundation", Fundation, Id, Type, Level, lv0, lv45, lv128)
};

// Rewards for all that was ever paid.
struct RmbAward {
    int Id = 0, Need = 0;
    std::string Give, Troop;

    TABLE("RmbAward", RmbAward, Id, Need, Give, Troop)
};

// Packs of the seven-day event; Num how often each can be bought.
struct Qipack {
    int Id = 0, Day = 0;
    std::string Name, Reward, Money;
    int Num = 0;

    TABLE("Qipack", Qipack, Id, Day, Name, Reward, Money, Num)
};

// Support packs, of which one leads to the next.
struct Zlpack {
    int Id = 0, Type = 0, Nextpack = 0;
    std::string Reward, Money;
    int Num = 0, Payid = 0;

    TABLE("Zlpack", Zlpack, Id, Type, Nextpack, Reward, Money, Num, Payid)
};

// Redeem codes: Maid the code; type 1 is for rating the game, 2 for its sister games.
struct Exchangecode {
    int Id = 0, type = 0, Use = 0, Matype = 0;
    std::string Maid, Reward, Startime, Endtime;

    TABLE("Exchangecode", Exchangecode, Id, type, Use, Matype, Maid, Reward, Startime, Endtime)
};

}  // namespace config
