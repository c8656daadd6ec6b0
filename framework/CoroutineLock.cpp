/*
 * Hands a lock from one holder to the next. A key's entry in the map means it is locked, even
 * while its queue is empty; the last holder erases it.
 */
#include "framework/CoroutineLock.h"

#include "engine/base/Log.h"

namespace EModel {

CoroutineLock::~CoroutineLock() {
    const auto existing = queues.lock();
    if (!existing) return;
    const auto queue = existing->find(key);
    if (queue == existing->end()) {
        engine::log::Error("first work notify not find queue");
    } else if (queue->second.empty()) {
        existing->erase(queue);
    } else {
        // Taken out of the queue first, because SetResult runs the waiter at once, and its lock
        // may end and change the queue within that call.
        auto next = std::move(queue->second.front());
        queue->second.pop_front();
        next.SetResult(std::move(*this));
    }
}

ETask<CoroutineLock> CoroutineLockComponent::Wait(CoroutineLockType type, int64_t key) {
    const CoroutineLock::Key both(type, key);
    const auto [queue, first] = queues->try_emplace(both);
    ETaskCompletionSource<CoroutineLock> source;
    auto task = source.Task();
    if (first)
        source.SetResult(queues, both);
    else
        queue->second.push_back(std::move(source));
    return task;
}

}  // namespace EModel
