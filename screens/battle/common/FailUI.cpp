#include "screens/battle/common/FailUI.h"

#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "screens/battle/StageRun.h"

using namespace RQFramework;

void FailUI::Awake() {
    OnTap("btnClose", [] { BattleScene::Instance().Leave(ShowStages); });
    OnTap("btnRestart", [] { BattleScene::Instance().Restart(); });
    const auto leadsTo = [this](const char* button, UINotifEnum screen) {
        OnTap(button, [screen] { BattleScene::Instance().Leave([screen] { Notify(screen); }); });
    };
    leadsTo("btnHero", UINotifEnum::OPEN_JIUGUAN_PANEL);
    leadsTo("btnEquip", UINotifEnum::OPEN_EQUIP_PANEL);
    leadsTo("btnCall", UINotifEnum::OPEN_CALL_PANEL);
}

void FailUI::OnEnable() {
    BattlePanel::OnEnable();
    SoundSystem::Instance().Play("lose", SoundLayer::UI);
}
