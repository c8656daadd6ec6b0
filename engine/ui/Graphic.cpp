/*
 * Works out the colour to draw and fades it by a factor of its own.
 */
#include "engine/ui/Graphic.h"

namespace engine {

Color Graphic::DrawnColor(float alpha) const {
    const Color tinted = color * controlTint;
    return tinted.WithAlpha(tinted.a * alpha * fade_);
}

void Graphic::CrossFadeAlpha(float alpha, float seconds, bool realTime) {
    // Or a fade still running would go on overwriting fade_.
    fading_.Kill();
    if (seconds <= 0 || !ActiveAndEnabled()) {
        fade_ = alpha;
        return;
    }
    fading_ = tween::Value<float>(
        fade_, alpha, seconds, [this](float now) { fade_ = now; }, this);
    fading_.SetEase(Ease::Linear).SetUnscaled(realTime);
}

}  // namespace engine
