// A thing in a scene: a hero on the map, a button on a panel, or an empty holder of others. What it is comes from
// the components it wears.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace engine {

class DepthGroup;
struct Scene;

// Layers are known by name; asking for a new name adds it.
int LayerNumber(std::string_view name);

class SceneObject final : public Object {
public:
    // Without a parent it stands at the root of the current scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    // A sleeping object wakes nothing until SetActive: for building a tree before its hooks run.
    static SceneObject& CreateAsleep(std::string name, SceneObject* parent = nullptr);
    // A copy with all below it, named "<name>(Clone)", its place kept relative to its parent. Listed fields of
    // components are copied; handles inside the tree point to the copies.
    SceneObject& Clone(SceneObject* parent = nullptr) const;

    ~SceneObject() override;

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }

    std::string tag = "Untagged";
    int layer = 0;
    // A canvas stands here: it draws all that is below, and cameras leave that out.
    bool hasCanvas = false;
    // The enabled one that stands here.
    const DepthGroup* depthGroup = nullptr;

    Transform& transform() { return transform_; }
    const Transform& transform() const { return transform_; }

    // The object's own switch; it is active when all above it are switched on too.
    bool ActiveSelf() const { return activeSelf_; }
    bool Active() const { return active_; }
    void SetActive(bool active);

    // At the frame's end; until then it can be found and read. A number of seconds is scaled time.
    void Destroy();
    void DestroyAfter(float seconds);
    void DestroyNow();
    void DestroyChildren();
    // Destroy was called: layouts, counts and lists leave it out although it is still there.
    bool Dying() const { return dying_; }

    SceneObject* Parent() const { return parent_; }
    // Keeping the world place changes the local one; otherwise the other way round.
    void SetParent(SceneObject* parent, bool keepWorldPlace = false);
    // Moves it, with all below it, to where no scene change reaches.
    void SurviveScenes();

    int ChildCount() const { return static_cast<int>(children_.size()); }
    SceneObject& Child(int index) const { return *children_[static_cast<size_t>(index)]; }
    // Children may come and go while this list is walked; test each Ref.
    std::vector<Ref<SceneObject>> Children() const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetFirst() { SetSiblingIndex(0); }
    void SetLast();

    // By a path of names below this object: "frame/buttons/ok"; inactive ones too.
    SceneObject* Find(std::string_view path) const;

    template <class T>
    T& Add();
    Component& Add(const ComponentType& type);
    // A component leaves its object alone when it goes.
    void Remove(Component& component, bool now = false);

    // Components match by class or base class.
    template <class T>
    T* Get() const;
    template <class T>
    T& GetOrAdd();
    template <class T>
    T* GetInParents() const;
    // This object first, then below it: parents before children, siblings in order.
    template <class T>
    T* GetInChildren(bool inactiveToo = false) const;
    template <class T>
    std::vector<T*> GetAllInChildren(bool inactiveToo = false) const;
    const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

    // This object and all below it, in the same order. Stops when visit returns true.
    template <class Visit>
    bool Walk(bool inactiveToo, Visit&& visit) const;

private:
    friend class Component;
    friend class Transform;
    friend class World;

    explicit SceneObject(std::string name);
    static SceneObject& Place(std::unique_ptr<SceneObject> object, SceneObject* parent);
    std::unique_ptr<SceneObject> CopyTree(CopiedObjects& copies) const;
    void CopyComponentFields(const SceneObject& from, const CopiedObjects& copies);

    Component& Attach(const ComponentType& type);
    void TellParent() const;

    std::vector<std::unique_ptr<SceneObject>>& Siblings() const;
    std::unique_ptr<SceneObject> Detach();
    void SetScene(Scene* scene);
    void UpdateActive();
    // Runs OnDisable and OnDestroy below and here, children first, and ends every Ref.
    void End();
    static void EndComponent(Component& component);
    // The call may add and remove components, and must do nothing when it is repeated.
    template <class Call>
    void ForComponents(Call&& call);

    std::string name_;
    Transform transform_;
    SceneObject* parent_ = nullptr;
    Scene* scene_ = nullptr;  // none while it survives scene changes
    std::vector<std::unique_ptr<SceneObject>> children_;
    std::vector<std::unique_ptr<Component>> components_;
    bool activeSelf_ = true;
    bool active_ = false;
    bool dying_ = false;
    bool ended_ = false;
};

template <class T>
T& SceneObject::Add() {
    return static_cast<T&>(Add(TypeOf<T>()));
}

template <class T>
T* SceneObject::Get() const {
    for (const auto& component : components_) {
        if (auto* found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
}

template <class T>
T& SceneObject::GetOrAdd() {
    if (T* found = Get<T>()) return *found;
    return Add<T>();
}

template <class T>
T* SceneObject::GetInParents() const {
    for (const SceneObject* object = this; object; object = object->parent_) {
        if (T* found = object->Get<T>()) return found;
    }
    return nullptr;
}

template <class Visit>
bool SceneObject::Walk(bool inactiveToo, Visit&& visit) const {
    if (!inactiveToo && !active_) return false;
    if (visit(const_cast<SceneObject&>(*this))) return true;
    for (size_t i = 0; i < children_.size(); ++i) {
        if (children_[i]->Walk(inactiveToo, visit)) return true;
    }
    return false;
}

template <class T>
T* SceneObject::GetInChildren(bool inactiveToo) const {
    T* found = nullptr;
    Walk(inactiveToo, [&](SceneObject& object) { return (found = object.Get<T>()) != nullptr; });
    return found;
}

template <class T>
std::vector<T*> SceneObject::GetAllInChildren(bool inactiveToo) const {
    std::vector<T*> found;
    Walk(inactiveToo, [&](SceneObject& object) {
        for (const auto& component : object.components_) {
            if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
        }
        return false;
    });
    return found;
}

}  // namespace engine
