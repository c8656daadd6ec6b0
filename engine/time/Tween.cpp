/*
 * Changes values over time. Each frame Tweens::Step adds the frame's delta to every standing tween
 * and calls Show, which turns the time into a turn and an eased share and hands that share to the
 * change function. A Line is a tween made of other tweens: it has no change function and gives
 * each step the time since that step's start. Handles, the running list and Lines share one State,
 * so a setter takes effect at the next Show.
 */
#include "engine/time/Tween.h"

#include <cmath>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/RectTransform.h"

namespace engine {
namespace {

// Four arcs that each end at 1. The steepness is 2.75 squared, so the first arc reaches 1 at t =
// 1/2.75. The second is lowest at 1.5/2.75 with 0.75, and at 2/2.75 it is back at 0.25 + 0.75 = 1.
float BounceOut(float t) {
    constexpr float steepness = 7.5625f;
    if (t < 1 / 2.75f) return steepness * t * t;
    if (t < 2 / 2.75f) return t -= 1.5f / 2.75f, steepness * t * t + 0.75f;
    if (t < 2.5f / 2.75f) return t -= 2.25f / 2.75f, steepness * t * t + 0.9375f;
    return t -= 2.625f / 2.75f, steepness * t * t + 0.984375f;
}

// The In form of each family; the others are made of it.
float EaseIn(int family, float t) {
    switch (family) {
        case 0:
            return 1 - std::cos(t * kPi / 2);
        case 1:
            return t * t;
        case 2:
            return t * t * t;
        case 3:
            // Dips below 0 before it rises: at t = 0.5 it gives 0.25 * (1.35079 - 1.70158), about
            // -0.088. Change functions therefore have to bear shares outside 0 to 1.
            return t * t * (2.70158f * t - 1.70158f);
        case 4:
            return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * kPi / 0.3f);
        default:
            return 1 - BounceOut(1 - t);
    }
}

}  // namespace

// Relies on the order of the Ease values: from 1 on, each family takes three in a row, In, Out and
// both. Value 5 is number 4, so family 1 in its Out form, and a share of 0.5 gives 1 - 0.25 =
// 0.75. The ends are exactly 0 and 1 for every ease.
float Eased(Ease ease, float share) {
    if (share <= 0) return 0;
    if (share >= 1) return 1;
    if (ease == Ease::Linear) return share;
    const int number = static_cast<int>(ease) - 1;
    const int family = number / 3;
    switch (number % 3) {
        case 0:
            return EaseIn(family, share);
        case 1:
            return 1 - EaseIn(family, 1 - share);
        default:
            return share < 0.5f ? EaseIn(family, share * 2) / 2 : 1 - EaseIn(family, 2 - share * 2) / 2;
    }
}

struct Tween::State {
    struct Step {
        float start;
        std::shared_ptr<State> tween;
    };

    // Gets the eased share; empty for a Line and for tween::After.
    std::function<void(float)> change;
    std::vector<Step> steps;  // of a Line
    // Where the next joined step begins, in seconds from the start of the Line.
    float lastStart = 0;

    float seconds = 0;
    float delay = 0;
    int loops = 1;
    bool yoyo = false;
    // Read only by Tweens::Step, so inside a Line the Line's own setting counts, not that of the
    // step.
    bool unscaled = false;
    Ease ease = Ease::OutQuad;
    Ref<Object> subject, target;
    std::function<void()> completed, killed;

    int64_t createdFrame = 0;
    double elapsed = 0;
    // How many turns of a Line have been played to their end and rewound.
    int loop = 0;
    bool over = false;
    // Set once a Line holds this tween: the Line then moves it, and Tweens drops it from its list.
    bool inLine = false;

    bool Orphaned() const { return subject.Ended() || target.Ended(); }
    bool Concerns(const Object& object) const {
        if (over) return false;
        if ((subject == &object) || (target == &object)) return true;
        for (const Step& step : steps) {
            if (step.tween->Concerns(object)) return true;
        }
        return false;
    }

    // Marks itself over first, so a callback that kills it again changes nothing. The steps go
    // before its own callback, which is left out when the subject or target has ended.
    void Kill() {
        if (std::exchange(over, true)) return;
        for (size_t i = 0; i < steps.size(); ++i) steps[i].tween->Kill();
        if (killed && !Orphaned()) killed();
    }

    // Shows the last moment before finishing, so values land where they would have and the steps
    // of a Line complete too. An endless tween has no last moment and is killed instead.
    void Complete() {
        if (over) return;
        if (loops < 0) return Kill();
        Show(delay + static_cast<double>(seconds) * loops);
        if (!over) Finish();
    }

