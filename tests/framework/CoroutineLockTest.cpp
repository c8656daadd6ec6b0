/*
 * Drives coroutines that queue for a keyed lock, with hand-completed tasks as the work done under
 * it, and reads a shared journal for the order.
 */
#include <gmock/gmock.h>

#include "framework/CoroutineLock.h"

using namespace EModel;
using testing::ElementsAre;

namespace {

EVoid Work(CoroutineLockComponent& locks, int64_t key, ETask<> work, std::vector<std::string>& journal,
           std::string name) {
    // Held in the coroutine's frame until the body ends. Its destruction hands the key to the next
    // in line, which is why "second begins" comes right after "first ends".
    const auto lock = co_await locks.Wait(CoroutineLockType::AccountId, key);
    journal.push_back(name + " begins");
    co_await work;
    journal.push_back(name + " ends");
}

}  // namespace

TEST(CoroutineLock, EachKeyIsServedInTheOrderItWasAskedFor) {
    std::vector<std::string> journal;
    CoroutineLockComponent locks;
    ETaskCompletionSource<> first, second, other;
    Work(locks, 1, first.Task(), journal, "first");
    Work(locks, 1, second.Task(), journal, "second");
    Work(locks, 1, second.Task(), journal, "third");
    Work(locks, 2, other.Task(), journal, "other");
    // Completed before either waiter holds the lock, so "second" and "third" later run straight
    // through without suspending.
    second.SetResult();
    EXPECT_THAT(journal, ElementsAre("first begins", "other begins"));
    journal.clear();
    first.SetResult();
    EXPECT_THAT(journal, ElementsAre("first ends", "second begins", "second ends", "third begins", "third ends"));
    EXPECT_TRUE(locks.Wait(CoroutineLockType::AccountId, 1).IsCompleted()) << "free again";
}

TEST(CoroutineLock, MayOutliveTheComponent) {
    std::vector<std::string> journal;
    ETaskCompletionSource<> work;
    {
        CoroutineLockComponent locks;
        Work(locks, 1, work.Task(), journal, "first");
        Work(locks, 1, work.Task(), journal, "second");
    }
    // The holder still finishes with the component gone, while the one in line never begins.
    work.SetResult();
    EXPECT_THAT(journal, ElementsAre("first begins", "first ends"));
}
