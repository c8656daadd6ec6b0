/*
 * Runs coroutines in slices on behalf of components. Start runs a routine up to its first wait;
 * each co_await then leaves a condition and the suspended handle in the routine's Run. Step
 * resumes those whose condition holds, and EndFrame those that left none. Nested routines share
 * the Run of the outermost, so one entry in the list stands for the whole chain.
 */
#include "engine/time/Routine.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"

namespace engine {

// Runs in whichever routine of the chain waits, so innermost is the one to resume next.
void Routine::Waiting::await_suspend(Handle handle) {
    Run& run = *handle.promise().run;
    run.innermost = handle;
    run.ready = std::move(ready);
}

// Returning the handle starts the inner routine at once, in the same resume. It gets the same Run,
// so that its own waits are found there.
std::coroutine_handle<> Routine::Nested::await_suspend(Handle outer) {
    inner.promise().run = outer.promise().run;
    inner.promise().outer = outer;
    return inner;
}

// An error of the inner routine goes on in the outer one, which may catch it at its co_await.
void Routine::Nested::await_resume() const {
    if (inner && inner.promise().error) std::rethrow_exception(inner.promise().error);
}

// The finished routine stays suspended here, so done() and its error can still be read. Control
// goes to the outer routine, or back to Resume when there is none.
std::coroutine_handle<> Routine::Finish::await_suspend(Handle handle) noexcept {
    if (handle.promise().outer) return handle.promise().outer;
    return std::noop_coroutine();
}

// The slack of a millionth lets a sum of frame times that falls a hair short of the end still
// count.
Routine::Waiting Routine::promise_type::await_transform(Seconds wait) {
    const double end = World::Current().clock.Time() + wait.seconds;
    return {[end](const Clock& clock) { return clock.Time() + 1e-6 >= end; }};
}

Routine::Waiting Routine::promise_type::await_transform(RealSeconds wait) {
    const double end = World::Current().clock.UnscaledTime() + wait.seconds;
    return {[end](const Clock& clock) { return clock.UnscaledTime() + 1e-6 >= end; }};
}

Routine::Waiting Routine::promise_type::await_transform(NextFrame) {
    // Not in the frame it began in: what was destroyed then shall be gone.
    return {[frame = World::Current().clock.Frame()](const Clock& clock) { return clock.Frame() > frame; }};
}

Routine::Waiting Routine::promise_type::await_transform(Until wait) {
    return {[done = std::move(wait.done)](const Clock&) { return done(); }};
}

bool RoutineHandle::Running() const {
    const auto run = run_.lock();
    return run && !run->stopped && run->host;
}

void RoutineHandle::Stop() {
    if (const auto run = run_.lock()) run->stopped = true;
}

RoutineHandle Routines::Start(Component& host, Routine routine) {
    auto run = std::make_shared<Run>();
    run->outermost = std::exchange(routine.handle_, {});
    run->innermost = run->outermost;
    run->host = &host;
    run->outermost.promise().run = run.get();
    // Listed before its first part runs, so that a StopAllOf called from there finds it.
    runs_.push_back(run);
    Resume(run);

    RoutineHandle handle;
    handle.run_ = run;
    return handle;
}

void Routines::StopAllOf(const Component& host) {
    for (const auto& run : runs_) {
        if (run->host == &host) run->stopped = true;
    }
}

// The Run of a finished routine is only marked here; ResumeWhere takes it off the list.
void Routines::Resume(const std::shared_ptr<Run>& run) {
    run->onStack = true;
    run->innermost.resume();
    run->onStack = false;
    if (!run->outermost.done()) return;
    run->stopped = true;
    if (const auto error = run->outermost.promise().error) {
        try {
            std::rethrow_exception(error);
        } catch (...) {
            log::CaughtException(run->host ? run->host->Type().name + " routine" : "routine");
        }
    }
}

void Routines::ResumeWhere(const std::function<bool(const Run&)>& due) {
    // Routines started meanwhile had their first part already; they wait for the next turn.
    const size_t count = runs_.size();
    for (size_t i = 0; i < count; ++i) {
        // A copy of the pointer, as a resumed routine may start others and make runs_ move its
        // entries.
        const auto run = runs_[i];
        // One that waits for the frame it is just in, as a routine that steps the world does, is left alone.
        if (run->stopped || !run->host || run->onStack) continue;
        try {
            if (!due(*run)) continue;
        } catch (...) {
            log::CaughtException("routine's condition");
            run->stopped = true;
            continue;
        }
        Resume(run);
    }
    // What a stopped routine held goes last: its destructors may stop others.
    std::vector<std::shared_ptr<Run>> ended;
    // One that is on the stack stays even when stopped: destroying its frame would pull it from
    // under the running code.
    std::erase_if(runs_, [&](const auto& run) {
        const bool over = !run->onStack && (run->stopped || !run->host);
        if (over) ended.push_back(run);
        return over;
    });
}

void Routines::Step(const Clock& clock) {
    ResumeWhere([&](const Run& run) { return run.ready && run.ready(clock); });
}

void Routines::EndFrame() {
    ResumeWhere([](const Run& run) { return !run.ready; });
}

}  // namespace engine
