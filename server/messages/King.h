// Kings of the card battle and their decks.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Pairs each request about a king, a card or a deck slot with the answer that comes back. A
// request names its answer and its opcode through Request, so both are known while compiling.
// Fields hands the members by name to whatever visitor reads or writes the message, those of the
// shared head first. Choosing a king and levelling a card answer with a number, changing a deck
// with the data of a king.
struct G2C_ChangeKingType : IResponse {
    int32_t KingType = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("KingType", &G2C_ChangeKingType::KingType);
    }
};
struct C2G_ChangeKingType : Request<G2C_ChangeKingType, OuterOpcode::C2G_ChangeKingType> {
    int32_t KingType = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("KingType", &C2G_ChangeKingType::KingType);
    }
};

struct G2C_LvlupCard : IResponse {
    int32_t Lvl = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Lvl", &G2C_LvlupCard::Lvl);
    }
};
struct C2G_LvlupCard : Request<G2C_LvlupCard, OuterOpcode::C2G_LvlupCard> {
    int32_t CardId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("CardId", &C2G_LvlupCard::CardId);
    }
};

struct G2C_ChangeCardGroup : IResponse {
    // Empty means that no king came back, which is not the same as a KingData whose numbers are
    // all 0.
    std::optional<KingData> Data;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Data", &G2C_ChangeCardGroup::Data);
    }
};
struct C2G_ChangeCardGroup : Request<G2C_ChangeCardGroup, OuterOpcode::C2G_ChangeCardGroup> {
    int32_t KingType = 0;
    int32_t CardId = 0;
    int32_t Index = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("KingType", &C2G_ChangeCardGroup::KingType);
        field("CardId", &C2G_ChangeCardGroup::CardId);
        field("Index", &C2G_ChangeCardGroup::Index);
    }
};

}  // namespace EModel
