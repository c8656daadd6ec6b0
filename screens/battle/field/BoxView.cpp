/*
 * Shows a chest and the things flying out of it, following the box of the rules frame by frame.
 * Create sets up the chest, its twinkle and the countdown; Update reads the box and removes the
 * whole object once the box is gone. Pictures for drops are made when first needed and then
 * reused.
 */
#include "screens/battle/field/BoxView.h"

#include <cmath>

#include "battle/maze/buildings/BuildC.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Paint.h"

using namespace engine;
using maze::TreasureBox;

void BoxView::Create(TreasureBox& box, SceneObject& parent) {
    SceneObject& object = SceneObject::Create("box", &parent);
    object.transform().SetLocalPosition({box.position.x, box.position.y, 0});
    auto& view = object.Add<BoxView>();
    view.box_ = box;
    view.picture_ = field::Picture("Buildings[chest]", object, {});
    view.picture_->Owner().Add<DepthGroup>().sortingOrder = field::kStanding;
    view.picture_->flipX = !box.facesRight;
    auto& shine = SceneObject::Create("shine", &view.picture_->Owner()).Add<ParticleEffect>();
    shine.pixelsPerUnit = field::kArt;
    shine.SetEffect("twinkle");
    shine.transform().SetLocalPosition({0, 1.4f, 0});
    view.countdown_ = Countdown::Create(object);
}

void BoxView::Update() {
    if (!box_) {
        Owner().Destroy();
        return;
    }
    const TreasureBox& box = *box_;
    // Without an animation name the chest is hidden, and its twinkle with it. The drops hang on
    // the owner instead, so they can still be seen.
    picture_->Owner().SetActive(!box.AnimName.empty());
    picture_->sprite = Assets::Current().Sprite(box.AnimName == "open" ? "Buildings[chestOpen]" : "Buildings[chest]");
    // It rattles while somebody is at it.
    const auto time = static_cast<float>(World::Current().clock.Time());
    // Five degrees to either side, a little over five times a second; upright again when nobody
    // opens it.
    picture_->transform().SetLocalEuler({0, 0, box.isInOpening ? 5 * std::sin(time * 34) : 0});
    countdown_->Show(box.isInOpening ? maze::BuildC::CountTo(box.OpenPassTime, box.OpenNeedTime) : std::nullopt,
                     {0, 3});

    while (drops_.size() < box.drops.size()) {
        auto& drop = field::Picture(box.drops[drops_.size()].icon, Owner(), {}, field::kNumbers);
        drop.size = {1.5f, 1.5f};
        const int type = box.drops[drops_.size()].type;
        auto& glow = SceneObject::Create("glow", &drop.Owner()).Add<ParticleEffect>();
        glow.pixelsPerUnit = field::kArt;
        glow.sortingOrder = field::kInFlight;
        glow.SetEffect(type == TreasureBox::ore ? "kuangEff" : type == TreasureBox::experience ? "expEff" : "otherEff");
        drops_.emplace_back(drop);
    }
    for (size_t i = 0; i < drops_.size(); ++i) {
        // The list of pictures never shrinks: those beyond the present drops are switched off and
        // wait for later ones.
        drops_[i]->Owner().SetActive(i < box.drops.size());
        if (i >= box.drops.size()) continue;
        drops_[i]->sprite = Assets::Current().Sprite(box.drops[i].icon);
        // Drops are placed on the map, their pictures relative to the box.
        const Vec2 at = box.drops[i].at - box.position;
        drops_[i]->transform().SetLocalPosition({at.x, at.y + 0.8f, 0});
    }
}
