// An object kept as a JSON file of its own, for what is no setting and no progress: SaveData(plan, "plan") writes
// plan.json among the saved games, and LoadData<Plan>("plan") reads it. While nothing was saved, a file of
// this name that the game came with stands for it.
#pragma once

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>

#include "engine/assets/AssetFiles.h"

namespace engine {

template <class T>
void SaveData(const T& data, const std::string& fileName) {
    const std::string path = DataFile(fileName + ".json");
    std::ofstream file(path + ".new");
    file << nlohmann::json(data);
    if (!file.flush()) throw std::runtime_error("can't write " + path);
    // Whole or not at all.
    std::filesystem::rename(path + ".new", path);
}

// A new T when there is no such file; throws when it can't be read as one.
template <class T>
T LoadData(const std::string& fileName) {
    for (const std::string& path : {DataFile(fileName + ".json"), AssetFile(fileName + ".json")}) {
        if (std::filesystem::exists(path)) return nlohmann::json::parse(ReadFile(path)).get<T>();
    }
    return {};
}

}  // namespace engine
