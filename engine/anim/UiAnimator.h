// Moves a panel and the widgets in it as the artists drew it: a window that pops in, a star that lights up. It runs on
// while the battle is stopped, and leaves alone what layouts and code do to the widgets.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/ClipPlayer.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class UiAnimator : public Component {
public:
    // Called with the name of each clip that comes to its end.
    std::function<void(const std::string&)> finished;

    static void Fields(auto&& field) { field("intro", &UiAnimator::intro_); }

    // From the game's art. The widgets flow from where they are into the clip within `blend` seconds. An unknown name
    // changes nothing, and `completed` is called in the next frame. On an inactive panel it begins when that is shown.
    void Play(std::string_view clip, float blend = 0, std::function<void()> completed = {});
    void Play(ClipPtr clip, float blend = 0, std::function<void()> completed = {});
    // All widgets as they were before.
    void Reset();

    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

private:
    // A widget that was moved. Whatever differs from what was last written is somebody else's doing, and the new rest.
    struct Moved {
        struct State {
            Vec2 position;
            Quat rotation;
            Vec3 scale;
            float alpha;
        };
        std::string name;
        Ref<SceneObject> object;
        State rest, written;
        Pose pose, oldPose;
    };
    static Moved::State Read(SceneObject& object);
    static void Write(SceneObject& object, const Moved::State& state);
    void Show();

    std::string intro_;
    ClipPlayer player_;
    std::vector<Moved> moved_;
    float blendLeft_ = 0, blendSeconds_ = 0;
};

// The clips for panels, read when first asked for.
const Clips& PanelClips();

}  // namespace engine
