/*
 * Checks how the client puts requests to a server and what the player notices of them, then the
 * gate that decides who may play, the telemetry and the recommended server. The tests start
 * something, let it advance with Wait, Frames or the server's Update, and then read the result,
 * the store or heard, the list of notifications called out so far. That list keeps growing until
 * it is cleared, so a test that counts or searches in it has to empty it first. FakeKit takes the
 * place of the account service and leaves the moment and content of its answer to the test.
 */
#include "client/core/RecommendedServer.h"
#include "client/player/Dialogs.h"
#include "client/player/login/ComplianceGate.h"
#include "client/player/login/Telemetry.h"
#include "client/player/requests/Ask.h"
#include "server/items/Bag.h"
#include "server/messages/Item.h"
#include "server/messages/Login.h"
#include "tests/HeardLog.h"
#include "tests/LoopbackServer.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;
using EModel::Ask;
using enum UINotifEnum;

namespace {

class RequestTest : public PlayerTest {
protected:
    // What was called out, in order; a wait is shown as + and its end as -.
    std::string Calls() {
        // Reading also empties the list, so each expectation sees just what came after the one
        // before; other notifications are dropped with the rest. A refusal reads as "+-" and then
        // its text, since the wait panel closes before the tip opens.
        std::string calls;
        for (const auto& call : heard) {
            if (call.name == OPEN_WAIT_PANEL) calls += call.Get<OPEN_WAIT_PANEL>() ? "+" : "-";
            if (call.name == OPEN_TIPS_PANEL) calls += call.Get<OPEN_TIPS_PANEL>();
        }
        heard.clear();
        return calls;
    }
};

TEST_F(RequestTest, ThePlayerWaitsAndLearnsWhatBecameOfIt) {
    // The panel opens inside Ask itself, before any waiting is done, and closes once the answer
    // has been dealt with.
    const auto answered = Ask(EModel::C2G_HeartBeat(), [](const auto&) {});
    EXPECT_EQ(Calls(), "+");
    EXPECT_TRUE(Wait(answered));
    EXPECT_EQ(Calls(), "-");

    EXPECT_TRUE(Wait(EModel::AskUnseen(EModel::C2G_HeartBeat(), [](const auto&) {})));
    EXPECT_EQ(Calls(), "");

    // A refused request completes with false instead of throwing, and its handler isn't run.
    bool applied = false;
    EXPECT_FALSE(Wait(Ask(EModel::C2G_GetResTime(), [&](const auto&) { applied = true; })));
    EXPECT_FALSE(applied);
    EXPECT_EQ(Calls(), "+-服务器 数据错误");

    // What the game asks by itself doesn't trouble him.
    EXPECT_FALSE(Wait(EModel::AskInBackground(EModel::C2G_GetResTime(), [](const auto&) {})));
    EXPECT_EQ(Calls(), "");

    // An error without a text is a refusal too.
    EXPECT_FALSE(Wait(Ask(EModel::C2G_LoginGateGame(), [&](const auto&) { applied = true; })));
    EXPECT_FALSE(applied);
    EXPECT_EQ(Calls(), "+-" + EModel::FailureText());

    // The server did answer here, but an exception from the handler still makes the result false.
    // The player reads the general text and not the exception's own.
    EXPECT_FALSE(Wait(Ask(EModel::C2G_HeartBeat(), [](const auto&) { throw std::runtime_error("broken"); })));
    EXPECT_EQ(Calls(), "+-" + EModel::FailureText());
}

TEST_F(RequestTest, AVictoryThatCantBeSavedMayBeTriedAgain) {
    // Static because the + below turns the handler into a plain function pointer, which a lambda
    // with captures can't become.
    static int failures;
    EModel::Handlers handlers;
    handlers.Add(+[](const EModel::C2G_HeartBeat&, EModel::PlayerRecords&) {
        // With failures at 1 the first request throws and leaves 0, so a second one is answered.
        if (failures-- > 0) throw std::runtime_error("磁盘满了");
        return EModel::G2C_HeartBeat();
    });
    EModel::SessionComponent server(store, std::move(handlers));
    const struct {
        std::function<void()> NoticeAction::*answer;
        bool saved;
    } cases[] = {{&NoticeAction::yes, true}, {&NoticeAction::Close, true}, {&NoticeAction::no, false}};
    for (const auto& [answer, saved] : cases) {
        failures = 1;
        // The search below takes the first question in the list, which would otherwise be that of
        // the case before.
        heard.clear();
        const auto kept = Ask(EModel::C2G_HeartBeat(), [](const auto&) {}, EModel::AskedBy::Victory);
        // The save fails in this turn, but the request stays open until the player has decided.
        server.Update();
        EXPECT_FALSE(kept.IsCompleted());
        ASSERT_TRUE(Heard(OPEN_COMMON_PANEL));
        // Copied out, so that the question doesn't depend on the list while its own answer runs
        // and may add to it.
        const auto question =
            std::ranges::find(heard, OPEN_COMMON_PANEL, &UINotification::name)->Get<OPEN_COMMON_PANEL>();
        EXPECT_THAT(question.centent, testing::HasSubstr("磁盘满了"));
        (question.*answer)();
        // After yes or Close the request has been sent again and succeeds in this turn. After no
        // it is given up, and the result is false.
        server.Update();
        EXPECT_EQ(kept.GetResult(), saved);
    }
}

TEST_F(RequestTest, WhoeverWaitedFindsTheBagUpToDate) {
    NewPlayer();
    // Granted in the save before the login, so the items arrive with it. There are two kinds, so
    // using up one needn't empty the bag.
    EditSave([](EModel::PlayerRecords& records) { EModel::Grant(records, {{20001, 5}, {20002, 5}}); });
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    // A copy, because the entry is gone by the time its Id is looked up again.
    const auto item = *Player().PlayerItemDic.begin();
    EXPECT_TRUE(Wait(Ask(EModel::C2G_DecomposeItem{.Items = {{.ItemId = item.Id, .ItemNum = item.ItemNum}}},
                         [](const auto&) { EXPECT_FALSE(Player().PlayerItemDic.empty()); })));
    // Once the wait is over the change is already in Player() and has been announced, so code that
    // resumes after Ask can read the bag straight away.
    EXPECT_EQ(Player().GetPlayerItemDataByUid(item.Id), nullptr);
    EXPECT_TRUE(Heard(UPDATE_PLAYER_ITEM_DATA));
}

struct Fighter : engine::Component {
    int answered = 0;
    static engine::Routine Ask(engine::Ref<Fighter> self) {
        // Without a handler the answer itself is awaited. A refusal comes back as an empty value
        // and not as an exception, so the routine runs on to its end: 1 for the heartbeat, 0 for
        // the refusal and 10 for arriving there make 11.
        const auto answer = co_await EModel::AskUnseen(EModel::C2G_HeartBeat());
        self->answered += answer.has_value();
        const auto refused = co_await EModel::AskUnseen(EModel::C2G_GetResTime());
        self->answered += refused.has_value();
        self->answered += 10;
    }
};

TEST_F(RequestTest, ABattleThatIsLeftWaitsForNoAnswer) {
    const HeardLog log;
    auto& stays = engine::SceneObject::Create("stays").Add<Fighter>();
    stays.StartRoutine(Fighter::Ask(stays));
    auto& leaves = engine::SceneObject::Create("leaves").Add<Fighter>();
    const auto left = leaves.StartRoutine(Fighter::Ask(leaves));
    EXPECT_TRUE(left.Running());
    // Destroyed while its first request is still open. The routine has to end with its owner, and
    // the late answer must neither resume it nor leave a message about it in the log.
    leaves.Owner().Destroy();
    Frames(5);
    EXPECT_EQ(stays.answered, 11);
    EXPECT_FALSE(left.Running());
    EXPECT_THAT(log.messages, testing::Not(testing::Contains(testing::HasSubstr("Fighter"))));
}

// Signs in at once with whatever account holds. It keeps the callback of AskPermission instead of
// calling it, so a test can answer late, repeatedly or not at all.
struct FakeKit : AccountKit {
    std::string account = "someone";
    Answered answered;
    int signedOut = 0;

