#include "screens/battle/field/BuildView.h"

#include <algorithm>

#include "battle/maze/field/AreaC.h"
#include "engine/render/DepthGroup.h"
#include "screens/battle/field/Paint.h"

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
        case BuildType::Base: return "BaseCity";
        case BuildType::Farm: return "Farm";
        case BuildType::Factory: return "Factory";
        case BuildType::Train: return "Train";
        case BuildType::JianTower: return "JianTower";
        case BuildType::Hospital: return "Hospital";
        case BuildType::ThunderTower: return "Tower_Thunder";
        case BuildType::VampireTower: return "Tower_Vampire";
        case BuildType::ShieldTower: return "Tower_Shield";
        case BuildType::SpiritTower: return "Tower_Spirit";
        case BuildType::ReliveTower: return "Tower_Relive";
        case BuildType::JuRenTower: return "Tower_JuRen";
        case BuildType::FenLieTower: return "Tower_FenLie";
        case BuildType::MoFaTower: return "Tower_MoFa";
        case BuildType::CritTower: return "Tower_Crit";
        case BuildType::MirrorTower: return "Tower_Mirror";
        case BuildType::Mineral: return "MineralBuild";
        case BuildType::Fortress: return "FortressCity";
        case BuildType::MonsterFactory: return "MonsterFactory";
        case BuildType::FruitTree: return "FruitTree";
        case BuildType::GoldMineral: return "GoldMineral";
        case BuildType::Wall:
        case BuildType::None: break;
    }
    return "";
}

SceneObject& Standing(const char* name, Vec2 at, SceneObject& parent) {
    SceneObject& object = SceneObject::Create(name, &parent);
    object.transform().SetLocalPosition({at.x, at.y, 0});
    object.Add<DepthGroup>().sortingOrder = field::kStanding;
    return object;
}

}  // namespace

BuildView& BuildView::Create(BuildC& build, SceneObject& parent) {
    SceneObject& object = Standing("build", build.position, parent);
    auto& view = object.Add<BuildView>();
    view.build_ = &build;
    view.picture_ = Picture("Buildings[normalBuildPoint]", object, {});
    view.bar_ = object.Add<LifeBar>();
    view.bar_->width = 3;
    view.Update();
    return view;
}

std::string BuildView::Look() const {
    const std::string name = NameOf(build_->Type);
    switch (build_->Type) {
        case BuildType::Base:
        case BuildType::MonsterFactory: return name;
        case BuildType::Fortress:
            return name + (build_->team == BattleTeam::BlueTeam ? "" : build_->team == BattleTeam::RedTeam ? "Enemy" : "Neutral");
        case BuildType::FruitTree:
        case BuildType::GoldMineral: return name + (build_->AnimName.empty() ? "1" : build_->AnimName.substr(4));
        default: return name + std::to_string(std::clamp(build_->Level, 1, 3));
    }
}

Rect BuildView::Area() const {
    Rect area = picture_->LocalArea();
    area.x += build_->position.x;
    area.y += build_->position.y;
    return area;
}

void BuildView::Update() {
    if (!build_) {
        Owner().Destroy();
        return;
    }
    picture_->Owner().SetActive(build_->ownedAreaC.IsUnlock && build_->Type != BuildType::Wall);
    if (build_->Type == BuildType::Wall) return;
    if (const std::string look = Look(); look != look_) {
        look_ = look;
        picture_->sprite = Assets::Current().Sprite("Buildings[" + look + "]");
    }
    bar_->color = field::ColorOf(build_->team);
    bar_->offset = {0, picture_->LocalArea().Top() + 0.2f};
    bar_->Show(build_->HpMax > 0 ? build_->CurHp / build_->HpMax : 1);
    bar_->shown = build_->ownedAreaC.IsUnlock && !build_->isBroke && build_->CurHp < build_->HpMax;
}

SlotView& SlotView::Create(EmptyBuildC& slot, SceneObject& parent) {
    SceneObject& object = SceneObject::Create("slot", &parent);
    object.transform().SetLocalPosition({slot.position.x, slot.position.y, 0});
    auto& view = object.Add<SlotView>();
    view.slot_ = &slot;
    view.empty_ = Picture("Buildings[normalBuildPoint]", object, {}, field::kGround);
    view.rising_ = Picture("Buildings[scaffold]", object, {}, 0);
    view.rising_->Owner().Add<DepthGroup>().sortingOrder = field::kStanding;
    view.Update();
    return view;
}

Rect SlotView::Area() const {
    Rect area = empty_->LocalArea();
    area.x += slot_->position.x;
    area.y += slot_->position.y;
    return area;
}

void SlotView::Update() {
    if (!slot_) {
        Owner().Destroy();
        return;
    }
    empty_->Owner().SetActive(slot_->Empty());
    rising_->Owner().SetActive(slot_->rising != nullptr);
}
