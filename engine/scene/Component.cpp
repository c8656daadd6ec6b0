/*
 * Turns a component's switches into hook calls. ActivityChanged compares what should run with
 * running_ and calls OnEnable or OnDisable when the two differ; WakeUp has to take the stage out
 * of Asleep before that can happen. Hooks go through Run, so one that throws doesn't stop its
 * caller.
 */
#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace engine {

Transform& Component::transform() const {
    return owner_->transform();
}

bool Component::ActiveAndEnabled() const {
    return enabled_ && owner_->Active() && stage_ != Stage::Destroyed;
}

void Component::SetEnabled(bool enabled) {
    enabled_ = enabled;
    ActivityChanged();
}

RoutineHandle Component::StartRoutine(Routine routine) {
    hadRoutines_ = true;
    return World::Current().routines.Start(*this, std::move(routine));
}

void Component::StopAllRoutines() {
    if (std::exchange(hadRoutines_, false)) World::Current().routines.StopAllOf(*this);
}

void Component::Run(void (Component::*hook)(), const char* name) {
    try {
        (this->*hook)();
    } catch (...) {
        log::CaughtException(fmt::format("{}.{} of \"{}\"", type_->name, name, owner_->Name()));
    }
}

void Component::WakeUp() {
    if (stage_ != Stage::Asleep || !owner_->Active()) return;
    stage_ = Stage::Awake;
    Run(&Component::Awake, "Awake");
}

void Component::ActivityChanged() {
    const bool shouldRun = ActiveAndEnabled() && stage_ != Stage::Asleep;
    if (shouldRun == running_) return;
    // Set before the hook, so that a hook which calls SetEnabled meets the new state and isn't
    // entered twice.
    running_ = shouldRun;
    World& world = World::Current();
    if (running_) {
        world.Listen(*this);
        // One that has started already gets no second Start.
        if (stage_ == Stage::Awake) world.starting_.push_back(this);
        Run(&Component::OnEnable, "OnEnable");
    } else {
        world.anySilent_ = true;
        Run(&Component::OnDisable, "OnDisable");
    }
}

}  // namespace engine
