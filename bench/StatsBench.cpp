// What it costs to give 300 soldiers and 20 heroes their stats as a battle begins, for a player who has learnt every
// tech. It may take 2 ms at most.
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <optional>

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "config/client/ConfigManager.h"
#include "config/store/BuiltInTables.h"
#include "engine/base/Log.h"
#include "engine/store/Preferences.h"

using namespace RQFramework;

namespace {

// The game without screens, and all that its player can have.
struct RichPlayer {
    // Declared before game, so it is made first and outlives it.
    engine::Preferences store{":memory:"};
    std::optional<engine::Engine> game;
    std::vector<int> soldiers, heroes;

    RichPlayer() {
        // The last 0 keeps a driver that was already chosen from outside.
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        engine::log::ShowOnConsole(false);
        store.MakeCurrent();
        ConfigManager& tables = ConfigManager::Instance();
        // The tables are shared by all benchmarks here; once they are ready, the next player
        // doesn't load them again.
        if (!tables.IsReady()) {
            tables.Init([](const std::string& table, auto arrived) { arrived(config::BuiltInTableText(table)); },
                        [](const std::string&) {});
        }
        game.emplace(engine::Engine::Options{.width = 64, .height = 64});
        game->world.ReplaceScenes("bench", [&] { Main::Begin(*game, {}, {}); });
        for (const auto& tech : tables.ScienceDict) player().playerTechDic.Put({.TechId = tech.Id, .TechLv = 1});
        for (const auto& tech : tables.SoldierAddDict) {
            if (tech.Lv > 0) player().PlayerSodierTechDic.Put({.TechId = tech.ID1, .TechLv = tech.Lv});
        }
        for (const auto& row : tables.HeroStarDict) {
            // One row is enough for a hero, and a hero without a job is passed over below, so 20
            // is the most and not a promise.
            if (heroes.size() == 20 || player().PlayerHeroDic.Find(row.HeroId)) continue;
            const auto* job = config::FirstRow(tables.CareerDict, config::Is(&config::Career::HeroId, row.HeroId));
            if (!job) continue;
            player().PlayerHeroDic.Put({.HeroLv = 50,
                                        .HeroId = row.HeroId,
                                        .StarLevel = row.Star,
                                        .CurrentJob = EModel::HeroJobInfo{.JobId = job->CareerId}});
            heroes.push_back(row.HeroId);
        }
        // Ten of each of the first 30 creatures, so the table needs at least 30 rows.
        for (int i = 0; i < 300; ++i) soldiers.push_back(tables.allBaseCreatureDataDict.All()[i % 30].ID);
    }
};

// Hands over nothing but the id, so unlike in TheBattleWorksOutTechsOnce no work on techs is
// passed from one soldier to the next.
void EachSoldierWorksOutAllTechs(benchmark::State& state) {
    const RichPlayer rich;
    for (auto _ : state) {
        for (const int id : rich.soldiers) benchmark::DoNotOptimize(PropUtil::GetHeroSoldierBasePropById(id));
    }
}
BENCHMARK(EachSoldierWorksOutAllTechs)->Unit(benchmark::kMillisecond);

void TheBattleWorksOutTechsOnce(benchmark::State& state) {
    const RichPlayer rich;
    for (auto _ : state) {
        // Inside the timed loop, as a battle has to pay for it too, once for all 300 soldiers.
        const auto techs = PropUtil::GetBattleTechs(FightType::Dungeons);
        for (const int id : rich.soldiers) benchmark::DoNotOptimize(PropUtil::SoldierBaseProp(id, techs.soldiers));
    }
}
BENCHMARK(TheBattleWorksOutTechsOnce)->Unit(benchmark::kMillisecond);

void HeroesAreWorkedOut(benchmark::State& state) {
    const RichPlayer rich;
    for (const int id : rich.heroes) {
        // Checked before the clock runs, since heroes without stats would make the time mean
        // nothing. After an error the timed loop doesn't run.
        if (PropUtil::GetHeroProp(id)[PropType::Hp] == 0) state.SkipWithError("a hero without stats");
    }
    for (auto _ : state) {
        // The result goes nowhere else, so without DoNotOptimize the compiler might drop the work.
        for (const int id : rich.heroes) benchmark::DoNotOptimize(PropUtil::GetHeroProp(id));
    }
}
BENCHMARK(HeroesAreWorkedOut)->Unit(benchmark::kMillisecond);

}  // namespace
