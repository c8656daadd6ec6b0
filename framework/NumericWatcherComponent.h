// Tells those who watch one attribute, such as a life bar, of every change that a NumericComponent makes to it.
#pragma once

#include <functional>
#include <map>
#include <vector>

#include "framework/NumericComponent.h"

namespace EModel {

class NumericWatcherComponent : public Component {
public:
    using Watcher = std::function<void(int64_t id, int32_t value)>;

    // The newest one hears the event.
    NumericWatcherComponent();
    ~NumericWatcherComponent() override;

    void Watch(int32_t type, Watcher watcher) { allWatchers[type].push_back(std::move(watcher)); }
    void Run(int32_t type, int64_t id, int32_t value) const;

private:
    std::map<int32_t, std::vector<Watcher>> allWatchers;
};

}  // namespace EModel
