/*
 * Plays the arena screen against a server made of three handlers that answer from variables at the
 * top of the namespace. A test changes those variables, opens the panel by a notification, lets
 * frames pass so that requests and answers can travel, then clicks buttons and reads labels by
 * their keys. The fixture's constructor gives the variables new values before each test, except
 * for the last tip that was told. Lookups in the panel need it to exist, so Open() has to come
 * before them.
 */
#include <optional>

#include "client/player/NetworkPlayerManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "screens/arena/ArenaPanel.h"
#include "screens/notices/CommonPanel.h"
#include "server/session/SessionComponent.h"
#include "tests/screens/ScreenTest.h"

using namespace RQFramework;
using namespace engine;
using namespace EModel;
using enum UINotifEnum;

namespace {

PlayerHeroData Hero(int level, int job) {
    return {.HeroLv = level, .CurrentJob = HeroJobInfo{.JobId = job}};
}

// An arena with people in it, as the server would tell of it.
std::optional<PlayerArenaInfoPB> arena;
std::vector<PlayerArenaInfoPB> ranking;
int attempts, bought;
bool tellsOfTheRest;
std::string told;

// Both variables are copied when the request is handled, so a change made by a test is seen once
// the panel is opened again. Without an arena the field is sent empty.
G2C_GetArenaData GetArenaData(const C2G_GetArenaData&, PlayerRecords&) {
    return {.Arena = arena, .ArenaList = ranking};
}
G2C_DelArenaReport DelArenaReport(const C2G_DelArenaReport& request, PlayerRecords&) {
    // A report is known by its CreateTime alone, so two with the same time would go together. The
    // arena must hold a value here.
    std::erase_if(arena->ReportList, [&](const auto& report) { return report.CreateTime == request.CreateTime; });
    // The report is gone from the server's list either way; with tellsOfTheRest off the answer
    // just doesn't say what is left.
    return {.Arena = tellsOfTheRest ? arena : std::nullopt};
}
G2C_BuyArenaCount BuyArenaCount(const C2G_BuyArenaCount&, PlayerRecords&) {
    // Counted up before they are sent, so the first purchase answers 1 and 1. No limit is kept
    // here: the one a test meets is the client's own.
    return {.ArenaCount = ++attempts, .ArenaBuyCount = ++bought};
}

struct ArenaTest : ScreenTest {
    ArenaTest() {
        using enum UICanvasType;
        Main::Begin(game,
                    {{"ArenaPanel", UI, Make<ArenaPanel>, {OPEN_ARENA_PANEL}},
                     {"CommonPanel", Top, Make<CommonPanel>, {OPEN_COMMON_PANEL}}},
                    {});
        Handlers handlers;
        handlers.Add(GetArenaData);
        handlers.Add(DelArenaReport);
        handlers.Add(BuyArenaCount);
        // The handlers are moved in, so they must be complete first; the optional lets the server
        // be made this late.
        server.emplace(preferences, std::move(handlers));

        player().PlayerBaseData = {};
        player().PlayerBaseData.Userid = 7;
        attempts = bought = 0;
        tellsOfTheRest = true;
        // The fixture registers no panel for tips, so their text is caught here instead.
        UIModuleSystem::Instance().RegisterEvent(
            OPEN_TIPS_PANEL, Main::Instance(), [](const UINotification& call) { told = call.Get<OPEN_TIPS_PANEL>(); });
        ConfigManager::Instance().RobotDict.Assign(
            {{.Id = 2, .HP = 10, .Atk = 1, .Def = 2, .Ap = 3, .Mdef = 99, .Dex = 4},
             {.Id = 4, .HP = 20, .Atk = 5, .Def = 5, .Ap = 10, .Dex = 4}});
        // Four heroes are one more than the fight view lists, and the second has job 0, for which
        // no effect is shown.
        const PlayerArenaMatchInfoPB weak{.NickName = "木匠",
                                          .Score = 990,
                                          .Type = 2,
                                          .HeroList = {Hero(10, 10012), Hero(1, 0), Hero(5, 10041), Hero(1, 10021)}};
        PlayerArenaMatchInfoPB beaten = weak;
        beaten.Result = 1;
        arena = PlayerArenaInfoPB{
            .PlayerId = 7,
            .NickName = "小明",
            .Score = 1001,
            .Rank = 12,
            .MatchList = {weak, beaten},
            .ReportList = {{.CreateTime = 1704081600, .Result = 1, .Score = 1001, .TargetPlayer = weak},
                           {.CreateTime = 1704085200, .Score = 980, .TargetPlayer = beaten}}};
        // His own entry is a copy taken now: what a test later does to the arena doesn't reach the
        // ranking.
        ranking = {*arena, {.PlayerId = 8, .NickName = "阿木", .Score = 900, .HeroList = {Hero(10, 10012)}}};
    }
    // The server has its turn before the game steps, so an answer can reach the step of the same
    // frame. A frame lasts 0.1 seconds: Frames(10) is one second.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            server->Update();
            game.Step(0.1);
            game.EndFrame();
        }
    }
    std::string Text(const char* key) { return Keys().Get<Label>(key)->Text(); }
    void Open() {
        Notify(OPEN_ARENA_PANEL);
        Frames(3);
    }
    static SceneObject& Panel() { return UIModuleController::Instance().Find("ArenaPanel")->Owner(); }
    static KeyList& In(const char* part) { return *Panel().Find(part)->Get<KeyList>(); }
    static KeyList& Keys() { return *Panel().Get<KeyList>(); }

    std::optional<SessionComponent> server;
};

