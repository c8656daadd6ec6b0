// A piece that moves: a hero who breathes, hops over the board and strikes, or a chest that opens on a panel.
//
//     puppet.Play("attack").Then("idle");
//     puppet.OnEvent("attack", [] { /* the blow lands */ });
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/ArtDrawable.h"
#include "engine/anim/ClipPlayer.h"
#include "engine/anim/PuppetModel.h"
#include "engine/render/Sprite.h"

namespace engine {

class Puppet : public ArtDrawable {
public:
    Color color;
    // See Look.
    float white = 0;
    float grey = 0;
    // Of all clips.
    float speed = 1;

    static void Fields(auto&& field) {
        ArtDrawable::Fields(field);
        field("puppet", &Puppet::name_);
        field("clip", &Puppet::firstClip_);
        field("color", &Puppet::color);
        field("white", &Puppet::white);
        field("grey", &Puppet::grey);
        field("speed", &Puppet::speed);
    }

    // Of the game's art; an unknown name shows nothing.
    void SetPuppet(std::string name);
    const std::string& Name() const { return name_; }
    void SetModel(PuppetModelPtr model);

    // All of these work on inactive objects too, and go on when those are switched on. With an unknown
    // clip the puppet stands still, and `completed` is called in the next frame.
    Puppet& Play(std::string_view clip, bool loops = false, float clipSpeed = 1, std::function<void()> completed = {});
    Puppet& Loop(std::string_view clip, float clipSpeed = 1) { return Play(clip, true, clipSpeed); }
    // Stands there idle; one that is this puppet already isn't disturbed.
    void Stand(const std::string& name) {
        if (name_ == name) return;
        SetPuppet(name);
        Loop("idle");
    }
    // Follows when what was asked for before is through.
    Puppet& Then(std::string_view clip, bool loops = true, float clipSpeed = 1, std::function<void()> completed = {});
    // Stands still at once, or goes there within so many seconds.
    void Rest(float seconds = 0);

    // Empty at rest.
    const std::string& CurrentClip() const;
    // None when there is no such clip.
    std::optional<float> ClipLength(std::string_view clip) const;
    bool HasEvent(std::string_view clip, std::string_view event) const;

    // Called each time a clip comes to an event of this name. One handler a name; an empty one removes it.
    void OnEvent(std::string event, std::function<void()> handler);

    // Another weapon in the hand. Without a picture the bone shows nothing. False when there is no such bone.
    bool SetBoneSprite(std::string_view bone, SpritePtr sprite);

    void Update() override;
    void OnDestroy() override;
    void Draw(Painter& painter, const Affine2& place, float alpha) override;

private:
    // Layouts and copies only set the name, so what it stands for is looked up when it is first needed.
    const PuppetModel& Model() const;
    ClipPtr Find(std::string_view clip) const;
    void Blend(float seconds);
    void WorkOutPoses();

    std::string name_;
    mutable std::string loadedName_;
    std::string firstClip_ = "idle";
    mutable PuppetModelPtr model_;
    mutable std::vector<SpritePtr> sprites_;
    bool begun_ = false;
    ClipPlayer player_;
    std::map<std::string, std::function<void()>, std::less<>> handlers_;

    // As they were last drawn, and as they were when the clip changed: one flows into the other.
    std::vector<Pose> poses_, oldPoses_;
    // Which bones the parts of this clip move.
    ClipPtr posedClip_;
    std::vector<int> posedBones_;
    float blendLeft_ = 0, blendSeconds_ = 0;
};

}  // namespace engine
