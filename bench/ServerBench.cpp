// What a request costs the frame it is answered in. It reads and writes the three largest records of a player with so
// many heroes and items; with 300 of each it has to stay under 2 ms, and its time may grow no faster than the records.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/base/Memory.h"
#include "server/messages/Player.h"
#include "server/session/SessionComponent.h"

using namespace EModel;

namespace {

G2C_UpdatePlayerGuide TouchAll(const C2G_UpdatePlayerGuide&, PlayerRecords& player) {
    player.Change<PlayerHeroInfo>().HeroList[0].HeroExp += 1;
    player.Change<PlayerItemInfo>().Items[0].ItemNum += 1;
    return {.GuideStep = player.Change<PlayerBaseInfo>().GuideStep += 1};
}

void MakeRich(PlayerRecords& player, int size) {
    auto& heroes = player.Change<PlayerHeroInfo>().HeroList;
    auto& items = player.Change<PlayerItemInfo>().Items;
    for (int i = 0; i < size; ++i) {
        heroes.push_back({.HeroLv = 80,
                          .HeroId = 1000 + i,
                          .HeroExp = 123456,
                          .EquipList = {5000000001 + i, 5000000002 + i, 5000000003 + i, 5000000004 + i},
                          .Skills = {101, 102, 103},
                          .Solders = {201, 202},
                          .CurrentJob = HeroJobInfo{.JobId = 3, .Rank = 5},
                          .HasJobs = {{.JobId = 1, .Rank = 5}, {.JobId = 3, .Rank = 5}}});
        auto& item = items.emplace_back();
        item.Id = 5000000001 + i;
        item.ItemId = 7000 + i;
        item.ItemNum = 1;
        if (i % 2 == 0) item.Equip.emplace().PropInfo = "1:2:12.5|4:1:7|9:2:3.5";
    }
}

void AnswerRequest(benchmark::State& state) {
    engine::KeepFreedMemory();
    const auto folder = std::filesystem::temp_directory_path() / "server-bench";
    std::filesystem::remove_all(folder);
    {
        engine::Preferences store(folder / "player.db");
        Handlers handlers;
        handlers.Add(TouchAll);
        SessionComponent session(store, handlers);
        PlayerNews news;
        PlayerRecords player(store, news);
        MakeRich(player, static_cast<int>(state.range(0)));
        player.Save();

        for (auto _ : state) {
            const auto task = session.Call(C2G_UpdatePlayerGuide());
            session.Update();
            if (task.GetResult().Error != 0) state.SkipWithError("refused");
        }
    }
    state.SetComplexityN(state.range(0));
    std::filesystem::remove_all(folder);
}
BENCHMARK(AnswerRequest)->Arg(75)->Arg(300)->Arg(1200)->Unit(benchmark::kMillisecond)->UseRealTime()->Complexity();

}  // namespace
