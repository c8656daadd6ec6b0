/*
 * Reads the player's company of mercenaries and answers what it can do: who leads, how many
 * soldiers come, and whether something is left to arrange. GetCompany clears out what he doesn't
 * have and finds a leader, and the other functions take its result. Numbers of soldiers come from
 * a hero's leadership divided by what one soldier costs, then limited by his room for them.
 * Nothing is written back to the player's data.
 */
#include "client/player/Company.h"

#include <algorithm>
#include <functional>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Troops.h"

namespace RQFramework {
namespace {

bool IsHero(int heroId) {
    // An empty slot is 0 and is ruled out before any hero is looked up.
    return heroId > 0 && player().GetPlayerHeroDataByID(heroId).CurrentJob;
}

}  // namespace

config::Company GetCompany(int index) {
    config::Company company;
    const auto saved = player().playerFormationDic.find(EModel::FormationType(config::beforeCompanies + index));
    if (saved != player().playerFormationDic.end()) company = config::ReadCompany(saved->second);
    // Done before a leader is sought, so a deputy whom he doesn't have is out, while one he has
    // isn't made leader as well.
    for (int& deputy : company.deputies) {
        if (!IsHero(deputy)) deputy = 0;
    }
    for (int& troop : company.troops) {
        if (!player().PlayerBuduiDic.Find(troop)) troop = 0;
    }
    if (!IsHero(company.leader)) {
        const auto lineUp = GetPlayerFormationDataByType(EModel::FormationType::Pve);
        const auto free = [&](int hero) { return IsHero(hero) && !company.HasHero(hero); };
        // The main line-up in its order first, then any other hero outside the company. When there
        // is none, the leader stays 0.
        const auto first = std::ranges::find_if(lineUp, free);
        company.leader = 0;
        if (first != lineUp.end())
            company.leader = *first;
        else if (const auto others = GetPlayerHeroWithoutFormationList(company); !others.empty())
            company.leader = others.front()->HeroId;
    }
    return company;
}

float GetLeadership(int heroId) {
    const auto* row = ConfigManager::Instance().GetCreature(heroId);
    const int level = player().GetPlayerHeroDataByID(heroId).HeroLv;
    // Level 1 has the bare base: with Leader 100 and UpLeader 2.5, level 5 gives 100 + 2.5 * 4 =
    // 110. A hero without a row leads nobody.
    return row ? static_cast<float>(row->Leader) + row->UpLeader * static_cast<float>(std::max(level - 1, 0)) : 0;
}

int WhoLeads(const config::Company& company) {
    const int fighter = company.WhoLeads(FightsInMainLine);
    // When none of them fights, the leader still stands in, so the counts below have a hero to go
    // by.
    return fighter == 0 ? company.leader : fighter;
}

int GetTroopCount(int heroId, int troopId) {
    // Both roundings go down: a leadership of 110.9 and a cost of 3 make 110 / 3 = 36. A cost of 0
    // counts as 1.
    return static_cast<int>(GetLeadership(heroId)) / std::max(GetTroopForm(troopId).Leader, 1);
}

int GetComingTroops(int heroId, int troopId) {
    return std::min(GetTroopCount(heroId, troopId), GetPlayerHeroWithSoldierMaxNum(heroId, FightType::Dungeons));
}

int GetComingTroops(const config::Company& company) {
    const int leader = WhoLeads(company);
    int led = 0;
    for (const int troop : company.troops) led += troop == 0 ? 0 : GetTroopCount(leader, troop);
    // The limit goes on the sum: 30 and 20 soldiers with room for 40 come as 40, where limiting
    // each troop alone would give 50.
    return std::min(led, GetPlayerHeroWithSoldierMaxNum(leader, FightType::Dungeons));
}

const config::Creature& GetTroopForm(int troopId) {
    const int level = player().GeBuduiDataById(troopId).BuduiLevel;
    // A troop's base number and its level together name the row to use, and At expects that row to
    // exist.
    return ConfigManager::Instance().allBaseCreatureDataDict.At(config::GetTrueTroopidByBaseID(troopId, level));
}

bool CanRaiseTroop(int troopId) {
    const auto* troop = player().PlayerBuduiDic.Find(troopId);
    const auto* row = ConfigManager::Instance().GetCreature(troopId);
    // The highest level is ruled out before the cards needed for a next one are asked for.
    return troop && row && troop->BuduiLevel < config::highestTroopLevel &&
           troop->BuduiNum >= config::GetTroopsUpNum(row->LockLv, troop->BuduiLevel);
}

List<EModel::PlayerHeroData> GetPlayerHeroWithoutFormationList(const config::Company& company) {
    auto heroes = GetPlayerAllHeroList();
    std::erase_if(heroes, [&](const auto* hero) { return company.HasHero(hero->HeroId); });
    return heroes;
}

std::vector<int> GetCanUpBuduiList(const config::Company& company) {
    std::vector<int> troops;
    for (const auto& troop : player().PlayerBuduiDic) {
        if (std::ranges::find(company.troops, troop.BuduiId) == company.troops.end()) troops.push_back(troop.BuduiId);
    }
    // Sorted by level from high to low; troops of the same level keep the order of the dictionary.
    std::ranges::stable_sort(troops, std::greater(),
                             [](int troop) { return player().GeBuduiDataById(troop).BuduiLevel; });
    return troops;
}

bool WantsTroops(const config::Company& company) {
    bool room = false;
    for (size_t slot = 0; slot < company.troops.size(); ++slot) {
        // Each slot has its own stage that opens it, so an empty one counts only when he has come
        // that far.
        room |= company.troops[slot] == 0 && player().PlayerBaseData.PveMaxLevel >= config::Company::troopStages[slot];
    }
    // Room alone isn't enough: at least one soldier of a troop outside the company must fit the
    // leadership of whoever leads.
    return room && std::ranges::any_of(GetCanUpBuduiList(company),
                                       [&](int troop) { return GetTroopCount(WhoLeads(company), troop) > 0; });
}

bool StaysHome(const config::Company& company) {
    // A company without troops has nothing to miss, so it never counts as staying home.
    const bool hasTroops = std::ranges::any_of(company.troops, [](int troop) { return troop != 0; });
    return hasTroops && company.WhoLeads(FightsInMainLine) == 0;
}

bool NeedsCare(const config::Company& company) {
    return WantsTroops(company) || StaysHome(company);
}

}  // namespace RQFramework
