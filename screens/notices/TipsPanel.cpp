/*
 * Shows a short message that goes away by itself or when the next one comes.
 */
#include "screens/notices/TipsPanel.h"

#include "client/core/Later.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Label.h"

using namespace engine;

void TipsPanel::OnShow(const RQFramework::UINotification& opened) {
    // The new one lies over the old.
    if (toast_) toast_->Destroy();
    SceneObject* const toast = Assets::Current().Instantiate("Toast", &Owner());
    if (!toast) return;
    toast->Get<KeyList>()->Get<Label>("text")->SetText(opened.Get<RQFramework::UINotifEnum::OPEN_TIPS_PANEL>());
    toast_ = toast;
    // The timer holds its own toast instead of reading toast_, or an old timer would take away a
    // newer message.
    RQFramework::Later(2, [toast = toast_] {
        if (toast) toast->Destroy();
    });
}
