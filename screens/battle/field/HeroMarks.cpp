#include "screens/battle/field/HeroMarks.h"

#include <cmath>

#include "engine/render/Camera.h"
#include "engine/render/DepthGroup.h"
#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/common/Paint.h"

using namespace engine;

HeroMarks& HeroMarks::Create(maze::HeroUnitC& hero, SceneObject& parent) {
    auto& marks = SceneObject::Create("marks", &parent).Add<HeroMarks>();
    marks.sortingOrder = field::kMarks;
    marks.hero_ = hero;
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

    // Arrows that run along the way.
    constexpr float apart = 1.4f, pace = 3;
    const Vec2 way = end_ - hero.position;
    const float length = way.Length();
    if (length < apart) return;
    const Vec2 ahead = way * (1 / length);
    const float begin = std::fmod(static_cast<float>(World::Current().clock.UnscaledTime()) * pace, apart);
    for (float far = begin + 0.8f; far < length; far += apart) {
        constexpr float size = 0.022f;
        const Vec2 x = ahead * size, y{-x.y, x.x};
        const Affine2 here = place * Affine2{x, y, hero.position + ahead * far};
        painter.Draw(here, step_->Area(), *step_, {Color::Hex(0xfff0a8, 0.9f * alpha)});
    }
}
