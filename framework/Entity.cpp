/*
 * Holds the components in one list, which gives their turns forwards and their end backwards.
 * Adding, finding and removing compare the exact class, so a derived one counts as another. Update
 * walks by the index next, which removal corrects, so components may come and go meanwhile.
 */
#include "framework/Entity.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace EModel {
namespace {

auto IsA(const std::type_info& type) {
    return [&type](const std::shared_ptr<Component>& component) {
        const Component& candidate = *component;
        return typeid(candidate) == type;
    };
}

}  // namespace

void Entity::AddComponent(std::shared_ptr<Component> component) {
    const Component& added = *component;
    ExpectNone(typeid(added));
    component->parent = this;
    components.push_back(std::move(component));
}

Component* Entity::Find(const std::type_info& type) const {
    const auto found = std::ranges::find_if(components, IsA(type));
    return found == components.end() ? nullptr : found->get();
}

void Entity::ExpectNone(const std::type_info& type) const {
    if (Find(type))
        throw std::logic_error(
            fmt::format("AddComponent, component already exist, id: {}, component: {}", Id, engine::TypeName(type)));
}

void Entity::RemoveComponent(const std::type_info& type) {
    const auto found = std::ranges::find_if(components, IsA(type));
    if (found == components.end()) return;
    // With three components and the second at work, next is 2. Removing the first moves the third
    // to place 1, so next must follow or the third misses its turn.
    if (static_cast<size_t>(found - components.begin()) < next) --next;
    const auto removed = std::move(*found);
    components.erase(found);
    removed->parent = nullptr;
}

void Entity::Update() {
    for (next = 0; next < components.size();) {
        // A hold of its own keeps the component alive to the end of its turn, even if it removes
        // itself.
        const auto atWork = components[next++];
        Component& component = *atWork;
        try {
            component.Update();
        } catch (...) {
            engine::log::CaughtException(engine::TypeName(typeid(component)));
        }
    }
}

void Entity::Dispose() {
    while (!components.empty()) {
        // Off the list before its destructor can run.
        const auto last = std::move(components.back());
        components.pop_back();
        last->parent = nullptr;
    }
}

}  // namespace EModel
