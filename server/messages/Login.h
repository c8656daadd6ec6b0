// Entering the game: the first request of every start, making a new player, and what the client asks for regularly.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Carries the pairs of messages around a start: signing in to an account (C2R, answered by R2C),
// entering the game or making a player (C2G, answered by G2C), and what a client asks once it is
// running. The three account answers share one shape, an Address and a Key. Entering and creating
// both bring back the account of the player and the server's time. A new player sends an account
// along, while one who enters sends only Token and Version.
struct G2C_LoginGateGame : IResponse {
    // Empty is a state of its own, so test it before reading. A default PlayerBaseDataServer, with
    // level 0 and Money 0, would not show that no account came.
    std::optional<PlayerBaseDataServer> PlayerBase;
    std::vector<PlayerOneEventDataServer> OneEventList;
    int64_t ServerTime = 0;
    std::optional<PlayerPVPData> PlayerPvpData;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerBase", &G2C_LoginGateGame::PlayerBase);
        field("OneEventList", &G2C_LoginGateGame::OneEventList);
        field("ServerTime", &G2C_LoginGateGame::ServerTime);
        field("PlayerPvpData", &G2C_LoginGateGame::PlayerPvpData);
    }
};
struct C2G_LoginGateGame : Request<G2C_LoginGateGame, OuterOpcode::C2G_LoginGateGame> {
    std::string Token;
    // A text here, while Version in C2R_ThirdLoginGame is an int32_t, so neither can be assigned
    // to the other without converting.
    std::string Version;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Token", &C2G_LoginGateGame::Token);
        field("Version", &C2G_LoginGateGame::Version);
    }
};

struct G2C_CreateRole : IResponse {
    std::optional<PlayerBaseDataServer> PlayerBase;
    int64_t ServerTime = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerBase", &G2C_CreateRole::PlayerBase);
        field("ServerTime", &G2C_CreateRole::ServerTime);
    }
};
struct C2G_CreateRole : Request<G2C_CreateRole, OuterOpcode::C2G_CreateRole> {
    // The account as the client proposes it. The answer has a PlayerBase of its own, and whatever
    // the server changes can show only there.
    std::optional<PlayerBaseDataServer> PlayerBase;
    std::vector<PlayerOneEventDataServer> OneEventList;
    std::string Version;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PlayerBase", &C2G_CreateRole::PlayerBase);
        field("OneEventList", &C2G_CreateRole::OneEventList);
        field("Version", &C2G_CreateRole::Version);
    }
};

struct G2C_GetResTime : IResponse {
    std::optional<PlayerBaseDataServer> PlayerBase;
    bool IsKuaTian = false;
    std::vector<PlayerShopItem> PlayerShopList;
    int64_t ServerTime = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerBase", &G2C_GetResTime::PlayerBase);
        field("IsKuaTian", &G2C_GetResTime::IsKuaTian);
        field("PlayerShopList", &G2C_GetResTime::PlayerShopList);
        field("ServerTime", &G2C_GetResTime::ServerTime);
    }
};
// Asks with nothing but the head, so the inherited Fields is enough. Once a member is added here,
// the struct needs its own Fields that calls IRequest::Fields first, because the new one hides the
// inherited one.
struct C2G_GetResTime : Request<G2C_GetResTime, OuterOpcode::C2G_GetResTime> {};

struct G2C_HeartBeat : IResponse {};
// Unlike C2R_Ping this passes OpcodeHelper::IsLogged, so a log that goes by that function has it.
struct C2G_HeartBeat : Request<G2C_HeartBeat, OuterOpcode::C2G_HeartBeat> {};

struct G2C_GetServerConfig : IResponse {
    // The entries have no names and are told apart by position alone. One put in the middle shifts
    // the meaning of all behind it, so new ones belong at the end. ConstStr counts its positions
    // separately.
    std::vector<int32_t> ConstInt;
    std::vector<std::string> ConstStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("ConstInt", &G2C_GetServerConfig::ConstInt);
        field("ConstStr", &G2C_GetServerConfig::ConstStr);
    }
};
struct C2G_GetServerConfig : Request<G2C_GetServerConfig, OuterOpcode::C2G_GetServerConfig> {};

// Accounts of a server elsewhere, which tells where to play and with which key.
struct R2C_ThirdLoginGame : IResponse {
    std::string Address;
    int64_t Key = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Address", &R2C_ThirdLoginGame::Address);
        field("Key", &R2C_ThirdLoginGame::Key);
    }
};
struct C2R_ThirdLoginGame : Request<R2C_ThirdLoginGame, OuterOpcode::C2R_ThirdLoginGame> {
    std::string Account;
    std::string Password;
    // A number and not a bool, so values other than 0 and 1 can travel too.
    int32_t IsConnect = 0;
    int32_t Version = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Account", &C2R_ThirdLoginGame::Account);
        field("Password", &C2R_ThirdLoginGame::Password);
        field("IsConnect", &C2R_ThirdLoginGame::IsConnect);
        field("Version", &C2R_ThirdLoginGame::Version);
    }
};

struct R2C_Register : IResponse {
    std::string Address;
    int64_t Key = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Address", &R2C_Register::Address);
        field("Key", &R2C_Register::Key);
    }
};
struct C2R_Register : Request<R2C_Register, OuterOpcode::C2R_Register> {
    std::string Account;
    std::string Password;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Account", &C2R_Register::Account);
        field("Password", &C2R_Register::Password);
    }
};

// Has the same fields as R2C_ThirdLoginGame and R2C_Register but shares no struct with them. A
// field added to one must be added to the others by hand.
struct R2C_GmLogin : IResponse {
    std::string Address;
    int64_t Key = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Address", &R2C_GmLogin::Address);
        field("Key", &R2C_GmLogin::Key);
    }
};
struct C2R_GmLogin : Request<R2C_GmLogin, OuterOpcode::C2R_GmLogin> {
    std::string Account;
    std::string Password;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Account", &C2R_GmLogin::Account);
        field("Password", &C2R_GmLogin::Password);
    }
};

}  // namespace EModel
