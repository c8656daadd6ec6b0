// A run of the card battle without a picture, with the game's own tables.
//
//     TEST_F(CardsTest, ...) {
//         Begin(PlainSetup(1, 1, seed));
//         ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "battle/cards/GameManager.h"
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
    // To its end.
    void FightOut() {
        const int year = run->year;
        while (run->Phase() == GamePhase::Battle && run->year == year && run->Outcome() == Result::Running) run->Tick();
    }
};

}  // namespace cards
