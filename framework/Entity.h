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
};

// Owns components, at most one of each class.
class Entity {
public:
    const int64_t Id = IdGenerater::GenerateInstanceId();

    Entity() = default;
    ~Entity() { Close(); }
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;

    template <class T, class... Arguments>
    T& AddComponent(Arguments&&... arguments) {
        if (GetComponent<T>())
            throw std::logic_error(
                fmt::format("AddComponent, component already exist, id: {}, component: {}", Id, engine::TypeName<T>()));
        auto component = std::make_shared<T>(std::forward<Arguments>(arguments)...);
        components.push_back(component);
        return *component;
    }

    // Null when there is none of exactly this class.
    template <class T>
    T* GetComponent() const {
        for (const auto& component : components) {
            const Component& candidate = *component;
            if (typeid(candidate) == typeid(T)) return static_cast<T*>(component.get());
        }
        return nullptr;
    }

    // Each has its turn in the order they were added, also one that is added meanwhile. What one fails with is logged,
    // and the next has its turn.
    void Update();

    // Ends all components, the last one first. An update may call it: the component at work ends when it has finished.
    void Close();

private:
    std::vector<std::shared_ptr<Component>> components;
};

}  // namespace EModel
