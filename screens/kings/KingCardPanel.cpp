/*
 * Shows one king with his level, experience and deck, and lets the player swap cards or choose him
 * to fight. OnShow and NextKing set king_, and the other methods read it without a check. A swap
 * in progress is kept in changeSelectCardId_: the info view starts it through exchange,
 * SetChangeState redraws the deck for it, and Tapped decides by it whether a tap shows a card or
 * sends the swap.
 */
#include "screens/kings/KingCardPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/cards/ZodiRuvuHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/kings/KingCard.h"
#include "screens/kings/KingCardInfoView.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t deckSize = 9;
constexpr int fixedInDeck = 1;  // the castle, without which nobody can play

}  // namespace

void KingCardPanel::OnInit() {
    auto& info = SubViewOf<KingCardInfoView>(Owner(), "KingCardInfoView");
    info.changed = [this] { ShowCardList(); };
    info.exchange = [this](int cardId) { SetChangeState(cardId); };
    OnTap("NextBtn", [this] { NextKing(); });
    OnTap("PowerBtn", [this] { Notify(UINotifEnum::OPEN_PRIVILEGE_PANEL, king_->Type); });
    OnTap("FightBtn", [this] { Choose(); });
    // info is itself a reference, so this capture refers to the sub view and not to a variable
    // that ends with OnInit.
    OnTap("CardBtn", [this, &info] { info.ShowLeft(*king_); });
    OnTap("ChangeMask", [this] { SetChangeState(0); });
}

void KingCardPanel::OnShow(const UINotification& opened) {
    king_ = ConfigManager::Instance().GetKingData(opened.Get<UINotifEnum::OPEN_KING_CARD_PANEL>());
    // An unknown king falls back to the first row, so king_ is set from here on. The table has to
    // hold at least one king.
    if (!king_) king_ = ConfigManager::Instance().GetKingDatas().front();
    SubViewOf<KingCardInfoView>(Owner(), "KingCardInfoView").Close();
    ShowKing();
    // This also draws the deck, which ShowKing leaves out.
    SetChangeState(0);
}

// What he has for raising cards has changed.
void KingCardPanel::OnEvent(const UINotification&) {
    ShowCardList();
    SubViewOf<KingCardInfoView>(Owner(), "KingCardInfoView").Refresh();
}

void KingCardPanel::NextKing() {
    const auto kings = ConfigManager::Instance().GetKingDatas();
    const auto now = std::ranges::find(kings, king_);
    // After the last king, or when the current one is not found, comes the first: of three kings
    // the third leads to the first. The test for end() stands in front so that now + 1 is formed
    // only from a valid place.
    king_ = now == kings.end() || now + 1 == kings.end() ? kings.front() : *(now + 1);
    ShowKing();
    SetChangeState(0);
}

void KingCardPanel::ShowKing() {
    const auto& tables = ConfigManager::Instance();
    const bool open = king_->Toggle != 0, joined = open && HasJoined(*king_);
    Get<Image>("KingImg").SetSprite(GetSprite("KingCardIcon", king_->Icon));
    Get<Image>("KingImg").grey = !joined;
    Get<Label>("KingNameTxt").SetText(king_->Name);
    Get<SceneObject>("StyleObj1").SetActive(joined);
    Get<SceneObject>("StyleObj2").SetActive(open && !joined);
    Get<SceneObject>("notHere").SetActive(!open);
    Get<SceneObject>("PowerBtn").SetActive(open);
    Get<SceneObject>("CardBtn").SetActive(open);
    Get<Label>("UnlockTxt").SetText(WayToKing(*king_));
    if (!joined) return;

    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    const bool chosen = cards && cards->CurKingType == king_->Type;
    Get<SceneObject>("FightBtn").SetActive(!chosen);
    Get<SceneObject>("chosen").SetActive(chosen);
    const auto* own = player().GetKingData(king_->Type);
    const auto* level = own ? tables.GetKingLvData(own->KingLevel) : nullptr;
    if (!level) return log::Error("KingLv level = {}", own ? own->KingLevel : 0);
    // Both are cast before the division, since 30 of 120 in whole numbers would give 0 instead of
    // 0.25.
    Get<Slider>("KingExp").SetSilently(static_cast<float>(own->KingExp) / static_cast<float>(level->Exp));
    Get<Label>("KingExp.label").SetText(fmt::format("{}/{}", own->KingExp, level->Exp));
    Get<Label>("KingLevelTxt").SetText(fmt::format("等级 {}", own->KingLevel));
}

void KingCardPanel::ShowCardList() {
    const auto* own = player().GetKingData(king_->Type);
    Get<engine::RowList>("kingCardItems").Show(deckSize, [&](size_t i, KeyList& cell) {
        // own is tested before its CardGroup is read. With seven cards in the group, cells 7 and 8
        // are drawn as locked.
        if (king_->Toggle == 0 || !own || i >= own->CardGroup.size()) return ShowLockedCard(cell);
        const int card = own->CardGroup[i];
        ShowKingCard(cell, *king_, card, false);
        const bool canGo = ConfigManager::Instance().CardShowDict.At(card).Type != fixedInDeck;
        cell.Get<SceneObject>("exchange")->SetActive(changeSelectCardId_ != 0 && canGo);
        cell.Owner().Get<Button>()->OnClick([this, card] { Tapped(card); });
    });
}

void KingCardPanel::SetChangeState(int cardId) {
    // Set before ShowCardList, which reads it to decide which cards carry the exchange mark.
    changeSelectCardId_ = cardId;
    Get<SceneObject>("ChangeMask").SetActive(cardId != 0);
    Get<SceneObject>("note").SetActive(cardId == 0);
    if (cardId != 0) {
        Get<Label>("changeTxt")
            .SetText(fmt::format("点一张牌，换成“{}” Lv.{}", ConfigManager::Instance().CardShowDict.At(cardId).Name,
                                 player().GetPlayerHeroDataByID(cardId).HeroLv));
    }
    ShowCardList();
}

void KingCardPanel::Tapped(int cardId) {
    if (changeSelectCardId_ == 0)
        SubViewOf<KingCardInfoView>(Owner(), "KingCardInfoView").ShowOne(*king_, cardId);
    else if (ConfigManager::Instance().CardShowDict.At(cardId).Type == fixedInDeck)
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "不可替换");
    else
        Change(cardId);
}

EModel::EVoid KingCardPanel::Change(int outgoing) {
    const auto& deck = player().GetKingData(king_->Type)->CardGroup;
    // The request takes the index in the deck, not the card: in {12, 7, 30} card 7 has place 1.
    const auto place = static_cast<int>(std::ranges::find(deck, outgoing) - deck.begin());
    // Copied, because king_ and the waiting card may change while the answer is awaited.
    const int kingType = king_->Type, incoming = changeSelectCardId_;
    if (!co_await WhileShown(EModel::ZodiRuvuHelper::OnChangeCardGroupAsync(kingType, incoming, place))) co_return;
    // If another card was picked for exchange meanwhile, its state stays.
    if (changeSelectCardId_ == incoming) SetChangeState(0);
}

EModel::EVoid KingCardPanel::Choose() {
    co_await WhileShown(EModel::ZodiRuvuHelper::OnChangeKingTypeAsync(king_->Type));
    // Who is quick finds it still open behind this.
    Notify(UINotifEnum::CLOSE_KING_LIST_PANEL);
    Hide();
}
