/*
 * Asks the server for the player's arena data whenever the panel is shown, and fills the panel
 * only from that answer. OnShow hides the parts and starts Fetch, which hands a usable answer to
 * ShowList, and that fills a card per opponent. own_ and ranking_ keep the answer for the buttons:
 * the report view gets own_ by reference and may change it, the rank view gets a copy of the
 * ranking.
 */
#include "screens/arena/ArenaPanel.h"

#include <fmt/format.h>

#include <cmath>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/requests/arena/ArenaHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "screens/arena/ArenaFightView.h"
#include "screens/arena/ArenaPower.h"
#include "screens/arena/ArenaRankView.h"
#include "screens/arena/ArenaReportView.h"
#include "screens/arena/ArenaRewardView.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Key of the row whose Ids is the score to exceed before a rank is shown.
constexpr int scoreOfTheRankedRow = 1127;

}  // namespace

void ArenaPanel::OnInit() {
    OnTap("FormatBtn", [] { Notify(UINotifEnum::OPEN_FORMAT_PANEL, EModel::FormationType::Pve); });
    OnTap("ReportBtn", [this] { SubViewOf<ArenaReportView>(Owner(), "ArenaReportView").Show(own_); });
    OnTap("RewardBtn", [this] { SubViewOf<ArenaRewardView>(Owner(), "ArenaRewardView").Show(); });
    OnTap("RankBtn", [this] { SubViewOf<ArenaRankView>(Owner(), "ArenaRankView").Show(ranking_); });
}

void ArenaPanel::OnShow(const UINotification&) {
    for (SubView* part : Owner().GetAllInChildren<SubView>()) part->Close();
    // Hidden until the answer is there, so that nothing from an earlier visit shows meanwhile.
    for (const char* part : {"own", "MapList", "nobody"}) Get<SceneObject>(part).SetActive(false);
    Fetch();
}

EModel::EVoid ArenaPanel::Fetch() {
    const auto answer = co_await WhileShown(EModel::ArenaHelper::OnGetArenaDataAsync());
    if (answer && answer->Arena) ShowList(*answer);
    // A failed request, an answer without Arena and an empty MatchList all end in "nobody".
    const bool any = answer && answer->Arena && !answer->Arena->MatchList.empty();
    Get<SceneObject>("nobody").SetActive(!any);
}

void ArenaPanel::ShowList(const EModel::G2C_GetArenaData& answer) {
    own_ = *answer.Arena;
    ranking_ = answer.ArenaList;
    const auto& ranked = ConfigManager::Instance().ConfigurationDict.At(scoreOfTheRankedRow);
    // With a limit of 1000, a score of 1000 still counts as unranked and 1001 shows the rank.
    Get<Label>("RankTxt").SetText(own_.Score > static_cast<int>(ranked.Ids) ? fmt::format("当前排名：第{}名", own_.Rank)
                                                                            : "当前排名：未上榜");
    Get<Label>("ScoreTxt").SetText(fmt::format("当前积分：{}", own_.Score));
    RefreshFightNum();
    Get<SceneObject>("own").SetActive(true);
    Get<SceneObject>("MapList").SetActive(true);
    Get<engine::RowList>("MapList").Show(own_.MatchList.size(),
                                         [this](size_t i, KeyList& card) { ShowOpponent(card, own_.MatchList[i]); });
}

void ArenaPanel::RefreshFightNum() {
    // Rounded first because the format alone takes halves to the even number: 1234.5 would read
    // 1234 instead of 1235.
    Get<Label>("FightTxt").SetText(fmt::format("当前战力：{:.0f}", std::round(GetTotalFightNum())));
}

void ArenaPanel::ShowOpponent(KeyList& card, const EModel::PlayerArenaMatchInfoPB& opponent) {
    card.Get<Label>("NameTxt")->SetText(opponent.NickName);
    card.Get<Label>("FightTxt")->SetText(fmt::format("战力：{}", GetPowerNum(opponent)));
    ShowFighter(card, opponent, 0);
    // A Result other than 0 and 1 shows neither the button nor the mark.
    card.Get<SceneObject>("FightBtn")->SetActive(opponent.Result == 0);
    card.Get<SceneObject>("beaten")->SetActive(opponent.Result == 1);
    // The opponent is captured as a copy: the reference points into own_.MatchList, which the next
    // answer replaces.
    card.Get<Button>("FightBtn")->OnClick([this, opponent] {
        SubViewOf<ArenaFightView>(Owner(), "ArenaFightView").Show(opponent, ArenaFightView::For::Challenge);
    });
}
