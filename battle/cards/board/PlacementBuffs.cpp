#include "battle/cards/board/PlacementBuffs.h"

#include "battle/cards/GameManager.h"

namespace cards {

namespace {
// Levels 1 to 4 add 5 to 20 to the attack.
float AttackOf(const GameManager& run, Kind kind) {
    const auto level = run.setup.cardLevels.find(kind);
    return level == run.setup.cardLevels.end() ? 0 : SkillValue(70000 + std::min(level->second, 4));
}
}  // namespace

void GivePrivileges(GameManager&, Unit&) {}
void GivePrivileges(GameManager&, Building&) {}

void GiveCardLevel(GameManager& run, Unit& unit) {
    unit.Change(Layer::CardLevel, Stat::Attack, AttackOf(run, unit.kind));
}

void GiveCardLevel(GameManager& run, Building& building) {
    building.stats.Add(Layer::CardLevel, Stat::Attack, AttackOf(run, building.kind));
}

int MoreByCardLevel(GameManager&, Kind) {
    return 0;
}

}  // namespace cards