    // The kill callback follows completion too, so it suits cleaning up in either case. Orphaned
    // is asked after completed(), which may have ended the subject.
    void Finish() {
        if (std::exchange(over, true)) return;
        if (completed) completed();
        if (killed && !Orphaned()) killed();
    }

    // Shows how things are so long after it began.
    void Show(double time) {
        if (over) return;
        if (Orphaned()) {
            over = true;
            return;
        }
        // With a delay of 1, 2 seconds a turn and 3 loops, time 6 gives running 5 and turns 2.5:
        // turn 2, 1 second within it, share 0.5. From time 7 on it has ended and stays at the full
        // length of turn 2.
        const double running = time - delay;
        if (running < 0) return;
        // Sums of frames may miss the end by a hair.
        const double turns = seconds > 0 ? (running + 1e-6) / seconds : loops;
        const bool end = loops >= 0 && turns >= loops;
        const int turn = end ? loops - 1 : static_cast<int>(turns);
        // The slack above may count a turn as begun a hair early, which would make this negative.
        const double within = end ? seconds : std::max(0.0, running - static_cast<double>(turn) * seconds);

        if (change) {
            const float share = seconds > 0 ? static_cast<float>(within / seconds) : 1;
            // Odd turns run backwards, so a yoyo of 2 loops ends at share 0, where it began.
            change(Eased(ease, yoyo && turn % 2 == 1 ? 1 - share : share));
        }
        // Turns that passed since the last call are each played to their end, so that no step's
        // callback is skipped in a long frame. What a change function remembers is not reset by
        // Rewind: a move in a Line starts every turn from the place it read in the first.
        for (; loop < turn && !over; ++loop) {
            ShowSteps(seconds);
            for (const Step& step : steps) step.tween->Rewind();
        }
        ShowSteps(within);
        if (end && !over) Finish();
    }

    // Steps already over return at once from Show. The Line's own end is tested before each step,
    // because a callback may kill the Line.
    void ShowSteps(double time) {
        for (size_t i = 0; i < steps.size() && !over; ++i) {
            if (time + 1e-6 >= steps[i].start) steps[i].tween->Show(std::max(0.0, time - steps[i].start));
        }
    }

    void Rewind() {
        over = false;
        loop = 0;
        for (const Step& step : steps) step.tween->Rewind();
    }

    // Callbacks may hold handles to their own tween.
    void Forget() {
        change = nullptr;
        completed = killed = nullptr;
        for (const Step& step : std::exchange(steps, {})) step.tween->Forget();
    }
};

// All tweens of the current world.
class Tweens {
public:
    using State = Tween::State;

    // They live as long as the world whose frames move them.
    static std::shared_ptr<Tweens> Here(bool create = false) {
        static std::weak_ptr<Tweens> current;
        auto tweens = current.lock();
        if (!tweens && create) {
            current = tweens = std::make_shared<Tweens>();
            World::Current().AddFrameWork([tweens] { tweens->Step(); });
        }
        return tweens;
    }

    ~Tweens() {
        for (const auto& tween : std::exchange(running_, {})) tween->Forget();
    }

    void Add(std::shared_ptr<State> tween) {
        tween->createdFrame = World::Current().clock.Frame();
        running_.push_back(std::move(tween));
    }

    void Step() {
        const Clock& clock = World::Current().clock;
        // What is started meanwhile begins in the next frame.
        const size_t count = running_.size();
        for (size_t i = 0; i < count; ++i) {
            // A copy of the pointer: a callback may start tweens and make the list move its
            // entries.
            const auto tween = running_[i];
            if (tween->over || tween->inLine) continue;
            // In the frame it was created in, a tween is shown at time 0, since that frame's delta
            // had passed before it began.
            if (tween->createdFrame != clock.Frame()) {
                tween->elapsed += tween->unscaled ? clock.UnscaledDeltaTime() : clock.DeltaTime();
            }
            Guarded(*tween, [&] { tween->Show(tween->elapsed); });
        }
        std::vector<std::shared_ptr<State>> ended;
        // Steps of a Line leave the list but keep their callbacks, which the Line still needs. The
        // others are cleared only after the list is whole again, as what they held may act on it
        // when destroyed.
        std::erase_if(running_, [&](auto& tween) {
            if (tween->over && !tween->inLine) ended.push_back(tween);
            return tween->over || tween->inLine;
        });
        for (const auto& tween : ended) tween->Forget();
    }

