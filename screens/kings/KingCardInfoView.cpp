/*
 * Shows one card of a king in full, with its stats, levels and next price, and raises its level.
 * ShowLeft adds a list of the king's cards to choose from, ShowOne shows just the card it is
 * given; both set king_ and choosing_ before they draw, since the parts below read them. ShowRight
 * sets cardId_ and redraws the card, while Refresh leaves the stats and levels alone and updates
 * the list and what concerns rising.
 */
#include "screens/kings/KingCardInfoView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/cards/ZodiRuvuHelper.h"
#include "config/client/CardTables.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "screens/kings/KingCard.h"

using namespace RQFramework;
using namespace engine;

namespace {

enum CardType { castle = 1, unit = 2, tower = 3 };

// The tables give some chances as a share and some in percent.
float Percent(float chance) {
    // 0.25 becomes 25 and 25 stays 25; exactly 1 counts as one percent.
    return chance < 1 ? chance * 100 : chance;
}

std::string Stats(const config::Card& card) {
    if (card.Type != unit) {
        return fmt::format("攻击:{}\n攻速:{}\n射程:{}\n暴击率:{:g}%", card.Act, card.ActSpeed, card.ActDis,
                           Percent(card.Cri));
    }
    // The role's id is the first number: "7:3" leads to role 7.
    const auto& role = CardTables::Instance().DicRole.At(static_cast<int>(ParseInt(Split(card.Role, ':')[0])));
    return fmt::format("生命:{}\n攻击:{}\n攻速:{}\n射程:{}\n暴击率:{:g}%", role.Hp, role.Act, role.ActSpeed,
                       role.ActDis, Percent(role.Cri));
}

}  // namespace

void KingCardInfoView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("LvlupBtn", [this] { LevelUp(); });
    OnTap("ChangeBtn", [this] {
        Close();
        exchange(cardId_);
    });
}

void KingCardInfoView::ShowLeft(const config::King& king) {
    Open();
    king_ = &king;
    choosing_ = true;
    Get<SceneObject>("LeftObj").SetActive(true);
    const auto cards = EModel::ConfigHelper::DecodeArray(king.Card2);
    const auto held =
        std::ranges::find_if(cards, [](int card) { return player().GetPlayerHeroDataByID(card).HeroId != 0; });
    // The first card that he has, or the first of all if he has none; Card2 must therefore name at
    // least one. It comes before ShowCards, which marks cardId_ in the list.
    ShowRight(held == cards.end() ? cards.front() : *held);
    ShowCards();
}

void KingCardInfoView::ShowOne(const config::King& king, int cardId) {
    Open();
    king_ = &king;
    choosing_ = false;
    Get<SceneObject>("LeftObj").SetActive(false);
    ShowRight(cardId);
}

void KingCardInfoView::Refresh() {
    // While the view is closed there is nothing to draw, and king_ may not be set yet.
    if (!Owner().ActiveSelf()) return;
    if (choosing_) ShowCards();
    ShowOpt();
}

void KingCardInfoView::ShowCards() {
    const auto cards = EModel::ConfigHelper::DecodeArray(king_->Card2);
    Get<engine::RowList>("CardList").Show(cards.size(), [&](size_t i, KeyList& cell) {
        ShowKingCard(cell, *king_, cards[i], true);
        cell.Get<SceneObject>("select")->SetActive(cards[i] == cardId_);
        // The id is copied, as cards ends with this call. The list is drawn again to move the mark
        // to the new card.
        cell.Owner().Get<Button>()->OnClick([this, card = cards[i]] {
            ShowRight(card);
            ShowCards();
        });
    });
}

void KingCardInfoView::ShowRight(int cardId) {
    cardId_ = cardId;
    // Put out whenever a card is shown; LevelUp lights it again after its own ShowRight.
    Get<SceneObject>("risen").SetActive(false);
    const auto& own = player().GetPlayerHeroDataByID(cardId);
    const int level = own.HeroId != 0 ? own.HeroLv : 1;
    const auto* row = ConfigManager::Instance().GetCardLevelData(cardId, level);
    ShowDeckFace(*Owner().Get<KeyList>(), cardId);
    Get<Label>("NameTxt").SetText(row ? row->Name : "");
    Get<Label>("LvTxt").SetText(fmt::format("等级:{}", level));
    ShowDesc();
    ShowLevels();
    ShowOpt();
}

void KingCardInfoView::ShowDesc() {
    const auto& card = CardTables::Instance().DicCards.At(cardId_);
    const bool fights = card.Type <= tower;
    Get<SceneObject>("DescTxt2").SetActive(fights);
    Get<Label>("DescTxt2").SetText(fights ? Stats(card) : "");
    Get<Label>("DescTxt").SetText(card.Text);
}

