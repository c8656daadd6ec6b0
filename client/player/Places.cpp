#include "client/player/Places.h"

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"

namespace RQFramework::Places {
namespace {

struct Gate {
    UINotifEnum screen;
    // The row of the table configuration that holds the level or stage from which on it is open, and the words.
    int row;
    bool byStage;
};
constexpr Gate gates[] = {
    {UINotifEnum::OPEN_SOLDIER_TECH_PANEL, 1115, true},
    {UINotifEnum::OPEN_EQUIP_PANEL, 1121, true},
    {UINotifEnum::OPEN_COPY_PANEL, 1116, false},
    {UINotifEnum::OPEN_ARENA_PANEL, 1128, false},
};

}  // namespace

std::string ClosedBecause(UINotifEnum screen) {
    const auto* gate = std::ranges::find(gates, screen, &Gate::screen);
    if (gate == std::end(gates)) return "";
    const auto& row = ConfigManager::Instance().ConfigurationDict.At(gate->row);
    const auto& account = player().PlayerBaseData;
    return (gate->byStage ? account.PveMaxLevel : account.PlayerLevel) < static_cast<int>(row.Ids) ? row.Ids1 : "";
}

void Open(UINotifEnum screen) {
    const std::string closed = ClosedBecause(screen);
    if (closed.empty())
        Notify(screen);
    else
        Notify(UINotifEnum::OPEN_TIPS_PANEL, closed);
}

void OpenSourceOf(int itemId) {
    const auto drops = [=](const config::Dungeon& copy) {
        const auto items = engine::ParseInts(copy.Rewardshow1, '|');
        return copy.Unlock <= player().PlayerBaseData.PveMaxLevel &&
               std::ranges::find(items, itemId) != items.end();
    };
    const bool dropsInCopies = std::ranges::any_of(ConfigManager::Instance().DungeonDict, drops);
    if (dropsInCopies && ClosedBecause(UINotifEnum::OPEN_COPY_PANEL).empty())
        Notify(UINotifEnum::OPEN_COPY_PANEL);
    else
        Notify(UINotifEnum::OPEN_SHOP_PANEL);
}

}  // namespace RQFramework::Places
