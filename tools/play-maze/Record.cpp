/*
 * Sorts a battle's damage and its heroes' time into sums. Damage comes through a callback that the
 * constructor hangs on the battle, time through Watch, which adds one per living hero and call.
 * The callback holds this object's address, so the Record must stay in place while the battle can
 * still deal damage.
 */
#include "tools/play-maze/Record.h"

#include <fmt/format.h>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/units/UnitC.h"
#include "config/client/ConfigManager.h"

namespace maze {

namespace {

std::string NameOf(const FieldThing& thing) {
    if (const auto* unit = dynamic_cast<const UnitC*>(&thing)) {
        const config::Creature* row = RQFramework::ConfigManager::Instance().GetCreature(unit->UnitId);
        return fmt::format("{} {}", unit->Hero() ? "hero" : "soldier", row ? row->Name : std::to_string(unit->UnitId));
    }
    const auto* build = dynamic_cast<const BuildC*>(&thing);
    return build ? "building " + build->fightUp->Name : "other";
}

}  // namespace

Record::Record(MiGongManager& battle) : battle_(battle) {
    battle.onDamage = [this](const FieldThing& by, int points, const config::Skills* skill) {
        byName[NameOf(by)] += points;
        const auto* unit = dynamic_cast<const UnitC*>(&by);
        // The order decides: a soldier's skill counts for soldiers, and whatever isn't a unit for
        // towers.
        double& part = !unit ? towers : !unit->Hero() ? soldiers : skill ? skills : blows;
        part += points;
    };
}

void Record::Watch() {
    for (const UnitC* unit : battle_.Units()) {
        if (!unit->RealHero() || unit->Dead()) continue;
        const bool walks = unit->unitState == UnitState::Move && !unit->AttackTarget;
        double& part = walks ? walking : unit->AttackTarget ? fighting : unit->AttackBuild() ? besieging : idle;
        part += 1;
    }
    for (const BuildC* build : battle_.Builds()) {
        // Adding 0 makes an entry for a building that has done no damage, so that it still counts
        // as having taken part.
        if (build->team == BattleTeam::BlueTeam && build->emptyBuildC) byName[NameOf(*build)] += 0;
    }
    owned_.resize(battle_.areaCList.size());
    for (size_t i = 0; i < owned_.size(); ++i) {
        const bool mine = battle_.areaCList[i]->team == BattleTeam::BlueTeam;
        // Compared before owned_ is overwritten; an area lost, retaken and lost again counts
        // twice.
        castlesLost += owned_[i] && !mine;
        owned_[i] = mine;
    }
    for (const auto& area : battle_.areaCList) {
        const BuildC* castle = area->mainBuildC;
        if (area->team == BattleTeam::BlueTeam && castle && castle->CurHp < castle->HpMax) attacked = true;
    }
}

}  // namespace maze
