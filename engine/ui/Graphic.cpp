#include "engine/ui/Graphic.h"

#include "engine/scene/World.h"

namespace engine {

Color Graphic::DrawnColor(float alpha) const {
    const Color tinted = color * controlTint;
    return tinted.WithAlpha(tinted.a * alpha * fade_);
}

void Graphic::CrossFadeAlpha(float alpha, float seconds, bool realTime) {
    fading_.Stop();
    if (seconds <= 0 || !ActiveAndEnabled()) {
        fade_ = alpha;
        return;
    }
    fading_ = StartRoutine(Fade(this, alpha, seconds, realTime));
}

Routine Graphic::Fade(Ref<Graphic> graphic, float to, float seconds, bool realTime) {
    const float from = graphic->fade_;
    for (float passed = 0; passed < seconds;) {
        co_await NextFrame();
        if (!graphic) co_return;
        const Clock& clock = World::Current().clock;
        passed += realTime ? clock.UnscaledDeltaTime() : clock.DeltaTime();
        graphic->fade_ = Lerp(from, to, std::min(1.0f, passed / seconds));
    }
}

}  // namespace engine
