/*
 * Loads the player's formations and saves changes to them. Heroes and companies go out in the same
 * message as a number and a text, so the number alone tells them apart. Saving does not touch the
 * local formation data here.
 */
#include "client/player/requests/formations/PlayerFormationHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "server/messages/Formation.h"

namespace EModel::PlayerFormationHelper {

using RQFramework::player;

ETask<bool> OnGetFormationAsync() {
    return AskUnseen(C2G_GetFromationList(),
                     [](const G2C_GetFromationList& answer) { player().UpdateAllFormationData(answer.FormationList); });
}

ETask<bool> OnUpdateFormationAsync(FormationType type, std::vector<int> heroIds) {
    std::string text;
    // A bar follows every id, the last one too: 3 and 7 become "3|7|". No heroes give an empty
    // text.
    for (const int id : heroIds) text += std::to_string(id) + "|";
    return Ask(C2G_UpdateFromationList{.Formation = PlayerFormationData{static_cast<int32_t>(type), text}},
               [](const auto&) {});
}

ETask<bool> SaveCompanyAsync(int index, const config::Company& company) {
    // Companies are numbered from beforeCompanies upwards, index 0 being beforeCompanies itself.
    return Ask(C2G_UpdateFromationList{.Formation = PlayerFormationData{config::beforeCompanies + index,
                                                                        config::WriteCompany(company)}},
               [](const auto&) {
                   Notify(UINotifEnum::UPDATE_FORMATION_SHOW);
                   Notify(UINotifEnum::HERO_CHANGE_SOLDIER);
               });
}

}  // namespace EModel::PlayerFormationHelper
