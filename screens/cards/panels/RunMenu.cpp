/*
 * Names the exit button after giving up the run, once MenuUI has done its own setup.
 */
#include "screens/cards/panels/RunMenu.h"

#include "engine/ui/Label.h"

void RunMenu::Awake() {
    MenuUI::Awake();
    Get<engine::Label>("btnExit.label").SetText("放弃本局");
}
