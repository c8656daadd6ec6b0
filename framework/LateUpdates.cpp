#include "framework/LateUpdates.h"

#include "engine/base/Log.h"

namespace EModel {

void RunLateUpdates(const Entity& entity) {
    // A copy: one may add or remove others.
    const auto components = entity.GetComponents();
    for (const auto& component : components) {
        auto* const late = dynamic_cast<LateComponent*>(component.get());
        if (!late || component->Parent() != &entity) continue;
        try {
            late->LateUpdate();
        } catch (...) {
            engine::log::CaughtException("late update");
        }
    }
}

}  // namespace EModel
