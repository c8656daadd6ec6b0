/*
 * Builds a stage's map in steps that lean on each other: it deals a type to the areas, finds a
 * table row for each, then draws the roads. PlanMap runs these steps and hands each the result of
 * the one before. Places named next to the base get their row while types are dealt, so the later
 * draw passes them by and they are sure of a road to the base. Roads works on a grid of its own,
 * which is copied into the plan at the end. The functions at the bottom turn sides and layouts
 * into places on an area's land.
 */
#include "battle/maze/field/MapPlan.h"

#include <algorithm>

#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace maze {

using engine::Dice;
using engine::Rect;
using engine::Vec2;
using RQFramework::ConfigManager;

namespace {

constexpr std::array sides{Side::up, Side::left, Side::down, Side::right};

// A road's end at one area. While roads are drawn by lot, one end may be open and the other not.
struct End {
    // decided keeps a side out of the draw. It is set for sides at the edge of the map, and
    // together with open when a road is made.
    bool open = false, decided = false;
};
using Ends = std::array<End, 4>;

// What may still be dealt out: each type as often as the stage wants it.
std::vector<AreaType> Pool(const config::PveMap& map) {
    // Entries look like type:count, so 3:2|5:1 gives two of type 3 and one of type 5. An entry
    // without a count throws at at(1).
    std::vector<AreaType> pool;
    for (const std::string_view entry : engine::Split(map.Random, '|')) {
        const std::vector<int> part = engine::ParseInts(entry, ':');
        pool.insert(pool.end(), static_cast<size_t>(part.at(1)), static_cast<AreaType>(part[0]));
    }
    return pool;
}

// Removes one copy only. A type that the pool doesn't hold is no error, so the base and the named
// areas can be placed even when the stage didn't list them.
void Take(std::vector<AreaType>& pool, AreaType type) {
    const auto found = std::find(pool.begin(), pool.end(), type);
    if (found != pool.end()) pool.erase(found);
}

// Where the base is, and the areas next to it that the stage names.
struct Corner {
    int base = 0;
    std::vector<int> named{};
};

// The order matters: base, boss and named areas take their places and their share of the pool
// first, and what is left of both is dealt out by lot.
Corner SetMapAreaTypes(MapPlan& plan, const config::PveMap& map, Dice& dice) {
    const int size = plan.size, last = size * size - 1;
    std::vector<AreaType> pool = Pool(map);
    const auto put = [&](int area, AreaType type) {
        plan.areas[static_cast<size_t>(area)].type = type;
        Take(pool, type);
    };

    // With size 3 the corners are 0, 2, 6 and 8, and last minus the base is the opposite one: 8 -
    // 2 = 6.
    Corner corner{dice.Pick(std::vector{0, size - 1, last - size + 1, last})};
    put(corner.base, AreaType::Base);
    if (std::find(pool.begin(), pool.end(), AreaType::Boss) != pool.end()) put(last - corner.base, AreaType::Boss);

    std::vector<int> near;
    for (const int side : sides) {
        if (const int area = Beside(corner.base, side, size); area >= 0) near.push_back(area);
    }
    if (!map.SpecifyID.empty()) {
        for (const int id : engine::ParseInts(map.SpecifyID, '|')) {
            const config::MapStore* row = ConfigManager::Instance().FightMapStoreDict.Find(id);
            // A corner has two neighbours at most, so further names find no place and are passed
            // over, like ids without a row.
            if (!row || near.empty()) continue;
            const int area = dice.Pick(near);
            // Taken out so that two names can't land on the same area.
            std::erase(near, area);
            put(area, static_cast<AreaType>(row->Type));
            plan.areas[static_cast<size_t>(area)].row = row;
            corner.named.push_back(area);
        }
    }
    // A type that is in the pool more often is drawn more often. When the pool runs dry the
    // remaining areas keep None, and PlanMap looks for a row of that type.
    for (AreaPlan& area : plan.areas) {
        if (area.type != AreaType::None || pool.empty()) continue;
        area.type = dice.Pick(pool);
        Take(pool, area.type);
    }
    return corner;
}

// Draws two to four roads for each area, then sees to it that both ends agree and nobody is alone.
class Roads {
public:
    explicit Roads(int size) : size_(size), ends_(static_cast<size_t>(size * size)) {
        for (int area = 0; area < Count(); ++area) {
            for (const int side : sides) At(area)[side].decided = Beside(area, side, size_) < 0;
        }
    }

