/*
 * Runs the equipment panel: a grid of pieces, and with it either the pages of the chosen piece or
 * the yield of many marked ones. Taps change the filter, the choice, the marks or the batch mode
 * and then call Refresh, which rebuilds the list from the player's records, drops marks that no
 * longer fit and draws everything. Taking apart goes from CanDecompose through a question to
 * Decompose, which sends the request. Pieces are kept as unique ids and looked up again when they
 * are needed.
 */
#include "screens/items/EquipPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"
#include "config/rules/SalePrice.h"
#include "engine/ui/Toggle.h"
#include "screens/items/EquipCell.h"
#include "screens/items/EquipEncOptView.h"
#include "screens/items/EquipEncView.h"
#include "screens/items/EquipFacts.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t leastPlaces = 30;

const std::pair<const char*, EquipType> filters[] = {
    {"AllTog", EquipType::Default}, {"WeaponTog", EquipType::WEAPON},     {"ClothesTog", EquipType::CLOTHES},
    {"ShoesTog", EquipType::SHOES}, {"NecklaceTog", EquipType::NECKLACE},
};

const config::Item& RowOf(const EModel::PlayerItemData& piece) {
    return ConfigManager::Instance().ItemDict.At(piece.Itemid);
}

void Tell(std::string text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, std::move(text));
}

// What these pieces bring, as a reward text.
std::string Yield(const std::vector<int64_t>& pieces) {
    int gold = 0, essence = 0;
    for (const int64_t uid : pieces) {
        // The record has to be there: Refresh drops the marks of pieces that are gone before
        // ShowBatch sums them up.
        const int quality = RowOf(*player().GetPlayerItemDataByUid(uid)).Quality;
        gold += config::SaleGold(quality);
        essence += config::SaleEssence(quality);
    }
    return gold == 0 ? "0"
                     : fmt::format("1:{}:{}|1:{}:{}", EModel::Currency::Gold, gold, config::equipmentEssence, essence);
}

bool CanDecompose(const EModel::PlayerItemData& piece) {
    // Not a mere question: a refusal also tells the player why. A piece both worn and locked is
    // refused as worn.
    if (GetEquipOwner(piece.Id) != 0)
        Tell("已穿戴，无法分解");
    else if (piece.Lock == 1)
        Tell("装备已锁定，无法分解");
    else
        return true;
    return false;
}

}  // namespace

void EquipPanel::OnInit() {
    for (const auto& [toggle, type] : filters) {
        Get<Toggle>(toggle).OnChange([this, type = type](bool on) {
            if (!on) return;
            curEquipTab_ = type;
            // What he can't see any more shall not be lost with the rest.
            marked_.clear();
            Refresh();
            Get<ScrollView>("ItemGroupListParent").ScrollToTop();
        });
    }
    for (const char* tab : {"DecomposeTog", "EncTog", "LvlupTog", "StarupTog"}) {
        Get<Toggle>(tab).OnChange([this](bool on) {
            if (on) Refresh();
        });
    }
    OnTap("closeBtn", [this] {
        // No Refresh is needed here, since OnShow draws all afresh; the bag button below doesn't
        // hide the panel and so has to.
        Reset();
        Hide();
    });
    OnTap("BagBtn", [this] {
        Reset();
        Refresh();
        Notify(UINotifEnum::OPEN_BAG_PANEL);
    });
    OnTap("OptBtn", [this] {
        const Piece* const piece = player().GetPlayerItemDataByUid(selectEquip_);
        if (piece && CanDecompose(*piece)) OfferDecompose({selectEquip_});
    });
    OnTap("DecomposeBtn1", [this] { SetBatch(true); });
    // Without marks this button just leaves batch mode; with some it asks, on a copy of the list.
    OnTap("DecomposeBtn2", [this] { marked_.empty() ? SetBatch(false) : OfferDecompose(marked_); });
    OnTap("DecomposeBtn3", [this] { SetBatch(false); });
}

