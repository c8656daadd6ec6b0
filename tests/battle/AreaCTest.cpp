/*
 * Plays the maze battle in steps of game time and checks what areas do: change owners, grow
 * resources, send out raiders and decide the battle. Each test begins a battle through the shared
 * fixture, mostly picks the area next to the base, changes its state directly and lets time run
 * before it looks. Timers and spawned units need those runs, so the length of each one is part of
 * the test.
 */
#include <map>

#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/FortressCityBuildC.h"
#include "battle/maze/field/AreaC.h"
#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "config/rules/ItemTexts.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

class AreaCTest : public BattleTest {
protected:
    // Gives the first area joined to the base by one of its four sides. Repeated calls in a battle
    // are used to get the same area again.
    AreaC& BesideBase() {
        for (int side = 0; side < 4; ++side) {
            if (AreaC* area = battle->Joined(*battle->BaseArea, side)) return *area;
        }
        throw std::logic_error("the base has no road");
    }
    // Hands the area over without a fight, with the base as the place the takers came from. The
    // count of occupations goes up first, before the area reacts to its new owner.
    void Take(AreaC& area, AreaChangeState change) {
        ++area.OccpyTimes;
        area.OnOccupySuccess(battle->BaseArea, change, true);
    }
    static std::map<BuildType, int> Kinds(const AreaC& area) {
        std::map<BuildType, int> kinds;
        for (const BuildC* build : area.builds) ++kinds[build->Type];
        return kinds;
    }
};

TEST_F(AreaCTest, ATakenAreaHasItsNewOwnersBuildingsAndOneTreasureBox) {
    Begin(12);
    AreaC& area = BesideBase();
    // The area changes hands again and again, so buildings or boxes left over from an earlier
    // owner would add up and break the counts below.
    for (int times = 0; times < 3; ++times) {
        Take(area, AreaChangeState::BlueOccupy);
        Take(area, AreaChangeState::RedOccupy);
        Take(area, AreaChangeState::BlueOccupy);
        Run(0.1f);
        EXPECT_EQ(area.team, BattleTeam::BlueTeam);
        EXPECT_EQ(area.mainBuildC->team, BattleTeam::BlueTeam);
        EXPECT_EQ(area.emptyBuildList.size(), static_cast<size_t>(battle->BaseArea->AreaDb.BuildIdNum));
        // One for the main building, and on top of it the counts from BuildId1. Entries with
        // counts 2 and 3 would make 6.
        int wanted = 1;
        for (const auto& [id, count] : EModel::ConfigHelper::DecodeItem(area.AreaDb.BuildId1)) wanted += count;
        EXPECT_EQ(area.builds.size(), static_cast<size_t>(wanted));
        EXPECT_EQ(battle->Boxes().size(), 1u);
    }
}

TEST_F(AreaCTest, APileGrowsAgainForWhomeverTheAreaBelongsToButNotForARobber) {
    Begin(12);
    AreaC& area = BesideBase();
    Take(area, AreaChangeState::BlueOccupy);
    Run(0.1f);
    const int before = Kinds(area)[BuildType::GoldMineral];
    // The pile is due after 1 second, so a run of 2 is long enough to see it.
    area.DelayCreateOneRes(BuildType::GoldMineral, 1, area.buildPointList[1]);
    Run(2);
    EXPECT_EQ(Kinds(area)[BuildType::GoldMineral], before + 1);

    // This second pile is still waiting when the other side takes the area, and it must not appear
    // for them.
    area.DelayCreateOneRes(BuildType::GoldMineral, 1, area.buildPointList[1]);
    Take(area, AreaChangeState::RedOccupy);
    Run(0.1f);
    // Counted after the change of owner, since that alone may replace buildings. Only what grows
    // later can make a difference.
    const auto robbed = Kinds(area);
    Run(2);
    EXPECT_EQ(Kinds(area), robbed);
}

TEST_F(AreaCTest, WhoBrokeAFortressFromAfarIsToldToTakeItAndStandsUntilHeIsSent) {
    Begin(11);
    Run(1);  // until all monsters have come
    ClearField();
    battle->watched = true;
    AreaC& area = BesideBase();
    battle->data.ore = 900;
    EXPECT_FALSE(area.StandsOpen());
    HeroOptUIItem& slot = battle->orders->heroes.front();
    ASSERT_TRUE(slot.ClickHero());
    HeroUnitC& hero = *slot.heroUnitC;
    hero.isInGather = false;
    // Near enough to be the one who broke it, but 7 away from the middle, so he doesn't take the
    // area just by standing there.
    hero.Teleport(area.position + Vec2{0, -7});
    area.mainBuildC->TakeDamage({.damage = 1e6f, .atker = &hero.statusC, .team = BattleTeam::BlueTeam});
    Run(8);
    // Exactly one message, although the fortress stays empty for many steps of the run.
    EXPECT_EQ(std::ranges::count(battle->TakeHappenings(), "城堡空了，派人站进去就是你的", &Happening::text), 1);
    EXPECT_NE(area.team, BattleTeam::BlueTeam);
    // Broken isn't taken: the area stands open and still isn't his until a hero goes in.
    EXPECT_TRUE(area.StandsOpen());

    // Now he is sent to the middle, and his arrival takes the area and ends its standing open.
    hero.OnClickUp(area.position);
    Run(8);
    EXPECT_EQ(area.team, BattleTeam::BlueTeam);
    EXPECT_FALSE(area.StandsOpen());
}