void KingCardInfoView::ShowLevels() {
    const auto levels = ConfigManager::Instance().GetCardLevelDatas(cardId_);
    const auto& own = player().GetPlayerHeroDataByID(cardId_);
    const int last = LastLevelFor(*king_, cardId_);
    const bool all = last == static_cast<int>(levels.size());
    Get<SceneObject>("allCount").SetActive(all);
    // With ten levels and a last of 4, the text says that from 5 on nothing is added; if all ten
    // help there is no text, and 0 has its own for troops of other peoples.
    Get<Label>("guestTxt")
        .SetText(all         ? ""
                 : last == 0 ? "他族部队：等级对这位国王无用，只有10级会多来人"
                             : fmt::format("他族的牌：{}级起对这位国王没有加成", last + 1));
    Get<engine::RowList>("InfoList").Show(levels.size(), [&](size_t i, KeyList& row) {
        const bool reached = own.HeroId != 0 && own.HeroLv >= levels[i]->Level;
        const bool milestone = levels[i]->Show == 1;
        row.Get<SceneObject>("reached")->SetActive(reached && !milestone);
        row.Get<SceneObject>("milestone")->SetActive(reached && milestone);
        row.Get<Label>("level")->SetText(std::to_string(levels[i]->Level));
        row.Get<Label>("gain")->SetText(levels[i]->Desc);
        row.Get<SceneObject>("now")->SetActive(own.HeroId != 0 && own.HeroLv == levels[i]->Level);
    });
    // His level is in view, and the next one with it.
    const float risen = static_cast<float>(std::max(own.HeroLv, 1) - 1);
    // At least one step, so that a single level doesn't divide by zero.
    const float steps = static_cast<float>(std::max<size_t>(levels.size(), 2) - 1);
    // Level 4 of 10 gives 3/9 and so a position of 0.67; level 1 gives 1, the top. A HeroLv of 0
    // counts as level 1.
    Get<ScrollView>("InfoList").SetNormalizedPosition({0, 1 - std::min(risen / steps, 1.0f)});
}

void KingCardInfoView::ShowOpt() {
    const auto& own = player().GetPlayerHeroDataByID(cardId_);
    const auto& tables = ConfigManager::Instance();
    const bool held = own.HeroId != 0;
    const auto* row = held ? tables.GetCardLevelData(cardId_, own.HeroLv) : nullptr;
    // Null for a card that he hasn't got, at the last level, or without a row. All that concerns
    // rising hangs on it, and past the return below row is set as well.
    const auto* next = row && row->NextLevel != 0 ? tables.GetCardLevelData(cardId_, row->NextLevel) : nullptr;
    Get<SceneObject>("notHeld").SetActive(!held);
    Get<SceneObject>("highest").SetActive(held && !next);
    Get<SceneObject>("LvlupObj").SetActive(next);
    Get<SceneObject>("LvlupBtn").SetActive(next);
    Get<SceneObject>("ChangeBtn").SetActive(held && choosing_ && !InDeck(king_->Type, cardId_));
    if (!next) return;
    Get<Label>("riseTxt").SetText(fmt::format("现在　{}\n下一级　<color=#22651b>{}</color>", row->Desc, next->Desc));
    const auto [item, need] = EModel::ConfigHelper::DecodeItem(row->Common).at(0);
    const int owned = CountOf(item);
    Get<Image>("LvlupItemImg").SetSprite(GetItemSprite(item));
    Get<Label>("LvlupItemNumTxt")
        .SetText(fmt::format("<color={}>{}</color>/{}", owned >= need ? "#00FF00" : "#FF0000", owned, need));
}

void KingCardInfoView::LevelUp() {
    const int card = cardId_;
    // The button shows only while there is a next level, so the row is there.
    const auto* row = ConfigManager::Instance().GetCardLevelData(card, player().GetPlayerHeroDataByID(card).HeroLv);
    const auto [item, need] = EModel::ConfigHelper::DecodeItem(row->Common).at(0);
    if (CountOf(item) < need) return Notify(UINotifEnum::OPEN_TIPS_PANEL, "道具不足");
    // He may close the view or choose another card before the answer comes, so both steps hold the
    // card asked for and not cardId_.
    AskOnce([=] { return EModel::ZodiRuvuHelper::OnCLvlupCardAsync(card); },
            [=, this] {
                if (!Owner().Active()) return;
                changed();
                if (choosing_) ShowCards();
                // The list is up to date by now; the right side belongs to another card and stays
                // as it is.
                if (cardId_ != card) return;
                ShowRight(card);
                LetRest("LvlupBtn");
                Get<SceneObject>("risen").SetActive(true);
                SoundSystem::Instance().Play("atk1", SoundLayer::UI);
            });
}
