// Something that takes a while, written in the order it happens: hop, wait half a second, burst, be gone. A routine
// belongs to a component and ends with it.
//
//     Routine Blink(Ref<Lamp> lamp) {
//         while (lamp) {
//             lamp->Toggle();
//             co_await Seconds(0.5f);
//         }
//     }
//     lamp.StartRoutine(Blink(&lamp));
//
// Parameters are values or Refs, and a lambda that is a routine captures nothing: what it captured is gone after the
// first wait. After every co_await, test again whatever may have ended meanwhile.
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/scene/Ref.h"

namespace engine {

class Clock;
class Component;

// What a routine waits for.
struct Seconds {  // of game time: stands still in a pause
    float seconds;
};
struct RealSeconds {  // the same in a pause and at double speed
    float seconds;
};
struct NextFrame {};
struct EndOfFrame {};  // after the picture was drawn
struct Until {
    std::function<bool()> done;
};

class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (handle_) handle_.destroy();
    }

private:
    friend class Routines;
    friend class RoutineHandle;
    explicit Routine(Handle handle) : handle_(handle) {}

    // One started routine with all that it waits for in turn.
    struct Run {
        std::coroutine_handle<> innermost;
        // Asked once a frame; empty for EndOfFrame.
        std::function<bool(const Clock&)> ready;
        Ref<Component> host;
        Handle outermost;
        bool onStack = false;
        bool stopped = false;
        ~Run() {
            if (outermost) outermost.destroy();
        }
    };

    struct Waiting {
        std::function<bool(const Clock&)> ready;
        bool await_ready() const { return false; }
        void await_suspend(Handle handle);
        void await_resume() const {}
    };
    struct Nested {
        Handle inner;
        bool await_ready() const { return !inner || inner.done(); }
        std::coroutine_handle<> await_suspend(Handle outer);
        void await_resume() const;
    };
    struct Finish {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle handle) noexcept;
        void await_resume() const noexcept {}
    };

public:
    struct promise_type {
        Run* run = nullptr;
        Handle outer;
        std::exception_ptr error;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        Finish final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }

        Waiting await_transform(Seconds wait);
        Waiting await_transform(RealSeconds wait);
        Waiting await_transform(NextFrame);
        Waiting await_transform(EndOfFrame) { return {{}}; }
        Waiting await_transform(Until wait);
        // The inner routine runs as part of this one.
        Nested await_transform(const Routine& inner) { return {inner.handle_}; }

        // Anything with `bool Done() const` and `Result()`, such as an asset being loaded or a task.
        template <class Load>
        requires requires(const Load& load) {
            load.Done();
            load.Result();
        }
        auto await_transform(Load load) {
            struct Awaiter {
                Load load;
                Waiting waiting;
                bool await_ready() const { return load.Done(); }
                void await_suspend(Handle handle) { waiting.await_suspend(handle); }
                auto await_resume() const { return load.Result(); }
            };
            return Awaiter{load, {[load](const Clock&) { return load.Done(); }}};
        }
    };

private:
    Handle handle_;
};

// Tells whether a started routine still runs, and stops it.
class RoutineHandle {
public:
    RoutineHandle() = default;
    bool Running() const;
    // Nothing happens when it has ended already.
    void Stop();

private:
    friend class Routines;
    std::weak_ptr<Routine::Run> run_;
};

// All routines that run in a world.
class Routines {
public:
    RoutineHandle Start(Component& host, Routine routine);
    void StopAllOf(const Component& host);
    void Step(const Clock& clock);
    void EndFrame();

private:
    using Run = Routine::Run;
    static void Resume(const std::shared_ptr<Run>& run);
    void ResumeWhere(const std::function<bool(const Run&)>& due);

    std::vector<std::shared_ptr<Run>> runs_;
};

}  // namespace engine
