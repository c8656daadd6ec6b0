/*
 * Connects the buttons of a lost battle to the scene's Restart and Leave, and fills in the price
 * whenever the panel opens.
 */
#include "screens/battle/common/FailUI.h"

#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Label.h"
#include "screens/battle/StageRun.h"

using namespace RQFramework;

void FailUI::Awake() {
    LeadsTo("btnClose", ShowStages);
    OnTap("btnRestart", [] { BattleScene::Instance().Restart(); });
    ShowHelp();
}

void FailUI::SetAdvice(const std::string& advice) {
    Get<engine::Label>("advice").SetText(advice);
}

void FailUI::LeadsTo(const char* button, std::function<void()> there) {
    // Each tap hands on a copy, so the button works again if Leave first showed the end and
    // dropped the callback.
    OnTap(button, [there = std::move(there)] { BattleScene::Instance().Leave(there); });
}

void FailUI::ShowHelp() {
    LeadsTo("btnHero", [] { Notify(UINotifEnum::OPEN_JIUGUAN_PANEL); });
    LeadsTo("btnEquip", [] { Notify(UINotifEnum::OPEN_EQUIP_PANEL); });
    LeadsTo("btnCall", [] { Notify(UINotifEnum::OPEN_CALL_PANEL); });
}

void FailUI::OnEnable() {
    // Counts this panel as open; without it the battle would run on underneath.
    BattlePanel::OnEnable();
    // Asked at each opening, because the tries left may have changed.
    Get<engine::Label>("restartNote").SetText(BattleScene::Instance().PriceOfRestart());
    engine::EventSystem::Current().LetLook();
    SoundSystem::Instance().Play("lose", SoundLayer::UI);
}
