/*
 * Draws one card for each kind of dungeon and opens the details of the one tapped. A card stands
 * for the first difficulty not yet cleared, worked out anew from the player's progress on each
 * showing and each event. The same lock test greys the card and, on a tap, decides whether
 * CopyOptView opens. An event also refreshes that view if it exists, so cards and details keep in
 * step. ShowCopyDrops fills the drops for both.
 */
#include "screens/challenges/CopyPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/TimeHelper.h"
#include "screens/challenges/CopyOptView.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int kinds = 3;

// What he has to clear first; "" when he has.
std::string LockedBecause(const config::Dungeon& copy) {
    // Reaching the unlocking stage is enough; he need not be past it.
    if (player().PlayerBaseData.PveMaxLevel >= copy.Unlock) return "";
    return "通关 " + ConfigManager::Instance().GetVictoryThatOpens(copy.Unlock) + " 解锁";
}

// The first that he hasn't cleared yet, or the last one.
const config::Dungeon& Current(int type) {
    // Cleared difficulties double as an index: with 2 cleared, index 2 is the third row. With 5 of
    // 5 cleared, the minimum of 5 and 4 keeps him on the last. This needs the list in order of
    // difficulty and at least one row in it.
    const auto copies = ConfigManager::Instance().GetDungeonList(type);
    const auto cleared = static_cast<size_t>(player().PlayerBaseData.CopyDiff.at(static_cast<size_t>(type - 1)));
    return *copies.at(std::min(cleared, copies.size() - 1));
}

}  // namespace

void ShowCopyDrops(engine::RowList& list, const config::Dungeon& copy) {
    // c_encoding counts Sunday as 0, so Rewardshow7 has to stand first; Wednesday is 3 and picks
    // Rewardshow3. The day is taken from the server's time, not the device's.
    const std::string* const week[] = {&copy.Rewardshow7, &copy.Rewardshow1, &copy.Rewardshow2, &copy.Rewardshow3,
                                       &copy.Rewardshow4, &copy.Rewardshow5, &copy.Rewardshow6};
    const std::chrono::weekday today(EModel::TimeHelper::DateOf(player().NowServerTime()));
    const std::vector<int> items = ParseInts(*week[today.c_encoding()], '|');
    list.Show(items.size(), [&](size_t i, KeyList& cell) {
        auto& slot = *cell.Get<NormalItem>("slot");
        slot.Show(items[i], 0);
        UIToolsHelper::SetItemDescClick(slot.Owner(), items[i], 0);
    });
}

void CopyPanel::OnInit() {
    OnTap("EnergyBar.plus", [] { CheckBuyEnergy({}); });
}

void CopyPanel::OnShow(const UINotification&) {
    // Rows count from 0 and types from 1, so row 0 shows type 1.
    Get<engine::RowList>("Cards").Show(kinds,
                                       [this](size_t i, KeyList& card) { ShowInfo(static_cast<int>(i) + 1, card); });
}

void CopyPanel::OnEvent(const UINotification& heard) {
    OnShow(heard);
    if (auto* opened = Owner().GetInChildren<CopyOptView>()) opened->Refresh();
}

void CopyPanel::ShowInfo(int type, KeyList& card) {
    const config::Dungeon& copy = Current(type);
    const std::string locked = LockedBecause(copy);
    auto& picture = *card.Get<Image>("picture");
    picture.SetSprite(GetSprite("DungeonsIcon", ConfigManager::Instance().MigongDict.At(copy.Id).Icon));
    picture.grey = !locked.empty();
    card.Get<Label>("CopyName")->SetText(copy.Name);
    card.Get<Label>("DiffTxt")->SetText(fmt::format("难度{}", copy.Difficulty));
    card.Get<Label>("TimeTxt")->SetText(copy.Opentime == "0" ? "" : copy.Opentimedesc);
    card.Get<SceneObject>("LockObj")->SetActive(!locked.empty());
    card.Get<Label>("LockTxt")->SetText(locked);
    ShowCopyDrops(*card.Get<engine::RowList>("ItemList"), copy);
    // The captured reference leads to the row in the config tables, not to anything local here, so
    // it still holds when the tap comes.
    card.Owner().Get<Button>()->OnClick([this, &copy] { Open(copy); });
}

void CopyPanel::Open(const config::Dungeon& copy) {
    // The lock goes first, so a stage that is both locked and outside its hours tells him what to
    // clear.
    if (const std::string locked = LockedBecause(copy); !locked.empty())
        Notify(UINotifEnum::OPEN_TIPS_PANEL, locked);
    else if (!player().CheckServerTime(copy.Opentime))
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "未开放");
    else
        SubViewOf<CopyOptView>(Owner(), "CopyOptView").Show(copy);
}
