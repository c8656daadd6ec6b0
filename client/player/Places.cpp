/*
 * Decides whether a screen may be shown yet and sends the notification that opens it or tells the
 * player why not. ClosedBecause holds the one decision, and the copies and the item sources ask it
 * too. Progress and limits are read afresh at each call and nothing is kept here, so a new level
 * or stage counts at once.
 */
#include "client/player/Places.h"

#include <algorithm>
#include <utility>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"
#include "engine/base/Text.h"

namespace RQFramework::Places {
namespace {

struct Gate {
    UINotifEnum screen;
    // The row of the table configuration that holds the level or stage from which on it is open, and the words.
    int row;
    // True compares the row's number with the highest stage, false with the player's level.
    bool byStage;
};
constexpr Gate gates[] = {
    {UINotifEnum::OPEN_SOLDIER_TECH_PANEL, 1115, true},
    {UINotifEnum::OPEN_EQUIP_PANEL, 1121, true},
    {UINotifEnum::OPEN_COPY_PANEL, 1116, false},
    {UINotifEnum::OPEN_ARENA_PANEL, 1128, false},
};
// Nobody is there to fight yet.
constexpr std::pair<UINotifEnum, const char*> deserted[] = {
    {UINotifEnum::OPEN_ARENA_PANEL, "竞技场暂未开放"},
    {UINotifEnum::OPEN_BOSS_PANEL, "讨伐暂未开放"},
};

// The limit itself is enough: with 12 in the row, level 12 opens the screen and level 11 does not.
bool Reached(const Gate& gate) {
    const auto& account = player().PlayerBaseData;
    const auto needed = static_cast<int>(ConfigManager::Instance().ConfigurationDict.At(gate.row).Ids);
    return (gate.byStage ? account.PveMaxLevel : account.PlayerLevel) >= needed;
}

}  // namespace

std::string ClosedBecause(UINotifEnum screen) {
    // The gate is asked before the deserted list. The arena stands in both, so a low player reads
    // the level he needs, and one who has reached it reads that the arena is not open yet.
    const auto* gate = std::ranges::find(gates, screen, &Gate::screen);
    if (gate != std::end(gates) && !Reached(*gate))
        return ConfigManager::Instance().ConfigurationDict.At(gate->row).Ids1;
    const auto* empty = std::ranges::find(deserted, screen, &std::pair<UINotifEnum, const char*>::first);
    return empty != std::end(deserted) ? empty->second : "";
}

void Open(UINotifEnum screen) {
    const std::string closed = ClosedBecause(screen);
    if (closed.empty())
        Notify(screen);
    else
        Notify(UINotifEnum::OPEN_TIPS_PANEL, closed);
}

// Two different measures must be met: the cave opens by player level, a copy by the highest stage.
bool AnyCopyOpen() {
    const int reached = player().PlayerBaseData.PveMaxLevel;
    return ClosedBecause(UINotifEnum::OPEN_COPY_PANEL).empty() &&
           std::ranges::any_of(ConfigManager::Instance().DungeonDict,
                               [=](const config::Dungeon& copy) { return copy.Unlock <= reached; });
}

// The first entry counts the draws made, and no entry means none yet. With a limit of 50 the pool
// is open at 49 draws and closed at 50.
bool NormalPoolOpen() {
    constexpr int normalDrawsRow = 1008;
    const auto& made = player().PlayerBaseData.CallTotalNums;
    return made.empty() ||
           made.front() < static_cast<int>(ConfigManager::Instance().GetConfiguration(normalDrawsRow)->Ids);
}

void OpenSourceOf(int itemId) {
    // The shop sells gold for gems. Gems and summoning tickets are earned.
    constexpr int normalTicket = 21, seniorTicket = 22;
    if (itemId == EModel::Currency::Gold) return Notify(UINotifEnum::OPEN_SHOP_PANEL);
    if (itemId == EModel::Currency::Diamonds || itemId == normalTicket || itemId == seniorTicket)
        return Notify(UINotifEnum::OPEN_TASK_PANEL);
    // A copy counts as a source only once its stage is reached and the item is among the
    // '|'-separated ids it shows.
    const auto drops = [=](const config::Dungeon& copy) {
        const auto items = engine::ParseInts(copy.Rewardshow1, '|');
        return copy.Unlock <= player().PlayerBaseData.PveMaxLevel && std::ranges::find(items, itemId) != items.end();
    };
    const bool dropsInCopies = std::ranges::any_of(ConfigManager::Instance().DungeonDict, drops);
    if (dropsInCopies && ClosedBecause(UINotifEnum::OPEN_COPY_PANEL).empty())
        Notify(UINotifEnum::OPEN_COPY_PANEL);
    else
        Notify(UINotifEnum::OPEN_SHOP_PANEL);
}

}  // namespace RQFramework::Places
