#include "framework/Entity.h"

#include "engine/base/Log.h"

namespace EModel {

void Entity::Update() {
    for (size_t i = 0; i < components.size(); ++i) {
        const auto atWork = components[i];
        Component& component = *atWork;
        try {
            component.Update();
        } catch (...) {
            engine::log::CaughtException(engine::TypeName(typeid(component)));
        }
    }
}

void Entity::Close() {
    while (!components.empty()) {
        const auto last = std::move(components.back());
        components.pop_back();
    }
}

}  // namespace EModel
