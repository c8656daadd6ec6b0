/*
 * Checks the figures that a hero and his soldiers take into battle, computed straight from player
 * data without starting one. Each test takes a reading as its base, changes the equipment or the
 * star, and reads again through a new RosterStats. No technologies are given, so that the
 * difference comes from that change.
 */
#include "battle/maze/units/RosterStats.h"
#include "config/client/ConfigManager.h"
#include "tests/client_player/PlayerTest.h"

using RQFramework::PropType;

namespace maze {
namespace {

using RosterStatsTest = RQFramework::PlayerTest;

TEST_F(RosterStatsTest, EnchantmentsAndTheirSetsCountInBattle) {
    NewPlayer();
    Frames(5);
    EModel::PlayerHeroData hero =
        *std::ranges::find_if(Player().PlayerHeroDic, [](const auto& one) { return one.CurrentJob.has_value(); });
    Home home;
    const RQFramework::PropUtil::BattleTechs none;
    const BaseHData plain = RosterStats(none, home).Hero(hero).full;

    // Set 1 makes normal attacks 3% stronger for two pieces and more for four.
    hero.EquipList = {901, 902};
    home.equipment = {{.Id = 901, .EncInfo = "1:31:50:60;1:12:15:20;", .PropInfo = "1:1:100"},
                      {.Id = 902, .EncInfo = "1:31:50:60;"}};
    const HeroRoster worn = RosterStats(none, home).Hero(hero);
    // With a plain Hp of 1000 this expects 1200: the tenth is taken of the plain value, and the
    // flat 100 is added without being raised too.
    EXPECT_NEAR(worn.full.Hp, plain.Hp * 1.1f + 100, 1);
    // Counted in tenths of a percent: 30 is the 3% of the set.
    EXPECT_EQ(worn.gear[PropType::DamageUp], 30);
    EXPECT_EQ(worn.gear[PropType::CritAtkP], 15);
}

// "步兵攻击+4": what a star promises for the soldiers of his kind.
TEST_F(RosterStatsTest, StarsOfAHeroStrengthenHisSoldiers) {
    NewPlayer();
    Frames(5);
    constexpr int guard = 1001, militia = 101, rider = 104;
    EModel::PlayerHeroData hero = Player().GetPlayerHeroDataByID(guard);
    // Holds the hero by reference, so that a new StarLevel shows in the next call.
    const auto attack = [&](int soldier) {
        const Home home;
        const RQFramework::PropUtil::BattleTechs none;
        RosterStats roster(none, home);
        return roster.Soldier(*RQFramework::ConfigManager::Instance().GetCreature(soldier), &hero).stats.Atk;
    };
    hero.StarLevel = 1;
    const float melee = attack(militia), riding = attack(rider);
    hero.StarLevel = 2;
    EXPECT_EQ(attack(militia), melee + 2);
    EXPECT_EQ(attack(rider), riding);
}

}  // namespace
}  // namespace maze
