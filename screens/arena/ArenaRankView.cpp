/*
 * Shows the ranking it is given, row by row, and fills a short one up with free places. The row
 * callback owns the list and works out place, name, score and power from the index alone.
 * ShowArenaPlace also serves the reward view, so both show medals alike.
 */
#include "screens/arena/ArenaRankView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/arena/ArenaPower.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t fewest = 5;

}  // namespace

void ShowArenaPlace(const KeyList& row, size_t place, std::string text) {
    const bool medal = place <= 3;
    row.Get<SceneObject>("medal")->SetActive(medal);
    if (medal) row.Get<Image>("medal")->SetSprite(GetSprite("Common", fmt::format("medal{}", place)));
    // Written in both cases, so a row used again for a medal doesn't keep the text of its former
    // place.
    row.Get<Label>("RankTxt")->SetText(medal ? "" : std::move(text));
}

void ArenaRankView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
}

void ArenaRankView::Show(std::vector<EModel::PlayerArenaInfoPB> ranking) {
    Open();
    // Two ranked players give 5 rows, of which indexes 2 to 4 are free; eight give 8. The size has
    // to be read before the list is moved into the callback.
    const size_t rows = std::max(ranking.size(), fewest);
    Get<AdaptiveReuseGrid>("RankList").Show(rows, [ranking = std::move(ranking)](size_t i, KeyList& row) {
        const bool taken = i < ranking.size();
        row.Get<SceneObject>("taken")->SetActive(taken);
        row.Get<SceneObject>("free")->SetActive(!taken);
        // A free row has no entry in ranking, so nothing below may run for it.
        if (!taken) return;
        const EModel::PlayerArenaInfoPB& other = ranking[i];
        const bool himself = other.PlayerId == player().PlayerBaseData.Userid;
        ShowArenaPlace(row, i + 1, fmt::format("第{}名", i + 1));
        row.Get<Label>("NameTxt")->SetText(other.NickName);
        row.Get<Label>("ScoreTxt")->SetText(fmt::to_string(other.Score));
        // The player's own power comes from his roster, that of others from the levels of their
        // heroes.
        row.Get<Label>("FightTxt")
            ->SetText(fmt::to_string(himself ? static_cast<int>(GetTotalFightNum()) : GetPowerNum(other)));
    });
}
