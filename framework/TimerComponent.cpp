/*
 * Keeps waits sorted by the moment they are due; Update finishes them when it has come, Remove
 * when they are called off. Both take the timer off the map before they finish its source, because
 * the code that is woken may change the map.
 */
#include "framework/TimerComponent.h"

#include <algorithm>
#include <utility>

#include "framework/TimeHelper.h"

namespace EModel {

ETask<> TimerComponent::WaitAsync(int64_t milliseconds, std::stop_token token) {
    return WaitTillAsync(TimeHelper::ClientNow() + milliseconds, std::move(token));
}

ETask<> TimerComponent::WaitTillAsync(int64_t moment, std::stop_token token) {
    const int64_t id = ++lastId;
    // Taken before the callback is set up: with a token that is already stopped, Remove runs at
    // once and erases the timer.
    const auto due = timers.emplace(moment, Timer{id, {}})->second.source.Task();
    const std::stop_callback whenCanceled(token, [this, id] { Remove(id); });
    co_await due;
}

void TimerComponent::Remove(int64_t id) {
    const auto timer = std::ranges::find(timers, id, [](const auto& entry) { return entry.second.id; });
    if (timer == timers.end()) return;
    auto source = std::move(timer->second.source);
    timers.erase(timer);
    source.TrySetCanceled();
}

void TimerComponent::Update() {
    // Who is woken may call off another's wait, or wait again, which is for a later update.
    const int64_t now = TimeHelper::ClientNow(), newest = lastId;
    // Searches from the start each time, since the code just woken may have erased the timer that
    // an iterator pointed to.
    while (true) {
        const auto end = timers.upper_bound(now);
        const auto due =
            std::find_if(timers.begin(), end, [&](const auto& entry) { return entry.second.id <= newest; });
        if (due == end) return;
        auto source = std::move(due->second.source);
        timers.erase(due);
        source.SetResult();
    }
}

}  // namespace EModel
