// What a piece can be seen and heard doing, as far as it takes time or lets a blow land.
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Log.h"

namespace maze {

namespace {

std::string_view ClipOf(UnitState state, bool hero) {
    switch (state) {
        case UnitState::Idle:
            return "idle";
        case UnitState::Move:
            return "run";
        case UnitState::SkillAttack:
            return hero ? "skill" : "attack";
        case UnitState::NormalAttack:
            return "attack";
        case UnitState::Hit:
            return "hit";
        case UnitState::Dead:
            return "dead";
    }
    return {};
}

struct Voice {
    const char *blow, *cry;
};
const Voice& VoiceOf(int career) {
    // Kinds of fighters are numbered from 1.
    static constexpr Voice voices[] = {{"sword", "die"}, {"hooves", "die"}, {"shoot", "die"},  {"wing", "die"},
                                       {"magic", "die"}, {"chime", "die"},  {"claw", "growl"}, {"bite", "growl"}};
    return voices[career >= 1 && career <= static_cast<int>(std::size(voices)) ? career - 1 : 0];
}

}  // namespace

const char* UnitC::Blow() const {
    return VoiceOf(CareerId).blow;
}

void UnitC::PlayAnim(UnitState state, std::string_view name) {
    if (Locked() || deadPlayed_) return;
    // Whose feet are held fast doesn't run on the spot.
    if (state == UnitState::Move && statusC.Pace(MoveSpeed) <= 0) state = UnitState::Idle;
    // Skills may have a clip of their own, which begins anew each time.
    const bool own = !name.empty() && name != "0";
    if (!own) name = ClipOf(state, Hero());
    if (name == AnimName && !own && state != UnitState::NormalAttack) return;
    AnimName = name;
    ++animCount;
    animSpeed = 1;

    if (state == UnitState::Idle || state == UnitState::Move) return;
    const engine::ClipPtr clip = puppet_ ? engine::FindClip(puppet_->clips, name) : nullptr;
    if (!clip) engine::log::Error("模型 {} 不存在一次性动画 {}", art, name);
    // Whoever lacks the clip is through with it after a tick.
    const float length = std::max(clip ? clip->length : 0, MiGongManager::kTick);
    if (state == UnitState::Dead) {
        deadPlayed_ = true;
        battle.Sound(VoiceOf(CareerId).cry, position);
        SetDeadDispose(length);
        return;
    }
    // The clip of a quick fighter is over by the time he can strike again.
    if (state == UnitState::NormalAttack) animSpeed = std::max(length / statusC.Pause(normalAttackCD_), 1.0f);
    curAnimDuration_ = length / animSpeed;
    curAnimPassTime_ = 0;
}

void UnitC::Strike(UnitState state, std::string_view name, std::function<void()> strike) {
    // What was begun lands before the next begins.
    if (strike_) std::exchange(strike_, nullptr)();
    if (Dead()) return;
    SetUnitState(state);
    const bool plays = !Locked();
    PlayAnim(state, name);
    const engine::ClipPtr clip = plays && puppet_ ? engine::FindClip(puppet_->clips, AnimName) : nullptr;
    if (clip) {
        for (const engine::Clip::Event& event : clip->events) {
            if (event.name != clip->name) continue;
            strike_ = std::move(strike);
            strikeIn_ = event.time / animSpeed;
            return;
        }
    }
    strike();
}

void UnitC::CheckFaceDirToPoint(Vec2 at) {
    if (!Locked() && at.x != position.x) facesRight = at.x > position.x;
}

void UnitC::SetDeadDispose(float seconds) {
    constexpr float liesFor = 0.5f;
    battle.timers.After(seconds + liesFor, this, [this] {
        OnLeave();
        Destroy();
    });
}

}  // namespace maze
