/*
 * Shows buildings and the slots where they can be put up. Both views are made by their Create,
 * which calls Update once so that the first frame is already right, and afterwards they read the
 * state of the rules every frame. Look turns type, side, level and condition into the name of a
 * picture; the size of that picture then decides where plinth, life bar and countdown go. Either
 * view destroys its object when what it shows is gone.
 */
#include "screens/battle/field/BuildView.h"

#include <algorithm>

#include "battle/maze/buildings/WallBuildC.h"
#include "battle/maze/field/AreaC.h"
#include "engine/render/DepthGroup.h"
#include "screens/battle/common/Paint.h"
#include "screens/battle/field/Sides.h"

using namespace engine;
using field::Picture;
using maze::BattleTeam;
using maze::BuildC;
using maze::BuildType;
using maze::EmptyBuildC;

namespace {

// The names of the pictures; most have three, one for each level.
const char* NameOf(BuildType type) {
    switch (type) {
        case BuildType::Base:
            return "BaseCity";
        case BuildType::Farm:
            return "Farm";
        case BuildType::Factory:
            return "Factory";
        case BuildType::Train:
            return "Train";
        case BuildType::JianTower:
            return "JianTower";
        case BuildType::Hospital:
            return "Hospital";
        case BuildType::ThunderTower:
            return "Tower_Thunder";
        case BuildType::VampireTower:
            return "Tower_Vampire";
        case BuildType::ShieldTower:
            return "Tower_Shield";
        case BuildType::SpiritTower:
            return "Tower_Spirit";
        case BuildType::ReliveTower:
            return "Tower_Relive";
        case BuildType::JuRenTower:
            return "Tower_JuRen";
        case BuildType::FenLieTower:
            return "Tower_FenLie";
        case BuildType::MoFaTower:
            return "Tower_MoFa";
        case BuildType::CritTower:
            return "Tower_Crit";
        case BuildType::MirrorTower:
            return "Tower_Mirror";
        case BuildType::Mineral:
            return "MineralBuild";
        case BuildType::Fortress:
            return "FortressCity";
        case BuildType::MonsterFactory:
            return "MonsterFactory";
        case BuildType::FruitTree:
            return "FruitTree";
        case BuildType::GoldMineral:
            return "GoldMineral";
        case BuildType::Wall:
        case BuildType::None:
            break;
    }
    // Walls have no name here because Look puts theirs together itself.
    return "";
}

// Those that others have, too, wear the colour of their side.
const char* RoofOf(BattleTeam team) {
    return team == BattleTeam::BlueTeam ? "" : team == BattleTeam::RedTeam ? "Enemy" : "Neutral";
}

SceneObject& Place(const char* name, Vec2 at, SceneObject& parent) {
    SceneObject& object = SceneObject::Create(name, &parent);
    object.transform().SetLocalPosition({at.x, at.y, 0});
    return object;
}

}  // namespace

BuildView& BuildView::Create(BuildC& build, SceneObject& parent) {
    SceneObject& object = Place("build", build.position, parent);
    auto& view = object.Add<BuildView>();
    view.build_ = &build;
    const bool wall = build.Type == BuildType::Wall;
    // Who stands beside its foot is not behind it.
    const float behind = wall ? 0 : 0.6f;
    // The group is moved up and its pictures down by the same 0.6, so they are drawn where they
    // belong while the group's own position lies behind the foot. Change both or neither.
    SceneObject& standing = Place("standing", {0, behind}, object);
    standing.Add<DepthGroup>().sortingOrder = field::kStanding;
    view.plinth_ = Picture("Field[plinth]", standing, {0, 0.1f - behind}, -1);
    view.picture_ = Picture("Buildings[normalBuildPoint]", standing, {0, -behind});
    view.rising_ = Picture("Buildings[scaffold]", standing, {0, -behind}, 1);
    view.bar_ = standing.Add<LifeBar>();
    view.bar_->width = 3;
    view.bar_->height = 0.3f;
    view.countdown_ = Countdown::Create(object);
    view.Update();
    return view;
}

