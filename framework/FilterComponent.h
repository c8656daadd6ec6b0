// Finds all that have certain components, without looking through everything: "whoever has a place and a speed moves".
//
//     struct Moving : AFilter<Place, Speed> {};
//     filters.AddFilter<Moving>();
//     FilterEntity cart(filters);
//     cart.AddComponent<Place>();
//     cart.AddComponent<Speed>();
//     for (FilterEntity* moving : filters.GetByFilter<Moving>()) ...
#pragma once

#include <map>
#include <typeindex>
#include <vector>

#include "framework/Entity.h"

namespace EModel {

class FilterEntity;

template <class... Components>
struct AFilter {
    static_assert(sizeof...(Components) >= 1 && sizeof...(Components) <= 5);
    static std::vector<std::type_index> GetFilter() { return {typeid(Components)...}; }
};

class FilterComponent : public Component {
public:
    // Before the entities that it shall find.
    template <class Filter>
    void AddFilter() {
        filters.try_emplace(typeid(Filter), FilterList{Filter::GetFilter(), {}});
    }

    // In the order in which they came to match.
    template <class Filter>
    const std::vector<FilterEntity*>& GetByFilter() const {
        return filters.at(typeid(Filter)).entities;
    }

    // Files it anew after a change.
    void Add(FilterEntity& entity);
    void Remove(FilterEntity& entity);

private:
    struct FilterList {
        std::vector<std::type_index> needed;
        std::vector<FilterEntity*> entities;
    };
    std::map<std::type_index, FilterList> filters;
};

// An entity that filters know. They must outlive it.
class FilterEntity : public Entity {
public:
    explicit FilterEntity(FilterComponent& filters) : filters(filters) {}
    ~FilterEntity() override { filters.Remove(*this); }

    template <class T, class... Arguments>
    T& AddComponent(Arguments&&... arguments) {
        T& added = Entity::AddComponent<T>(std::forward<Arguments>(arguments)...);
        filters.Add(*this);
        return added;
    }
    template <class T>
    void RemoveComponent() {
        Entity::RemoveComponent<T>();
        filters.Add(*this);
    }
    void Dispose() override {
        Entity::Dispose();
        filters.Remove(*this);
    }

private:
    FilterComponent& filters;
};

}  // namespace EModel
