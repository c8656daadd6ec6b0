// How a hero becomes stronger with what the player has: which books he can read, what he can wear, and whether there is
// something new for him at all.
#pragma once

#include <cstdint>
#include <vector>

#include "config/rows/Items.h"
#include "server/messages/PlayerData.h"

namespace RQFramework {

inline constexpr int highestStar = 6;

struct Books {
    int id = 0, count = 0;
    int64_t experience = 0;  // of each
};
std::vector<Books> BooksInBag();
int64_t ExperienceForLevel(int level);  // from there to the next
// What he gives back when he begins again at level 1.
Books BooksBackFor(const EModel::PlayerHeroData& hero);
// The level that he would have after reading all of them.
int LevelWithAll(const EModel::PlayerHeroData& hero, const std::vector<Books>& books);

// The piece that he wears there; none when he wears nothing.
const EModel::PlayerItemData* WornPiece(const EModel::PlayerHeroData& hero, int kind);
// Whether it is made for people of his job.
bool CanWear(const EModel::PlayerHeroData& hero, const config::Item& piece);

// Whom a task leads to, those in the line-up first: who wears nothing somewhere while the bag holds a piece for it, or
// else anyone.
const EModel::PlayerHeroData* HeroToDress();
// Who can rise by a level or a rank right now; else who lacks something for it.
const EModel::PlayerHeroData* HeroToRaise();
const EModel::PlayerHeroData* HeroToRank();
// Who lacks least to this level or star, also where the account's level still stops him: books for a beginner would bring
// the task no nearer.
const EModel::PlayerHeroData* HeroToLevel(int level);
const EModel::PlayerHeroData* HeroToStar(int star);

// What could be done for him right now.
struct HeroGrowth {
    bool level = false, rank = false, star = false;
    bool equipment = false;  // for a place where he wears nothing, or something less good
    bool soldiers = false;   // a free place for another kind that he knows

    bool Any() const { return level || rank || star || equipment || soldiers; }
};
HeroGrowth GrowthOf(const EModel::PlayerHeroData& hero);
// What red dots tell of it: all of it for those who fight, and for others a new star, as its fragments help nobody else.
HeroGrowth GrowthToTell(const EModel::PlayerHeroData& hero);

}  // namespace RQFramework
