#include "screens/heroes/HeroEquipView.h"

#include "client/core/Pictures.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/heroes/HeroEquipOptView.h"
#include "screens/heroes/HeroPanel.h"
#include "screens/items/EquipCell.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t columns = 4, leastRows = 5;

constexpr std::pair<const char*, EquipType> filters[] = {
    {"AllTog", EquipType::Default}, {"WeaponTog", EquipType::WEAPON},     {"ClothesTog", EquipType::CLOTHES},
    {"ShoesTog", EquipType::SHOES}, {"NecklaceTog", EquipType::NECKLACE},
};

constexpr std::pair<EquipType, const char*> places[] = {{EquipType::WEAPON, "武器"},
                                                        {EquipType::CLOTHES, "衣服"},
                                                        {EquipType::SHOES, "鞋子"},
                                                        {EquipType::NECKLACE, "项链"}};

}  // namespace

void HeroEquipView::Awake() {
    for (const auto& [toggle, type] : filters) {
        Get<Toggle>(toggle).OnChange([this, type = type](bool on) {
            if (!on) return;
            curTab_ = type;
            ShowEquipList();
            Get<ScrollView>("EquipGroupListParent").ScrollToTop();
        });
    }
}

void HeroEquipView::Refresh() {
    ShowEquipList();
    ShowHeroEquipList();
}

void HeroEquipView::ShowEquipList() {
    // By their unique ids, since the records move when something changes.
    std::vector<int64_t> pieces;
    for (const auto* piece : SortEquipListByTypeExceptHeroEquip(curTab_)) pieces.push_back(piece->Id);
    const size_t rows = std::max(leastRows, (pieces.size() + columns - 1) / columns);
    Get<AdaptiveReuseGrid>("EquipGroupListParent").Show(rows * columns, [this, pieces](size_t i, KeyList& place) {
        KeyList& cell = *place.Get<KeyList>("cell");
        const auto* piece = i < pieces.size() ? player().GetPlayerItemDataByUid(pieces[i]) : nullptr;
        ShowEquipCell(cell, piece, [this, uid = piece ? piece->Id : 0] { OpenPiece(uid); });
        place.Get<SceneObject>("MaskImg")->SetActive(
            piece && !CanWear(Hero(), ConfigManager::Instance().ItemDict.At(piece->Itemid)));
    });
}

void HeroEquipView::ShowHeroEquipList() {
    Get<engine::RowList>("HeroEquipList").Show(std::size(places), [this](size_t i, KeyList& row) {
        const auto& [kind, name] = places[i];
        const auto* piece = WornPiece(Hero(), static_cast<int>(kind));
        KeyList& cell = *row.Get<KeyList>("cell");
        ShowEquipCell(cell, piece, [this, uid = piece ? piece->Id : 0] { OpenPiece(uid); });
        cell.Get<SceneObject>("HeroHeadBgImg")->SetActive(false);
        row.Get<Label>("kind")->SetText(piece ? "" : name);

        const auto* skill = piece && piece->SkillId ? ConfigManager::Instance().GetSkill(piece->SkillId) : nullptr;
        row.Get<SceneObject>("skill")->SetActive(skill);
        row.Get<Label>("noSkill")->SetText(!piece ? "未穿戴" : skill ? "" : "没有装备技能");
        if (!skill) return;
        row.Get<Image>("skillBg")->SetSprite(GetQualitySprite("SkillBgA", skill->Quality));
        row.Get<Image>("skillImg")->SetSprite(GetSprite("SkillIcon", skill->Icon));
        row.Get<Label>("skillName")->SetText(skill->Name);
        row.Get<Label>("skillDesc")->SetText(skill->Detail);
    });
}

void HeroEquipView::OpenPiece(int64_t uid) {
    // Over the whole screen, not over this page alone.
    SceneObject& screen = Owner().GetInParents<HeroPanel>()->Owner();
    SubViewOf<HeroEquipOptView>(screen, "HeroEquipOptView").OpenFor(heroId_, uid);
}
