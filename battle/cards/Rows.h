// Questions to the tables that several rules ask. Rows never change, so pointers to them are good for the whole run.
#pragma once

#include "battle/cards/Kinds.h"
#include "config/client/CardTables.h"
#include "config/rows/Kings.h"

namespace cards {

inline const RQFramework::CardTables& Tables() {
    return RQFramework::CardTables::Instance();
}

// The strength of a skill: 0.1 for 10 %, 3 for 3. Nothing for a missing row.
float SkillValue(int skillId);
// The same of what a building, spell or enchantment does, by the effect that its card names.
float EffectOf(Kind kind);

// "10101:3" of a unit's card: what kind of fighters it brings, and how many.
const config::Role& RoleOf(const config::Card& card);
int CountOf(const config::Card& card);
// The unit card that brings such a fighter; none for demons, bosses and rainbow monsters.
const config::Card* CardOf(const config::Role& role);

// The same card at another level; none when there is no such level.
const config::Card* AtLevel(const config::Card& card, int level);
const config::Card& CardRow(Kind kind);
const config::Card& CastleOf(int king);
// Whether this level of a card in the collection strengthens it under this king. Of a guest's, troops have nothing, and
// everything else only has what brings a single thing. (Soldiers more at the highest level come to everybody.)
bool LevelHelps(int king, const config::Card& card, const config::CardLevel& level);
// The cards of a people as they are offered, at their first level; without one those of all five.
config::Rows<config::Card> FirstLevels(int people = 0);

}  // namespace cards
