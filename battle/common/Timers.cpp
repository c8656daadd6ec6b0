/*
 * Keeps delayed and repeating calls in one heap, sorted by due time and then by id. Tick moves the
 * clock on, puts what nextTick_ holds back into the heap and pops whatever is due. Repeats, and
 * new calls that are already due, go to nextTick_, so a call with 0 seconds can't keep one tick
 * going for ever.
 */
#include "battle/common/Timers.h"

#include <algorithm>

namespace battle {

namespace {
constexpr auto later = [](const auto& a, const auto& b) { return a.due != b.due ? a.due > b.due : a.id > b.id; };
}

void Timers::Push(Waiting waiting) {
    waiting_.push_back(std::move(waiting));
    std::push_heap(waiting_.begin(), waiting_.end(), later);
}

Timers::Id Timers::Add(float seconds, float period, engine::Ref<engine::Object> owner, std::function<bool()> call) {
    Push({now_ + seconds, ++lastId_, period, std::move(owner), std::move(call)});
    return lastId_;
}

Timers::Id Timers::After(float seconds, engine::Ref<engine::Object> owner, std::function<void()> call) {
    return Add(seconds, 0, std::move(owner), [call = std::move(call)] {
        call();
        return false;
    });
}

Timers::Id Timers::Every(float seconds, engine::Ref<engine::Object> owner, std::function<bool()> call) {
    return Add(seconds, seconds, std::move(owner), std::move(call));
}

void Timers::Stop(Id id) {
    if (running_ == id) running_ = 0;
    for (auto* list : {&waiting_, &nextTick_}) {
        for (Waiting& waiting : *list) {
            // Only emptied: taking an entry out of the middle would break the heap. Tick drops it
            // when it falls due.
            if (waiting.id == id) waiting.call = nullptr;
        }
    }
}

void Timers::Tick(float seconds) {
    now_ += seconds;
    for (Waiting& waiting : nextTick_) Push(std::move(waiting));
    nextTick_.clear();
    // What is asked for from here on waits for the next tick.
    const Id newest = lastId_;
    while (!waiting_.empty() && waiting_.front().due <= now_ + 1e-6) {
        std::pop_heap(waiting_.begin(), waiting_.end(), later);
        Waiting due = std::move(waiting_.back());
        waiting_.pop_back();
        if (due.id > newest) {
            nextTick_.push_back(std::move(due));
            continue;
        }
        if (!due.call || !due.owner) continue;
        // A call may stop itself, so its id must be found while it runs.
        running_ = due.id;
        const bool goesOn = due.call();
        if (goesOn && running_ == due.id && due.period > 0) {
            // Counted from when it was due, not from now_, so there is no drift: with period 1 and
            // due at 1, a tick to 2.5 calls once and the next tick makes up for 2.
            due.due += due.period;
            nextTick_.push_back(std::move(due));
        }
        running_ = 0;
    }
}

}  // namespace battle
