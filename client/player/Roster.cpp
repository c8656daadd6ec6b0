/*
 * Selects, sorts and counts the player's heroes and reads his line-ups. All of it works on
 * player()'s data at the time of the call and saves nothing, and the lists hold pointers into that
 * data, not copies. Line-ups are stored as text; GetPlayerFormationDataByType turns them into hero
 * ids, and MainLineUp adds a fallback that the total power and FightsInMainLine share. Entries
 * without a job are left out wherever heroes are listed or counted by level and star.
 */
#include "client/player/Roster.h"

#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "server/heroes/Learnt.h"

namespace RQFramework {
namespace {

using EModel::PlayerHeroData;

constexpr int thirdHeroRow = 2006;

// Cards of the card battle stand in the same list, but have none.
bool HasJob(const PlayerHeroData& hero) {
    return hero.CurrentJob.has_value();
}

// Higher quality goes first, then the higher level, then the smaller id; the minus signs turn the
// ascending sort around. A hero of quality 5 at level 10 stands before one of quality 4 at level
// 60.
void SortBestFirst(auto&& heroes) {
    std::ranges::stable_sort(heroes, {}, [](const PlayerHeroData* hero) {
        return std::tuple(-ConfigManager::Instance().allBaseCreatureDataDict.At(hero->HeroId).Quality, -hero->HeroLv,
                          hero->HeroId);
    });
}

// Cards are sorted out here, so the conditions passed in needn't think of them.
template <class Matches>
int Count(const Records<&PlayerHeroData::HeroId>& heroes, Matches matches) {
    return static_cast<int>(
        std::ranges::count_if(heroes, [&](const PlayerHeroData& hero) { return HasJob(hero) && matches(hero); }));
}

std::vector<int> Known(const PlayerHeroData& hero, const EModel::Lessons& lessons) {
    const auto& tables = ConfigManager::Instance();
    const auto* row = tables.GetCreature(hero.HeroId);
    // A hero without a row in the tables knows nothing, rather than stopping the caller.
    if (!row) return {};
    return EModel::Learnt(*row, hero.HasJobs, tables.CareerDict.All(), tables.CareerLvDict.All(), lessons);
}

// Without one he goes with his first hero.
std::vector<int> MainLineUp() {
    auto heroes = GetPlayerFormationDataByType(EModel::FormationType::Pve);
    // The result can still be empty, when he has no hero with a job at all.
    if (heroes.empty() && GetFirstHero()) heroes.push_back(GetFirstHero()->HeroId);
    return heroes;
}

}  // namespace

// Goes through the heroes known beforehand and drops each one that he owns by now. Equal quality
// is ordered by falling id here, so 2006 comes before 2005, the other way round than in the list
// of his own heroes.
List<PlayerHeroData> GetPlayerAllHeroPreList() {
    List<PlayerHeroData> heroes;
    for (const auto& hero : player().PlayerHeroPreDic) {
        if (!player().PlayerHeroDic.Find(hero.HeroId)) heroes.push_back(&hero);
    }
    std::ranges::sort(heroes, {}, [](const PlayerHeroData* hero) {
        return std::tuple(-ConfigManager::Instance().allBaseCreatureDataDict.At(hero->HeroId).Quality, -hero->HeroId);
    });
    return heroes;
}

// First means the one he has had longest, as the records keep the order in which he got them;
// cards are skipped.
const PlayerHeroData* GetFirstHero() {
    const auto hero = std::ranges::find_if(player().PlayerHeroDic, HasJob);
    return hero == player().PlayerHeroDic.end() ? nullptr : &*hero;
}

List<PlayerHeroData> GetPlayerAllHeroList() {
    List<PlayerHeroData> heroes;
    for (const auto& hero : player().PlayerHeroDic) {
        if (HasJob(hero)) heroes.push_back(&hero);
    }
    SortBestFirst(heroes);
    return heroes;
}

// The partition moves the line-up to the front and returns the rest, and only that rest is sorted.
// Those in the line-up therefore stay in the order he got them, which needn't be the order of
// their places.
List<PlayerHeroData> GetSortHeroList(EModel::FormationType type) {
    const auto lineUp = GetPlayerFormationDataByType(type);
    List<PlayerHeroData> heroes;
    for (const auto& hero : player().PlayerHeroDic) {
        if (HasJob(hero)) heroes.push_back(&hero);
    }
    const auto others = std::ranges::stable_partition(
        heroes, [&](const PlayerHeroData* hero) { return std::ranges::find(lineUp, hero->HeroId) != lineUp.end(); });
    SortBestFirst(others);
    return heroes;
}

int GetHeroLvNum(int level) {
    return Count(player().PlayerHeroDic, [=](const PlayerHeroData& hero) { return hero.HeroLv >= level; });
}

int GetHeroStarNum(int star) {
    return Count(player().PlayerHeroDic, [=](const PlayerHeroData& hero) { return hero.StarLevel >= star; });
}

int GetHeroEquipNum() {
    int worn = 0;
    for (const auto& hero : player().PlayerHeroDic) {
        // An empty place in EquipList holds 0, so every other value is a piece that is worn.
        worn += static_cast<int>(std::ranges::count_if(hero.EquipList, [](int64_t uid) { return uid != 0; }));
    }
    return worn;
}

// No hero is looked at: the level of the player himself is the answer.
int GetHeroMaxlevel() {
    return player().PlayerBaseData.PlayerLevel;
}

// Empty places, pieces that can't be found and pieces without a skill add nothing, so the result
// may be shorter than EquipList, and its positions don't match it.
std::vector<int> GetHeroEquipSkills(int heroId) {
    std::vector<int> skills;
    for (const int64_t uid : player().GetPlayerHeroDataByID(heroId).EquipList) {
        const auto* item = player().GetPlayerItemDataByUid(uid);
        if (item && item->SkillId != 0) skills.push_back(item->SkillId);
    }
    return skills;
}

// Null when the hero doesn't have this job. The pointer leads into the hero's own data, so use it
// at once and don't keep it across updates.
const EModel::HeroJobInfo* GetHeroJobInfo(int heroId, int jobId) {
    const auto& jobs = player().GetPlayerHeroDataByID(heroId).HasJobs;
    const auto found = std::ranges::find(jobs, jobId, &EModel::HeroJobInfo::JobId);
    return found == jobs.end() ? nullptr : &*found;
}

// A job he doesn't have counts as rank 0, so callers can compare ranks without asking for the job
// first.
int GetHeroJobInfoRank(int heroId, int jobId) {
    const auto* job = GetHeroJobInfo(heroId, jobId);
    return job ? job->Rank : 0;
}

std::vector<int> GetKnownSkills(const PlayerHeroData& hero) {
    return Known(hero, EModel::skillLessons);
}

std::vector<int> GetKnownSoldiers(const PlayerHeroData& hero) {
    return Known(hero, EModel::soldierLessons);
}

int GetHeroSoldierNum(int heroId) {
    return static_cast<int>(std::ranges::count_if(player().GetPlayerHeroDataByID(heroId).Solders,
                                                  [](int soldier) { return soldier != 0; }));
}

int GetHeroSoliderMaxNum(int heroId) {
    const PlayerHeroData* hero = player().PlayerHeroDic.Find(heroId);
    // Without this hero no places are open; otherwise his level decides how many are.
    if (!hero) return 0;
    const auto& places = ConfigManager::Instance().ConfigurationDict.At(EModel::soldierPlacesRow);
    return EModel::OpenSoldierPlaces(places, hero->HeroLv);
}

// Returns the first match only. As 0 marks an empty place, asking for soldier 0 finds the first
// one that is free.
int FindHeroSoldierIndex(int heroId, int soldierId) {
    const auto& soldiers = player().GetPlayerHeroDataByID(heroId).Solders;
    const auto found = std::ranges::find(soldiers, soldierId);
    return found == soldiers.end() ? -1 : static_cast<int>(found - soldiers.begin());
}

// Works on a copy, so the saved hero stays unchanged. Places {0, 0, 0} with known soldiers {11,
// 12} become {11, 0, 0}; as soon as one place is filled, the list is returned as it is.
std::vector<int> GetHeroSoldiers(const PlayerHeroData& hero) {
    std::vector<int> soldiers = hero.Solders;
    // The test for an empty list must stay ahead of front() below, which needs at least one place.
    if (soldiers.empty() || std::ranges::any_of(soldiers, [](int id) { return id > 0; })) return soldiers;
    if (const auto known = GetKnownSoldiers(hero); !known.empty()) soldiers.front() = known.front();
    return soldiers;
}

// Adds three parts: a base that depends on the reach of his job, the bonus from techs for this
// kind of fight, and a fixed number for each star. A hero without a job gets the second base. The
// bonus is rounded half to even, so 2.5 adds 2 and 3.5 adds 4.
int GetPlayerHeroWithSoldierMaxNum(int heroId, FightType fight) {
    const auto& tables = ConfigManager::Instance();
    const auto& hero = player().GetPlayerHeroDataByID2(heroId);
    const auto* job = hero.CurrentJob ? tables.GetCareer(hero.CurrentJob->JobId) : nullptr;
    const int start = job && job->AtkScope == 1 ? tables.FightBaseDic->SoldierNum1 : tables.FightBaseDic->SoldierNum2;
    return start + engine::RoundHalfEven(PropUtil::GetTechProp(fight)[SciAttType::HeroSoldierMax]) +
           tables.FightBaseDic->StarNum * hero.StarLevel;
}

size_t GetFormationMaxNum() {
    const auto* thirdHero = ConfigManager::Instance().GetConfiguration(thirdHeroRow);
    // Two places until the player reaches the level in that row's Ids, then three. If the row is
    // missing, there are three.
    return thirdHero && player().PlayerBaseData.PlayerLevel < thirdHero->Ids ? 2 : 3;
}

// The text "2003|x|2001" gives {2003, 2001} if he owns both: the order of the text is kept and
// what matches no hero is dropped. Ids are compared as text, so nothing has to be parsed that
// might not be a number. A type never saved gives an empty list.
std::vector<int> GetPlayerFormationDataByType(EModel::FormationType type) {
    std::vector<int> heroes;
    const auto formation = player().playerFormationDic.find(type);
    if (formation == player().playerFormationDic.end()) return heroes;
    for (const auto text : engine::Split(formation->second, '|')) {
        // What a damaged text says besides heroes of his must not keep him from fighting.
        const auto hero = std::ranges::find_if(
            player().PlayerHeroDic, [&](const PlayerHeroData& own) { return std::to_string(own.HeroId) == text; });
        if (hero != player().PlayerHeroDic.end()) heroes.push_back(hero->HeroId);
    }
    return heroes;
}

// Without a saved line-up his first hero counts as fighting, the same as for the total power.
bool FightsInMainLine(int heroId) {
    return std::ranges::count(MainLineUp(), heroId) > 0;
}

float GetTotalFightNum() {
    float power = 0;
    for (const int hero : MainLineUp()) power += PropUtil::GetHeroPowerNum(hero);
    return power;
}

}  // namespace RQFramework
