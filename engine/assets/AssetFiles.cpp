/*
 * Turns relative names into paths under the shipped assets, a replacing folder or the player's
 * data folder, and reads whole files. The shipped and data folders are worked out at first use and
 * then kept, so a later change of the environment variables has no effect. Folders are stored with
 * their trailing slash, so plain joining makes a path.
 */
#include "engine/assets/AssetFiles.h"

#include <SDL.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>

namespace engine {
namespace {

std::string newerAssets;

std::string FromSdl(char* path) {
    if (!path) throw std::runtime_error(SDL_GetError());
    std::string text = path;
    // SDL leaves the string to its caller, so it is freed once copied.
    SDL_free(path);
    return text;
}

}  // namespace

std::string ShippedAssets() {
    static const std::string folder = [] {
        if (const char* set = std::getenv("GAME_ASSETS")) return std::string(set) + "/";
        return FromSdl(SDL_GetBasePath()) + "assets/";
    }();
    return folder;
}

std::string AssetFile(std::string_view relative) {
    if (!newerAssets.empty()) {
        std::string newer = newerAssets + std::string(relative);
        // Takes the error, so that a failed lookup falls back to the shipped file instead of
        // throwing.
        std::error_code none;
        if (std::filesystem::is_regular_file(newer, none)) return newer;
    }
    return ShippedAssets() + std::string(relative);
}

void SetNewerAssets(const std::string& folder) {
    newerAssets = folder.empty() ? "" : folder + "/";
}

const std::string& NewerAssets() {
    return newerAssets;
}

std::string DataFile(std::string_view relative) {
    // If this throws, the static stays unset and the next call tries again.
    static const std::string folder = [] {
        const char* set = std::getenv("GAME_DATA");
        const std::string path = set ? std::string(set) + "/" : FromSdl(SDL_GetPrefPath("", "qiyuanji"));
        std::error_code failure;
        std::filesystem::create_directories(path, failure);
        if (failure) throw std::runtime_error("存档无法写入，请检查磁盘空间和权限。\n" + path);
        return path;
    }();
    return folder + std::string(relative);
}

std::string ReadFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::string text{std::istreambuf_iterator<char>(file), {}};
    if (!file.is_open() || file.bad()) throw std::runtime_error("\"" + path + "\" can't be read");
    return text;
}

}  // namespace engine
