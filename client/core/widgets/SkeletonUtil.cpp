/*
 * Lets a figure flash white through its white value, which is also the mark that a flash still
 * runs. Splash tries a puppet first and a sprite only when there is no puppet.
 */
#include "client/core/widgets/SkeletonUtil.h"

#include "engine/anim/Puppet.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/time/Tween.h"

namespace RQFramework::SkeletonUtil {
namespace {

constexpr float kWhitest = 0.7f, kSeconds = 0.4f;
// Quickly white and slowly back.
constexpr float kRise = 1.0f / 3;

template <class Figure>
bool Flash(const engine::SceneObject& object) {
    auto* const figure = object.GetInChildren<Figure>();
    if (!figure) return false;
    // True here as well, or Splash would go on to a sprite while the puppet flashes.
    if (figure->white > 0) return true;
    figure->white = 0.1f;
    const auto write = [figure = engine::Ref<Figure>(figure)](float share) {
        // Rises for the first third and falls for the rest: at 1/6 of the time it is 0.35, at 1/3
        // it is 0.7, at 2/3 it is 0.35 again, and at the end 0.
        figure->white = kWhitest * (share < kRise ? share / kRise : (1 - share) / (1 - kRise));
    };
    // A flash that is cut short leaves nobody white.
    engine::tween::Run(kSeconds, write, figure).SetEase(engine::Ease::Linear).OnKill([write] { write(1); });
    return true;
}

}  // namespace

void Splash(const engine::SceneObject& object) {
    Flash<engine::Puppet>(object) || Flash<engine::SpriteRenderer>(object);
}

}  // namespace RQFramework::SkeletonUtil
