/*
 * Checks the reminders that call the player to something waiting: sign-in gifts, mails, heroes who
 * can grow or be dressed, tasks, chapters and buildings. Some tests write straight into the
 * client's data. Others change the saved records with EditSave(), which the running client doesn't
 * notice, and then log in again so that it reads them. After that they claim or use what is
 * offered and look whether the reminder falls silent.
 */
#include "client/player/Bag.h"
#include "client/player/Dialogs.h"
#include "client/player/HeroGrowth.h"
#include "client/player/Reminders.h"
#include "client/player/Roster.h"
#include "client/player/Tasks.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "client/player/requests/tasks/MissionHelper.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/Player.h"
#include "server/player/OneEvents.h"
#include "server/session/SessionComponent.h"
#include "server/tasks/Deeds.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;

namespace {

class RemindersTest : public PlayerTest {};

TEST_F(RemindersTest, SignInIsOpenOnceADayForSevenGifts) {
    using enum Reminders::SignIn;
    NewPlayer();
    constexpr int64_t hour = 3600, day = 24 * hour;
    // Has to be the time at which PlayerTest sets the clock.
    const int64_t noon = 1752552000;
    struct Case {
        const char* gifts;
        int64_t last;
        Reminders::SignIn expected;
    };
    // It is noon, so 11 hours ago is one o'clock the same day and 13 hours ago is eleven the
    // evening before: the calendar day decides, not 24 hours. Seven gifts end it, even if the last
    // one was taken yesterday.
    for (const auto& [gifts, last, expected] : {
             Case{"0", 0, Open},
             Case{"1", noon - 11 * hour, DoneToday},
             Case{"1", noon - 13 * hour, Open},
             Case{"3", noon - 30 * day, Open},  // the same day of another month
             Case{"7", noon - day, Over},
         }) {
        Player().SetSingOneEventDataDict({.EventStr = gifts, .OneEventId = 10, .Extend = static_cast<int32_t>(last)});
        EXPECT_EQ(Reminders::SignInToday(), expected) << gifts << " gifts, the last at " << last;
    }
}

TEST_F(RemindersTest, AMailCallsUntilItIsReadAndEmpty) {
    using namespace EModel::MailState;
    NewPlayer();
    const std::string gold = "1:12:100";
    // State and award count together: an award on a mail in state Read no longer calls, and
    // neither does ReadWithReward without an award.
    const std::pair<EModel::PlayerMailData, bool> mails[] = {
        {{.State = Unread}, true},
        {{.Award = gold, .State = UnreadWithReward}, true},
        {{.Award = gold, .State = ReadWithReward}, true},
        {{.Award = gold, .State = Read}, false},
        {{.State = ReadWithReward}, false},
    };
    for (const auto& [mail, calls] : mails) {
        Player().SavePlayerMailDict({{.State = Read}, mail});
        EXPECT_EQ(Reminders::MailWaits(), calls) << "state " << mail.State << ", with \"" << mail.Award << '"';
    }
}

TEST_F(RemindersTest, AHeroCallsWhileTheBooksTakeHimHigher) {
    NewPlayer();
    const int hero = GetFirstHero()->HeroId;
    // Looks the hero up anew each time, since the login and the rise in level change his data.
    const auto growth = [&] { return GrowthOf(Player().GetPlayerHeroDataByID(hero)); };
    EXPECT_FALSE(growth().level);

    // The account's level and the books are both raised, for a hero can't rise above the account.
    EditSave([](EModel::PlayerRecords& records) {
        records.Change<EModel::PlayerBaseInfo>().PlayerLevel = 3;
        EModel::Grant(records, {{20001, 100}});
    });
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    EXPECT_TRUE(growth().level);

    ASSERT_TRUE(Wait(EModel::PlayerHeroHelper::HeroUpLevelAsync(hero, EModel::HeroUpLevelType::UpAll)));
    EXPECT_FALSE(growth().level) << "he is as high as the account, whatever books are left";
}

TEST_F(RemindersTest, WhoWearsNothingIsDressedNext) {
    NewPlayer();
    const auto& tables = ConfigManager::Instance();
    const int first = GetFirstHero()->HeroId;
    const int job = GetFirstHero()->CurrentJob->JobId;
    // Chosen by the first hero's own job, so that at least he can wear it.
    const auto* weapon = config::FirstRow(
        tables.ItemDict, config::Is(&config::Item::Type, int(config::Equipment), &config::Item::Type2,
                                    int(EquipType::WEAPON), &config::Item::Type3, tables.GetCareer(job)->Type));
    EditSave([&](EModel::PlayerRecords& records) {
        // Every hero in the tables joins, but those already there are left alone so that none is
        // there twice.
        for (const auto* hero : tables.GetHeroDataList()) {
            if (!EModel::FindHero(records, hero->ID)) EModel::AddHero(records, hero->ID);
        }
        EModel::Grant(records, {{weapon->ID, 3}});
    });
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));

    std::vector<int> dressed;
    // Three weapons were granted, so this runs three times. HeroToDress() is asked again before
    // each one and must name a hero who can wear it and got none so far; when no weapon is left it
    // falls back to the first hero.
    for (const auto* piece : SortEquipListByType(EquipType::WEAPON)) {
        const int64_t uid = piece->Id;
        const auto& hero = *HeroToDress();
        EXPECT_TRUE(CanWear(hero, *weapon));
        EXPECT_EQ(std::ranges::count(dressed, hero.HeroId), 0);
        dressed.push_back(hero.HeroId);
        ASSERT_TRUE(Wait(EModel::PlayerHeroHelper::HeroChangeEquipAsync(hero.HeroId, uid, weapon->Type2))) << Tips();
    }
    EXPECT_EQ(dressed.size(), 3);
    EXPECT_EQ(HeroToDress()->HeroId, first) << "nothing is left to put on";
}

