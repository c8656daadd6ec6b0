/*
 * Keeps a ready list of matching entities for each filter, brought up to date when an entity is
 * filed anew, so that a lookup need not search.
 */
#include "framework/FilterComponent.h"

#include <algorithm>

namespace EModel {

void FilterComponent::Add(FilterEntity& entity) {
    const auto has = [&](std::type_index type) {
        return std::ranges::any_of(entity.GetComponents(), [&](const auto& component) {
            const Component& owned = *component;
            return std::type_index(typeid(owned)) == type;
        });
    };
    for (auto& [name, filter] : filters) {
        // Filing again must neither double an entity nor move it: one that loses Speed leaves a
        // list for Place and Speed, but keeps its position in one for Place alone.
        const auto filed = std::ranges::find(filter.entities, &entity);
        const bool isFiled = filed != filter.entities.end(), matches = std::ranges::all_of(filter.needed, has);
        if (matches && !isFiled) filter.entities.push_back(&entity);
        if (!matches && isFiled) filter.entities.erase(filed);
    }
}

void FilterComponent::Remove(FilterEntity& entity) {
    for (auto& [name, filter] : filters) std::erase(filter.entities, &entity);
}

}  // namespace EModel
