/*
 * Turns rectangles of ground into a Detour mesh and moves walkers over it as agents of a Detour
 * crowd. Build comes first; until then Place and Step do nothing. Place gives a walker his agent,
 * and Step hands his wishes to it, lets Ask request ways, updates the crowd and copies positions
 * and velocities back. Walk and its walkers point at each other, so whichever is destroyed first
 * unhooks itself from the other.
 */
#include "battle/maze/walk/Walk.h"

#include <recastnavigation/DetourCrowd.h>
#include <recastnavigation/DetourNavMeshBuilder.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

namespace maze {

namespace {

constexpr int kMostWalkers = 2000;
// The crowd keeps its own lists of who is where, in fields three times as wide as this.
constexpr float kUsual = 1.6f;
// Obstacle avoidance is missing here on purpose: Step adds it by the walker's priority.
constexpr int kSteps = DT_CROWD_ANTICIPATE_TURNS | DT_CROWD_SEPARATION | DT_CROWD_OPTIMIZE_VIS;
// So far somebody on his way looks for others, to go around them.
constexpr float kSight = 2.5f;
// Places are kept to a hundredth, which is far below a step.
constexpr float kGrain = 0.01f;

// Detour counts x and z, with y up.
std::array<float, 3> Point(Vec2 at) {
    return {at.x, 0, at.y};
}
Vec2 Place(const float* point) {
    return {point[0], point[2]};
}

// Kinds of ground, and who cares.
constexpr unsigned char kFriendly = 0, kHostile = 1;
// These number the crowd's filters. The first keeps Detour's cost of 1 for all ground; Build makes
// hostile ground dearer in the second.
constexpr int kAnybody = 0, kCareful = 1;

// Detour allocates these itself, so they have to go back through its own functions, not through
// delete.
struct FreeMesh {
    void operator()(dtNavMesh* mesh) const { dtFreeNavMesh(mesh); }
    void operator()(dtNavMeshQuery* query) const { dtFreeNavMeshQuery(query); }
    void operator()(dtCrowd* crowd) const { dtFreeCrowd(crowd); }
};

std::vector<float> Sorted(std::vector<float> lines) {
    std::sort(lines.begin(), lines.end());
    // Lines closer than a grain would round to the same corner and leave cells without width. Each
    // is compared with the last one kept: of 0, 0.006 and 0.012 the middle one goes. This needs
    // the sorted order.
    lines.erase(std::unique(lines.begin(), lines.end(), [](float a, float b) { return b - a < kGrain; }), lines.end());
    return lines;
}

}  // namespace

// Members are destroyed in reverse order, so the crowd and the query go before the mesh that they
// use.
struct Walk::Ways {
    std::unique_ptr<dtNavMesh, FreeMesh> mesh{dtAllocNavMesh()};
    std::unique_ptr<dtNavMeshQuery, FreeMesh> query{dtAllocNavMeshQuery()};
    std::unique_ptr<dtCrowd, FreeMesh> crowd{dtAllocCrowd()};
    dtQueryFilter anywhere;

