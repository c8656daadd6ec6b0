// Sometimes it is day and sometimes night when the player comes home: the picture that lies over the scene takes one
// colour or the other. Its alpha is how strong it is.
#pragma once

#include "engine/scene/SceneObject.h"

class LightControl : public engine::Component {
public:
    // Seen every second time: fireflies, a rainbow.
    engine::Ref<engine::SceneObject> VfxObj;
    engine::Color day{1, 1, 1, 0}, night{0.08f, 0.1f, 0.35f, 0.4f};

    static void Fields(auto&& field) {
        field("VfxObj", &LightControl::VfxObj);
        field("day", &LightControl::day);
        field("night", &LightControl::night);
    }
    void Start() override;
};
