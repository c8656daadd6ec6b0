// What is heard from when this is shown on, until something else is played.
#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

class SceneMusic : public engine::Component {
public:
    std::string piece;

    static void Fields(auto&& field) { field("piece", &SceneMusic::piece); }
    void OnEnable() override;
};
