// What the player could do better after a lost battle, in one sentence.
#pragma once

#include <string>

namespace maze {

class MiGongManager;

std::string WhyLost(const MiGongManager& battle);

}  // namespace maze
