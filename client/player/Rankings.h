// The best players of each mode, as the server last listed them, and the player's own place among them.
#pragma once

#include "client/player/Records.h"
#include "engine/scene/Component.h"
#include "server/messages/PlayerData.h"

namespace RQFramework {

class Rankings : public engine::Component {
public:
    using Ranking = Records<&EModel::HighPlayerData::PlayerId>;
    static constexpr size_t longest = 100;

    static Rankings& Instance();

    // Those who held out longest, the endless tower and the arena.
    Ranking HighPlayerDataDict, WujinpataHighPlayerDataDict, JJCHighPlayerDataDict;
    // He himself, with rank -1 when he is not among them.
    EModel::HighPlayerData highPlayerData, wujinpatahighPlayerData;

    // Adds to those that are known already; full, it stays as it is.
    void SetHighPlayerDataListDict(const std::vector<EModel::HighPlayerData>& players);
    // These take the place of the ones before.
    void SetWujinpataHighPlayerDataListDict(const std::vector<EModel::HighPlayerData>& players);
    void SetPvpHighPlayerDataListDict(const std::vector<EModel::HighPlayerData>& players);
};

}  // namespace RQFramework
