/*
 * Lays out a card for each king with his picture, a line about him and his deck in two rows, and
 * starts the strip at the king who fights now. OnShow fills the rows first and learns the start
 * index on the way, then sets up the scrolling. A tap either tells how to unlock the king or opens
 * his deck panel, after which a delayed routine hides this list.
 */
#include "screens/kings/KingListPanel.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/UIModuleController.h"
#include "client/core/widgets/ScrollViewEx.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/kings/KingCard.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr const char* peoples[] = {"",
                                   "灯堡：阵线整齐，越打越稳",
                                   "墨渊：人多嘴杂，倒下也要响",
                                   "金秤：用钱生钱，背后捅刀",
                                   "星塔：身板单薄，法术惊人",
                                   "青苔：起步很慢，停不下来"};

// The first reason that applies wins: not released, not joined, then the people's line by Type.
// Type 2 gives the 墨渊 line, and Type 6 lies past the six entries and gives an empty text.
std::string About(const config::King& king) {
    if (king.Toggle == 0) return "还在路上";
    if (!HasJoined(king)) return WayToKing(king);
    return king.Type < static_cast<int>(std::size(peoples)) ? peoples[king.Type] : "";
}

void ShowDeck(KeyList& card, const config::King& king) {
    constexpr size_t firstRow = 5;
    const auto* own = player().GetKingData(king.Type);
    const auto deck = own ? own->CardGroup : std::vector<int>{};
    const auto show = [&](const char* row, size_t from, size_t to) {
        // i counts within the row and from shifts it into the deck: the second cell of the lower
        // row is deck[5 + 1].
        card.Get<engine::RowList>(row)->Show(to - from, [&](size_t i, KeyList& cell) {
            cell.Owner().Get<Image>()->SetSprite(
                GetSprite("KingCardFaceIcon", ConfigManager::Instance().CardShowDict.At(deck[from + i]).Icon));
        });
    };
    // Nine cards are split into five and four, three cards into three and none. Without own data
    // both rows are shown empty, which also clears a reused card.
    const size_t first = std::min(firstRow, deck.size());
    show("deck1", 0, first);
    show("deck2", first, deck.size());
}

}  // namespace

void KingListPanel::OnInit() {
    auto& list = Get<ScrollViewEx>("MapList");
    OnTap("LeftBtn", [&list] { list.SnapMove(-1); });
    OnTap("RightBtn", [&list] { list.SnapMove(1); });
}

void KingListPanel::OnShow(const UINotification&) {
    // A hide still pending from an earlier tap would otherwise close the list just after it was
    // opened again.
    leaving_.Stop();
    const auto kings = ConfigManager::Instance().GetKingDatas();
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    const int chosen = cards ? cards->CurKingType : 0;
    int first = 0;
    Get<engine::RowList>("MapList").Show(kings.size(), [&](size_t i, KeyList& card) {
        const config::King& king = *kings[i];
        const bool here = king.Toggle != 0 && HasJoined(king);
        card.Get<Image>("picture")->SetSprite(GetSprite("KingListIcon", king.Icon));
        card.Get<Image>("picture")->grey = !here;
        card.Get<SceneObject>("lock")->SetActive(!here);
        card.Get<Label>("name")->SetText(king.Name);
        card.Get<Label>("people")->SetText(About(king));
        ShowDeck(card, king);
        card.Get<SceneObject>("chosen")->SetActive(king.Type == chosen);
        card.Owner().Get<Button>()->OnClick([this, &king] { Tapped(king); });
        if (king.Type == chosen) first = static_cast<int>(i);
    });
    // Has to follow the filling of the rows, because first is found there. With five kings last is
    // 4, so the left arrow is off at index 0 and the right one at index 4.
    Get<ScrollViewEx>("MapList").Init(
        [this, last = static_cast<int>(kings.size()) - 1](int index) {
            Get<SceneObject>("LeftBtn").SetActive(index > 0);
            Get<SceneObject>("RightBtn").SetActive(index < last);
        },
        first);
}

void KingListPanel::Tapped(const config::King& king) {
    if (!HasJoined(king)) {
        const std::string stage = ConfigManager::Instance().GetStageTitle(king.Unlock);
        return Notify(UINotifEnum::OPEN_TIPS_PANEL, fmt::format("通关{}后解锁", stage));
    }
    Notify(UINotifEnum::OPEN_KING_CARD_PANEL, king.Type);
    // The deck has come over it by then, unless he was back at once.
    leaving_.Stop();
    // The handle is kept so that a second tap or a new OnShow can stop this. self is tested
    // because the list may be gone when the routine runs.
    leaving_ = Later(1, [self = Ref(this)] {
        const UIView* deck = UIModuleController::Instance().Find("KingCardPanel");
        if (self && deck && deck->Shown()) self->Hide();
    });
}
