#include "screens/battle/field/PieceView.h"

#include "engine/assets/Assets.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/field/Scale.h"

using namespace engine;
using maze::UnitC;

namespace {

constexpr float flashes = 0.16f;  // seconds
constexpr float knockedBack = 0.22f;

}  // namespace

PieceView& PieceView::Create(UnitC& unit, SceneObject& parent) {
    SceneObject& piece = SceneObject::CreateAsleep(unit.art, &parent);
    piece.Add<DepthGroup>().sortingOrder = field::kStanding;
    auto& puppet = SceneObject::Create("body", &piece).Add<Puppet>();
    puppet.SetPuppet(unit.art);
    puppet.pixelsPerUnit = field::kArt;
    auto& view = piece.Add<PieceView>();
    view.unit_ = &unit;
    view.puppet_ = puppet;
    view.bar_ = piece.Add<LifeBar>();
    view.Update();
    piece.SetActive(true);
    return view;
}

void PieceView::Struck(Vec2 from) {
    struck_ = 1;
    const Vec2 way = unit_ ? unit_->position - from : Vec2{};
    const float length = way.Length();
    knock_ = length > 0.01f ? way * (knockedBack / length) : Vec2{};
}

void PieceView::Play() {
    const UnitC& unit = *unit_;
    if (played_ == unit.animCount) return;
    const bool first = played_ < 0;
    played_ = unit.animCount;
    if (first && unit.AnimName == "run") {
        puppet_->Play("born").Then("run");
        return;
    }
    const bool loops = unit.AnimName == "idle" || unit.AnimName == "run";
    puppet_->Play(unit.AnimName, loops, unit.animSpeed);
}

void PieceView::ShowSide() {
    if (side_ == unit_->team) return;
    side_ = unit_->team;
    puppet_->SetBoneSprite("base", Assets::Current().Sprite(std::string("Pieces[disc") + field::NameOf(side_) + "]"));
    bar_->color = field::ColorOf(side_);
}

void PieceView::Update() {
    if (!unit_) {
        Owner().Destroy();
        return;
    }
    UnitC& unit = *unit_;
    const Vec2 at = glide_.At(unit);
    transform().SetLocalPosition({at.x, at.y, 0});
    puppet_->Owner().SetActive(unit.shown);
    Play();
    ShowSide();

    struck_ = std::max(struck_ - World::Current().clock.DeltaTime() / flashes, 0.0f);
    puppet_->white = struck_ * 0.75f;
    const Vec2 back = knock_ * struck_;
    puppet_->transform().SetLocalPosition({back.x, back.y, 0});
    const float scale = unit.modelScale;
    puppet_->transform().SetLocalScale({unit.facesRight ? scale : -scale, scale, 1});

    const maze::StatusC& status = unit.statusC;
    const auto full = static_cast<float>(std::max(status.totalHData.Hp + status.HuDunHp(), 1));
    bar_->Show(static_cast<float>(status.curHp) / full, static_cast<float>(status.HuDunHp()) / full);
    bar_->shown = unit.shown && !unit.Dead() && (unit.RealHero() || status.curHp < status.totalHData.Hp);
    bar_->width = unit.RealHero() ? 2 : 1.3f;
    bar_->offset = {0, 3.0f * scale};
}
