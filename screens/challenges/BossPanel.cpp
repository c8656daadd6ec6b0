/*
 * Loads the player's raid from the server and draws his standing, the winds, the boss and the
 * stages. OnShow clears the panel and starts GetBossData, which keeps the answer in raid_ and
 * calls ShowList; that draws the head and leaves the rows to ShowStages and ShowStage.
 * BossRankView reads the same raid_ through a pointer. A reset replaces only the fight records in
 * it and redraws the rows.
 */
#include "screens/challenges/BossPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <vector>

#include "client/core/Pictures.h"
#include "client/core/SubView.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/boss/BossHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "screens/challenges/BossFightView.h"
#include "screens/challenges/BossRankView.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t winds = 3;

// None when the player has no record of the stage. The result points into own, so it is good only
// until FightInfos is replaced.
const EModel::PlayerBossFightInfoPB* GetBossFightInfo(const EModel::PlayerBossInfoPB& own, int stage) {
    const auto found = std::ranges::find(own.FightInfos, stage, &EModel::PlayerBossFightInfoPB::Id);
    return found == own.FightInfos.end() ? nullptr : &*found;
}

}  // namespace

std::string RaidRank(const EModel::PlayerBossInfoPB& own) {
    return own.TotalScore == 0 ? "未上榜" : fmt::format("第{}名", own.Rank);
}

void ShowBoss(const KeyList& keys, const config::Xboss& stage) {
    auto& figure = *keys.Get<Puppet>("ModelRoot");
    // The puppet goes by the name without _3d: wolf_3d becomes wolf.
    figure.SetPuppet(Replaced(stage.Skeleton, "_3d", ""));
    figure.Loop("idle");
}

void BossPanel::OnInit() {
    OnTap("RankBtn", [this] { SubViewOf<BossRankView>(Owner(), "BossRankView").Show(raid_); });
    OnTap("TipsBtn", [this] { Get<SceneObject>("TipsObj").SetActive(true); });
    OnTap("TipsCloseBtn", [this] { Get<SceneObject>("TipsObj").SetActive(false); });
}

void BossPanel::OnShow(const UINotification&) {
    // Nothing of the last visit may be seen while the answer is on its way.
    for (const char* part : {"MapObj", "TipsObj", "nothing"}) Get<SceneObject>(part).SetActive(false);
    SubViewOf<BossRankView>(Owner(), "BossRankView").Close();
    SubViewOf<BossFightView>(Owner(), "BossFightView").Close();
    GetBossData();
}

void BossPanel::OnEvent(const UINotification&) {
    // The claimed level has changed, so the marks on taken rewards and the grey of the button are
    // drawn again.
    SubViewOf<BossRankView>(Owner(), "BossRankView").ShowRankScore();
}

EModel::EVoid BossPanel::GetBossData() {
    auto answer = co_await WhileShown(EModel::BossHelper::OnGetBossDataAsync());
    if (answer && answer->Info) {
        // Moved into the same member, so the address that BossRankView holds stays valid.
        raid_ = *std::move(answer);
        ShowList();
    } else {
        Get<SceneObject>("nothing").SetActive(true);
    }
}

void BossPanel::ShowList() {
    const auto& tables = ConfigManager::Instance();
    const EModel::PlayerBossInfoPB& own = *raid_.Info;
    const auto stages = tables.GetXbossDbByType(own.BossType);
    // The head below is drawn from the first stage, so there must be one.
    if (stages.empty()) {
        Hide();
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "讨伐暂未开放");
        return;
    }
    Get<SceneObject>("MapObj").SetActive(true);
    Get<Label>("RankTxt").SetText(RaidRank(own));
    Get<Label>("ScoreTxt").SetText(std::to_string(own.TotalScore));
    Get<Label>("CountTxt").SetText(fmt::format("挑战次数：{}次", player().PlayerBaseData.BossCount));
    Get<Label>("BossName").SetText(stages.front()->Bossname);
    ShowBoss(Get<KeyList>("boss"), *stages.front());
    for (size_t i = 0; i < winds; ++i) {
        // With fewer than three buffs, or an id without a skill, the text is blanked, so that no
        // wind of an earlier raid remains.
        const auto* wind = i < raid_.BossBuffs.size() ? tables.GetSkill(raid_.BossBuffs[i]) : nullptr;
        Get<Label>(fmt::format("BuffTxt{}", i + 1)).SetText(wind ? wind->Name + ":" + wind->Detail : "");
    }
    ShowStages();
    Get<ScrollView>("StageList").ScrollToTop();
}

void BossPanel::ShowStages() {
    const auto stages = ConfigManager::Instance().GetXbossDbByType(raid_.Info->BossType);
    Get<engine::RowList>("StageList").Show(stages.size(), [&](size_t i, KeyList& row) {
        ShowStage(row, *stages[i], i == 0);
    });
}

void BossPanel::ShowStage(KeyList& row, const config::Xboss& stage, bool first) {
    const auto* fight = GetBossFightInfo(*raid_.Info, stage.Id);
    // A stage without a record still has all its hit points.
    const int hp = fight ? fight->CurHp : stage.Hp;
    row.Get<Image>("icon")->SetSprite(GetSprite("MonsterIcon", stage.Icon));
    row.Get<Label>("name")->SetText(stage.Name);
    // A stage of 0 hit points would divide by zero. With 300 left of 1200 the bar stands at 0.25.
    row.Get<Slider>("hp")->Set(stage.Hp == 0 ? 0 : static_cast<float>(hp) / static_cast<float>(stage.Hp));
    row.Get<Label>("hp.label")->SetText(fmt::format("{}/{}", hp, stage.Hp));

    // The first stage is open whatever the level. With BossLevel 4, later ids up to 5 are open and
    // 6 is locked.
    const bool locked = !first && raid_.Info->BossLevel + 1 < stage.Id;
    row.Get<SceneObject>("locked")->SetActive(locked);
    row.Get<SceneObject>("ResetBtn")->SetActive(!locked);
    row.Get<SceneObject>("FightBtn")->SetActive(!locked);
    row.Get<Button>("ResetBtn")->OnClick([this, id = stage.Id] {
        Notify(UINotifEnum::OPEN_COMMON_PANEL,
               NoticeAction{.centent = "是否重置该副本?", .yes = [this, id] { Reset(id); }});
    });
    // The used heroes are copied, since a reset replaces the records they come from; the stage is
    // a row of the tables, so a reference will do.
    row.Get<Button>("FightBtn")->OnClick([this, &stage, used = fight ? fight->UsedList : std::vector<int32_t>()] {
        SubViewOf<BossFightView>(Owner(), "BossFightView").ShowFight(stage, used);
    });
}

EModel::EVoid BossPanel::Reset(int stage) {
    const auto answer = co_await WhileShown(EModel::BossHelper::OnBossResetAsync(stage));
    if (!answer) co_return;
    if (answer->Info) {
        raid_.Info->FightInfos = answer->Info->FightInfos;
        // The rows were drawn from the old records and hold copies of them, so they must be filled
        // anew.
        ShowStages();
    }
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "重置成功");
}
