// The random choices of ConfigManager: map blocks, skill books, troops, and equipment out of boxes.
#include <algorithm>
#include <numeric>

#include "config/client/ConfigManager.h"
#include "config/rules/SkillBooks.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"

namespace RQFramework {

using namespace config;
using engine::Random;

namespace {

// The place of the weight that was hit, from 0, or -1. The last weight counts one less than it says.
int HitWeight(const std::string& weights) {
    const std::vector<int> list = engine::ParseInts(weights, '|');
    // The roll starts at 1, so rest is at least 1 before each step and a weight of 0 can't be hit.
    // With "50|30|20", a roll of 60 leaves 10 after the first weight and -20 after the second,
    // which gives place 1.
    int rest = Random::Int(1, std::accumulate(list.begin(), list.end(), 0));
    for (size_t i = 0; i < list.size(); ++i) {
        rest -= list[i];
        if (rest < 1) return static_cast<int>(i);
    }
    return -1;
}

// What a stat is worth at this level, before stars: each ten levels have their own value and grow by tenths.
float LevelValue(const EquipRand& stat, int level) {
    // This check also keeps the index into bands within its five entries.
    if (level < 1 || level > 50) return 0;
    const int bands[] = {stat.Lv10, stat.Lv20, stat.Lv30, stat.Lv40, stat.Lv50};
    // Growth starts again at 1 in each band: level 20 takes Lv20 times 1.9, level 21 takes Lv30
    // times 1.0 and level 25 takes Lv30 times 1.4.
    const float growth = static_cast<float>((level - 1) % 10) / 10 + 1;
    return growth * (static_cast<float>(bands[(level - 1) / 10]) / static_cast<float>(stat.XiShu));
}

}  // namespace

const MapStore* ConfigManager::GetRandomMapStoreByMainIdAndType(int mapId, int type, const Rows<MapStore>& used,
                                                                engine::Dice& dice) const {
    Rows<MapStore> blocks = GetMapStoreByMainIdAndType(mapId, type);
    // Blocks are compared by address, so used must point to rows of this same table; an equal copy
    // would not be excluded.
    std::erase_if(blocks, [&](const MapStore* block) { return std::ranges::find(used, block) != used.end(); });
    return blocks.empty() ? nullptr : dice.Pick(blocks);
}

Skills ConfigManager::GetSkillCardsDataByQuality(int pool, bool onlyUseful, const SkillBook& book) const {
    const Skills* skill = onlyUseful ? DrawUsefulSkill(SkillListDict, pool, book) : DrawSkill(SkillListDict, pool);
    // Finding nothing is a normal answer only with onlyUseful, which then gets a row with ID 0.
    // The result is a copy because that empty row stands in no table.
    if (!skill && !onlyUseful) throw TableError(fmt::format("no skill can be drawn from pool {}", pool));
    return skill ? *skill : Skills();
}

const Skills& ConfigManager::GetSkillCardsDataQualityProbability(int level, int quality) const {
    const int roll = Random::Int(0, 100);
    // A roll from 91 gives quality 4, 71 to 90 gives 3 and anything lower 2; other qualities come
    // only when asked for.
    const int drawn = quality != 0 ? quality : roll >= 91 ? 4 : roll >= 71 ? 3 : 2;
    return PickFrom(AllRows(SkillDict, Is(&Skills::Level, level, &Skills::Quality, drawn)));
}

const Creature& ConfigManager::GetBuduiDataByQuality(int type, int rarity) const {
    // Chance gives only rarity 4, from a roll of 97, or 2. The rarity is matched against LockLv,
    // not Quality.
    const int drawn = rarity != 0 ? rarity : Random::Int(0, 100) >= 97 ? 4 : 2;
    Rows<Creature> troops = GetTroopsDataList(type);
    std::erase_if(troops, [=](const Creature* troop) { return troop->LockLv != drawn; });
    return PickFrom(troops);
}

const Creature& ConfigManager::GetBuduiDataByQuality(int quality) const {
    return PickFrom(AllRows(allBaseCreatureDataDict, [=](const Creature& row) {
        // Both bounds are exclusive: ids 201 to 499 count.
        return row.ID > 200 && row.ID < 500 && row.Quality == quality;
    }));
}

const Creature& ConfigManager::GetBuduiDataByPersent(int persent) const {
    return PickFrom(AllRows(allBaseCreatureDataDict, [=](const Creature& row) {
        return row.ID > 200 && row.ID < 500 && row.Persent == persent;
    }));
}

int ConfigManager::getRandomqality(const BoxReward& box) {
    const int hit = HitWeight(box.EquipPercent);
    // Qualities count from 1, places from 0: a hit on the third weight is quality 3. A miss falls
    // back to quality 1.
    return hit < 0 ? 1 : hit + 1;
}

int ConfigManager::getRandomstarlv(const BoxReward& box) {
    // Stars count from 0, so the place is the star level itself, and a miss means no stars.
    return std::max(HitWeight(box.StarPercent), 0);
}

const Item* ConfigManager::GetItemTypeDataList(int slot, int quality) const {
    const Rows<Item> items = AllRows(ItemDict, Is(&Item::Type, slot, &Item::Quality, quality));
    return items.empty() ? nullptr : Random::Pick(items);
}

ConfigManager::BoxEquip ConfigManager::CreateOneEquipByBox(int boxId, int slot, int level) const {
    const BoxReward& box = BoxDict.At(boxId);
    const int quality = getRandomqality(box);
    const int star = getRandomstarlv(box);
    const Item* item = GetItemTypeDataList(slot, quality);
    if (item == nullptr) {
        throw TableError(
            fmt::format("table Item has no row of Type {} and Quality {} for box {}", slot, quality, boxId));
    }
    // With nothing locked, all stats of the new piece are drawn.
    return {item->ID, level, getequipRandAdd(*item, level, star, {})};
}

std::string ConfigManager::getequipRandAdd(const Item& item, int level, int star,
                                           const std::vector<int>& locked) const {
    std::vector<int> stats = locked;
    const std::vector<int> kinds = engine::ParseInts(item.PowerLimit, '|');
    // Locked stats count towards the total: a piece of Quality 3 with one locked draws two more.
    // Nothing stops the same stat from being drawn twice.
    while (static_cast<int>(stats.size()) < item.Quality) {
        // The kind is drawn before the row, so the number of rows a kind has does not affect how
        // often that kind comes up.
        const Rows<EquipRand> candidates = AllRows(EquipRandDict, Is(&EquipRand::Type, Random::Pick(kinds)));
        stats.push_back(candidates.empty() ? 1 : Random::Pick(candidates)->RandId);
    }
    const std::string text = fmt::format("{}", fmt::join(stats, "+"));
    return fmt::format("{}|{}", text, GetEquipQiangdu(text, level, star));
}

int ConfigManager::GetEquipQiangdu(std::string_view stats, int level, int star) const {
    float strength = 0;
    for (int id : engine::ParseInts(stats, '+')) {
        const EquipRand& stat = EquipRandDict.At(id);
        // Each star adds a tenth, so 3 stars multiply by 1.3. Fractions are dropped only from the
        // final sum, not from each stat.
        strength += (static_cast<float>(star) * 0.1f + 1) * LevelValue(stat, level) * static_cast<float>(stat.NumValue);
    }
    return static_cast<int>(strength);
}

float ConfigManager::getEquipRandData(int randId, int level, int star) const {
    const float value =
        LevelValue(EquipRandDict.At(randId), level) * (static_cast<float>(std::min(star, 5)) * 0.1f + 1);
    // Above 100 the fraction goes, so 123.7 becomes 123, while smaller values keep theirs. The
    // floor of 0.1 also applies to levels outside 1 to 50, where LevelValue gives 0.
    return std::max(value > 100 ? std::trunc(value) : value, 0.1f);
}

}  // namespace RQFramework
