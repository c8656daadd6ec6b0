/*
 * Fills the window shown after a rank was raised. It has no state of its own: Refresh reads the
 * current job anew. The rise must already be in the player's data, since the old stats are worked
 * out by going one rank back from there. Sound and closing come from the base view.
 */
#include "screens/heroes/HeroUpgradeTipsView.h"

#include <fmt/format.h>

#include "client/player/PropUtil.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroStats.h"
#include "screens/heroes/JobRank.h"
#include "screens/heroes/SkillSlot.h"

using namespace RQFramework;
using namespace engine;

void HeroUpgradeTipsView::Refresh() {
    const auto& tables = ConfigManager::Instance();
    const EModel::HeroJobInfo& job = *Hero().CurrentJob;
    const config::CareerLv& rank = *tables.GetCareerLv(job.JobId, job.Rank);
    Get<Label>("NameTxt").SetText(fmt::format("{}{}阶", tables.GetCareer(job.JobId)->Name, job.Rank));
    ShowRankStars(Get<engine::RowList>("StarObjList"), job.Rank, rank.max);

    // Old and new beside each other: nobody has to add up what the rank brought.
    auto before = Hero();
    // For a hero now at rank 4 this asks for the stats at rank 3.
    before.CurrentJob->Rank -= 1;
    const PropDic was = PropUtil::HeroBaseProp(before), is = PropUtil::GetHeroBaseProp(heroId_);
    Get<engine::RowList>("stats").Show(heroStats.size(), [&](size_t i, KeyList& line) {
        const PropType stat = heroStats[i];
        line.Get<Label>("name")->SetText(tables.GetAttributeStr(static_cast<int>(stat)));
        line.Get<Label>("old")->SetText(fmt::format("{:.0f}", was[stat]));
        line.Get<Label>("new")->SetText(fmt::format("{:.0f}", is[stat]));
    });

    const config::Skills* const skill = rank.UnlockSkill ? tables.GetSkill(rank.UnlockSkill) : nullptr;
    // A skill id without a row is logged and then treated as no skill.
    if (rank.UnlockSkill && !skill) log::Error("skill 找不到, id = {}", rank.UnlockSkill);
    Get<SceneObject>("UnlockSkill").SetActive(skill);
    ShowSkillSlot(Get<KeyList>("UnlockSkill"), skill);
    // Only one gain is told: a skill goes before a soldier, a soldier before a mastery; with none
    // the text is empty.
    std::string text;
    if (skill) {
        text = "解锁技能：" + skill->Name;
    } else if (const auto* soldier = rank.UnlockTroop ? tables.GetCreature(rank.UnlockTroop) : nullptr) {
        text = "解锁士兵：" + soldier->Name;
    } else if (rank.UnlockProficiency != 0) {
        text = "精通职业：" + MasteryText(rank);
    }
    Get<Label>("UnlockTxt").SetText(text);
}
