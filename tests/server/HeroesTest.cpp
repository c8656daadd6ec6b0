/*
 * Checks how heroes and cards join a player: as owned, as still to come, as fragments when he has
 * them already, or completed from an old save. The tests call the functions directly on one set of
 * records, without requests, and look at the lists afterwards.
 */
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int32_t hero = 1001;
constexpr int32_t card = 10101;

class HeroesTest : public ServerTest {
protected:
    HeroesTest() {
        Load({
            {"CardShow", R"([{"BuildId":1001,"Synthesis":"101001:20"},{"BuildId":10101,"Synthesis":"12:20"}])"},
            {"Creature", R"([{"ID":1001,"Type":1,"Star":2,"InitCareer":"11"}])"},
            {"Career", R"([{"ID":1,"CareerId":11,"InitSkill":"0"}])"},  // teaches nothing at first
            {"configuration", R"([{"ID":2005,"Ids1":"1:1,2:10,3:20"}])"},
            {"Item", R"([{"ID":101001,"Type":1,"Overlap":1}])"},
        });
    }

    // What every finished hero needs: the first job and the star from the tables, and lists of
    // full length.
    void ExpectReady(const PlayerHeroData& data) {
        EXPECT_EQ(data.CurrentJob->JobId, 11);
        EXPECT_EQ(data.HasJobs.size(), 1u);
        EXPECT_EQ(data.StarLevel, 2);
        EXPECT_EQ(data.EquipList.size(), 4u);
        EXPECT_EQ(data.Skills.size(), 3u);
        EXPECT_EQ(data.Solders.size(), 3u);
    }

    // Created before the constructor's body loads the tables, and then used for the whole test.
    PlayerRecords player = Records();
};

}  // namespace

TEST_F(HeroesTest, ANewHeroIsReadyToFight) {
    EXPECT_TRUE(AddHero(player, hero));
    ExpectReady(*FindHero(player, hero));
    EXPECT_TRUE(AddHero(player, PlayerHeroData{.HeroLv = 9, .HeroId = card}));
    EXPECT_EQ(FindHero(player, card)->HeroLv, 9);
    // The card has no row in Creature, so it gets no job, but it keeps the level it came with.
    EXPECT_FALSE(FindHero(player, card)->CurrentJob);
    EXPECT_ANY_THROW(AddHero(player, 999));
}

TEST_F(HeroesTest, AHeroIsShownOnceBeforeHeIsOwned) {
    EXPECT_TRUE(AddHeroToCome(player, hero));
    EXPECT_FALSE(AddHeroToCome(player, hero));
    EXPECT_FALSE(AddHeroToCome(player, CopyHeroData({.HeroLv = 9, .HeroId = hero, .StarLevel = 3})));
    EXPECT_TRUE(AddHeroToCome(player, CopyHeroData({.HeroLv = 9, .HeroId = card, .StarLevel = 3})));
    EXPECT_EQ(FindHeroToCome(player, card)->HeroLv, 9);
    // The level is carried over, the star is not.
    EXPECT_EQ(FindHeroToCome(player, card)->StarLevel, 0);
    // Being shown does not make him owned.
    EXPECT_FALSE(FindHero(player, hero));
    EXPECT_ANY_THROW(AddHeroToCome(player, 999));
}

TEST_F(HeroesTest, AHeroWhoIsOwnedComesAsFragments) {
    AddHero(player, hero);
    EXPECT_FALSE(AddHero(player, PlayerHeroData{.HeroLv = 9, .HeroId = hero}));
    EXPECT_EQ(player.Get<PlayerHeroInfo>().HeroList.size(), 1u);
    // The second one is turned into the 20 fragments of his Synthesis; his level 9 is lost.
    EXPECT_EQ(CountOf(player, 101001), 20);
}

TEST_F(HeroesTest, HeroesOfOldSavesAreCompletedAndKeepWhatTheyHave) {
    auto& heroes = player.Change<PlayerHeroInfo>().HeroList;
    // He comes with a single skill and no job. The list of skills must grow to three with the old
    // one still in front.
    heroes = {{.HeroLv = 7, .HeroId = hero, .Skills = {81001}}};
    CompleteHeroes(player);
    ExpectReady(heroes[0]);
    EXPECT_EQ(heroes[0].HeroLv, 7);
    EXPECT_EQ(heroes[0].Skills[0], 81001);
}
