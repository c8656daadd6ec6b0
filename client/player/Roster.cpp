// His heroes and their line-ups.
#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

namespace RQFramework {
namespace {

using EModel::PlayerHeroData;

constexpr int soldierPlacesRow = 2005;

const PlayerHeroData noHero;

// Cards of the card battle stand in the same list, but have none.
bool HasJob(const PlayerHeroData& hero) {
    return hero.CurrentJob.has_value();
}

template <class Matches>
int Count(const Records<&PlayerHeroData::HeroId>& heroes, Matches matches) {
    return static_cast<int>(
        std::ranges::count_if(heroes, [&](const PlayerHeroData& hero) { return HasJob(hero) && matches(hero); }));
}

}  // namespace

void NetworkPlayerManager::UpdatePlayerHeroData(const PlayerHeroData& hero) {
    if (!PlayerHeroDic.Find(hero.HeroId)) return;
    PlayerHeroDic.Put(hero);
    Notify(UINotifEnum::UPDATE_PLAYER_HERO_DATA, int{hero.HeroId});
}

const PlayerHeroData& NetworkPlayerManager::GetPlayerHeroDataByID(int heroId) const {
    const PlayerHeroData* hero = PlayerHeroDic.Find(heroId);
    return hero ? *hero : noHero;
}

const PlayerHeroData& NetworkPlayerManager::GetPlayerHeroPreDataByID(int heroId) const {
    const PlayerHeroData* hero = PlayerHeroPreDic.Find(heroId);
    return hero ? *hero : noHero;
}

const PlayerHeroData& NetworkPlayerManager::GetPlayerHeroDataByID2(int heroId) const {
    const PlayerHeroData* hero = PlayerHeroDic.Find(heroId);
    return hero ? *hero : GetPlayerHeroPreDataByID(heroId);
}

NetworkPlayerManager::List<PlayerHeroData> NetworkPlayerManager::GetPlayerAllHeroPreList() const {
    List<PlayerHeroData> heroes;
    for (const auto& hero : PlayerHeroPreDic) {
        if (!PlayerHeroDic.Find(hero.HeroId)) heroes.push_back(&hero);
    }
    return heroes;
}

const PlayerHeroData* NetworkPlayerManager::GetFirstHero() const {
    const auto hero = std::ranges::find_if(PlayerHeroDic, HasJob);
    return hero == PlayerHeroDic.end() ? nullptr : &*hero;
}

NetworkPlayerManager::List<PlayerHeroData> NetworkPlayerManager::GetSortHeroList(EModel::FormationType type) const {
    const auto lineUp = GetPlayerFormationDataByType(type);
    List<PlayerHeroData> heroes;
    for (const auto& hero : PlayerHeroDic) {
        if (HasJob(hero)) heroes.push_back(&hero);
    }
    const auto others = std::ranges::stable_partition(
        heroes, [&](const PlayerHeroData* hero) { return std::ranges::find(lineUp, hero->HeroId) != lineUp.end(); });
    std::ranges::stable_sort(others, {}, [](const PlayerHeroData* hero) {
        return std::tuple(-ConfigManager::Instance().allBaseCreatureDataDict.At(hero->HeroId).Quality, -hero->HeroLv,
                          hero->HeroId);
    });
    return heroes;
}

int NetworkPlayerManager::GetHeroLvNum(int level) const {
    return Count(PlayerHeroDic, [=](const PlayerHeroData& hero) { return hero.HeroLv >= level; });
}

int NetworkPlayerManager::GetHeroStarNum(int star) const {
    return Count(PlayerHeroDic, [=](const PlayerHeroData& hero) { return hero.StarLevel >= star; });
}

int NetworkPlayerManager::GetHeroEquipNum() const {
    int worn = 0;
    for (const auto& hero : PlayerHeroDic) {
        worn += static_cast<int>(std::ranges::count_if(hero.EquipList, [](int64_t uid) { return uid != 0; }));
    }
    return worn;
}

std::vector<int> NetworkPlayerManager::GetHeroEquipSkills(int heroId) const {
    std::vector<int> skills;
    for (const int64_t uid : GetPlayerHeroDataByID(heroId).EquipList) {
        const auto* item = GetPlayerItemDataByUid(uid);
        if (item && item->SkillId != 0) skills.push_back(item->SkillId);
    }
    return skills;
}

const EModel::HeroJobInfo* NetworkPlayerManager::GetHeroJobInfo(int heroId, int jobId) const {
    const auto& jobs = GetPlayerHeroDataByID(heroId).HasJobs;
    const auto found = std::ranges::find(jobs, jobId, &EModel::HeroJobInfo::JobId);
    return found == jobs.end() ? nullptr : &*found;
}

int NetworkPlayerManager::GetHeroJobInfoRank(int heroId, int jobId) const {
    const auto* job = GetHeroJobInfo(heroId, jobId);
    return job ? job->Rank : 0;
}

int NetworkPlayerManager::GetHeroSoldierNum(int heroId) const {
    return static_cast<int>(
        std::ranges::count_if(GetPlayerHeroDataByID(heroId).Solders, [](int soldier) { return soldier != 0; }));
}

int NetworkPlayerManager::GetHeroSoliderMaxNum(int heroId) const {
    const PlayerHeroData* hero = PlayerHeroDic.Find(heroId);
    if (!hero) return 0;
    const auto& places = ConfigManager::Instance().ConfigurationDict.At(soldierPlacesRow).Ids1;
    return static_cast<int>(std::ranges::count_if(engine::Split(places, ','), [&](std::string_view place) {
        return engine::ParseInts(place, ':').at(1) <= hero->HeroLv;
    }));
}

int NetworkPlayerManager::FindHeroSoldierIndex(int heroId, int soldierId) const {
    const auto& soldiers = GetPlayerHeroDataByID(heroId).Solders;
    const auto found = std::ranges::find(soldiers, soldierId);
    return found == soldiers.end() ? -1 : static_cast<int>(found - soldiers.begin());
}

int NetworkPlayerManager::GetPlayerHeroWithSoldierMaxNum(int heroId, FightType fight) const {
    const auto& tables = ConfigManager::Instance();
    const auto& hero = GetPlayerHeroDataByID(heroId);
    const auto* job = hero.CurrentJob ? tables.GetCareer(hero.CurrentJob->JobId) : nullptr;
    const int start = job && job->AtkScope == 1 ? tables.FightBaseDic->SoldierNum1 : tables.FightBaseDic->SoldierNum2;
    return start + engine::RoundHalfEven(PropUtil::GetTechProp(fight)[SciAttType::HeroSoldierMax]) +
           tables.FightBaseDic->StarNum * hero.StarLevel;
}

void NetworkPlayerManager::UpdateAllFormationData(const std::vector<EModel::PlayerFormationData>& formations) {
    playerFormationDic.clear();
    for (const auto& formation : formations) {
        playerFormationDic[EModel::FormationType(formation.FormationId)] = formation.FormationStr;
    }
}

void NetworkPlayerManager::UpdatePlayerFormationData(EModel::FormationType type, const std::vector<int>& heroIds) {
    auto& text = playerFormationDic[type];
    text.clear();
    for (const int hero : heroIds) text += fmt::format("{}|", hero);
}

std::vector<int> NetworkPlayerManager::GetPlayerFormationDataByType(EModel::FormationType type) const {
    std::vector<int> heroes;
    const auto formation = playerFormationDic.find(type);
    if (formation == playerFormationDic.end()) return heroes;
    for (const auto hero : engine::Split(formation->second, '|')) {
        if (!hero.empty()) heroes.push_back(static_cast<int>(engine::ParseInt(hero)));
    }
    return heroes;
}

float NetworkPlayerManager::GetTotalFightNum() const {
    auto heroes = GetPlayerFormationDataByType(EModel::FormationType::Pve);
    if (heroes.empty() && GetFirstHero()) heroes.push_back(GetFirstHero()->HeroId);
    float power = 0;
    for (const int hero : heroes) power += PropUtil::GetHeroPowerNum(hero);
    return power;
}

}  // namespace RQFramework
