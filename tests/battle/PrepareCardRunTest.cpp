/*
 * Checks what a card run is given at its start. PrepareCardRun takes the stage's id and records
 * the choice; SetupOfRun, called after it, takes a seed and gathers stage, years, king, card
 * levels and privileges. The tests change the player's cards, decks or privileges in between and
 * look at the setup again.
 */
#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareCardRun.h"
#include "client/player/Privileges.h"
#include "client/player/requests/cards/ZodiRuvuHelper.h"
#include "config/client/CardTables.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

class PrepareCardRunTest : public PlayerTest {};

TEST_F(PrepareCardRunTest, ARunKnowsTheKingTheLevelsOfHisCardsAndWhatLiesInTheFrames) {
    constexpr int soldier = 10201, imp = 20301;
    NewPlayer();
    ASSERT_TRUE(Wait(EModel::ZodiRuvuHelper::OnCLvlupCardAsync(soldier)));
    PrivilegeGrid& privileges = ChosenPrivileges();
    // Finds the first privilege with the given effect, so the test needs no ids from the table. It
    // returns 0 if there is none.
    const auto withEffect = [](cards::Perk perk) {
        for (const config::Privilege& row : CardTables::Instance().DicPrivilege) {
            if (row.SkillEffect == static_cast<int>(perk)) return row.Id;
        }
        return 0;
    };
    privileges.Put(withEffect(cards::Perk::SoldierStats), 6);
    // The setup is made anew at each call, so it shows privileges that were put in since the last
    // one.
    const auto alone = [] { return SetupOfRun(1).privileges.Value(cards::Perk::SoldierStats); };

    PrepareCardRun(12);
    const cards::RunSetup setup = SetupOfRun(7);
    // The id 12 becomes stage 2 in the setup, while the years are still looked up under the full
    // id.
    EXPECT_EQ(setup.stage, 2);
    EXPECT_EQ(setup.years, ConfigManager::Instance().MigongDict.At(12).TurnCount);
    EXPECT_EQ(setup.king, 1);
    EXPECT_EQ(setup.seed, 7u);
    EXPECT_EQ(setup.cardLevels.at(static_cast<cards::Kind>(soldier)), 2);
    EXPECT_EQ(setup.cardLevels.at(static_cast<cards::Kind>(imp)), 1) << "all kings' decks count";
    EXPECT_EQ(BattleChoice::Instance().CurCards.size(), 9u);

    const float once = alone();
    EXPECT_GT(once, 0);
    constexpr int strengthensAllAround = 40112;
    privileges.Put(withEffect(static_cast<cards::Perk>(strengthensAllAround)), 7);
    // The second privilege lies in the place next to the first, 7 beside 6, and doubles its value.
    EXPECT_FLOAT_EQ(alone(), 2 * once);
    // The reference leads to the chosen privileges themselves, so they are emptied here to keep
    // them out of later tests.
    privileges = {};
}

TEST_F(PrepareCardRunTest, OnlyCardsInADeckBringTheirLevels) {
    constexpr int farm = 10601, bomber = 20201, placeOfFarm = 5;
    NewPlayer();
    ASSERT_TRUE(Wait(EModel::ZodiRuvuHelper::OnCLvlupCardAsync(farm)));
    const auto levels = [] {
        // Preparing again on each call makes the run see the deck as it is now.
        PrepareCardRun(11);
        return SetupOfRun(1).cardLevels;
    };
    EXPECT_EQ(levels().at(static_cast<cards::Kind>(farm)), 2);
    // The bomber takes the farm's place in the first king's deck, so the farm's level drops out of
    // the run. The player still owns it: put back, the card has level 2 again.
    ASSERT_TRUE(Wait(EModel::ZodiRuvuHelper::OnChangeCardGroupAsync(1, bomber, placeOfFarm)));
    EXPECT_FALSE(levels().contains(static_cast<cards::Kind>(farm)));
    ASSERT_TRUE(Wait(EModel::ZodiRuvuHelper::OnChangeCardGroupAsync(1, farm, placeOfFarm)));
    EXPECT_EQ(levels().at(static_cast<cards::Kind>(farm)), 2);
}

}  // namespace
}  // namespace RQFramework
