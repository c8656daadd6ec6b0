/*
 * Walks the components depth first: a component's own late update, then those of the components it
 * owns, if it is an entity itself.
 */
#include "framework/LateUpdates.h"

#include "engine/base/Log.h"

namespace EModel {

void RunLateUpdates(const Entity& entity) {
    // A copy: one may add or remove others.
    const auto components = entity.GetComponents();
    for (const auto& component : components) {
        // One that was removed earlier in this round is still held by the copy, but its parent is
        // null.
        if (component->Parent() != &entity) continue;
        try {
            if (auto* const late = dynamic_cast<LateComponent*>(component.get())) late->LateUpdate();
        } catch (...) {
            engine::log::CaughtException("late update");
        }
        if (const auto* const owner = dynamic_cast<Entity*>(component.get())) RunLateUpdates(*owner);
    }
}

}  // namespace EModel
