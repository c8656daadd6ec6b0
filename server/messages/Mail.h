// Reading, claiming and deleting mails.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Fetches the mails of a player and changes, deletes or sends one. Only the list has an answer
// with content; the other answers carry nothing beyond the head. Those requests bring a whole
// PlayerMailData and not an id, and that struct has no id field of its own.
struct G2C_GetMailList : IResponse {
    std::vector<PlayerMailData> MailList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("MailList", &G2C_GetMailList::MailList);
    }
};
struct C2G_GetMailList : Request<G2C_GetMailList, OuterOpcode::C2G_GetMailList> {};

struct G2C_UpdateMail : IResponse {};
struct C2G_UpdateMail : Request<G2C_UpdateMail, OuterOpcode::C2G_UpdateMail> {
    // Brings the mail with its State and all its texts. It can be empty, so look before reading.
    std::optional<PlayerMailData> Mail;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Mail", &C2G_UpdateMail::Mail);
    }
};

struct G2C_DelMail : IResponse {};
struct C2G_DelMail : Request<G2C_DelMail, OuterOpcode::C2G_DelMail> {
    std::optional<PlayerMailData> Mail;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Mail", &C2G_DelMail::Mail);
    }
};

// From who runs a server, to one player or to all.
struct G2C_GmSingerMail : IResponse {};
struct C2G_GmSingerMail : Request<G2C_GmSingerMail, OuterOpcode::C2G_GmSingerMail> {
    std::optional<PlayerMailData> Mail;
    // The one field that C2G_GmAllMail does not have. Left at 0 it names nobody in particular.
    int64_t PlayerId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Mail", &C2G_GmSingerMail::Mail);
        field("PlayerId", &C2G_GmSingerMail::PlayerId);
    }
};

struct G2C_GmAllMail : IResponse {};
struct C2G_GmAllMail : Request<G2C_GmAllMail, OuterOpcode::C2G_GmAllMail> {
    std::optional<PlayerMailData> Mail;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Mail", &C2G_GmAllMail::Mail);
    }
};

}  // namespace EModel
