/*
 * Stores the lists of best players that the server sends and works out the player's own entry for
 * two of them. Each setter first updates its ranking and only then asks OwnPlace, which searches
 * that ranking and builds an entry from the account when he isn't in it. The arena's list is
 * stored without an own entry.
 */
#include "client/player/Rankings.h"

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "server/messages/OneEvent.h"

namespace RQFramework {
namespace {

using EModel::HighPlayerData;

// Keeps the front of the list, so it counts on the best coming first. Of 250 players 100 remain;
// of 40 all do, since the smaller number wins.
std::vector<HighPlayerData> Best(const std::vector<HighPlayerData>& players) {
    return {players.begin(), players.begin() + static_cast<ptrdiff_t>(std::min(players.size(), Rankings::longest))};
}

// The record tells how far he got.
HighPlayerData OwnPlace(const Rankings::Ranking& ranking, int record) {
    const auto& own = player().PlayerBaseData;
    if (const HighPlayerData* listed = ranking.Find(own.Userid)) return *listed;
    const auto* reached = player().GetFindOneEventData(record);
    return {.PlayerName = own.NickName,
            .PortraitId = own.Portrait,
            .Levels = reached ? reached->Extend : 0,
            .RankLv = -1,
            .PlayerId = own.Userid};
}

}  // namespace

Rankings& Rankings::Instance() {
    return Main::Instance().Owner().GetOrAdd<Rankings>();
}

void Rankings::SetHighPlayerDataListDict(const std::vector<HighPlayerData>& players) {
    for (const HighPlayerData& one : players) {
        // Checked before each one: with 98 known and five new players, the first two get in. One
        // who is known already is replaced and takes no extra room.
        if (HighPlayerDataDict.size() >= longest) break;
        HighPlayerDataDict.Put(one);
    }
    highPlayerData = OwnPlace(HighPlayerDataDict, EModel::OneEvent::Ranking);
}

void Rankings::SetWujinpataHighPlayerDataListDict(const std::vector<HighPlayerData>& players) {
    WujinpataHighPlayerDataDict.Assign(Best(players));
    wujinpatahighPlayerData = OwnPlace(WujinpataHighPlayerDataDict, EModel::OneEvent::TowerRanking);
    // A listed entry brings its own name and portrait; those of his account take precedence.
    wujinpatahighPlayerData.PlayerName = player().PlayerBaseData.NickName;
    wujinpatahighPlayerData.PortraitId = player().PlayerBaseData.Portrait;
}

void Rankings::SetPvpHighPlayerDataListDict(const std::vector<HighPlayerData>& players) {
    JJCHighPlayerDataDict.Assign(Best(players));
}

}  // namespace RQFramework
