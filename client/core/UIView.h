// One screen of the game: it shows what it is given and reports what is tapped. Its looks are the layout of the same
// name in art/layouts; docs/architecture.md tells how to write one, by the example of screens/demo.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <utility>

#include "client/core/KeyedView.h"
#include "client/core/UIModuleSystem.h"
#include "framework/ETask.h"

namespace RQFramework {

class UIView : public KeyedView {
public:
    // Once, before it is first shown: the place for what never changes, such as handlers of buttons. A button with the
    // key closeBtn hides the screen unless it gets another handler here.
    virtual void OnInit() {}
    // Whenever somebody opens it, also while it is open, with what it was opened by and for.
    virtual void OnShow(const UINotification&) {}
    virtual void OnHide() {}
    // What the screen hears besides, as app/Screens.cpp lists it.
    virtual void OnEvent(const UINotification&) {}

    void Hide();
    bool Shown() const { return Owner().ActiveSelf(); }

protected:
    // Wraps everything a screen waits for. When the screen is closed or opened anew meanwhile, the answer comes too
    // late: it is dropped, and the function that waits ends there.
    //
    //     const auto answer = co_await WhileShown(session.Call(C2G_GetMails{}));
    template <class T>
    EModel::ETask<T> WhileShown(EModel::ETask<T> answer) const {
        EModel::ETaskCompletionSource<T> inTime;
        auto task = inTime.Task();
        Deliver(std::move(answer), showing_, std::move(inTime));
        return task;
    }

private:
    friend class UIModuleController;

    template <class T>
    static EModel::EVoid Deliver(EModel::ETask<T> answer, std::weak_ptr<const int> showing,
                                 EModel::ETaskCompletionSource<T> inTime) {
        try {
            T result = co_await answer;
            if (!showing.expired()) inTime.SetResult(std::move(result));
        } catch (...) {
            if (!showing.expired()) inTime.TrySetException(std::current_exception());
        }
    }

    void Begin();
    void Show(const UINotification& opened);

    // Lives from one opening to the next, or to the closing.
    std::shared_ptr<const int> showing_;
};

}  // namespace RQFramework
