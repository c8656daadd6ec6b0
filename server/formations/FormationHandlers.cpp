/*
 * Lists a player's saved formations and stores the ones he sends. SaveFormation puts those with an
 * id above beforeCompanies through CheckCompany, which compares leader, deputies and troops with
 * what the player owns and how far he has come. A refusal there comes before the list is touched.
 */
#include "server/formations/FormationHandlers.h"

#include <algorithm>

#include "config/rules/Company.h"
#include "server/heroes/Heroes.h"
#include "server/messages/Formation.h"
#include "server/player/OneEvents.h"
#include "server/troops/Troops.h"

namespace EModel {
namespace {

G2C_GetFromationList ListFormations(const C2G_GetFromationList&, PlayerRecords& player) {
    return {.FormationList = player.Get<PlayerFormationInfo>().FormationList};
}

// A company can only be made of whom the player has, in places that are open to him, and nobody stands in two.
void CheckCompany(const config::Company& company, PlayerRecords& player) {
    const int stage = player.Get<PlayerBaseInfo>().PveMaxLevel;
    // Shared by deputies and troops: 0 is an empty place, and owned tells whether the player has
    // that id. A place is open from its stage on, so a stage of 20 passes at PveMaxLevel 20 and
    // not at 19.
    const auto check = [&](const std::array<int, 2>& places, const std::array<int, 2>& stages, auto owned) {
        for (size_t i = 0; i < places.size(); ++i) {
            if (places[i] == 0) continue;
            if (stage < stages[i]) Refuse("该位置尚未解锁");
            if (!owned(places[i])) Refuse("参数错误");
        }
        if (places[0] != 0 && places[0] == places[1]) Refuse("参数错误");
    };
    const auto isHero = [&](int id) {
        // Cards without a job stand among the heroes too and cannot join.
        const auto* hero = FindHero(player, id);
        return hero && hero->CurrentJob;
    };
    if (!isHero(company.leader)) Refuse("参数错误");
    check(company.deputies, config::Company::deputyStages, [&](int id) { return id != company.leader && isHero(id); });
    const auto troops = ReadTroops(FindOneEvent(player, OneEvent::Troops).EventStr);
    check(company.troops, config::Company::troopStages,
          [&](int id) { return std::ranges::find(troops, id, &PlayerBuduiData::BuduiId) != troops.end(); });
}

G2C_UpdateFromationList SaveFormation(const C2G_UpdateFromationList& request, PlayerRecords& player) {
    if (!request.Formation) Refuse("参数错误");
    if (request.Formation->FormationId > config::beforeCompanies)
        CheckCompany(config::ReadCompany(request.Formation->FormationStr), player);
    auto& formations = player.Change<PlayerFormationInfo>().FormationList;
    const auto known = std::ranges::find(formations, request.Formation->FormationId, &PlayerFormationData::FormationId);
    if (known == formations.end()) {
        formations.push_back(*request.Formation);
    } else {
        // A known id keeps its entry and only the string is replaced, so saving again adds no
        // second entry.
        known->FormationStr = request.Formation->FormationStr;
    }
    return {};
}

}  // namespace

void AddFormationHandlers(Handlers& handlers) {
    handlers.Add(ListFormations);
    handlers.Add(SaveFormation);
}

}  // namespace EModel
