// What the game waits for: an answer of the server, a moment in time. A function that returns ETask or EVoid may
// co_await. It runs at once up to its first real wait, and goes on inside the call that completes what it waits for.
//
//     ETask<bool> BuySword() {
//         auto answer = co_await session.Call(...);
//         co_return answer->Error == 0;
//     }
//
// Such a function takes its parameters by value: the caller is long gone when it goes on. For the same reason a lambda
// of this kind captures nothing.
//
// What belongs to a scene, such as a battle, awaits tasks in an engine::Routine instead, which ends with its component.
#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>
#include <variant>

#include "engine/base/Log.h"

namespace EModel {

template <class T>
class ETaskCompletionSource;

// What a wait ends with when it was called off.
struct TaskCanceled : std::runtime_error {
    TaskCanceled() : std::runtime_error("the task was canceled") {}
};

enum class AwaiterStatus { Pending, Succeeded, Faulted, Canceled };

constexpr bool IsCompleted(AwaiterStatus status) {
    return status != AwaiterStatus::Pending;
}
constexpr bool IsCompletedSuccessfully(AwaiterStatus status) {
    return status == AwaiterStatus::Succeeded;
}
constexpr bool IsFaulted(AwaiterStatus status) {
    return status == AwaiterStatus::Faulted;
}
constexpr bool IsCanceled(AwaiterStatus status) {
    return status == AwaiterStatus::Canceled;
}

namespace detail {

template <class T>
struct Outcome {
    AwaiterStatus status = AwaiterStatus::Pending;
    std::optional<std::conditional_t<std::is_void_v<T>, std::monostate, T>> value;
    std::exception_ptr error;
    std::coroutine_handle<> waiting;
};

// The functions that may wait for a task: they end themselves, or end with what they wait for.
struct Routine {
    std::suspend_never initial_suspend() noexcept { return {}; }
};

template <class T>
struct TaskRoutine;

}  // namespace detail

// Something that is finished now or later. Only the last one to await an unfinished task is woken.
template <class T = void>
class [[nodiscard]] ETask {
public:
    using promise_type = detail::TaskRoutine<T>;

    AwaiterStatus Status() const { return outcome->status; }
    bool IsCompleted() const { return EModel::IsCompleted(Status()); }

    // Throws what the task failed with. A value that can't be copied is handed to the first who asks.
    T GetResult() const {
        if (!IsCompleted())
            throw std::logic_error(
                "ETask does not allow call GetResult directly when task not completed. Please use 'await'.");
        if (outcome->error) std::rethrow_exception(outcome->error);
        if constexpr (std::copy_constructible<T>)
            return *outcome->value;
        else if constexpr (!std::is_void_v<T>)
            return std::move(*outcome->value);
    }

    // What an engine::Routine asks once a frame.
    bool Done() const { return IsCompleted(); }
    T Result() const { return GetResult(); }

    // Says that nobody waits for this task; a failure of it is lost.
    void Coroutine() const {}

    // What co_await uses. The waiting function holds a task of its own meanwhile.
    ETask operator co_await() const { return *this; }
    bool await_ready() const { return IsCompleted(); }
    template <std::derived_from<detail::Routine> Waiting>
    void await_suspend(std::coroutine_handle<Waiting> routine) const {
        if (auto forgotten = std::exchange(outcome->waiting, routine)) forgotten.destroy();
    }
    T await_resume() const { return GetResult(); }

private:
    friend ETaskCompletionSource<T>;
    explicit ETask(std::shared_ptr<detail::Outcome<T>> outcome) : outcome(std::move(outcome)) {}