TEST_F(ArenaTest, TellsWhereHeStandsAndWhomHeCanChallenge) {
    Open();
    EXPECT_EQ(Text("RankTxt"), "当前排名：第12名");
    // This reference is used again after the later calls of Open(), so the panel must be refreshed
    // and not built anew.
    const auto& list = *Keys().Get<engine::RowList>("MapList");
    EXPECT_EQ(list.Row(0)->Get<Label>("FightTxt")->Text(), "战力：1088") << "all four heroes count";
    EXPECT_TRUE(list.Row(0)->Get<Button>("FightBtn")->ActiveAndEnabled());
    EXPECT_FALSE(list.Row(1)->Get<Button>("FightBtn")->ActiveAndEnabled());
    EXPECT_TRUE(list.Row(1)->Get<SceneObject>("beaten")->Active());

    list.Row(0)->Get<Button>("FightBtn")->Click();
    const auto& heroes = *In("ArenaFightView").Get<engine::RowList>("ModelRootList");
    EXPECT_EQ(heroes.Count(), 3u);
    EXPECT_TRUE(heroes.Row(0)->Get<SceneObject>("effect")->Active());
    EXPECT_FALSE(heroes.Row(1)->Get<SceneObject>("effect")->Active()) << "a hero whose job nobody knows";

    // Rank is still 12, yet at 1000 points he is told that he isn't ranked, while 1001 was enough.
    // Opening again must also close the fight view that the click left open.
    arena->Score = 1000;
    arena->MatchList.pop_back();
    Open();
    EXPECT_FALSE(Panel().Find("ArenaFightView")->Active());
    EXPECT_EQ(Text("RankTxt"), "当前排名：未上榜");
    EXPECT_EQ(list.Count(), 1u);

    arena.reset();
    Open();
    EXPECT_FALSE(list.Owner().Active());
    EXPECT_TRUE(Keys().Get<SceneObject>("nobody")->Active());
}

