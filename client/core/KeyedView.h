// What screens and their parts have in common: they find the widgets of their layout by key.
#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "client/core/Later.h"
#include "engine/assets/KeyList.h"
#include "engine/ui/Button.h"
#include "framework/ETask.h"

namespace RQFramework {

// The button does nothing for a moment: a second quick tap was meant for what stood there before.
void LetRest(engine::Button& button);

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
    void LetRest(std::string_view button) const { RQFramework::LetRest(Get<engine::Button>(button)); }

    // Does nothing while an earlier answer is still on its way: a second quick tap shall not pay twice. With a good
    // answer `then` goes on, if this is still there.
    EModel::EVoid AskOnce(std::function<EModel::ETask<bool>()> ask, std::function<void()> then = {});
    bool Asking() const { return asking_; }

private:
    bool asking_ = false;
};

}  // namespace RQFramework
