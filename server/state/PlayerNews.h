// Every record of the player that a request changed, as it is now, until the client takes it: what he owns is counted
// by the server alone, and the client replaces its own copy with this one.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/messages/PlayerData.h"

namespace EModel {

struct PlayerNews {
    std::optional<PlayerBaseDataServer> baseData;
    std::optional<std::vector<PlayerHeroData>> heroes;
    std::optional<std::vector<PlayerItemData>> items;
    std::optional<std::vector<PlayerMailData>> mails;
    std::optional<std::vector<PlayerOneEventDataServer>> oneEvents;
    std::optional<std::vector<PlayerShopItem>> shop;
    std::optional<std::vector<PlayerSoldierTech>> soldierTechs;
    std::optional<std::vector<PlayerTech>> techs;
    std::optional<std::vector<PlayerFormationData>> formations;
    std::vector<std::string> notices;  // texts to show to the player
};

}  // namespace EModel
