#include "screens/battle/field/ObjectView.h"

#include <algorithm>
#include <cmath>
#include <string_view>

#include "battle/maze/skills/BulletRain.h"
#include "battle/maze/skills/SkillArea.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/common/Paint.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/field/PieceView.h"
#include "screens/battle/field/Sides.h"

using namespace engine;
using maze::FieldObject;

namespace {

// What flies: arrows point ahead, all else turns over and over. White pictures get a colour of their own.
struct Shot {
    std::string_view art;
    Color color;
    bool turns;
};
constexpr Shot shots[] = {
    {"arrow", {}, false},
    {"fireball", {}, false},
    {"rock", {}, true},
    {"bomb", {}, true},
    {"beans", {}, true},
    {"acorn", {}, true},
    {"popcorn", {}, true},
    {"snowball", {}, true},
    {"yarn", {}, true},
    {"shard", Color::Hex(0xb8ecff), true},
    {"leaf", Color::Hex(0x8ade4a), true},
    {"spark", Color::Hex(0xfff07a), true},
    {"star", Color::Hex(0xffe25a), true},
    {"bolt", Color::Hex(0xbfe8ff), false},
};

}  // namespace

void ObjectView::Create(FieldObject& thing, SceneObject& parent, PieceView* carrier) {
    if (thing.art.empty()) return;
    SceneObject& object = SceneObject::Create(thing.art, carrier ? &carrier->Owner() : &parent);
    auto& view = object.Add<ObjectView>();
    view.thing_ = &thing;
    view.carrier_ = carrier;
    const auto* bullet = dynamic_cast<maze::Shot*>(&thing);
    if (bullet && bullet->flight.again == 0) {
        view.fallsFor_ = bullet->flight.falls;
        auto& picture = field::Picture("Effects[" + thing.art + "]", object, {}, field::kInFlight);
        if (const auto shot = std::ranges::find(shots, thing.art, &Shot::art); shot != std::end(shots)) {
            picture.color = shot->color;
            view.turns_ = shot->turns;
        }
        if (bullet->flight.beam) view.beam_ = picture;
        if (view.fallsFor_ == 0) view.BeginFlight(*bullet);
    } else {
        auto& effect = SceneObject::Create("effect", &object).Add<ParticleEffect>();
        effect.pixelsPerUnit = field::kArt;
        effect.SetEffect(thing.art);
        view.effect_ = effect;
        if (!carrier) view.PlaceAmongPieces();
        view.ShowReach(parent);
    }
    view.Update();
}

// What goes on burning stands on the ground. A blow that is over in a moment would be missed behind those it strikes.
void ObjectView::PlaceAmongPieces() {
    const EffectRecipePtr recipe = FindEffectRecipe(thing_->art);
    if (recipe && recipe->loop) {
        Owner().Add<DepthGroup>().sortingOrder = field::kStanding;
        return;
    }
    effect_->sortingOrder = field::kInFlight;
    effect_->transform().SetLocalPosition({0, 1, 0});
}

void ObjectView::ShowReach(SceneObject& parent) {
    float radius = 0;
    Color color = thing_->team == maze::BattleTeam::BlueTeam ? field::ours : Color::Hex(0xff8a3a);
    if (const auto* spell = dynamic_cast<const maze::SkillArea*>(thing_.Get())) {
        radius = spell->Reach();
        if (spell->ToFriend()) color = Color::Hex(0x8cff7a);
    } else if (dynamic_cast<const maze::BulletRain*>(thing_.Get())) {
        radius = maze::BulletRain::kWide;
    } else if (const auto* ground = dynamic_cast<const maze::Shot*>(thing_.Get())) {
        radius = ground->flight.radius;
    }
    if (radius <= 0) return;
    // What burns or grows there covers all of it.
    const EffectRecipePtr recipe = FindEffectRecipe(thing_->art);
    if (recipe && (recipe->rate > 0 || recipe->burst > 5)) {
        effect_->pixelsPerUnit = field::kArt * 0.6f;
        effect_->radius = radius * effect_->pixelsPerUnit * 0.8f;
    }
    reach_ = field::Picture("Field[reach]", parent, {}, field::kMarks);
    reach_->size = {2 * radius, 2 * radius};
    reach_->color = color.WithAlpha(0.7f);
}

