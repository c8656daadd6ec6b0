/*
 * Holds what the buildings share: life that regrows, a level with its table row, upgrades, and
 * blows taken. Create picks the class from the row's kind and then calls AddFightData, which
 * begins the effect. After that OnUpdate drives healing and the upgrade timer; a finished upgrade
 * swaps the row and calls AddFightData again, so overrides must bear repeated calls. TakeDamage
 * lowers CurHp and tells the area; at 0 it sets isBroke, ends the effect, and either keeps the
 * building through OnDie or destroys it.
 */
#include "battle/maze/buildings/BuildC.h"

#include <algorithm>
#include <cmath>

#include "battle/maze/buildings/BuildKinds.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/FortressCityBuildC.h"
#include "battle/maze/buildings/MonsterFactoryBuildC.h"
#include "battle/maze/buildings/ResBuildC.h"
#include "battle/maze/buildings/TowerBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

BuildC::BuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam side, AreaC& area, Vec2 at,
               EmptyBuildC* slot)
    : BuildC(battle, row, BuildType(row.Type1), side, area, at, slot) {}

// CurHp is declared before HpMax and therefore set first, so HpMax can copy it and the building
// starts with full life.
BuildC::BuildC(MiGongManager& battle, const config::FightUp& row, BuildType type, BattleTeam side, AreaC& area, Vec2 at,
               EmptyBuildC* slot)
    : FieldThing(battle),
      Type(type),
      fightUp(&row),
      ownedAreaC(area),
      emptyBuildC(slot),
      Level(row.Lv),
      CurHp(static_cast<float>(row.Hp)),
      HpMax(CurHp) {
    position = at;
    team = side;
    // Walls stay out of the list, so whoever walks area.builds, such as
    // FortressCityBuildC::StandsOpen, doesn't count them.
    if (Type != BuildType::Wall) area.builds.push_back(this);
}

BuildC::~BuildC() {
    std::erase(ownedAreaC.builds, this);
}

BuildC& BuildC::Create(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at,
                       EmptyBuildC* slot) {
    const auto make = [&]() -> BuildC& {
        switch (BuildType(row.Type1)) {
            case BuildType::Base:
                return battle.Add<BaseCityBuildC>(row, team, area, at);
            case BuildType::Fortress:
                return battle.Add<FortressCityBuildC>(row, team, area, at);
            case BuildType::Farm:
                return battle.Add<BuildC>(row, team, area, at, slot);
            case BuildType::Factory:
                return battle.Add<FactoryBuildC>(row, team, area, at, slot);
            case BuildType::Train:
                return battle.Add<TrainBuildC>(row, team, area, at, slot);
            case BuildType::Hospital:
                return battle.Add<HospitalBuildC>(row, team, area, at, slot);
            case BuildType::Mineral:
                return battle.Add<MineralBuildC>(row, team, area, at, slot);
            case BuildType::JianTower:
                return battle.Add<TowerBuildC>(row, team, area, at, slot);
            case BuildType::MonsterFactory:
                return battle.Add<MonsterFactoryBuildC>(row, team, area, at);
            case BuildType::FruitTree:
            case BuildType::GoldMineral:
                return battle.Add<ResBuildC>(row, team, area, at);
            case BuildType::ThunderTower:
            case BuildType::VampireTower:
            case BuildType::ShieldTower:
            case BuildType::SpiritTower:
            case BuildType::ReliveTower:
            case BuildType::JuRenTower:
            case BuildType::FenLieTower:
            case BuildType::MoFaTower:
            case BuildType::CritTower:
            case BuildType::MirrorTower:
                return battle.Add<DefenceTowerBuildC>(row, team, area, at, slot);
            case BuildType::Wall:
            case BuildType::None:
                break;
        }
        throw config::TableError(fmt::format("table FightUp, row {}: nobody can build {}", row.ID, row.Type1));
    };
    BuildC& build = make();
    // This can't move into the constructor: a virtual call there would not reach the derived
    // class's AddFightData.
    build.AddFightData();
    return build;
}

bool BuildC::IsEnemy(const UnitC& unit) const {
    return !unit.Dead() && unit.team != team;
}

