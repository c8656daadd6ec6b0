#include "client/player/login/Telemetry.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>
#include <numeric>
#include <random>

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/net/Http.h"
#include "engine/store/Preferences.h"
#include "engine/time/Clock.h"

namespace EModel::Telemetry {
namespace {

std::string Installation() {
    auto& preferences = engine::Preferences::Current();
    std::string name = preferences.GetText("installation");
    if (name.empty()) {
        std::random_device random;
        name = fmt::format("{:08x}{:08x}", random(), random());
        preferences.SetText("installation", name);
    }
    return name;
}

}  // namespace

std::string Report(const PlayerBaseDataServer& account, const std::string& installation, int64_t minutesPlayed) {
    const auto& summons = account.CallTotalNums;
    return nlohmann::ordered_json{
        {"id", installation},
        {"game_id", 10001},
        {"area_id", 0},
        {"name", account.NickName},
        {"version", RQFramework::Main::kVersion},
        {"online_time", minutesPlayed},
        {"fields",
         {{"level", account.PlayerLevel},
          {"main_level", account.PveMaxLevel},
          {"cost", static_cast<int>(account.TotalRenMinBi)},
          {"call", std::accumulate(summons.begin(), summons.end(), 0)}}},
    }
        .dump();
}

void Push() {
    const auto& preferences = engine::Preferences::Current();
    const std::string url = preferences.GetText("telemetryUrl"), token = preferences.GetText("telemetryToken");
    const auto& player = RQFramework::NetworkPlayerManager::Instance();
    if (!url.starts_with("https://") || token.empty() || !player.LoggedIn()) return;

    static int64_t minutesReported = 0;
    const auto minutes = static_cast<int64_t>(engine::SecondsSinceStart()) / 60;
    engine::Http::Send({
        .url = url,
        .headers = {{"Content-Type", "application/json; charset=utf-8"}, {"Authorization", token}},
        .body = Report(player.PlayerBaseData, Installation(), minutes - std::exchange(minutesReported, minutes)),
    });
}

}  // namespace EModel::Telemetry
