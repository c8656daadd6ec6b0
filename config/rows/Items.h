// Things a player owns: items, equipment and how equipment is rolled, levelled and enchanted.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Items and equipment: Type the slot or kind, Quality the rarity.
struct Item {
    int ID = 0;
    std::string Name, Conditiontext;
    int Quality = 0, Star = 0;
    std::string Icon;
    int Type = 0, Type2 = 0, Type3 = 0;
    std::string Ids, Effect;
    int Bagshow = 0, Overlap = 0, Used = 0, Usedlv = 0;
    std::string PowerLimit, EquipSkill;
    int tracking = 0, Fighting = 0;

    TABLE("Item", Item, ID, Name, Conditiontext, Quality, Star, Icon, Type, Type2, Type3, Ids, Effect, Bagshow, Overlap,
          Used, Usedlv, PowerLimit, EquipSkill, tracking, Fighting)
};

// Random stats of a piece by level band: Lv10 for levels 1 to 10 and so on; NumValue weighs in its strength.
struct EquipRand {
    int RandId = 0, Type = 0, Lv10 = 0, Lv20 = 0, Lv30 = 0, Lv40 = 0, Lv50 = 0, XiShu = 0, NumValue = 0;

    TABLE("EquipRand", EquipRand, RandId, Type, Lv10, Lv20, Lv30, Lv40, Lv50, XiShu, NumValue)
};

// What an enchantment can roll: a value from Attinterval1, 2 or 3, by the kind of enchanting.
struct EquipNewRand {
    int Randid = 0, Equiptype = 0, Type = 0, Qzhong = 0;
    std::string Attinterval1, Attinterval2, Attinterval3;
    int Xishu = 0, Numvalue = 0;

    TABLE("EquipNewRand", EquipNewRand, Randid, Equiptype, Type, Qzhong, Attinterval1, Attinterval2, Attinterval3,
          Xishu, Numvalue)
};

// Enchantments: Attnum how many stats are rolled, Setattribute1 and 2 what enough pieces of one set bring.
struct EquipEnchant {
    int id = 0, Enchantid = 0, Enchanttype = 0;
    std::string Icon, Name, Attnum, Setattribute1;
    int Condition1 = 0;
    std::string Desc1, Setattribute2;
    int Condition2 = 0;
    std::string Desc2, Consume, Econsume;

    TABLE("EquipEnchant", EquipEnchant, id, Enchantid, Enchanttype, Icon, Name, Attnum, Setattribute1, Condition1,
          Desc1, Setattribute2, Condition2, Desc2, Consume, Econsume)
};

// What a piece of equipment gives and gains, by quality, slot and the class of hero it is for.
struct EquipAdd {
    int ID = 0, Quality = 0, Type = 0, TypeHero = 0;
    float Hp = 0, Hpup = 0, Atk = 0, Atkup = 0, Apk = 0, Apkup = 0, Pdef = 0, Pdefup = 0, Mdef = 0, Mdefup = 0, Tec = 0,
          Tecup = 0;
    int Coldcast = 0;

    TABLE("EquipAdd", EquipAdd, ID, Quality, Type, TypeHero, Hp, Hpup, Atk, Atkup, Apk, Apkup, Pdef, Pdefup, Mdef,
          Mdefup, Tec, Tecup, Coldcast)
};

// Steps in a piece's level and what they cost.
struct EquipLv {
    int ID = 0, Lv = 0, LvMax = 0, Quality = 0, Star = 0, SkillLv = 0, Exp = 0, Maxexp = 0;
    std::string StarCast;

    TABLE("EquipLv", EquipLv, ID, Lv, LvMax, Quality, Star, SkillLv, Exp, Maxexp, StarCast)
};

// Ranges (least:most) of the stats a new piece of a level can have.
struct Equipatt {
    int Id = 0, Equiplv = 0, Type = 0;
    std::string Attributes1, Attributes2, Attributes3, Attributes4;

    TABLE("Equipatt", Equipatt, Id, Equiplv, Type, Attributes1, Attributes2, Attributes3, Attributes4)
};

// Skills a new piece of a level can carry, with the chance in a thousand of each of the four.
struct Equipskill {
    int Id = 0, Equiplv = 0, Type = 0, Probability1 = 0, Probability2 = 0, Probability3 = 0, Probability4 = 0;
    std::string Skill1, Skill2, Skill3, Skill4;

    TABLE("Equipskill", Equipskill, Id, Equiplv, Type, Probability1, Probability2, Probability3, Probability4, Skill1,
          Skill2, Skill3, Skill4)
};

// Equipment boxes: EquipPercent weighs the qualities, StarPercent the stars.
struct BoxReward {
    int BoxId = 0;
    std::string boxName, Icon;
    int Price = 0, BoxPercent = 0;
    std::string EquipPercent, StarPercent;
    int BoxExp = 0;

    TABLE("BoxReward", BoxReward, BoxId, boxName, Icon, Price, BoxPercent, EquipPercent, StarPercent, BoxExp)
};

// Lists of equipment that can drop together.
struct Droppool {
    int Id = 0;
    std::string Reward;

    TABLE("Droppool", Droppool, Id, Reward)
};

// What a new player owns: Type 1 items (id:count), Type 2 heroes (ids).
struct Initial {
    int Id = 0, Type = 0;
    std::string Ids;

    TABLE("initial", Initial, Id, Type, Ids)
};

}  // namespace config
