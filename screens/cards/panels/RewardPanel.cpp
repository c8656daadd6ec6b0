/*
 * Titles the panel by how the last battle ended and lays out the offered cards; a tap on one
 * orders it as the reward by its index in the offer.
 */
#include "screens/cards/panels/RewardPanel.h"

#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "screens/cards/CardFace.h"
#include "screens/cards/CardSounds.h"

using namespace engine;

void RewardPanel::OnEnable() {
    ChoicePanel::OnEnable();
    // Title and sound belong here, as ShowRun comes again after an order and would repeat the
    // sound.
    const bool won = Run().lastWon;
    Get<Label>("title.label").SetText(won ? "战斗成功" : "战斗失败");
    Play(won ? CardSound::Won : CardSound::Lost);
}

void RewardPanel::ShowRun() {
    ChoicePanel::ShowRun();
    const auto& offer = Run().offer.cards;
    Get<RowList>("cards").Show(offer.size(), [&](size_t i, KeyList& cell) {
        const config::Card& card = *offer[i].card;
        KeyList& face = *cell.Get<KeyList>("face");
        ShowCardFace(face, card, &Run());
        face.Owner().Get<Button>()->OnClick(
            [i] { Order([i](cards::Orders& orders) { return orders.ChooseReward(i); }); });
        cell.Get<Label>("known")->SetText(AboutCard(card));
    });
}
