/*
 * Fills the level-up window from two sources: the old and new level carried by the notification,
 * and the name and portrait in the player's own data. Everything is written anew on each showing,
 * and the panel keeps no state of its own.
 */
#include "screens/rewards/LevelUpPanel.h"

#include <fmt/format.h>

#include "client/core/Main.h"
#include "client/core/Pictures.h"
#include "client/player/Dialogs.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"

using namespace RQFramework;
using namespace engine;

void LevelUpPanel::OnShow(const UINotification& opened) {
    const auto levels = opened.Get<UINotifEnum::OPEN_LEVELUP_PANEL>();
    const auto& player = NetworkPlayerManager::Instance();
    const auto write = [this](const char* key, auto value) { Get<Label>(key).SetText(fmt::to_string(value)); };

    const auto& portraits = ConfigManager::Instance().PortraitDict;
    // Find gives null for a portrait without a row. Row 1 then stands in, so the table has to keep
    // it.
    const config::Portrait* const own = portraits.Find(player.PlayerBaseData.Portrait);
    Get<Image>("playerPortraitImg")
        .SetSprite(GetSprite("PlayerHeadIcon", (own ? *own : portraits.At(1)).Icon + "_head"));
    write("PlayerName_Text", player.PlayerBaseData.NickName);
    // From level 9 to 11 this writes "+2", as several levels can be gained at once.
    write("addlevel_Text", fmt::format("+{}", levels.newlevel - levels.oldlevel));
    write("oldlevel_level", levels.oldlevel);
    write("newlevel_Text", levels.newlevel);
    const auto before = GetPlayerMaxEnergy(levels.oldlevel), now = GetPlayerMaxEnergy(levels.newlevel);
    write("energyTxt1", before);
    write("energyTxt2", now);
    // Only what grew is worth a line.
    Get<SceneObject>("energyRise").SetActive(now > before);
    // The height goes with the energy line above: 376 without it, 124 more with it. Change both
    // together.
    Get<RectTransform>("window").SetHeight(now > before ? 500 : 376);
    SoundSystem::Instance().Play("levelup", SoundLayer::UI);
}
