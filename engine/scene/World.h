// Everything that exists while the game runs: the open scenes, the objects that outlive them, the clock, and the
// frame that moves it all on. There is one at a time; tests make their own.
#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"

namespace engine {

struct Scene {
    std::string name;
    std::vector<std::unique_ptr<SceneObject>> roots;
};

class World {
public:
    World();
    ~World();
    World(const World&) = delete;

    static World& Current();

    Clock clock;
    Routines routines;

    // One frame: posted calls, fixed steps, starts, updates, routines and tweens, late updates. These last also run on
    // what has only just come, so it has found its place when the picture is drawn: between Step and EndFrame, where
    // destroyed objects go.
    void Step(double seconds);
    void EndFrame();

    // Calls it at the beginning of the next frame; from any thread.
    void Post(std::function<void()> call);

    // The new scene is current. Replacing ends all other scenes entirely before build makes anything of the new one.
    Scene& ReplaceScenes(std::string name, const std::function<void()>& build);
    Scene& AddScene(std::string name, const std::function<void()>& build);
    void RemoveScene(Scene& scene);
    Scene& CurrentScene() { return *current_; }

    // Objects in order: the scenes as they were opened, then the survivors.
    template <class Visit>
    bool Walk(bool inactiveToo, Visit&& visit);
    // Active objects, by name or, when it begins with '/', by a path from a root.
    SceneObject* Find(std::string_view name);
    SceneObject* FindTagged(std::string_view tag);
    template <class T>
    T* FindComponent(bool inactiveToo = false);
    template <class T>
    std::vector<T*> FindComponents(bool inactiveToo = false);

    // For parts of the engine that work every frame without being components, such as tweens. They run in the order
    // they were added, after the updates and routines.
    void AddFrameWork(std::function<void()> work) { frameWork_.push_back(std::move(work)); }

private:
    friend class Component;
    friend class SceneObject;

    // Components that have a per-frame hook, in the order they were first enabled. They are called while they run;
    // those switched off leave at the frame's end, all at once, since whole armies fall in one blow.
    using HookList = std::vector<Component*>;

    struct DyingLater {
        Ref<SceneObject> object;
        double time;
    };

    void RunStarts();
    static void RunHooks(const HookList& components, void (Component::*hook)(), const char* name);
    void Listen(Component& component);
    void DropSilent();
    static void Guard(std::string_view what, const std::function<void()>& call);
    void EndRoots(Scene& scene);
    void DestroyLater(SceneObject& object, float seconds) { dyingLater_.push_back({&object, clock.Time() + seconds}); }
    // Freed at the frame's end, since its own hooks may still be on the stack.
    void Bury(std::unique_ptr<Object> object) { buried_.push_back(std::move(object)); }

    std::vector<std::unique_ptr<Scene>> scenes_;
    Scene* current_ = nullptr;
    Scene survivors_{"", {}};

    std::vector<Ref<Component>> starting_;
    HookList updates_, lateUpdates_, fixedUpdates_;
    bool anySilent_ = false;
    // A deque, as work may add other work while it runs.
    std::deque<std::function<void()>> frameWork_;
    double fixedTime_ = 0;

    std::vector<Ref<SceneObject>> dying_;
    std::vector<DyingLater> dyingLater_;
    std::vector<Ref<Component>> leaving_;
    std::vector<std::unique_ptr<Object>> buried_;

    std::mutex postedMutex_;
    std::vector<std::function<void()>> posted_;
};

template <class Visit>
bool World::Walk(bool inactiveToo, Visit&& visit) {
    const auto walkScene = [&](Scene& scene) {
        for (size_t i = 0; i < scene.roots.size(); ++i) {
            if (scene.roots[i]->Walk(inactiveToo, visit)) return true;
        }
        return false;
    };
    for (size_t i = 0; i < scenes_.size(); ++i) {
        if (walkScene(*scenes_[i])) return true;
    }
    return walkScene(survivors_);
}

template <class T>
T* World::FindComponent(bool inactiveToo) {
    T* found = nullptr;
    Walk(inactiveToo, [&](SceneObject& object) { return (found = object.Get<T>()) != nullptr; });
    return found;
}

template <class T>
std::vector<T*> World::FindComponents(bool inactiveToo) {
    std::vector<T*> found;
    Walk(inactiveToo, [&](SceneObject& object) {
        for (const auto& component : object.Components()) {
            if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
        }
        return false;
    });
    return found;
}

}  // namespace engine
