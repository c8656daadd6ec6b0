// Questions to the tables that several rules ask. Rows never change, so pointers to them are good for the whole run.
#pragma once

#include "battle/cards/Kinds.h"
#include "config/client/CardTables.h"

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

}  // namespace cards
