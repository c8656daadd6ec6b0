// The sounds of the fight. The more there are at once, the softer each becomes, and what lies far from the picture is
// not heard.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/audio/Audio.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class FieldSounds : public engine::Component {
public:
    void Play(const std::string& sound, engine::Vec2 at);

    // Goes round as long as this is called in each frame, once for each thing: hammering, somebody at a chest.
    void KeepOn(int thing, engine::Vec2 at, const std::string& sound);

    void Update() override;
    // Sounds outlive a scene, and these would never end.
    void OnDisable() override;

private:
    // Far from the picture nothing is heard.
    static bool Heard(engine::Vec2 at);

    struct Work {
        int thing;
        engine::Audio::Voice voice;
        bool goesOn;
    };
    std::vector<Work> work_;
    std::vector<engine::Audio::Voice> voices_;  // heard now
    std::map<std::string, double> begun_;       // when each was last begun
};
