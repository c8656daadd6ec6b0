// The sounds of the fight. The more there are at once, the softer each becomes, and what lies far from the picture is
// not heard.
#pragma once

#include <string>

#include "engine/audio/AudioSource.h"
#include "engine/base/Math.h"

class FieldSounds : public engine::Component {
public:
    void Play(const std::string& sound, engine::Vec2 at);

    void OnAttached() override;

private:
    engine::Ref<engine::AudioSource> source_;
};
