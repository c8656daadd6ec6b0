/*
 * Fills a row for each entry of RankrewardDict: the title goes to ShowArenaPlace, which prefers a
 * medal for the first three, and the reward string is split over the item slots.
 */
#include "screens/arena/ArenaRewardView.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "screens/arena/ArenaRankView.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t slots = 4;

// "1:1001:5|1:1002:20" shows 1001 with 5 in item1 and 1002 with 20 in item2, and hides item3 and
// item4. Entries past the fourth are not shown.
void ShowRewards(const KeyList& row, std::string_view rewards) {
    const auto entries = Split(rewards, '|');
    for (size_t i = 0; i < slots; ++i) {
        auto& slot = *row.Get<NormalItem>(fmt::format("item{}", i + 1));
        slot.Owner().SetActive(i < entries.size());
        if (i >= entries.size()) continue;
        const std::vector<int> reward = ParseInts(entries[i], ':');
        // at() throws when an entry has fewer than three numbers, so the plain indexes below are
        // in range.
        slot.Show(reward.at(1), reward.at(2));
        UIToolsHelper::SetItemDescClick(slot.Owner(), reward[1], reward[2]);
    }
}

}  // namespace

void ArenaRewardView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
}

void ArenaRewardView::Show() {
    Open();
    const auto& ranks = ConfigManager::Instance().RankrewardDict;
    auto rank = ranks.begin();
    Get<engine::RowList>("RewardList").Show(ranks.size(), [&](size_t i, KeyList& row) {
        ShowArenaPlace(row, i + 1, rank->Title);
        ShowRewards(row, rank->Reward);
        // The iterator matches i only while rows are filled once each, in rising order and within
        // this call.
        ++rank;
    });
}
