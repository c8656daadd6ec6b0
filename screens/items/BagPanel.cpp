/*
 * Shows the bag as a grid by tabs, with a detail side for using a thing and a second mode for
 * taking things apart for gold. ShowTab collects the unique ids of a tab and always leaves the
 * selling mode; SetDecomposing clears the choice and the marks, and RefreshDecomposeNum then draws
 * the grid from bagItems_, curItem_ and curDecomposeList_. A tap on a cell goes to OnSelectItem,
 * which opens the details or changes the marks, depending on the mode. Use and OfferDecompose lead
 * to the requests to the server.
 */
#include "screens/items/BagPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/ui/UITextHelp.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/core/widgets/CountPicker.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/SalePrice.h"
#include "engine/ui/Toggle.h"
#include "screens/items/BagChoiceView.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Five rows of six.
constexpr size_t leastPlaces = 30;
constexpr int choosePack = 3;  // Item.Used

const std::pair<const char*, BagItemType> tabs[] = {
    {"AllTog", BagItemType::All},
    {"MaterialTog", BagItemType::Material},
    {"PieceTog", BagItemType::Piece},
    {"CostTog", BagItemType::Cost},
};

const config::Item& RowOf(const EModel::PlayerItemData& item) {
    return ConfigManager::Instance().ItemDict.At(item.Itemid);
}

void Tell(std::string text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, std::move(text));
}

}  // namespace

void BagPanel::OnInit() {
    for (const auto& [toggle, tab] : tabs) {
        Get<Toggle>(toggle).OnChange([this, tab = tab](bool on) {
            if (!on) return;
            ShowTab(tab);
            Get<ScrollView>("ItemGroupListParent").ScrollToTop();
        });
    }
    // Closing forgets the tab, so the bag opens with everything next time. Leaving by EquipBtn
    // keeps it.
    OnTap("closeBtn", [this] {
        curTab_ = BagItemType::All;
        Hide();
    });
    OnTap("EquipBtn", [this] {
        // An empty reason means that the place is open, and then the bag makes way. Otherwise the
        // bag stays, while Open is still called.
        if (Places::ClosedBecause(UINotifEnum::OPEN_EQUIP_PANEL).empty()) Hide();
        Places::Open(UINotifEnum::OPEN_EQUIP_PANEL);
    });
    OnTap("DetailCloseBtn", [this] { HideDetails(); });
    OnTap("ItemUseBtn", [this] { Use(); });
    OnTap("ItemDecomposeBtn", [this] {
        if (isInDecomposeState_)
            OfferDecompose();
        else
            SetDecomposing(true);
    });
    OnTap("ItemDecomposeCancalBtn", [this] { SetDecomposing(false); });
    Get<Toggle>("SelectTog").OnChange([this](bool on) { SelectAll(on); });
    OnTap("ItemDecomposePopupCloseBtn", [this] { Get<SceneObject>("ItemDecomposePopupObj").SetActive(false); });
}

void BagPanel::OnShow(const UINotification&) {
    // Finds the toggle of the remembered tab. curTab_ must be one of those in tabs, or there would
    // be no entry to read.
    const auto tab = std::ranges::find(tabs, curTab_, &std::pair<const char*, BagItemType>::second);
    // Set silently because ShowTab follows anyway; it has to run even if this toggle was on
    // before.
    Get<Toggle>(tab->first).SetSilently(true);
    ShowTab(curTab_);
    Get<ScrollView>("ItemGroupListParent").ScrollToTop();
}

void BagPanel::ShowTab(BagItemType tab) {
    curTab_ = tab;
    bagItems_.clear();
    for (const Item* item : SortBagItemList(tab)) bagItems_.push_back(item->Id);
    Get<Label>("hint").SetText(bagItems_.empty() ? "这里还是空的" : "点一件东西，看看它的用处");
    // Comes last, since it draws the grid from the ids gathered above. As OnEvent also ends up
    // here, a change in the bag drops all marks and closes the details.
    SetDecomposing(false);
}