std::string BuildView::Look() const {
    const std::string name = std::string("Buildings[") + NameOf(build_->Type);
    // There are pictures for levels 1 to 3 only: level 0 takes the first, level 5 the third.
    const std::string level = std::to_string(std::clamp(build_->Level, 1, 3));
    switch (build_->Type) {
        case BuildType::Base:
        case BuildType::MonsterFactory:
            return name + "]";
        case BuildType::Fortress:
            return name + RoofOf(build_->team) + "]";
        case BuildType::FruitTree:
        case BuildType::GoldMineral:
            // The stage is what follows the first four characters of the animation name, or 1
            // without a name. A name shorter than four characters would make substr throw.
            return name + (build_->AnimName.empty() ? "1" : build_->AnimName.substr(4)) + "]";
        case BuildType::Wall: {
            // The cast relies on the type alone, so only a WallBuildC may call itself a Wall.
            const auto& wall = static_cast<const maze::WallBuildC&>(*build_);
            const bool across = wall.side == maze::Side::up || wall.side == maze::Side::down;
            const std::string look = across ? "Field[wallAcross" : "Field[wallUp";
            // Broken goes before open when a wall is both.
            return look + (wall.isBroke ? "Broken]" : wall.isInOpen ? "Open]" : "]");
        }
        case BuildType::JianTower:
            // Side comes before level: a red one of level 2 is JianTowerEnemy2.
            return name + RoofOf(build_->team) + level + "]";
        default:
            return name + level + "]";
    }
}

// The offsets of group and picture cancel out, so adding the building's position is enough.
Rect BuildView::Area() const {
    Rect area = picture_->LocalArea();
    area.x += build_->position.x;
    area.y += build_->position.y;
    return area;
}

bool BuildView::TakesTaps() const {
    return build_->Type != BuildType::Wall && !IsPile(build_->Type);
}

void BuildView::Update() {
    // The rules clear away what he sells in a pause only when time goes on.
    if (!build_ || build_->Gone()) {
        Owner().Destroy();
        return;
    }
    const BuildC& build = *build_;
    const bool wall = build.Type == BuildType::Wall, known = build.ownedAreaC.IsUnlock;
    // The parent is the standing group, so plinth, picture, scaffold and bar vanish together in a
    // locked area. The countdown hangs outside it and has to be told separately below.
    picture_->Owner().Parent()->SetActive(known);
    // The sprite is looked up only when its name changes.
    if (const std::string look = Look(); look != look_) {
        look_ = look;
        picture_->sprite = Assets::Current().Sprite(look);
    }
    // Taken after the sprite may have changed, since everything below is fitted to its size.
    const Rect area = picture_->LocalArea();
    plinth_->Owner().SetActive(!wall && !IsPile(build.Type));
    plinth_->color = field::ColorOf(build.team);
    const float wide = area.width * 1.12f;
    // A picture 5 wide gets a plinth of 5.6 by about 2.35.
    plinth_->size = {wide, wide * 0.42f};
    rising_->Owner().SetActive(build.isInUpdate);
    bar_->color = field::ColorOf(build.team);
    bar_->offset = {0, area.Top() - 0.4f};
    // Without a maximum the bar counts as full, which also avoids dividing by zero.
    bar_->Show(build.HpMax > 0 ? build.CurHp / build.HpMax : 1);
    // Hidden at full life, and on a broken building.
    bar_->shown = !build.isBroke && build.CurHp < build.HpMax;
    countdown_->Show(known ? build.CountsDown() : std::nullopt, {0, area.Top() + 0.3f});
}

SlotView& SlotView::Create(EmptyBuildC& slot, SceneObject& parent) {
    SceneObject& object = Place("slot", slot.position, parent);
    auto& view = object.Add<SlotView>();
    view.slot_ = &slot;
    view.empty_ = Picture("Buildings[normalBuildPoint]", object, {}, field::kGround);
    view.rising_ = Picture("Buildings[scaffold]", object, {}, 0);
    view.rising_->Owner().Add<DepthGroup>().sortingOrder = field::kStanding;
    view.countdown_ = Countdown::Create(object);
    view.Update();
    return view;
}

// An empty slot shows its marker, a rising one the scaffold with the time left. When it is
// neither, nothing of it is seen.
void SlotView::Update() {
    if (!slot_) {
        Owner().Destroy();
        return;
    }
    const EmptyBuildC& slot = *slot_;
    empty_->Owner().SetActive(slot.Empty());
    rising_->Owner().SetActive(slot.rising != nullptr);
    countdown_->Show(slot.rising ? BuildC::CountTo(slot.buildPassTime, slot.buildNeedTime) : std::nullopt, {0, 2.6f});
}
