/*
 * Lists the fragment stacks of heroes who have reached the highest star, lets the player mark some
 * and sends the marked ones to be salvaged. The marks are kept in picked_ by unique id, so they
 * survive a redraw and a change of order. A tap on a stack doesn't change them directly: it sends
 * a notification, which HeroPanel hands back to Pick. Pick and the select button both end in
 * Refresh, which works out the list and the gain anew.
 */
#include "screens/heroes/HeroDecomposView.h"

#include <fmt/format.h>

#include "client/core/widgets/NormalItem.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "config/rules/ItemTexts.h"
#include "engine/assets/RowList.h"
#include "screens/heroes/HeroBreakView.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Of heroes who need no more of them.
List<EModel::PlayerItemData> SpareFragments() {
    List<EModel::PlayerItemData> stacks;
    for (const auto* hero : GetPlayerAllHeroList()) {
        if (hero->StarLevel < highestStar) continue;
        const auto* stack = player().GetPlayerItemDataById(ConfigManager::Instance().GetCreature(hero->HeroId)->Show);
        if (stack && stack->ItemNum > 0) stacks.push_back(stack);
    }
    return stacks;
}

}  // namespace

void HeroDecomposView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("SelectBtn", [this] {
        for (const auto* stack : SpareFragments()) picked_.insert(stack->Id);
        Refresh();
    });
    OnTap("OptBtn", [this] { Salvage(); });
}

void HeroDecomposView::Refresh() {
    const auto stacks = SpareFragments();
    // A salvaged stack is gone from the bag; its id has to leave the picks too, or it would be
    // sent again next time.
    std::erase_if(picked_, [](int64_t uid) { return !player().GetPlayerItemDataByUid(uid); });
    EModel::ConfigHelper::ItemCounts gain;
    Get<engine::RowList>("ItemList").Show(stacks.size(), [&](size_t i, KeyList& cell) {
        const EModel::PlayerItemData& stack = *stacks[i];
        const bool picked = picked_.contains(stack.Id);
        cell.Get<NormalItem>("slot")->ShowSelect(stack.Itemid, stack.ItemNum, picked, [uid = stack.Id] {
            Notify(UINotifEnum::HERO_DECOMPOSE_ITEM_CLICK, int64_t{uid});
        });
        if (!picked) return;
        auto worth = EModel::ConfigHelper::DecodeItem(ConfigManager::Instance().ItemDict.At(stack.Itemid).Effect);
        // The decoded worth is for one fragment: if one gives 2 of an item, a picked stack of 30
        // gives 60.
        for (auto& [item, count] : worth) count *= stack.ItemNum;
        EModel::ConfigHelper::AddTo(gain, worth);
    });
    Get<SceneObject>("nothing").SetActive(stacks.empty());

    Get<SceneObject>("GainImg").SetActive(!gain.empty());
    // Only the first kind of item in the gain is shown, with its count below.
    if (!gain.empty()) Get<NormalItem>("GainImg").Show(gain.front().first, 0);
    Get<Label>("ItemNumTxt").SetText(fmt::to_string(gain.empty() ? 0 : gain.front().second));
}

void HeroDecomposView::Pick(int64_t stack) {
    // erase returns 0 when the stack wasn't picked, so the same call picks it or lets it go.
    if (picked_.erase(stack) == 0) picked_.insert(stack);
    Refresh();
}

void HeroDecomposView::Salvage() {
    if (picked_.empty()) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "没有选择");
        return;
    }
    AskOnce(
        [this] {
            return EModel::PlayerHeroHelper::HeroDebrisSalvageAsync({picked_.begin(), picked_.end()});
        },
        [] { Notify(UINotifEnum::OPEN_TIPS_PANEL, "分解成功"); });
}
