/*
 * Compares what GearOf gives for a hero before and after he puts on two enchanted pieces.
 */
#include "battle/maze/combat/Gear.h"
#include "tests/client_player/PlayerTest.h"

using RQFramework::PropType;

namespace maze {
namespace {

using GearTest = RQFramework::PlayerTest;

TEST_F(GearTest, EnchantmentsAndTheirSetsCountInBattle) {
    NewPlayer();
    Frames(5);
    // A copy of the row; what is changed in it counts once Put has stored it.
    EModel::PlayerHeroData hero =
        *std::ranges::find_if(Player().PlayerHeroDic, [](const auto& one) { return one.CurrentJob.has_value(); });
    const Gear plain = GearOf(hero.HeroId);

    // Set 1 gives attack +3% for two pieces and more for four.
    hero.EquipList = {901, 902};
    Player().PlayerHeroDic.Put(hero);
    Player().PlayerItemDic.Put({.Id = 901, .EncInfo = "1:31:50:60;1:12:15:20;", .PropInfo = "1:1:100"});
    Player().PlayerItemDic.Put({.Id = 902, .EncInfo = "1:31:50:60;"});
    const Gear worn = GearOf(hero.HeroId);
    // The entry with 50 is on both pieces and makes a tenth together. The flat 100 is added after
    // that, so 1000 becomes 1200 and not 1210.
    EXPECT_NEAR(worn.hero[PropType::Hp], plain.hero[PropType::Hp] * 1.1f + 100, 0.5f);
    EXPECT_NEAR(worn.hero[PropType::Atk], plain.hero[PropType::Atk] * 1.03f, 0.5f);
    EXPECT_EQ(worn.equip[PropType::CritAtkP], 15);
}

}  // namespace
}  // namespace maze
