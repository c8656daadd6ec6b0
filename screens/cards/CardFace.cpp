#include "screens/cards/CardFace.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;
using RQFramework::GetSprite;

void ShowCardFace(KeyList& face, const config::Card& card) {
    face.Owner().Get<Image>()->SetSprite(GetSprite("CardBack", card.CardBack));
    face.Get<Image>("picture")->SetSprite(GetSprite("Icon", card.Icon));
    face.Get<Image>("quality")->SetSprite(GetSprite("CardQuality", fmt::format("CardQuality{}", card.Qua)));
    face.Get<Label>("name")->SetText(card.Name);
    face.Get<Label>("text")->SetText(card.Text);
}

void ShowSoldOut(KeyList& face, bool soldOut) {
    const float alpha = soldOut ? 0.5f : 1;
    face.Owner().Get<Image>()->SetAlpha(alpha);
    for (const char* part : {"picture", "quality", "strip", "name", "paper", "text"})
        face.Get<Graphic>(part)->SetAlpha(alpha);
}
