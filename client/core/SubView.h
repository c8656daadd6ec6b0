// A part of a screen that opens and closes by itself, with a layout of its own: the details over a list, a pause menu.
#pragma once

#include <string_view>

#include "client/core/KeyedView.h"
#include "engine/assets/Assets.h"

namespace RQFramework {

class SubView : public KeyedView {
public:
    void Open() { Owner().SetActive(true); }
    void Close() { Owner().SetActive(false); }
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
