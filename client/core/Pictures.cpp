/*
 * Turns item ids, qualities, types and grades into sprite names and looks them up in an atlas.
 * These lookups end in GetSprite, which gives null when the atlas isn't found, so a caller must be
 * ready for that. LoadSkeleton stands apart and replaces the content of a holder.
 */
#include "client/core/Pictures.h"

#include <fmt/format.h>

#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"

namespace RQFramework {

using engine::SpritePtr;

SpritePtr GetSprite(std::string_view atlas, std::string_view name) {
    const auto found = engine::Assets::Current().FindAtlas(atlas);
    return found ? found->Find(name) : nullptr;
}

SpritePtr GetItemSprite(int itemId) {
    return GetSprite("ItemIcon", ConfigManager::Instance().ItemDict.At(itemId).Icon);
}

SpritePtr GetQualitySprite(std::string_view atlas, int quality) {
    // EquipQuality runs from 2 to 4, the others from 1 to 5. A number above the range also falls
    // to the lowest: 5 gives "EquipQuality2", and 6 gives "ItemBg1" in ItemBg.
    const int lowest = atlas == "EquipQuality" ? 2 : 1;
    const int highest = atlas == "EquipQuality" ? 4 : 5;
    if (quality < lowest || quality > highest) quality = lowest;
    return GetSprite(atlas, fmt::format("{}{}", atlas, quality));
}

SpritePtr GetCampIcon(int type) {
    const auto name = [type] {
        switch (type) {
            case 2:
                return "Hero_Magic";
            case 3:
                return "Hero_Commander";
            case 11:
                return "Toops_Human";
            case 12:
                return "Toops_Woods";
            case 13:
                return "Toops_Beast";
            case 14:
                return "Toops_Ice";
            case 15:
                return "Toops_Demon";
            case 16:
                return "Toops_Ghost";
            default:
                return "Hero_Warrior";
        }
    };
    return GetSprite("CampIcon", name());
}

// Any grade but 2 and 3 gets the SS picture, 1 as well as 4.
SpritePtr GetBuduiPinzhiBgSprite(int grade) {
    return GetSprite("Common", grade == 2 ? "troopsbg_A" : grade == 3 ? "troopsbg_S" : "troopsbg_SS");
}

SpritePtr GetSkilPinzhiSprite(int grade) {
    return GetSprite("Common", grade == 2 ? "skill_A" : grade == 3 ? "skill_S" : "skill_SS");
}

engine::SceneObject* LoadSkeleton(engine::SceneObject& parent, std::string_view address) {
    for (const auto& old : parent.Children()) {
        // Destroy leaves the object there until the end of the frame, so it is hidden first and
        // doesn't show together with the new one.
        old->SetActive(false);
        old->Destroy();
    }
    return engine::Assets::Current().Instantiate(address, &parent);
}

}  // namespace RQFramework
