/*
 * Fills the template with what a piece of equipment does: its wearers, stats, skill and
 * enchantment. A piece that somebody has is read from its own record, while for a mere kind of
 * item fixed texts stand in for what isn't decided yet. Both ways share the helpers for wearers
 * and skill, and props and enchantments both get their values from StatText.
 */
#include "screens/items/EquipFacts.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/core/Pictures.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Entries of numbers, the second the stat and the third its value.
void ShowStats(engine::RowList& list, std::string_view entries, char separator, size_t most = 100) {
    std::vector<std::pair<int, double>> stats;
    for (const auto entry : Split(entries, separator)) {
        const auto numbers = Split(entry, ':');
        // "1:5:120" gives stat 5 with the value 120. Entries with fewer than three numbers are
        // left out, so an empty text gives an empty list.
        if (numbers.size() >= 3) stats.emplace_back(ParseInt(numbers[1]), ParseFloat(numbers[2]));
    }
    list.Show(std::min(stats.size(), most), [&](size_t i, KeyList& row) {
        const auto [stat, value] = stats[i];
        row.Get<Label>("name")->SetText(ConfigManager::Instance().GetAttributeStr(stat));
        row.Get<Label>("value")->SetText(StatText(stat, value));
    });
}

// "铠甲英雄可用：阿盾、小锤等5人", those in the line-up first.
void ShowWearers(const KeyList& keys, const config::Item& kind) {
    // Up to the first fullwidth comma; without one, find gives npos and the whole text stays.
    std::string text = kind.Conditiontext.substr(0, kind.Conditiontext.find("，"));
    auto heroes = GetSortHeroList(EModel::FormationType::Pve);
    std::erase_if(heroes, [&](const auto* hero) { return !CanWear(*hero, kind); });
    constexpr size_t named = 2;
    for (size_t i = 0; i < std::min(heroes.size(), named); ++i)
        text += (i == 0 ? "：" : "、") + ConfigManager::Instance().GetCreature(heroes[i]->HeroId)->Name;
    // The number counts all who can wear it, the two named ones too: five heroes give two names
    // and then 等5人, two heroes give no number.
    if (heroes.size() > named) text += fmt::format("等{}人", heroes.size());
    keys.Get<Label>("wornBy")->SetText(heroes.empty() ? text + "，你还没有" : text);
}

}  // namespace

void ShowEquipSkill(const KeyList& keys, int skillId) {
    const config::Skills* const skill = skillId ? ConfigManager::Instance().GetSkill(skillId) : nullptr;
    // 0 means no skill and is no error; an id that the tables don't know is logged and then shown
    // as no skill.
    if (skillId && !skill) log::Error("skill 找不到, id = {}", skillId);
    keys.Get<SceneObject>("skill")->SetActive(skill != nullptr);
    keys.Get<SceneObject>("noSkill")->SetActive(!skill);
    keys.Get<Label>("noSkill")->SetText("没有装备技能");
    if (!skill) return;
    keys.Get<Image>("skillBg")->SetSprite(GetQualitySprite("SkillBgA", skill->Quality));
    keys.Get<Image>("skillImg")->SetSprite(GetSprite("SkillIcon", skill->Icon));
    keys.Get<Label>("skillName")->SetText(skill->Name);
    keys.Get<Label>("skillDesc")->SetText(skill->Detail);
}

void ShowEquipFacts(const KeyList& keys, const EModel::PlayerItemData& piece) {
    ShowWearers(keys, ConfigManager::Instance().ItemDict.At(piece.Itemid));
    ShowStats(*keys.Get<engine::RowList>("props"), piece.PropInfo, '|');
    ShowEquipSkill(keys, piece.SkillId);
    // Enchantments are parted by ';' and not by '|' as the stats are, and at most three are shown.
    ShowStats(*keys.Get<engine::RowList>("enchants"), piece.EncInfo, ';', 3);
    keys.Get<SceneObject>("enchants")->SetActive(!piece.EncInfo.empty());
    keys.Get<SceneObject>("noEnchant")->SetActive(piece.EncInfo.empty());
}

void ShowUnknownEquipFacts(const KeyList& keys, const config::Item& kind) {
    ShowWearers(keys, kind);
    keys.Get<engine::RowList>("props")->Show(2, [](size_t, KeyList& row) {
        row.Get<Label>("name")->SetText("随机属性");
        row.Get<Label>("value")->SetText("??????");
    });
    ShowEquipSkill(keys, 0);
    // Has to come after ShowEquipSkill, which writes its own text here.
    keys.Get<Label>("noSkill")->SetText("获得时有机会带有装备技能");
    keys.Get<SceneObject>("enchants")->SetActive(false);
    keys.Get<SceneObject>("noEnchant")->SetActive(true);
}

std::string StatText(int stat, double value) {
    // 125 becomes 12.5%; other stats are rounded up, so 10.2 reads 11.
    if (ConfigManager::Instance().IsPerAttribute(stat)) return fmt::format("{:.1f}%", value / 10);
    return fmt::format("{:.0f}", std::ceil(value));
}