TEST_F(AreaCTest, TheBattleEndsWithTheLastAreaOrWithTheBase) {
    struct Case {
        const char* what;
        std::function<void(MiGongManager&)> before;
        int stars;
    };
    // Each case spoils the battle in its own way before the areas are taken. One fallen hero costs
    // a star, two fallen heroes and a castle that lacks a single point cost two, and a fallen
    // castle leaves none.
    const Case cases[] = {
        {"flawless", [](MiGongManager&) {}, 3},
        {"a hero fell", [](MiGongManager& fight) { fight.HeroDeadTimes = 1; }, 2},
        {"heroes fell and the castle is hurt",
         [](MiGongManager& fight) {
             fight.HeroDeadTimes = 2;
             fight.BaseArea->mainBuildC->CurHp -= 1;
         },
         1},
        {"the castle fell",
         [](MiGongManager& fight) {
             fight.BaseArea->mainBuildC->TakeDamage(
                 {.damage = 1e9f, .team = BattleTeam::RedTeam, .home = fight.BossArea});
         },
         0},
    };
    for (const Case& end : cases) {
        SCOPED_TRACE(end.what);
        Begin(11);
        end.before(*battle);
        for (const auto& area : battle->areaCList) {
            // Asked before each taking, so the battle must not end while an area is left. Only the
            // fallen castle has ended it beforehand, and the areas taken after that must not bring
            // stars back.
            EXPECT_EQ(battle->isGameOver, end.stars == 0);
            if (area->Type != AreaType::Base) Take(*area, AreaChangeState::BlueOccupy);
        }
        EXPECT_TRUE(battle->isGameOver);
        EXPECT_EQ(battle->stars, end.stars);
    }
}

TEST_F(AreaCTest, DefendersLetGoOfAHeroWhoWasCarriedHome) {
    Begin(11);
    AreaC& area = BesideBase();
    HeroUnitC& hero = *battle->SpawnHero(battle->data.heroes.front().heroId, area.position + Vec2{0, 8});
    Run(0.5f);
    // Shows that the building had noticed him; otherwise the empty list at the end would prove
    // nothing.
    ASSERT_EQ(area.mainBuildC->EnemyList.size(), 1u);
    hero.MoveFastToBase();
    Run(0.5f);
    EXPECT_TRUE(area.mainBuildC->EnemyList.empty());
    // The units are checked as well as the building, as each keeps a target of its own.
    for (const UnitC* unit : battle->GetAllSpawnUnitsInCurArea(area)) EXPECT_NE(unit->AttackTarget, &hero);
}

TEST_F(AreaCTest, AnAreaSendsItsPiecesOutWhenItsTimeHasCome) {
    Begin(12);
    AreaC& area = BesideBase();
    Run(1);
    // True as soon as one unit of the area has been set to attack.
    const auto goOut = [&] {
        for (const UnitC* unit : battle->GetAllSpawnUnitsInCurArea(area)) {
            if (unit->aiType == AIType::AtkNearPlayer) return true;
        }
        return false;
    };
    ASSERT_FALSE(battle->GetAllSpawnUnitsInCurArea(area).empty());
    area.aiType = AIType::AtkNearPlayer;
    area.raidEvery = 2;
    battle->RefreshAllAreasAttackState();
    // While attacks are held the waiting must not count, even though 3 seconds are more than the 2
    // between raids.
    battle->isAttackHeld = true;
    Run(3);
    EXPECT_FALSE(goOut());
    battle->isAttackHeld = false;
    Run(1.5f);
    EXPECT_FALSE(goOut());
    // With 1.5 of 2 seconds gone since the release, half a second is left, which is expected to be
    // told as 0 although nobody is out yet. One more second makes 2.5, and they go.
    EXPECT_EQ(area.SecondsToAttack(), 0);
    Run(1);
    EXPECT_TRUE(goOut());
}

TEST_F(AreaCTest, WhoIsOnHisWayToABuildingLeavesHisArea) {
    Begin(12);
    Run(1);
    AreaC& area = BesideBase();
    UnitC& raider = *battle->GetAllSpawnUnitsInCurArea(area).front();
    const Vec2 way = battle->BaseArea->position - area.position;
    // The way to the base is scaled to the radius of the area, which puts the raider right on its
    // edge. If that edge still held him, he couldn't get 2 further out.
    raider.Teleport(area.position + way * (BaseCityBuildC::ownedAreaRadio / way.Length()));
    raider.SetAttackBuild(battle->BaseArea->mainBuildC);
    Run(4);
    EXPECT_GT((raider.position - area.position).Length(), BaseCityBuildC::ownedAreaRadio + 2);
}

