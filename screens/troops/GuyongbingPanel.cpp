/*
 * Shows the troops of one tier and recruits more of them for gold or diamonds. nowSelecttype_ runs
 * from 1 to 3 and decides the list, the lock, the prices and what is recruited, so it must be set
 * before ShowTier or Recruit is called. A tap goes through Pay, which checks what he owns; the
 * tutorial's step calls Recruit directly. Recruit waits for the answer and hands the new troops to
 * a view of their own.
 */
#include "screens/troops/GuyongbingPanel.h"

#include "client/core/SubView.h"
#include "client/core/ui/UITextHelp.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Troops.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "screens/troops/RecruitedView.h"
#include "screens/troops/TroopBookView.h"
#include "screens/troops/TroopCard.h"
#include "screens/troops/TroopInfoView.h"

using namespace RQFramework;
using namespace engine;
using EModel::Payment;

namespace {

struct Tier {
    const char* toggle;
    int fromStage;
    int chapter;  // of that stage
};
// Read with the tier less one, since tiers count from 1. The chapter must fit the stage beside it,
// as it is only used for the words on the lock.
constexpr Tier tiers[] = {{"low_Toggle", 0, 0}, {"middle_Toggle", 31, 3}, {"high_Toggle", 61, 6}};

constexpr int welcome = 502;  // the tutorial's step

}  // namespace

void GuyongbingPanel::OnInit() {
    for (int tier = 1; tier <= 3; ++tier) {
        // The tier is copied, because the loop is long over when he taps.
        Get<Toggle>(tiers[tier - 1].toggle).OnChange([this, tier](bool on) {
            if (!on) return;
            nowSelecttype_ = tier;
            ShowTier();
            Get<ScrollView>("troops").ScrollToTop();
        });
    }
    OnTap("putongchouBtn", [this] { Pay(Payment::Gold); });
    OnTap("gaojichouBtn", [this] { Pay(Payment::Diamonds); });
    OnTap("BuduiBook_Button", [this] { SubViewOf<TroopBookView>(Owner(), "TroopBookView").Show(); });
    OnTap("formationBtn", [] { Notify(UINotifEnum::OPEN_FORMATION_PANEL, 1); });
    OnTap("help_Button", [this] {
        SceneObject& help = Get<SceneObject>("infotext");
        // The same button opens and closes the help.
        help.SetActive(!help.ActiveSelf());
    });
}

void GuyongbingPanel::OnShow(const UINotification& opened) {
    // Any other number leaves the tier that was chosen last.
    if (const int tier = opened.Get<UINotifEnum::OPEN_GUYONGBING_PANEL>(); tier >= 1 && tier <= 3)
        nowSelecttype_ = tier;
    Get<SceneObject>("infotext").SetActive(false);
    // Silently, so that the list is drawn just once, by the call below.
    Get<Toggle>(tiers[nowSelecttype_ - 1].toggle).SetSilently(true);
    ShowTier();
    // Whoever has no troops yet is sent the welcome step, which OnEvent takes up. It comes last,
    // when the screen is already drawn.
    if (player().PlayerBuduiDic.empty()) Notify(UINotifEnum::OPEN_GUYONGBING_PLAYERGUIDE, welcome);
}

void GuyongbingPanel::OnEvent(const UINotification& heard) {
    if (heard.name != UINotifEnum::OPEN_GUYONGBING_PLAYERGUIDE) return ShowTier();
    // Other steps of the tutorial change nothing here, not even the list.
    if (heard.Get<UINotifEnum::OPEN_GUYONGBING_PLAYERGUIDE>() != welcome) return;
    // Recruit asks for the chosen tier, so the lowest has to be set first, whichever he looked at
    // before.
    nowSelecttype_ = 1;
    Get<Toggle>(tiers[0].toggle).SetSilently(true);
    ShowTier();
    Recruit(Payment::Welcome);
}

void GuyongbingPanel::ShowTier() {
    const auto& tables = ConfigManager::Instance();
    const auto& account = player().PlayerBaseData;
    const auto troops = tables.GetTroopsDataList(nowSelecttype_);
    Get<engine::RowList>("troops").Show(troops.size(), [&](size_t i, KeyList& card) {
        ShowOwnTroopCard(card, *troops[i]);
        // The tap comes when the local list is gone, so only the ID is taken along.
        card.Owner().Get<Button>()->OnClick(
            [this, id = troops[i]->ID] { SubViewOf<TroopInfoView>(Owner(), "TroopInfoView").Show(id, [] {}); });
    });

    // Speaks of the player's company, whichever tier is shown.
    Get<SceneObject>("formationBtn.redDot").SetActive(NeedsCare(GetCompany(playersCompany)));

    const Tier& tier = tiers[nowSelecttype_ - 1];
    // Only recruiting is locked; the troops above are listed all the same. Who has reached stage
    // 45 can recruit in the middle tier, from 31 on, but not in the high one, from 61.
    const bool open = account.PveMaxLevel >= tier.fromStage;
    Get<SceneObject>("GoldRecruitingPanel").SetActive(open);
    Get<SceneObject>("locked").SetActive(!open);
    Get<Label>("unlock_Text")
        .SetText(Replaced(tables.GetLanguageByKey("LockLevel"), "{0}", std::to_string(tier.chapter)));
    const auto [gold, diamonds] = config::GetRecruitingPrice(nowSelecttype_);
    UITextHelp::ShowPrice(Get<Label>("OrdinaryRecruiting_Text"), gold, account.Money);
    UITextHelp::ShowPrice(Get<Label>("OrdinaryRecruitingMore_Text"), diamonds, account.Crystal);
}

void GuyongbingPanel::Pay(Payment payment) {
    const auto& account = player().PlayerBaseData;
    // Worked out again at the tap, from the tier and the purse as they are now.
    const auto [gold, diamonds] = config::GetRecruitingPrice(nowSelecttype_);
    const bool inGold = payment == Payment::Gold;
    // Having exactly the price is enough. The reason given names the currency that is short.
    if (inGold ? account.Money < gold : account.Crystal < diamonds) {
        const char* why = inGold ? "LackOfMoney_error" : "CrystalInsufficient_error";
        return Notify(UINotifEnum::OPEN_TIPS_PANEL, ConfigManager::Instance().GetLanguageByKey(why));
    }
    Recruit(payment);
}

EModel::EVoid GuyongbingPanel::Recruit(Payment payment) {
    // The tier is read when the request is made, so changing the tab while it runs doesn't alter
    // what is recruited.
    const auto troops = co_await WhileShown(EModel::TroopHelper::RecruitAsync(nowSelecttype_, payment));
    // If no troops come back, no view opens.
    if (!troops.empty()) SubViewOf<RecruitedView>(Owner(), "RecruitedView").Show(troops);
}
