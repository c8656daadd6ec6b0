/*
 * Raises one hero step by step through player requests and checks that each raise shows in battle
 * and agrees with his panel. The fixture prepares a rich save, logs in and calls him in a first
 * battle. Each step then reads his strength from the current battle, sends a request, calls him in
 * a new battle and reads again. Raises are not undone between steps, so later ones build on
 * earlier ones.
 */
#include <functional>

#include "battle/maze/units/HeroUnitC.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "client/player/requests/techs/PlayerTechHelper.h"
#include "engine/base/Numbers.h"
#include "server/items/Bag.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

using namespace EModel;

constexpr int guard = 1001, gatekeeper = 10012, swordsman = 102, slammedDoor = 80010, knife = 60134;
constexpr int weapon = 3;  // Item.Type2

class RaisedHeroTest : public BattleTest {
protected:
    RaisedHeroTest() {
        EditSave([](PlayerRecords& records) {
            // Level, items and gold go into the save before the login, so that the requests of the
            // test can be paid.
            records.Change<PlayerBaseInfo>().PlayerLevel = 40;
            for (const int item : {20001, 20004, 10001, 10201, 15001, 101001}) AddItem(records, item, 900);
            AddItem(records, Currency::Gold, 1000000);
            AddItem(records, knife, 1);
        });
        // EXPECT, because the ASSERT macros return from their function in a way that a constructor
        // does not allow.
        EXPECT_TRUE(Wait(LoginHelper::OnLoginAsync()));
        Frames(20);
        Fight();
    }

    // Calls him in a new battle.
    void Fight() {
        Begin(11);
        battle->data.ore = 900;
        slot = battle->orders->FindOptUIItem(guard);
        ASSERT_TRUE(slot->ClickHero());
        hero = &*slot->heroUnitC;
    }
    // Of all kinds together, whatever the dice gave.
    float Gear() const {
        float sum = 0;
        for (const auto& [stat, value] : *hero->statusC.myEquipAddDict) sum += value;
        return sum;
    }

    // His panel shows what he comes with: neither forgets anything, nor counts it twice.
    void ExpectShown() const {
        using RQFramework::PropType;
        const RQFramework::PropDic shown = RQFramework::PropUtil::GetHeroProp(guard);
        const BaseHData& stats = *hero->statusC.rosterHData;
        const std::pair<PropType, float> counts[] = {{PropType::Hp, stats.Hp},      {PropType::Atk, stats.Atk},
                                                     {PropType::Def, stats.Def},    {PropType::Ap, stats.Ap},
                                                     {PropType::MDef, stats.ApDef}, {PropType::Dex, stats.Dex}};
        // The panel may have fractions where the battle has rounded numbers: 120.5 must match 120,
        // and 121.5 must match 122.
        for (const auto& [stat, value] : counts) EXPECT_EQ(engine::RoundHalfEven(shown[stat]), value) << int(stat);
    }

    // Both point into the current battle and are set anew by Fight, so no copy of them may be kept
    // across it.
    HeroOptUIItem* slot = nullptr;
    HeroUnitC* hero = nullptr;
};

TEST_F(RaisedHeroTest, AllThatRaisesAHeroCountsInBattle) {
    using namespace PlayerHeroHelper;
    // Captures this and not the pointer, so that each call measures the hero of the latest battle.
    const auto life = [this] { return static_cast<float>(hero->statusC.totalHData.Hp); };
    const auto skills = [this] { return static_cast<float>(hero->fightHeroData->outSideSkills.size()); };
    const auto gear = [this] { return Gear(); };
    // The id of this one piece, which the requests below take, and not the id of its kind.
    const int64_t piece = Player().GetPlayerItemDataById(knife)->Id;
    const struct {
        const char* what;
        std::function<ETask<bool>()> raise;
        std::function<float()> strength;
    } ways[] = {
        {"level", [] { return HeroUpLevelAsync(guard, HeroUpLevelType::UpAll); }, life},
        {"star", [] { return HeroUpStarLevelAsync(guard); }, life},
        {"rank", [] { return HeroUpRankAsync(guard); }, life},
        {"last rank", [] { return HeroUpRankAsync(guard); }, life},
        {"job", [] { return HeroTransferAsync(guard, gatekeeper); }, life},
        {"skill", [] { return HeroChangeSkillAsync(guard, slammedDoor, 0); }, skills},
        {"equipment", [=] { return HeroChangeEquipAsync(guard, piece, weapon); }, gear},
        {"enchantment", [=] { return PlayerItemHelper::EquipEncAsync(piece, 1, 0); }, gear},
        {"king's tech", [] { return PlayerTechHelper::OnTechLvlupAsync(1); }, life},
    };
    // He knows it from the start.
    ASSERT_TRUE(Wait(HeroChangeSkillAsync(guard, 0, 0)));
    Fight();
    for (const auto& way : ways) {
        SCOPED_TRACE(way.what);
        const float before = way.strength();
        // A refused request ends the test, since later rows rely on it: the knife must be worn
        // before its enchantment can count in Gear.
        ASSERT_TRUE(Wait(way.raise())) << Tips();
        Fight();
        EXPECT_GT(way.strength(), before);
        ExpectShown();
    }

    ASSERT_TRUE(Wait(HeroChangeSoldierAsync(guard, swordsman, 0)));
    Fight();
    // The whole list is compared, so the swordsman must stand alone in it; another kind left
    // beside him would fail.
    EXPECT_EQ(slot->optSoldierIds, std::vector{swordsman});
}

}  // namespace
}  // namespace maze
