#include "screens/notices/EffectPanel.h"

#include "engine/anim/ParticleEffect.h"
#include "engine/ui/RectTransform.h"

using namespace engine;

void EffectPanel::OnEvent(const RQFramework::UINotification& released) {
    auto& place = Get<RectTransform>("MouseClick");
    place.SetAnchoredPosition(released.Get<Vec2>());
    for (auto* effect : place.Owner().GetAllInChildren<ParticleEffect>()) effect->Play();
}
