#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/BuildKinds.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/ResBuildC.h"
#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "engine/base/Text.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

using RQFramework::ConfigManager;

class BuildingsTest : public BattleTest {
protected:
    AreaC& Base() { return *battle->BaseArea; }
    const config::FightUp& Row(BuildType type, int level = 1) {
        return *ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), level);
    }
    BuildC& Put(BuildType type) {
        return BuildC::Create(*battle, Row(type), BattleTeam::BlueTeam, Base(), *Base().RandomEmptyBuildPoint());
    }
    SoldierUnitC& CallSoldier() {
        HeroOptUIItem& slot = battle->orders->heroes.front();
        battle->data.ore = battle->data.gold = 900;
        if (slot.heroBattleState != HeroBattleState::Normal) slot.ClickHero();
        slot.ClickSoldier(slot.optSoldierIds.front());
        return *battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->Soldiers().back();
    }
};

TEST_F(BuildingsTest, ATowerIsBuiltRaisedAndSold) {
    Begin(11);
    BuildOffers& builds = battle->orders->builds;
    EmptyBuildC& slot = *Base().emptyBuildList.front();
    const BuildOffer offer = builds.For(slot).front();
    EXPECT_EQ(offer.type, BuildType::JianTower);

    battle->data.ore = offer.cost - 1;
    EXPECT_FALSE(builds.Buy(slot, offer));
    battle->data.ore = offer.cost;
    EXPECT_TRUE(builds.Buy(slot, offer));
    EXPECT_EQ(battle->data.ore, 0);
    EXPECT_FALSE(builds.Buy(slot, offer));
    Run(slot.buildNeedTime + 0.1f);
    ASSERT_TRUE(slot.building);
    BuildC& tower = *slot.building;

    battle->data.ore = 900;
    const BuildOffer raise = builds.For(tower).front();
    EXPECT_TRUE(builds.Buy(tower, raise));
    EXPECT_FALSE(builds.Buy(tower, raise)) << "it is being raised already";
    Run(tower.updateLvNeedTime + 0.1f);
    EXPECT_EQ(tower.Level, 2);
    EXPECT_EQ(tower.fightUp, raise.row);
    EXPECT_FALSE(builds.Buy(tower, raise)) << "it has this level by now";

    const int before = battle->data.ore;
    const BuildOffer sale = builds.For(tower).back();
    ASSERT_EQ(sale.kind, BuildOffer::Kind::Sell);
    EXPECT_TRUE(builds.Buy(tower, sale));
    EXPECT_EQ(battle->data.ore,
              std::min(before + Row(BuildType::JianTower, 2).Sell, ConfigManager::Instance().FightBaseDic->Star));
    Run(0.1f);
    EXPECT_TRUE(slot.Empty());
}

TEST_F(BuildingsTest, ATrainingGroundHelpsAllSoldiersAsLongAsItStands) {
    Begin(11);
    const BaseHData alone = CallSoldier().statusC.totalHData;
    BuildC& ground = Put(BuildType::Train);
    CallSoldier();
    Run(0.1f);
    const auto soldiers = battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->Soldiers();
    ASSERT_EQ(soldiers.size(), 2u);
    for (const SoldierUnitC* soldier : soldiers)
        EXPECT_EQ(soldier->statusC.totalHData.Hp, alone.Hp + ground.Effect().val1);
    ground.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
    for (const SoldierUnitC* soldier : soldiers) EXPECT_EQ(soldier->statusC.totalHData.Hp, alone.Hp);
}

TEST_F(BuildingsTest, HeMayBuildWhatHeHasChosenAtHomeAndOnceItIsOpen) {
    const auto mayBuildBarracks = [&] {
        Begin(11);
        return battle->orders->builds.MayBuild(BuildType::Factory);
    };
    auto& account = Player().PlayerBaseData;
    account.PveMaxLevel = 12;
    EXPECT_FALSE(mayBuildBarracks());
    account.Towers[1] = Row(BuildType::Factory).BuildId;
    EXPECT_FALSE(mayBuildBarracks());
    account.PveMaxLevel = 13;
    EXPECT_TRUE(mayBuildBarracks());
}

