// Walks to a place at a steady pace; whoever sent it there can wait until it has arrived.
//
//     co_await unit.Get<MoveComponent>()->MoveToAsync({3, 0, 5}, 2);
#pragma once

#include <optional>
#include <stop_token>

#include "engine/scene/Component.h"
#include "engine/time/Tween.h"
#include "framework/ETask.h"

namespace EModel {

// How a unit moves, for whoever animates it.
enum class MotionType { None, Idle, Run };

class MoveComponent : public engine::Component {
public:
    // The speed is a second's way. Done at once when it is on its way there already. Another call, or the token, ends
    // the wait with TaskCanceled; the unit goes where it was sent last.
    ETask<> MoveToAsync(engine::Vec3 target, float speed, std::stop_token token = {});

private:
    static ETask<> Wait(engine::Ref<MoveComponent> unit, int move, ETask<> arrived, std::stop_token token);

    std::optional<engine::Vec3> Target;
    engine::Tween moving;
    std::optional<ETaskCompletionSource<>> moveTcs;
    int moves = 0;  // tells this one from those before
};

}  // namespace EModel
