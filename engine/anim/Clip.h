// How something moves, as the artists wrote it down: a knight's blow, a panel that pops in. A clip has a few tracks
// for each part it moves, and events at the moments the game waits for, such as the one where the blow lands.
#pragma once

#include <map>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/time/Tween.h"

namespace engine {

// How far a part is from its place at rest.
struct Pose {
    Vec2 move;
    float rotation = 0;  // degrees, counter-clockwise
    Vec2 scale{1, 1};
    float alpha = 1;
};
Pose Lerp(const Pose& from, const Pose& to, float share);

struct Clip {
    struct Key {
        float time, value;
        Ease ease;  // on the way to the next key
    };
    struct Track {
        float& (*value)(Pose& pose);
        std::vector<Key> keys;
        float At(float time) const;
    };
    struct Part {
        std::string name;
        std::vector<Track> tracks;
        Pose At(float time) const;
    };
    struct Event {
        float time;
        std::string name;
    };

    std::string name;
    float length = 0;
    bool loops = false;  // when nobody says otherwise
    std::vector<Part> parts;
    std::vector<Event> events;  // by time

    bool HasEvent(std::string_view event) const;
};

using ClipPtr = std::shared_ptr<const Clip>;
using Clips = std::map<std::string, ClipPtr, std::less<>>;

// None when there is no such clip.
ClipPtr FindClip(const Clips& clips, std::string_view name);

// Throws std::invalid_argument that names the clip and what is wrong with it.
Clips ReadClips(const nlohmann::json& json);

}  // namespace engine