TEST_F(AreaCTest, InALongBattleEnemiesStrikeHarderAndSetOutSoonerAndTheirSignTellsIt) {
    Begin(12);
    struct Minute {
        float attack, waited;
        int power;
    };
    // Measures one minute of the battle: how much a unit's attack and the area's shown power grow,
    // and how far the raid clock moves. It sets the same values each time, so two minutes differ
    // only by how long the battle has lasted.
    const auto minute = [&] {
        AreaC& area = BesideBase();
        area.aiType = AIType::AtkNearPlayer;
        // Far longer than the minute, so that no raid falls into the measurement.
        area.raidEvery = 1000;
        area.sinceRaid = 0;
        area.unitUpNeedTime = 30;
        area.unitUpPer = 10;
        area.unitUpPerMax = 1000;
        battle->RefreshAllAreasAttackState();
        battle->isAttackHeld = false;
        const UnitC& one = *battle->GetAllSpawnUnitsInCurArea(area).front();
        const float attack = one.statusC.totalHData.Atk;
        const int power = area.EnemyPower();
        Run(60);
        const Minute gains{one.statusC.totalHData.Atk - attack, area.sinceRaid, area.EnemyPower() - power};
        // Held again between the measurements, so that the ten minutes in between send nobody out.
        battle->isAttackHeld = true;
        return gains;
    };
    Run(1);
    const Minute early = minute();
    EXPECT_GT(early.attack, 0);
    // At the start the raid clock keeps pace with the battle, about 60 in 60 seconds. Later the
    // same minute has to move it by more than three times as much.
    EXPECT_NEAR(early.waited, 60, 1);
    Run(10 * 60);
    const Minute late = minute();
    EXPECT_GT(late.attack, 2.5 * early.attack);
    EXPECT_GT(late.waited, 3 * early.waited);
    EXPECT_GT(late.power, 2.5 * early.power);
}

TEST_F(AreaCTest, AnEmptyAreaHoldsNobodyBackAndWhoWillComeIsKnownBefore) {
    Begin(21);
    battle->isAttackHeld = true;
    AreaC& front = BesideBase();
    AreaC* behind = nullptr;
    for (const auto& area : battle->areaCList) {
        area->SetAreaUnlock(true);
        // Another area of the same side, whose units can be sent through the front one.
        if (area.get() != &front && area->team == front.team) behind = area.get();
    }
    ASSERT_TRUE(behind);
    Run(1);
    for (UnitC* unit : battle->Units()) {
        // The front is emptied by giving its units a new station, without killing anybody.
        if (unit->station == &front) unit->station = behind;
    }
    front.aiType = AIType::AtkNearPlayer;
    front.raidEvery = 1;
    battle->RefreshAllAreasAttackState();
    EXPECT_TRUE(front.Fighters().empty());
    // Known while attacks are still held and the front has no fighters of its own, so these come
    // from elsewhere.
    const std::vector<UnitC*> raiders = front.Raiders();
    ASSERT_FALSE(raiders.empty());
    EXPECT_TRUE(front.HasSomebodyToSend());
    battle->isAttackHeld = false;
    Run(1.1f);
    EXPECT_FALSE(front.HasSomebodyToSend()) << "they are out";
    // Once out they count as fighters of the front, and they are the same units in the same order
    // as foretold.
    EXPECT_EQ(front.Fighters(), raiders);
    for (const UnitC* unit : raiders) EXPECT_EQ(unit->aiType, AIType::AtkNearPlayer);
}

TEST_F(AreaCTest, GuardsOfATreasureKnowItAndTurncoatsAreFound) {
    Begin(12);
    Take(BesideBase(), AreaChangeState::BlueOccupy);
    Run(0.1f);
    TreasureBox& box = *battle->Boxes().front();
    // A point to the left of the box for the guard to look at, hence the check that he doesn't
    // face right.
    const Vec2 left = box.position - Vec2{1, 0};
    // Any monster will do, so the first row of the table is taken.
    const int anybody = RQFramework::ConfigManager::Instance().FightMonsterDict.begin()->id;
    MonsterUnitC* guard = battle->SpawnChallengeMonster(box.position, anybody, box, &left, BattleTeam::RedTeam);
    ASSERT_TRUE(guard);
    EXPECT_EQ(guard->OwnedFormIdx, box.ChallengeIndex);
    EXPECT_EQ(guard->treasureBox, &box);
    EXPECT_FALSE(guard->facesRight);

    EXPECT_TRUE(battle->Turncoats(BattleTeam::RedTeam).empty());
    // He was spawned for red and only his team is changed, so red has to find him by comparing the
    // two. Before that the list must be empty.
    guard->team = BattleTeam::BlueTeam;
    EXPECT_EQ(battle->Turncoats(BattleTeam::RedTeam), std::vector<UnitC*>{guard});
}

}  // namespace
}  // namespace maze
