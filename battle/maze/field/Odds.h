// How a fight for an area would go: what the player's pieces that are on the map could do to those who hold it, and
// they to them. He chooses by it where to go first. While he has chosen a hero, it speaks of him and his followers.
#pragma once

namespace maze {

class AreaC;

enum class Odds { Unknown, Easy, Even, Hard };

// Unknown while nobody of his is there to fight, of his own areas, and where arrow towers are all that is left. An area
// that lies empty is easy.
Odds OddsAgainst(const AreaC& area);

}  // namespace maze
