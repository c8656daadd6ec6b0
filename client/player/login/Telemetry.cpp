/*
 * Builds a short JSON report of the player's progress and posts it to the address in the settings.
 * Push gathers the parts: the settings, the player's base data, the installation's name and the
 * minutes played. Two things outlast a call: the name, kept in the preferences, and the time of
 * the last counted report, a static variable that begins again at 0 with each start of the game.
 */
#include "client/player/login/Telemetry.h"

#include <nlohmann/json.hpp>
#include <numeric>

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/login/RandomName.h"
#include "engine/base/Text.h"
#include "engine/net/Http.h"
#include "engine/store/Preferences.h"
#include "framework/TimeHelper.h"

namespace EModel::Telemetry {

std::string Installation() {
    auto& preferences = engine::Preferences::Current();
    std::string name = preferences.GetText("installation");
    if (name.empty()) {
        name = RQFramework::RandomName();
        preferences.SetText("installation", name);
    }
    return name;
}

std::string Report(const PlayerBaseDataServer& account, const std::string& installation, int64_t minutesPlayed,
                   int64_t area) {
    const auto& summons = account.CallTotalNums;
    return nlohmann::ordered_json{
        {"id", installation},
        {"game_id", 10001},
        {"area_id", area},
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

// A lastReport of 0 means that there was none yet, so it is set to now. With lastReport at 1000, a
// call at 1059 gives 0 and leaves it alone; a call at 1060 gives 1 and moves it to 1060.
int64_t MinutesSince(int64_t& lastReport, int64_t now) {
    if (lastReport == 0) lastReport = now;
    const int64_t minutes = (now - lastReport) / 60;
    if (minutes != 0) lastReport = now;
    return minutes;
}

void Push() {
    const auto& preferences = engine::Preferences::Current();
    const std::string url = preferences.GetText("telemetryUrl"), token = preferences.GetText("telemetryToken");
    const auto& player = RQFramework::NetworkPlayerManager::Instance();
    // This comes before Installation(), so that no name is made and stored for a report that isn't
    // sent.
    if (!url.starts_with("https://") || token.empty() || !player.LoggedIn()) return;

    static int64_t lastReport = 0;
    int64_t area = 0;
    try {
        // Without a server id, or with one that ParseInt rejects as invalid, area stays 0 and the
        // report still goes out.
        if (const std::string text = preferences.GetText("serverid"); !text.empty()) area = engine::ParseInt(text);
    } catch (const std::invalid_argument&) {
        // No reason to keep him out.
    }
    engine::Http::Send({
        .url = url + "?type=$dev",
        .headers = {{"Content-Type", "application/json; charset=utf-8"}, {"Authorization", token}},
        .body = Report(player.PlayerBaseData, Installation(), MinutesSince(lastReport, TimeHelper::ClientNowSeconds()),
                       area),
    });
}

}  // namespace EModel::Telemetry