void EquipPanel::OnShow(const UINotification& opened) {
    const auto [piece, enchants] = opened.Get<UINotifEnum::OPEN_EQUIP_PANEL>();
    if (piece) selectEquip_ = piece;
    if (enchants) OpenTab("EncTog");
    // Whoever comes for something finds it, whatever he filtered or marked when he was here last.
    if (piece || enchants) {
        curEquipTab_ = EquipType::Default;
        inBatch_ = false;
        marked_.clear();
    }
    Refresh();
    // After Refresh, which fills equipItems_; the place in it is also the cell's place in the
    // grid. It looks for the piece asked for and not for selectEquip_, so opening without one
    // doesn't scroll.
    const auto chosen = std::ranges::find(equipItems_, piece);
    if (chosen != equipItems_.end())
        Get<AdaptiveReuseGrid>("ItemGroupListParent").ScrollTo(static_cast<size_t>(chosen - equipItems_.begin()));
}

void EquipPanel::OpenTab(const char* tab) {
    // While many are chosen, the tabs are hidden, and hidden ones don't turn each other off.
    Get<SceneObject>("DecomposeObj1").SetActive(true);
    // Silently, as the tab's handler would call Refresh while OnShow still has fields to set.
    Get<Toggle>(tab).SetSilently(true);
}

void EquipPanel::Reset() {
    curEquipTab_ = EquipType::Default;
    selectEquip_ = 0;
    inBatch_ = false;
    marked_.clear();
    OpenTab("DecomposeTog");
    Get<ScrollView>("ItemGroupListParent").ScrollToTop();
}

void EquipPanel::Refresh() {
    const auto filter = std::ranges::find(filters, curEquipTab_, &std::pair<const char*, EquipType>::second);
    Get<Toggle>(filter->first).SetSilently(true);
    auto pieces = SortEquipListByType(curEquipTab_);
    // Worn pieces come first; stable, so that both groups keep the order of SortEquipListByType.
    std::ranges::stable_partition(pieces, [](const Piece* piece) { return GetEquipOwner(piece->Id) != 0; });
    equipItems_.clear();
    for (const Piece* piece : pieces) equipItems_.push_back(piece->Id);
    // A task may have led him to a hero who wears one of them by now.
    std::erase_if(marked_, [](int64_t uid) {
        const Piece* const piece = player().GetPlayerItemDataByUid(uid);
        return !piece || piece->Lock == 1 || GetEquipOwner(uid) != 0;
    });

    // What he works on is always one of those that he sees: most tabs don't say which piece it is.
    const auto shown = std::ranges::find(pieces, selectEquip_, &Piece::Id);
    // The old choice if it is shown, else the first piece, else none: a weapon chosen under all
    // gives way to the first shoes when he filters by shoes.
    const Piece* const selected = shown != pieces.end() ? *shown : pieces.empty() ? nullptr : pieces.front();
    selectEquip_ = selected ? selected->Id : 0;

    Get<Label>("ShowNumTxt").SetText(fmt::format("{}/500", pieces.size()));
    // Whole rows, and never less than fill the window.
    const size_t places = std::max(leastPlaces, (pieces.size() + 5) / 6 * 6);
    Get<AdaptiveReuseGrid>("ItemGroupListParent").Show(places, [this](size_t i, KeyList& cell) {
        // Places past the last piece get null and are drawn empty. The ids are read here and not
        // the local pieces, which end with Refresh.
        ShowItem(cell, i < equipItems_.size() ? player().GetPlayerItemDataByUid(equipItems_[i]) : nullptr);
    });

    const bool showsPiece = !inBatch_ && !pieces.empty();
    Get<SceneObject>("nothing").SetActive(!inBatch_ && !showsPiece);
    Get<SceneObject>("DecomposeObj1").SetActive(showsPiece);
    Get<SceneObject>("DecomposeObj2").SetActive(inBatch_);
    if (showsPiece) ShowPiece(*selected);
    if (inBatch_) ShowBatch();
}

