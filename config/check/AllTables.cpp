/*
 * Builds a description of each table from its row class: name, columns and a function that reads
 * it. The columns come from the same field list that ForEachField walks, so they follow the row
 * class without a second list to keep up. A new table needs its class added to the list in
 * AllTables.
 */
#include "config/check/AllTables.h"

#include "config/rows/AllRows.h"
#include "config/store/ReadRows.h"

namespace config {
namespace {

// The row is built only to be walked; its values don't matter. The reader captures nothing, which
// lets it be stored as a plain function pointer, and it drops the rows because only a thrown error
// counts.
template <class Row>
TableShape ShapeOf() {
    TableShape shape{Row::Table, {}, [](std::string_view text) { ReadRows<Row>(text); }};
    Row row;
    engine::ForEachField(row, [&](const char* name, const auto& value) {
        // The type of value is a const reference to the field's own type, so this holds for
        // std::string fields alone; an int field gives const int& and false.
        shape.columns.push_back({name, std::is_same_v<decltype(value), const std::string&>});
    });
    return shape;
}

template <class... AllRows>
std::vector<TableShape> ShapesOf() {
    return {ShapeOf<AllRows>()...};
}

}  // namespace

const std::vector<TableShape>& AllTables() {
    // Built at the first call and kept until the program ends, so pointers to its shapes stay
    // good.
    static const std::vector<TableShape> tables =
        ShapesOf<GlobalSet, configuration, Language, Pingbizi, RandName, RonotName, Audiofiel, Portrait, Guide, Unlock,
                 ServerList, Creature, EXP, PlayerEXP, HeroStar, Career, CareerLv, Entourage, Skills, SkillGroup,
                 Attdesc, SoldierBase, SoldierAdd, Summon, Summonpool, Item, EquipRand, EquipNewRand, EquipEnchant,
                 EquipAdd, EquipLv, Equipatt, Equipskill, BoxReward, Droppool, Initial, Shop, Pay, Jijin, Fundation,
                 RmbAward, Qipack, Zlpack, Exchangecode, Mission, MissionLeader, LoginAward, Activity, Qitask, Zhanlin,
                 Zhanlintow, Zhanlintask, Dungeon, Dungeondrop, Science, Scienceatt, Endless, BattleWuJinPaTa,
                 Boundless, Boundlesspack, XunLianChang, Robot, Rankreward, Xboss, Xbossreward, Fight, Monster,
                 Monsters, FightUp, FightAdd, Buff, Soldiers, PveMap, MapStore, Technology, BuildShow, Migong,
                 Migongzhanshi, Map, FightBat, Role, Card, Scenety, Decree, SkillEffect, Effect, Sheet1, Privilege,
                 Predict, Difficulty, King, KingLv, CardShow, CardLevel, CardShop, GachaPool, Nktechnology,
                 Nktechnologyreward>();
    return tables;
}

}  // namespace config
