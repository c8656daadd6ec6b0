/*
 * Shows the enchantment that a piece has, or a sign that it has none, and lets EnchantOrder work
 * on the same piece and the caller's wish.
 */
#include "screens/items/EquipEncView.h"

#include "client/player/NetworkPlayerManager.h"
#include "screens/items/Enchantment.h"

using namespace RQFramework;
using namespace engine;

void EquipEncView::Show(int64_t equipId, EnchantWish& wish) {
    Open();
    const std::string& enchantment = player().GetPlayerItemDataByUid(equipId)->EncInfo;
    Get<SceneObject>("HasEncObj").SetActive(!enchantment.empty());
    Get<SceneObject>("EmptyEncObj").SetActive(enchantment.empty());
    if (!enchantment.empty()) ShowEnchantment(Get<KeyList>("HasEncObj"), enchantment);
    Get<SceneObject>("order").GetOrAdd<EnchantOrder>().Show(equipId, wish);
}
