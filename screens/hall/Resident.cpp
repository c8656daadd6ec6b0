/*
 * Gives a figure on the lawn a life of its own and lets taps break into it. MoveIn has to come
 * first: it sets up the piece and the callbacks, then starts the routine Live, which now and then
 * picks a stroll, a strike or a turn. Tapped breaks off a stroll, answers, and holds Live back
 * through calm_ and lying_. LateUpdate counts calm_ up and fits his size to where he stands.
 */
#include "screens/hall/Resident.h"

#include <algorithm>

#include "client/core/SoundSystem.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/assets/KeyList.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"

using namespace engine;
using RQFramework::SoundLayer;
using RQFramework::SoundSystem;

namespace {

constexpr float walkingSpeed = 110;
constexpr float strollWidth = 100, strollDepth = 34;
// So many taps in a row are too many.
constexpr int patience = 6;

// A way of 0 leaves him facing as he was. The sign goes on the piece's own scale, since LateUpdate
// keeps overwriting the resident's.
void FaceTo(Puppet& piece, float way) {
    if (way != 0) piece.transform().SetLocalScale({way < 0 ? -1.0f : 1.0f, 1, 1});
}

}  // namespace

float Resident::ScaleAt(float y) {
    return std::clamp(1.5f - (y - 190) * 0.0023f, 0.85f, 1.5f);
}

void Resident::MoveIn(Person person, Vec2 place, Say say, Blocks blocks) {
    person_ = std::move(person);
    say_ = std::move(say);
    blocks_ = std::move(blocks);
    home_ = place;
    const KeyList& keys = *Owner().Get<KeyList>();
    piece_ = keys.Get<Puppet>("piece");
    piece_->SetPuppet(person_.puppet);
    piece_->Play("born").Then("idle");
    keys.Get<Button>("touch")->OnClick([this] { Tapped(); });
    keys.Get<SceneObject>("shadow")->SetActive(Preferences::Current().GetInt("shadow_on", 1) != 0);
    Place().SetAnchoredPosition(place);
    FaceTo(*piece_, -place.x);
    StartRoutine(Live(this));
}

void Resident::LateUpdate() {
    calm_ += World::Current().clock.UnscaledDeltaTime();
    // Three quiet seconds forgive the taps so far, so patience counts taps that follow closely on
    // one another.
    if (calm_ > 3) pokes_ = 0;
    const float scale = ScaleAt(Place().AnchoredPosition().y);
    transform().SetLocalScale({scale, scale, 1});
}

Routine Resident::Live(Ref<Resident> self) {
    while (self) {
        co_await RealSeconds(Random::Float(2.5f, 8));
        // He may have been destroyed during the wait, so self is tested again before it is used.
        if (!self) co_return;
        // calm_ starts at 0, so a newcomer too is left alone for three seconds. A tween on his
        // place means that he is still walking.
        if (self->lying_ || self->calm_ < 3 || tween::Any(self->Place())) continue;
        const int mood = Random::Int(0, 10);
        // Standing in the way outweighs the mood and makes him move off.
        if (mood < 6 || self->blocks_(self->Place().AnchoredPosition())) {
            self->Stroll();
        } else if (mood < 8) {
            self->piece_->Play("attack").Then("idle");
        } else {
            FaceTo(*self->piece_, -self->piece_->transform().LocalScale().x);
        }
    }
}

void Resident::Stroll() {
    // Right of the path there is little room between the king and the stage's card, which begins close beside and below
    // them.
    const bool besideCard = home_.x > 0;
    const Vec2 low = besideCard ? Vec2{-40, 0} : Vec2{-strollWidth, -strollDepth};
    const Vec2 high{besideCard ? 0 : strollWidth, strollDepth};
    // Goals lie around home_, not around where he stands, so that many strolls don't add up and
    // carry him away. After ten blocked goals he stays put until Live tries again.
    for (int tries = 0; tries < 10; ++tries) {
        const Vec2 goal = home_ + Vec2{Random::Float(low.x, high.x), Random::Float(low.y, high.y)};
        if (!blocks_(goal)) return StrollTo(goal);
    }
}

void Resident::StrollTo(Vec2 goal) {
    const Vec2 way = goal - Place().AnchoredPosition();
    FaceTo(*piece_, way.x);
    piece_->Loop("run", 0.8f);
    // The time follows from the distance, which keeps his pace the same on long and short ways: 55
    // units take half a second.
    tween::MoveAnchored(Place(), goal, way.Length() / walkingSpeed)
        .SetEase(Ease::Linear)
        .SetUnscaled()
        .OnComplete([this] { Settle(); });
}

void Resident::Settle() {
    piece_->Loop("idle");
}

void Resident::Tapped() {
    if (lying_) return;
    tween::KillAll(Place());
    calm_ = 0;
    // Five quick taps get the answer below; the sixth fells him. Until the clip has ended and
    // cleared lying_, further taps and Live's moods pass him by.
    if (++pokes_ >= patience) {
        pokes_ = 0;
        lying_ = true;
        say_(*this, "别戳啦！……啊，倒了。");
        SoundSystem::Instance().Play("die", SoundLayer::Game);
        piece_->Play("dead", false, 0.6f, [this] {
            piece_->Play("born").Then("idle");
            lying_ = false;
        });
        return;
    }
    piece_->Play("skill").Then("idle");
    ParticleEffect::Spawn("levelup", &Owner(), transform().PointToWorld({0, 60, 0}));
    SoundSystem::Instance().Play(person_.sound.empty() ? "spawn" : person_.sound, SoundLayer::Game);
    if (!person_.sayings.empty()) say_(*this, person_.sayings[nextSaying_++ % person_.sayings.size()]);
}
