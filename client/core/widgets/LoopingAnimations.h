// Small movements that never end, to be put on a widget in its layout: <Icon sprite="..."><UI_Flashing/></Icon>. They
// go on while a battle is stopped.
#pragma once

#include "engine/scene/SceneObject.h"

// Swells and shrinks again, three times in two seconds: "tap me".
class UI_AnimateScale : public engine::Component {
public:
    // How much larger it gets.
    float magnitude = 0.5f;

    static void Fields(auto&& field) { field("magnitude", &UI_AnimateScale::magnitude); }
    void Start() override;
    void Update() override;

private:
    engine::Vec3 defaultScale_{1, 1, 1};
};

// Turns round and round: rays behind a prize, a loading mark.
class UI_Animatexuanzhuan : public engine::Component {
public:
    // Degrees in a sixtieth of a second, against the clock; below 0 with it.
    float magnitude = 15;

    static void Fields(auto&& field) { field("magnitude", &UI_Animatexuanzhuan::magnitude); }
    void Start() override;
    void Update() override;
};

// Fades from max to min, so many times a second.
class UI_Flashing : public engine::Component {
public:
    float min = 0, max = 1;
    float frequency = 1;

    static void Fields(auto&& field) {
        field("min", &UI_Flashing::min);
        field("max", &UI_Flashing::max);
        field("frequency", &UI_Flashing::frequency);
    }
    void Update() override;

private:
    float counter_ = 0;
};
