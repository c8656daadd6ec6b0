#include "screens/login/LoginPanel.h"

#include "client/core/Main.h"
#include "engine/ui/Label.h"

using namespace RQFramework;

void LoginPanel::OnShow(const UINotification&) {
    SoundSystem::Instance().Play("denglubeijing", SoundLayer::BG);
    Get<engine::Label>("VersionText").SetText(Main::kVersion);
}
