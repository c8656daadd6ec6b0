// What the newest content of the game consists of, as its server lists it.
#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>

namespace RQFramework {

struct FileVersionInfo {
    std::string File;
    std::string MD5;
    int64_t Size = 0;
};

struct VersionConfig {
    int Version = 0;
    int64_t TotalSize = 0;
    std::map<std::string, FileVersionInfo> FileInfoDict;  // by the file's name, such as "sounds/click.ogg"
};

// Throws for a text that is none, and for a file whose name leads out of the folder that all of them belong in.
VersionConfig ReadVersionConfig(std::string_view json);

// The hash of this file as the player has it: the newer one, else the one that the game came with; "" for none.
std::string GetBundleMD5(const std::filesystem::path& newer, const std::filesystem::path& shipped,
                         const std::string& name);

}  // namespace RQFramework