void BagPanel::ShowItem(KeyList& cell, const Item* item) {
    NormalItem& slot = *cell.Get<NormalItem>("slot");
    if (!item) return slot.Show(0, 0);
    // The handler keeps the uid and looks the record up again when tapped; if the thing is gone by
    // then, the tap does nothing.
    slot.Show(item->Itemid, item->ItemNum, [this, uid = item->Id] {
        if (const Item* tapped = player().GetPlayerItemDataByUid(uid)) OnSelectItem(*tapped);
    });
    // With 3 of 10 marked the slot says "3/10"; a stack marked whole keeps its plain number and is
    // only highlighted.
    const int sold = DecomposeNum(*item);
    if (sold > 0 && sold < item->ItemNum) slot.SetNum(fmt::format("{}/{}", sold, item->ItemNum));
    slot.SelectImg->SetActive(sold > 0 || item->Id == curItem_);
}

void BagPanel::OnSelectItem(const Item& item) {
    if (!isInDecomposeState_)
        ShowDetail(item);
    else if (RowOf(item).Overlap == 1 && item.ItemNum > 1 && DecomposeNum(item) == 0)
        AskDecomposeNum(item);
    else
        AddDecomposeItem(item, item.ItemNum);
}

void BagPanel::ShowDetail(const Item& item) {
    const config::Item& row = RowOf(item);
    // Set before the grid is refreshed, because ShowItem highlights the cell whose id equals
    // curItem_.
    curItem_ = item.Id;
    Get<AdaptiveReuseGrid>("ItemGroupListParent").Refresh();
    Get<SceneObject>("nothing").SetActive(false);
    Get<SceneObject>("DetailObj").SetActive(true);
    Get<NormalItem>("ItemImg").Show(row.ID, 0);
    Get<Label>("ItemNameTxt").SetText(row.Name);
    Get<Label>("ItemTypeTxt").SetText(std::string(UITextHelp::GetItemTypeText(row.Type2)));
    Get<Label>("ItemNumTxt").SetText(fmt::format("数量 {}", item.ItemNum));
    Get<Label>("ItemDescTxt").SetText(row.Conditiontext);
    Get<SceneObject>("UseObj").SetActive(row.Used != 0);
    Get<Label>("ItemUseLvTxt").SetText(row.Usedlv > 0 ? fmt::format("使用等级:{}", row.Usedlv) : "");
    Get<SceneObject>("NumObj").SetActive(row.Overlap == 1);
    // Filled even when NumObj is hidden, since Use reads its count for every kind of item.
    Get<CountPicker>("NumObj").Show(item.ItemNum);
}

void BagPanel::HideDetails() {
    curItem_ = 0;
    Get<AdaptiveReuseGrid>("ItemGroupListParent").Refresh();
    Get<SceneObject>("nothing").SetActive(true);
    Get<SceneObject>("DetailObj").SetActive(false);
}

// The level is checked first, so a player below it never gets to choose. A pack with a choice goes
// through BagChoiceView, which calls Open with the picks; other things are opened with none. The
// count is taken now and handed on, so it equals the number of picks asked for.
void BagPanel::Use() {
    const Item* const item = player().GetPlayerItemDataByUid(curItem_);
    if (!item) return;
    const config::Item& row = RowOf(*item);
    const int count = Get<CountPicker>("NumObj").Count();
    if (player().PlayerBaseData.PlayerLevel < row.Usedlv)
        Tell("等级不足");
    else if (row.Used == choosePack)
        SubViewOf<BagChoiceView>(Owner(), "BagChoiceView")
            .Show(row.Ids, count, [this, uid = item->Id, count](auto picks) { Open(uid, count, std::move(picks)); });
    else
        Open(item->Id, count, {});
}

EModel::EVoid BagPanel::Open(int64_t uid, int count, std::vector<EModel::NormalItem> picks) {
    if (co_await WhileShown(EModel::PlayerItemHelper::OnUseItemAsync(uid, count, std::move(picks)))) Tell("使用成功");
}

// Both ways start afresh: no open item, no marks, no details and no popup. The refresh must come
// last, as it draws from the fields set here.
void BagPanel::SetDecomposing(bool on) {
    isInDecomposeState_ = on;
    curItem_ = 0;
    curDecomposeList_.clear();
    for (const char* part : {"ItemDecomposeObj", "ItemDecomposeCancalBtn"}) Get<SceneObject>(part).SetActive(on);
    for (const char* part : {"nothing", "EquipBtn"}) Get<SceneObject>(part).SetActive(!on);
    for (const char* part : {"DetailObj", "ItemDecomposePopupObj"}) Get<SceneObject>(part).SetActive(false);
    RefreshDecomposeNum();
}

