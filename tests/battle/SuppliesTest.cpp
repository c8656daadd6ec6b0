// Technologies that bring ore and gold, cheaper and faster building, and more soldiers: each by as much as its text
// says.
#include <functional>
#include <regex>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/ResBuildC.h"
#include "battle/maze/field/MineralNPCC.h"
#include "battle/maze/orders/FightTechEffectUtil.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "tests/battle/SixFighters.h"

using RQFramework::ConfigManager;

namespace maze {
namespace {

// Each promise is measured twice in fresh battles, without and with the science or technology, and
// the difference is held against the number in its text. The two pointers are the switch: Keeps
// sets them through its callback, and Start reads them when it builds the battle.
class SuppliesTest : public SixFighters {
protected:
    // Bought outside, or in the battle; none for a battle without it.
    const config::Science* science_ = nullptr;
    const config::Technology* technology_ = nullptr;

    // A reference into the current battle, so it has to be fetched after Start and not kept across
    // the next one.
    int& Ore() { return battle->data.ore; }
    int& Gold() { return battle->data.gold; }
    HeroOptUIItem& Slot() { return battle->orders->heroes.front(); }
    BaseCityBuildC& City() { return *battle->BaseArea->mainBuildC; }

    void Start() {
        // Value holds one number per level, split by colons, so their count is the highest level:
        // "5:10:15" gives 3. Without a science the level is 0.
        const int level = science_ ? static_cast<int>(engine::ParseInts(science_->Value, ':').size()) : 0;
        // Has to come before Line, so that the player already owns the science when the battle is
        // set up.
        Player().playerTechDic.Assign({{.TechId = science_ ? science_->Id : 0, .TechLv = level}});
        Line();
        const int ore = Ore(), gold = Gold();
        for (int lv = 0; technology_ && lv < technology_->Lv; ++lv) {
            // Refilled before each level so that the price can't stop the research. The purse is
            // put back after the loop, which hides the spending, and also anything the research
            // itself paid out.
            Ore() = Gold() = 900;
            // A failed ASSERT leaves only Start, not its caller: the measuring goes on, but the
            // test is already marked as failed.
            ASSERT_TRUE(battle->techEffects->Research(technology_->Tid));
        }
        Ore() = ore, Gold() = gold;
    }

    float OrePerSecond(bool withHeroes) {
        Start();
        // Without workers, what comes in is the income that needs no carrying. The two heroes are
        // marked dead when the income of the cities alone is wanted; with both alive the caller
        // halves the result to get the share of one.
        for (MineralNPCC* worker : battle->Miners()) worker->Destroy();
        if (!withHeroes) {
            for (const Place place : {caster, hero}) At(place).statusC.isDead = true;
        }
        Run(1);
        const int before = Ore();
        Run(10);
        return static_cast<float>(Ore() - before) / 10;
    }
    float Load(bool gold) {
        Start();
        if (gold) City().FarmTech1Update();
        int& purse = gold ? Gold() : Ore();
        purse = 0;
        // Stops at the first tick that brings anything, so the result is a single delivery. If
        // none arrives within 4000 ticks it is 0.
        for (int tick = 0; tick < 4000 && purse == 0; ++tick) battle->Tick();
        return static_cast<float>(purse);
    }
    // The cast is unchecked, so it may be used only for types whose buildings are ResBuildC; at(0)
    // throws if the side owns none.
    ResBuildC& Pile(BuildType type) { return static_cast<ResBuildC&>(*battle->OwnBuildings(type).at(0)); }
    float Capacity(BuildType type) {
        Start();
        return static_cast<float>(Pile(type).Capacity());
    }
    float GrowsAgainAfter(BuildType type) {
        Start();
        const Ref<BuildC> old = &Pile(type);
        // Emptied by hand, so the time counted is the wait until the old pile is gone. The Ref is
        // tested first, as it may be empty by then; after 600 seconds the loop gives up.
        Pile(type).SetCapacity(0);
        float passed = 0;
        for (; old && !old->Gone() && passed < 600; passed += MiGongManager::kTick) battle->Tick();
        return passed;
    }
    // The average per kill. Taking the purse as a pointer to member lets ore and gold share the
    // code; the gold depends on luck and is therefore measured over 400 kills instead of 5.
    float PaidForKills(const int MazeState::*purse, int kills) {
        Start();
        const int before = battle->data.*purse;
        for (int i = 0; i < kills; ++i) Kill();
        return static_cast<float>(battle->data.*purse - before) / static_cast<float>(kills);
    }
    float RisesAtOnce() {
        Start();
        return Share([&] {
            Slot().heroBattleState = HeroBattleState::Revive;
            const bool risen = Slot().PercentFuHuoHero();
            // Whoever has risen is removed again, so that the next try starts from a fallen hero.
            if (risen) Slot().heroUnitC->Destroy(), battle->Tick();
            return risen;
        });
    }

