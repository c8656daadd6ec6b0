/*
 * Draws one area from what the rules know of it. Create keeps the area and has Build lay
 * everything out once: land, plants, wisps, fog, clouds, bridges and the place for the sign. From
 * then on Update only switches these parts, colours the rim and moves clouds and trees. Land and
 * fog take turns by IsUnlock, and cleared_ is the progress of the clouds' parting, from 0 to 1.
 * The scattered things come from dice seeded with the area's id, so nothing about them needs to be
 * stored.
 */
#include "screens/battle/field/AreaView.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <random>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Paint.h"
#include "screens/battle/common/Slab.h"
#include "screens/battle/field/Sides.h"

using namespace engine;
using field::Picture;
using maze::AreaC;

namespace {

// How far the land goes beyond where pieces can stand.
constexpr float shore = 1;
constexpr Rect face{maze::kLand.x - shore, maze::kLand.y - shore, maze::kLand.width + 2 * shore,
                    maze::kLand.height + 2 * shore};

struct Growth {
    const char* resource;
    std::initializer_list<const char*> tall, small;
};
// A kind that is named twice is drawn twice as often: of the tall ones on grass, two in three are
// trees. The first entry also serves any resource that isn't listed.
const Growth growths[] = {
    {"Grass", {"tree", "pine", "tree"}, {"flower", "tulip", "sunflower", "tuft"}},
    {"Forest", {"pine", "pine", "tree"}, {"mushroom", "tuft", "log", "flower"}},
    {"Sand", {"palm", "cactus", "palm"}, {"rock", "bones", "cactus"}},
    {"Snow", {"pine", "snowman", "pine"}, {"ice", "rock"}},
    {"Lava", {"volcano", "rock"}, {"bones", "campfire", "rock"}},
    {"Swamp", {"log", "tree"}, {"mushroom", "mushroom", "tuft"}},
    {"Stone", {"rock", "temple", "pine"}, {"rock", "tuft"}},
    {"Fog", {"grave", "pine"}, {"bones", "rock"}},
};

// In the upper corner on this side: -1 is left, 1 right.
bool InCorner(Vec2 at, float side) {
    // Measured from the middle of the area. Multiplying by the side lets one test do for both: x =
    // -10 on side -1 gives 10, which is beyond 9.
    return at.x * side > 9 && at.y > 10;
}

// The sign stands on the left, unless something can be built there.
float SignSide(const AreaC& area) {
    const auto onLeft = [&](Vec2 point) { return InCorner(point - area.position, -1); };
    return std::ranges::any_of(area.buildPointList, onLeft) ? 1 : -1;
}

}  // namespace

AreaView& AreaView::Create(AreaC& area, SceneObject& parent) {
    SceneObject& object = SceneObject::Create("area", &parent);
    object.transform().SetLocalPosition({area.position.x, area.position.y, 0});
    auto& view = object.Add<AreaView>();
    view.area_ = &area;
    view.Build();
    return view;
}

// What is hung on land_ vanishes with it while the area is locked. The closing Update sets colours
// and visibility before the first frame.
void AreaView::Build() {
    land_ = SceneObject::Create("land", &Owner());
    field::LaySlab(*land_, area_->AreaDb.Resource, face);
    rim_ = Picture("Ground[frame]", *land_, {}, field::kGround);
    rim_->pixelsPerUnit = field::kSlabArt;
    // Half a unit less than the slab in each direction, so the frame runs a quarter of a unit
    // inside its edge.
    rim_->size = {face.width - 0.5f, face.height - 0.5f};
    LaySquares(*land_);
    Grow(*land_);
    FloatInFront(*land_);
    clouds_ = SceneObject::Create("clouds", &Owner());
    fog_ = SceneObject::Create("fog", &Owner());
    field::LaySlab(*fog_, "Fog", face);
    Cover(*clouds_);
    BuildRoads();
    sign_ = SceneObject::Create("sign", &Owner());
    sign_->transform().SetLocalPosition({SignSide(*area_) * (maze::kLand.Right() - 7), maze::kLand.Top() - 2.4f, 0});
    Update();
}

