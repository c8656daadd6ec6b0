/*
 * Reads an enchantment's text and fills the template with its stats and its set. Each entry
 * between semicolons is a stat line, while the set is taken from the start of the whole text.
 */
#include "screens/items/Enchantment.h"

#include "client/core/Pictures.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/items/EquipFacts.h"

using namespace RQFramework;
using namespace engine;

void ShowEnchantment(const KeyList& keys, std::string_view enchantment) {
    const auto& tables = ConfigManager::Instance();
    constexpr size_t mostLines = 3;
    std::vector<std::vector<int>> lines;
    for (const auto entry : Split(enchantment, ';')) {
        // A semicolon at the end leaves an empty entry, which is skipped; lines after the third
        // are ignored.
        if (!entry.empty() && lines.size() < mostLines) lines.push_back(ParseInts(entry, ':'));
    }
    keys.Get<engine::RowList>("props")->Show(lines.size(), [&](size_t i, KeyList& row) {
        // In "7:2:30:50" the 7 is the set, 2 the stat, 30 its value and 50 the highest, so the bar
        // stands at 0.6. The casts matter: whole numbers would divide to 0.
        const int stat = lines[i].at(1), value = lines[i].at(2), highest = lines[i].at(3);
        row.Get<Label>("name")->SetText(tables.GetAttributeStr(stat));
        row.Get<Label>("value")->SetText(StatText(stat, value));
        row.Get<Slider>("bar")->SetSilently(static_cast<float>(value) / static_cast<float>(highest));
    });

    const config::EquipEnchant* set = tables.GetEquipEnchantById(EnchantSet(enchantment));
    // For an unknown set the stats are already drawn, and the keys of the set stay as they were.
    if (!set) return;
    keys.Get<Image>("EquipGroupImg")->SetSprite(GetSprite("EncIcon", set->Icon));
    keys.Get<Label>("EquipGroupNameTxt")->SetText(set->Name);
    keys.Get<Label>("EquipGroupPropTxt1")->SetText(set->Desc1);
    keys.Get<Label>("EquipGroupPropTxt2")->SetText(set->Desc2);
}

// Reads up to the first colon: "7:2:30:50;7:3:10:40" gives 7.
int EnchantSet(std::string_view enchantment) {
    return static_cast<int>(ParseInt(Split(enchantment, ':').front()));
}
