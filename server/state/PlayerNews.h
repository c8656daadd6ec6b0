// What the client has to learn beside the answers to its requests. It is gathered here until the client takes it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/messages/PlayerData.h"

namespace EModel {

struct PlayerNews {
    std::vector<PlayerItemData> items;  // the newest state of each changed item; with ItemNum 0 it is gone
    std::optional<PlayerBaseDataServer> baseData;
    std::vector<std::string> notices;  // texts to show to the player

    void AddItem(const PlayerItemData& item);
};

}  // namespace EModel
