// How the map of a stage is laid out: which kind of area lies where, and where roads join them. The player's base is in
// a corner, the boss in the opposite one, and every area can be reached from everywhere.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "battle/maze/Kinds.h"
#include "config/rows/MazeBattle.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"

namespace maze {

struct AreaPlan {
    AreaType type = AreaType::None;
    const config::MapStore* row = nullptr;
    std::array<bool, 4> roads{};  // by Side; both areas of a road have it
};

// The areas row by row, the top one first.
struct MapPlan {
    int size = 0;  // areas in a row
    std::vector<AreaPlan> areas;
};

// The area beside this one, by their places in the list; -1 at the edge of the map.
int Beside(int area, int side, int size);

// None, with the reason in the log, when the tables have too few areas for this stage.
std::optional<MapPlan> PlanMap(const config::PveMap& map, engine::Dice& dice);

// ---- An area's land. Places are seen from its middle, where the main building stands.

constexpr float kAreaWidth = 46.1f, kAreaHeight = 36.5f;  // from one area's middle to the next
constexpr engine::Rect kLand{-20, -15, 40, 30};
constexpr float kRoadWidth = 7;
// The foot of the main building; small enough that the shortest arm reaches the building from all sides.
constexpr engine::Rect kMainBuildingFoot{-1.2f, -0.8f, 2.4f, 1.6f};

// Where buildings can stand, the main one first: layout 1, 2 or 3. Roads stay free.
const std::vector<engine::Vec2>& BuildPoints(int layout);
// The road from an area to its neighbour on this side, up to the neighbour's land.
engine::Rect Road(int side);
// Where that road leaves the land.
engine::Vec2 Gate(int side);

}  // namespace maze
