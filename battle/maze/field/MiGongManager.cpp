/*
 * Builds a maze battle out of its plan, moves it on by fixed steps, and answers what others ask
 * about areas, units and money. Begin has to succeed first: Tick does nothing until it has set
 * isGameStart. Each step lets orders, buildings and units decide, then moves the walkers, frees
 * what was destroyed and weighs both sides. The first call of PVEBattleResult settles the stars,
 * and later steps are skipped.
 */
#include "battle/maze/field/MiGongManager.h"

#include <algorithm>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/BuildManager.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/WallBuildC.h"
#include "battle/maze/field/MineralNPCC.h"
#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/UnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace maze {

using engine::Rect;
using RQFramework::ConfigManager;

namespace {

// Shapes such as kLand are given relative to the middle of an area; this shifts one to its place
// on the map and keeps its size.
Rect At(Rect shape, Vec2 place) {
    return {shape.x + place.x, shape.y + place.y, shape.width, shape.height};
}

}  // namespace

// The orders are still null here and only come with Begin, so nothing may give one before that.
MiGongManager::MiGongManager(const MazeSetup& setup, uint32_t seed)
    : migongId(setup.migongId),
      home(setup.home),
      techs(setup.techs),
      data(setup.heroes),
      dice(seed),
      spawnPlayerC(*this),
      buildManager(std::make_unique<BuildManager>(*this)),
      techEffects(std::make_unique<FightTechEffectUtil>(*this)) {}

// It stands here because the header only declares BuildManager, Orders and others, and their
// owning pointers need the whole types to free them.
MiGongManager::~MiGongManager() = default;

// ---- The beginning

bool MiGongManager::Begin() {
    pveMap = ConfigManager::Instance().FightPveMapDict.Find(migongId);
    if (!pveMap) {
        engine::log::Error("no maze {}", migongId);
        return false;
    }
    // The plan draws from the battle's own dice, so the same seed lays out the same map.
    const auto plan = PlanMap(*pveMap, dice);
    if (!plan) return false;

    constexpr int spreadRow = 1109;
    const config::configuration* const spread = ConfigManager::Instance().GetConfiguration(spreadRow);
    // An empty cell or "0" leaves hitSpread unset. Otherwise two numbers are needed: "5|10" gives
    // 5 points and 10 percent.
    if (spread && !spread->Ids1.empty() && spread->Ids1 != "0") {
        const std::vector<int> most = engine::ParseInts(spread->Ids1, '|');
        hitSpread = {most.at(0), most.at(1)};
    }
    orders = std::make_unique<Orders>(*this);
    SetMapAreas(*plan);
    SetMapAreasInitLockState();
    isGameStart = true;
    orders->skills.CheckSoldierTask();
    return true;
}

void MiGongManager::SetMapAreas(const MapPlan& plan) {
    mapSize = plan.size;
    // Places are counted from the middle of the map, with the first row on top. With 3 areas in a
    // row the middle is 2, so place 5 is row 2, column 3, and lies one kAreaWidth to the right at
    // height 0.
    const float middle = static_cast<float>(mapSize + 1) / 2;
    std::vector<Rect> ground, holes;
    for (const AreaPlan& area : plan.areas) {
        const int place = static_cast<int>(areaCList.size());
        const int row = place / mapSize + 1, column = place % mapSize + 1;
        const Vec2 at{(static_cast<float>(column) - middle) * kAreaWidth,
                      (middle - static_cast<float>(row)) * kAreaHeight};
        AreaC& added = *areaCList.emplace_back(std::make_unique<AreaC>(*this, area, place + 1, at));
        if (added.Type == AreaType::Base) BaseArea = &added;
        if (added.Type == AreaType::Boss) BossArea = &added;

        ground.push_back(At(kLand, at));
        holes.push_back(At(kMainBuildingFoot, at));
        // Only right and down, so that a road between two areas is laid once, by the left or the
        // upper one.
        for (const Side side : {Side::right, Side::down}) {
            if (area.roads[side]) ground.push_back(At(Road(side), at));
        }
    }
    walk.Build(ground, holes);
    // A treasure box can appear in each area.
    data.challengeCallList.assign(areaCList.size(), FightChallengeSate::NoCall);
    // In a loop of its own, when all areas and the walkable ground exist: whoever is placed during
    // SetUp needs ground under him.
    for (const auto& area : areaCList) area->SetUp();
}

