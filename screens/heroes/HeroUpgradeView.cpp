/*
 * Shows the hero's rank in his current job and what raising it gives and costs, and sends the
 * request to raise it. Refresh reads the job and its rank row and passes the rows on; at the
 * highest rank it swaps UnlockObj for MaxObj and stops before the unlock and the price. Where
 * there is a price, ShowItem stores the answer of ShowPrice in canPay_, which RaiseRank tests.
 */
#include "screens/heroes/HeroUpgradeView.h"

#include <fmt/format.h>

#include "client/player/PropUtil.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroStats.h"
#include "screens/heroes/HeroUpgradeTipsView.h"
#include "screens/heroes/JobRank.h"
#include "screens/heroes/SkillSlot.h"
#include "screens/items/Price.h"

using namespace RQFramework;
using namespace engine;

void HeroUpgradeView::Awake() {
    OnTap("OptBtn", [this] { RaiseRank(); });
    OnTap("MaxOptBtn", [this] { Notify(UINotifEnum::OPEN_UPGRADE_PANEL, int{heroId_}); });
}

void HeroUpgradeView::Refresh() {
    const auto& tables = ConfigManager::Instance();
    const EModel::HeroJobInfo& job = *Hero().CurrentJob;
    const config::CareerLv& rank = *tables.GetCareerLv(job.JobId, job.Rank);
    const bool isMax = job.Rank >= rank.max;
    Get<SceneObject>("UnlockObj").SetActive(!isMax);
    Get<SceneObject>("MaxObj").SetActive(isMax);
    ShowName(rank);
    ShowRankStars(Get<engine::RowList>("StarObjList"), job.Rank, rank.max);
    // The gains stand in the row of the next rank, the cost in that of the present one. At the
    // highest rank ShowProp gets null and shows no bonus.
    ShowProp(isMax ? nullptr : tables.GetCareerLv(job.JobId, job.Rank + 1));
    if (isMax) return;
    ShowUnlock(rank);
    ShowItem(rank);
}

void HeroUpgradeView::ShowName(const config::CareerLv& rank) {
    const int now = rank.Type1;
    Get<Label>("NameTxt").SetText(fmt::format("{}{}阶", ConfigManager::Instance().GetCareer(rank.CareerId)->Name, now));
    // Rank 3 of 10 gives 3阶 → 4阶, rank 10 just 10阶.
    Get<Label>("CurTxt").SetText(now < rank.max ? fmt::format("{}阶 → {}阶", now, now + 1) : fmt::format("{}阶", now));
}

// Both arms of gains must have the same type, so one more entry in heroStats won't compile until
// gains has it too. A changed order isn't noticed and would put bonuses beside the wrong stats.
void HeroUpgradeView::ShowProp(const config::CareerLv* next) {
    const PropDic base = PropUtil::GetHeroBaseProp(heroId_);
    // In the order of heroStats.
    const std::array gains = next ? std::array{next->Atk1, next->Def1, next->Ap1, next->Hp1, next->Mdef1, next->Dex1}
                                  : std::array<int, heroStats.size()>{};
    const bool rises = next && next->Atk1 != 0;
    Get<engine::RowList>("stats").Show(heroStats.size(), [&](size_t i, KeyList& line) {
        line.Get<Label>("name")->SetText(ConfigManager::Instance().GetAttributeStr(static_cast<int>(heroStats[i])));
        line.Get<Label>("value")->SetText(fmt::format("{:.0f}", base[heroStats[i]]));
        line.Get<Label>("bonus")->SetText(rises ? fmt::format("+{}", gains[i]) : "");
        ExplainOnTap(line, heroStats[i], heroId_);
    });
}

// Tells one thing: the skill, else the soldier, else the mastery of this job. The mastery's own
// rank is named in the title, so a Type1 of 10 gives 10阶：精通职业.
void HeroUpgradeView::ShowUnlock(const config::CareerLv& rank) {
    const auto& tables = ConfigManager::Instance();
    const config::Skills* const skill = rank.UnlockSkill ? tables.GetSkill(rank.UnlockSkill) : nullptr;
    if (rank.UnlockSkill && !skill) log::Error("skill 找不到, id = {}", rank.UnlockSkill);
    Get<SceneObject>("UnlockSkill").SetActive(skill);
    ShowSkillSlot(Get<KeyList>("UnlockSkill"), skill);

    std::string title, text;
    if (skill) {
        title = "解锁技能：" + skill->Name;
        text = skill->Detail;
    } else if (const auto* soldier = rank.UnlockTroop ? tables.GetCreature(rank.UnlockTroop) : nullptr) {
        title = "解锁士兵";
        text = soldier->Name;
    } else if (const config::CareerLv* mastered = tables.GetCareerLvUnlockPro(rank.CareerId)) {
        title = fmt::format("{}阶：精通职业", mastered->Type1);
        text = MasteryText(*mastered) + "\n换了职业也有效";
    }
    Get<Label>("UnlockTitle").SetText(title);
    Get<Label>("UnlockTxt").SetText(text);
}

void HeroUpgradeView::ShowItem(const config::CareerLv& rank) {
    Get<Label>("LevelTxt")
        .SetText(fmt::format("需要英雄等级：<color={}>{}</color>级",
                             Hero().HeroLv < rank.UnlockLv ? "#FF0000" : "#00FF00", rank.UnlockLv));
    // A CostProp of "0" stands for no price, so there is nothing to decode and the list is hidden.
    Get<SceneObject>("ItemObj").SetActive(rank.CostProp != "0");
    if (rank.CostProp != "0")
        canPay_ = ShowPrice(Get<engine::RowList>("ItemList"), EModel::ConfigHelper::DecodeItem(rank.CostProp));
}

void HeroUpgradeView::RaiseRank() {
    if (!canPay_) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "道具不足");
        return;
    }
    // The window counts back from the new rank to the old one, so it has to wait for the reply.
    AskOnce([=, this] { return EModel::PlayerHeroHelper::HeroUpRankAsync(heroId_); },
            [=, this] { OpenWindow<HeroUpgradeTipsView>("HeroUpgradeTipsView"); });
}
