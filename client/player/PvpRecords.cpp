/*
 * Keeps what the player's game knows of fights between players in one component that hangs on
 * Main's owner and is made at the first call of Instance. The player's own standing is an optional
 * part of PlayerPvpData, which Own creates when needed and CrateNewPlayerPvpData fills from his
 * account and line-up.
 */
#include "client/player/PvpRecords.h"

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"

namespace RQFramework {

PvpRecords& PvpRecords::Instance() {
    return Main::Instance().Owner().GetOrAdd<PvpRecords>();
}

// Never fails: a missing standing is created with default values, so even a mere look through here
// leaves one behind.
EModel::PlayerPVPBaseData& PvpRecords::Own() {
    auto& own = PlayerPvpData.PlayerPVPInfo;
    return own ? *own : own.emplace();
}

// Replaces all of PlayerPvpData, so anything else that stood in it is reset too. The power is cut
// to a whole number: 1234.9 becomes 1234.
void PvpRecords::CrateNewPlayerPvpData() {
    const auto& account = player().PlayerBaseData;
    PlayerPvpData = {.PlayerPVPInfo = EModel::PlayerPVPBaseData{.UserId = account.Userid,
                                                                .NickName = account.NickName,
                                                                .PortraitId = account.Portrait,
                                                                .CityId = 1,
                                                                .Power = static_cast<int32_t>(GetTotalFightNum()),
                                                                .Rank = 1000,
                                                                .RankLevel = 1}};
}

// Looking at the same opponent again overwrites what was kept of him.
void PvpRecords::Remember(const EModel::PlayerFightData& opponent) {
    LocalPlayerFightDataDict[opponent.UserId] = {opponent.HeroList, opponent.BuduiList, opponent.NickName,
                                                 opponent.Power, opponent.Rank};
}

}  // namespace RQFramework
