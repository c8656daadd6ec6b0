// Lets functions that wait in between have something to themselves, such as an account: the next one with the same key
// has its turn when the lock of the one before ends.
//
//     const auto lock = co_await locks.Wait(CoroutineLockType::AccountId, id);
#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <utility>

#include "framework/ETask.h"
#include "framework/Entity.h"

namespace EModel {

enum class CoroutineLockType {
    None,
    Location,
    ActorLocationSender,
    Mailbox,
    AccountName,
    AccountId,
    UnitId,
    SendMail,
    DB,
    LevelSeal,
    ClientChangeScene,
    Resources,
    ResourcesLoader,
    Max,
};

class CoroutineLock {
public:
    using Key = std::pair<CoroutineLockType, int64_t>;
    // Who waits for each thing that somebody has locked.
    using Queues = std::map<Key, std::deque<ETaskCompletionSource<CoroutineLock>>>;

    CoroutineLock(std::weak_ptr<Queues> queues, Key key) : queues(std::move(queues)), key(key) {}
    CoroutineLock(CoroutineLock&& other) noexcept : queues(std::exchange(other.queues, {})), key(other.key) {}
    CoroutineLock& operator=(CoroutineLock&&) = delete;
    ~CoroutineLock();

private:
    std::weak_ptr<Queues> queues;
    Key key;
};

class CoroutineLockComponent : public Component {
public:
    // First come, first served.
    ETask<CoroutineLock> Wait(CoroutineLockType type, int64_t key);

private:
    std::shared_ptr<CoroutineLock::Queues> queues = std::make_shared<CoroutineLock::Queues>();
};

}  // namespace EModel
