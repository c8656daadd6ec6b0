#include "screens/battle/field/HeroMarks.h"

#include "engine/render/Camera.h"
#include "engine/render/DepthGroup.h"
#include "engine/render/Painter.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/common/Paint.h"

using namespace engine;

HeroMarks& HeroMarks::Create(maze::HeroUnitC& hero, SceneObject& parent) {
    auto& marks = SceneObject::Create("marks", &parent).Add<HeroMarks>();
    marks.sortingOrder = field::kMarks;
    marks.hero_ = hero;
    marks.way_ = SceneObject::Create("way", &marks.Owner()).Add<WayMarks>();
    marks.way_->sortingOrder = field::kMarks;
    marks.way_->Owner().SetActive(false);
    marks.flag_ = field::Picture("Buildings[flagBlue]", marks.Owner(), {}).Owner();
    marks.flag_->Add<DepthGroup>().sortingOrder = field::kStanding;
    marks.flag_->SetActive(false);
    return marks;
}

void HeroMarks::Update() {
    if (!hero_) {
        Owner().Destroy();
        return;
    }
    const bool held = hero_->isDragging;
    if (held) {
        const Vec3 ground = Camera::Main()->ScreenToWorld(EventSystem::Current().Position(), 0);
        end_ = ground.XY();
    } else {
        end_ = hero_->moveEndWorldPos();
    }
    way_->Owner().SetActive(held);
    way_->from = hero_->position;
    way_->to = end_;
    flag_->SetActive(!hero_->Dead() && hero_->isDragPro && (end_ - hero_->position).Length() > 1);
    flag_->transform().SetLocalPosition({end_.x, end_.y, 0});
}

void HeroMarks::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (!hero_ || !hero_->isDragging) return;
    const maze::HeroUnitC& hero = *hero_;
    const auto circle = [&](const SpritePtr& sprite, float radius, Color color) {
        const Rect area{hero.position.x - radius, hero.position.y - radius, 2 * radius, 2 * radius};
        painter.Draw(place, area, *sprite, {color.WithAlpha(color.a * alpha)});
    };
    circle(reach_, hero.statusC.Reach(hero.AttackRange), Color::Hex(0xffe27a, 0.8f));
    circle(sight_, hero.WarnRange, {1, 1, 1, 0.55f});
}
