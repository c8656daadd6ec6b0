// Raising, equipping and arming heroes.
#pragma once

#include <vector>

#include "framework/ETask.h"
#include "server/messages/Hero.h"

namespace EModel::PlayerHeroHelper {

ETask<bool> OnGetHeroListAsync();
// All that can be had, for the screen that shows them off.
ETask<bool> OnGetHeroPreListAsync();

// One level, as many as his books allow, or back to the first.
ETask<bool> HeroUpLevelAsync(int heroId, HeroUpLevelType type);
ETask<bool> HeroUpStarLevelAsync(int heroId);
ETask<bool> HeroUpRankAsync(int heroId);
ETask<bool> HeroTransferAsync(int heroId, int careerId);

// What is put in a place; 0 clears it.
ETask<bool> HeroChangeSkillAsync(int heroId, int skillId, int place);
ETask<bool> HeroChangeSoldierAsync(int heroId, int soldierId, int place);
// The place is named by the kind of equipment that belongs there, Item.Type2.
ETask<bool> HeroChangeEquipAsync(int heroId, int64_t equipId, int kind);
// Locks it, or unlocks it.
ETask<bool> EquipLockAsync(int64_t equipId);

// Changes fragments that no hero needs any more into other things.
ETask<bool> HeroDebrisSalvageAsync(std::vector<int64_t> fragments);

}  // namespace EModel::PlayerHeroHelper
