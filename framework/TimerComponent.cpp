#include "framework/TimerComponent.h"

#include "framework/TimeHelper.h"

namespace EModel {

ETask<> TimerComponent::WaitAsync(int64_t milliseconds) {
    return WaitTillAsync(TimeHelper::ClientNow() + milliseconds);
}

ETask<> TimerComponent::WaitTillAsync(int64_t moment) {
    return timers.emplace(moment, ETaskCompletionSource<>())->second.Task();
}

void TimerComponent::Update() {
    // Taken out first: who is woken may wait again, which is for a later update.
    std::vector<ETaskCompletionSource<>> due;
    const auto end = timers.upper_bound(TimeHelper::ClientNow());
    for (auto timer = timers.begin(); timer != end; timer = timers.erase(timer))
        due.push_back(std::move(timer->second));
    for (auto& source : due) source.SetResult();
}

}  // namespace EModel
