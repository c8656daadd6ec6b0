/*
 * Plays the opening of a chest and then deals its cards, which turn over one by one. Show stores
 * the result and starts the OpenChest routine; after the wait, or earlier on a tap, ShowCards lays
 * the cards out and times their turning. Each card reports back to CheckAllOpen, which decides on
 * the buttons. cards_ and result_.callItems run in the same order and are read by the same index.
 */
#include "screens/shop/ShopCallResultView.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "client/core/SoundSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/anim/UiAnimator.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Label.h"
#include "screens/shop/ShopCallView.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Seconds: the first card turns after 1, the second after 1.5, the third after 2.
constexpr float chestOpens = 1.6f, firstCardAfter = 1, nextCardAfter = 0.5f;
constexpr float turning = 0.667f, turningRare = 1;
constexpr int ordinary = 1;

// Whether he meets this card for the first time on this device, even if it only brings him something else. Then it is
// noted among the others.
bool FirstMet(int card, std::map<std::string, int>& met) {
    // The user id in the key keeps accounts on the same device apart. The preferences are written
    // only after all cards are through, so met has to catch doubles: if a card comes twice in one
    // draw, only the first is new.
    const std::string key = fmt::format("{}{}_{}", shownPrefix, player().PlayerBaseData.Userid, card);
    return Preferences::Current().GetInt(key) != 1 && met.emplace(key, 1).second;
}

std::string Summary(const EModel::CallResult& result) {
    std::string text = fmt::format("类型：{}  \n次数：{} \n结果： \n",
                                   result.callType == ordinary ? " 普通 " : " 高级 ", result.callNum);
    for (const auto& item : result.callItems) {
        text += fmt::format("id = [{}]  num = [{}]{}  \n", item.ItemId, item.ItemNum,
                            item.ItemType == 1 ? " 整卡 " : " 碎片 ");
    }
    return text;
}

}  // namespace

void ShopCallResultView::Awake() {
    OnTap("OpenBtn", [this] { OpenAll(); });
    OnTap("CloseBtn", [this] { Close(); });
    // The button has two stages: while cards are closed it turns them all, and only when each has
    // been seen does it ask for another draw.
    OnTap("againBtn", [this] {
        if (!allOpen_)
            OpenAll();
        else if (std::ranges::all_of(cards_, &CallAwardItem::Seen))
            again(result_.callType, result_.callNum);
    });
}

void ShopCallResultView::Show(const EModel::CallResult& result) {
    Open();
    log::Info("{}", Summary(result));
    result_ = result;
    // Both flags go back before the rows are filled, so a tap during the new chest is not taken
    // for one on the old cards.
    cardsShown_ = allOpen_ = false;
    cards_.clear();
    std::map<std::string, int> met;
    Get<engine::RowList>("cards").Show(result.callItems.size(), [&](size_t i, KeyList& row) {
        // A row that is used again keeps its card component. The pointers in cards_ do not own it.
        auto& card = row.Owner().GetOrAdd<CallAwardItem>();
        card.Show(result.callItems[i], [this] { CheckAllOpen(); });
        if (result.callItems[i].ItemId != 0 && FirstMet(result.callItems[i].CardId, met)) card.MarkNew();
        cards_.push_back(&card);
    });
    // Written in one go, after the last card has been checked.
    Preferences::Current().SetInts(met);
    Get<SceneObject>("CloseBtn").SetActive(false);
    Get<SceneObject>("againBtn").SetActive(false);
    Get<SceneObject>("chest").SetActive(true);
    Get<UiAnimator>("chest").Play("chestOpen");
    SoundSystem::Instance().Play("chest", SoundLayer::UI);
    // A routine left from an earlier draw would otherwise lay out these cards before their chest
    // has opened.
    opening_.Stop();
    opening_ = StartRoutine(OpenChest(this));
}

// Static and with a Ref, since the view may be gone when the wait is over; the routine must not
// touch it unchecked.
Routine ShopCallResultView::OpenChest(Ref<ShopCallResultView> self) {
    co_await Seconds(chestOpens);
    if (self) self->ShowCards();
}

void ShopCallResultView::ShowCards() {
    // After a tap the routine may still be waiting, and would deal the cards a second time.
    opening_.Stop();
    cardsShown_ = true;
    Get<SceneObject>("chest").SetActive(false);
    for (size_t i = 0; i < cards_.size(); ++i) {
        const bool rare = result_.callItems[i].ItemQuality != ordinary;
        cards_[i]->Appear();
        cards_[i]->Open(firstCardAfter + nextCardAfter * static_cast<float>(i), rare ? turningRare : turning);
    }
    ShowOpt();
    // Sets the buttons for the closed cards: after a draw of ten the again button is there at
    // once, after a single one it is not.
    CheckAllOpen();
}

void ShopCallResultView::OpenAll() {
    // A tap can come while the chest is still opening, so the cards are laid out before they are
    // turned.
    if (!cardsShown_) ShowCards();
    for (size_t i = 0; i < cards_.size(); ++i)
        cards_[i]->Open(0, result_.callItems[i].ItemQuality != ordinary ? turningRare : turning);
}

void ShopCallResultView::CheckAllOpen() {
    allOpen_ = std::ranges::all_of(cards_, &CallAwardItem::IsOpen);
    Get<SceneObject>("CloseBtn").SetActive(allOpen_);
    // Ten more may be asked for early, which turns the cards; a single one has to be seen first.
    Get<SceneObject>("againBtn").SetActive(allOpen_ || result_.callNum > 1);
}

void ShopCallResultView::ShowOpt() {
    // Also callable from outside, when the view may be closed and has nothing to update.
    if (!Owner().ActiveSelf()) return;
    const bool free = result_.callNum == 1 && FreeDraws(result_.callType).Left();
    Get<Label>("againBtn.label").SetText(free ? "再免费抽1次" : fmt::format("再抽{}次", result_.callNum));
    // Has to come before the parts are hidden below: ShowOn switches icons and costs on by price,
    // and would bring them back on a free draw.
    DrawPrice(result_.callType, result_.callNum).ShowOn(*Owner().Get<KeyList>(), "againBtn");
    if (!free) return;
    for (const char* part : {"icon", "cost", "iconMore", "costMore"})
        Get<SceneObject>(fmt::format("againBtn.{}", part)).SetActive(false);
}
