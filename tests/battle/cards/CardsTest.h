// A run of the card battle without a picture, with the game's own tables.
//
//     TEST_F(CardsTest, ...) {
//         Begin(PlainSetup(1, 1, seed));
//         ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "battle/cards/GameManager.h"
#include "config/client/ConfigManager.h"
#include "config/store/BuiltInTables.h"
#include "tools/play-cards/Players.h"

namespace cards {

class CardsTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        auto& tables = RQFramework::ConfigManager::Instance();
        if (tables.IsReady()) return;
        tables.Init([](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
                    [](const std::string& faults) { ASSERT_EQ(faults, ""); });
    }

    std::optional<GameManager> run;

    void Begin(const RunSetup& setup) { run.emplace(setup); }
    // With the castle in the middle of the board.
    void BeginWithCastle(int king = 1, uint32_t seed = 1) {
        Begin(PlainSetup(king, 1, seed));
        ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
    }
    void Hold(std::vector<Kind> kinds) {
        run->hand.clear();
        for (const Kind kind : kinds) run->hand.push_back(&CardRow(kind));
    }

    // ---- A fight in which nobody stands but those whom the test puts there

    void BeginOnEmptyField(int king = 1) {
        BeginWithCastle(king);
        ASSERT_TRUE(run->orders.SellCard(0));
        while (run->fight->stage != Fight::Stage::Fighting) run->Tick();
        EmptyField();
    }
    void EmptyField() {
        for (const auto& unit : run->AllUnits()) run->Remove(*unit);
    }
    Unit& Put(Side side, Kind kind, Vec2 at) {
        const config::Card& card = CardRow(kind);
        Unit& unit = run->AddUnit(side, RoleOf(card), &card, at);
        unit.fight.sinceBlow = 10;
        return unit;
    }
    // Who neither falls nor strikes.
    Unit& Dummy(Side side, Vec2 at, Kind kind = Kind::HeavyWarrior) {
        Unit& unit = Put(side, kind, at);
        unit.stats.Set(Layer::Factor, Stat::Hp, 1000);
        unit.stats.Set(Layer::Factor, Stat::Speed, 0);
        unit.stats.Set(Layer::Factor, Stat::Move, 0);
        unit.HealFully();
        return unit;
    }
    static float Lost(const Unit& unit) { return unit.MaxHp() - unit.hp; }
    void Pass(float seconds) {
        for (float past = 0; past < seconds - 0.001f; past += GameManager::kTick) run->Tick();
    }
    // To its end.
    void FightOut() {
        const int year = run->year;
        while (run->Phase() == GamePhase::Battle && run->year == year && run->Outcome() == Result::Running) run->Tick();
    }
};

}  // namespace cards