// If the table has no row for this level, the old row stays, so fightUp keeps pointing to a valid
// one.
void BuildC::RefreshData() {
    if (const config::FightUp* row =
            ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(Type), Level))
        fightUp = row;
}

void BuildC::BeginUpgrade() {
    const std::vector<int> times = engine::ParseInts(ConfigManager::Instance().FightBaseDic->buildTime1, '|');
    // The second number of buildTime1 is the time in thousandths of a second, shortened by the
    // tech's share: 30000 with 0.2 gives 30 * 0.8 = 24 seconds.
    updateLvNeedTime = static_cast<float>(times.at(1)) / 1000 * (1 - battle.techs.maze[SciAttType::BuildSpeed]);
    updateLvPassTime = 0;
    isInUpdate = true;
}

// The order matters: RefreshData looks the row up by the new Level, and AddFightData reads its
// values from that row.
void BuildC::FinishUpgrade() {
    ++Level;
    RefreshData();
    AddFightData();
}

// Gives the share done and the whole seconds left, rounded up: 2.5 of 10 gives 0.25 and 8. Without
// a needed time there is nothing to divide by, hence no countdown.
std::optional<BuildC::Countdown> BuildC::CountTo(float passed, float needed) {
    if (needed <= 0) return std::nullopt;
    return Countdown{std::min(passed / needed, 1.0f), static_cast<int>(std::ceil(needed - passed))};
}

std::optional<BuildC::Countdown> BuildC::CountsDown() const {
    return isInUpdate ? CountTo(updateLvPassTime, updateLvNeedTime) : std::nullopt;
}

void BuildC::OnUpdate(float seconds) {
    if (isBroke) return;
    if (CurHp > 0 && CurHp < HpMax) {
        // Healing comes in steps, one for each full second, and is capped: 98 of 100 with a rise
        // of 5 becomes 100.
        if ((curUpHpTime_ += seconds) >= 1) {
            curUpHpTime_ = 0;
            const int more = Type == BuildType::Base ? RoundHalfEven(battle.techs.maze[SciAttType::BaseRecover]) : 0;
            CurHp = std::min(CurHp + static_cast<float>(fightUp->HpRise + more), HpMax);
        }
    } else {
        curUpHpTime_ = 0;
    }
    if (isInUpdate && (updateLvPassTime += seconds) >= updateLvNeedTime) {
        updateLvPassTime = 0;
        isInUpdate = false;
        battle.Sound("buildDone", position);
        battle.Happen({Happening::Kind::Effect, "levelup", position});
        FinishUpgrade();
    }
}

void BuildC::TakeDamage(const Blow& blow) {
    if (isBroke || Gone()) return;
    if (CurHp == HpMax) curUpHpTime_ = 0;
    float damage = blow.damage;
    // The player's flat protection can't swallow a blow whole: 5 damage less 8 would be -3 and
    // counts as 1.
    if (team == BattleTeam::BlueTeam && battle.data.buildMinusDamageHurt > 0) {
        damage -= battle.data.buildMinusDamageHurt;
        if (damage <= 0) damage = 1;
    }
    if (damage > 0) {
        // Reported before CurHp changes, and no more than what was left: a blow of 50 on 20 life
        // counts as 20.
        if (battle.onDamage && blow.atker && blow.team == BattleTeam::BlueTeam)
            battle.onDamage(blow.atker->owner, static_cast<int>(std::min(damage, CurHp)), nullptr);
        CurHp = std::max(CurHp - damage, 0.0f);
        ownedAreaC.SetBeAttack(true);
        if (blow.atker && blow.atker->UnitC_) ownedAreaC.AddOtherAreaEnemy(blow.atker->UnitC_);
    }
    if (CurHp > 0) return;
    // From here on the check at the top turns further blows away, so a building that stays on the
    // map can't fall twice.
    isBroke = true;
    battle.Sound("collapse", position);
    battle.Happen({Happening::Kind::Effect, "puff", position});
    RemoveAllFightData();
    if (IsCity(Type) || Type == BuildType::Wall)
        OnDie();
    else
        Destroy();
}

}  // namespace maze
