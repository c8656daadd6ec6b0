// Plays the campaign as a fair player does: his month goes on as in simulate-player, and every new stage is really
// fought. Prints a line for each battle, what the heroes did with their time (walking, fighting, breaking castles,
// idle) and who did the damage (heroes' blows, their skills, soldiers, towers), and at the end the sums; to run again
// after a change to the tables:
//
//     build/play-campaign [DAYS] [SEED] [lazy] [trials] [both] [steady]
//
// Who is lazy never raises his heroes. With trials every third stage is also fought without buildings, without soldiers
// and without learning skills, and every fifth with one hero alone: nobody shall win the game so.
//
// Who plays both goes into the maze for one stage and holds the castle for the next, raises his cards besides his
// heroes, and a table at the end compares the two ways, stage by stage: both shall be worth his time. Who is steady
// tries no stage before he has the level that it was made for.
#include "client/core/Main.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <map>
#include <optional>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/orders/Orders.h"
#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareMaze.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/StarChests.h"
#include "client/player/login/Login.h"
#include "config/client/ConfigManager.h"
#include "config/store/BuiltInTables.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/time/Clock.h"
#include "tools/play-maze/BothWays.h"
#include "tools/play-maze/FairPlayer.h"
#include "tools/play-maze/Record.h"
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
std::map<std::string, Trials> trials;
bool tries = false;
BothWays bothWays;

double Median(std::vector<double> values) {
    if (values.empty()) return 0;
    const auto middle = values.begin() + static_cast<int>(values.size() / 2);
    std::ranges::nth_element(values, middle);
    return *middle;
}

// All battles for new stages together; those for missing stars don't count.
struct Sums {
    int battles = 0, won = 0, threeStars = 0, firstTries = 0, lost = 0, attacked = 0, known = 0, undecided = 0;
    int day = 0, begun = 0, lastNew = 0, daysWithoutNew = 0, longestStay = 0;
    std::vector<double> victories, defeats;  // minutes
    double walking = 0, fighting = 0, besieging = 0, idle = 0, blows = 0, skills = 0, soldiers = 0, towers = 0,
           defence = 0;

    // Also says it for this battle alone.
    std::string Add(int stage, const maze::MiGongManager& battle, const maze::Record& record) {
        const double time = std::max(record.walking + record.fighting + record.besieging + record.idle, 1.0) / 100;
        const double damage = std::max(record.Damage(), 1.0) / 100;
        battles += 1;
        won += battle.stars > 0;
        threeStars += battle.stars == 3;
        undecided += !battle.isGameOver && !battle.outcome.IsLostCause();
        lastNew = day;
        if (stage > known) begun = day;
        if (battle.stars > 0) longestStay = std::max(longestStay, day - begun);
        if (stage > known && stage > 10) {
            firstTries += 1;
            lost += battle.stars == 0;
        }
        known = std::max(known, stage);
        (battle.stars > 0 ? victories : defeats).push_back(battle.Seconds() / 60);
        walking += record.walking / time;
        fighting += record.fighting / time;
        besieging += record.besieging / time;
        idle += record.idle / time;
        blows += record.blows / damage;
        skills += record.skills / damage;
        soldiers += record.soldiers / damage;
        towers += record.towers / damage;
        if (record.attacked) {
            attacked += 1;
            defence += record.towers / damage;
        }
        return fmt::format(
            "walk {:2.0f} fight {:2.0f} siege {:2.0f} idle {:2.0f} | blows {:2.0f} skills {:2.0f} soldiers {:2.0f} "
            "towers {:2.0f} | castles {}, lost {}, home {:.0f} %",
            record.walking / time, record.fighting / time, record.besieging / time, record.idle / time,
            record.blows / damage, record.skills / damage, record.soldiers / damage, record.towers / damage,
            record.attacked ? "hurt" : "safe", record.castlesLost,
            100 * battle.BaseArea->mainBuildC->CurHp / battle.BaseArea->mainBuildC->HpMax);
    }

