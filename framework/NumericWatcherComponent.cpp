/*
 * Passes the event on to those who watch its attribute. A single handler stays in the EventSystem
 * and reaches the newest component through current, so components can come and go.
 */
#include "framework/NumericWatcherComponent.h"

#include "framework/Events.h"

namespace EModel {
namespace {

NumericWatcherComponent* current = nullptr;

struct NumericChangeEvent_NotifyWatcher : AEvent<int64_t, int32_t, int32_t> {
    void Run(int64_t id, int32_t type, int32_t value) override {
        if (current) current->Run(type, id, value);
    }
};

}  // namespace

NumericWatcherComponent::NumericWatcherComponent() {
    // The initializer of a static runs once only; with a handler for each component, watchers
    // would hear of one change several times.
    static const bool once =
        (EventSystem::Instance().RegisterEvent("NumbericChange", std::make_shared<NumericChangeEvent_NotifyWatcher>()),
         true);
    static_cast<void>(once);
    current = this;
}

NumericWatcherComponent::~NumericWatcherComponent() {
    // An older one that ends must not cut off a newer one.
    if (current == this) current = nullptr;
}

void NumericWatcherComponent::Run(int32_t type, int64_t id, int32_t value) const {
    const auto watchers = allWatchers.find(type);
    if (watchers == allWatchers.end()) return;
    // A copy: a watcher may add another one.
    for (const Watcher& watcher : std::vector(watchers->second)) watcher(id, value);
}

}  // namespace EModel
