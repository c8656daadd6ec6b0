/*
 * Draws a card for every king and lets the player choose among those he owns or buy one for
 * diamonds. Show resets the selection from the account, Tapped changes it or asks about a
 * purchase, and ShowKings draws the result of either. The confirm button closes the view and
 * passes selectKingIcon_ to chosen, which must be set by then.
 */
#include "screens/profile/KingChoiceView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Main.h"
#include "client/core/Pictures.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "server/messages/OneEvent.h"

using namespace RQFramework;
using namespace engine;

namespace {

// These stand in Price in place of a number of diamonds, so a negative price can't be paid.
constexpr int forTheExpedition = -2, forTheGuard = -1;

// Compares whole pieces of the list: "1|12" holds kings 1 and 12, but not 2. Without a record no
// king is owned.
bool Owned(const config::Portrait& king) {
    const auto* record = player().GetFindOneEventData(EModel::OneEvent::Portraits);
    return record && std::ranges::count(Split(record->EventStr, '|'), std::to_string(king.TouXiangId)) > 0;
}

std::string WayToHim(const config::Portrait& king) {
    switch (king.Price) {
        case forTheExpedition:
            return "幻境探险排行榜奖励获得";
        case forTheGuard:
            return "无尽守护排行榜奖励获得";
        default:
            return fmt::format("{}钻石解锁", king.Price);
    }
}

}  // namespace

void KingChoiceView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("queding_Button", [this] {
        Close();
        chosen(selectKingIcon_);
    });
}

void KingChoiceView::Show() {
    Open();
    const auto& account = player().PlayerBaseData;
    // King 1 stays selected if the account's portrait has no row or isn't owned. The name and
    // picture above still show that portrait whenever its row exists.
    selectKingIcon_ = 1;
    marked_ = false;
    if (const auto* king = ConfigManager::Instance().PortraitDict.Find(account.Portrait)) {
        if (Owned(*king)) selectKingIcon_ = king->TouXiangId;
        Get<Label>("king_name_Text").SetText(king->Name);
        Get<Image>("guowang_img").SetSprite(GetSprite("PlayerHeadIcon", king->Icon));
    }
    Get<Label>("version_Text").SetText(fmt::format("版本 {}", Main::kVersion));
    Get<Label>("Id_text").SetText(fmt::format("ID {}", account.Userid));
    ShowKings();
}

void KingChoiceView::ShowKings() {
    const auto kings = config::AllRows(ConfigManager::Instance().PortraitDict, [](const auto&) { return true; });
    Get<engine::RowList>("kingGrid").Show(kings.size(), [&](size_t i, KeyList& card) {
        const config::Portrait& king = *kings[i];
        const bool owned = Owned(king);
        card.Get<Label>("heroName_Text")->SetText(king.Name);
        card.Get<Image>("img_hero_Image")->SetSprite(GetSprite("PlayerHeadIcon", king.Icon));
        card.Get<Image>("img_hero_Image")->grey = !owned;
        card.Get<SceneObject>("lock")->SetActive(!owned);
        card.Get<Label>("lock_Text")->SetText(owned ? "" : WayToHim(king));
        // Until he taps a king of his own no card is marked, though one is already selected.
        card.Get<SceneObject>("SelectImage")->SetActive(marked_ && king.TouXiangId == selectKingIcon_);
        card.Owner().Get<Button>()->OnClick([this, &king] { Tapped(king); });
    });
}

// A king he owns is marked at once, and one with a price of 0 or more leads to a question. For a
// king won by ranking a tap does nothing, as his card already tells the way.
void KingChoiceView::Tapped(const config::Portrait& king) {
    if (Owned(king)) {
        selectKingIcon_ = king.TouXiangId;
        marked_ = true;
        ShowKings();
    } else if (king.Price >= 0) {
        // Takes a Ref and the Id instead of this, since the view may be gone when he answers.
        Notify(UINotifEnum::OPEN_COMMON_PANEL,
               NoticeAction{.centent = fmt::format("是否花费{}钻石解锁", king.Price),
                            .yes = [self = Ref(this), id = king.TouXiangId] { Buy(self, id); }});
    }
}

// Static, with the Ref kept by value across the wait, so that it touches the view only if it still
// exists. A bought king is drawn as owned but not selected.
EModel::EVoid KingChoiceView::Buy(Ref<KingChoiceView> self, int king) {
    const bool bought =
        co_await EModel::PlayerBaseHelper::OnGetAwardByConfigAsync(EModel::ConfigGetAward::BuyKing, king, 0);
    if (bought && self) self->ShowKings();
}
