// What a puppet is made of: its bones with their pictures, and the clips it can play.
#pragma once

#include "engine/anim/Clip.h"

namespace engine {

struct PuppetModel {
    struct Bone {
        std::string name;
        int parent = -1;  // always an earlier one
        Vec2 at;          // seen from the parent
        float scale = 1;
        Color tint;
        std::string sprite;  // address, may be empty
    };
    std::vector<Bone> bones;
    std::vector<int> drawOrder;
    Clips clips;

    // -1 when there is none.
    int FindBone(std::string_view name) const;
};

using PuppetModelPtr = std::shared_ptr<const PuppetModel>;

// A puppet has the shared clips and its own, which go first. Throws std::invalid_argument that says what is wrong.
PuppetModel ReadPuppetModel(const nlohmann::json& json, const Clips& shared);

// Of the game's art, read when first asked for; none when there is no such puppet.
PuppetModelPtr FindPuppetModel(std::string_view name);

}  // namespace engine
