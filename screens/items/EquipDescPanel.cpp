#include "screens/items/EquipDescPanel.h"

#include <fmt/format.h>

#include <cmath>

#include "client/core/Pictures.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Shares are kept per mille.
std::string ValueText(int stat, double value) {
    if (ConfigManager::Instance().IsPerAttribute(stat)) return fmt::format("{:.1f}%", value / 10);
    return fmt::format("{:.0f}", std::ceil(value));
}

}  // namespace

void EquipDescPanel::OnShow(const UINotification& opened) {
    const auto& tables = ConfigManager::Instance();
    const bool owned = opened.name == UINotifEnum::OPEN_EQUIP_SHOW_DETAIL_AFTER_GET;
    const auto* const piece =
        owned ? NetworkPlayerManager::Instance().GetPlayerItemDataByUid(opened.Get<int64_t>()) : nullptr;
    const config::Item* const kind = tables.GetItemDataByID(piece ? piece->Itemid : owned ? 0 : opened.Get<int>());
    if (!kind) return Hide();
    ShowKind(*kind);
    piece ? ShowPiece(*piece) : ShowUnknown();
}

void EquipDescPanel::ShowKind(const config::Item& kind) const {
    Get<NormalItem>("ItemImg").Show(kind.ID, 0);
    Get<Label>("ItemNameTxt").SetText(kind.Name);
    Get<Label>("ItemLevelTxt").SetText(fmt::format("等级{}", kind.Usedlv));
}

void EquipDescPanel::ShowPiece(const EModel::PlayerItemData& piece) const {
    ShowStats("props", piece.PropInfo, '|');
    ShowSkill(piece.SkillId);
    ShowStats("enchants", piece.EncInfo, ';');
    Get<SceneObject>("noEnchant").SetActive(piece.EncInfo.empty());
}

void EquipDescPanel::ShowUnknown() const {
    Get<engine::RowList>("props").Show(2, [](size_t, KeyList& row) {
        row.Get<Label>("name")->SetText("随机属性");
        row.Get<Label>("value")->SetText("??????");
    });
    Get<SceneObject>("skill").SetActive(false);
    Get<Label>("noSkill").Owner().SetActive(true);
    Get<Label>("noSkill").SetText("获得时有机会带有装备技能");
    Get<engine::RowList>("enchants").Show(0, {});
    Get<SceneObject>("noEnchant").SetActive(true);
}

void EquipDescPanel::ShowStats(std::string_view list, std::string_view entries, char separator) const {
    std::vector<std::pair<int, double>> stats;
    for (const auto entry : Split(entries, separator)) {
        const auto numbers = Split(entry, ':');
        if (numbers.size() >= 3) stats.emplace_back(ParseInt(numbers[1]), ParseFloat(numbers[2]));
    }
    Get<engine::RowList>(list).Show(stats.size(), [&](size_t i, KeyList& row) {
        const auto [stat, value] = stats[i];
        row.Get<Label>("name")->SetText(ConfigManager::Instance().GetAttributeStr(stat));
        row.Get<Label>("value")->SetText(ValueText(stat, value));
    });
}

void EquipDescPanel::ShowSkill(int skillId) const {
    const config::Skills* const skill = skillId ? ConfigManager::Instance().GetSkill(skillId) : nullptr;
    if (skillId && !skill) log::Error("skill 找不到, id = {}", skillId);
    Get<SceneObject>("skill").SetActive(skill != nullptr);
    Get<Label>("noSkill").Owner().SetActive(!skill);
    Get<Label>("noSkill").SetText("没有装备技能");
    if (!skill) return;
    Get<Image>("skillBg").SetSprite(GetQualitySprite("SkillBgA", skill->Quality));
    Get<Image>("skillImg").SetSprite(GetSprite("SkillIcon", skill->Icon));
    Get<Label>("skillName").SetText(skill->Name);
    Get<Label>("skillDesc").SetText(skill->Detail);
}
