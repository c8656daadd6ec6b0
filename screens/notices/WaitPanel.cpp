/*
 * Switches the mask on or off and, while waiting, starts a timer of 20 seconds that a later call
 * stops first.
 */
#include "screens/notices/WaitPanel.h"

#include "client/core/Later.h"

using engine::SceneObject;

void WaitPanel::OnShow(const RQFramework::UINotification& opened) {
    const bool waiting = opened.Get<RQFramework::UINotifEnum::OPEN_WAIT_PANEL>();
    Get<SceneObject>("LoadingMask").SetActive(waiting);
    // Without an answer he may tap again.
    patience_.Stop();
    if (!waiting) return;
    // Holds a Ref and tests it, since the mask may be gone by then.
    patience_ = RQFramework::Later(20, [mask = engine::Ref(Get<SceneObject>("LoadingMask"))] {
        if (mask) mask->SetActive(false);
    });
}