    // Goes over a copy, since visits may start or end tweens; each is tested again when its turn
    // comes. Steps are not visited by themselves, only through their Line.
    template <class Visit>
    static void ForEach(Visit&& visit) {
        const auto tweens = Here();
        if (!tweens) return;
        const auto snapshot = tweens->running_;
        for (const auto& tween : snapshot) {
            if (!tween->over && !tween->inLine) Guarded(*tween, [&] { visit(*tween); });
        }
    }

private:
    // A tween that throws is ended without its callbacks, and the rest go on.
    static void Guarded(State& tween, const std::function<void()>& call) {
        try {
            call();
        } catch (...) {
            tween.over = true;
            log::CaughtException("tween");
        }
    }

    std::vector<std::shared_ptr<State>> running_;
};

struct TweenAccess {
    template <class T = Tween>
    static T Start(float seconds, std::function<void(float)> change, Object* subject) {
        auto state = std::make_shared<Tween::State>();
        state->seconds = std::max(0.0f, seconds);
        state->change = std::move(change);
        state->subject = subject;
        // Listed at once, so a tween runs without anyone keeping its handle.
        Tweens::Here(true)->Add(state);
        return T(std::move(state));
    }
};

Tween& Tween::SetEase(Ease ease) {
    state_->ease = ease;
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    state_->delay = std::max(0.0f, seconds);
    return *this;
}

// Zero counts as one. A Line has no length until it has steps, so ask for endless loops after
// adding them; before that the result is a single turn.
Tween& Tween::SetLoops(int times, bool yoyo) {
    // One that takes no time can't go on forever.
    state_->loops = times < 0 && state_->seconds > 0 ? kForever : std::max(1, times);
    state_->yoyo = yoyo;
    return *this;
}

Tween& Tween::SetUnscaled(bool unscaled) {
    state_->unscaled = unscaled;
    return *this;
}

Tween& Tween::SetTarget(Object& target) {
    state_->target = target;
    return *this;
}

Tween& Tween::OnComplete(std::function<void()> call) {
    state_->completed = std::move(call);
    return *this;
}

Tween& Tween::OnKill(std::function<void()> call) {
    state_->killed = std::move(call);
    return *this;
}

bool Tween::Running() const {
    return state_ && !state_->over && !state_->Orphaned();
}

void Tween::Kill() const {
    // The copy keeps the state alive should a callback destroy this handle.
    if (const auto state = state_) state->Kill();
}

void Tween::Complete() const {
    if (const auto state = state_) state->Complete();
}

// Begins where the Line ends so far, which is after its longest step and not always after the last
// one added.
TweenLine& TweenLine::Append(const Tween& next) {
    state_->lastStart = state_->seconds;
    return Join(next);
}

// Begins together with the step before it. After Append of 2 and then 3 seconds, a joined step
// starts at 2; with a delay of 0.5 and 1 second it ends at 3.5, and the Line stays 5 long. Delay
// and loops are read here, so set them before joining.
TweenLine& TweenLine::Join(const Tween& beside) {
    State& step = *beside.state_;
    step.inLine = true;
    // A step that never ended would keep all after it waiting.
    if (step.loops < 0) step.loops = 1;
    state_->steps.push_back({state_->lastStart, beside.state_});
    state_->seconds = std::max(state_->seconds, state_->lastStart + step.delay + step.seconds * step.loops);
    return *this;
}

// Moves the start for Join as well: what is joined after a Wait begins after the pause, not beside
// the step before it.
TweenLine& TweenLine::Wait(float seconds) {
    state_->lastStart = state_->seconds += std::max(0.0f, seconds);
    return *this;
}

TweenLine& TweenLine::Call(std::function<void()> call) {
    return Append(tween::After(0, std::move(call)));
}