    std::shared_ptr<detail::Outcome<T>> outcome;
};

// The other end of a task: whoever holds it completes the task, once. Destroyed before that, it ends the function that
// waits, which could never go on. It may be destroyed by what it wakes.
template <class T = void>
class ETaskCompletionSource {
public:
    ETaskCompletionSource() = default;
    ETaskCompletionSource(ETaskCompletionSource&&) noexcept = default;
    ETaskCompletionSource& operator=(ETaskCompletionSource&& other) noexcept {
        std::swap(outcome, other.outcome);
        return *this;
    }
    ~ETaskCompletionSource() {
        if (!outcome || IsCompleted()) return;
        outcome->status = AwaiterStatus::Canceled;
        outcome->error = std::make_exception_ptr(TaskCanceled());
        if (auto forgotten = std::exchange(outcome->waiting, nullptr)) forgotten.destroy();
    }

    ETask<T> Task() const { return ETask<T>(outcome); }
    AwaiterStatus Status() const { return outcome->status; }
    bool IsCompleted() const { return EModel::IsCompleted(Status()); }

    // False, and without effect, when the task is completed already.
    template <class... Value>
    bool TrySetResult(Value&&... value) {
        if (IsCompleted()) return false;
        outcome->value.emplace(std::forward<Value>(value)...);
        Complete(AwaiterStatus::Succeeded);
        return true;
    }
    bool TrySetException(std::exception_ptr error) { return TryFail(std::move(error), AwaiterStatus::Faulted); }
    // Whoever waits goes on with the reason as an exception.
    bool TrySetCanceled(std::exception_ptr reason = std::make_exception_ptr(TaskCanceled())) {
        return TryFail(std::move(reason), AwaiterStatus::Canceled);
    }

    template <class... Value>
    void SetResult(Value&&... value) {
        if (!TrySetResult(std::forward<Value>(value)...)) ThrowCompleted();
    }
    void SetException(std::exception_ptr error) {
        if (!TrySetException(std::move(error))) ThrowCompleted();
    }

private:
    bool TryFail(std::exception_ptr error, AwaiterStatus status) {
        if (IsCompleted()) return false;
        outcome->error = std::move(error);
        Complete(status);
        return true;
    }
    void Complete(AwaiterStatus status) {
        outcome->status = status;
        if (auto next = std::exchange(outcome->waiting, nullptr)) next.resume();
    }
    [[noreturn]] static void ThrowCompleted() { throw std::logic_error("TaskT_TransitionToFinal_AlreadyCompleted"); }

    std::shared_ptr<detail::Outcome<T>> outcome = std::make_shared<detail::Outcome<T>>();
};

// Starts a function that nobody can wait for. What it fails with is logged.
class EVoid {
public:
    struct promise_type : detail::Routine {
        EVoid get_return_object() { return {}; }
        std::suspend_never final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { engine::log::CaughtException("task"); }
    };
};

namespace detail {

template <class T>
struct Result {
    std::optional<T> value;
    void return_value(T result) { value = std::move(result); }
};
template <>
struct Result<void> {
    std::optional<std::monostate> value;
    void return_void() { value.emplace(); }
};

template <class T>
struct TaskRoutine : Routine, Result<T> {
    ETaskCompletionSource<T> source;
    std::exception_ptr error;
    bool canceled = false;

    ETask<T> get_return_object() { return source.Task(); }
    void unhandled_exception() {
        error = std::current_exception();
        try {
            throw;
        } catch (const TaskCanceled&) {
            canceled = true;
        } catch (...) {
        }
    }

    struct Finish {
        bool await_ready() noexcept { return false; }
        void await_suspend(std::coroutine_handle<TaskRoutine> routine) noexcept {
            // The function's variables end before whoever waits for it goes on.
            TaskRoutine finished = std::move(routine.promise());
            routine.destroy();
            if (finished.canceled)
                finished.source.TrySetCanceled(finished.error);
            else if (finished.error)
                finished.source.SetException(finished.error);
            else
                finished.source.SetResult(std::move(*finished.value));
        }
        void await_resume() noexcept {}
    };
    Finish final_suspend() noexcept { return {}; }
};

}  // namespace detail
}  // namespace EModel