    // Looks in a box that reaches `within` to each side, not in a circle. Gives 0 when there is no
    // ground in it, and then `nearest` must not be read.
    dtPolyRef Find(Vec2 at, float within, float* nearest) const {
        const auto centre = Point(at);
        const float extents[3] = {within, 1, within};
        dtPolyRef found = 0;
        query->findNearestPoly(centre.data(), extents, &anywhere, &found, nearest);
        return found;
    }
};

Walker::~Walker() {
    if (walk_) walk_->Remove(*this);
}

Walk::Walk() = default;

Walk::~Walk() {
    // Walkers may outlive the map; without this their destructors would call Remove on a Walk that
    // is gone.
    for (Walker* walker : walkers_) walker->walk_ = nullptr;
}

// Old agents belong to the crowd that is replaced below, so all walkers are taken out first.
// Throws when the rectangles leave no cell, or when Detour refuses the mesh.
void Walk::Build(const std::vector<engine::Rect>& ground, const std::vector<engine::Rect>& holes) {
    while (!walkers_.empty()) Remove(*walkers_.back());

    // The edges of all rectangles cut the map into cells, of which each can be walked on entirely or not at all.
    std::vector<float> xs, ys;
    for (const auto* list : {&ground, &holes}) {
        for (const engine::Rect& rect : *list) {
            xs.insert(xs.end(), {rect.x, rect.Right()});
            ys.insert(ys.end(), {rect.y, rect.Top()});
        }
    }
    xs = Sorted(std::move(xs));
    ys = Sorted(std::move(ys));
    if (xs.size() < 2 || ys.size() < 2) throw std::invalid_argument("a map without ground");
    const int columns = static_cast<int>(xs.size()) - 1, rows = static_cast<int>(ys.size()) - 1;
    const auto at = [](const std::vector<float>& lines, int place) { return lines[static_cast<size_t>(place)]; };
    const auto within = [&](const std::vector<engine::Rect>& rects, Vec2 middle) {
        return std::any_of(rects.begin(), rects.end(), [&](const engine::Rect& rect) { return rect.Contains(middle); });
    };
    std::vector<int> numbers(static_cast<size_t>(columns * rows), -1);
    // Gives -1 beyond the map as well as for cells that can't be walked on, so the outer edge
    // needs no case of its own.
    const auto number = [&](int column, int row) {
        const bool outside = column < 0 || row < 0 || column >= columns || row >= rows;
        return outside ? -1 : numbers[static_cast<size_t>(row * columns + column)];
    };
    int count = 0;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            // No edge runs through a cell, so its middle speaks for all of it.
            const Vec2 middle{(at(xs, column) + at(xs, column + 1)) / 2, (at(ys, row) + at(ys, row + 1)) / 2};
            if (within(ground, middle) && !within(holes, middle))
                numbers[static_cast<size_t>(row * columns + column)] = count++;
        }
    }

    std::vector<unsigned short> corners, cells;
    for (int row = 0; row <= rows; ++row) {
        for (int column = 0; column <= columns; ++column) {
            // Corners are stored as grains from the lower left: 12.34 becomes 1234. Sixteen bits
            // carry a map up to 655.35 wide or high.
            corners.push_back(static_cast<unsigned short>(std::lround((at(xs, column) - xs.front()) / kGrain)));
            corners.push_back(0);
            corners.push_back(static_cast<unsigned short>(std::lround((at(ys, row) - ys.front()) / kGrain)));
        }
    }
    constexpr unsigned short border = 0xffff;
    // Goes through the cells in the same order as the numbering above. That makes a cell's number
    // its place among the polygons, which is how neighbours refer to it.
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (number(column, row) < 0) continue;
            const int corner = row * (columns + 1) + column;
            // From the lower left by way of the upper left around the cell. With three columns,
            // the second cell of the first row has the corners 1, 5, 6 and 2. SetHostile relies on
            // the first and third lying opposite each other.
            for (const int place : {corner, corner + columns + 1, corner + columns + 2, corner + 1})
                cells.push_back(static_cast<unsigned short>(place));
            // Neighbours follow the edges between those corners: left, above, right, below.
            // Changing one order without the other would join the wrong cells.
            for (const int next :
                 {number(column - 1, row), number(column, row + 1), number(column + 1, row), number(column, row - 1)})
                cells.push_back(next < 0 ? border : static_cast<unsigned short>(next));
        }
    }
    // Detour's default filter passes over polygons without any flag, so each gets one.
    const std::vector<unsigned short> flags(static_cast<size_t>(count), 1);
    // All ground starts out friendly, so SetHostile has to be called again after a new Build.
    const std::vector<unsigned char> kinds(static_cast<size_t>(count), 0);

    dtNavMeshCreateParams params{};
    params.verts = corners.data();
    params.vertCount = static_cast<int>(corners.size() / 3);
    params.polys = cells.data();
    params.polyFlags = flags.data();
    params.polyAreas = kinds.data();
    params.polyCount = count;
    params.nvp = 4;
    params.bmin[0] = xs.front();
    params.bmin[2] = ys.front();
    params.bmax[0] = xs.back();
    params.bmax[1] = 1;
    params.bmax[2] = ys.back();
    params.walkableHeight = 2;
    // The size of a grain turns the stored counts back into distances on the map.
    params.cs = params.ch = kGrain;
    params.buildBvTree = true;
    unsigned char* data = nullptr;
    int size = 0;
    ways_ = std::make_unique<Ways>();
    // Each call needs the result of the one before. With DT_TILE_FREE_DATA the mesh takes over the
    // data and frees it.
    if (!dtCreateNavMeshData(&params, &data, &size) ||
        dtStatusFailed(ways_->mesh->init(data, size, DT_TILE_FREE_DATA)) ||
        dtStatusFailed(ways_->query->init(ways_->mesh.get(), 2048)) ||
        !ways_->crowd->init(kMostWalkers, kUsual, ways_->mesh.get()))
        throw std::runtime_error("the ways of a map can't be worked out");
    // Crossing 4 of hostile ground counts as 12, so a careful walker prefers a detour of 10 but
    // not one of 14.
    ways_->crowd->getEditableFilter(kCareful)->setAreaCost(kHostile, 3);
}

