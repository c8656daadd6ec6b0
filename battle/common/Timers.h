// What shall happen later in a battle, in its own time: an explosion after half a second, poison that bites each
// second. Nothing happens any more once the thing that it belongs to is gone.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/scene/Ref.h"

namespace battle {

class Timers {
public:
    using Id = int64_t;

    // Not before the next tick, also with 0 seconds.
    Id After(float seconds, engine::Ref<engine::Object> owner, std::function<void()> call);
    // Each time so many seconds have gone by, until the call returns false.
    Id Every(float seconds, engine::Ref<engine::Object> owner, std::function<bool()> call);
    // Nothing happens when it is over already.
    void Stop(Id id);

    // Calls what is due, the earliest first, and what is due at the same time in the order it was asked for.
    void Tick(float seconds);

private:
    struct Waiting {
        double due;
        Id id;
        float period;  // 0 for those that come once
        engine::Ref<engine::Object> owner;
        std::function<bool()> call;
    };

    void Push(Waiting waiting);
    Id Add(float seconds, float period, engine::Ref<engine::Object> owner, std::function<bool()> call);

    std::vector<Waiting> waiting_;   // a heap, the next one in front
    std::vector<Waiting> nextTick_;  // these can't come before
    double now_ = 0;
    Id lastId_ = 0;
    Id running_ = 0;
};

}  // namespace battle