void MiGongManager::SetMapAreasInitLockState() {
    // All are locked before the neighbours of the base are opened; the other way round this loop
    // would lock them again.
    for (const auto& area : areaCList) area->SetAreaUnlock(area.get() == BaseArea);
    RefreshCurAreaInSeriesUnlock(*BaseArea);
    RefreshAllAreasAttackState();
}

// ---- A step

void MiGongManager::Tick() {
    // The end is asked for only here, so a step in which the battle ends still runs through.
    if (!isGameStart || isGameOver) return;
    seconds_ += kTick;
    timers.Tick(kTick);
    orders->OnUpdate(kTick);
    outcome.CheckTimeAndHeroes();

    // Whatever one of them does may add to the lists, and destroy others.
    const auto update = [](const auto& list) {
        // Runs over a copy, as a newcomer could move the list in memory. What was destroyed
        // meanwhile is still in the copy, so each is asked just before its turn.
        for (auto* thing : std::vector(list)) {
            if (!thing->Gone()) thing->OnUpdate(kTick);
        }
    };
    for (BattleTeamSpawnUnit& side : spawnPlayerC.All()) update(side.All());
    for (const auto& area : areaCList) {
        area->OnUpdate(kTick);
        update(area->builds);
        update(area->walls);
    }
    update(Miners());
    update(Boxes());
    update(Slots());

    // Walkers move after all have set their speed and goal, and units then take over the place
    // they reached. A unit whose agent is off keeps its position.
    walk.Step(kTick);
    for (UnitC* unit : Units()) {
        if (unit->navMeshAgent.enabled) unit->position = unit->navMeshAgent.Position();
    }
    update(Objects());
    // The dead are freed before the grid is filled, or it would keep pointers to them until the
    // next step.
    things_.Bury();
    grid.Fill(Units());
    outcome.WeighStrength();
}

// ---- The map

AreaC* MiGongManager::Joined(const AreaC& area, int side) const {
    // AreaId counts from 1, the list from 0. An open road must lead to an area of the map, for the
    // index isn't checked.
    if (!area.RoadOpens[static_cast<size_t>(side)]) return nullptr;
    return areaCList[static_cast<size_t>(Beside(area.AreaId - 1, side, mapSize))].get();
}

std::vector<AreaC*> MiGongManager::Neighbours(const AreaC& area) const {
    std::vector<AreaC*> neighbours;
    for (const Side side : {Side::up, Side::left, Side::down, Side::right}) {
        if (AreaC* next = Joined(area, side)) neighbours.push_back(next);
    }
    return neighbours;
}

bool MiGongManager::isNearArea(const AreaC& area, const AreaC& other) const {
    return std::ranges::count(Neighbours(area), &other) > 0;
}

void MiGongManager::RefreshCurAreaInSeriesUnlock(const AreaC& area) {
    for (AreaC* next : Neighbours(area)) next->SetAreaUnlock(true);
}

void MiGongManager::RefreshAllAreasAttackState() {
    // Done for all areas, as one that changes hands also changes what its neighbours can attack.
    for (const auto& area : areaCList) {
        walk.SetHostile(At(kLand, area->position), area->team != BattleTeam::BlueTeam);
        area->hasGoal = std::ranges::any_of(Neighbours(*area),
                                            [&](const AreaC* next) { return next->IsGoal(area->aiType, area->team); });
    }
}

// ---- Questions

