#include "screens/battle/field/ObjectView.h"

#include <cmath>

#include "battle/maze/skills/BulletStatusC.h"
#include "engine/render/DepthGroup.h"
#include "screens/battle/field/Paint.h"

using namespace engine;
using maze::FieldObject;

void ObjectView::Create(FieldObject& thing, SceneObject& parent) {
    if (thing.art.empty()) return;
    SceneObject& object = SceneObject::Create(thing.art, &parent);
    auto& view = object.Add<ObjectView>();
    view.thing_ = &thing;
    if (dynamic_cast<maze::BulletStatusC*>(&thing)) {
        view.above_ = 1.1f;
        field::Picture("Effects[" + thing.art + "]", object, {}, field::kInFlight);
    } else {
        object.Add<DepthGroup>().sortingOrder = field::kStanding;
        auto& effect = SceneObject::Create("effect", &object).Add<ParticleEffect>();
        effect.pixelsPerUnit = field::kArt;
        effect.SetEffect(thing.art);
        view.effect_ = effect;
    }
    view.Update();
}

void ObjectView::Update() {
    if (!thing_) {
        // What still flies of it goes on.
        if (effect_) effect_->Stop();
        if (!effect_ || !effect_->Playing()) Owner().Destroy();
        return;
    }
    const Vec2 at = glide_.At(*thing_);
    transform().SetLocalPosition({at.x, at.y + above_, 0});
    const float scale = thing_->scale;
    transform().SetLocalScale({scale, thing_->mirrored ? -scale : scale, 1});
    if (!effect_) transform().SetLocalEuler({0, 0, Degrees(std::atan2(thing_->direction.y, thing_->direction.x))});
}
