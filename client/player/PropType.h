// The stats of heroes and soldiers and the bonuses of techs, by their numbers in the tables.
#pragma once

#include <map>

namespace RQFramework {

// Rows of the table Attdesc, which says what each is and whether it is per mille. From 101 on a stat belongs to a kind
// of troops, ten for each kind: PropType(101) and so on; from 1001 on to a single sort of soldier. Two have each other's
// names: 10 is what magic does less to him, 11 what his does more.
// clang-format off
enum class PropType {
    Hp = 1, Atk, Def, Ap, Move, AtkRange, AtkCd, WuKang, DamageUp, MagicDamageUp, ApDef, CritAtkP, CirtHurt,
    HeroWuliXixue, ChuanTou, RenXing, MoChuang, Dodge, MingZhong, Fanshang, ZhenShang, TroopsHp, TroopsAtk, TroopsDef,
    HeroHpRecover, TroopHpRecover, MDef, Dex, TroopsAp, TroopsMDef, HpPer, AtkPer, DefPer, ApPer, MDefPer, TroopsHpPer,
    TroopsAtkPer, TroopsDefPer, TroopsMDefPer, TroopsApPer,
};

// Bonuses of the techs of a maze battle, rows of the table Scienceatt. Percentages are read as parts of one.
enum class SciAttType {
    StartGold = 101, GoldPerSecond, BuildSpeed, BuildCost, GoldPerHero, BaseDef, BaseHurt, BaseHurtPer, BaseHp,
    BaseRecover, SoldierCost, SoldierRevive, SoldierMDefPer, SoldierDefPer, SoldierBothDefPer, SoldierHp,
    SoldierRecover, SoldierAtkPer, SoldierDamagePer, HeroSoldierMax, HeroAtk, HeroHp, HeroDef, HeroMDef,
    HeroSoldierStart, HeroAtkAndDefs, HeroRecover, HeroMovePer, HeroAtkSpeedPer, HeroRevive, KillGold, SoldierAtk,
    SoldierDef, SoldierMDef, HeroAtkAndMDef,
};
// clang-format on

// What is fought for in a maze. Techs help in the dungeons of the main line only.
enum class FightType { Dungeons = 1, Gold, Equip, Soldier };

// What is not in it is 0.
template <class Stat>
class Stats {
public:
    float operator[](Stat stat) const {
        const auto found = values_.find(stat);
        return found == values_.end() ? 0 : found->second;
    }
    float& operator[](Stat stat) { return values_[stat]; }

    auto begin() const { return values_.begin(); }
    auto end() const { return values_.end(); }

private:
    std::map<Stat, float> values_;
};
using PropDic = Stats<PropType>;
using TechPropDic = Stats<SciAttType>;

}  // namespace RQFramework
