#include "client/core/KeyedView.h"

#include <utility>

namespace RQFramework {

EModel::EVoid KeyedView::AskOnce(std::function<EModel::ETask<bool>()> ask, std::function<void()> then) {
    if (std::exchange(asking_, true)) co_return;
    const engine::Ref<KeyedView> self(this);
    const bool done = co_await ask();
    if (!self) co_return;
    asking_ = false;
    if (done && then) then();
}

}  // namespace RQFramework
