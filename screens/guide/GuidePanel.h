// The finger of the tutorial and of the first errands: it taps on what the player shall tap next, wherever that moves,
// with a word beside it. It hides while its target can't be seen, and never takes a touch.
#pragma once

#include "client/core/UIView.h"

class GuidePanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void LateUpdate() override;

private:
    void Say(const std::string& hint, engine::Vec2 at, float side);
    const engine::SceneObject* Errand();

    std::string hint_;
    engine::Ref<engine::SceneObject> errand_;
    double nextLook_ = 0;
};
