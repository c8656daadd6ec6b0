/*
 * Shows one card for each recruited troop id and marks it as new or as one more of a known troop.
 * The decision compares the draw with the player's record, which must already contain the drawn
 * cards when Show is called.
 */
#include "screens/troops/RecruitedView.h"

#include <algorithm>

#include "client/core/SoundSystem.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "screens/troops/TroopCard.h"

using namespace RQFramework;
using namespace engine;

namespace {

// The first card of a troop of which he had none before.
bool IsNew(const std::vector<int>& troops, size_t card) {
    const auto own = player().GeBuduiDataById(troops[card]);
    const auto before = troops.begin() + static_cast<std::ptrdiff_t>(card);
    // The first card becomes the troop itself and the rest count as spares. Three cards of an
    // unknown troop leave level 1 with 2 spares, and 2 + 1 equals 3; had he owned it with none
    // spare, 3 + 1 would not match. The last test lets repeats in the draw show +1.
    return own.BuduiLevel == 1 && own.BuduiNum + 1 == std::ranges::count(troops, troops[card]) &&
           std::find(troops.begin(), before, troops[card]) == before;
}

}  // namespace

void RecruitedView::Show(const std::vector<int>& troops) {
    constexpr int rare = 4;
    Reveal();
    SoundSystem::Instance().Play("ChouGuYongBing", SoundLayer::UI);
    Get<engine::RowList>("OrdinaryRecruitingGrid").Show(troops.size(), [&](size_t i, KeyList& card) {
        const auto& troop = *ConfigManager::Instance().GetCreature(troops[i]);
        ShowTroopCard(card, troop);
        card.Get<Label>("TroopsLv_Text")->SetText(IsNew(troops, i) ? "新" : "+1");
        card.Get<SceneObject>("ChouKaZoneYellow")->SetActive(troop.LockLv >= rare);
        UIToolsHelper::PopIn(card.Owner(), i, 0.3f, 0.12f);
    });
}
