// Plays the campaign as a fair player does: his month goes on as in simulate-player, and every new stage is really
// fought. Prints a line for each battle, and at the end what each hero, kind of soldiers and building had to do with the
// victories; to run again after a change to the tables:
//
//     build/play-campaign [DAYS] [SEED] [lazy]
//
// Who is lazy never raises his heroes. Every fifth stage is also tried with one hero alone, and with one hero and his
// soldiers but no buildings: nobody shall win the game by himself.
#include "client/core/Main.h"

#include <fmt/format.h>

#include <cstdlib>
#include <cstring>
#include <map>
#include <optional>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/UnitC.h"
#include "battle/start/PrepareMaze.h"
#include "battle/start/TempDataSave.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/login/Login.h"
#include "config/client/ConfigManager.h"
#include "config/store/BuiltInTables.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/time/Clock.h"
#include "tools/play-maze/FairPlayer.h"
#include "tools/simulate-player/Player.h"

namespace {

constexpr double longest = 20 * 60, longestTrial = 10 * 60;
int64_t now = 1750032000000;  // eight in the morning, at home
double running = 0;
uint32_t luck = 1;

// The player's game without its screens, on what he has saved.
class Game {
public:
    explicit Game(engine::Preferences& save) {
        save.MakeCurrent();
        engine_.emplace(engine::Engine::Options{.width = 64, .height = 64});
        engine_->world.ReplaceScenes("campaign", [this] { RQFramework::Main::Begin(*engine_, {}, {}); });
        const auto loggedIn = EModel::LoginHelper::OnLoginAsync();
        for (int frame = 0; frame < 100 && !loggedIn.IsCompleted(); ++frame) {
            running += 0.1;
            engine_->Step(0.1);
            engine_->EndFrame();
        }
        if (!loggedIn.GetResult()) throw std::runtime_error("the player can't log in");
    }

private:
    std::optional<engine::Engine> engine_;
};

// Somebody or something that took part in battles.
struct Share {
    int battles = 0, won = 0;
    double damage = 0;  // parts of battles
};
std::map<std::string, Share> shares;
struct Trials {
    int tried = 0, won = 0;
};
std::map<std::string, Trials> alone;

std::string NameOf(const maze::FieldThing& thing) {
    if (const auto* unit = dynamic_cast<const maze::UnitC*>(&thing)) {
        const config::Creature* row = RQFramework::ConfigManager::Instance().GetCreature(unit->UnitId);
        return fmt::format("{} {}", unit->Hero() ? "hero" : "soldier", row ? row->Name : std::to_string(unit->UnitId));
    }
    const auto* build = dynamic_cast<const maze::BuildC*>(&thing);
    return build ? "building " + build->fightUp->Name : "other";
}

// Until it is won or lost, or he has had enough of it.
void PlayOut(maze::MiGongManager& battle, maze::Means means, double seconds, const std::function<void()>& eachTick = {}) {
    if (!battle.Begin()) throw std::runtime_error(fmt::format("stage {} can't begin", battle.migongId));
    maze::FairPlayer fair(battle, means);
    while (!battle.isGameOver && battle.Seconds() < seconds) {
        battle.Tick();
        fair.Play();
        if (eachTick) eachTick();
    }
}

void TryAlone(int stage) {
    std::vector<int> heroes;
    PrepareMaze(stage);
    for (const maze::HeroSetup& hero : TempDataSave::Instance().maze.heroes) heroes.push_back(hero.heroId);
    for (const int hero : heroes) {
        for (const bool soldiers : {false, true}) {
            PrepareMaze(stage);
            maze::MiGongManager battle(TempDataSave::Instance().maze, luck);
            PlayOut(battle, {.onlyHero = hero, .soldiers = soldiers, .buildings = false}, longestTrial);
            const auto* row = RQFramework::ConfigManager::Instance().GetCreature(hero);
            Trials& trials = alone[(row ? row->Name : std::to_string(hero)) + (soldiers ? " and his soldiers" : " alone")];
            trials.tried += 1;
            trials.won += battle.stars > 0;
        }
    }
}

// As many kinds as he has places for.
void TakeBuildingsAlong() {
    auto& account = RQFramework::player().PlayerBaseData;
    int page = 0;
    for (std::vector<int>* places : std::initializer_list<std::vector<int>*>{&account.Towers, &account.HighTowers}) {
        size_t place = 0;
        for (const config::FightUp* building : RQFramework::ConfigManager::Instance().GetFightUpList(++page)) {
            if (account.PveMaxLevel >= engine::ParseInt(building->Unlock) && place < places->size()) (*places)[place++] = building->ID;
        }
    }
}

int Fight(engine::Preferences& save, const config::Migong& stage) {
    const Game game(save);
    TakeBuildingsAlong();
    PrepareMaze(stage.MiGongID);
    maze::MiGongManager battle(TempDataSave::Instance().maze, ++luck);
    std::map<std::string, double> damage;
    battle.onDamage = [&](const maze::FieldThing& by, int points) { damage[NameOf(by)] += points; };
    PlayOut(battle, {}, longest, [&] {
        for (const maze::BuildC* build : battle.Builds()) {
            if (build->team == maze::BattleTeam::BlueTeam && build->emptyBuildC) damage[NameOf(*build)] += 0;
        }
    });
    double all = 0;
    for (const auto& [name, points] : damage) all += points;
    for (const auto& [name, points] : damage) {
        Share& share = shares[name];
        share.battles += 1;
        share.won += battle.stars > 0;
        share.damage += points / std::max(all, 1.0);
    }

    std::string team;
    for (const maze::FightHeroData& hero : battle.data.tmpFightHeroList)
        team += fmt::format(" {}:{}/{}", hero.heroId, hero.playerHeroData.HeroLv, hero.curHeroLv);
    const auto mine = std::ranges::count(battle.areaCList, maze::BattleTeam::BlueTeam, [](auto& area) { return area->team; });
    fmt::print("stage {:2} {} {} stars {:4.1f} min areas {}/{} felled {} team{}\n", stage.MiGongID - 10,
               battle.stars ? "won " : battle.isGameOver ? "lost" : "late", battle.stars, battle.Seconds() / 60, mine,
               battle.areaCList.size(), battle.HeroDeadTimes, team);
    std::fflush(stdout);
    if (stage.MiGongID % 5 == 0) TryAlone(stage.MiGongID);
    return battle.stars;
}

void PrintShares() {
    int fought = 0;
    for (const auto& [name, share] : shares) fought = std::max(fought, share.battles);
    fmt::print("\n{:>9} {:>9} {:>7}\n", "battles %", "of them won %", "damage %");
    for (const auto& [name, share] : shares) {
        fmt::print("{:9} {:13} {:8.1f}  {}\n", 100 * share.battles / fought, 100 * share.won / share.battles,
                   100 * share.damage / fought, name);
    }
    for (const auto& [name, trials] : alone) fmt::print("{} won {} of {}\n", name, trials.won, trials.tried);
}

}  // namespace

int main(int count, char** arguments) {
    constexpr int64_t hour = 3600 * 1000;
    const int days = count > 1 ? std::atoi(arguments[1]) : 30;
    luck = count > 2 ? static_cast<uint32_t>(std::atoi(arguments[2])) * 1000 : 0;
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    engine::log::ShowOnConsole(false);
    engine::SetWallClock([] { return now; });
    engine::SetMonotonicClock([] { return running; });
    engine::Random::Seed(luck + 1);
    RQFramework::ConfigManager::Instance().Init(
        [](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
        [](const std::string& faults) {
            if (!faults.empty()) throw std::runtime_error(faults);
        });

    EModel::Player player;
    player.raisesHeroes = count < 4 || std::strcmp(arguments[3], "lazy") != 0;
    player.battle = [&](const config::Migong& stage) { return Fight(player.Save(), stage); };
    player.Play(8);
    for (int day = 1; day <= days; ++day) {
        now += 11 * hour;
        player.Play(3);
        now += 13 * hour;
        player.Play(2);
        const auto purse = player.Look();
        fmt::print("day {} level {} stage {} heroes {} gold {} gems {}\n", day, purse.level, purse.stage + 1, purse.heroes,
                   purse.gold, purse.gems);
    }
    PrintShares();
}
