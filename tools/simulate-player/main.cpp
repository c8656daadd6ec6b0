// Plays a month in a few seconds and prints what the player has after the first hour and each week:
//
//     build/simulate-player [SEED]
#include <fmt/format.h>

#include <string>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "tools/simulate-player/Player.h"

namespace {

int64_t now = 1750032000000;  // eight in the morning, at home

void Print(const char* when, const EModel::Player::Purse& purse) {
    fmt::print("{} level {} stage {} heroes {} gold {} gems {} goldEarned {} gemsEarned {} idleVisits {}\n", when,
               purse.level, purse.stage, purse.heroes, purse.gold, purse.gems, purse.goldEarned, purse.gemsEarned,
               purse.idleVisits);
}

}  // namespace

int main(int count, char** arguments) {
    constexpr int64_t hour = 3600 * 1000;
    engine::log::ShowOnConsole(false);
    engine::SetWallClock([] { return now; });
    engine::Random::Seed(count > 1 ? static_cast<uint32_t>(std::stoul(arguments[1])) : 1);

    EModel::Player player;
    player.Play(8);
    Print("firstHour", player.Look());
    for (int day = 1; day <= 30; ++day) {
        now += 11 * hour;
        player.Play(3);
        if (day == 7) Print("firstWeek", player.Look());
        if (day == 14) Print("secondWeek", player.Look());
        if (day == 21) Print("thirdWeek", player.Look());
        if (day == 30) Print("firstMonth", player.Look());
        now += 13 * hour;
        player.Play(2);
    }
}
