/*
 * Shows two lists: the hero's four places with what he wears in them, and a grid of pieces that no
 * hero wears, filtered by the chosen tab. Refresh fills both, while a change of tab fills only the
 * grid. A tap on a piece leads through OpenPiece to HeroEquipOptView, which gets the unique id and
 * looks the record up itself.
 */
#include "screens/heroes/HeroEquipView.h"

#include "client/core/Pictures.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/heroes/HeroEquipOptView.h"
#include "screens/items/EquipCell.h"
#include "screens/items/EquipFacts.h"

using namespace RQFramework;
using namespace engine;

namespace {

// The grid has at least 4 × 5 = 20 cells, so a small bag still fills the page with empty ones.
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
            // A toggle that goes off is ignored; otherwise it would set the filter back to its own
            // type.
            if (!on) return;
            curTab_ = type;
            ShowEquipList();
            // Only a new filter scrolls to the top. Refresh leaves the position alone, so the
            // player keeps his place when something changes.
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
    // Rounded up to whole rows: 21 pieces give (21 + 3) / 4 = 6 rows, that is 24 cells, the last
    // three of them empty.
    const size_t rows = std::max(leastRows, (pieces.size() + columns - 1) / columns);
    Get<AdaptiveReuseGrid>("EquipGroupListParent").Show(rows * columns, [this, pieces](size_t i, KeyList& place) {
        KeyList& cell = *place.Get<KeyList>("cell");
        // Cells past the last piece get a null record, and so does a piece that has gone since the
        // ids were gathered.
        const auto* piece = i < pieces.size() ? player().GetPlayerItemDataByUid(pieces[i]) : nullptr;
        ShowEquipCell(cell, piece, [this, uid = piece ? piece->Id : 0] { OpenPiece(uid); });
        const bool useless = piece && !CanWear(Hero(), ConfigManager::Instance().ItemDict.At(piece->Itemid));
        // Mask and grey are set for empty and wearable cells too, since a reused cell would
        // otherwise keep the look of its former piece.
        place.Get<SceneObject>("MaskImg")->SetActive(useless);
        cell.Get<::NormalItem>("slot")->Owner().Get<Image>()->grey = useless;
    });
}

void HeroEquipView::ShowHeroEquipList() {
    Get<engine::RowList>("HeroEquipList").Show(std::size(places), [this](size_t i, KeyList& row) {
        const auto& [kind, name] = places[i];
        const auto* piece = WornPiece(Hero(), static_cast<int>(kind));
        KeyList& cell = *row.Get<KeyList>("cell");
        ShowEquipCell(cell, piece, [this, uid = piece ? piece->Id : 0] { OpenPiece(uid); });
        // These are this hero's own pieces, so the head of the wearer is left out.
        cell.Get<SceneObject>("HeroHeadBgImg")->SetActive(false);
        if (piece) {
            const int quality = ConfigManager::Instance().ItemDict.At(piece->Itemid).Quality;
            const auto& slot = *cell.Get<::NormalItem>("slot");
            // Done after ShowEquipCell, so that these pictures for the quality are the ones that
            // stay.
            slot.Owner().Get<Image>()->SetSprite(GetQualitySprite("EquipBg", quality));
            slot.BorderImg->SetSprite(GetQualitySprite("EquipBorder", quality));
        }
        row.Get<Label>("kind")->SetText(piece ? "" : name);

        ShowEquipSkill(row, piece ? piece->SkillId : 0);
        // Comes after ShowEquipSkill, so that an empty place says that nothing is worn.
        if (!piece) row.Get<Label>("noSkill")->SetText("未穿戴");
    });
}

void HeroEquipView::OpenPiece(int64_t uid) {
    OpenWindow<HeroEquipOptView>("HeroEquipOptView", uid);
}
