// Lets the server's code wait for a moment in time.
#pragma once

#include <cstdint>
#include <map>
#include <stop_token>

#include "framework/ETask.h"
#include "framework/Entity.h"

namespace EModel {

class TimerComponent : public Component {
public:
    // Both finish in an update that follows, never at once; the earliest due first, then the first that asked. Called
    // off by the token, they fail with TaskCanceled.
    ETask<> WaitAsync(int64_t milliseconds, std::stop_token token = {});
    // The moment is one of TimeHelper::ClientNow.
    ETask<> WaitTillAsync(int64_t moment, std::stop_token token = {});

    // Calls off the wait with this number; without effect when it is over.
    void Remove(int64_t id);

    void Update() override;

private:
    struct Timer {
        int64_t id;
        ETaskCompletionSource<> source;
    };

    int64_t lastId = 0;
    std::multimap<int64_t, Timer> timers;  // by the moment they are due
};

}  // namespace EModel
