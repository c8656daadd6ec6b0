// How the stages of the main and the hard line are numbered, in tables and saved games.
#pragma once

namespace config {

// The second one is 12, and so on.
constexpr int firstStage = 11;

}  // namespace config
