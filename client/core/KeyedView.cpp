/*
 * Disables a button for half a second, and guards an asynchronous request so that a second can't
 * start before the first is answered.
 */
#include "client/core/KeyedView.h"

#include <utility>

namespace RQFramework {

void LetRest(engine::Button& button) {
    button.SetEnabled(false);
    Later(0.5f, [resting = engine::Ref(button)] {
        if (resting) resting->SetEnabled(true);
    });
}

EModel::EVoid KeyedView::AskOnce(std::function<EModel::ETask<bool>()> ask, std::function<void()> then) {
    if (std::exchange(asking_, true)) co_return;
    // The view may be destroyed during the wait, so its members are touched only after this
    // reference is tested.
    const engine::Ref<KeyedView> self(this);
    bool done = false;
    try {
        done = co_await ask();
    } catch (...) {
        if (self) asking_ = false;
        throw;
    }
    if (!self) co_return;
    asking_ = false;
    if (done && then) then();
}

}  // namespace RQFramework