TEST_F(BuildingsTest, EachKindDoesItsWork) {
    Begin(11);
    CallSoldier();
    Run(0.5f);

    const int lead = battle->orders->heroes.front().curHeroSoldierNumMax;
    BuildC& barracks = Put(BuildType::Factory);
    EXPECT_EQ(battle->orders->heroes.front().curHeroSoldierNumMax, lead + barracks.Effect().val1);
    barracks.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
    EXPECT_EQ(battle->orders->heroes.front().curHeroSoldierNumMax, lead);

    const int gold = battle->data.gold = 10;
    BuildC& market = Put(BuildType::Mineral);
    Run(static_cast<float>(market.Effect().val1) + 0.1f);
    EXPECT_EQ(battle->data.gold, gold + market.Effect().val2);

    MonsterUnitC& enemy = *battle->SpawnMonster(
        Base().position + Vec2{0, 12},
        battle->spawnPlayerC.GetSpawnUnit(BattleTeam::RedTeam)->spawnMonsterObjDict.begin()->second->UnitId,
        BattleTeam::RedTeam, battle->BossArea);
    BuildC& tower =
        BuildC::Create(*battle, Row(BuildType::JianTower), BattleTeam::BlueTeam, Base(), enemy.position + Vec2{0, 2});
    const int life = enemy.statusC.curHp;
    Run(3);
    EXPECT_TRUE(enemy.Dead() || enemy.statusC.curHp < life);
    tower.Destroy();
}

TEST_F(BuildingsTest, AnEmptyTreeGrowsAgainInItsPlace) {
    Begin(11);
    const auto trees = [&] {
        return std::count_if(Base().builds.begin(), Base().builds.end(),
                             [](auto* build) { return build->Type == BuildType::FruitTree; });
    };
    const auto before = trees();
    for (BuildC* build : Base().builds) {
        if (build->Type != BuildType::FruitTree) continue;
        auto& tree = static_cast<ResBuildC&>(*build);
        tree.SetCapacity(0);
        EXPECT_TRUE(tree.isBroke);
    }
    Run(static_cast<float>(Row(BuildType::FruitTree).Reply) / 1000 + 0.2f);
    EXPECT_EQ(trees(), before);
    for (const BuildC* build : Base().builds) EXPECT_FALSE(build->isBroke);
}

TEST_F(BuildingsTest, AHeroOpensATreasureBoxAndGetsWhatIsInIt) {
    Begin(12);
    // The areas beside the base have boxes of ore and experience.
    AreaC* area = nullptr;
    for (const auto& one : battle->areaCList) {
        if (one->AreaDb.Item.starts_with("2:")) area = one.get();
    }
    ASSERT_TRUE(area);
    const int ore = static_cast<int>(engine::ParseInt(engine::Split(engine::Split(area->AreaDb.Item, '#')[0], ':')[2]));
    area->team = area->mainBuildC->team = BattleTeam::BlueTeam;
    HeroUnitC& hero = *battle->SpawnHero(battle->data.heroes.front().heroId, area->RandomEmptyUnitCanMove());
    auto& box = battle->Add<TreasureBox>(*area, area->RandomEmptyUnitCanMove(), area->AreaId);
    hero.statusC.curHp = 1000000;
    // Near is good enough for a finger.
    hero.DragDown();
    hero.DragUp(box.position + Vec2{2, 2});
    const int exp = hero.fightHeroData->curTotalExp;
    int most = 0;
    for (int i = 0; i < 30 * 16; ++i) {
        battle->data.ore = 0;
        battle->Tick();
        most = std::max(most, battle->data.ore);
    }
    EXPECT_TRUE(box.AnimName.empty());
    EXPECT_GE(most, ore);
    EXPECT_GT(hero.fightHeroData->curTotalExp, exp);
    EXPECT_EQ(battle->data.challengeCallList[static_cast<size_t>(area->AreaId - 1)], FightChallengeSate::BeKilled);
}

}  // namespace
}  // namespace maze