    void Draw(Dice& dice) {
        for (int area = 0; area < Count(); ++area) {
            std::vector<int> free;
            for (int side = 0; side < 4; ++side) {
                if (!At(area)[side].decided) free.push_back(side);
            }
            // Each side at the edge costs one road of the draw: a 3 gives three roads inside the
            // map, two at an edge and one in a corner. A 2 in a corner gives none.
            const int wanted = dice.Int(2, 5) + static_cast<int>(free.size()) - 4;
            if (wanted > 0) {
                for (const int place : dice.Different(0, static_cast<int>(free.size()), wanted))
                    At(area)[free[static_cast<size_t>(place)]] = {true, true};
            }
            // The areas above and to the left have lower numbers and so have drawn. Those below
            // and to the right settle with this one when their turn comes.
            Settle(area, Side::up);
            Settle(area, Side::left);
        }
        // For areas that drew nothing and that no neighbour reached: the first side that isn't the
        // edge gets a road.
        for (int area = 0; area < Count(); ++area) {
            if (HasRoad(area)) continue;
            for (const int side : sides) {
                if (Open(area, side)) break;
            }
        }
        for (int area = 0; area < Count(); ++area) {
            for (const int side : sides) {
                if (At(area)[side].open) Open(area, side);
            }
        }
    }

    // False at the edge of the map.
    bool Open(int area, int side) {
        const int neighbour = Beside(area, side, size_);
        if (neighbour < 0) return false;
        // Both ends change together, which is what keeps a road visible from either area.
        At(area)[side] = At(neighbour)[Opposite(side)] = {true, true};
        return true;
    }

    // What can't be reached from here gets a road to what can.
    void JoinAll(int from) {
        // Marks everything that open roads lead to, calling itself for each new area. The marks
        // also stop it from running in circles.
        std::vector<bool> reached(ends_.size());
        const auto spread = [&](auto& self, int area) -> void {
            reached[static_cast<size_t>(area)] = true;
            for (const int side : sides) {
                const int next = Beside(area, side, size_);
                if (next >= 0 && At(area)[side].open && !reached[static_cast<size_t>(next)]) self(self, next);
            }
        };
        spread(spread, from);
        // Ends because unreached areas border on reached ones somewhere in the grid, so each pass
        // joins at least one.
        while (std::find(reached.begin(), reached.end(), false) != reached.end()) {
            for (int area = 0; area < Count(); ++area) {
                if (reached[static_cast<size_t>(area)]) continue;
                const auto side = std::find_if(sides.begin(), sides.end(), [&](int way) {
                    const int next = Beside(area, way, size_);
                    return next >= 0 && reached[static_cast<size_t>(next)];
                });
                // No reached neighbour yet; a later pass comes back to it.
                if (side == sides.end()) continue;
                Open(area, *side);
                // Takes in all that already hangs together with this area, so a whole island costs
                // one new road.
                spread(spread, area);
            }
        }
    }

    std::array<bool, 4> Of(int area) {
        std::array<bool, 4> open{};
        for (int side = 0; side < 4; ++side) open[static_cast<size_t>(side)] = At(area)[side].open;
        return open;
    }

private:
    // Lets an area's ends be indexed by side without a cast. It refers into ends_, which keeps its
    // size after the constructor.
    struct Row {
        Ends& ends;
        End& operator[](int side) { return ends[static_cast<size_t>(side)]; }
    };
    Row At(int area) { return {ends_[static_cast<size_t>(area)]}; }
    int Count() const { return static_cast<int>(ends_.size()); }
    bool HasRoad(int area, int except = -1) {
        for (const int side : sides) {
            if (side != except && At(area)[side].open) return true;
        }
        return false;
    }

    // The neighbour has drawn already. His road to here stays when this area wants it too, or when it is his only one.
    void Settle(int area, int side) {
        const int neighbour = Beside(area, side, size_);
        if (neighbour < 0) return;
        End& theirs = At(neighbour)[Opposite(side)];
        // The road in question is left out of the count, since closing a neighbour's last road
        // would cut him off.
        if (At(area)[side].open || (theirs.open && !HasRoad(neighbour, Opposite(side))))
            Open(area, side);
        else
            theirs = {};
    }

    int size_;
    std::vector<Ends> ends_;
};

}  // namespace

