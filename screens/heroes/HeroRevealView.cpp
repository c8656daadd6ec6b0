/*
 * Shows a new hero's picture as a black shape and uncovers it with a light after a short delay.
 */
#include "screens/heroes/HeroRevealView.h"

#include "client/core/Later.h"
#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroFigure.h"

using namespace RQFramework;
using namespace engine;

void HeroRevealView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
}

void HeroRevealView::Show(const config::Creature& hero) {
    Open();
    Get<Image>("heroicon").SetSprite(GetSprite("HeroBodyIcon", hero.Icon));
    Get<Image>("heroicon").color = {0, 0, 0, 1};
    Get<Label>("HeroName_Text").SetText(hero.Name);
    UIToolsHelper::SetChildActiveByNum(Get<SceneObject>("herostraobj"), hero.Star);
    // Set back on each showing, since an earlier one may have left the light on.
    Get<SceneObject>("light").SetActive(false);
    PlayVoice(hero.ID);
    Later(0.25f, [self = Ref(this)] {
        // The view may be gone when the delay ends, so the Ref is tested before use.
        if (!self) return;
        self->Get<Image>("heroicon").color = {1, 1, 1, 1};
        self->Get<SceneObject>("light").SetActive(true);
    });
}
