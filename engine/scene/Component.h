// A piece of behaviour or looks that a scene object wears. Override the hooks you need; only those are called, and
// a hook that throws is logged and ends alone.
#pragma once

#include <memory>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Ref.h"
#include "engine/time/Routine.h"

namespace engine {

class Component;
class SceneObject;
class Transform;
struct PointerEvent;

// Which copy stands for which original while a tree of objects is copied.
using CopiedObjects = std::unordered_map<const Object*, Object*>;

// What the engine knows of a component class.
struct ComponentType {
    const std::type_info& info;
    std::string name;
    std::unique_ptr<Component> (*create)();
    // Copies the listed fields; handles to objects of the copied tree then point to their copies.
    void (*copyFields)(const Component& from, Component& to, const CopiedObjects& copies);

    bool updates = false;
    bool lateUpdates = false;
    bool fixedUpdates = false;
    // Which pointer gestures end here rather than go on to the parent object.
    bool takesPress = false;
    bool takesClick = false;
    bool takesDrag = false;
};

template <class T>
const ComponentType& TypeOf();

class Component : public Object {
public:
    SceneObject& Owner() const { return *owner_; }
    Transform& transform() const;
    const ComponentType& Type() const { return *type_; }

    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool ActiveAndEnabled() const;

    // Runs at once up to its first wait. It ends when this component or its object does, or when the object is
    // switched off.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

    // At once when it is added, even to a sleeping object.
    virtual void OnAttached() {}
    // After a layout's loader or a copy has set listed fields.
    virtual void OnFieldsSet() {}
    // Once, when the object is first active; even on a disabled component.
    virtual void Awake() {}
    virtual void OnEnable() {}
    // Once, before the first frame it is enabled in.
    virtual void Start() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void FixedUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerExit(PointerEvent&) {}
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnPointerClick(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}

private:
    friend class SceneObject;
    friend class World;

    enum class Stage : uint8_t { Asleep, Awake, Started, Destroyed };

    // Calls the hook and logs what it throws.
    void Run(void (Component::*hook)(), const char* name);
    void WakeUp();
    void ActivityChanged();

    SceneObject* owner_ = nullptr;
    const ComponentType* type_ = nullptr;
    bool enabled_ = true;
    bool running_ = false;  // between OnEnable and OnDisable
    bool listed_ = false;   // in the world's lists of per-frame hooks
    bool hadRoutines_ = false;
    Stage stage_ = Stage::Asleep;
};

namespace detail {

template <class T>
void Remap(T&, const CopiedObjects&) {}
template <class T>
void Remap(Ref<T>& ref, const CopiedObjects& copies) {
    if (!ref) return;
    if (const auto copy = copies.find(ref.Get()); copy != copies.end()) ref = Ref<T>(dynamic_cast<T*>(copy->second));
}
template <class T>
void Remap(std::vector<T>& list, const CopiedObjects& copies) {
    if constexpr (!std::is_same_v<T, bool>) {
        for (T& entry : list) Remap(entry, copies);
    }
}
template <class A, class B>
void Remap(std::pair<A, B>& pair, const CopiedObjects& copies) {
    Remap(pair.first, copies);
    Remap(pair.second, copies);
}

template <class T>
void CopyFields(const Component& from, Component& to, const CopiedObjects& copies) {
    if constexpr (HasFields<T>) {
        const T& source = static_cast<const T&>(from);
        T& target = static_cast<T&>(to);
        T::Fields([&](const char*, auto member) {
            target.*member = source.*member;
            Remap(target.*member, copies);
        });
    }
}

template <class Hook, class BaseHook>
constexpr bool Overrides(Hook, BaseHook) {
    return !std::is_same_v<Hook, BaseHook>;
}

}  // namespace detail

template <class T>
const ComponentType& TypeOf() {
    using C = Component;
    using detail::Overrides;
    static const ComponentType type{
        .info = typeid(T),
        .name = TypeName<T>(),
        .create = [] { return std::unique_ptr<Component>(new T); },
        .copyFields = detail::CopyFields<T>,
        .updates = Overrides(&T::Update, &C::Update),
        .lateUpdates = Overrides(&T::LateUpdate, &C::LateUpdate),
        .fixedUpdates = Overrides(&T::FixedUpdate, &C::FixedUpdate),
        .takesPress = Overrides(&T::OnPointerDown, &C::OnPointerDown) || Overrides(&T::OnPointerUp, &C::OnPointerUp),
        .takesClick = Overrides(&T::OnPointerClick, &C::OnPointerClick),
        .takesDrag = Overrides(&T::OnDrag, &C::OnDrag) || Overrides(&T::OnBeginDrag, &C::OnBeginDrag),
    };
    return type;
}

}  // namespace engine
