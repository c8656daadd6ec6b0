// The line-ups of heroes for each kind of battle.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Reads the line-ups as a whole list but writes them one by one; the update's reply returns no
// list, so a client that wants the stored state asks again.
struct G2C_GetFromationList : IResponse {
    std::vector<PlayerFormationData> FormationList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("FormationList", &G2C_GetFromationList::FormationList);
    }
};
struct C2G_GetFromationList : Request<G2C_GetFromationList, OuterOpcode::C2G_GetFromationList> {};

struct G2C_UpdateFromationList : IResponse {};
struct C2G_UpdateFromationList : Request<G2C_UpdateFromationList, OuterOpcode::C2G_UpdateFromationList> {
    // May be missing, so it has to be tested before it is read.
    std::optional<PlayerFormationData> Formation;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Formation", &C2G_UpdateFromationList::Formation);
    }
};

}  // namespace EModel
