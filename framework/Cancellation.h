// Calls off what a function waits for: whoever gives it a token can end the wait, now or after a while.
//
//     ECancellationTokenSource patience(timers, 5000);
//     co_await session.Call(C2G_GetBossData(), patience.Token());
#pragma once

#include <cstdint>
#include <memory>
#include <stop_token>

#include "framework/TimerComponent.h"

namespace EModel {

class ECancellationTokenSource : public Component {
public:
    ECancellationTokenSource() = default;
    ECancellationTokenSource(TimerComponent& timers, int64_t milliseconds) { CancelAfter(timers, milliseconds); }

    std::stop_token Token() const { return source->get_token(); }

    // Whoever waits goes on within this call, with TaskCanceled.
    void Cancel() { source->request_stop(); }

    // Without effect when the source is gone by then.
    void CancelAfter(TimerComponent& timers, int64_t milliseconds) { CancelLater(source, timers, milliseconds); }

private:
    static EVoid CancelLater(std::weak_ptr<std::stop_source> source, TimerComponent& timers, int64_t milliseconds) {
        co_await timers.WaitAsync(milliseconds);
        if (const auto existing = source.lock()) existing->request_stop();
    }

    std::shared_ptr<std::stop_source> source = std::make_shared<std::stop_source>();
};

}  // namespace EModel
