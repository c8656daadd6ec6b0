// Something that changes smoothly from what it is to what it shall be: a card that slides to the hand, a number that
// rises and fades. It runs by itself, ends when its object does, and can be stopped at any time.
//
//     tween::Move(card, home, 0.3f).SetEase(Ease::OutQuad).OnComplete([] { ... });
//     tween::Line().Append(tween::Scale(gem, 1.2f, 0.1f)).Wait(0.3f).Append(tween::Scale(gem, 1, 0.1f));
#pragma once

#include <array>
#include <functional>
#include <memory>
#include <type_traits>

#include "engine/base/Math.h"
#include "engine/scene/Ref.h"

namespace engine {

class RectTransform;
class SceneObject;

// In begins slowly, Out ends slowly. Back and Elastic shoot past the goal before they settle.
enum class Ease : uint8_t {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
};

constexpr auto EnumNames(Ease) {
    return std::array{"linear",     "inSine",       "outSine",    "inOutSine", "inQuad",     "outQuad",   "inOutQuad",
                      "inCubic",    "outCubic",     "inOutCubic", "inBack",    "outBack",    "inOutBack", "inElastic",
                      "outElastic", "inOutElastic", "inBounce",   "outBounce", "inOutBounce"};
}

// How far the change is when this share (0..1) of the time has passed.
float Eased(Ease ease, float share);

// A handle to a running tween. Settings are made before its first frame.
class Tween {
public:
    static constexpr int kForever = -1;

    Tween() = default;

    // OutQuad when not set.
    Tween& SetEase(Ease ease);
    Tween& SetDelay(float seconds);
    // Plays it this often, or kForever; yoyo goes back every second time. A Line always begins anew.
    Tween& SetLoops(int times, bool yoyo = false);
    // Runs on through pauses and at its own speed in fast battles.
    Tween& SetUnscaled(bool unscaled = true);
    // Ends silently with this object too, and is found by it, as by the object it moves.
    Tween& SetTarget(Object& target);
    Tween& OnComplete(std::function<void()> call);
    // After OnComplete, and when it is killed before; not when its object has ended.
    Tween& OnKill(std::function<void()> call);

    bool Running() const;
    // Stops it where it is.
    void Kill() const;
    // Jumps to its end and calls OnComplete. One that goes on forever just stops.
    void Complete() const;

protected:
    struct State;
    friend class Tweens;
    friend class TweenLine;
    friend struct TweenAccess;
    explicit Tween(std::shared_ptr<State> state) : state_(std::move(state)) {}

    std::shared_ptr<State> state_;
};

// Tweens one after the other or side by side. Its steps run on its own clock, whatever theirs was set to.
class TweenLine : public Tween {
public:
    TweenLine& Append(const Tween& next);
    // Begins together with the one appended last.
    TweenLine& Join(const Tween& beside);
    TweenLine& Wait(float seconds);
    TweenLine& Call(std::function<void()> call);

private:
    friend struct TweenAccess;
    using Tween::Tween;
};

namespace tween {

// The general form: `change` gets the eased share of the way, 0 at the start and 1 at the end. With a subject it
// ends when that does.
Tween Run(float seconds, std::function<void(float)> change, Object* subject = nullptr);

// Any value that Lerp knows.
template <class T>
Tween Value(T from, T to, float seconds, std::function<void(T)> write, Object* subject = nullptr) {
    return Run(seconds, [from, to, write = std::move(write)](float share) { write(Lerp(from, to, share)); }, subject);
}

// Calls once after so many seconds; Tween::Kill cancels it.
Tween After(float seconds, std::function<void()> call);

TweenLine Line();

// Each starts from where the object is when its turn comes.
Tween Move(SceneObject& object, Vec3 to, float seconds);
Tween MoveLocal(SceneObject& object, Vec3 to, float seconds);
Tween MoveLocalX(SceneObject& object, float to, float seconds);
Tween MoveLocalY(SceneObject& object, float to, float seconds);
// Of a widget: keeps to its anchors.
Tween MoveAnchored(RectTransform& widget, Vec2 to, float seconds);
Tween MoveAnchoredX(RectTransform& widget, float to, float seconds);
Tween Scale(SceneObject& object, Vec3 to, float seconds);
Tween Scale(SceneObject& object, float to, float seconds);
// Euler degrees, the shorter or longer way, as the numbers say.
Tween Rotate(SceneObject& object, Vec3 to, float seconds);
// Swings to both sides by these degrees, less and less, and ends as it began.
Tween ShakeRotation(SceneObject& object, Vec3 degrees, float seconds, int vibrations = 10);

// Fades a picture, a text, or a group of widgets: anything with a public `color` or `alpha`.
template <class T>
Tween Fade(T& component, float to, float seconds) {
    const auto alpha = [](T& faded) -> float& {
        if constexpr (requires { faded.color.a; }) {
            return faded.color.a;
        } else {
            return faded.alpha;
        }
    };
    return Run(
        seconds,
        [ref = Ref<T>(component), alpha, to, from = 0.0f, begun = false](float share) mutable {
            if (!std::exchange(begun, true)) from = alpha(*ref);
            alpha(*ref) = Lerp(from, to, share);
        },
        &component);
}

// All that move this object, or were tagged with it. A component is a target of its own: ending a card's moves leaves
// the fading of its picture alone.
bool Any(const Object& target);
void KillAll(const Object& target);
void CompleteAll(const Object& target);
// Every tween there is.
void KillAll();
void CompleteAll();

}  // namespace tween
}  // namespace engine
