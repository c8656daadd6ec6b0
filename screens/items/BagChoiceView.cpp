/*
 * Lets the player spread his picks over the goods of a pack and hands them to a callback. Show
 * turns the reward text into picks_ with nothing picked yet, keeps the callback and draws a row
 * for each entry; the row buttons go through Pick, which changes one count and has Refresh redraw
 * them all. Row i, picks_[i] and counts[i] belong together, so picks_ keeps its order and length
 * until the confirm button strips it.
 */
#include "screens/items/BagChoiceView.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/ScrollView.h"

using namespace engine;
using namespace RQFramework;

void BagChoiceView::Awake() {
    for (const char* button : {"closeBtn", "ItemUseCancelBtn"}) OnTap(button, [this] { Close(); });
    // Goods without a pick are dropped before the callback gets the list. The list is moved out,
    // and the next Show clears and refills it.
    OnTap("ItemUseConfirmBtn", [this] {
        Close();
        std::erase_if(picks_, [](const auto& pick) { return pick.ItemNum == 0; });
        chosen_(std::move(picks_));
    });
}

void BagChoiceView::Show(std::string_view goods, int packs, std::function<void(Picks)> chosen) {
    Open();
    packs_ = packs;
    chosen_ = std::move(chosen);
    picks_.clear();
    std::vector<int> counts;
    // "1:205:3|1:310:2" offers item 205 in threes and item 310 in twos; the first number isn't
    // used here.
    for (const auto entry : Split(goods, '|')) {
        const auto numbers = ParseInts(entry, ':');
        picks_.push_back({.ItemId = numbers.at(1)});
        counts.push_back(static_cast<int>(numbers.at(2)));
    }
    Get<engine::RowList>("UseItemParent").Show(picks_.size(), [&](size_t i, KeyList& row) {
        const int id = static_cast<int>(picks_[i].ItemId);
        row.Get<NormalItem>("slot")->Show(id, counts[i]);
        UIToolsHelper::SetItemDescClick(row.Get<NormalItem>("slot")->Owner(), id, counts[i]);
        const config::Item& item = ConfigManager::Instance().ItemDict.At(id);
        // Fragments help nobody but their hero.
        const bool stranger = item.Type2 == static_cast<int>(BagItemType::Piece) &&
                              !player().PlayerHeroDic.Find(static_cast<int>(ParseInt(item.Ids)));
        row.Get<Label>("name")->SetText(item.Name + (stranger ? "（尚未相遇）" : ""));
        row.Get<Button>("AddBtn")->OnClick([this, i] { Pick(i, 1); });
        row.Get<Button>("DecBtn")->OnClick([this, i] { Pick(i, -1); });
    });
    Get<ScrollView>("UseItemParent").ScrollToTop();
    Refresh();
}

int BagChoiceView::Picked() const {
    int picked = 0;
    for (const auto& pick : picks_) picked += pick.ItemNum;
    return picked;
}

// Checks no limit itself: Refresh keeps DecBtn off at zero and AddBtn off once the picks equal the
// packs.
void BagChoiceView::Pick(size_t index, int change) {
    picks_[index].ItemNum += change;
    Refresh();
}

void BagChoiceView::Refresh() {
    // With 3 packs and picks of 2 and 1, picked is 3, so each AddBtn goes off and the confirm
    // button on; at 2 of 3 it is the other way round.
    const int picked = Picked();
    for (size_t i = 0; i < picks_.size(); ++i) {
        KeyList& row = *Get<engine::RowList>("UseItemParent").Row(i);
        row.Get<Label>("CurSelectNumTxt")->SetText(fmt::to_string(picks_[i].ItemNum));
        row.Get<SceneObject>("SelectImg")->SetActive(picks_[i].ItemNum > 0);
        row.Get<Button>("DecBtn")->SetInteractable(picks_[i].ItemNum > 0);
        row.Get<Button>("AddBtn")->SetInteractable(picked < packs_);
    }
    Get<Label>("ItemUseNumConfirmTxt").SetText(fmt::format("已选择数量:{}/{}", picked, packs_));
    Get<Button>("ItemUseConfirmBtn").SetInteractable(picked == packs_);
}
