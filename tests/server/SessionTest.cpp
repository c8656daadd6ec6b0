/*
 * Drives a session frame by frame with two small handlers and watches what reaches the answers,
 * the stored records and the news for the client. A call queues its request and Update answers it;
 * changes last if the handler succeeds. The later tests damage the stored texts directly, to see
 * what is read instead and whether the player is told once.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <fstream>

#include "server/messages/Boss.h"
#include "server/messages/Player.h"
#include "server/session/SessionComponent.h"
#include "tests/TempFolder.h"
#include "tests/server/ServerTest.h"

using namespace EModel;
using testing::ElementsAre;

namespace {

// Answers with the running total, which shows both the order of the requests and that each one
// builds on the last.
G2C_UpdatePlayerGuide CountGuideSteps(const C2G_UpdatePlayerGuide& request, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    account.GuideStep += request.GuideStep;
    return {.GuideStep = account.GuideStep};
}

// Changes two records, sees its own changes, and then fails in the way it is asked to.
G2C_ChangeIcon FailLate(const C2G_ChangeIcon& request, PlayerRecords& player) {
    player.Change<PlayerBaseInfo>().Money = 1;
    player.Change<PlayerTechInfo>().TechList.push_back({.TechId = 1, .TechLv = 1});
    EXPECT_EQ(player.Get<PlayerBaseInfo>().Money, 1);
    // A refusal reaches the client as ERR_DBException with its text, the runtime_error as
    // ERR_Exception with its own, and an error set in the answer as it is. All three must drop
    // both changes above.
    if (request.Portrait == 1) Refuse("钻石不足");
    if (request.Portrait == 2) throw std::runtime_error("out of cheese");
    G2C_ChangeIcon answer;
    answer.Error = ErrorCode::ERR_NotNickUser;
    return answer;
}

Handlers TestHandlers() {
    Handlers handlers;
    handlers.Add(CountGuideSteps);
    handlers.Add(FailLate);
    return handlers;
}

// With just these two handlers, other requests go unanswered, which
// WhatNoRuleAnswersIsRefusedAtOnce relies on.
class SessionTest : public ServerTest {
protected:
    SessionTest() : ServerTest(TestHandlers()) {}
};

// Runs up to its first co_await and goes on when Update has the answer, so session and answers
// must outlive it. The step is a copy because the caller's loop variable is gone by then.
EVoid Guide(SessionComponent& session, std::vector<int32_t>& answers, int32_t step) {
    const auto answer = co_await session.Call(C2G_UpdatePlayerGuide{.GuideStep = step});
    answers.push_back(answer.GuideStep);
    if (step == 100) {
        const auto next = co_await session.Call(C2G_UpdatePlayerGuide{.GuideStep = 1000});
        // The three requests sent before it took the numbers 0 to 2.
        EXPECT_EQ(next.RpcId, 3);
        answers.push_back(next.GuideStep);
    }
}

}  // namespace

TEST_F(SessionTest, RequestsAreAnsweredOneAFrameInTheOrderTheyWereSent) {
    std::vector<int32_t> answers;
    for (int32_t step : {1, 10, 100}) Guide(session, answers, step);
    EXPECT_THAT(answers, ElementsAre());
    session.Update();
    EXPECT_THAT(answers, ElementsAre(1));
    session.Update();
    session.Update();
    // Its answer made the last one send another request, which waits for its own frame.
    EXPECT_THAT(answers, ElementsAre(1, 11, 111));
    session.Update();
    // Four requests get five frames, so one passes with nothing to answer and must add nothing.
    session.Update();
    EXPECT_THAT(answers, ElementsAre(1, 11, 111, 1111));
}

TEST_F(SessionTest, AFailedRequestChangesNothing) {
    // Differs from the 1 that FailLate sets, so a change that slipped through would show.
    EditAccount([](PlayerBaseInfo& account) { account.Money = 500; });
    const struct {
        int32_t kind, error;
        const char* message;
    } cases[] = {{1, ErrorCode::ERR_DBException, "钻石不足"},
                 {2, ErrorCode::ERR_Exception, "out of cheese"},
                 {3, ErrorCode::ERR_NotNickUser, ""}};
    for (const auto& expected : cases) {
        const auto answer = Ask(C2G_ChangeIcon{.Portrait = expected.kind});
        EXPECT_EQ(answer.Error, expected.error);
        EXPECT_EQ(answer.Message, expected.message);
        EXPECT_EQ(Account().Money, 500);
        EXPECT_FALSE(Records().Has<PlayerTechInfo>());
        EXPECT_FALSE(session.TakeNews().baseData);
    }
}

TEST_F(SessionTest, WhatNoRuleAnswersIsRefusedAtOnce) {
    std::string logged;
    const int listener = engine::log::AddListener([&](const std::string& text, auto&&...) { logged += text; });
    const auto answer = Ask(C2G_GetBossAward());
    // The listener refers to the local string, so it has to go before that does.
    engine::log::RemoveListener(listener);
    EXPECT_NE(answer.Error, 0);
    EXPECT_EQ(answer.Message, "该功能暂未开放");
    EXPECT_EQ(logged, R"(消息没有处理: 323 { "RpcId" : 0 })");
}

TEST_F(SessionTest, TheClientLearnsOfEachChangedRecordAsItIsNow) {
    const auto change = [&](int64_t id, int32_t count) {
        Edit([&](PlayerRecords& player) {
            auto& items = player.Change<PlayerItemInfo>().Items;
            auto item = std::ranges::find(items, id, &ItemEntity::Id);
            // Adding an element may move the others, so the iterator is taken anew from emplace.
            if (item == items.end()) item = items.emplace(item);
            item->Id = id;
            item->ItemNum = count;
        });
    };
    change(1, 5);
    change(2, 3);
    change(1, 0);
    // Stack 1 went from 5 to 0 and is gone; stack 2 with its 3 remains.
    ASSERT_EQ(news.items.value().size(), 1u) << "a used-up stack leaves the bag";
    EXPECT_EQ(news.items->front().ItemNum, 3);
    EXPECT_FALSE(news.baseData);
}

TEST_F(SessionTest, ADamagedRecordIsSetAsideAndItsCopyServes) {
    const auto save = [&] { EditAccount([](PlayerBaseInfo& account) { account.Money = 500; }); };
    const struct {
        const char *text, *copy;
        int32_t money;
    } cases[] = {{"{ \"Money\" : 5", nullptr, 500}, {"", nullptr, 500}, {"{ \"Money\" : 5", "{", 0}};
    // The copy serves when the text is cut off or empty. With both unreadable the record counts as
    // absent, and Money is 0.
    for (const auto& damage : cases) {
        save();
        store.SetText("PlayerBaseInfo", damage.text);
        if (damage.copy) store.SetText("PlayerBaseInfo.copy", damage.copy);

        // Saving has told this news too, and the last round may have left a notice.
        news = {};
        auto records = Records();
        EXPECT_EQ(records.Get<PlayerBaseInfo>().Money, damage.money);
        EXPECT_EQ(records.Has<PlayerBaseInfo>(), damage.money != 0);
        EXPECT_EQ(news.notices.size(), 1u);
        // An empty text leaves nothing worth setting aside.
        if (*damage.text) EXPECT_EQ(store.GetText("PlayerBaseInfo.damaged"), damage.text);

        news = {};
        // Reads the store afresh, as the next request would.
        EXPECT_EQ(Account().Money, damage.money);
        EXPECT_TRUE(news.notices.empty()) << "told twice";
    }
}

TEST_F(SessionTest, WhenBothTextsAreGarbledTheLastCopyOfAllServes) {
    const TempFolder folder;
    engine::Preferences kept(folder.path / "game.db");
    const auto money = [&] { return PlayerRecords(kept, news).Get<PlayerBaseInfo>().Money; };
    // Two amounts tell the newest copy, with 500, from the one before it.
    for (const int32_t earned : {100, 500}) {
        PlayerRecords player(kept, news);
        player.Change<PlayerBaseInfo>().Money = earned;
        player.Save();
        kept.KeepCopy();
    }
    for (const char* key : {"PlayerBaseInfo", "PlayerBaseInfo.copy"}) kept.SetText(key, "{ \"Mon?");
    EXPECT_EQ(money(), 500);
    EXPECT_EQ(money(), 500) << "it isn't lost when it has been read";
}

TEST(Session, TellsThePlayerThatHisSaveFileWasDamaged) {
    const TempFolder folder;
    const auto file = folder.path / "game.db";
    // The temporary stream closes at the end of this statement, so the store finds the whole file.
    std::ofstream(file) << std::string(5000, 'x');
    engine::log::ShowOnConsole(false);
    {
        engine::Preferences store(file);
        EXPECT_EQ(SessionComponent(store, {}).TakeNews().notices.size(), 1u);
        // The block then closes the store, so the next one opens the file anew and must find
        // nothing to report.
        store.KeepCopy();
    }
    engine::Preferences repaired(file);
    EXPECT_TRUE(SessionComponent(repaired, {}).TakeNews().notices.empty());
    engine::log::ShowOnConsole(true);
}
