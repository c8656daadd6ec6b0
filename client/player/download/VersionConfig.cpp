/*
 * Reads a server's list of files from JSON, refusing it as a whole at the first bad entry, and
 * hashes the player's own copy of a file for comparison with it.
 */
#include "client/player/download/VersionConfig.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "client/player/download/FileHash.h"
#include "engine/base/Text.h"

namespace RQFramework {
namespace {

bool StaysInside(std::string_view name) {
    constexpr std::string_view meansSomethingElse = "\\:?#%";
    const auto strange = [&](char c) {
        // The cast keeps the bytes of UTF-8 letters, negative where char is signed, from counting
        // as control characters.
        return static_cast<unsigned char>(c) < ' ' || meansSomethingElse.find(c) != std::string_view::npos;
    };
    return std::ranges::none_of(name, strange) && std::ranges::none_of(engine::Split(name, '/'), [](auto part) {
               return part.empty() || part == "." || part == "..";
           });
}

bool IsMD5(std::string_view text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

}  // namespace

VersionConfig ReadVersionConfig(std::string_view text) {
    const auto json = nlohmann::json::parse(text);
    // A list without a version counts as version 0, while a missing "FileInfoDict", "MD5" or
    // "Size" throws from at().
    VersionConfig config{.Version = json.value("Version", 0)};
    for (const auto& [name, entry] : json.at("FileInfoDict").items()) {
        const FileVersionInfo file{name, entry.at("MD5"), entry.at("Size")};
        if (!StaysInside(name)) throw std::invalid_argument("a file with the name " + name);
        if (!IsMD5(file.MD5) || file.Size < 0) throw std::invalid_argument("no hash or size of " + name);
        config.TotalSize += file.Size;
        config.FileInfoDict[name] = file;
    }
    return config;
}

std::string GetBundleMD5(const std::filesystem::path& newer, const std::filesystem::path& shipped,
                         const std::string& name) {
    for (const auto& folder : {newer, shipped}) {
        // The first hit wins, so a newer file hides the shipped one; a folder of that name is
        // passed over.
        if (std::filesystem::is_regular_file(folder / name)) return FileMD5(folder / name);
    }
    return "";
}

}  // namespace RQFramework
