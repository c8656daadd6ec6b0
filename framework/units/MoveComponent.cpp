/*
 * Moves a unit with a tween and completes a task when the tween ends. Only the latest call owns
 * moveTcs; a newer call or its token cancels the wait.
 */
#include "framework/units/MoveComponent.h"

#include <stdexcept>

#include "engine/scene/SceneObject.h"

namespace EModel {

static constexpr float nearEnough = 0.1f;

ETask<> MoveComponent::MoveToAsync(engine::Vec3 target, float speed, std::stop_token token) {
    // Written this way, it also refuses NaN.
    if (!(speed > 0)) throw std::invalid_argument("nothing moves without a speed");
    ETaskCompletionSource<> source;
    const auto arrived = source.Task();
    // Target stays set after arrival, so being sent to the same place again is done at once too.
    if (Target && (*Target - target).Length() < nearEnough) {
        source.SetResult();
        return arrived;
    }
    auto before = std::exchange(moveTcs, std::move(source));
    Target = target;
    moving.Kill();
    // The time is way over speed: 10 units at speed 5 take 2 seconds.
    moving = engine::tween::Move(Owner(), target, (target - Owner().transform().Position()).Length() / speed);
    moving.SetEase(engine::Ease::Linear).OnComplete([this] {
        if (auto done = std::exchange(moveTcs, std::nullopt)) done->TrySetResult();
    });
    const auto waiting = Wait(this, ++moves, arrived, std::move(token));
    // Last, because whoever waited may resume here and call again.
    if (before) before->TrySetCanceled();
    return waiting;
}

ETask<> MoveComponent::Wait(engine::Ref<MoveComponent> unit, int move, ETask<> arrived, std::stop_token token) {
    const std::stop_callback whenCanceled(token, [&unit, move] {
        // The token of an earlier move must not end a later one.
        if (!unit || unit->moves != move) return;
        if (auto waiting = std::exchange(unit->moveTcs, std::nullopt)) waiting->TrySetCanceled();
    });
    co_await arrived;
}

}  // namespace EModel
