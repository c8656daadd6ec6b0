/*
 * Shows one of three lists for a raid: the ranking, the rewards by rank or the rewards by score.
 * Show keeps a pointer to the caller's raid, and a tab switched on leads to ShowRank, which reads
 * the toggles, shows the parts for the chosen list and fills it. Claiming asks the server without
 * waiting for the answer; the score rewards are redrawn later, when BossPanel calls ShowRankScore.
 */
#include "screens/challenges/BossRankView.h"

#include <fmt/format.h>

#include <algorithm>
#include <string>

#include "client/core/Pictures.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/boss/BossHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/challenges/BossPanel.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int byRank = 1, byScore = 2;  // Xbossreward.Type
// A shorter ranking is filled up with free places to this many.
constexpr size_t fewestRows = 5;
constexpr size_t heroesInRow = 3, rewardsInRow = 3;
constexpr const char* rankColors[] = {"#F7BE26", "#CC9EFF", "#B8E2FF"};

// The parts of a hero are keyed under his place, such as hero1.icon. Without a hero the whole
// place is hidden, so its old contents don't matter.
void ShowHero(const KeyList& keys, const std::string& place, const EModel::PlayerHeroData* hero) {
    keys.Get<SceneObject>(place)->SetActive(hero);
    if (!hero) return;
    const auto& tables = ConfigManager::Instance();
    const auto* job = hero->CurrentJob ? tables.GetCareer(hero->CurrentJob->JobId) : nullptr;
    const auto* row = tables.GetCreature(hero->HeroId);
    const int quality = row ? row->Quality : 0;
    keys.Get<Image>(place)->SetSprite(GetQualitySprite("HeroHeadBgA", quality));
    keys.Get<Image>(place + ".frame")->SetSprite(GetQualitySprite("HeroHeadBorderA", quality));
    keys.Get<Image>(place + ".icon")->SetSprite(job ? GetSprite("HeroBodyIcon", job->Icon) : nullptr);
    keys.Get<Image>(place + ".camp")
        ->SetSprite(job ? GetSprite("CampIcon", fmt::format("Camp{}", job->TypeHero)) : nullptr);
    keys.Get<Label>(place + ".level")->SetText(std::to_string(hero->HeroLv));
}

void ShowRankItem(const KeyList& row, const EModel::PlayerBossInfoPB* standing, size_t rank) {
    row.Get<SceneObject>("taken")->SetActive(standing);
    row.Get<SceneObject>("free")->SetActive(!standing);
    if (!standing) return;
    // Ranks count from 1, so rank 3 takes the last colour and rank 4 is black.
    const char* color = rank <= std::size(rankColors) ? rankColors[rank - 1] : "#000000";
    row.Get<Label>("rank")->SetText(fmt::format("<color={}>第{}名</color>", color, rank));
    row.Get<Label>("name")->SetText(standing->NickName);
    row.Get<Label>("score")->SetText(std::to_string(standing->Score));
    row.Get<Label>("time")->SetText(UITextHelp::GetTimeNoSecond(standing->BossCostTime));
    for (size_t i = 0; i < heroesInRow; ++i)
        ShowHero(row, fmt::format("hero{}", i + 1), i < standing->HeroList.size() ? &standing->HeroList[i] : nullptr);
}

void ShowReward(const KeyList& row, const std::string& condition, const std::string& reward, bool taken) {
    row.Get<Label>("condition")->SetText(condition);
    // Of the numbers in an entry the second and third are used: 1:205:3|1:7:50 fills one slot with
    // 205 and 3, the next with 7 and 50, and hides the last.
    const auto entries = Split(reward, '|');
    for (size_t i = 0; i < rewardsInRow; ++i) {
        auto& slot = *row.Get<NormalItem>(fmt::format("slot{}", i + 1));
        slot.Owner().SetActive(i < entries.size());
        if (i >= entries.size()) continue;
        const auto numbers = ParseInts(entries[i], ':');
        // at() throws on an entry of fewer than three numbers, so the plain indexes after it hold.
        slot.ShowSelect(numbers.at(1), numbers.at(2), taken);
        UIToolsHelper::SetItemDescClick(slot.Owner(), numbers[1], numbers[2]);
    }
}

}  // namespace

