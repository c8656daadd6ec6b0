/*
 * Moves the parts of a panel by clips, on top of where other code puts them. Play notes a part's
 * state as its rest, Show writes rest and pose together, and Update advances the player by
 * unscaled time and shows again. What was last written is kept too, so a value that differs from
 * it was set by others and is respected. Reset gives the rest back, also when the object is
 * switched off.
 */
#include "engine/anim/UiAnimator.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

// What a clip calls the animated object itself.
constexpr std::string_view kSelf = ".";

// Takes over a value that others have set since the last Show. Rest 10 with a move of 2 was
// written as 12: finding 12 keeps the rest at 10, finding 30 makes it 30.
template <class T>
void Follow(T& rest, const T& written, const T& now) {
    if (!(now == written)) rest = now;
}

}  // namespace

const Clips& PanelClips() {
    static const Clips clips = [] {
        try {
            return ReadClips(nlohmann::json::parse(ReadFile(AssetFile("panelClips.json"))));
        } catch (...) {
            log::CaughtException("panelClips.json");
            return Clips{};
        }
    }();
    return clips;
}

UiAnimator::Moved::State UiAnimator::Read(SceneObject& object) {
    const Transform& place = object.transform();
    const RectTransform* rect = RectTransform::Of(object);
    const CanvasGroup* group = object.Get<CanvasGroup>();
    return {rect ? rect->AnchoredPosition() : place.LocalPosition().XY(), place.LocalRotation(), place.LocalScale(),
            group ? group->alpha : 1};
}

void UiAnimator::Write(SceneObject& object, const Moved::State& state) {
    Transform& place = object.transform();
    if (RectTransform* rect = RectTransform::Of(object)) {
        rect->SetAnchoredPosition(state.position);
    } else {
        place.SetLocalPosition({state.position.x, state.position.y, place.LocalPosition().z});
    }
    place.SetLocalRotation(state.rotation);
    place.SetLocalScale(state.scale);
    if (CanvasGroup* group = object.Get<CanvasGroup>()) {
        group->alpha = state.alpha;
    } else if (state.alpha < 1) {
        // A group is added only once something has to fade, so parts that stay opaque get none.
        object.Add<CanvasGroup>().alpha = state.alpha;
    }
}

void UiAnimator::Play(std::string_view clip, float blend, std::function<void()> completed) {
    if (ClipPtr found = FindClip(PanelClips(), clip)) return Play(std::move(found), blend, std::move(completed));
    if (!clip.empty()) log::Warning("panels have no clip \"{}\"", clip);
    // An unknown clip still completes, so that what waits for it goes on, but by way of a tween
    // and without calling finished.
    if (completed) tween::After(0, std::move(completed)).SetUnscaled().SetTarget(*this);
}

void UiAnimator::Play(ClipPtr clip, float blend, std::function<void()> completed) {
    for (const auto& part : clip->parts) {
        // A known part keeps its rest; read again now, its moved state would be taken for it.
        // Parts of earlier clips stay in the list, and Show brings them back to rest.
        if (std::any_of(moved_.begin(), moved_.end(), [&](const Moved& one) { return one.name == part.name; }))
            continue;
        SceneObject* object = part.name == kSelf ? &Owner() : Owner().Find(part.name);
        if (!object) continue;
        const auto state = Read(*object);
        moved_.push_back({part.name, object, state, state, {}, {}});
    }
    for (Moved& moved : moved_) moved.oldPose = moved.pose;
    blendLeft_ = blendSeconds_ = blend;
    // The name is copied, since completed may play another clip before finished gets it.
    player_.Play(clip, clip->loops, 1, [this, name = clip->name, completed = std::move(completed)] {
        if (completed) completed();
        if (finished) finished(name);
    });
    // Puts on the first pose at once, not only at the next Update.
    Show();
}

void UiAnimator::Show() {
    const ClipPtr& clip = player_.Current();
    if (!clip) return;
    for (Moved& moved : moved_) {
        if (!moved.object) continue;
        const auto part = std::find_if(clip->parts.begin(), clip->parts.end(),
                                       [&](const Clip::Part& one) { return one.name == moved.name; });
        moved.pose = part == clip->parts.end() ? Pose{} : part->At(player_.Time());
        if (blendLeft_ > 0) moved.pose = Lerp(moved.pose, moved.oldPose, blendLeft_ / blendSeconds_);

        const auto now = Read(*moved.object);
        Follow(moved.rest.position, moved.written.position, now.position);
        Follow(moved.rest.rotation, moved.written.rotation, now.rotation);
        Follow(moved.rest.scale, moved.written.scale, now.scale);
        Follow(moved.rest.alpha, moved.written.alpha, now.alpha);
        const Pose& pose = moved.pose;
        Write(*moved.object, {moved.rest.position + pose.move, moved.rest.rotation * Quat::Euler({0, 0, pose.rotation}),
                              moved.rest.scale * Vec3{pose.scale.x, pose.scale.y, 1}, moved.rest.alpha * pose.alpha});
        // Read back rather than kept as given: Follow compares exactly, and the getters may not
        // return the very numbers that were set.
        moved.written = Read(*moved.object);
    }
}

void UiAnimator::Reset() {
    for (const Moved& moved : std::exchange(moved_, {})) {
        if (!moved.object) continue;
        auto state = Read(*moved.object);
        // Each value goes back only if it is still the one written here; what others have set
        // since stays.
        if (state.position == moved.written.position) state.position = moved.rest.position;
        if (state.rotation == moved.written.rotation) state.rotation = moved.rest.rotation;
        if (state.scale == moved.written.scale) state.scale = moved.rest.scale;
        if (state.alpha == moved.written.alpha) state.alpha = moved.rest.alpha;
        Write(*moved.object, state);
    }
    player_.Stop();
}

void UiAnimator::OnEnable() {
    // A clip that was played while the object was off goes before the intro.
    if (!player_.Current() && !intro_.empty()) Play(intro_);
}

void UiAnimator::OnDisable() {
    Reset();
}

void UiAnimator::Update() {
    if (!player_.Current()) return;
    const float seconds = World::Current().clock.UnscaledDeltaTime();
    // Asked before Advance, because the step that ends a clip or a blend has to be shown as well.
    // Asked after it, the last pose would be missing.
    const bool moving = player_.Running() || blendLeft_ > 0;
    blendLeft_ = std::max(0.0f, blendLeft_ - seconds);
    player_.Advance(seconds, {});
    if (moving) Show();
}

}  // namespace engine
