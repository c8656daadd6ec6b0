// The parts that the game's server is made of, each with its own work to do every frame.
#pragma once

#include <fmt/format.h>

#include <memory>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/base/TypeName.h"
#include "framework/IdGenerater.h"

namespace EModel {

// Its constructor is its waking, its destructor its end.
class Component {
public:
    Component() = default;
    virtual ~Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    virtual void Update() {}

    // Whom it belongs to, known from the end of its constructor on; null when to nobody.
    class Entity* Parent() const { return parent; }
    // Null when that one is of another class.
    template <class T>
    T* GetParent() const;

private:
    friend Entity;
    Entity* parent = nullptr;
};

// Owns components, at most one of each class. It may be one itself.
class Entity : public Component {
public:
    const int64_t Id;

    explicit Entity(int64_t id = IdGenerater::GenerateInstanceId()) : Id(id) {}
    ~Entity() override { Entity::Dispose(); }

    template <class T, class... Arguments>
    T& AddComponent(Arguments&&... arguments) {
        ExpectNone(typeid(T));
        auto component = std::make_shared<T>(std::forward<Arguments>(arguments)...);
        AddComponent(component);
        return *component;
    }
    void AddComponent(std::shared_ptr<Component> component);

    // Null when there is none of exactly this class.
    template <class T>
    T* GetComponent() const {
        return static_cast<T*>(Find(typeid(T)));
    }
    const std::vector<std::shared_ptr<Component>>& GetComponents() const { return components; }

    // Ends the component of exactly this class, if there is one. One that is at work ends when it has finished.
    template <class T>
    void RemoveComponent() {
        RemoveComponent(typeid(T));
    }

    // Each has its turn in the order they were added, also one that is added meanwhile. What one fails with is logged,
    // and the next has its turn.
    void Update() override;

    // Ends all components, the last one first. An update may call it: the component at work ends when it has finished.
    virtual void Dispose();

private:
    Component* Find(const std::type_info& type) const;
    void ExpectNone(const std::type_info& type) const;
    void RemoveComponent(const std::type_info& type);

    std::vector<std::shared_ptr<Component>> components;
    size_t next = 0;  // whose turn it is after the one at work
};

template <class T>
T* Component::GetParent() const {
    return dynamic_cast<T*>(parent);
}

}  // namespace EModel
