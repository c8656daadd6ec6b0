/*
 * Works out a hero's gear by walking his equipped items, collecting their enchantments, counting
 * the pieces of each set, adding the set bonuses those counts reach and handing it all to
 * PropUtil.
 */
#include "battle/maze/combat/Gear.h"

#include <fmt/format.h>

#include <map>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"

namespace maze {

using namespace RQFramework;

// Enchantments count as one more piece that he wears, so that they work as the stats of any other do.
Gear GearOf(int heroId) {
    const EModel::PlayerHeroData& hero = player().GetPlayerHeroDataByID2(heroId);
    EModel::PlayerItemData enchantments;
    const auto add = [&](std::string_view stat, std::string_view value) {
        enchantments.PropInfo += fmt::format("0:{}:{}|", stat, value);
    };
    PropUtil::Equipment worn;
    std::map<int, int> pieces;  // of each set
    for (const int64_t uid : hero.EquipList) {
        const EModel::PlayerItemData* const item = player().GetPlayerItemDataByUid(uid);
        if (!item) continue;
        worn.push_back(item);
        int set = 0;
        // An entry reads set:stat:value, and shorter ones are skipped. However many entries a
        // piece has, it counts once, for the set of the last one: "7:3:20;7:5:10" adds two stats
        // but one piece of set 7.
        for (const auto line : engine::Split(item->EncInfo, ';')) {
            const auto parts = engine::Split(line, ':');
            if (parts.size() < 3) continue;
            set = static_cast<int>(engine::ParseInt(parts[0]));
            add(parts[1], parts[2]);
        }
        if (set) ++pieces[set];
    }
    for (const auto& [set, count] : pieces) {
        const config::EquipEnchant* const row = ConfigManager::Instance().GetEquipEnchantById(set);
        if (!row) continue;
        // Each condition is checked by itself: with 2 and 4, three pieces earn the first bonus and
        // four earn both.
        for (const auto& [needed, bonus] :
             {std::pair(row->Condition1, &row->Setattribute1), {row->Condition2, &row->Setattribute2}}) {
            const auto parts = engine::Split(*bonus, '|');
            if (count >= needed && parts.size() == 2) add(parts[0], parts[1]);
        }
    }
    // This points at a local, so `worn` must not be kept beyond the call.
    worn.push_back(&enchantments);
    return {PropUtil::EquipProp(worn), PropUtil::HeroProp(hero, worn)};
}

}  // namespace maze