namespace tween {
namespace {

// From what `read` gives when the tween's turn comes.
template <class Read, class Write, class T>
Tween Change(SceneObject& object, T to, float seconds, Read read, Write write) {
    return Run(
        seconds,
        [ref = Ref<SceneObject>(object), to, read, write, from = T{}, begun = false](float share) mutable {
            // The reference is not tested here, because the object is the tween's subject and Show
            // returns before calling this once it has ended.
            Transform& place = ref->transform();
            // Read at the first showing, after the delay and any earlier steps, so moves in a Line
            // go on from one another.
            if (!std::exchange(begun, true)) from = read(place);
            write(place, Lerp(from, to, share));
        },
        &object);
}

// Only x or y; the others may go their own way meanwhile.
Tween MoveLocalAlong(float Vec3::* axis, SceneObject& object, float to, float seconds) {
    return Change(
        object, to, seconds, [=](Transform& place) { return place.LocalPosition().*axis; },
        [=](Transform& place, float value) {
            Vec3 position = place.LocalPosition();
            position.*axis = value;
            place.SetLocalPosition(position);
        });
}

}  // namespace

Tween Run(float seconds, std::function<void(float)> change, Object* subject) {
    return TweenAccess::Start(seconds, std::move(change), subject);
}

// Has no subject, so it goes off whatever else has ended, and KillAll for an object finds it only
// after SetTarget.
Tween After(float seconds, std::function<void()> call) {
    return Run(seconds, {}).OnComplete(std::move(call));
}

// Fill it before the next Tweens::Step: while it has no length, its first showing ends it.
TweenLine Line() {
    return TweenAccess::Start<TweenLine>(0, {}, nullptr);
}

Tween Move(SceneObject& object, Vec3 to, float seconds) {
    return Change(object, to, seconds, std::mem_fn(&Transform::Position), std::mem_fn(&Transform::SetPosition));
}

Tween MoveLocal(SceneObject& object, Vec3 to, float seconds) {
    return Change(object, to, seconds, std::mem_fn(&Transform::LocalPosition),
                  std::mem_fn(&Transform::SetLocalPosition));
}

Tween MoveLocalX(SceneObject& object, float to, float seconds) {
    return MoveLocalAlong(&Vec3::x, object, to, seconds);
}

Tween MoveLocalY(SceneObject& object, float to, float seconds) {
    return MoveLocalAlong(&Vec3::y, object, to, seconds);
}

Tween MoveAnchored(RectTransform& widget, Vec2 to, float seconds) {
    return Change(
        widget.Owner(), to, seconds, [&widget](Transform&) { return widget.AnchoredPosition(); },
        [&widget](Transform&, Vec2 value) { widget.SetAnchoredPosition(value); });
}

// Takes y anew at each write, so another tween may move it meanwhile.
Tween MoveAnchoredX(RectTransform& widget, float to, float seconds) {
    return Change(
        widget.Owner(), to, seconds, [&widget](Transform&) { return widget.AnchoredPosition().x; },
        [&widget](Transform&, float x) { widget.SetAnchoredPosition({x, widget.AnchoredPosition().y}); });
}

Tween Scale(SceneObject& object, Vec3 to, float seconds) {
    return Change(object, to, seconds, std::mem_fn(&Transform::LocalScale), std::mem_fn(&Transform::SetLocalScale));
}

Tween Scale(SceneObject& object, float to, float seconds) {
    return Scale(object, Vec3{to, to, to}, seconds);
}

// Goes angle by angle, not by the shortest way: from 350 to 10 it passes 180 at half its share.
Tween Rotate(SceneObject& object, Vec3 to, float seconds) {
    return Change(
        object, to, seconds, [](Transform& place) { return place.LocalRotation().EulerAngles(); },
        std::mem_fn(&Transform::SetLocalEuler));
}

Tween ShakeRotation(SceneObject& object, Vec3 degrees, float seconds, int vibrations) {
    return Run(
               seconds,
               [ref = Ref<SceneObject>(object), degrees, seconds, vibrations, rest = Quat{},
                begun = false](float share) mutable {
                   Transform& place = ref->transform();
                   if (!std::exchange(begun, true)) rest = place.LocalRotation();
                   // Whole waves over the full time, at least half a one. With 10 vibrations and
                   // 0.5 seconds it is 2.5 waves, so a share of 0.1 is the first peak, at a
                   // strength of 0.9. The factor 1 - share fades it out, which brings the object
                   // back to rest at the end.
                   const float swings = std::max(1.0f, static_cast<float>(vibrations) * seconds) / 2;
                   const float strength = std::sin(share * swings * 2 * kPi) * (1 - share);
                   place.SetLocalRotation(rest * Quat::Euler(degrees * strength));
               },
               &object)
        .SetEase(Ease::Linear);
}

bool Any(const Object& target) {
    bool any = false;
    Tweens::ForEach([&](const auto& tween) { any = any || tween.Concerns(target); });
    return any;
}

// A Line goes as a whole when even one of its steps concerns the target.
void KillAll(const Object& target) {
    Tweens::ForEach([&](auto& tween) {
        if (tween.Concerns(target)) tween.Kill();
    });
}

void CompleteAll(const Object& target) {
    Tweens::ForEach([&](auto& tween) {
        if (tween.Concerns(target)) tween.Complete();
    });
}

// Tweens started by the callbacks meanwhile are not among those visited and go on.
void KillAll() {
    Tweens::ForEach([](auto& tween) { tween.Kill(); });
}

// Endless tweens are killed by this, as in Complete.
void CompleteAll() {
    Tweens::ForEach([](auto& tween) { tween.Complete(); });
}

}  // namespace tween
}  // namespace engine
