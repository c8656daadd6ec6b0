// Where the files are that the game came with, and those it writes for this player.
#pragma once

#include <string>
#include <string_view>

namespace engine {

// In the folder `assets` beside the program, or in what the environment variable GAME_ASSETS names.
std::string AssetFile(std::string_view relative);
std::string ShippedAssets();

// A file in this folder stands before the one that the game came with; "" for no such folder. Call it before anything
// is read.
void SetNewerAssets(const std::string& folder);
// "" when there is none.
const std::string& NewerAssets();

// In the folder for saved games, settings and logs, made when it is missing; GAME_DATA names another.
std::string DataFile(std::string_view relative);

// The whole file; throws std::runtime_error that names it when it can't be read.
std::string ReadFile(const std::string& path);

}  // namespace engine
