/*
 * Puts up the builders' tower when the expansion phase begins, and takes it down when the phase
 * ends or the builders are done. Update notices the change and runs the timer works_, on which
 * OffersLand depends.
 */
#include "screens/cards/board/ExpansionView.h"

#include "engine/anim/ParticleEffect.h"
#include "engine/assets/Assets.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/board/Ground.h"

using namespace engine;

namespace {

// Where it hides no tile, and behind the last rank of the converts who wait at the bridge.
constexpr Vec3 site{ground::Ground::kFieldBegin + 2.3f, 3.3f, 0};
constexpr float size = 1.7f;

bool Expands() {
    const cards::GameManager& run = CardRun::Instance().Run();
    return run.Phase() == cards::GamePhase::Expansion && run.Outcome() == cards::Result::Running;
}

}  // namespace

bool ExpansionView::OffersLand() const {
    // expands_ lags behind Expands() until Update has run; asking both keeps land from being
    // offered before Raise has set works_.
    return Expands() && expands_ && works_ <= 0;
}

void ExpansionView::Raise() {
    constexpr float work = 3.5f;
    works_ = CardRun::Instance().Run().privileges.Has(cards::Perk::TileAtExpansion) ? work : 0;
    SceneObject& object = SceneObject::Create("1_kuojianta", &Owner());
    object.transform().SetLocalPosition(site);
    object.Add<DepthGroup>().sortingOrder = field::kStanding;
    tower_ = object.Add<Puppet>();
    tower_->SetPuppet("card");
    tower_->SetBoneSprite("body", Assets::Current().Sprite("DanWei[1_kuojianta.1]"));
    tower_->pixelsPerUnit = field::kArt / size;
    tower_->Play("born").Then("idle");
    RaiseDust();
}

void ExpansionView::TakeDown() {
    // The builders may have finished before the phase ends, so a second call must find nothing to
    // do.
    if (!tower_) return;
    constexpr float gone = 2.5f;  // seconds
    tower_->Play("dead");
    tower_->Owner().DestroyAfter(gone);
    // Let go at once, while the object lives on for its last animation.
    tower_ = nullptr;
    RaiseDust();
}

void ExpansionView::RaiseDust() {
    auto& dust = ParticleEffect::Spawn("1_kuojianta", &Owner(), site);
    dust.pixelsPerUnit = field::kArt / size;
    dust.sortingOrder = field::kInFlight;
}

void ExpansionView::Update() {
    // expands_ already holds the new value when the branch is chosen.
    if (std::exchange(expands_, Expands()) != Expands()) expands_ ? Raise() : TakeDown();
    // Counts only while above zero, so the end is met once.
    if (works_ > 0 && (works_ -= World::Current().clock.DeltaTime()) <= 0) TakeDown();
}