    void Print() const {
        const double all = std::max(battles, 1), home = std::max(attacked, 1);
        fmt::print(
            "\n{} battles, half of the victories within {:.1f} min and of the defeats within {:.1f}, {:.0f} % with "
            "three stars ({:.0f} % of the victories), {} of {} first tries from "
            "stage 11 on not won\n",
            battles, Median(victories), Median(defeats), 100 * threeStars / all, 100.0 * threeStars / std::max(won, 1),
            lost, firstTries);
        fmt::print(
            "{} undecided, {} days without a new stage to try, the longest way from first try to victory {} days\n",
            undecided, daysWithoutNew, longestStay);
        fmt::print("heroes walk {:.0f} %, fight {:.0f}, break castles {:.0f}, idle {:.0f}\n", walking / all,
                   fighting / all, besieging / all, idle / all);
        fmt::print(
            "damage by heroes' blows {:.0f} %, skills {:.0f}, soldiers {:.0f}, towers {:.1f} ({:.1f} in the {} battles "
            "where a castle was hurt)\n",
            blows / all, skills / all, soldiers / all, towers / all, defence / home, attacked);
    }
} sums;

// Until it is won or lost, or he goes home: his cause is lost, or he has had enough of it.
void PlayOut(maze::MiGongManager& battle, maze::Means means, double seconds,
             const std::function<void()>& eachTick = {}) {
    if (!battle.Begin()) throw std::runtime_error(fmt::format("stage {} can't begin", battle.migongId));
    maze::FairPlayer fair(battle, means);
    while (!battle.isGameOver && !battle.outcome.IsLostCause() && battle.Seconds() < seconds) {
        battle.Tick();
        fair.Play();
        if (eachTick) eachTick();
    }
}

void Try(int stage, const std::string& how, maze::Means means) {
    PrepareMaze(stage);
    maze::MiGongManager battle(BattleChoice::Instance().maze, luck);
    PlayOut(battle, means, longestTrial);
    Trials& sum = trials[how];
    sum.tried += 1;
    sum.won += battle.stars > 0;
}

void TryWithLess(int stage) {
    if (stage % 3 == 0) {
        Try(stage, "without buildings", {.buildings = false});
        Try(stage, "without soldiers", {.soldiers = false});
        Try(stage, "without learning skills", {.choices = false});
    }
    if (stage % 5 != 0) return;
    std::vector<int> heroes;
    PrepareMaze(stage);
    for (const maze::HeroSetup& hero : BattleChoice::Instance().maze.heroes) heroes.push_back(hero.heroId);
    for (const int hero : heroes) {
        const auto* row = RQFramework::ConfigManager::Instance().GetCreature(hero);
        const std::string name = row ? row->Name : std::to_string(hero);
        Try(stage, name + " alone", {.onlyHero = hero, .soldiers = false, .buildings = false});
        Try(stage, name + " and his soldiers", {.onlyHero = hero, .buildings = false});
    }
}

// As many kinds as he has places for.
void TakeBuildingsAlong() {
    auto& account = RQFramework::player().PlayerBaseData;
    int page = 0;
    for (std::vector<int>* places : std::initializer_list<std::vector<int>*>{&account.Towers, &account.HighTowers}) {
        size_t place = 0;
        for (const config::FightUp* building : RQFramework::ConfigManager::Instance().GetFightUpList(++page)) {
            if (account.PveMaxLevel >= engine::ParseInt(building->Unlock) && place < places->size())
                (*places)[place++] = building->ID;
        }
    }
}

