// All that stands on the map of a battle, from the moment it comes to the end of the step in which it was destroyed.
// The kinds are classes whose things can be asked for, each in the order in which they came:
//
//     Things<UnitC, BuildC> things;
//     things.Add(std::make_unique<HeroUnitC>(...));
//     for (UnitC* unit : things.All<UnitC>()) ...
#pragma once

#include <algorithm>
#include <memory>
#include <tuple>
#include <type_traits>
#include <vector>

#include "battle/common/Thing.h"

namespace battle {

template <class... Kinds>
class Things {
public:
    template <class Added>
    Added& Add(std::unique_ptr<Added> thing) {
        static_assert((std::is_base_of_v<Kinds, Added> || ...), "nobody would ever find it");
        Added& added = *thing;
        (List<Kinds>(added), ...);
        things_.push_back(std::move(thing));
        return added;
    }

    template <class Kind>
    const std::vector<Kind*>& All() const {
        return std::get<std::vector<Kind*>>(lists_);
    }

    // Frees what was destroyed: only between two steps, as everybody relies on plain pointers within one.
    void Bury() {
        constexpr auto gone = [](const auto& thing) { return thing->Gone(); };
        if (std::none_of(things_.begin(), things_.end(), gone)) return;
        (std::erase_if(std::get<std::vector<Kinds*>>(lists_), gone), ...);
        std::erase_if(things_, gone);
    }

private:
    template <class Kind, class Added>
    void List(Added& thing) {
        if constexpr (std::is_base_of_v<Kind, Added>) std::get<std::vector<Kind*>>(lists_).push_back(&thing);
    }

    std::vector<std::unique_ptr<Thing>> things_;
    std::tuple<std::vector<Kinds*>...> lists_;
};

}  // namespace battle