    struct Promise {
        const char* says;
        std::function<float()> measure;
        float slack = 0;
    };
    std::vector<Promise> Promises() {
        // Wraps a plain reading into a measurement that first starts a new battle, so no reading
        // sees what an earlier one spent or built.
        const auto price = [this](auto cost) {
            return [this, cost] { return Start(), static_cast<float>(cost(*this)); };
        };
        return {
            {"开战时矿石与金币", price([](auto& t) { return t.Ore(); })},
            {"开战时矿石与金币", price([](auto& t) { return t.Gold(); })},
            {"地图上每座城每秒矿石",
             [this] {
                 // Counts the cities of both sides, because the income is promised for every city
                 // on the map.
                 const float all = OrePerSecond(false);
                 return all / static_cast<float>(std::ranges::count_if(
                                  battle->Builds(), [](const BuildC* build) { return IsCity(build->Type); }));
             }},
            {"每有一名存活英雄，自家每座城每秒矿石", [this] { return OrePerSecond(true) / 2; }},
            {"建筑价格", price([](auto& t) {
                 return t.battle->orders->builds.For(*t.battle->BaseArea->emptyBuildList.front()).front().cost;
             })},
            {"升级建筑用时", price([](auto& t) { return t.City().BeginUpgrade(), t.City().updateLvNeedTime; })},
            {"击倒怪物时矿石", [this] { return PaidForKills(&MazeState::ore, 5); }},
            {"召唤士兵价格", price([](auto& t) { return t.Slot().SoldierCost(101).mineral; })},
            {"英雄出场时每种士兵多", price([](auto& t) {
                 t.Ore() = t.Gold() = 900;
                 t.Slot().ClickHero();
                 return static_cast<float>(t.Slot().fightHeroData.curAliveSoldierNum()) /
                        static_cast<float>(t.Slot().optSoldierIds.size());
             })},
            {"英雄可带士兵", price([](auto& t) { return t.Slot().curHeroSoldierNumMax; })},
            {"英雄倒下时", [this] { return RisesAtOnce(); }, 1.5f},
            {"每趟矿石", [this] { return Load(false); }, 0.03f},
            {"每趟金币", [this] { return Load(true); }, 0.03f},
            {"结晶树容量", [this] { return Capacity(BuildType::FruitTree); }, 1},
            {"金脉容量", [this] { return Capacity(BuildType::GoldMineral); }, 1},
            {"结晶树重长时间", [this] { return GrowsAgainAfter(BuildType::FruitTree); }, 0.2f},
            {"金脉重生时间", [this] { return GrowsAgainAfter(BuildType::GoldMineral); }, 0.2f},
            {"英雄经验", price([](auto& t) {
                 FightHeroData& one = t.Slot().fightHeroData;
                 const int before = one.curTotalExp;
                 // Exactly 100 points, so a bonus in percent can be read off directly: 20 percent
                 // more shows as 120.
                 t.battle->orders->GainExp(one, 100);
                 return one.curTotalExp - before;
             })},
            {"击倒敌人时", [this] { return PaidForKills(&MazeState::gold, 400); }, 0.35f},
            {"建筑每次受到的伤害", price([](auto& t) {
                 const float before = t.City().CurHp;
                 t.City().TakeDamage({.damage = 100, .team = BattleTeam::RedTeam});
                 return before - t.City().CurHp;
             })},
        };
    }

    // Counts the promises found. Texts that fit no pattern are passed over silently, so the totals
    // at the end of the tests are what reveals a changed wording.
    int read_ = 0;
    // `text` with its numbers in place.
    void Keeps(const std::string& text, const std::function<void(bool)>& learn) {
        // The groups are the subject, the sign, the number, the percent sign and, for a chance of
        // gold, the sum. "建筑价格-10%" splits into 建筑价格, -, 10 and %.
        static const std::regex amounts("^(.*?)([+-]?)([\\d.]+)(%?)(?:个|几率立刻站起|几率捡到(\\d+)金币)?$");
        std::smatch said;
        if (!std::regex_match(text, said, amounts)) return;
        // Doesn't stop at the first match, since one text may promise two things: the opening ore
        // and gold are listed separately under the same words.
        for (const Promise& promise : Promises()) {
            if (said[1] != promise.says) continue;
            SCOPED_TRACE(text);
            ++read_;
            learn(false);
            const float before = promise.measure();
            learn(true);
            const float after = promise.measure();
            // A signed percentage is relative: -10% of a price of 50 means -5. Without a sign it
            // is taken as it stands, in points. A 5 percent chance of 20 gold comes to 5 * 20 /
            // 100 = 1 per kill.
            float more = std::stof(said[3]) * (said[2] == "-" ? -1.0f : 1.0f);
            if (said[5].matched)
                more *= std::stof(said[5]) / 100;  // so much on average
            else if (said[2].length() > 0 && said[4] == "%")
                more *= before / 100;
            // A slack below 0.1 also grows with the value measured: 0.03 at a load of 10 allows
            // 0.03 + 0.01 + 0.3 = 0.34. A larger one is absolute.
            EXPECT_NEAR(after - before, more,
                        promise.slack + 0.01f + (promise.slack < 0.1f ? promise.slack * before : 0));
        }
    }
};

TEST_F(SuppliesTest, ScienceBringsWhatItSays) {
    for (const config::Science& row : ConfigManager::Instance().ScienceDict) {
        const std::string most = std::to_string(engine::ParseInts(row.Value, ':').back());
        std::string text = row.Desc;
        // The last value is that of the highest level, the same level that Start gives the player.
        if (const size_t at = text.find("{0}"); at != std::string::npos) text.replace(at, 3, most);
        Keeps(text, [&](bool learnt) { science_ = learnt ? &row : nullptr; });
    }
    EXPECT_EQ(read_, 11);
}

TEST_F(SuppliesTest, ResearchInBattleBringsWhatItSays) {
    for (const config::Technology& row : ConfigManager::Instance().FightTechnologyDict) {
        // Start researches as often as the level of the row says, so each level is measured
        // against its own text, and level 0 has nothing to measure.
        if (row.Target == 1 || row.Lv == 0) continue;
        Keeps(row.Desc, [&](bool learnt) { technology_ = learnt ? &row : nullptr; });
    }
    EXPECT_EQ(read_, 32);
}

}  // namespace
}  // namespace maze
