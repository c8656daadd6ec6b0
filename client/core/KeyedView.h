// What screens and their parts have in common: they find the widgets of their layout by key.
#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "engine/assets/KeyList.h"
#include "engine/ui/Button.h"

namespace RQFramework {

class KeyedView : public engine::Component {
protected:
    // The widget of this key in the layout.
    template <class T>
    T& Get(std::string_view key) const {
        return *Owner().Get<engine::KeyList>()->Get<T>(key);
    }
    void OnTap(std::string_view button, std::function<void()> handler) const {
        Get<engine::Button>(button).OnClick(std::move(handler));
    }
};

}  // namespace RQFramework
