/*
 * Walks a unit through the points of its path, each awaited before the next. Follow stops the walk
 * it started before and begins another, whose cancellation is swallowed.
 */
#include "framework/units/UnitPathComponent.h"

#include <cmath>

#include "engine/base/Ground.h"
#include "engine/scene/SceneObject.h"

namespace EModel {
namespace {

constexpr float turnTime = 0.1f;

void Face(engine::SceneObject& unit, engine::Vec3 point) {
    const engine::Vec3 way = engine::OnLevel(point - unit.transform().Position());
    // A point straight above or below gives no direction to turn to.
    if (way == engine::Vec3{}) return;
    const float now = engine::AngleOf(unit.transform().Forward());
    // The shorter way round: from 350 to 10 degrees the remainder of -340 is 20, so it turns to
    // 370.
    const float turn = std::remainder(engine::AngleOf(way) - now, 360.0f);
    engine::tween::Value<float>(
        now, now + turn, turnTime, [&unit](float angle) { unit.transform().SetRotation(engine::TurnTo(angle)); },
        &unit);
}

ETask<> Walk(engine::Ref<UnitPathComponent> unit, std::stop_token token) {
    // Over a copy, since Follow may replace Path during a wait.
    for (const engine::Vec3 point : std::vector(unit->Path)) {
        if (token.stop_requested()) throw TaskCanceled();
        Face(unit->Owner(), point);
        co_await unit->Owner().GetOrAdd<MoveComponent>().MoveToAsync(point, unit->Speed, token);
        // The unit may be gone after the wait.
        if (!unit) throw TaskCanceled();
    }
}

EVoid WalkUnlessCalledOff(engine::Ref<UnitPathComponent> unit, std::stop_token token) {
    try {
        co_await Walk(unit, std::move(token));
    } catch (const TaskCanceled&) {
    }
}

}  // namespace

ETask<> UnitPathComponent::StartMove(std::stop_token token) {
    return Walk(this, std::move(token));
}

void UnitPathComponent::Follow(std::vector<engine::Vec3> path) {
    std::exchange(walk, {}).request_stop();
    Path = std::move(path);
    WalkUnlessCalledOff(this, walk.get_token());
}

}  // namespace EModel
