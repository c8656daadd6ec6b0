/*
 * Plays clips on a tree of bones and draws their sprites. Play, Then and Rest set up the
 * ClipPlayer; Update moves the time on and calls the handlers; Draw works out a pose for each
 * bone, chains the places from parent to child and paints. Poses are worked out in Draw alone, so
 * Blend starts from what was last drawn. The bones are reached through Model(), which loads them
 * and their sprites after a change of name.
 */
#include "engine/anim/Puppet.h"

#include <cmath>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/render/Painter.h"

namespace engine {
namespace {

constexpr float kBlendSeconds = 0.08f;

struct Placed {
    Affine2 place;
    float alpha;
};

// Scales, then turns, then moves to the bone's place. Turned by 90 degrees at scale 2 by 1, the
// axes become (0, 2) and (-1, 0).
Affine2 PlaceOf(const PuppetModel::Bone& bone, const Pose& pose) {
    const Vec2 scale = pose.scale * bone.scale;
    if (pose.rotation == 0) return {{scale.x, 0}, {0, scale.y}, bone.at + pose.move};
    const float sine = std::sin(Radians(pose.rotation));
    const float cosine = std::cos(Radians(pose.rotation));
    return {{cosine * scale.x, sine * scale.x}, {-sine * scale.y, cosine * scale.y}, bone.at + pose.move};
}

}  // namespace

const PuppetModel& Puppet::Model() const {
    static const PuppetModelPtr nothing = std::make_shared<PuppetModel>();
    if (!model_ || loadedName_ != name_) {
        loadedName_ = name_;
        model_ = name_.empty() ? nullptr : FindPuppetModel(name_);
        if (!model_ && !name_.empty()) log::Warning("there is no puppet \"{}\"", name_);
        if (!model_) model_ = nothing;
        // One entry for each bone, at the same index; Draw and SetBoneSprite count on it.
        sprites_.clear();
        for (const auto& bone : model_->bones) {
            sprites_.push_back(bone.sprite.empty() ? nullptr : Assets::Current().Sprite(bone.sprite));
        }
    }
    return *model_;
}

void Puppet::SetPuppet(std::string name) {
    name_ = std::move(name);
    oldPoses_.clear();
    poses_.clear();
    player_.Stop();
    // Lets Update begin the first clip again, unless Play, Then or Rest comes before it.
    begun_ = false;
}

void Puppet::SetModel(PuppetModelPtr model) {
    SetPuppet(name_);
    loadedName_ = name_;
    model_ = std::move(model);
    // No pictures are looked up for a model given this way: its bones stay bare until
    // SetBoneSprite gives them one. The model must not be null.
    sprites_.assign(model_->bones.size(), nullptr);
}

ClipPtr Puppet::Find(std::string_view clip) const {
    static const ClipPtr still = std::make_shared<Clip>();
    const ClipPtr found = FindClip(Model().clips, clip);
    return found ? found : still;
}

void Puppet::Blend(float seconds) {
    // Amid a blend these are the mixed poses, so a quick change of clips doesn't jump.
    oldPoses_ = poses_;
    blendLeft_ = blendSeconds_ = seconds;
}

Puppet& Puppet::Play(std::string_view clip, bool loops, float clipSpeed, std::function<void()> completed) {
    begun_ = true;
    Blend(kBlendSeconds);
    player_.Play(Find(clip), loops, clipSpeed, std::move(completed));
    return *this;
}

Puppet& Puppet::Then(std::string_view clip, bool loops, float clipSpeed, std::function<void()> completed) {
    begun_ = true;
    // There is no Blend here, so a queued clip takes over at its own pose without easing in.
    player_.PlayNext(Find(clip), loops, clipSpeed, std::move(completed));
    return *this;
}

void Puppet::Rest(float seconds) {
    begun_ = true;
    Blend(seconds);
    player_.Stop();
}

const std::string& Puppet::CurrentClip() const {
    static const std::string none;
    return player_.Current() ? player_.Current()->name : none;
}

std::optional<float> Puppet::ClipLength(std::string_view clip) const {
    const ClipPtr found = FindClip(Model().clips, clip);
    return found ? std::optional(found->length) : std::nullopt;
}

bool Puppet::HasEvent(std::string_view clip, std::string_view event) const {
    return Find(clip)->HasEvent(event);
}

void Puppet::OnEvent(std::string event, std::function<void()> handler) {
    handlers_[std::move(event)] = std::move(handler);
}

bool Puppet::SetBoneSprite(std::string_view bone, SpritePtr sprite) {
    const int index = Model().FindBone(bone);
    if (index < 0) return false;
    sprites_[static_cast<size_t>(index)] = std::move(sprite);
    return true;
}

void Puppet::Update() {
    // The first clip begins only if nothing else was asked for. It starts at a sixteenth that
    // depends on the id: 20 gives 4/16, a quarter of the way in.
    if (!std::exchange(begun_, true) && !firstClip_.empty()) {
        player_.Play(Find(firstClip_), true);
        // A crowd that breathes in step looks like one machine.
        player_.SkipTo(static_cast<float>(InstanceId() % 16) / 16);
    }
    const float seconds = FrameSeconds() * speed;
    blendLeft_ = std::max(0.0f, blendLeft_ - seconds);
    player_.Advance(seconds, [this](const std::string& event) {
        const auto handler = handlers_.find(event);
        if (handler == handlers_.end() || !handler->second) return;
        // It may replace itself.
        const auto call = handler->second;
        call();
    });
}

void Puppet::OnDestroy() {
    player_.Stop();
    handlers_.clear();
}

void Puppet::WorkOutPoses() {
    const PuppetModel& model = Model();
    poses_.assign(model.bones.size(), Pose{});
    if (const ClipPtr& clip = player_.Current()) {
        if (posedClip_ != clip || posedBones_.size() != clip->parts.size()) {
            posedClip_ = clip;
            posedBones_.clear();
            for (const auto& part : clip->parts) posedBones_.push_back(model.FindBone(part.name));
        }
        for (size_t i = 0; i < posedBones_.size(); ++i) {
            // A part that names no bone has -1 and is passed over; bones without a part keep the
            // resting pose.
            if (posedBones_[i] >= 0) poses_[static_cast<size_t>(posedBones_[i])] = clip->parts[i].At(player_.Time());
        }
    }
    // The sizes differ when nothing was drawn before the change; then there is nothing to flow
    // from.
    if (blendLeft_ <= 0 || oldPoses_.size() != poses_.size()) return;
    for (size_t i = 0; i < poses_.size(); ++i) {
        // This is the share of the old pose: with 0.06 of 0.08 seconds left it is 0.75, and it
        // falls to 0.
        poses_[i] = Lerp(poses_[i], oldPoses_[i], blendLeft_ / blendSeconds_);
    }
}

void Puppet::Draw(Painter& painter, const Affine2& place, float alpha) {
    WorkOutPoses();
    const PuppetModel& model = Model();
    const float size = 1 / ArtPerUnit();
    static std::vector<Placed> placed;
    placed.clear();
    for (size_t i = 0; i < model.bones.size(); ++i) {
        const auto& bone = model.bones[i];
        // Parents stand earlier in the list, so theirs is already placed. Alpha is passed down:
        // 0.5 for the puppet and 0.5 for the parent's pose leave a child at most 0.25.
        const Placed parent = bone.parent < 0 ? Placed{place * Affine2{{size, 0}, {0, size}, {}}, alpha * color.a}
                                              : placed[static_cast<size_t>(bone.parent)];
        placed.push_back({parent.place * PlaceOf(bone, poses_[i]), parent.alpha * poses_[i].alpha});
    }
    for (const int index : model.drawOrder) {
        const auto i = static_cast<size_t>(index);
        const Sprite* sprite = sprites_[i].get();
        if (!sprite || placed[i].alpha <= 0) continue;
        // The tint's alpha counts for this bone alone and isn't handed on to its children.
        Look look{(color * model.bones[i].tint).WithAlpha(placed[i].alpha * model.bones[i].tint.a), white, grey};
        painter.Draw(placed[i].place, sprite->Area(), *sprite, look);
    }
}

}  // namespace engine
