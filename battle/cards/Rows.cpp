/*
 * Looks up rows by rules in their numbers and texts. A card's first level has its BuildId as row
 * number and higher levels follow it, while fighters are written as role and count around a colon.
 */
#include "battle/cards/Rows.h"

#include <array>

#include "engine/base/Text.h"

namespace cards {

namespace {
// -1 for cards that bring nobody.
int RoleId(const config::Card& card) {
    const size_t colon = card.Role.find(':');
    return colon == std::string::npos
               ? -1
               : static_cast<int>(engine::ParseInt(std::string_view(card.Role).substr(0, colon)));
}

// A value of 10 gives 0.1 when its type is percent, else 10.
float ValueOf(const config::SkillEffect* row) {
    constexpr int percent = 2;
    if (!row) return 0;
    return static_cast<float>(row->Value) * (row->ValueType == percent ? 0.01f : 1);
}
}  // namespace

float SkillValue(int skillId) {
    return ValueOf(Tables().DicSkEff.Find(skillId));
}

float EffectOf(Kind kind) {
    return ValueOf(Tables().DicEffect.Find(CardRow(kind).Effect1));
}

// Ask only for cards that bring fighters: without a colon the table is asked for row -1.
const config::Role& RoleOf(const config::Card& card) {
    return Tables().DicRole.At(RoleId(card));
}

int CountOf(const config::Card& card) {
    const size_t colon = card.Role.find(':');
    return colon == std::string::npos
               ? 0
               : static_cast<int>(engine::ParseInt(std::string_view(card.Role).substr(colon + 1)));
}

const config::Card* CardOf(const config::Role& role) {
    return config::FirstRow(Tables().DicCards, [&](const config::Card& card) {
        return TypeOf(card) == CardType::Unit && RoleId(card) == role.ID;
    });
}

// Level 3 of 10201 is row 10203. The BuildId is compared because a level too high can land on
// another card: level 101 would give 10301, the first of the next kind.
const config::Card* AtLevel(const config::Card& card, int level) {
    const config::Card* row = Tables().DicCards.Find(card.BuildId + level - 1);
    return row && row->BuildId == card.BuildId ? row : nullptr;
}

const config::Card& CardRow(Kind kind) {
    return Tables().DicCards.At(static_cast<int>(kind));
}

// Kings count from 1 to 5; any other number throws.
const config::Card& CastleOf(int king) {
    constexpr std::array castles{Kind::Castle, Kind::Pagoda, Kind::Palace, Kind::Fortress, Kind::Treant};
    return CardRow(castles.at(static_cast<size_t>(king - 1)));
}

bool LevelHelps(int king, const config::Card& card, const config::CardLevel& level) {
    const bool several = level.Effct.find('|') != std::string::npos;
    return card.Race == king || (TypeOf(card) != CardType::Unit && !several);
}

config::Rows<config::Card> FirstLevels(int people) {
    return config::AllRows(Tables().DicCards, [=](const config::Card& card) {
        return card.Lv == 1 && (people == 0 ? card.Race <= kPeoples : card.Race == people);
    });
}

}  // namespace cards