void Walk::SetHostile(const engine::Rect& land, bool hostile) {
    const dtNavMesh& mesh = *ways_->mesh;
    // Build makes the mesh from a single tile, so this one holds all cells.
    const dtMeshTile& tile = *mesh.getTile(0);
    for (int i = 0; i < tile.header->polyCount; ++i) {
        const dtPoly& cell = tile.polys[i];
        // Inside Walk the bare name Place would find the member function, hence the maze:: in
        // front. A cell changes when its middle lies in the land.
        const Vec2 middle =
            (maze::Place(&tile.verts[3 * cell.verts[0]]) + maze::Place(&tile.verts[3 * cell.verts[2]])) * 0.5f;
        if (land.Contains(middle))
            ways_->mesh->setPolyArea(mesh.getPolyRefBase(&tile) | static_cast<dtPolyRef>(i),
                                     hostile ? kHostile : kFriendly);
    }
}

void Walk::Place(Walker& walker, Vec2 at) {
    if (walker.walk_) Remove(walker);
    if (!ways_) return;
    at = Nearest(at, 5).value_or(at);
    const auto point = Point(at);
    dtCrowdAgentParams params{};
    params.radius = walker.radius;
    params.height = 2;
    params.maxAcceleration = 40;
    params.maxSpeed = walker.speed;
    params.collisionQueryRange = kSight;
    params.pathOptimizationRange = 12;
    params.separationWeight = 1;
    params.updateFlags = kSteps;
    // Gives -1 when the crowd is full. He is then still listed, but Step passes him over.
    walker.agent_ = ways_->crowd->addAgent(point.data(), &params);
    walker.position_ = at;
    walker.velocity_ = {};
    // Makes the next Ask request a way even if the destination is the same as before.
    walker.walking_ = false;
    walker.walk_ = this;
    walkers_.push_back(&walker);
}

void Walk::Remove(Walker& walker) {
    if (walker.agent_ >= 0) ways_->crowd->removeAgent(walker.agent_);
    walker.agent_ = -1;
    walker.walk_ = nullptr;
    std::erase(walkers_, &walker);
}

// A way is asked for anew only when its end has moved by more than a small part of what is left of it.
void Walk::Ask(Walker& walker) {
    dtCrowd& crowd = *ways_->crowd;
    const float left = (walker.destination - walker.position_).Length();
    // Whoever has arrived or can't move gives up his way, once; walking_ keeps later ticks from
    // repeating it.
    if (walker.speed <= 0 || left <= std::max(walker.stoppingDistance, kGrain)) {
        if (walker.walking_) crowd.resetMoveTarget(walker.agent_);
        walker.walking_ = false;
        return;
    }
    // With 10 left, the destination may shift by 1 before a new way is requested; with 30 left by
    // 2, not by 3.
    if (walker.walking_ && (walker.destination - walker.asked_).Length() <= std::min(left * 0.1f, 2.0f)) return;
    float nearest[3];
    const dtPolyRef end = ways_->Find(walker.destination, 50, nearest);
    // Without ground within 50 he keeps the way he has, and the next tick tries again.
    if (!end) return;
    crowd.requestMoveTarget(walker.agent_, end, nearest);
    // Remembers the wish, not the point found on the ground, since the test above compares it with
    // the destination.
    walker.asked_ = walker.destination;
    walker.walking_ = true;
}

