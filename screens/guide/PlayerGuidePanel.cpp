#include "screens/guide/PlayerGuidePanel.h"

using namespace RQFramework;

void PlayerGuidePanel::OnEvent(const UINotification& step) {
    constexpr int chooseName = 1;
    if (step.Get<int>() == chooseName) Notify(UINotifEnum::OPEN_LOGIN_NAME);
}
