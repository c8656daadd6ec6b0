// Lets the server's code wait for a moment in time.
#pragma once

#include <cstdint>
#include <map>

#include "framework/ETask.h"
#include "framework/Entity.h"

namespace EModel {

class TimerComponent : public Component {
public:
    // Both finish in an update that follows, never at once; the earliest due first, then the first that asked.
    ETask<> WaitAsync(int64_t milliseconds);
    // The moment is one of TimeHelper::ClientNow.
    ETask<> WaitTillAsync(int64_t moment);

    void Update() override;

private:
    std::multimap<int64_t, ETaskCompletionSource<>> timers;
};

}  // namespace EModel
