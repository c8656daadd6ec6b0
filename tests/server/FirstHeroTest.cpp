// What a player does with a hero on his first evening, with the tables of the game itself.
#include "engine/base/Text.h"
#include "server/items/Bag.h"
#include "server/login/NewRole.h"
#include "server/messages/Hero.h"
#include "server/messages/Item.h"
#include "server/messages/King.h"
#include "server/messages/Tech.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int32_t hero = 1001;

class FirstHeroTest : public ServerTest {
protected:
    FirstHeroTest() {
        tables.LoadAllConfig();
        Edit([&](PlayerRecords& player) {
            CreateRole(player, "阿木", {});
            auto& account = player.Change<PlayerBaseInfo>();
            // Heroes rise as far as the player's level, so UpAll ends at 30 in the first test. The
            // test of the packs skips things that need more than this.
            account.PlayerLevel = 30;
            account.PveMaxLevel = 20;
            account.Money = account.Crystal = 100000000;
            account.PlayerTech = 10;
            for (const config::Item& row : tables.ItemDict) {
                // Gives 1000 of each thing that stacks. Currencies are left out, as the account
                // holds them in its own fields, set above.
                if (row.Overlap == 1 && !FindCurrency(account, row.ID)) AddItem(player, row.ID, 1000);
            }
        });
    }

    // Sends a request and gives its answer, whose type comes from the request. An error text fails
    // the test with the request's opcode, but the test goes on.
    template <class Request>
    typename Request::Response Succeed(Request request) {
        auto answer = Ask(std::move(request));
        EXPECT_EQ(answer.Message, "") << static_cast<int>(Request::Opcode);
        return answer;
    }
};

}  // namespace

TEST_F(FirstHeroTest, HeCanBeRaisedInEveryWay) {
    EXPECT_EQ(Succeed(C2G_HeroUpLevel{.HeroId = hero, .Type = HeroUpLevelType::UpAll}).UpHeroLv, 30);
    EXPECT_EQ(Succeed(C2G_HeroUpStatLevel{.HeroId = hero}).StarLevel, 2);
    EXPECT_EQ(Succeed(C2G_HeroUpRank{.HeroId = hero}).Rank, 1);

    const auto firstJob = engine::ParseInt(tables.allBaseCreatureDataDict.At(hero).InitCareer);
    // The next job is read from the tables of the game, as the first entry of the UpGrade list, so
    // the test follows changes in the data.
    const int32_t nextJob = ConfigHelper::DecodeArray(tables.heroCareerDict.At(static_cast<int>(firstJob)).UpGrade)[0];
    // The transfer has to come before the next two requests, which use the skill and the soldier
    // that the new job unlocks.
    Succeed(C2G_HeroTransfer{.HeroId = hero, .CareerId = nextJob});
    const auto& job = tables.heroCareerDict.At(nextJob);
    Succeed(C2G_HeroChangeSkill{.HeroId = hero, .SkillId = ConfigHelper::DecodeArray(job.UnlockSkill)[0]});
    Succeed(C2G_HeroChangeSoldier{.HeroId = hero, .SoldierId = ConfigHelper::DecodeArray(job.UnlockTroop)[0]});
    // The reset comes last, so that the other steps meet the raised hero.
    Succeed(C2G_HeroUpLevel{.HeroId = hero, .Type = HeroUpLevelType::Reset});
}

TEST_F(FirstHeroTest, EquipmentForHimCanBeImproved) {
    int64_t piece = 0;
    // Requests for equipment name the single piece by its own Id, not by the kind 60121, so the Id
    // is kept.
    Edit([&](PlayerRecords& player) { piece = AddItem(player, 60121, 1)->Id; });
    Succeed(C2G_HeroChangeEquip{.HeroId = hero, .EquipId = piece, .Pos = 3});
    for (int32_t grade : {1, 2, 3}) {
        Succeed(C2G_EquipEnc{.EquipId = piece, .EncType = grade, .LockType = 1});
        // Each new enchantment is settled by a choice before the next grade is tried.
        EXPECT_NE(Succeed(C2G_EquipEncOpt{.EquipId = piece, .EncOptType = 1}).EncInfo, "");
    }
    EXPECT_EQ(Succeed(C2G_EquipStarUp{.EquipId = piece}).ResultLvl, 2);
}

TEST_F(FirstHeroTest, EveryBoxAndPackOpens) {
    for (int32_t box : {1, 2, 3}) {
        EXPECT_EQ(Succeed(C2G_CallHero{.TypeId = box, .CallNum = 10}).Items.size(), 10u) << box;
    }
    // The list is fetched once, before the loop, so things that come out of the opened packs are
    // not visited.
    for (const PlayerItemData& item : Succeed(C2G_GetItemList()).ItemList) {
        const auto& row = tables.ItemDict.At(item.Itemid);
        // Things with Used 0 cannot be opened, and the player has only level 30.
        if (row.Used == 0 || row.Usedlv > 30) continue;
        C2G_UseItem use{.ItemId = item.Id, .ItemNum = 20};
        // A pack of this kind wants a choice whose counts add up to the number opened, so all 20
        // go to its first good.
        if (row.Used == 3) use.SelectItems = {{DecodeItem2(row.Ids)[0].first, 20}};
        EXPECT_NE(Succeed(use).AwardStr, "") << row.Name;
    }
}

TEST_F(FirstHeroTest, TechsAndCardsRise) {
    Succeed(C2G_PlayerTechUpLv{.TechId = tables.ScienceDict.All()[0].Id});
    Succeed(C2G_PlayerSoldierTechUpLv{.SoldierTechId = tables.soldierAddDict.All()[0].ID1});
    for (int32_t type : {1, 2, 3}) Succeed(C2G_TechLvlup{.Type = type});
    EXPECT_NE(Succeed(C2G_TechGetAward()).AwardStr, "");
    Succeed(C2G_ChangeKingType{.KingType = 2});
    EXPECT_EQ(Succeed(C2G_LvlupCard{.CardId = 10101}).Lvl, 2);
}
