// How far a player is with what tasks ask for. Some of it can be counted at any time, such as his heroes; the rest is
// counted as it happens. The client keeps that count with each task, and it holds as far as the server saw him do it.
#pragma once

#include <optional>

#include "config/rows/Tasks.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

// What tasks count, as the tables number it.
namespace TaskKind {
constexpr int32_t StageWon = 1;
constexpr int32_t HeroLevels = 2;
constexpr int32_t HeroStars = 3;
constexpr int32_t Heroes = 4;
constexpr int32_t EquipmentWorn = 9;
constexpr int32_t EquipmentOwned = 10;
constexpr int32_t OtherTasks = 13;
constexpr int32_t StageStars = 14;
constexpr int32_t SoldierTechs = 17;
}  // namespace TaskKind

// Nothing for kinds that are counted as they happen. The id is a stage, level, star or quality, as the kind wants it.
std::optional<int32_t> CountNow(PlayerRecords& player, int32_t kind, int32_t id);

bool IsDone(PlayerRecords& player, const config::Mission& task);
bool IsDone(PlayerRecords& player, const config::Qitask& task);
bool IsDone(PlayerRecords& player, const config::MissionLeader& step);

// Marks it in the client's list together with its reward, so that it is not offered again whenever the game ends.
void KeepAsClaimed(PlayerRecords& player, const config::Mission& task);

}  // namespace EModel