void AreaView::LaySquares(SceneObject& land) {
    // White ones can't be seen on snow and sand.
    const std::string& resource = area_->AreaDb.Resource;
    const Color color = resource == "Snow"   ? Color::Hex(0x5a86b8, 0.12f)
                        : resource == "Sand" ? Color::Hex(0xb0763a, 0.1f)
                                             : Color{1, 1, 1, 0.09f};
    constexpr int across = 8;
    constexpr float width = maze::kLand.width / across, height = maze::kLand.height / across;
    for (int i = 0; i < across * across; ++i) {
        const int column = i % across, row = i / across;
        // Only squares with an even sum are drawn, 32 of the 64; the bare slab makes the others.
        // For i = 9 both column and row are 1, so it is drawn; for i = 8 they are 0 and 1, so it
        // isn't.
        if ((column + row) % 2) continue;
        const Vec2 at{maze::kLand.x + (static_cast<float>(column) + 0.5f) * width,
                      maze::kLand.y + (static_cast<float>(row) + 0.5f) * height};
        auto& square = Picture("Ground[square]", land, at, field::kGround);
        square.size = {width, height};
        square.color = color;
    }
}

// Throws dice for 26 tall and 14 small plants and drops those that land on a bad spot, so fewer
// may stand there. One sequence of dice serves places, sizes, kinds and flips: one more throw
// anywhere changes everything that is planted after it.
void AreaView::Grow(SceneObject& land) {
    const Growth* growth = growths;
    for (const Growth& one : growths) {
        if (area_->AreaDb.Resource == one.resource) growth = &one;
    }
    // The same id and decoration always give the same seed: 2 and 1 give 14 + 131 + 1 = 146.
    std::minstd_rand dice(static_cast<uint32_t>(area_->AreaId * 7 + area_->decoration * 131 + 1));
    const auto roll = [&](float low, float high) {
        return Lerp(low, high, static_cast<float>(dice() % 10000) / 10000);
    };
    // Keeps clear the ends of the roads at all four edges, the corner of the sign, and a circle of
    // the given room around each building point. The spot is measured from the middle of the area
    // but building points from that of the map, hence the subtraction.
    const auto free = [&](Vec2 at, float room) {
        if (std::abs(at.x) < maze::kRoadWidth / 2 + 1 && std::abs(at.y) > 8) return false;
        if (std::abs(at.y) < maze::kRoadWidth / 2 + 1 && std::abs(at.x) > 12) return false;
        if (InCorner(at, SignSide(*area_))) return false;
        for (const Vec2 point : area_->buildPointList) {
            if ((point - area_->position - at).Length() < room) return false;
        }
        return true;
    };
    const auto plant = [&](const auto& kinds, Vec2 at, float scale) {
        const char* kind = *(kinds.begin() + dice() % kinds.size());
        auto& plant = Picture(std::string("Ground[") + kind + "]", land, at);
        plant.transform().SetLocalScale({scale, scale, 1});
        plant.flipX = dice() % 2;
        plant.Owner().Add<DepthGroup>().sortingOrder = field::kStanding;
        // Only these four kinds can be felled. Their place is kept as a position on the map,
        // because Fell compares it with those of units.
        for (const std::string_view tree : {"tree", "pine", "palm", "cactus"}) {
            if (tree == kind) trees_.push_back({&plant.transform(), area_->position + at});
        }
    };
    // Tall ones stand along the edges, where they hide nobody.
    for (int i = 0; i < 26; ++i) {
        // Two in three go to the upper or lower edge, the rest to the sides; odd numbers go up or
        // right, even ones down or left. So 1 stands above, 2 below, 3 on the right and 6 on the
        // left.
        const bool row = i % 3 != 0;
        const Vec2 at = row ? Vec2{roll(-19.5f, 19.5f), i % 2 ? roll(13, 15.5f) : roll(-15.2f, -14)}
                            : Vec2{(i % 2 ? 1.0f : -1.0f) * roll(17.5f, 20), roll(-14, 14)};
        if (free(at, 4.5f)) plant(growth->tall, at, roll(0.85f, 1.35f));
    }
    for (int i = 0; i < 14; ++i) {
        const Vec2 at{roll(-18, 18), roll(-13, 13)};
        if (free(at, 3.5f)) plant(growth->small, at, roll(0.28f, 0.42f));
    }
}

// Three wisps at the cliff, so that the land floats.
void AreaView::FloatInFront(SceneObject& land) {
    std::minstd_rand dice(static_cast<uint32_t>(area_->AreaId) * 31 + 5);
    std::array places{-18.5f, -13.0f, -7.5f, 7.5f, 13.0f, 18.5f};  // the bridge is between them
    // Taking the first three after shuffling gives three different places without having to check
    // for repeats.
    std::shuffle(places.begin(), places.end(), dice);
    constexpr size_t shown = 3;
    for (size_t i = 0; i < shown; ++i) {
        auto& cloud = Picture("Ground[cloudCover]", land, {places[i], face.y - 1.9f}, field::kRoads);
        const float scale = 0.45f + 0.08f * static_cast<float>(i);
        cloud.transform().SetLocalScale({scale, scale, 1});
        cloud.flipX = i % 2;
        cloud.color.a = 0.75f;
    }
}

