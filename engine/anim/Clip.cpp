/*
 * Reads clips from JSON and works out how a part stands at a given time. ReadClips builds each
 * clip with ReadClip and ReadTrack, which ties a track's name to the member of Pose it changes.
 * Later Part::At starts from the pose at rest and has each track write its value through that tie,
 * so members without a track stay at rest.
 */
#include "engine/anim/Clip.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/base/Text.h"

namespace engine {
namespace {

Clip::Track ReadTrack(const std::string& name, const nlohmann::json& json) {
    static const std::map<std::string, float& (*)(Pose&), std::less<>> values{
        {"x", [](Pose& pose) -> float& { return pose.move.x; }},
        {"y", [](Pose& pose) -> float& { return pose.move.y; }},
        {"rotation", [](Pose& pose) -> float& { return pose.rotation; }},
        {"scaleX", [](Pose& pose) -> float& { return pose.scale.x; }},
        {"scaleY", [](Pose& pose) -> float& { return pose.scale.y; }},
        {"alpha", [](Pose& pose) -> float& { return pose.alpha; }},
    };
    const auto value = values.find(name);
    if (value == values.end()) throw std::invalid_argument(fmt::format("nothing can change \"{}\"", name));
    Clip::Track track{value->second, {}};
    for (const auto& key : json) {
        // A key is a list of time, value and, if wanted, an ease: [0.5, 10] goes on to the next
        // key in a straight line.
        track.keys.push_back({key.at(0).get<float>(), key.at(1).get<float>(),
                              key.size() > 2 ? ParseEnum<Ease>(key.at(2).get<std::string>()) : Ease::Linear});
    }
    // Track::At reads the first or last key without a test, so a track must have one.
    if (track.keys.empty()) throw std::invalid_argument(fmt::format("\"{}\" has no keys", name));
    return track;
}

Clip ReadClip(const std::string& name, const nlohmann::json& json) {
    Clip clip{name, json.at("length").get<float>(), json.value("loop", false), {}, {}};
    for (const auto& [part, tracks] : json.at("bones").items()) {
        clip.parts.push_back({part, {}});
        for (const auto& [track, keys] : tracks.items()) clip.parts.back().tracks.push_back(ReadTrack(track, keys));
    }
    for (const auto& event : json.value("events", nlohmann::json::array())) {
        clip.events.push_back({event.at("time").get<float>(), event.at("name").get<std::string>()});
    }
    // Stable, so that events of the same time stay in the order of the file.
    std::stable_sort(clip.events.begin(), clip.events.end(),
                     [](const auto& a, const auto& b) { return a.time < b.time; });
    return clip;
}

}  // namespace

Pose Lerp(const Pose& from, const Pose& to, float share) {
    return {Lerp(from.move, to.move, share), Lerp(from.rotation, to.rotation, share), Lerp(from.scale, to.scale, share),
            Lerp(from.alpha, to.alpha, share)};
}

float Clip::Track::At(float time) const {
    // Counts the keys up to this time, which needs them in order of time. Before the first key its
    // value holds, and from the last on the last one's. With keys 0 at time 0 and 10 at time 1, a
    // linear ease gives 2.5 at 0.25. Since from.time <= time < to.time, the division below is
    // never by zero.
    size_t next = 0;
    while (next < keys.size() && keys[next].time <= time) ++next;
    if (next == 0) return keys.front().value;
    if (next == keys.size()) return keys.back().value;
    const Key& from = keys[next - 1];
    const Key& to = keys[next];
    if (from.value == to.value) return to.value;
    return Lerp(from.value, to.value, Eased(from.ease, (time - from.time) / (to.time - from.time)));
}

Pose Clip::Part::At(float time) const {
    Pose pose;
    for (const Track& track : tracks) track.value(pose) = track.At(time);
    return pose;
}

bool Clip::HasEvent(std::string_view event) const {
    return std::any_of(events.begin(), events.end(), [&](const Event& one) { return one.name == event; });
}

ClipPtr FindClip(const Clips& clips, std::string_view name) {
    // Clips compares with std::less<>, so the name is sought without making a std::string of it.
    const auto clip = clips.find(name);
    return clip == clips.end() ? nullptr : clip->second;
}

Clips ReadClips(const nlohmann::json& json) {
    Clips clips;
    for (const auto& [name, clip] : json.items()) {
        try {
            clips[name] = std::make_shared<Clip>(ReadClip(name, clip));
        } catch (const std::exception& error) {
            // Errors of the JSON library, such as a missing "length", end up here too and leave as
            // the same type, with the clip's name in front.
            throw std::invalid_argument(fmt::format("clip \"{}\": {}", name, error.what()));
        }
    }
    return clips;
}

}  // namespace engine
