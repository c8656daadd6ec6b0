/*
 * Opens the copies panel if the id of the battle's stage is found in DungeonDict, and otherwise
 * the dungeons panel.
 */
#include "screens/battle/hud/WayOut.h"

#include "battle/start/TempDataSave.h"
#include "client/core/UIModuleSystem.h"
#include "config/client/ConfigManager.h"

using namespace RQFramework;

void ShowStages() {
    if (ConfigManager::Instance().DungeonDict.Find(TempDataSave::Instance().maze.migongId))
        Notify(UINotifEnum::OPEN_COPY_PANEL);
    else
        Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, 1);
}
