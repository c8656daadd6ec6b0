/*
 * Tests what the client makes of other players: arena standings, fight data, ranking lists, pushes
 * from a server and the login over the web. The fixture swaps the game's server for one whose
 * handlers answer from standing and best and write what they receive to told and joined, so a test
 * fills the former before a request and reads the latter after it. Ask() then turns server and
 * frames until the answer is in. The last two tests go around that server: one hands messages
 * straight to a dispatcher, the other talks HTTP to a loopback server.
 */
#include <thread>

#include "client/player/Dialogs.h"
#include "client/player/Pushes.h"
#include "client/player/PvpRecords.h"
#include "client/player/Rankings.h"
#include "client/player/login/WebLogin.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/arena/PlayerPvpHelper.h"
#include "client/player/requests/rankings/WujinpataHelper.h"
#include "framework/net/NetworkComponent.h"
#include "server/AllHandlers.h"
#include "server/messages/Login.h"
#include "server/messages/Player.h"
#include "server/player/OneEvents.h"
#include "server/session/PlayerComponent.h"
#include "server/session/ProtobufPacker.h"
#include "tests/HeardLog.h"
#include "tests/LoopbackServer.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;
using namespace EModel::PlayerPvpHelper;
using EModel::PlayerRecords;
using testing::ElementsAre;
using testing::HasSubstr;
using enum UINotifEnum;

namespace {

// A server that knows other players.
EModel::G2C_GetSelfPvpInfo standing;
std::vector<EModel::HighPlayerData> best;
// Empty until the client sends a ranking entry, so a test can also check that none was sent.
std::optional<EModel::HighPlayerData> told;
EModel::PlayerPVPBaseData joined;

class OtherPlayersTest : public PlayerTest {
protected:
    // The player is created while the ordinary server still runs. The new session then works on
    // the same store, and heard is cleared last so that calls from the creation don't count as a
    // test's own.
    OtherPlayersTest() {
        NewPlayer();
        standing = {};
        told = {};
        joined = {};
        EModel::Handlers handlers = EModel::AllHandlers();
        // The plus makes a plain function pointer of the lambda, which therefore can't capture
        // anything; that is why the answers live outside the fixture.
        handlers.Add(+[](const EModel::C2G_GetSelfPvpInfo&, PlayerRecords&) { return standing; });
        handlers.Add(+[](const EModel::C2G_SetPvpFightReslut& fight, PlayerRecords&) {
            return EModel::G2C_SetPvpFightReslut{.WinResult = fight.WinResult};
        });
        handlers.Add(+[](const EModel::C2G_SetPlayerPvpFormation& formation, PlayerRecords&) {
            joined = *formation.PlayerPvpInfo;
            return EModel::G2C_SetPlayerPvpFormation();
        });
        handlers.Add(+[](const EModel::C2G_UpPVPHighPlayerData& entry, PlayerRecords&) {
            told = entry.PlayerHighData;
            return EModel::G2C_UpPVPHighPlayerData();
        });
        handlers.Add(+[](const EModel::C2G_GetPlayerFightInfo& about, PlayerRecords&) {
            // Typefight comes back as the second player's id, so a request for 32 and 33 is
            // answered with data of both.
            return EModel::G2C_GetPlayerFightInfo{.PlayerData = EModel::PlayerFightData{.UserId = about.UserId},
                                                  .ZLZPlayerData = EModel::PlayerFightData{.UserId = about.Typefight}};
        });
        handlers.Add(+[](const EModel::C2G_GetWujinptaList&, PlayerRecords&) {
            return EModel::G2C_GetWujinptaList{.HighPlayerList = best};
        });
        server.emplace(store, handlers);
        heard.clear();
    }

    // One request may lead to the next, so server and client take turns ten times, and a second
    // passes on the game's clock.
    void Answer() {
        for (int i = 0; i < 10; ++i) {
            server->Update();
            Frames(1);
        }
    }
    // The argument is evaluated first, so the request is already under way when Answer() begins.
    // Unlike Wait(), this doesn't look whether the task is completed: it has to end within those
    // ten rounds.
    template <class T>
    T Ask(EModel::ETask<T> answered) {
        Answer();
        return answered.GetResult();
    }
    PvpRecords& Records() { return PvpRecords::Instance(); }
    int64_t Self() { return Player().PlayerBaseData.Userid; }

