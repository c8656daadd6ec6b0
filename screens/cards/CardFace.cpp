/*
 * Paints a playing card from its config row and adjusts it afterwards: ShowCardFace sets pictures
 * and words, ShowCovered fits them into the part that can be seen, and ShowSoldOut dims them. The
 * last two work from their arguments and not from the present look, so repeated calls do not add
 * up.
 */
#include "screens/cards/CardFace.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/cards/buildings/EffectBuildings.h"
#include "client/core/Pictures.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"

using namespace engine;
using RQFramework::GetSprite;

std::string TextInRun(const cards::GameManager& run, const config::Card& card) {
    std::string text = card.Text;
    if (cards::KindOf(card) != cards::Kind::Library) return text;
    const auto percent = [](int chance) { return fmt::format("{}%", chance); };
    const std::string named = percent(cards::Tables().DicEffect.At(card.Effect1).Force_1);
    // Only the first mention of the table's chance is replaced, say 20% by 30%; a text without it
    // stays as written.
    if (const size_t at = text.find(named); at != std::string::npos)
        text.replace(at, named.size(), percent(cards::LibraryChance(run, 1)));
    return text;
}

void ShowCardFace(KeyList& face, const config::Card& card, const cards::GameManager* run) {
    face.Owner().Get<Image>()->SetSprite(GetSprite("CardBack", card.CardBack));
    face.Get<Image>("picture")->SetSprite(GetSprite("Icon", card.Icon));
    face.Get<Image>("quality")->SetSprite(GetSprite("CardQuality", fmt::format("CardQuality{}", card.Qua)));
    face.Get<Label>("name")->SetText(card.Name);
    // Whatever level was copied or dealt, it brings the first.
    const config::Card& first = cards::CardRow(cards::KindOf(card));
    face.Get<Label>("text")->SetText(run ? TextInRun(*run, first) : first.Text);
}

void ShowCovered(KeyList& face, float visible) {
    // At width 200 with 0.4 visible, 120 are covered: the pictures move 60 to the left, to the
    // middle of the open part, at size 0.54. From about 0.74 visible they have full size.
    const float width = RectTransform::Of(face.Owner())->Width(), covered = (1 - visible) * width;
    const float size = std::min(1.0f, 1.35f * visible);
    for (const char* part : {"picture", "quality"}) {
        RectTransform& place = *face.Get<RectTransform>(part);
        place.SetAnchoredPosition({-covered / 2, place.AnchoredPosition().y});
        place.Owner().transform().SetLocalScale({size, size, 1});
    }
    RectTransform& name = *face.Get<RectTransform>("name");
    const float margin = visible < 1 ? 16 : 24;
    // The name gives up the covered width on its right: in that example 16 stay free on the left
    // and 136 on the right.
    name.SetOffsets({margin, name.OffsetMin().y}, {-margin - covered, name.OffsetMax().y});
}

void ShowSoldOut(KeyList& face, bool soldOut) {
    const float alpha = soldOut ? 0.5f : 1;
    // Alpha is set part by part, so a part added to the template dims only if it is named here.
    face.Owner().Get<Image>()->SetAlpha(alpha);
    for (const char* part : {"picture", "quality", "strip", "name", "paper", "text"})
        face.Get<Graphic>(part)->SetAlpha(alpha);
}
