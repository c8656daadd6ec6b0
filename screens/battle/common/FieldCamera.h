// Looks down on the map. The player moves it with one finger, and nearer or farther with two fingers or the wheel; it
// never loses the map.
#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Component.h"

class FieldCamera : public engine::Component {
public:
    // Half the height of what is seen in his first battle: two areas and the way between them. Later ones begin as near
    // as he left the last.
    static constexpr float MainCameraSize = 26;

    // All that there is to see.
    void SetMap(engine::Rect map);
    void LookAt(engine::Vec2 at);
    // So near that it can't be missed, however much of the map was in view.
    void ComeTo(engine::Vec2 at);
    // The ground under the finger goes with it.
    void Drag(engine::Vec2 fromScreen, engine::Vec2 toScreen);
    // The same under two fingers, of which one stays where it is.
    void Pinch(engine::Vec2 still, engine::Vec2 fromScreen, engine::Vec2 toScreen);
    // Factors below 1 come nearer. What lies under this point of the screen stays there.
    void Zoom(float factor, engine::Vec2 screen);

    void ShowSigns(bool shown);

    engine::Vec2 GroundAt(engine::Vec2 screen) const;
    engine::Vec2 ScreenAt(engine::Vec2 ground) const;
    float Size() const;

    // Between two battles.
    void KeepSize() const;
    void RestoreSize();

    void OnAttached() override;

private:
    void Keep();

    engine::Ref<engine::Camera> camera_;
    engine::Rect map_;
};