Played Fight(const config::Migong& stage) {
    PrepareMaze(stage.MiGongID);
    maze::MiGongManager battle(BattleChoice::Instance().maze, ++luck);
    maze::Record record(battle);
    PlayOut(battle, {}, longest, [&] { record.Watch(); });
    for (const auto& [name, points] : record.byName) {
        Share& share = shares[name];
        share.battles += 1;
        share.won += battle.stars > 0;
        share.damage += points / std::max(record.Damage(), 1.0);
    }
    const bool again = RQFramework::StarChests::Stars(stage.MiGongID) > 0;
    const std::string course = again ? "again, for the stars" : sums.Add(stage.MiGongID - 10, battle, record);

    std::string team;
    double levels = 0;
    for (const maze::FightHeroData& hero : battle.data.heroes) {
        levels += hero.playerHeroData.HeroLv;
        team += fmt::format(" {}:{}/{}", hero.heroId, hero.playerHeroData.HeroLv, hero.curHeroLv);
    }
    const auto mine =
        std::ranges::count(battle.areaCList, maze::BattleTeam::BlueTeam, [](auto& area) { return area->team; });
    fmt::print("stage {:2} {} {} stars {:4.1f} min areas {}/{} {} felled {} team{}\n", stage.MiGongID - 10,
               battle.stars           ? "won "
               : battle.isGameOver    ? "lost"
               : battle.outcome.IsLostCause() ? "left"
                                      : "late",
               battle.stars, battle.Seconds() / 60, mine, battle.areaCList.size(), course, battle.HeroDeadTimes, team);
    std::fflush(stdout);
    if (tries && !again) TryWithLess(stage.MiGongID);
    return {battle.stars, battle.Seconds() / 60, levels / std::max<double>(battle.data.heroes.size(), 1)};
}

// Every second stage by the cards; after a defeat he tries the other way. What he meets for the first time is also
// measured, some times in each way.
int FightEitherWay(const config::Migong& stage) {
    constexpr int mazes = 2, castles = 10;
    static std::map<int, int> tries;
    const int tried = tries[stage.MiGongID]++;
    const Way way = (stage.MiGongID + tried) % 2 == 0 ? Way::Castle : Way::Maze;
    const auto play = [&](Way how) { return how == Way::Maze ? Fight(stage) : HoldCastle(stage.MiGongID, ++luck, tried > 0); };
    const Played taken = play(way);
    if (tried > 0) return taken.stars;
    bothWays.Add(stage.MiGongID, way, taken);
    for (int i = way == Way::Maze; i < mazes; ++i) bothWays.Add(stage.MiGongID, Way::Maze, play(Way::Maze));
    for (int i = way == Way::Castle; i < castles; ++i) bothWays.Add(stage.MiGongID, Way::Castle, play(Way::Castle));
    return taken.stars;
}

void PrintShares() {
    int fought = 0;
    for (const auto& [name, share] : shares) fought = std::max(fought, share.battles);
    fmt::print("\n{:>9} {:>9} {:>7}\n", "battles %", "of them won %", "damage %");
    for (const auto& [name, share] : shares) {
        fmt::print("{:9} {:13} {:8.1f}  {}\n", 100 * share.battles / fought, 100 * share.won / share.battles,
                   100 * share.damage / fought, name);
    }
    for (const auto& [how, sum] : trials) fmt::print("{}: won {} of {}\n", how, sum.won, sum.tried);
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
    for (int i = 3; i < count; ++i) {
        if (std::strcmp(arguments[i], "lazy") == 0) player.raisesHeroes = false;
        if (std::strcmp(arguments[i], "trials") == 0) tries = true;
        if (std::strcmp(arguments[i], "both") == 0) player.playsCards = true;
        if (std::strcmp(arguments[i], "steady") == 0) player.hurries = false;
    }
    player.battle = [&](const config::Migong& stage) {
        const Game game(player.Save());
        TakeBuildingsAlong();
        return player.playsCards ? FightEitherWay(stage) : Fight(stage).stars;
    };
    player.Play(8);
    for (int day = 1; day <= days; ++day) {
        sums.day = day;
        now += 11 * hour;
        player.Play(3);
        now += 13 * hour;
        player.Play(2);
        sums.daysWithoutNew += sums.lastNew < day;
        const auto purse = player.Look();
        fmt::print("day {} level {} stage {} heroes {} gold {} gems {}\n", day, purse.level, purse.stage + 1,
                   purse.heroes, purse.gold, purse.gems);
    }
    sums.Print();
    PrintShares();
    if (player.playsCards) bothWays.Print();
}