    // Members of a derived class are destroyed before its base, so the session is gone before the
    // game and the store it works on.
    std::optional<EModel::SessionComponent> server;
};

// Ranks count from 1 and ids from first: Players(1000, 3) holds ranks 1, 2, 3 with ids 1000, 1001,
// 1002.
std::vector<EModel::HighPlayerData> Players(int64_t first, int count) {
    std::vector<EModel::HighPlayerData> players;
    for (int i = 0; i < count; ++i) players.push_back({.RankLv = i + 1, .PlayerId = first + i});
    return players;
}

TEST_F(OtherPlayersTest, TheOwnStandingIsKeptAndToldAfterAVictory) {
    standing.PlayerPvpInfo = EModel::PlayerPVPData{
        .PlayerPVPInfo = EModel::PlayerPVPBaseData{.UserId = 7, .NickName = "阿木", .Power = 55, .Rank = 900},
        .Suzerain = EModel::CaptiveData{.PlayerPVPInfo = EModel::PlayerPVPBaseData{.UserId = 8}}};
    standing.CaptiveList.resize(2);
    EXPECT_TRUE(Ask(OnGetSelfPvpInfoAsync(true)));
    EXPECT_TRUE(Heard(OPEN_PVP_PANEL));
    EXPECT_EQ(Records().CaptiveList.size(), 2u);
    EXPECT_EQ(Player().GetFindOneEventData(EModel::OneEvent::Arena)->EventStr.size(), 10u);

    // A lost fight sends no ranking entry, and the Suzerain 8 stays known. The victory below, with
    // the Suzerain gone from the answer, sends one: Rank 900 as Levels and Power 55 as text.
    EXPECT_TRUE(Ask(OnSetPvpFightReslutAsync({.FightType = 1, .WinResult = 0})));
    EXPECT_EQ(Records().PlayerPvpData.Suzerain->PlayerPVPInfo->UserId, 8);
    EXPECT_FALSE(told);
    standing.PlayerPvpInfo->Suzerain.reset();
    EXPECT_TRUE(Ask(OnSetPvpFightReslutAsync({.FightType = 1, .WinResult = 1})));
    ASSERT_TRUE(told);
    EXPECT_EQ(told->Levels, 900);
    EXPECT_EQ(told->Playerformation, "55");

    // The second id in this answer is 0 and isn't kept, so the two requests leave three entries,
    // not four.
    EXPECT_TRUE(Ask(OnGetPlayerFightInfoAsync(31, 0)));
    EXPECT_TRUE(Ask(OnGetPlayerFightInfoAsync(32, 33)));
    std::vector<int64_t> known;
    for (const auto& [id, info] : Records().LocalPlayerFightDataDict) known.push_back(id);
    EXPECT_THAT(known, ElementsAre(31, 32, 33));
}

TEST_F(OtherPlayersTest, WhoHasNotJoinedIsAsked) {
    // This error still counts as a success: the player is asked in a dialog instead of being shown
    // the panel. Other errors, like the one further down, end in false and a tip with the server's
    // message.
    standing.Error = EModel::ErrorCode::ERR_HaveNotPVPData;
    EXPECT_TRUE(Ask(OnGetSelfPvpInfoAsync(true)));
    EXPECT_FALSE(Heard(OPEN_PVP_PANEL));
    const auto question = std::ranges::find(heard, OPEN_COMMON_PANEL, &UINotification::name);
    ASSERT_NE(question, heard.end());
    // A copy, since the answer to yes() can make heard grow, and question would then point
    // nowhere.
    const auto notice = question->Get<OPEN_COMMON_PANEL>();
    EXPECT_THAT(notice.centent, HasSubstr("是否加入竞技场?"));
    notice.yes();
    Answer();
    EXPECT_EQ(joined.UserId, Self());
    EXPECT_EQ(joined.Rank, 1000);
    EXPECT_GT(joined.Power, 0);

    standing = {};
    standing.Error = EModel::ErrorCode::ERR_DBException;
    standing.Message = "维护中";
    EXPECT_FALSE(Ask(OnGetSelfPvpInfoAsync(true)));
    EXPECT_THAT(Tips(), HasSubstr("维护中"));
}

TEST_F(OtherPlayersTest, RankingsHoldAHundredAndHimself) {
    auto& rankings = Rankings::Instance();
    rankings.SetHighPlayerDataListDict(Players(1000, 60));
    // Added to the first sixty, not put in their place: 120 players, cut to 100. He is in neither
    // list, so his own entry has rank -1.
    rankings.SetHighPlayerDataListDict(Players(2000, 60));
    EXPECT_EQ(rankings.HighPlayerDataDict.size(), 100u);
    EXPECT_EQ(rankings.highPlayerData.RankLv, -1);
    EXPECT_EQ(rankings.highPlayerData.PlayerId, Self());

    best = Players(1000, 150);
    // Index 3 carries RankLv 4, which becomes his own rank. The entries have no names, so the 阿木
    // expected below can't come from the list.
    best[3].PlayerId = Self();
    EXPECT_TRUE(Ask(EModel::WujinpataHelper::OnGetHighPlayerListAsync()));
    EXPECT_EQ(rankings.WujinpataHighPlayerDataDict.size(), 100u);
    EXPECT_EQ(rankings.wujinpatahighPlayerData.RankLv, 4);
    EXPECT_EQ(rankings.wujinpatahighPlayerData.PlayerName, "阿木");
    rankings.SetPvpHighPlayerDataListDict(Players(1, 2));
    // The arena's list is replaced by each call: two players and then one leave one, not three.
    rankings.SetPvpHighPlayerDataListDict(Players(5, 1));
    EXPECT_EQ(rankings.JJCHighPlayerDataDict.size(), 1u);
}

TEST_F(OtherPlayersTest, SomebodyElseTakingTheAccountEndsTheGame) {
    // With no callback set, the disconnection ends in the dialog looked for below.
    EModel::PlayerComponent::Instance()->SetDisconnectedCallBack(nullptr);
    EModel::PlayerComponent::Instance()->Disconnected();
    const auto question = std::ranges::find(heard, OPEN_COMMON_PANEL, &UINotification::name);
    ASSERT_NE(question, heard.end());
    EXPECT_THAT(question->Get<OPEN_COMMON_PANEL>().centent, HasSubstr("您的账号在别处登录"));

    int mended = 0;
    EModel::PlayerComponent::Instance()->SetReconnectCallBack([&] { ++mended; });
    const HeardLog log;
    // Throws while the answer is handled. The request then ends with false instead of passing the
    // exception on, and the reconnect callback runs once.
    const auto breaks = [](const auto&) { throw std::runtime_error("broken"); };
    EXPECT_FALSE(Ask(EModel::Ask(EModel::C2G_HeartBeat(), breaks)));
    EXPECT_EQ(mended, 1);
}

TEST_F(OtherPlayersTest, AServerElsewhereTellsOfChanges) {
    EModel::OuterMessageDispatcher dispatcher;
    AddPushHandlers(dispatcher);
    EModel::NetworkComponent network(EModel::NetworkProtocol::TCP);
    network.MessagePacker = std::make_shared<EModel::ProtobufPacker>();
    const auto line = network.Create("127.0.0.1:1");
    // Hands the message to the dispatcher as if it had come in on the line; nothing is sent, so
    // nobody needs to listen at that port.
    const auto push = [&](EModel::OuterOpcode opcode, std::any message) {
        dispatcher.Dispatch(*line, {static_cast<uint16_t>(opcode), std::move(message)});
    };
    push(EModel::OuterOpcode::ItemChangeNotify,
         EModel::ItemChangeNotify{.List = {{.Id = 5, .Itemid = 20001, .ItemNum = 2}}});
    EXPECT_EQ(Player().GetPlayerItemDataByUid(5)->ItemNum, 2);

    auto account = Player().PlayerBaseData;
    ASSERT_TRUE(account.ZodiRuvuData);
    account.Money = 12345;
    account.ZodiRuvuData->BoxLevel = 99;
    // The pushed account is taken over except for the ZodiRuvuData: Money becomes 12345, but
    // BoxLevel doesn't become 99.
    push(EModel::OuterOpcode::PlayerBaseDataServer, account);
    EXPECT_EQ(Player().PlayerBaseData.Money, 12345);
    EXPECT_NE(Player().PlayerBaseData.ZodiRuvuData->BoxLevel, 99);

    const HeardLog log;
    heard.clear();
    push(EModel::OuterOpcode::G2C_PlayerOffline, EModel::G2C_PlayerOffline{.MPlayerOfflineType = 1});
    EXPECT_FALSE(Heard(OPEN_COMMON_PANEL));
    push(EModel::OuterOpcode::G2C_PlayerOffline, EModel::G2C_PlayerOffline{.MPlayerOfflineType = 2});
    EXPECT_TRUE(Heard(OPEN_COMMON_PANEL));
    EXPECT_THAT(log.messages, testing::Contains("由于账号被顶而离线"));
}

TEST_F(OtherPlayersTest, AWebServiceTellsTheServersAndLogsIn) {
    std::string asked;
    LoopbackServer web([&](const std::string& request) {
        asked = request;
        // Of the three servers listed, id 1 has no state and is left out. Id 3 is sent first but
        // comes last in the result, so the client puts them in order.
        const bool list = request.starts_with("GET /server/list ");
        const std::string body =
            list
                ? R"({"code":0,"list":[{"id":3,"state":1,"name":"三","address":"10.0.0.3"},{"id":2,"state":2},{"id":1}]})"
                : R"({"code":0,"token":"let me in"})";
        return LoopbackServer::Answer{"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " +
                                      std::to_string(body.size()) + "\r\n\r\n" + body};
    });
    // The answer comes through a real socket, so real time has to pass as well as the game's: up
    // to 1000 frames with at least 3 ms between them.
    const auto arrived = [this](const auto& task) {
        for (int i = 0; i < 1000 && !task.IsCompleted(); ++i) {
            Frames(1, 0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(3));
        }
        return task.GetResult();
    };
    store.SetText("LoginHost", web.url);
    const auto servers = arrived(EModel::LoginHelper::GetServerList());
    ASSERT_TRUE(servers);
    ASSERT_EQ(servers->size(), 2u);
    EXPECT_EQ(servers->back().name, "三");
    EXPECT_THAT(asked, testing::Not(HasSubstr("Authorization")));

    store.SetText("WebToken", "secret");
    const auto login = arrived(EModel::LoginHelper::LoginWeb("u", "t", 3, EModel::LoginType::AccountServer));
    EXPECT_EQ(login.value().token, "let me in");
    EXPECT_THAT(asked, HasSubstr("Authorization: secret"));
    // Compared as text, so the order of the keys and the lack of spaces matter too; AccountServer
    // is sent as 2.
    EXPECT_THAT(asked, HasSubstr(R"({"login_type":2,"server_id":3,"token":"t","uid":"u"})"));

    // The host is read from the store for each request, so the next one goes to a port where no
    // answer is expected, and ends empty with an error in the log.
    store.SetText("LoginHost", "http://127.0.0.1:1");
    const HeardLog log;
    EXPECT_FALSE(arrived(EModel::LoginHelper::GetServerList()));
    EXPECT_THAT(log.messages, testing::Contains(HasSubstr("Error: ")));

    // Two of the four are left, and id 2 leads although 3 was given before it.
    const auto onPhone = EModel::LoginHelper::ServersToChoose(
        {{.id = 1}, {.id = 3, .state = 1}, {.id = 2, .state = 1}, {.id = 4, .state = 1, .address = "192.168.0.9"}},
        true);
    ASSERT_EQ(onPhone.size(), 2u);
    EXPECT_EQ(onPhone[0].id, 2);
}

}  // namespace
