/*
 * Sells the cards of the offer by way of one number, selected_, an index into Run().offer.cards. A
 * tap on a cell sets it and calls ShowRun, which draws the row, the mark, the large card and the
 * buy button anew from it. BuyBtn sends that index as an order. Opening the panel and getting
 * another offer both set it back to 0, as an old index would point at a different card.
 */
#include "screens/cards/panels/FightShopPanel.h"

#include <fmt/format.h>

#include "engine/assets/RowList.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/cards/CardFace.h"
#include "screens/cards/CardSounds.h"

using namespace engine;

void FightShopPanel::Awake() {
    ChoicePanel::Awake();
    // The index is read when the button is tapped, not when the handler is made, so it is the
    // latest selection that is ordered.
    OnTap("BuyBtn", [this] { Order([this](cards::Orders& orders) { return orders.Buy(selected_); }); });
    OnTap("BackBtn", [] { Order([](cards::Orders& orders) { return orders.LeaveStore(); }); });
}

void FightShopPanel::OnEnable() {
    ChoicePanel::OnEnable();
    selected_ = 0;
}

// It shrinks under the finger and comes back, and rests a moment before it does so again.
void FightShopPanel::Press(SceneObject& face) {
    constexpr float shrunken = 0.55f, seconds = 0.12f, rests = 0.25f;
    // The size is read from the face just below. In the middle of a press it would be a shrunken
    // one, and the face would come back too small.
    if (tween::Any(face)) return;
    Play(CardSound::Flip);
    const Vec3 size = face.transform().LocalScale();
    const auto resize = [&](float from, float to) {
        return tween::Value<float>(from, to, seconds,
                                   [&face, size](float share) { face.transform().SetLocalScale(size * share); })
            .SetEase(Ease::Linear);
    };
    // At these values a press lasts 0.12 + 0.12 + 0.25 = 0.49 seconds, and the wait counts as part
    // of it for the check above.
    tween::Line().Append(resize(1, shrunken)).Append(resize(shrunken, 1)).Wait(rests).SetTarget(face).SetUnscaled();
}

void FightShopPanel::ShowRun() {
    ChoicePanel::ShowRun();
    const auto& goods = Run().offer.cards;
    Get<RowList>("cardpres").Show(goods.size(), [&](size_t i, KeyList& cell) {
        KeyList& face = *cell.Get<KeyList>("face");
        ShowCardFace(face, *goods[i].card, &Run());
        ShowSoldOut(face, goods[i].sold);
        cell.Get<SceneObject>("sold")->SetActive(goods[i].sold);
        cell.Get<SceneObject>("select")->SetActive(i == selected_);
        cell.Owner().Get<Button>()->OnClick([this, i, &face] {
            selected_ = i;
            Press(face.Owner());
            ShowRun();
        });
    });
    // With no goods, 0 < 0 is false: the large card and the button are hidden, and the return
    // below comes before goods is indexed. The order within this line matters too, since sold
    // relies on any.
    const bool any = selected_ < goods.size(), sold = any && goods[selected_].sold;
    KeyList& large = Get<KeyList>("cardPre");
    large.Owner().SetActive(any);
    Get<SceneObject>("BuyBtn").SetActive(any);
    Get<Label>("known").SetText(any && !sold ? AboutCard(*goods[selected_].card) : "");
    if (!any) return;
    ShowCardFace(large, *goods[selected_].card, &Run());
    ShowSoldOut(large, sold);
    // A sold card stays selected and large; the button then turns grey and shows neither icon nor
    // price.
    Get<Image>("BuyBtn").grey = sold;
    Get<SceneObject>("BuyBtn.icon").SetActive(!sold);
    Get<Label>("BuyBtn.label").SetText(sold ? "已售出" : Coins(Run().orders.CardPrice()) + "  买下");
}
