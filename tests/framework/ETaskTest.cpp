/*
 * Checks how tasks and coroutines start, wait, fail and end, by completing an
 * ETaskCompletionSource by hand and reading what was noted. Completing the source resumes the
 * waiting coroutine inside that same call, so results can be checked right after it, with no loop
 * or thread. The journal is shared by the coroutine bodies and their Local objects, so it shows
 * the order of resuming and of cleaning up.
 */
#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "framework/ETask.h"
#include "tests/HeardLog.h"

using namespace EModel;
using testing::ElementsAre;

namespace {

using Journal = std::vector<std::string>;

// Notes when it ends.
struct Local {
    Journal& journal;
    std::string name;
    // Runs when the body returns and also when a suspended coroutine is destroyed, so "ends"
    // without "goes on" means it was never resumed.
    ~Local() { journal.push_back(name + " ends"); }
};

ETask<int> Doubled(ETask<int> number, Journal& journal) {
    Local local{journal, "inner"};
    journal.push_back("inner starts");
    const int value = co_await number;
    journal.push_back("inner goes on");
    co_return 2 * value;
}

ETask<int> AddOne(ETask<int> number, Journal& journal) {
    Local local{journal, "outer"};
    const int value = co_await Doubled(number, journal);
    journal.push_back("outer goes on");
    co_return value + 1;
}

ETask<> Throw() {
    throw std::runtime_error("no");
    // Never reached, but it makes this a coroutine, so that the exception lands in the task
    // instead of leaving the call.
    co_return;
}

ETask<std::string> MessageOf(ETask<> task) {
    try {
        co_await task;
    } catch (const std::exception& error) {
        co_return error.what();
    }
    co_return "";
}

EVoid Note(ETask<> task, Journal& journal, std::string name) {
    Local local{journal, name};
    co_await task;
    journal.push_back(name + " goes on");
}

}  // namespace

TEST(ETask, GoesOnInsideTheCallThatCompletesIt) {
    Journal journal;
    ETaskCompletionSource<int> source;
    const auto task = AddOne(source.Task(), journal);
    EXPECT_THAT(journal, ElementsAre("inner starts"));
    EXPECT_FALSE(task.IsCompleted());
    EXPECT_THROW(task.GetResult(), std::logic_error);

    source.SetResult(5);
    // The inner locals are gone before the outer coroutine goes on. The result is 2 * 5 = 10 from
    // Doubled, plus 1.
    EXPECT_THAT(journal, ElementsAre("inner starts", "inner goes on", "inner ends", "outer goes on", "outer ends"));
    EXPECT_EQ(task.GetResult(), 11);
}

TEST(ETask, FinishedTasksAreNotWaitedFor) {
    Journal journal;
    ETaskCompletionSource<int> source;
    source.SetResult(1);
    EXPECT_EQ(AddOne(source.Task(), journal).GetResult(), 3);
}

TEST(ETask, FailuresReachWhoeverWaits) {
    EXPECT_EQ(MessageOf(Throw()).GetResult(), "no");

    ETaskCompletionSource<> source;
    const auto late = MessageOf(source.Task());
    source.SetException(std::make_exception_ptr(TaskCanceled()));
    EXPECT_EQ(late.GetResult(), TaskCanceled().what());
    // A failed task may be let go: the exception must not come out of this call.
    Throw().Coroutine();
}

TEST(ETask, MayBeCalledOff) {
    ETaskCompletionSource<> source;
    const auto task = source.Task();
    const auto waiting = MessageOf(task);
    EXPECT_EQ(task.Status(), AwaiterStatus::Pending);
    EXPECT_TRUE(source.TrySetCanceled());
    EXPECT_FALSE(source.TrySetCanceled());
    EXPECT_TRUE(IsCanceled(source.Status()));
    EXPECT_EQ(waiting.GetResult(), TaskCanceled().what());

    // So is a function that doesn't catch it.
    EXPECT_TRUE(IsCanceled([](ETask<> inner) -> ETask<> { co_await inner; }(task).Status()));
    // A runtime_error that escapes makes the task faulted, not canceled.
    EXPECT_TRUE(IsFaulted(Throw().Status()));

    ETaskCompletionSource<> other;
    // Whoever cancels may supply the exception that the waiter gets.
    other.TrySetCanceled(std::make_exception_ptr(std::runtime_error("too late")));
    EXPECT_EQ(MessageOf(other.Task()).GetResult(), "too late");
}

TEST(ETask, CompletesOnce) {
    ETaskCompletionSource<int> source;
    source.SetResult(1);
    // The Try form reports a second completion by returning false, the plain one by throwing; the
    // first result stays either way.
    EXPECT_FALSE(source.TrySetResult(2));
    EXPECT_THROW(source.SetResult(2), std::logic_error);
    EXPECT_THROW(source.SetException(std::make_exception_ptr(TaskCanceled())), std::logic_error);
    EXPECT_EQ(source.Task().GetResult(), 1);
}

TEST(ETask, OnlyTheLastToWaitIsWoken) {
    Journal journal;
    ETaskCompletionSource<> source;
    Note(source.Task(), journal, "first");
    // Takes the place of the first waiter, which is destroyed without going on.
    Note(source.Task(), journal, "second");
    source.SetResult();
    EXPECT_THAT(journal, ElementsAre("first ends", "second goes on", "second ends"));
}

TEST(ETask, WhoeverIsWokenMayEndWhatWokeIt) {
    auto source = std::make_unique<ETaskCompletionSource<>>();
    bool woken = false;
    [](auto& owner, bool& woken) -> EVoid {
        co_await owner->Task();
        // Destroys the source while its SetResult is still running further up the stack, so
        // SetResult must not touch the source once it has woken the waiter.
        owner.reset();
        woken = true;
    }(source, woken);
    source->SetResult();
    EXPECT_TRUE(woken);
    EXPECT_EQ(source, nullptr);
}

TEST(ETask, WaitingForWhatNobodyCanCompleteEndsQuietly) {
    Journal journal;
    auto source = std::make_unique<ETaskCompletionSource<int>>();
    const auto task = AddOne(source->Task(), journal);
    // With the source gone, the chain is unwound from the inside out, and the outer task ends as
    // canceled rather than staying pending.
    source.reset();
    EXPECT_THAT(journal, ElementsAre("inner starts", "inner ends", "outer ends"));
    EXPECT_THROW(task.GetResult(), TaskCanceled);
}

TEST(EVoid, FailuresAreLogged) {
    const HeardLog log;
    // No caller holds a task that could carry the exception, so the log is where it has to show.
    []() -> EVoid { co_await Throw(); }();
    EXPECT_THAT(log.messages, ElementsAre(testing::HasSubstr("no")));
}
