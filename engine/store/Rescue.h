// When the file with the player's settings and progress is damaged, as by a failing disk, these take over into a sound
// one what can still be read of it.
#pragma once

#include <set>
#include <string>

struct sqlite3;

namespace engine {

// What the disk can't read any more becomes zeros: damage like any other. In a first page or a log it would keep all
// else from being read.
void ReplaceBadBlocks(const std::string& file);

// Copies every row that can still be read, and gives their keys.
// Throws when there is no room for them, or for reading them: what is readable must not be given up for that.
std::set<std::string> Rescue(const std::string& damagedFile, sqlite3* target);

// Whether the first page says that all others have an unused end, which in our files none has, or that there are fewer
// than there are. Then they would be read wrongly, or not at all.
bool MisleadsAboutPages(const std::string& file);

// Without its first page nothing of a file can be read. That of its copy says the same, but for how large the file is.
std::set<std::string> RescueByPageOf(const std::string& copy, const std::string& damagedFile, sqlite3* target);

}  // namespace engine
