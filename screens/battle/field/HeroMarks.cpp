/*
 * Shows a hero's orders on the map: circles around him and a way while he is held, a flag at his
 * goal. Create makes way and flag as hidden children; Update then settles one end point a frame
 * and places both by it, while Draw adds the circles straight from the hero's values.
 */
#include "screens/battle/field/HeroMarks.h"

#include "engine/render/DepthGroup.h"
#include "engine/render/Painter.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/common/Paint.h"
#include "screens/battle/field/FieldView.h"

using namespace engine;

HeroMarks& HeroMarks::Create(PieceView& hero, SceneObject& parent) {
    auto& marks = SceneObject::Create("marks", &parent).Add<HeroMarks>();
    marks.sortingOrder = field::kMarks;
    marks.piece_ = hero;
    marks.hero_ = static_cast<maze::HeroUnitC*>(hero.Unit().Get());
    marks.way_ = SceneObject::Create("way", &marks.Owner()).Add<WayMarks>();
    marks.way_->sortingOrder = field::kMarks;
    marks.way_->Owner().SetActive(false);
    marks.flag_ = field::Picture("Buildings[flagBlue]", marks.Owner(), {}).Owner();
    marks.flag_->Add<DepthGroup>().sortingOrder = field::kStanding;
    marks.flag_->SetActive(false);
    return marks;
}

void HeroMarks::Update() {
    // Has to come first, since all below reads the hero; the way and the flag hang under this
    // owner.
    if (!hero_) {
        Owner().Destroy();
        return;
    }
    const bool held = hero_->isDragging;
    const auto& touches = EventSystem::Current().Touches();
    const auto finger = touches.find(piece_->pulledBy);
    // GoalAt also decides where Drop sends him, so the way ends at the same goal. If he is held
    // but his finger is not among the touches, the last end stays.
    if (!held)
        end_ = hero_->moveEndWorldPos();
    else if (finger != touches.end())
        end_ = MazeBattle::Instance().Field().GoalAt(finger->second.position);
    way_->Owner().SetActive(held);
    way_->from = piece_->Place();
    way_->to = end_;
    // Strictly more than 1 away: for a goal at exactly 1 no flag stands.
    flag_->SetActive(!hero_->Dead() && hero_->isDragPro && (end_ - hero_->position).Length() > 1);
    flag_->transform().SetLocalPosition({end_.x, end_.y, 0});
}

void HeroMarks::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (!hero_ || !hero_->isDragging) return;
    const maze::HeroUnitC& hero = *hero_;
    const Vec2 at = piece_->Place();
    const auto circle = [&](const SpritePtr& sprite, float radius, Color color) {
        const Rect area{at.x - radius, at.y - radius, 2 * radius, 2 * radius};
        painter.Draw(place, area, *sprite, {color.WithAlpha(color.a * alpha)});
    };
    circle(reach_, hero.statusC.Reach(hero.AttackRange), Color::Hex(0xffe27a, 0.8f));
    circle(sight_, hero.WarnRange, {1, 1, 1, 0.55f});
}
