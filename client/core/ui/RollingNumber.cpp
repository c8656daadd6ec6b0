/*
 * Remembers the last target in shown_ and runs a tween of half a second from there to the next
 * one; a negative shown_ means that nothing has been shown yet.
 */
#include "client/core/ui/RollingNumber.h"

namespace RQFramework {

void RollingNumber::Show(engine::Label& label, int to, Write write) {
    if (shown_ == to) return;
    const int from = shown_ < 0 ? to : shown_;
    shown_ = to;
    counting_.Kill();
    if (from == to) return label.SetText(write(to));
    counting_ = engine::tween::Run(
        0.5f,
        [=, &label](float share) {
            // Counted in double, since to - from may overflow an int; the last step writes the
            // target itself, free of rounding.
            label.SetText(write(share < 1 ? from + static_cast<int>((double{1} * to - from) * share) : to));
        },
        &label);
    counting_.SetUnscaled();
}

void RollingNumber::Forget() {
    counting_.Kill();
    shown_ = -1;
}

}  // namespace RQFramework
