/*
 * Keeps what the choosing panels share: looking at the board behind them, asking for another
 * offer, and wording for a card or a price. A request goes through Order to the run, and its
 * answer decides whether Refreshed follows, where a derived panel can forget what belonged to the
 * old offer. The active state of "content" is the whole memory of whether the board shows;
 * OnEnable turns it on again. A derived panel that overrides Awake, OnEnable or ShowRun calls the
 * one here first.
 */
#include "screens/cards/panels/ChoicePanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/cards/board/Placement.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Label.h"

using engine::Label;
using engine::SceneObject;

void ChoicePanel::Awake() {
    Owner().SetFirst();
    OnTap("Eyes", [this] {
        if (engine::EventSystem::Current().TapsAgain()) return;
        SceneObject& content = Get<SceneObject>("content");
        content.SetActive(!content.ActiveSelf());
    });
    OnTap("ReStartBtn", [this] {
        // When the order is refused, the offer stays as it was, so a derived panel keeps its
        // selection.
        if (!Order([](cards::Orders& orders) { return orders.Refresh(); })) return;
        engine::EventSystem::Current().LetLook();
        Refreshed();
    });
}

void ChoicePanel::RefreshPanel() {
    if (Order([](cards::Orders& orders) { return orders.DrawAnew(); })) Refreshed();
}

void ChoicePanel::OnEnable() {
    Get<SceneObject>("content").SetActive(true);
}

bool ChoicePanel::ShowsBoard() const {
    return !Get<SceneObject>("content").ActiveSelf();
}

std::string ChoicePanel::AboutCard(const config::Card& card) {
    // The tile has to hold a card of the same BuildId as well as be highlighted as Raised; either
    // alone isn't enough for this hint.
    const bool raises = std::ranges::any_of(Run().board.Tiles(), [&](const cards::Tile& tile) {
        return tile.Card() && tile.Card()->BuildId == card.BuildId &&
               cards::HighlightOf(Run(), card, tile) == cards::Highlight::Raised;
    });
    if (raises) return "场上有：放上去能升级";
    if (cards::TypeOf(card) == cards::CardType::Castle) return "<color=#d93d2c>城堡已经满级</color>";
    const auto held = std::ranges::count(Run().Held(), card.BuildId, &config::Card::BuildId);
    return held > 0 ? fmt::format("手里已有{}张", held) : "";
}

std::string ChoicePanel::Coins(int price) {
    return Run().coins < price ? fmt::format("<color=#ff8468>{}</color>", price) : std::to_string(price);
}

void ChoicePanel::ShowRun() {
    // The sign picks the wording: 30 is a price that Coins may redden, -5 reads "+5", and 0 hides
    // the icon and says that it is free.
    const int price = Run().orders.RefreshPrice();
    Get<SceneObject>("ReStartBtn.icon").SetActive(price != 0);
    Get<Label>("ReStartBtn.label")
        .SetText(price > 0   ? Coins(price) + "  换一批"
                 : price < 0 ? fmt::format("+{}  换一批", -price)
                             : "免费换一批");
}
