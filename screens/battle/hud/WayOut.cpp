#include "screens/battle/hud/WayOut.h"

#include "battle/start/TempDataSave.h"
#include "client/core/UIModuleSystem.h"

using namespace RQFramework;

void ShowStages() {
    constexpr int firstCopy = 1101;
    if (TempDataSave::Instance().migongId >= firstCopy)
        Notify(UINotifEnum::OPEN_COPY_PANEL);
    else
        Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, 1);
}
