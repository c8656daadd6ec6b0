/*
 * Tests the seven-day tasks and packs and the endless tower against the full tables, with a newly
 * created role for each test. Claims are sent before and after the player has done what they ask,
 * so that both the refusal and the payment are seen. Expected prices and rewards are mostly read
 * from the tables.
 */
#include "server/items/Bag.h"
#include "server/login/NewRole.h"
#include "server/messages/Hero.h"
#include "server/messages/Task.h"
#include "server/messages/Tower.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

class TaskHandlersTest : public ServerTest {
protected:
    TaskHandlersTest() {
        tables.LoadAllConfig();
        Edit([](PlayerRecords& player) { CreateRole(player, "小卒", {}); });
    }
};

}  // namespace

TEST_F(TaskHandlersTest, SevenDayTasksPayWhenTheirTargetIsReached) {
    constexpr int32_t summonOnce = 105, laterDay = 205, firstPointReward = 1;
    const auto claim = [&](int32_t id) { return Ask(C2G_UpdateSevenTaskDetailsState{.Id = id, .State = 1}); };
    EXPECT_EQ(claim(summonOnce).Message, "任务尚未完成");
    EXPECT_EQ(claim(laterDay).Message, "未达到指定天数");
    EXPECT_EQ(claim(999999).Message, "配置错误");

    // A negative count is refused. A positive one is accepted, yet the claim below still fails,
    // because only what the server itself has seen counts.
    EXPECT_NE(Ask(C2G_UpdateSevenTaskDetailsNum{.Type = 8, .Add = -10}).Error, 0);
    Ask(C2G_UpdateSevenTaskDetailsNum{.Type = 8, .Add = 10});
    EXPECT_EQ(claim(summonOnce).Message, "任务尚未完成") << "he only says so";
    // One of item 21 pays for the draw that follows.
    Edit([](PlayerRecords& player) { AddItem(player, 21, 1); });
    EXPECT_EQ(Ask(C2G_CallHero{.TypeId = 1, .CallNum = 1}).Error, 0);
    EXPECT_EQ(claim(summonOnce).SevenTaskPoints, 10);
    EXPECT_EQ(claim(summonOnce).Message, "奖励已经领取过了");
    // The 10 points just earned are too few for the first point reward.
    EXPECT_EQ(claim(firstPointReward).Message, "活跃值不足");
}

TEST_F(TaskHandlersTest, SevenDayPacksAreLimited) {
    const config::Qipack& pack = tables.QipackDict.At(11);
    EXPECT_EQ(Ask(C2G_UpdateSevenTaskGifts{.Id = 21, .Add = 1}).Message, "未达到指定天数");
    Edit([](PlayerRecords& player) { AddItem(player, Currency::Diamonds, 10000); });
    const int32_t diamonds = Owned(Currency::Diamonds);
    for (int i = 0; i < pack.Num; ++i)
        EXPECT_EQ(Ask(C2G_UpdateSevenTaskGifts{.Id = pack.Id, .Add = 1}).AwardStr, pack.Reward);
    const auto soldOut = Ask(C2G_UpdateSevenTaskGifts{.Id = pack.Id, .Add = 1});
    EXPECT_EQ(soldOut.Message, "购买次数已达上限");
    EXPECT_EQ(soldOut.AwardStr, "");
    // Only the successful purchases are paid for; the refused one costs nothing.
    EXPECT_EQ(Owned(Currency::Diamonds), diamonds - pack.Num * DecodeItem(pack.Money)[0].second);
}

TEST_F(TaskHandlersTest, TheTowerPaysEachRewardOnce) {
    EXPECT_EQ(Ask(C2G_UpdateEndlessTower{.Level = 12}).Count, 1);
    // A lower wave than the best one leaves both the record of 12 and the count of attempts as
    // they were.
    const auto again = Ask(C2G_UpdateEndlessTower{.Level = 3});
    EXPECT_EQ(again.Level, 12);
    EXPECT_EQ(again.Count, 1) << "no attempt is spent without progress";
    const auto first = Ask(C2G_GetEndlessTowerAward());
    // Wave 12 has passed the reward at 10, the highest one reached.
    EXPECT_EQ(first.GetAwardLevel, 10);
    EXPECT_EQ(first.AwardStr, "1:11:10|1:12:3000");

    // The second attempt gets further but reaches no new reward, so the award text is empty. A
    // third attempt is refused.
    Ask(C2G_UpdateEndlessTower{.Level = 14});
    EXPECT_EQ(Ask(C2G_GetEndlessTowerAward()).AwardStr, "");
    EXPECT_EQ(Ask(C2G_UpdateEndlessTower{.Level = 15}).Message, "次数不足");
}

TEST_F(TaskHandlersTest, WavesBeyondTheTowersLastRewardDontCount) {
    // The wave is cut down to that of the last row in the table.
    EXPECT_EQ(Ask(C2G_UpdateEndlessTower{.Level = 1000000}).Level, tables.BoundlesspackDict.All().back().Wave);
}