TEST_F(RemindersTest, ATaskLeadsToTheHeroWhomItNeeds) {
    NewPlayer();
    const int first = GetFirstHero()->HeroId;
    EditSave([](EModel::PlayerRecords& records) {
        records.Change<EModel::PlayerBaseInfo>().PlayerLevel = 3;
        EModel::Grant(records, {{20001, 100}, {10001, 100}});
    });
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    // Brings him to level 3, as high as the account, and then up a rank; the cases below rest on
    // both.
    ASSERT_TRUE(Wait(EModel::PlayerHeroHelper::HeroUpLevelAsync(first, EModel::HeroUpLevelType::UpAll)));
    ASSERT_TRUE(Wait(EModel::PlayerHeroHelper::HeroUpRankAsync(first))) << Tips();
    using EModel::TaskCounts::HeroLevel;
    const std::pair<config::Zhanlintask, bool> tasks[] = {
        {{.Subtype = int(EModel::Deed::HeroRaised)}, false},
        // His next rank asks for a level that he can't have yet.
        {{.Subtype = int(EModel::Deed::RankRaised)}, false},
        {{.Subtype = HeroLevel, .UseId = 3}, false},
        // He may rise no further yet, but nobody is nearer to it.
        {{.Subtype = HeroLevel, .UseId = 4}, true},
    };
    for (const auto& [task, toFirst] : tasks) {
        // Forgets the earlier calls, so that the last one heard belongs to this task.
        heard.clear();
        OrderTaskGoto(task);
        ASSERT_TRUE(Heard(UINotifEnum::OPEN_HERO_PANEL));
        EXPECT_EQ(heard.back().Get<UINotifEnum::OPEN_HERO_PANEL>().heroId == first, toFirst)
            << "task " << task.Subtype << ", " << task.UseId;
    }
}

TEST_F(RemindersTest, TasksCallUntilAllIsClaimed) {
    using enum TaskWanCheng;
    NewPlayer();
    MissionListStr(TaskKind::DaliyType);
    const auto daily = [&] { return Reminders::TaskAward(TaskKind::DaliyType); };
    EXPECT_FALSE(daily());

    // Battles and the energy for them: seven tasks, and with them those that count the others.
    EditSave([](EModel::PlayerRecords& records) {
        EModel::NoteDeed(records, EModel::Deed::Battle, 100);
        EModel::NoteDeed(records, EModel::Deed::EnergySpent, 100);
    });
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    // Claiming the chest needs claimed tasks, and so far they are merely done.
    EXPECT_FALSE(Wait(EModel::MissionHelper::ClaimDailyChestAsync())) << "done is not claimed";
    int claimed = 0;
    for (const auto& task : MissionListStr(TaskKind::DaliyType)) {
        if (task.state != CompletedTask) continue;
        // Checked before each claim: with eight claimed the chest is ready, so it already is when
        // the ninth task comes up.
        EXPECT_EQ(GetMissionGoal(TaskKind::DaliyType).state, claimed < 8 ? UnfinishedTask : CompletedTask);
        EXPECT_TRUE(Wait(EModel::MissionHelper::ClaimMissionAsync(*task.mission))) << task.mission->Name << Tips();
        ++claimed;
    }
    // The seven tasks from battles and energy and the two that count other tasks.
    EXPECT_EQ(claimed, 9);

    EXPECT_TRUE(daily());  // the chest
    const int gems = Player().PlayerBaseData.Crystal;
    EXPECT_TRUE(Wait(EModel::MissionHelper::ClaimDailyChestAsync())) << Tips();
    EXPECT_EQ(Player().PlayerBaseData.Crystal, gems + 100);
    EXPECT_FALSE(daily());
    EXPECT_FALSE(Wait(EModel::MissionHelper::ClaimDailyChestAsync()));

    // A day later with the same store: the restart and the login must find the new day and begin
    // at nothing.
    now += 24 * 3600;
    Start();
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    EXPECT_EQ(GetMissionGoal(TaskKind::DaliyType).reached, 0);
    EXPECT_FALSE(daily());
}