void BossRankView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    for (const char* tab : {"RankTog1", "RankTog2", "RewardTog1", "RewardTog2"}) {
        Get<Toggle>(tab).OnChange([this](bool on) {
            // A tab going off calls this too; only the one switched on redraws.
            if (on) ShowRank();
        });
    }
    OnTap("GetBtn", [this] {
        if (!CanClaim()) return;
        LetRest("GetBtn");
        EModel::BossHelper::OnGetBossAwardAsync().Coroutine();
    });
}

void BossRankView::Show(const EModel::G2C_GetBossData& raid) {
    // Kept by address and not copied, so the raid must outlive its use here. It is set before
    // ShowRank, which reads through it.
    raid_ = &raid;
    Open();
    ShowRank();
}

void BossRankView::ShowRank() {
    const bool ranks = Get<Toggle>("RankTog1").On();
    // Each choice rules out the next, so just one of the three is true and one list is filled.
    const bool rankRewards = !ranks && Get<Toggle>("RewardTog1").On();
    const bool scoreRewards = !ranks && !rankRewards;
    Get<SceneObject>("RankRankObj").SetActive(ranks);
    Get<SceneObject>("RankTogObj").SetActive(!ranks);
    Get<SceneObject>("RewardRankObj").SetActive(rankRewards);
    Get<SceneObject>("RewardScoreObj").SetActive(scoreRewards);
    // The ranking comes with both the player's rank and his score, the rewards only with the one
    // they depend on.
    Get<SceneObject>("OwnRank").SetActive(!scoreRewards);
    Get<SceneObject>("OwnScore").SetActive(!rankRewards);
    Get<Label>("OwnRank.RankTxt").SetText(RaidRank(*raid_->Info));
    Get<Label>("OwnScore.ScoreTxt").SetText(std::to_string(raid_->Info->TotalScore));
    if (ranks) ShowRankList();
    if (rankRewards) ShowRankRewards();
    if (scoreRewards) ShowRankScore();
}

void BossRankView::ShowRankList() {
    const auto& standings = raid_->RankList;
    // With two standings, rows 3 to 5 are free. The rank shown is the place in the list, so
    // RankList must come in order.
    Get<engine::RowList>("RankRankObj").Show(std::max(standings.size(), fewestRows), [&](size_t i, KeyList& row) {
        ShowRankItem(row, i < standings.size() ? &standings[i] : nullptr, i + 1);
    });
}

void BossRankView::ShowRankRewards() {
    const auto rewards = ConfigManager::Instance().GetXbossRewardByType(byRank);
    Get<engine::RowList>("RewardRankObj").Show(rewards.size(), [&](size_t i, KeyList& row) {
        // A range of 4:10 becomes 第4~10名; at() throws if either number is missing.
        const auto range = ParseInts(rewards[i]->Rank, ':');
        row.Get<SceneObject>("points")->SetActive(false);
        ShowReward(row, fmt::format("第{}~{}名", range.at(0), range.at(1)), rewards[i]->Reward, false);
    });
}

void BossRankView::ShowRankScore() {
    const auto rewards = ConfigManager::Instance().GetXbossRewardByType(byScore);
    Get<engine::RowList>("RewardScoreList").Show(rewards.size(), [&](size_t i, KeyList& row) {
        // For these rewards Rank holds a score. With 300 claimed, the rows for 100 and 300 are
        // taken and the one for 500 is not.
        const bool taken = player().PlayerBaseData.BossGetAwardLevel >= ParseInt(rewards[i]->Rank);
        ShowReward(row, rewards[i]->Rank, rewards[i]->Reward, taken);
    });
    Get<Image>("GetBtn").grey = !CanClaim();
}

bool BossRankView::CanClaim() const {
    // BossPanel::OnEvent can lead here before Show has set raid_, so both pointers are checked. A
    // score equal to the claimed level leaves nothing to claim.
    return raid_ && raid_->Info && player().PlayerBaseData.BossGetAwardLevel < raid_->Info->TotalScore;
}
