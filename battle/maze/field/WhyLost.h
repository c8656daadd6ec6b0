// What the player could do better after a battle, in one sentence.
#pragma once

#include <string>

namespace maze {

class MiGongManager;

std::string WhyLost(const MiGongManager& battle);
// What cost him a star, or earned him all three.
std::string AboutStars(const MiGongManager& battle);

}  // namespace maze
