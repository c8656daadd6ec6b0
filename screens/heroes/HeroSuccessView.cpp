/*
 * Plays its sound whenever it is enabled, and closes on a tap.
 */
#include "screens/heroes/HeroSuccessView.h"

#include "client/core/SoundSystem.h"

using namespace RQFramework;
using namespace engine;

void HeroSuccessView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
}

void HeroSuccessView::OnEnable() {
    SoundSystem::Instance().Play("levelup", SoundLayer::UI);
    // A quick second tap shall not close it unseen.
    LetRest("closeBtn");
}
