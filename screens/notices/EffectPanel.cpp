/*
 * Plays the effects under MouseClick wherever a notification says the finger was; OnShow first
 * silences all effects below the panel.
 */
#include "screens/notices/EffectPanel.h"

#include "engine/anim/ParticleEffect.h"
#include "engine/ui/RectTransform.h"

using namespace engine;

void EffectPanel::OnShow(const RQFramework::UINotification&) {
    // Effects begin by themselves, but nobody has tapped yet.
    for (auto* effect : Owner().GetAllInChildren<ParticleEffect>()) {
        effect->Stop();
        effect->Clear();
    }
}

void EffectPanel::OnEvent(const RQFramework::UINotification& released) {
    auto& place = Get<RectTransform>("MouseClick");
    // Moved before the effects play, so that they begin at the new place.
    place.SetAnchoredPosition(released.Get<RQFramework::UINotifEnum::UPDATE_CLICK_EFFECT>());
    for (auto* effect : place.Owner().GetAllInChildren<ParticleEffect>()) effect->Play();
}