TEST_F(ArenaTest, TheRankListHasFiveRowsAtLeast) {
    // Writes the list as one string: a taken row gives its rank text and a bar, an empty one a
    // dash. Two players give "||---", because the first rows carry no rank text.
    const auto taken = [] {
        std::string names;
        for (const KeyList* row : In("ArenaRankView").Get<SceneObject>("RankList")->GetAllInChildren<KeyList>())
            names += row->Get<SceneObject>("taken")->Active() ? row->Get<Label>("RankTxt")->Text() + "|" : "-";
        return names;
    };
    Open();
    Keys().Get<Button>("RankBtn")->Click();
    Frames(2);
    EXPECT_EQ(taken(), "||---");
    const auto* second = In("ArenaRankView").Get<SceneObject>("RankList")->GetAllInChildren<KeyList>()[1];
    EXPECT_EQ(second->Get<Label>("FightTxt")->Text(), "1280") << "the worth of a player";
    // Three copies of the second player fill the list up to five, so that the rows with a written
    // rank, the fourth and fifth, are seen too.
    ranking.resize(5, ranking[1]);
    Open();
    Keys().Get<Button>("RankBtn")->Click();
    Frames(2);
    EXPECT_EQ(taken(), "|||第4名|第5名|");
}

TEST_F(ArenaTest, AnAttemptIsBoughtOnlyWhenNoneIsLeftAndNotWithoutEnd) {
    Open();
    // Both buttons have the same key: the first, in the opponent's row, opens the fight view, and
    // the second, inside that view, begins the challenge.
    const auto challenge = [] {
        Keys().Get<engine::RowList>("MapList")->Row(0)->Get<Button>("FightBtn")->Click();
        In("ArenaFightView").Get<Button>("FightBtn")->Click();
    };
    // The question's panel may not exist before it is first needed, and may exist hidden
    // afterwards; both mean that nothing was asked.
    const auto asked = [] {
        const UIView* const question = UIModuleController::Instance().Find("CommonPanel");
        return question && question->Shown();
    };
    challenge();
    ASSERT_TRUE(asked());
    UIModuleController::Instance().Find("CommonPanel")->Owner().Get<KeyList>()->Get<Button>("QUEDINGBtn")->Click();
    Frames(3);
    EXPECT_EQ(In("ArenaFightView").Get<Label>("CountTxt")->Text(), "剩余1次");
    challenge();
    EXPECT_FALSE(asked());
    EXPECT_FALSE(Panel().Find("ArenaFightView")->Active());

    // No attempts and five purchases: now he gets the tip about the limit instead of the question.
    player().PlayerBaseData.ArenaCount = 0;
    player().PlayerBaseData.ArenaBuyCount = 5;
    challenge();
    EXPECT_FALSE(asked());
    EXPECT_EQ(told, "购买次数已达上限");
}

TEST_F(ArenaTest, ReportsAreReadAndThrownAwayOneByOne) {
    Open();
    Keys().Get<Button>("ReportBtn")->Click();
    KeyList& view = In("ArenaReportView");
    const auto open = [&] { return view.Get<Label>("ownScore")->Text(); };
    EXPECT_EQ(open(), "积分:1001");
    EXPECT_TRUE(view.Get<SceneObject>("ownWon")->Active());
    EXPECT_FALSE(view.Get<SceneObject>("otherWon")->Active());

    view.Get<Button>("DelBtn")->Click();
    Frames(3);
    EXPECT_EQ(open(), "积分:980");
    EXPECT_TRUE(view.Get<SceneObject>("otherWon")->Active());
    // This tap comes 0.3 seconds after the first and must be ignored, so the server still has one
    // report.
    view.Get<Button>("DelBtn")->Click();
    Frames(3);
    EXPECT_EQ(arena->ReportList.size(), 1u) << "a second quick tap was meant for the first report";

    Frames(10);
    // The server drops its last report but doesn't say so, and the screen keeps showing 980. The
    // next deletion finds nothing to erase, yet its answer carries the empty list, which clears
    // the view.
    tellsOfTheRest = false;
    view.Get<Button>("DelBtn")->Click();
    Frames(10);
    EXPECT_EQ(open(), "积分:980");
    tellsOfTheRest = true;
    view.Get<Button>("DelBtn")->Click();
    Frames(3);
    EXPECT_FALSE(view.Get<SceneObject>("RePortContent")->Active());
    EXPECT_TRUE(view.Get<SceneObject>("nothing")->Active());
}

}  // namespace