void EquipPanel::ShowItem(KeyList& cell, const Piece* piece) {
    if (!piece) return ShowEquipCell(cell, nullptr);
    ShowEquipCell(cell, piece, [this, uid = piece->Id] {
        // The tap may come long after the cell was drawn, so it holds the id and looks the record
        // up again.
        if (const Piece* tapped = player().GetPlayerItemDataByUid(uid)) OnSelectItem(*tapped);
    });
    cell.Get<NormalItem>("slot")->SelectImg->SetActive(inBatch_ ? std::ranges::find(marked_, piece->Id) != marked_.end()
                                                                : piece->Id == selectEquip_);
}

void EquipPanel::OnSelectItem(const Piece& piece) {
    if (!inBatch_) {
        selectEquip_ = piece.Id;
        Get<ScrollView>("facts").ScrollToTop();
    } else if (!CanDecompose(piece)) {
        return;
    } else if (std::erase(marked_, piece.Id) == 0) {
        // erase removed nothing, so the piece had no mark yet; a second tap finds the mark and
        // takes it off.
        marked_.push_back(piece.Id);
    }
    Refresh();
}

void EquipPanel::ShowPiece(const Piece& piece) {
    auto& enchanting = SubViewOf<EquipEncView>(Get<SceneObject>("DecomposeObj1"), "EquipEncView");
    auto& choice = SubViewOf<EquipEncOptView>(Owner(), "EquipEncOptView");
    const bool enchants = Get<Toggle>("EncTog").On();
    for (const auto& [tab, page] : {std::pair{"DecomposeTog", "EquipDecomposeView"},
                                    {"LvlupTog", "EquipLvlupView"},
                                    {"StarupTog", "EquipStarUpView"}})
        Get<SceneObject>(page).SetActive(Get<Toggle>(tab).On());
    enchants ? enchanting.Show(piece.Id, enchantWish_) : enchanting.Close();
    // EncTempInfo holds a new enchantment that waits for his answer; the choice opens only with
    // one, and only on this tab. Both views work on the same enchantWish_.
    enchants && !piece.EncTempInfo.empty() ? choice.Show(piece.Id, enchantWish_) : choice.Close();
    // What follows is filled only under this tab, so coming back to it needs the Refresh that its
    // handler makes.
    if (!Get<Toggle>("DecomposeTog").On()) return;

    const config::Item& row = RowOf(piece);
    Get<NormalItem>("Img").Show(row.ID, 0);
    Get<Label>("NameTxt").SetText(row.Name);
    Get<Label>("LvlTxt").SetText(fmt::format("等级{}", row.Usedlv));
    ShowEquipFacts(*Owner().Get<KeyList>(), piece);
    UIToolsHelper::ShowRewards(Get<engine::RowList>("yield"), Yield({piece.Id}));
}

void EquipPanel::SetBatch(bool on) {
    inBatch_ = on;
    marked_.clear();
    Refresh();
}

void EquipPanel::ShowBatch() const {
    UIToolsHelper::ShowRewards(Get<engine::RowList>("batchYield"), Yield(marked_));
    Get<Label>("batchNum").SetText(fmt::format("已选择{}件", marked_.size()));
}

void EquipPanel::OfferDecompose(std::vector<int64_t> pieces) {
    // The question keeps its own list, so later taps on marks don't change what he agrees to.
    Notify(UINotifEnum::OPEN_COMMON_PANEL, NoticeAction{
                                               .centent = "装备即将被分解,是否继续？",
                                               .yes = [this, pieces = std::move(pieces)] { Decompose(pieces); },
                                           });
}

EModel::EVoid EquipPanel::Decompose(std::vector<int64_t> pieces) {
    std::vector<EModel::NormalItem> items;
    // ItemId takes the unique id of the piece here, not its kind.
    for (const int64_t uid : pieces) items.push_back({.ItemId = uid, .ItemNum = 1});
    if (!co_await WhileShown(EModel::PlayerItemHelper::OnDecompostItemAsync(std::move(items)))) co_return;
    // Also after a single piece: it clears the marks and redraws, and Refresh picks another choice
    // if the old one is gone.
    SetBatch(false);
    Tell("分解成功");
}