// Statuses show over his head, but for what holds his feet or wraps his body. All else comes up from the ground
// he stands on.
float ObjectView::HeightOnCarrier() const {
    const std::string& art = thing_->art;
    if (art == "BuffMaBi" || art == "BuffChanrao") return 0;
    constexpr float body = 1.25f;
    if (art == "BuffHuDun" || art == "BuffBig" || art == "BuffXinLinZhiHuo") return body * carrier_->Size();
    return art.starts_with("Buff") || art == "stun" ? carrier_->Height() : 0;
}

void ObjectView::HangOnCarrier() {
    // In unknown land nobody sees him, nor what burns on him.
    const bool shown = !carrier_->Unit() || carrier_->Unit()->shown;
    effect_->Owner().SetActive(shown);
    if (reach_) reach_->Owner().SetActive(shown);
    transform().SetLocalPosition({0, HeightOnCarrier(), 0});
    // How far a spell reaches has nothing to do with how large he is.
    const float scale = thing_->scale * (reach_ ? 1 : carrier_->Size());
    transform().SetLocalScale({thing_->mirrored ? -scale : scale, scale, 1});
    if (reach_) reach_->transform().SetLocalPosition(carrier_->transform().LocalPosition());
}

// With its carrier it goes at once, and the mark on the ground is no part of him.
void ObjectView::OnDestroy() {
    if (reach_) reach_->Owner().Destroy();
}

void ObjectView::BeginFlight(const maze::Shot& shot) {
    const FieldView& field = MazeBattle::Instance().Field();
    if (const PieceView* shooter = field.PieceOf(shot.From())) begin_ = shooter->aside;
    target_ = field.PieceOf(shot.Target());
    // When it is first seen it has left him already.
    const Vec2 start = shot.From() ? shot.From()->position : shot.position;
    way_ = std::max((shot.Goal() - start).Length(), 0.1f);
}

// Pieces are seen beside their places by the rules, and what flies from one to the other leaves and meets them there.
void ObjectView::FlyBetweenPieces(const maze::Shot& shot, Vec2& at, Vec2& ahead) {
    if (target_) end_ = target_->aside;
    if (beam_) {
        at += begin_;
        ahead += end_ - begin_;
        return;
    }
    const float left = (shot.Goal() - at).Length();
    // What passes through whom it meets flies on.
    flown_ = std::max(flown_, 1 - left / way_);
    const Vec2 aside = Lerp(begin_, end_, flown_);
    at += aside;
    ahead = ahead * (std::max(left, 1.0f) / std::max(ahead.Length(), 0.01f)) + end_ - aside;
}

void ObjectView::Update() {
    if (!thing_ && reach_) {
        reach_->color.a -= World::Current().clock.DeltaTime() * 3;
        if (reach_->color.a <= 0) reach_->Owner().Destroy();
    }
    if (!thing_) {
        // What still flies of it goes on.
        if (effect_) effect_->Stop();
        if (!reach_ && (!effect_ || !effect_->Playing())) Owner().Destroy();
        return;
    }
    if (carrier_) return HangOnCarrier();
    Vec2 at = glide_.At(thing_->position), ahead = thing_->direction;
    if (!effect_ && fallsFor_ == 0) FlyBetweenPieces(static_cast<const maze::Shot&>(*thing_), at, ahead);
    age_ += World::Current().clock.DeltaTime();
    constexpr float hand = 1.1f, sky = 9;
    const float above = effect_ ? 0 : fallsFor_ > 0 ? sky * std::max(1 - age_ / fallsFor_, 0.0f) : hand;
    transform().SetLocalPosition({at.x, at.y + above, 0});
    if (reach_) reach_->transform().SetLocalPosition({at.x, at.y, 0});
    const float scale = thing_->scale;
    transform().SetLocalScale({thing_->mirrored ? -scale : scale, scale, 1});
    if (effect_) return;
    if (beam_) {
        // The picture stands upright on its foot.
        beam_->size = {0.9f, std::max(ahead.Length(), 0.5f)};
        transform().SetLocalEuler({0, 0, Degrees(std::atan2(ahead.y, ahead.x)) - 90});
        return;
    }
    constexpr float turning = 540;  // degrees a second
    if (fallsFor_ > 0) ahead = {0, -1};
    const float angle = turns_ ? age_ * turning : Degrees(std::atan2(ahead.y, ahead.x));
    transform().SetLocalEuler({0, 0, angle});
}
