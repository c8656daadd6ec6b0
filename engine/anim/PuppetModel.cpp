/*
 * Builds puppet models from JSON: the bones, the order to paint them in, and the clips. The first
 * FindPuppetModel reads clips.json and puppets.json and keeps the models in a static map, so
 * puppets of one name share a model that nobody may change.
 */
#include "engine/anim/PuppetModel.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <numeric>
#include <stdexcept>

#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"

namespace engine {

int PuppetModel::FindBone(std::string_view name) const {
    const auto found = std::find_if(bones.begin(), bones.end(), [&](const Bone& bone) { return bone.name == name; });
    return found == bones.end() ? -1 : static_cast<int>(found - bones.begin());
}

PuppetModel ReadPuppetModel(const nlohmann::json& json, const Clips& shared) {
    PuppetModel model;
    std::vector<int> orders;
    for (const auto& entry : json.at("bones")) {
        PuppetModel::Bone bone;
        bone.name = entry.at("name").get<std::string>();
        if (const std::string parent = entry.value("parent", ""); !parent.empty()) {
            bone.parent = model.FindBone(parent);
            // FindBone sees just the bones read so far, so a parent has to stand earlier in the
            // file. Puppet::Draw relies on this to place the bones in one pass.
            if (bone.parent < 0) throw std::invalid_argument(fmt::format("\"{}\" comes before its parent", bone.name));
        }
        if (entry.contains("at")) bone.at = {entry["at"].at(0).get<float>(), entry["at"].at(1).get<float>()};
        bone.scale = entry.value("scale", 1.0f);
        if (entry.contains("tint")) bone.tint = ParseColor(entry["tint"].get<std::string>());
        bone.sprite = entry.value("sprite", "");
        orders.push_back(entry.value("order", 0));
        model.bones.push_back(std::move(bone));
    }
    model.drawOrder.resize(orders.size());
    std::iota(model.drawOrder.begin(), model.drawOrder.end(), 0);
    // Higher orders are painted later, over the others, and equal ones keep the order of the file:
    // orders 1, 0, 1 give the bones 1, 0, 2.
    std::stable_sort(model.drawOrder.begin(), model.drawOrder.end(),
                     [&](int a, int b) { return orders[static_cast<size_t>(a)] < orders[static_cast<size_t>(b)]; });
    if (json.contains("clips")) model.clips = ReadClips(json["clips"]);
    // insert leaves names alone that are there already, so the puppet's own clip wins over a
    // shared one.
    model.clips.insert(shared.begin(), shared.end());
    return model;
}

PuppetModelPtr FindPuppetModel(std::string_view name) {
    static const auto models = [] {
        std::map<std::string, PuppetModelPtr, std::less<>> read;
        try {
            // Read first, since each puppet takes in the shared clips; if this fails, no puppet is
            // read.
            const Clips shared = ReadClips(nlohmann::json::parse(ReadFile(AssetFile("clips.json"))));
            const auto puppets = nlohmann::json::parse(ReadFile(AssetFile("puppets.json")));
            for (const auto& [puppet, json] : puppets.items()) {
                read[puppet] = std::make_shared<PuppetModel>(ReadPuppetModel(json, shared));
            }
        } catch (...) {
            log::CaughtException("puppets.json");
        }
        return read;
    }();
    const auto found = models.find(name);
    return found == models.end() ? nullptr : found->second;
}

}  // namespace engine
