// A part of a screen that opens and closes by itself, with a layout of its own: the details over a list, a pause menu.
#pragma once

#include <functional>
#include <string_view>

#include "client/core/KeyedView.h"
#include "engine/assets/Assets.h"
#include "framework/ETask.h"

namespace RQFramework {

class SubView : public KeyedView {
public:
    void Open() { Owner().SetActive(true); }
    void Close() { Owner().SetActive(false); }

protected:
    // Does nothing while an earlier answer is still on its way: a second quick tap shall not pay twice. With a good
    // answer `then` goes on, if this part is still there.
    EModel::EVoid AskOnce(std::function<EModel::ETask<bool>()> ask, std::function<void()> then = {});

private:
    bool asking_ = false;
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
