#include "screens/battle/field/AreaView.h"

#include <random>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/field/Paint.h"

using namespace engine;
using field::Picture;
using maze::AreaC;

namespace {

constexpr float slabArt = 26;
// How far the land goes beyond where pieces can stand.
constexpr float shore = 1;

struct Growth {
    const char* resource;
    std::initializer_list<const char*> tall, small;
};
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

}  // namespace

AreaView& AreaView::Create(AreaC& area, SceneObject& parent) {
    SceneObject& object = SceneObject::Create("area", &parent);
    object.transform().SetLocalPosition({area.position.x, area.position.y, 0});
    auto& view = object.Add<AreaView>();
    view.area_ = &area;
    view.Build();
    return view;
}

void AreaView::Build() {
    const Rect face{maze::kLand.x - shore, maze::kLand.y - shore, maze::kLand.width + 2 * shore, maze::kLand.height + 2 * shore};
    const auto slab = [&](const std::string& sprite, SceneObject& parent, int order) -> SpriteRenderer& {
        auto& land = Picture(sprite, parent, {}, order);
        land.pixelsPerUnit = slabArt;
        constexpr float side = 10 / slabArt, above = 8 / slabArt, below = 42 / slabArt;
        land.size = {face.width + 2 * side, face.height + above + below};
        land.transform().SetLocalPosition({0, (above - below) / 2, 0});
        return land;
    };
    land_ = SceneObject::Create("land", &Owner());
    slab("Ground[area" + area_->AreaDb.Resource + "]", *land_, field::kLand);
    Grow(*land_);
    clouds_ = SceneObject::Create("clouds", &Owner());
    slab("Ground[areaFog]", *clouds_, field::kLand);
    Cover(*clouds_);
    BuildRoads();
    Update();
}

void AreaView::Grow(SceneObject& land) {
    const Growth* growth = growths;
    for (const Growth& one : growths) {
        if (area_->AreaDb.Resource == one.resource) growth = &one;
    }
    std::minstd_rand dice(static_cast<uint32_t>(area_->AreaId * 7 + area_->decoration * 131 + 1));
    const auto roll = [&](float low, float high) {
        return Lerp(low, high, static_cast<float>(dice() % 10000) / 10000);
    };
    const auto free = [&](Vec2 at, float room) {
        if (std::abs(at.x) < maze::kRoadWidth / 2 + 1 && std::abs(at.y) > 8) return false;
        if (std::abs(at.y) < maze::kRoadWidth / 2 + 1 && std::abs(at.x) > 12) return false;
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
        for (const std::string_view tree : {"tree", "pine", "palm", "cactus"}) {
            if (tree == kind) trees_.push_back({&plant.transform(), area_->position + at});
        }
    };
    // Tall ones stand along the edges, where they hide nobody.
    for (int i = 0; i < 26; ++i) {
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

void AreaView::Cover(SceneObject& clouds) {
    std::minstd_rand dice(static_cast<uint32_t>(area_->AreaId));
    for (int i = 0; i < 12; ++i) {
        const Vec2 at{static_cast<float>(i % 4) * 11 - 16.5f, static_cast<float>(i / 4) * 10 - 10};
        auto& cloud = Picture("Ground[cloudCover]", clouds, at, field::kClouds);
        const float scale = 2 + static_cast<float>(dice() % 100) / 100;
        cloud.transform().SetLocalScale({scale, scale, 1});
    }
}

// Each bridge belongs to the area on its left or above it.
void AreaView::BuildRoads() {
    constexpr float overlap = 1.6f;
    for (const int side : {maze::Side::right, maze::Side::down}) {
        if (!area_->RoadOpens[static_cast<size_t>(side)]) continue;
        const Rect road = maze::Road(side);
        const bool across = side == maze::Side::right;
        auto& bridge = Picture(across ? "Ground[roadAcross]" : "Ground[roadUp]", Owner(), road.Center(), field::kRoads);
        bridge.pixelsPerUnit = 18;
        bridge.size = across ? Vec2{road.width + overlap, road.height} : Vec2{road.width, road.height + overlap};
    }
}

void AreaView::Update() {
    const float seconds = World::Current().clock.DeltaTime();
    cleared_ = area_->IsUnlock ? std::min(cleared_ + seconds, 1.0f) : 0;
    land_->SetActive(area_->IsUnlock);
    clouds_->SetActive(cleared_ < 1);
    if (area_->IsUnlock) Fell(seconds);
}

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
        tree.fallen = std::min(tree.fallen + perSecond * seconds, flat);
        tree.foot->SetLocalEuler({0, 0, tree.fallen});
    }
}