TEST_F(RemindersTest, AGameThatEndsWithTheClaimOffersItNoMore) {
    NewPlayer();
    const auto first = [&] { return MissionListStr(TaskKind::CommonTaskType).front(); };
    // A row of the tables, which Start() doesn't load again, so the pointer can still be compared
    // after it.
    const auto* task = first().mission;
    ASSERT_EQ(first().state, TaskWanCheng::CompletedTask);
    // Sent past MissionHelper, so the server records the claim but the client does nothing about
    // the answer, as if the game had ended right then.
    Wait(EModel::SessionComponent::Instance().Call(
        EModel::C2G_GetAwardByConfig{.Type = EModel::ConfigGetAward::Renwu, .AwardId = task->MissionID, .OherID = 1}));
    Start();
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    EXPECT_FALSE(Reminders::TaskAward(TaskKind::CommonTaskType));
    EXPECT_EQ(MissionListStr(TaskKind::CommonTaskType).back().mission, task);
}

TEST_F(RemindersTest, ABuildingWaitsOnceItsStageIsReachedUntilItIsTaken) {
    NewPlayer();
    EXPECT_FALSE(Reminders::NewBuilding());
    constexpr int barracks = 3001, opensAt = 13;
    // Set in the client alone; no request is needed, since the reminder looks at this data each
    // time it is asked.
    Player().PlayerBaseData.PveMaxLevel = opensAt;
    EXPECT_TRUE(Reminders::NewBuilding());
    Player().PlayerBaseData.Towers[1] = barracks;
    EXPECT_FALSE(Reminders::NewBuilding());
}

TEST_F(RemindersTest, AClaimedChapterMakesWayForTheNext) {
    NewPlayer();
    const auto chapter = [&] { return GetMissionGoal(TaskKind::CommonTaskType); };
    EXPECT_FALSE(Wait(EModel::MissionHelper::ClaimChapterAsync()));
    ASSERT_EQ(chapter().chapter->Level, 1);

    EditSave([](EModel::PlayerRecords& records) {
        // Stages, hero levels and stars together complete all the chapter's tasks, so each claim
        // in the loop below must succeed.
        records.Change<EModel::PlayerBaseInfo>().PveMaxLevel = 20;
        for (auto& hero : records.Change<EModel::PlayerHeroInfo>().HeroList) hero.HeroLv = 5;
        EModel::FindOneEvent(records, EModel::OneEvent::StageStars).EventStr = "3|3|3";
    });
    Start();
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    EXPECT_FALSE(Wait(EModel::MissionHelper::ClaimChapterAsync())) << "the tasks' own rewards would be lost";
    for (const auto& task : MissionListStr(TaskKind::CommonTaskType))
        EXPECT_TRUE(Wait(EModel::MissionHelper::ClaimMissionAsync(*task.mission))) << task.mission->Name << Tips();
    // The chapter itself is complete once its tasks are claimed, not when they are done. Claiming
    // it then moves on to chapter 2, with nothing reached yet.
    EXPECT_EQ(chapter().state, TaskWanCheng::CompletedTask);
    EXPECT_TRUE(Wait(EModel::MissionHelper::ClaimChapterAsync())) << Tips();
    EXPECT_EQ(chapter().chapter->Level, 2);
    EXPECT_EQ(chapter().reached, 0);
}

}  // namespace
