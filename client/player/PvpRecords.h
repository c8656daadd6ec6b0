// Fights between players: the player's own standing, his captives and neighbours, whom he has looked at, and reports.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "server/messages/PlayerData.h"

namespace RQFramework {

// Who would fight for another player.
struct FightInfo {
    std::vector<EModel::PlayerHeroData> heroList;
    std::vector<EModel::PlayerBuduiData> troopsList;
    std::string NickName;
    int Power = 0, Rank = 0;
};

class PvpRecords : public engine::Component {
public:
    static PvpRecords& Instance();

    // With his master (Suzerain), if he has one.
    EModel::PlayerPVPData PlayerPvpData;
    EModel::PlayerPVPBaseData& Own();
    std::vector<EModel::CaptiveData> CaptiveList;
    std::vector<EModel::PlayerPVPData> NeighborList;
    std::vector<EModel::PlayerFightReportData> playerFightReportList;
    std::map<int64_t, FightInfo> LocalPlayerFightDataDict;  // by player

    // What he begins with when he joins.
    void CrateNewPlayerPvpData();
    void Remember(const EModel::PlayerFightData& opponent);
};

}  // namespace RQFramework
