/*
 * Shows seven places of a chain of packs in which only the next one can be taken. NextGift decides
 * which that is: ShowList fetches the packs by its id and marks each by comparing ids, and Choose
 * compares again at the press. A pack then goes to payment, through a question to Take, or
 * straight to Take. When the award is heard, Slide moves the places up and ShowList fills them
 * anew; until then isAnim_ blocks closing and choosing. Without a next pack or time left the panel
 * hides.
 */
#include "screens/shop/SupportGiftPanel.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/ui/SplitUtil.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Dialogs.h"
#include "client/player/requests/shop/PlayerRechageHelper.h"
#include "client/player/requests/shop/SupportGiftHelper.h"
#include "engine/assets/RowList.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;
namespace SupportGiftHelper = EModel::SupportGiftHelper;

namespace {

constexpr size_t slots = 7;
constexpr size_t lastOnes = 6;  // the list no longer moves
constexpr size_t rewardsShown = 2;
constexpr float slideTime = 0.5f;
// A pack whose type is neither of these is free.
enum Kind { ForMoney = 1, ForGems = 2 };

std::string Slot(size_t i) {
    return fmt::format("item{}", i);
}

// The price is the number in the first pair of Money. At least one pair must be there, so this is
// asked only for packs that cost gems.
int Gems(const config::Zlpack& pack) {
    return SplitUtil::Get(pack.Money).at(0).second;
}

// Asked only for packs bought with money, whose Payid has to name a row of Pay.
const config::Pay& PayOf(const config::Zlpack& pack) {
    return ConfigManager::Instance().PayDict.At(pack.Payid);
}

void Tell(const char* text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

}  // namespace

void SupportGiftPanel::OnInit() {
    OnTap("closeBtn", [this] {
        if (!isAnim_) Hide();
    });
}

void SupportGiftPanel::OnShow(const UINotification&) {
    ShowList();
    ShowTime();
}

void SupportGiftPanel::OnEvent(const UINotification& heard) {
    // Only a taken award moves the list; any other event just brings the clock up to date.
    if (heard.name == UINotifEnum::GET_AWARD_SUPPORT_GIFT_PANEL)
        Slide();
    else
        ShowTime();
}

void SupportGiftPanel::ShowList() {
    const config::Zlpack* next = SupportGiftHelper::NextGift();
    if (!next) return Hide();
    curList_ = ConfigManager::Instance().GetZlpacks(next->Id);
    for (size_t i = 0; i < slots; ++i) {
        KeyList& slot = Get<KeyList>(Slot(i));
        // With five packs item0 to item4 are filled and item5 and item6 are hidden.
        slot.Owner().SetActive(i < curList_.size());
        if (i < curList_.size()) ShowPack(slot, *curList_[i], next->Id);
    }
    Get<SceneObject>("lastStep").SetActive(curList_.size() >= slots);
}

// Relies on ids that rise along the chain. With next at 12, pack 11 is taken, 12 has the gold
// button and 13 has the lock.
void SupportGiftPanel::ShowPack(KeyList& slot, const config::Zlpack& pack, int next) {
    const bool taken = pack.Id < next;
    slot.Get<SceneObject>("next")->SetActive(pack.Id == next);
    slot.Get<SceneObject>("LockImg")->SetActive(pack.Id > next);
    slot.Get<SceneObject>("TypeObj4")->SetActive(taken);
    slot.Get<SceneObject>("BuyBtn")->SetActive(!taken);
    slot.Get<Image>("BuyBtn")->SetSprite(GetSprite("Common", pack.Id == next ? "buttonGold" : "buttonGrey"));
    slot.Get<SceneObject>("BuyBtn.icon")->SetActive(pack.Type == ForGems);
    slot.Get<Label>("BuyBtn.label")
        ->SetText(pack.Type == ForGems    ? fmt::to_string(Gems(pack))
                  : pack.Type == ForMoney ? fmt::format("{}元", PayOf(pack).Yuan())
                                          : "免费领取");
    // Refers to the pack in the tables, which remains when curList_ is filled again.
    slot.Get<Button>("BuyBtn")->OnClick([this, &pack] { Choose(pack); });

    auto& rewards = *slot.Get<engine::RowList>("rewards");
    // What is bought with money has its rewards in the row of Pay, the others in the pack itself.
    UIToolsHelper::ShowRewards(rewards, pack.Type == ForMoney ? PayOf(pack).Reward1 : pack.Reward);
    // The list is filled with all rewards and the surplus hidden afterwards: of four, rows 2 and 3
    // disappear.
    for (size_t i = rewardsShown; i < rewards.Count(); ++i) rewards.Row(i)->Owner().SetActive(false);
}

void SupportGiftPanel::ShowTime() {
    const int64_t left = SupportGiftHelper::SecondsLeft();
    if (left < 1) return Hide();
    Get<Label>("TimeTxt").SetText(UITextHelp::GetFurtureTimeOnlyHourAndMin(left) + "后结束");
}

void SupportGiftPanel::Slide() {
    // curList_ is still the list from before the award. At six packs the places stay where they
    // are and only their marks change.
    if (curList_.size() == lastOnes) return ShowList();
    isAnim_ = true;
    std::array<Vec3, slots> places;
    // All places are noted before the first one moves, since each slot needs its neighbour's place
    // as target and its own to return to.
    for (size_t i = 0; i < slots; ++i) places[i] = Get<SceneObject>(Slot(i)).transform().LocalPosition();
    for (size_t i = 0; i < slots; ++i) {
        SceneObject& slot = Get<SceneObject>(Slot(i));
        // The first slot has nobody before it, so it leaves for the place of the object under the
        // key Item0, which is not the slot item0.
        const Vec3 to = i == 0 ? Get<SceneObject>("Item0").transform().LocalPosition() : places[i - 1];
        tween::MoveLocal(slot, to, slideTime).SetEase(Ease::Linear).OnComplete([this, i, &slot, home = places[i]] {
            // Each slot jumps back home at the end, and the refilled list then shows the packs one
            // place further up. Only slot 0 ends the animation, so ShowList runs once and not
            // seven times.
            slot.transform().SetLocalPosition(home);
            if (i != 0) return;
            isAnim_ = false;
            ShowList();
        });
    }
}

void SupportGiftPanel::Choose(const config::Zlpack& pack) {
    const config::Zlpack* next = SupportGiftHelper::NextGift();
    if (isAnim_ || !next) return;
    // A smaller id has been taken already, a larger one is still locked; each gets its own tip.
    if (pack.Id != next->Id) return Tell(pack.Id < next->Id ? "已经售罄" : "尚未解锁");
    if (pack.Type == ForMoney) return EModel::PlayerRechageHelper::Pay(PayOf(pack));
    if (pack.Type != ForGems) return Take(pack.Id);
    Notify(UINotifEnum::OPEN_COMMON_PANEL, NoticeAction{.centent = fmt::format("是否花费{}钻石购买礼包?", Gems(pack)),
                                                        .yes = [this, id = pack.Id] { Take(id); }});
}

void SupportGiftPanel::Take(int id) {
    AskOnce([=] { return SupportGiftHelper::OnGetSupportGiftAwardAsync(id); });
}