    EModel::ETask<std::string> SignIn() override { co_return account; }
    void AskPermission(const std::string&, Answered answer) override { answered = std::move(answer); }
    void SignOut() override { ++signedOut; }
};

TEST_F(RequestTest, OnlyWhoMayPlayPassesTheGate) {
    auto& gate = ComplianceGate::Instance();
    auto owned = std::make_unique<FakeKit>();
    // The gate takes ownership, so this reference is good only as long as the gate keeps the kit.
    FakeKit& kit = *owned;
    gate.UseKit(std::move(owned));

    // A reason given by the kit goes before the standard text: Refused with 维护中 shows just that,
    // Refused without a reason shows the general sentence.
    const std::tuple<PlayPermission, const char*, const char*> cases[] = {
        {PlayPermission::Allowed, "", ""},
        {PlayPermission::NotVerified, "", "实名验证未完成，请重新登录并完成认证。"},
        {PlayPermission::TimeUsedUp, "", "今日可游戏时长已用完。"},
        {PlayPermission::Refused, "", "实名验证未通过，请重试。"},
        {PlayPermission::Refused, "维护中", "维护中"},
    };
    for (const auto& [permission, reason, text] : cases) {
        const auto outcome = gate.Begin();
        EXPECT_FALSE(outcome.IsCompleted());
        kit.answered(permission, reason);
        EXPECT_EQ(Wait(outcome), text);
    }
    // Counted over all five checks: being turned away doesn't in itself sign the player out.
    EXPECT_EQ(kit.signedOut, 1);

    // The kit stays silent here. The gate gives up by itself after a while, and then with a text,
    // so silence doesn't count as permission.
    const auto unanswered = gate.Begin();
    Frames(250, 0.3);
    EXPECT_TRUE(unanswered.IsCompleted());
    EXPECT_NE(unanswered.GetResult(), "");

    // An empty account means that the sign-in was broken off. The check ends without waiting for a
    // permission, and there is nobody to sign out.
    kit.account = "";
    EXPECT_EQ(Wait(gate.Begin()), "已取消 AccountKit 登录或实名认证。");
    EXPECT_EQ(kit.signedOut, 1);

    // It is the second Begin that is cancelled; the first goes on waiting and still receives its
    // answer.
    kit.account = "someone";
    const auto allowed = gate.Begin();
    EXPECT_THROW(Wait(gate.Begin()), EModel::TaskCanceled) << "one check at a time";
    kit.answered(PlayPermission::Allowed, "");
    EXPECT_EQ(Wait(allowed), "");
    // Only what the law says ends a game that runs.
    for (const auto harmless : {PlayPermission::NoService, PlayPermission::Refused}) kit.answered(harmless, "");
    EXPECT_EQ(kit.signedOut, 1);
    // The gate listens to the same callback after a check has passed, so this answer reaches it in
    // the middle of a game.
    kit.answered(PlayPermission::OutsideHours, "");
    EXPECT_EQ(kit.signedOut, 2);
}

TEST_F(RequestTest, APlatformWantsToKnowWhichGameThisIs) {
    // Initialize appends, so a call too many would show in client.
    struct Platform : FakeKit {
        std::string* client;
        bool WantsClient() const override { return true; }
        void Initialize(const std::string& id, const std::string& token) override { *client += id + ":" + token; }
    };
    std::string client;
    auto owned = std::make_unique<Platform>();
    owned->client = &client;
    Platform& kit = *owned;
    auto& gate = ComplianceGate::Instance();
    gate.UseKit(std::move(owned));
    store.SetText("AccountClientId", "game");
    // A blank token counts as not set, and the check ends before Initialize; otherwise client
    // would begin with "game: ".
    store.SetText("AccountClientToken", " ");
    EXPECT_EQ(Wait(gate.Begin()), "AccountKit Client ID 或 Client Token 未配置，暂无法完成实名验证。");
    store.SetText("AccountClientToken", "key");
    // Three checks follow one another, yet the kit is initialized once.
    for (const auto& [code, text] : {std::pair(500, ""), {1050, "今日可游戏时长已用完。"}, {7, "实名验证未通过，请重试。"}}) {
        const auto outcome = gate.Begin();
        kit.answered(PermissionOf(code), "");
        EXPECT_EQ(Wait(outcome), text);
    }
    EXPECT_EQ(client, "game:key");
}

TEST_F(RequestTest, TheDevicesOwnAccountMayAlwaysPlay) {
    // No kit has been handed over here; the gate then lets the player pass without a question.
    EXPECT_EQ(Wait(ComplianceGate::Instance().Begin()), "");
    EXPECT_FALSE(Heard(OPEN_COMMON_PANEL));
}

TEST_F(RequestTest, EachChangeOfTheAccountIsReportedOnlyWhereThatIsSetUp) {
    store.SetText("telemetryUrl", "https://127.0.0.1:1");
    // With the url but no token, a new player causes no report. The level change further down
    // does, and that is when the installation gets its name.
    NewPlayer();
    // A report names the installation.
    EXPECT_EQ(store.GetText("installation"), "");
    store.SetText("telemetryToken", "x");
    Player().UpdatePlayerBaseData({.PlayerLevel = 1});
    EXPECT_NE(store.GetText("installation"), "");
}

TEST_F(RequestTest, TheRecommendedServerIsKeptForWhoHasChosenNone) {
    // The length of 5 is that of the body, id=12, and must change with it.
    LoopbackServer server(
        [](const std::string&) { return LoopbackServer::Answer{"HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nid=12"}; });
    // The log is new for each call, so the line of an earlier call can't end the wait. That line
    // is written even when the number isn't kept, as with server 3 already chosen, where 0 is read
    // back.
    const auto ask = [&] {
        const HeardLog log;
        DownLoadFile(server.url);
        while (std::ranges::count(log.messages, "推荐服务器id:12") == 0) Frames(1);
        return store.GetInt("tuijianserverid");
    };
    store.SetText("serverid", "3");
    EXPECT_EQ(ask(), 0);
    store.SetText("serverid", "");
    EXPECT_EQ(ask(), 12);
}

TEST(TelemetryTest, TellsHowFarAPlayerIs) {
    // The cost is cut and not rounded, 6.9 to 6, and the calls are added up: 3 + 0 + 10 = 13.
    EXPECT_EQ(EModel::Telemetry::Report({.NickName = "阿木",
                                         .PlayerLevel = 7,
                                         .PveMaxLevel = 16,
                                         .TotalRenMinBi = 6.9f,
                                         .CallTotalNums = {3, 0, 10}},
                                        "abc", 3, 12),
              R"({"id":"abc","game_id":10001,"area_id":12,"name":"阿木","version":"1.0","online_time":3,)"
              R"("fields":{"level":7,"main_level":16,"cost":6,"call":13}})");

    // MinutesSince moves lastReport along. The first call only starts the count, and 1180 - 1000 =
    // 180 seconds give 3. At 1239 only 59 seconds have passed, so it answers 0 and must leave
    // lastReport at 1180; otherwise 1240 would not complete the minute.
    int64_t lastReport = 0;
    for (const auto& [now, minutes] : {std::pair(1000, 0), {1180, 3}, {1239, 0}, {1240, 1}})
        EXPECT_EQ(EModel::Telemetry::MinutesSince(lastReport, now), minutes) << now;
}

}  // namespace
