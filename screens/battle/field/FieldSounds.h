// The sounds of the fight. The more there are at once, the softer each becomes, and what lies far from the picture is
// not heard.
#pragma once

#include <string>
#include <vector>

#include "engine/audio/Audio.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class FieldSounds : public engine::Component {
public:
    void Play(const std::string& sound, engine::Vec2 at);

    void Update() override;

private:
    std::vector<engine::Audio::Voice> voices_;  // heard now
};
