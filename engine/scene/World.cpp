/*
 * Drives the frame and owns the scenes; one World exists at a time, reached through Current. Step
 * runs the hooks in a fixed order with routines between updates and late updates, and EndFrame
 * then carries out the removals that were asked for. Hooks may add to the lists being walked, so
 * those walks go by index. Ended objects and components stay in buried_ until the frame's end,
 * which keeps plain pointers to them usable until then.
 */
#include "engine/scene/World.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Log.h"

namespace engine {
namespace {
World* currentWorld = nullptr;
}

World::World() {
    if (currentWorld) throw std::logic_error("there is a world already");
    currentWorld = this;
    scenes_.push_back(std::make_unique<Scene>());
    current_ = scenes_.back().get();
}

World::~World() {
    for (size_t i = 0; i < scenes_.size(); ++i) EndRoots(*scenes_[i]);
    EndRoots(survivors_);
    // Routines without a host go, while what they held can still reach the world.
    routines.EndFrame();
    // Hooks may have made or destroyed more.
    while (!buried_.empty()) std::exchange(buried_, {}).clear();
    // Cleared last, because hooks and routines that end above may still call Current.
    currentWorld = nullptr;
}

World& World::Current() {
    if (!currentWorld) throw std::logic_error("there is no world");
    return *currentWorld;
}

void World::RunHooks(const HookList& components, void (Component::*hook)(), const char* name) {
    // One that was enabled in this pass waits for its Start, before the next.
    for (size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        // A component that was switched off keeps its entry until DropSilent, so running_ is
        // tested here.
        if (component.running_ && component.stage_ == Component::Stage::Started) component.Run(hook, name);
    }
}

void World::Listen(Component& component) {
    // One that was switched off and on within a frame is still there.
    if (std::exchange(component.listed_, true)) return;
    const ComponentType& type = component.Type();
    if (type.updates) updates_.push_back(&component);
    if (type.lateUpdates) lateUpdates_.push_back(&component);
    if (type.fixedUpdates) fixedUpdates_.push_back(&component);
}

void World::DropSilent() {
    if (!std::exchange(anySilent_, false)) return;
    const auto silent = [](const Component* component) { return !component->running_; };
    const HookList* const lists[] = {&updates_, &lateUpdates_, &fixedUpdates_};
    // The flags are brought up to date before any entry is erased. A component with listed_ false
    // is entered anew by Listen when it is next enabled.
    for (const HookList* list : lists) {
        for (Component* component : *list) component->listed_ = component->running_;
    }
    std::erase_if(updates_, silent);
    std::erase_if(lateUpdates_, silent);
    std::erase_if(fixedUpdates_, silent);
}

void World::RunStarts() {
    for (size_t i = 0; i < starting_.size(); ++i) {
        const Ref<Component> component = starting_[i];
        // A component switched off and on before its Start is queued twice; the stage lets only
        // the first entry through. One that is disabled now is dropped, and ActivityChanged queues
        // it again when it is enabled.
        if (!component || component->stage_ != Component::Stage::Awake || !component->ActiveAndEnabled()) continue;
        component->stage_ = Component::Stage::Started;
        component->Run(&Component::Start, "Start");
    }
    starting_.clear();
}

void World::Post(std::function<void()> call) {
    std::lock_guard lock(postedMutex_);
    posted_.push_back(std::move(call));
}

void World::Step(double seconds) {
    clock.Advance(seconds);
    std::vector<std::function<void()>> posted;
    {
        // The calls are taken out under the lock and run without it, so one of them may Post
        // again; that call waits for the next Step.
        std::lock_guard lock(postedMutex_);
        posted.swap(posted_);
    }
    for (const auto& call : posted) Guard("posted call", call);

    RunStarts();
    // Time that doesn't fill a step is kept for later frames. Were the step 0.02, a gathered 0.05
    // would run it twice and keep 0.01. The 1e-9 lets a sum that rounding left just short count as
    // full.
    for (fixedTime_ += clock.DeltaTime(); fixedTime_ + 1e-9 >= Clock::kFixedStep; fixedTime_ -= Clock::kFixedStep) {
        RunHooks(fixedUpdates_, &Component::FixedUpdate, "FixedUpdate");
    }
    // Fixed updates may have added components, which need their Start before their first Update.
    RunStarts();
    RunHooks(updates_, &Component::Update, "Update");
    routines.Step(clock);
    for (size_t i = 0; i < frameWork_.size(); ++i) Guard("frame work", frameWork_[i]);
    // What has just come finds its place before it is painted.
    RunStarts();
    RunHooks(lateUpdates_, &Component::LateUpdate, "LateUpdate");
}

void World::EndFrame() {
    routines.EndFrame();
    for (size_t i = 0; i < dyingLater_.size(); ++i) {
        // Destroy only queues the object, and the loop over dying_ below takes it in this same
        // call.
        if (dyingLater_[i].object && clock.Time() >= dyingLater_[i].time) dyingLater_[i].object->Destroy();
    }
    std::erase_if(dyingLater_, [](const auto& one) { return !one.object || one.object->Dying(); });

    for (size_t i = 0; i < leaving_.size(); ++i) {
        if (const Ref<Component> component = leaving_[i]) component->Owner().Remove(*component, true);
    }
    leaving_.clear();
    // An OnDestroy may call Destroy on other objects; they join the end of the list and go in this
    // pass too.
    for (size_t i = 0; i < dying_.size(); ++i) {
        if (const Ref<SceneObject> object = dying_[i]) object->DestroyNow();
    }
    dying_.clear();
    // Has to come before the buried are freed, as the hook lists hold plain pointers to them.
    DropSilent();
    std::exchange(buried_, {}).clear();
}

void World::Guard(std::string_view what, const std::function<void()>& call) {
    try {
        call();
    } catch (...) {
        log::CaughtException(what);
    }
}

void World::EndRoots(Scene& scene) {
    while (!scene.roots.empty()) scene.roots.back()->DestroyNow();
}

Scene& World::ReplaceScenes(std::string name, const std::function<void()>& build) {
    // What old objects create while they end goes to the old scene and ends too; so do scenes that they open.
    while (!scenes_.empty()) {
        // Holds the old scenes until their roots have ended, since current_ still points to one of
        // them and hooks may create objects there.
        const auto old = std::exchange(scenes_, {});
        for (const auto& scene : old) EndRoots(*scene);
    }
    return AddScene(std::move(name), build);
}

Scene& World::AddScene(std::string name, const std::function<void()>& build) {
    scenes_.push_back(std::make_unique<Scene>(Scene{std::move(name), {}}));
    Scene& scene = *scenes_.back();
    // Set before build runs, so that objects it creates without a parent land in this scene.
    current_ = &scene;
    build();
    return scene;
}

void World::RemoveScene(Scene& scene) {
    if (scenes_.size() == 1) throw std::logic_error("the last scene can't be removed");
    EndRoots(scene);
    std::erase_if(scenes_, [&](const auto& one) { return one.get() == &scene; });
    if (current_ == &scene) current_ = scenes_.back().get();
}

SceneObject* World::Find(std::string_view name) {
    SceneObject* found = nullptr;
    if (name.starts_with('/')) {
        name.remove_prefix(1);
        const size_t slash = name.find('/');
        // For "/hud/ok" this looks for a root called "hud" and then for "ok" below it. If that one
        // has no "ok", the search goes on to the next root called "hud".
        Walk(false, [&](SceneObject& object) {
            if (object.Parent() || object.Name() != name.substr(0, slash)) return false;
            found = slash == std::string_view::npos ? &object : object.Find(name.substr(slash + 1));
            return found != nullptr;
        });
        // SceneObject::Find returns inactive objects too, so they are turned away here.
        return found && found->Active() ? found : nullptr;
    }
    Walk(false, [&](SceneObject& object) { return object.Name() == name && (found = &object); });
    return found;
}

SceneObject* World::FindTagged(std::string_view tag) {
    SceneObject* found = nullptr;
    // The assignment doubles as the answer: a match gives true, which stops the walk at the first
    // one.
    Walk(false, [&](SceneObject& object) { return object.tag == tag && (found = &object); });
    return found;
}

}  // namespace engine
