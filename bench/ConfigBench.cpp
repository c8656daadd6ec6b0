// How long a player waits for the tables at the start of the game; 150 ms for each side are the most we allow.
#include <benchmark/benchmark.h>

#include "config/client/ConfigManager.h"
#include "config/server/GameCofigComponent.h"

static void ServerLoadsItsTables(benchmark::State& state) {
    for (auto _ : state) {
        EModel::GameCofigComponent config;
        config.LoadAllConfig();
    }
}
BENCHMARK(ServerLoadsItsTables)->Unit(benchmark::kMillisecond);

static void ClientLoadsItsTables(benchmark::State& state) {
    for (auto _ : state) {
        RQFramework::ConfigManager config;
        config.Init([](const std::string& table, auto arrived) { arrived(config::BuiltInTableText(table)); },
                    [](const std::string&) {});
    }
}
BENCHMARK(ClientLoadsItsTables)->Unit(benchmark::kMillisecond);

// The tables as they are today may be few; this is one of the widest with 3,000 rows, some 2 MB.
static void ReadALargeTable(benchmark::State& state) {
    std::string row = "{";
    for (std::string_view name : config::ColumnNames<config::Skills>()) row += fmt::format("\"{}\":12,", name);
    row.back() = '}';
    std::string text = "[" + row;
    for (int i = 1; i < 3000; ++i) text += "," + row;
    text += "]";
    for (auto _ : state) benchmark::DoNotOptimize(config::ReadRows<config::Skills>(text));
    state.SetBytesProcessed(static_cast<int64_t>(text.size()) * state.iterations());
}
BENCHMARK(ReadALargeTable)->Unit(benchmark::kMillisecond);