// With size 3, area 5 is in row 1, column 2: up is 2, down 8, left 4, and right is -1. Without the
// column checks, left of area 3 would be area 2, at the far end of the row above.
int Beside(int area, int side, int size) {
    const int row = area / size, column = area % size;
    switch (side) {
        case Side::up:
            return row > 0 ? area - size : -1;
        case Side::right:
            return column < size - 1 ? area + 1 : -1;
        case Side::down:
            return row < size - 1 ? area + size : -1;
        default:
            return column > 0 ? area - 1 : -1;
    }
}

std::optional<MapPlan> PlanMap(const config::PveMap& map, Dice& dice) {
    const int size = map.Num + 1;
    MapPlan plan{size, std::vector<AreaPlan>(static_cast<size_t>(size * size))};
    const Corner corner = SetMapAreaTypes(plan, map, dice);

    // An area that the map names is not drawn again elsewhere: no battle has twins.
    const auto isNamed = [&](const config::MapStore* row) {
        return std::any_of(corner.named.begin(), corner.named.end(),
                           [&](int named) { return plan.areas[static_cast<size_t>(named)].row == row; });
    };
    config::Rows<config::MapStore> used;
    for (AreaPlan& area : plan.areas) {
        if (area.row) continue;
        const int type = static_cast<int>(area.type);
        // Draws again while the row is one that the map names. A missing row ends the loop too,
        // and then the whole plan fails.
        do {
            area.row = ConfigManager::Instance().GetRandomMapStoreByMainIdAndType(map.MapID, type, used, dice);
            used.push_back(area.row);
        } while (area.row && isNamed(area.row));
        if (area.row) continue;
        engine::log::Error("策划配置有问题：PveMap和MapStore对不上: {} {}", map.Id, type);
        return {};
    }

    // Draw has to come first because it can close ends again. The two steps after it only add
    // roads, so nothing they join is lost.
    Roads roads(size);
    roads.Draw(dice);
    for (const int side : sides) {
        const int neighbour = Beside(corner.base, side, size);
        if (std::find(corner.named.begin(), corner.named.end(), neighbour) != corner.named.end())
            roads.Open(corner.base, side);
    }
    roads.JoinAll(corner.base);
    for (size_t i = 0; i < plan.areas.size(); ++i) plan.areas[i].roads = roads.Of(static_cast<int>(i));
    return plan;
}

// layout is not checked and must be 1 to 3. The list is static, so the reference stays good.
const std::vector<Vec2>& BuildPoints(int layout) {
    static const std::vector<Vec2> layouts[] = {
        // A ring around the castle.
        {{0, 0}, {-7, 6}, {7, 6}, {-7, -6}, {7, -6}, {-14, 8}, {14, 8}, {-14, -8}, {14, -8}},
        // Two rows, one behind the castle and one before it.
        {{0, 0}, {-6, 9}, {6, 9}, {-12, 7}, {12, 7}, {-6, -8}, {6, -8}, {-13, -7}, {13, -7}},
        // Two quarters, on the left and on the right.
        {{0, 0}, {-9, 5}, {-15, 6}, {-11, 11}, {-10, -6}, {9, 6}, {14, -6}, {9, -10}, {8, -5}},
    };
    return layouts[layout - 1];
}

Vec2 Gate(int side) {
    switch (side) {
        case Side::up:
            return {0, kLand.Top()};
        case Side::right:
            return {kLand.Right(), 0};
        case Side::down:
            return {0, kLand.y};
        default:
            return {kLand.x, 0};
    }
}

// The gap between two lands is 46.1 - 40 = 6.1 across and 36.5 - 30 = 6.5 upwards. The right road
// runs from x = 20 to 26.1, where the neighbour's land begins, so both areas describe the same
// strip.
Rect Road(int side) {
    const float gapX = kAreaWidth - kLand.width, gapY = kAreaHeight - kLand.height;
    switch (side) {
        case Side::up:
            return {-kRoadWidth / 2, kLand.Top(), kRoadWidth, gapY};
        case Side::right:
            return {kLand.Right(), -kRoadWidth / 2, gapX, kRoadWidth};
        case Side::down:
            return {-kRoadWidth / 2, kLand.y - gapY, kRoadWidth, gapY};
        default:
            return {kLand.x - gapX, -kRoadWidth / 2, gapX, kRoadWidth};
    }
}

}  // namespace maze