int BagPanel::DecomposeNum(const Item& item) const {
    // In this list ItemId holds the unique id of a stack, not the id of its kind. An unmarked
    // stack counts as 0.
    const auto marked = std::ranges::find(curDecomposeList_, item.Id, &EModel::NormalItem::ItemId);
    return marked == curDecomposeList_.end() ? 0 : marked->ItemNum;
}

void BagPanel::AskDecomposeNum(const Item& item) {
    // Gold for a single piece, which the popup multiplies: at a price of 20, a count of 3 shows
    // "+60".
    const int price = config::SaleGold(RowOf(item).Quality);
    Get<SceneObject>("ItemDecomposePopupObj").SetActive(true);
    Get<NormalItem>("popupItem").Show(item.Itemid, item.ItemNum);
    Get<CountPicker>("popupCount").Show(item.ItemNum, [this, price](int count) {
        Get<Label>("popupGold").SetText(fmt::format("+{}", count * price));
    });
    // Bound anew for each stack, since the handler carries its uid. The record is looked up again
    // on confirming, and a stack that has gone is left unmarked.
    OnTap("ItemDecomposePopupUseBtn", [this, uid = item.Id] {
        Get<SceneObject>("ItemDecomposePopupObj").SetActive(false);
        if (const Item* sold = player().GetPlayerItemDataByUid(uid))
            AddDecomposeItem(*sold, Get<CountPicker>("popupCount").Count());
    });
}

void BagPanel::AddDecomposeItem(const Item& item, int count) {
    // Works as a switch: if a mark was there it is removed and count is ignored; a new mark is
    // added only when none was found.
    if (std::erase_if(curDecomposeList_, [&](const auto& marked) { return marked.ItemId == item.Id; }) == 0)
        curDecomposeList_.push_back({.ItemId = item.Id, .ItemNum = count});
    RefreshDecomposeNum();
}

void BagPanel::SelectAll(bool on) {
    if (!on) curDecomposeList_.clear();
    for (const int64_t uid : bagItems_) {
        const Item& item = *player().GetPlayerItemDataByUid(uid);
        // Stacks marked before keep their number, so 3 of 10 stays 3 while the unmarked ones are
        // added whole.
        if (on && DecomposeNum(item) == 0) curDecomposeList_.push_back({.ItemId = uid, .ItemNum = item.ItemNum});
    }
    RefreshDecomposeNum();
}

void BagPanel::RefreshDecomposeNum() {
    int gold = 0;
    for (const auto& sold : curDecomposeList_)
        gold += config::SaleGold(RowOf(*player().GetPlayerItemDataByUid(sold.ItemId)).Quality) * sold.ItemNum;
    Get<Label>("ItemDecomposeNumTxt").SetText(fmt::to_string(gold));
    // Must be silent: taking one mark away turns the toggle off, and its handler would run
    // SelectAll(false) and wipe the other marks. An empty tab never counts as all selected.
    Get<Toggle>("SelectTog").SetSilently(!bagItems_.empty() && curDecomposeList_.size() == bagItems_.size());
    // Whole rows, and never less than fill the window.
    const size_t places = std::max(leastPlaces, (bagItems_.size() + 5) / 6 * 6);
    // 31 things take 36 places, 30 or fewer take 30. Places beyond the last thing get no record
    // and are drawn empty.
    Get<AdaptiveReuseGrid>("ItemGroupListParent").Show(places, [this](size_t i, KeyList& cell) {
        ShowItem(cell, i < bagItems_.size() ? player().GetPlayerItemDataByUid(bagItems_[i]) : nullptr);
    });
}

void BagPanel::OfferDecompose() {
    // The number in the question is that of marked stacks, not of single pieces. The handler takes
    // a copy of the list, so what is sold is what he was asked about, even if the marks have been
    // cleared since.
    if (curDecomposeList_.empty()) return Tell("未选择道具");
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           NoticeAction{
               .centent = fmt::format("{}种道具即将被分解，是否继续？", curDecomposeList_.size()),
               .yes = [this, items = curDecomposeList_] { Decompose(items); },
           });
}

EModel::EVoid BagPanel::Decompose(std::vector<EModel::NormalItem> items) {
    if (co_await WhileShown(EModel::PlayerItemHelper::OnDecompostItemAsync(std::move(items)))) Tell("分解成功");
}
