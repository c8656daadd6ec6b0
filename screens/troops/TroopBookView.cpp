/*
 * Lists the troops of the chosen tier, with the player's own ones first. Show and the filter
 * toggles set the selector, call ShowList and scroll to the top. A tapped card opens the info
 * view, which is given ShowList as a callback so that the book can be redrawn.
 */
#include "screens/troops/TroopBookView.h"

#include <algorithm>
#include <tuple>

#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "screens/troops/TroopCard.h"
#include "screens/troops/TroopInfoView.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int highest = 4;
// The order matters: the index of a toggle is the selector passed to GetTroopsDataList.
constexpr const char* filters[] = {"all_Toggle", "low_Toggle", "middle_Toggle", "high_Toggle"};

}  // namespace

void TroopBookView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    for (int selector = 0; selector < 4; ++selector) {
        Get<Toggle>(filters[selector]).OnChange([this, selector](bool on) {
            if (!on) return;
            selector_ = selector;
            ShowList();
            Get<ScrollView>("TroopsList").ScrollToTop();
        });
    }
}

void TroopBookView::Show() {
    Open();
    selector_ = 0;
    Get<Toggle>(filters[0]).SetSilently(true);
    ShowList();
    Get<ScrollView>("TroopsList").ScrollToTop();
}

// Leaves the scroll position alone, so a redraw from the info view does not move the list; callers
// that change the tier scroll themselves.
void TroopBookView::ShowList() {
    auto troops = ConfigManager::Instance().GetTroopsDataList(selector_);
    std::ranges::stable_sort(troops, {}, [](const config::Creature* troop) {
        const auto own = player().GeBuduiDataById(troop->ID);
        // Compared from left to right, with false before true and the level negated to put high
        // ones first. An owned troop of level 5 gives (false, -5) and precedes one of level 3 with
        // (false, -3). Ties go to the smaller Leader, then the lower Quality.
        return std::tuple(own.BuduiId == 0, -own.BuduiLevel, troop->Leader, troop->Quality);
    });
    Get<engine::RowList>("TroopsList").Show(troops.size(), [&](size_t i, KeyList& card) {
        ShowOwnTroopCard(card, *troops[i]);
        card.Get<Image>("pinzhi_Image")->color.a = troops[i]->Quality == highest ? 1 : 0.62f;
        card.Owner().Get<Button>()->OnClick([this, id = troops[i]->ID] {
            SubViewOf<TroopInfoView>(Owner(), "TroopInfoView").Show(id, [this] { ShowList(); });
        });
    });
}
