// What the player does that tasks count as it happens, such as battles and summons. The rule that lets him do it notes
// it here, and a task that asks for it pays only for what was noted.
#pragma once

#include "server/state/PlayerRecords.h"

namespace EModel {

// As the tables Mission, Qitask and Zhanlintask number it.
enum class Deed : int {
    GoldCopy = 5,
    TechCopy = 6,
    EquipmentCopy = 7,
    Summon = 8,
    Battle = 11,
    EnergySpent = 12,
    RankRaised = 15,
    TechLearnt = 16,
    PassGiftBought = 18,
    Purchase = 19,
    EquipmentRaised = 20,  // in level, or by an enchantment
    HeroRaised = 21,
    ArenaFight = 22,  // nobody is there to fight yet
    TroopRaised = 25,
    StageEnded = 29,  // won, lost or swept; only daily tasks ask for it
};

// Tasks count a summon as ten, whether it was for one hero or for ten.
constexpr int32_t countOfASummon = 10;

void NoteDeed(PlayerRecords& player, Deed deed, int32_t count = 1);

// Of a kind that the server does not note, none.
int32_t TimesDone(PlayerRecords& player, int32_t kind);

}  // namespace EModel