std::vector<UnitC*> MiGongManager::GetAllSpawnUnitsInCurArea(const AreaC& area) {
    // The list goes by the side a unit came with, so one who has changed sides since is still in
    // it.
    std::vector<UnitC*> units = spawnPlayerC.GetSpawnUnit(area.team)->All();
    std::erase_if(units, [&](const UnitC* unit) { return unit->ownAreaC != &area; });
    return units;
}

std::vector<UnitC*> MiGongManager::GetAllSpawnUnitsByTeam(BattleTeam team) const {
    std::vector<UnitC*> units = spawnPlayerC.GetSpawnUnit(team)->All();
    std::erase_if(units, [&](const UnitC* unit) { return unit->team != team; });
    return units;
}

std::vector<UnitC*> MiGongManager::Turncoats(BattleTeam team) {
    std::vector<UnitC*> units = spawnPlayerC.GetSpawnUnit(team)->All();
    std::erase_if(units, [&](const UnitC* unit) { return unit->team == team; });
    return units;
}

std::vector<BuildC*> MiGongManager::GetMyAllBuildCs() const {
    std::vector<BuildC*> builds;
    for (const auto& area : areaCList) {
        if (area->team == BattleTeam::BlueTeam) builds.insert(builds.end(), area->builds.begin(), area->builds.end());
    }
    return builds;
}

std::vector<BuildC*> MiGongManager::OwnBuildings(BuildType type) const {
    std::vector<BuildC*> builds = GetMyAllBuildCs();
    std::erase_if(builds, [&](const BuildC* build) { return build->Type != type; });
    return builds;
}

std::vector<Vec2> MiGongManager::GetMainCityMinePoints(const AreaC& area, Vec2 mineral) const {
    constexpr float away = 2.6f, apart = 1.1f;
    const Vec2 city = area.buildPointList[0], way = mineral - city;
    std::vector<Vec2> points;
    for (const float along : {-apart, 0.0f, apart}) {
        // The longer way decides the side, and a tie goes to above or below. For a city at (0, 0)
        // and a mineral at (1, 4) the points are (-1.1, 2.6), (0, 2.6) and (1.1, 2.6).
        if (std::abs(way.x) <= std::abs(way.y))
            points.push_back(city + Vec2{along, way.y < 0 ? -away : away});
        else
            points.push_back(city + Vec2{way.x < 0 ? -away : away, along});
    }
    return points;
}

// ---- What the player has to spend, and what he sees

void MiGongManager::ChangeMineralNum(int add, bool shown) {
    // A negative add pays. What goes below 0 or above Star is cut off without a word, so whether
    // he can pay must be asked before.
    data.ore = std::clamp(data.ore + add, 0, ConfigManager::Instance().FightBaseDic->Star);
    if (shown && add > 0) Gain("mineral", add);
}

void MiGongManager::ChangeGoldMNum(int add, bool shown) {
    data.gold = std::clamp(data.gold + add, 0, ConfigManager::Instance().FightBaseDic->Star);
    if (shown && add > 0) Gain("gold", add);
}

// ---- The end

float MiGongManager::Hurry() const {
    // Small maps are no hurry, and on a large one much happens at once.
    constexpr double ordinary = 9, minutesAnArea = 0.65;
    const double areas = ordinary + std::max(static_cast<double>(areaCList.size()) - ordinary, 0.0) / 2;
    // With 16 areas, 12.5 count, which gives 8.125 quiet minutes; two minutes later the result is
    // 1 + 2 * 2 = 5.
    return 1 + 2 * static_cast<float>(std::max(seconds_ / 60 - minutesAnArea * areas, 0.0));
}

void MiGongManager::PVEBattleResult(int won) {
    // The first end counts: in a timed battle the clock is checked before buildings and units have
    // their turn in a step.
    if (isGameOver) return;
    isGameOver = true;
    stars = won;
}

}  // namespace maze
