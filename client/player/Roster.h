// His heroes and line-ups: which ones to show, and how many have come how far.
#pragma once

#include <cstdint>
#include <vector>

#include "client/player/PropType.h"
#include "client/player/Records.h"
#include "server/messages/PlayerData.h"

namespace EModel {
enum class FormationType : int32_t;
}

namespace RQFramework {

// Those that he doesn't have yet.
List<EModel::PlayerHeroData> GetPlayerAllHeroPreList();
// All that he has, the best first.
List<EModel::PlayerHeroData> GetPlayerAllHeroList();
const EModel::PlayerHeroData* GetFirstHero();
// To choose a line-up from: those in it first, then the best.
List<EModel::PlayerHeroData> GetSortHeroList(EModel::FormationType formation);

int GetHeroLvNum(int level);  // how many heroes reached it
int GetHeroStarNum(int star);
int GetHeroEquipNum();
int GetHeroMaxlevel();
std::vector<int> GetHeroEquipSkills(int heroId);
const EModel::HeroJobInfo* GetHeroJobInfo(int heroId, int jobId);
int GetHeroJobInfoRank(int heroId, int jobId);

// What he has learnt: with his first job, then with each job that he took and its ranks.
std::vector<int> GetKnownSkills(const EModel::PlayerHeroData& hero);
std::vector<int> GetKnownSoldiers(const EModel::PlayerHeroData& hero);

// Kinds of soldiers that a hero leads: a place each, which opens at a level. An index is -1 when there is none.
int GetHeroSoldierNum(int heroId);
int GetHeroSoliderMaxNum(int heroId);
int FindHeroSoldierIndex(int heroId, int soldierId);
inline int GetHeroSoldierEmptyIndex(int heroId) {
    return FindHeroSoldierIndex(heroId, 0);
}
// Who follows him into battle, place by place. A hero who was never given soldiers leads the first kind that he knows
// from the start.
std::vector<int> GetHeroSoldiers(const EModel::PlayerHeroData& hero);
// How many soldiers follow him into a battle of this kind.
int GetPlayerHeroWithSoldierMaxNum(int heroId, FightType fight);

// How many heroes go into a battle together.
size_t GetFormationMaxNum();
std::vector<int> GetPlayerFormationDataByType(EModel::FormationType type);
bool FightsInMainLine(int heroId);
// The power of the main line-up; without one, of his first hero.
float GetTotalFightNum();

}  // namespace RQFramework
