/*
 * Fills the lawn with up to two squads from the line-up, one on either side of the gate, and keeps
 * them practising. ShowXunLian rebuilds targets and trainees when the list of soldiers has
 * changed; Begin then gives a trainee his place, target and shot. From there he runs by himself:
 * Update plays the attack clip after a pause, and the clip's event calls AtkNear, which shows a
 * hit at once or sends a shot that shows it on arrival.
 */
#include "screens/hall/TrainingGround.h"

#include <algorithm>
#include <span>

#include "battle/maze/skills/Shots.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/assets/Assets.h"
#include "engine/assets/KeyList.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

using namespace engine;
using namespace RQFramework;

namespace {

// Where a squad left of the castle's gate practises, from the middle of the lower edge; one on the right is its mirror
// image. Shooters stand in a row before their target, all others around it.
struct Drill {
    Vec2 target, places[3];  // the farthest first
    Vec2 great;              // of a great soldier, who comes alone
};
constexpr Drill shooting{{-112, 420}, {{-282, 424}, {-200, 424}, {-238, 408}}, {-238, 408}};
constexpr Drill fencing{{-196, 428}, {{-246, 426}, {-146, 426}, {-208, 396}}, {-254, 420}};
constexpr size_t squads = 2;
constexpr int greatFrom = 6;

// Keeps the order in which soldiers first turn up, without empty places and repeats: 7, 0, 9 and
// then 9, 4 give 7, 9, 4. The order matters, since the first two become the squads.
std::vector<int> TroopsOfTheLineUp() {
    std::vector<int> troops;
    for (const int hero : GetPlayerFormationDataByType(EModel::FormationType::Pve)) {
        for (const int soldier : GetHeroSoldiers(player().GetPlayerHeroDataByID(hero))) {
            if (soldier != 0 && std::ranges::count(troops, soldier) == 0) troops.push_back(soldier);
        }
    }
    return troops;
}

// Between 1.17 and 1.43 seconds, drawn anew for every strike, so that a squad doesn't move in
// step.
float Pause() {
    return Random::Float(0.9f, 1.1f) * 1.3f;
}

}  // namespace

void TrainingGround::ShowXunLian() {
    auto troops = TroopsOfTheLineUp();
    // An unchanged line-up leaves the running practice alone. The lists are compared in order, so
    // two soldiers changing places also rebuilds the lawn.
    if (troops == troops_) return;
    troops_ = std::move(troops);
    // Shots in flight hang on this object as well and go with the old squads.
    Owner().DestroyChildren();
    for (size_t i = 0; i < std::min(troops_.size(), squads); ++i) {
        const auto* soldier = ConfigManager::Instance().GetCreature(troops_[i]);
        // His side then stays empty; the other squad keeps its own.
        if (!soldier) continue;
        // Long range alone doesn't make a shooter: if ShotOf names no shot, he goes to the fencing
        // drill.
        const std::string shot = soldier->Range > 400 ? maze::ShotOf(soldier->Icon, soldier->Career) : "";
        const Drill& drill = shot.empty() ? fencing : shooting;
        // The second squad has its x turned round, so a target at -112 moves to 112 while its
        // height stays.
        const Vec2 side{i == 0 ? 1.0f : -1.0f, 1}, target = drill.target * side;
        RectTransform::Of(*Assets::Current().Instantiate("TrainingTarget", &Owner()))->SetAnchoredPosition(target);
        const bool great = soldier->Quality >= greatFrom;
        // Quality 6 gives 0.63 and quality 8 gives 0.69, against 0.5 for the common soldiers, who
        // come in threes.
        const float size = great ? 0.6f + 0.03f * static_cast<float>(soldier->Quality - 5) : 0.5f;
        for (const Vec2 place : great ? std::span(&drill.great, 1) : std::span(drill.places)) {
            auto& trainee = Assets::Current().Instantiate("Trainee", &Owner())->Add<Trainee>();
            trainee.transform().SetLocalScale({size, size, 1});
            trainee.Begin(soldier->Icon, place * side, target, shot);
        }
    }
}

void Trainee::Begin(const std::string& puppet, Vec2 place, Vec2 target, std::string shot) {
    place_ = place;
    target_ = target;
    shot_ = std::move(shot);
    RectTransform::Of(Owner())->SetAnchoredPosition(place);
    piece_ = Owner().Get<KeyList>()->Get<Puppet>("piece");
    piece_->SetPuppet(puppet);
    piece_->Loop("idle");
    piece_->transform().SetLocalScale({target.x < place.x ? -1.0f : 1.0f, 1, 1});
    // The blow falls when the clip reports it, not when Update starts the clip.
    piece_->OnEvent("attack", [this] { AtkNear(); });
    atkCd_ = Pause();
}

void Trainee::Update() {
    atkTime_ += World::Current().clock.UnscaledDeltaTime();
    if (atkTime_ <= atkCd_) return;
    atkTime_ = 0;
    atkCd_ = Pause();
    piece_->Play("attack").Then("idle");
}

void Trainee::AtkNear() {
    constexpr float height = 26, speed = 420;
    SceneObject& ground = *Owner().Parent();
    const auto hit = [&ground](Vec3 at) {
        ParticleEffect::Spawn("hit", &ground, at).transform().SetLocalScale({0.25f, 0.25f, 1});
    };
    const Vec2 goal = target_ + Vec2{0, height};
    if (shot_.empty()) {
        // PointToWorld applies the trainee's scale, so it is divided out first. At scale 0.5 a
        // target 50 units away becomes a local 100, which lands on the target again.
        const Vec2 way = (goal - place_) * (1 / transform().LocalScale().x);
        return hit(transform().PointToWorld({way.x, way.y, 0}));
    }

    // The shot belongs to the ground, where place_ and target_ are measured, so the trainee's
    // scale doesn't touch its flight.
    SceneObject& shot = *Assets::Current().Instantiate("MockShot", &ground);
    shot.Get<Image>()->SetSprite(Assets::Current().Sprite("Effects[" + shot_ + "]"));
    shot.transform().SetLocalScale({target_.x < place_.x ? -1.0f : 1.0f, 1, 1});
    RectTransform& flight = *RectTransform::Of(shot);
    flight.SetAnchoredPosition(place_ + Vec2{0, height});
    tween::MoveAnchored(flight, goal, (goal - flight.AnchoredPosition()).Length() / speed)
        .SetEase(Ease::Linear)
        .SetUnscaled()
        .OnComplete([hit, &shot] {
            // The position has to be read before the shot is destroyed. The hit hangs on the
            // ground and so outlives it.
            hit(shot.transform().Position());
            shot.Destroy();
        });
}
