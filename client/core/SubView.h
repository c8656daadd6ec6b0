// A part of a screen that opens and closes by itself, with a layout of its own: the details over a list, a pause menu.
#pragma once

#include <functional>
#include <string_view>

#include "engine/assets/Assets.h"
#include "engine/assets/KeyList.h"
#include "engine/ui/Button.h"

namespace RQFramework {

class SubView : public engine::Component {
public:
    void Open() { Owner().SetActive(true); }
    void Close() { Owner().SetActive(false); }

protected:
    template <class T>
    T& Get(std::string_view key) const {
        return *Owner().Get<engine::KeyList>()->Get<T>(key);
    }
    void OnTap(std::string_view button, std::function<void()> handler) const {
        Get<engine::Button>(button).OnClick(std::move(handler));
    }
};

// The one of this kind below a screen; made from its layout, closed, when it is first asked for.
template <class View>
View& SubViewOf(engine::SceneObject& screen, std::string_view layout) {
    if (View* view = screen.GetInChildren<View>(true)) return *view;
    engine::SceneObject* made = engine::Assets::Current().Instantiate(layout, &screen);
    made->SetActive(false);
    return made->Add<View>();
}

}  // namespace RQFramework