void Walk::Step(float seconds) {
    if (!ways_) return;
    dtCrowd& crowd = *ways_->crowd;
    float widest = 0;
    for (const Walker* walker : walkers_) widest = std::max(widest, walker->radius);
    for (Walker* walker : walkers_) {
        if (!walker->enabled) {
            // He stays listed but gives up his agent, so the crowd no longer sees him. Only Place
            // gives him a new one.
            if (walker->agent_ >= 0) crowd.removeAgent(walker->agent_);
            walker->agent_ = -1;
            walker->velocity_ = {};
            continue;
        }
        if (walker->agent_ < 0) continue;
        dtCrowdAgent& agent = *crowd.getEditableAgent(walker->agent_);
        agent.params.radius = walker->radius;
        agent.params.maxSpeed = walker->speed;
        agent.params.queryFilterType = walker->careful ? kCareful : kAnybody;
        // Nobody stands in the way of the first: they go straight, and push aside whom they meet. Looking for a way
        // around others is most of the work in a large fight, so who stands is spared it: he notices only a touch.
        const bool goes = walker->speed > 0;
        const int avoids = walker->avoidancePriority > 1 ? DT_CROWD_OBSTACLE_AVOIDANCE : 0;
        const int together = kSteps | avoids, alone = kSteps & ~DT_CROWD_SEPARATION;
        agent.params.updateFlags = static_cast<unsigned char>(!goes ? 0 : walker->alone ? alone : together);
        // Whoever stands notices others as far as his own radius plus the widest one, which is
        // just where two bodies touch.
        agent.params.collisionQueryRange = goes ? kSight : walker->radius + widest;
        Ask(*walker);
    }
    crowd.update(seconds, nullptr);
    for (Walker* walker : walkers_) {
        if (walker->agent_ < 0) continue;
        dtCrowdAgent& agent = *crowd.getEditableAgent(walker->agent_);
        // The update also pushes apart bodies that overlap. Putting him back where he stood undoes
        // that, and has to come before his position is read.
        if (walker->heavy && walker->speed <= 0) std::ranges::copy(Point(walker->position_), agent.npos);
        walker->position_ = maze::Place(agent.npos);
        walker->velocity_ = maze::Place(agent.vel);
    }
}

std::optional<Vec2> Walk::Nearest(Vec2 at, float within) const {
    float nearest[3];
    if (!ways_ || !ways_->Find(at, within, nearest)) return std::nullopt;
    const Vec2 place = maze::Place(nearest);
    // The box of Find reaches farther at its corners: with 5 it can find ground 7 away, which is
    // refused here.
    if ((place - at).Length() > within) return std::nullopt;
    return place;
}

std::optional<Vec2> Walk::ReachableEnd(Vec2 from, Vec2 to) const {
    if (!ways_) return std::nullopt;
    float start[3], end[3];
    const dtPolyRef first = ways_->Find(from, 1, start), last = ways_->Find(to, 50, end);
    if (!first || !last) return std::nullopt;
    constexpr int longest = 512;
    dtPolyRef way[longest];
    int count = 0;
    // If the end can't be reached, Detour gives the way to the polygon nearest to it. The last
    // polygon then isn't the wanted one, and the closest point on it is the answer. The same
    // happens to a way of more than 512 polygons.
    ways_->query->findPath(first, last, start, end, &ways_->anywhere, way, &count, longest);
    if (count == 0) return std::nullopt;
    if (way[count - 1] == last) return maze::Place(end);
    float nearest[3];
    ways_->query->closestPointOnPoly(way[count - 1], end, nearest, nullptr);
    return maze::Place(nearest);
}

}  // namespace maze