// Lays five rows of five over the land, each a little off its grid point. Odd rows stand four
// units further right than even ones, so that gaps don't line up. veil_ must be filled row by row,
// since Drift tells the column from the index.
void AreaView::Cover(SceneObject& clouds) {
    std::minstd_rand dice(static_cast<uint32_t>(area_->AreaId) * 97);
    const auto roll = [&](float low, float high) {
        return Lerp(low, high, static_cast<float>(dice() % 10000) / 10000);
    };
    constexpr int across = 5, down = 5;
    for (int i = 0; i < across * down; ++i) {
        const int row = i / across;
        const Vec2 at{static_cast<float>(i % across) * 8.6f - 17 + (row % 2 ? 2.5f : -1.5f) + roll(-1.5f, 1.5f),
                      13 - static_cast<float>(row) * 6.6f + roll(-1, 1)};
        auto& cloud = Picture("Ground[cloudCover]", clouds, at, field::kClouds);
        const float scale = roll(1.5f, 2.2f), light = roll(0.86f, 1);
        cloud.transform().SetLocalScale({scale, scale, 1});
        cloud.flipX = dice() % 2;
        cloud.color = {light, light, 1, 0.96f};
        veil_.push_back({cloud, at});
    }
}

// Each bridge belongs to the area on its left or above it.
void AreaView::BuildRoads() {
    for (const int side : {maze::Side::right, maze::Side::down}) {
        if (!area_->RoadOpens[static_cast<size_t>(side)]) continue;
        const Rect road = maze::Road(side);
        const bool across = side == maze::Side::right;
        // Hung on the view itself and not on the land, so a bridge isn't switched off while its
        // area is locked.
        auto& bridge = Picture(across ? "Ground[roadAcross]" : "Ground[roadUp]", Owner(), road.Center(), field::kRoads);
        bridge.pixelsPerUnit = field::kSlabArt;
    }
}

void AreaView::Update() {
    const float seconds = World::Current().clock.DeltaTime();
    // Takes one second from the moment of unlocking. A locked area is held at 0, so its clouds are
    // whole when they begin to part.
    cleared_ = area_->IsUnlock ? std::min(cleared_ + seconds, 1.0f) : 0;
    land_->SetActive(area_->IsUnlock);
    rim_->color = field::ColorOf(area_->team).WithAlpha(0.85f);
    fog_->SetActive(!area_->IsUnlock);
    clouds_->SetActive(cleared_ < 1);
    if (area_->IsUnlock) Fell(seconds);
    if (cleared_ < 1) Drift();
}

void AreaView::Drift() {
    const auto time = static_cast<float>(World::Current().clock.Time());
    for (size_t i = 0; i < veil_.size(); ++i) {
        const auto own = static_cast<float>(i);
        // A slow swing of 0.4 to either side, plus the parting: the two left columns go left, the
        // other three right, up to nine units. Halfway, at 0.5, a cloud is 4.5 units away and its
        // alpha is 0.48. The 5 has to match the columns in Cover.
        const float way = std::sin(time * 0.5f + own) * 0.4f + (i % 5 < 2 ? -1.0f : 1.0f) * cleared_ * 9;
        veil_[i].picture->color.a = 0.96f * (1 - cleared_);
        // Reckoned from the resting place each time, so the swing can't add up to a drift.
        veil_[i].picture->transform().SetLocalPosition({veil_[i].at.x + way, veil_[i].at.y, 0});
    }
}

// An angle of 0 means standing. A big unit within reach only tips a tree to 1 degree; the second
// loop then brings it down, even if the unit has walked on. The remaining 85 degrees take about
// half a second.
void AreaView::Fell(float seconds) {
    constexpr float reach = 2, flat = 86, perSecond = 160;
    for (const maze::UnitC* unit : area_->battle.Units()) {
        if (!unit->statusC.daxingdanwei) continue;
        for (Tree& tree : trees_) {
            if (tree.fallen == 0 && (tree.at - unit->position).Length() <= reach) tree.fallen = 1;
        }
    }
    for (Tree& tree : trees_) {
        if (tree.fallen == 0 || tree.fallen == flat) continue;
        // Cut off at exactly flat, which is what lets the test above leave out trees that already
        // lie.
        tree.fallen = std::min(tree.fallen + perSecond * seconds, flat);
        tree.foot->SetLocalEuler({0, 0, tree.fallen});
    }
}
