/*
 * Takes players through login and the creation of a role, and checks the client's state, the
 * notifications it raised and the tips it showed. Tests change the saved records with EditSave,
 * restart with Start and move the clock through `now`. A changed save reaches the client only with
 * a later login, so the order of these steps matters.
 */
#include "client/player/requests/Ask.h"
#include "framework/TimeHelper.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/Login.h"
#include "server/messages/Player.h"
#include "server/player/OneEvents.h"
#include "server/state/Records.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;
using EModel::LoginHelper::OnLoginAsync;
using EModel::RegisterHelper::OnCreateRoleAsync;
using enum UINotifEnum;

namespace {

constexpr int64_t day = 24 * 3600;

class LoginTest : public PlayerTest {
protected:
    // The hook is shared by all tests, and a test may set it to a lambda that refers to its own
    // local variables. It must not outlive them.
    ~LoginTest() override { EModel::LoginHelper::prepareTutorialBattle = nullptr; }
};

TEST_F(LoginTest, ANewPlayerChoosesHisNameAndEntersTheTutorial) {
    int maze = 0;
    EModel::LoginHelper::prepareTutorialBattle = [&](int id) { maze = id; };

    EXPECT_TRUE(Wait(OnLoginAsync()));
    EXPECT_TRUE(Heard(SHOW_PLAYERGUIDE_STEP));
    EXPECT_FALSE(Heard(OPEN_LOADING_PANEL));
    // For an unknown player the login request succeeds but only leads to the choice of a name; he
    // counts as logged in after the role is created.
    EXPECT_FALSE(Player().LoggedIn());

    // The first name consists of an ordinary and a wide space, which leaves nothing once spaces
    // are removed. The second has seven characters, one over the limit, which counts characters
    // and not bytes.
    const std::pair<const char*, const char*> refused[] = {
        {"  　", "昵称不能为空"},
        {"一二三四五六七", "昵称不能超过6个字"},
        {"阿\u200b木", "出现不可用词汇"},    // a space that can't be seen
        {"阿\U0001F9FF", "出现不可用词汇"},  // no font has it
        {ConfigManager::Instance().PingbiziDataList.front().des.c_str(), "出现不可用词汇"},
    };
    for (const auto& [name, reason] : refused) {
        // Drops tips from earlier steps, so that the comparison below sees only the reason for
        // this name.
        Tips();
        EXPECT_FALSE(Wait(OnCreateRoleAsync(name)));
        EXPECT_EQ(Tips(), reason);
    }

    // Seven characters with the space, but it is taken out before counting, and six are allowed.
    EXPECT_TRUE(Wait(OnCreateRoleAsync("一二三 四五六")));
    EXPECT_EQ(Player().PlayerBaseData.NickName, "一二三四五六");
    EXPECT_FALSE(Player().PlayerHeroDic.empty());
    // A card that is a guest in other decks brings what it is worth for each of them.
    EXPECT_EQ(Player().GetPlayerItemDataById(10101)->ItemNum, 20);
    EXPECT_EQ(Player().GetPlayerItemDataById(10102)->ItemNum, 5);
    EXPECT_FALSE(Player().PlayerShopDic.empty());
    EXPECT_NE(Player().GetFindOneEventData(EModel::OneEvent::StageStars), nullptr);
    EXPECT_EQ(Player().NowServerTime(), EModel::TimeHelper::ClientNowSeconds());
    EXPECT_EQ(maze, 11);
    EXPECT_EQ(Main::Instance().scenes.CurrentSceneName, "MiGong");
    EXPECT_TRUE(Heard(OPEN_LOADING_PANEL));
    EXPECT_EQ(Tips(), "");

    EXPECT_FALSE(Wait(OnCreateRoleAsync("阿木")));
    EXPECT_EQ(Tips(), "角色已存在");
}

TEST_F(LoginTest, ARestartFindsThePlayerAsHeWas) {
    NewPlayer();
    EditSave([](EModel::PlayerRecords& player) {
        // With this step saved, login must lead to the hall. The hook below fails the test if the
        // tutorial is prepared all the same.
        player.Change<EModel::PlayerBaseInfo>().GuideStep = 2;
        player.Change<EModel::PlayerBaseInfo>().Money = 77;
    });
    EModel::LoginHelper::prepareTutorialBattle = [](int) { FAIL(); };
    Start();
    EXPECT_FALSE(Player().LoggedIn());
    EXPECT_TRUE(Wait(OnLoginAsync()));
    EXPECT_EQ(Player().PlayerBaseData.Money, 77);
    EXPECT_EQ(Main::Instance().scenes.CurrentSceneName, "GameHall");
}

TEST_F(LoginTest, WhoseGameIsTooOldForTheServerIsSentToTheStore) {
    EModel::Handlers handlers;
    handlers.Add<EModel::C2G_LoginGateGame>([](const auto&, EModel::PlayerRecords&) -> EModel::G2C_LoginGateGame {
        EModel::Refuse("当前版本号过低，请更新");
    });
    // A second server on the same store, whose only handler refuses the login.
    EModel::SessionComponent newer(store, std::move(handlers));
    const auto login = OnLoginAsync();
    // Has to run between sending and waiting, so that this server gives the answer.
    newer.Update();
    EXPECT_FALSE(Wait(login));
    EXPECT_TRUE(Heard(OPEN_COMMON_PANEL));
    // The refusal is told in a panel, so it must not appear as a tip as well.
    EXPECT_EQ(Tips(), "");
}

TEST_F(LoginTest, AnotherPlayersProgressIsForgotten) {
    NewPlayer();
    store.SetInt("1MigongId", 5);
    // A login by the same player keeps the stored progress. Only the changed PlayerId below makes
    // it foreign, and then it reads as 0.
    EXPECT_TRUE(Wait(OnLoginAsync()));
    EXPECT_EQ(store.GetInt("1MigongId"), 5);
    store.SetText("PlayerId", "4711");
    EXPECT_TRUE(Wait(OnLoginAsync()));
    EXPECT_EQ(store.GetInt("1MigongId"), 0);
}

TEST_F(LoginTest, ANewDayBeginsWhileTheGameRuns) {
    NewPlayer();
    EditSave([](EModel::PlayerRecords& player) {
        EModel::FindOneEvent(player, EModel::OneEvent::EnergyBought).EventStr = "3";
    });
    // The client's copy is set as well as the save, so the "0" expected later has to come from the
    // change of day.
    Player().GetFindOneEventData(EModel::OneEvent::EnergyBought)->EventStr = "3";
    // 110 frames of 0.3 seconds are 33 seconds. Without a new day they must change nothing, which
    // the checks before the jump confirm.
    Frames(110, 0.3);
    EXPECT_EQ(Player().PlayerBaseData.LoginDays, 1);
    EXPECT_TRUE(Heard(GET_HOOK_AWARD));
    EXPECT_FALSE(Heard(CLOSE_TASK_PANEL));

    now += day;
    Frames(110, 0.3);
    EXPECT_EQ(Player().PlayerBaseData.LoginDays, 2);
    EXPECT_EQ(Player().GetFindOneEventData(EModel::OneEvent::EnergyBought)->EventStr, "0");
    EXPECT_TRUE(Heard(CLOSE_TASK_PANEL));
    EXPECT_EQ(Tips(), "");
}

TEST_F(LoginTest, TheNewDayIsThereAtMidnight) {
    NewPlayer();
    constexpr int secondsLeft = 45;
    now += EModel::TimeHelper::SecondsToMidnight() - secondsLeft;
    // Ten frames are reckoned to a second: 440 frames stop one second before midnight, and 25 more
    // go past it.
    Frames(10 * secondsLeft - 10);
    EXPECT_FALSE(Heard(NEW_DAY));
    Frames(25);
    EXPECT_TRUE(Heard(NEW_DAY));
}

TEST_F(LoginTest, MidnightTakesNobodysEventFromHim) {
    NewPlayer();
    constexpr int yearBeast = 901;
    const auto tell = [&](int what) {
        return Wait(EModel::AskUnseen(EModel::C2G_GetAwardByConfig{.Type = what, .AwardId = yearBeast}));
    };
    EXPECT_TRUE(tell(EModel::ConfigGetAward::HuodongTongguan));
    now += day;
    Frames(110, 0.3);
    // The victory was reported the day before, and its award must still be there after the daily
    // reset.
    const auto won = tell(EModel::ConfigGetAward::OTherTonguan);
    ASSERT_TRUE(won) << Tips();
    EXPECT_NE(won->AwardStr, "");
}

TEST_F(LoginTest, AClockSetBackDoesNotTurnBackTheServersTime) {
    NewPlayer();
    const int64_t before = Player().NowServerTime();
    now -= 10 * day;
    Frames(10, 0.3);
    // Ten frames of 0.3 seconds: the server's time runs on by 3 seconds although the clock jumped
    // back ten days.
    EXPECT_EQ(Player().NowServerTime(), before + 3);
    // Then both agree again, as they have to after a phone slept.
    Frames(110, 0.3);
    EXPECT_LT(Player().NowServerTime(), before - 9 * day);

    Start();
    EXPECT_TRUE(Wait(OnLoginAsync()));
    EXPECT_EQ(Player().NowServerTime(), EModel::TimeHelper::ClientNowSeconds());
    EXPECT_EQ(Tips(), "");
}

TEST_F(LoginTest, WhenAListCantBeHadHeCanTryAgain) {
    NewPlayer();
    Start();
    auto& tables = EModel::GameCofigComponent::Inst->configurations;
    const auto rows = tables.All();
    auto withoutClientSettings = rows;
    // Takes one row out of a copy, while `rows` keeps the full list to put back for the second
    // try.
    std::erase_if(withoutClientSettings, [](const config::configuration& row) { return row.ID == 1114; });
    tables.Assign(withoutClientSettings);
    EXPECT_FALSE(Wait(OnLoginAsync()));
    EXPECT_TRUE(Heard(OPEN_LOGIN_PANEL));
    EXPECT_FALSE(Heard(OPEN_LOADING_PANEL));
    EXPECT_EQ(Tips(), "服务器配置错误") << "the true reason, and no other over it";
    tables.Assign(rows);
    EXPECT_TRUE(Wait(OnLoginAsync()));
}

}  // namespace
