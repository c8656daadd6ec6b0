/*
 * Shows a grid of skills beside the details of the one tapped, and in place of the grid a list of
 * skill groups. ShowSkillBookPanel refills skills_ and draws the grid from it, ShowCell draws one
 * cell, and a tap there sets selected_ and calls ShowSkill for the right side. The rows belong to
 * the config tables: skills_ and selected_ just point at them. The player's own levels come from
 * his skill books and are looked up anew for each cell.
 */
#include "screens/heroes/SkillPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/heroes/JobRank.h"
#include "screens/heroes/SkillFacts.h"
#include "screens/heroes/SkillSlot.h"

using namespace RQFramework;
using namespace engine;
using config::Skills;

namespace {

constexpr int worstQuality = 2, bestQuality = 4;

// A skill without a book counts as level 0, which the sorting and ShowCell take as not owned.
int LevelOf(const Skills& skill) {
    const auto* book = player().playerSkillBookDataDict.Find(skill.skillid);
    return book ? book->Level : 0;
}

// Counts the rows of this skill id. ShowSkill then asks for the row of that level and dereferences
// it, so the levels have to run from 1 without a gap.
int HighestLevel(const Skills& skill) {
    return static_cast<int>(ConfigManager::Instance().GetSkillIDList(skill.skillid)->size());
}

// "" when no hero begins with it.
std::string HeroWith(const Skills& skill) {
    std::string name;
    for (const config::Creature* hero : ConfigManager::Instance().GetHeroDataList()) {
        for (const auto entry : Split(hero->Skill, '|')) {
            // The cell holds entries parted by '|', each with the skill id before a '+':
            // "12+1|15+1" gives the ids 12 and 15. The search doesn't stop at a match, so the last
            // hero who fits is the one named.
            if (ParseInt(Split(entry, '+').front()) == skill.skillid) name = hero->Name;
        }
    }
    return name;
}

std::string GroupOf(const Skills& skill) {
    const auto& tables = ConfigManager::Instance();
    // The dash stays for a skill that is in no group. Of several groups that list it, the last one
    // gives the name.
    std::string name = "-";
    for (const auto& [group, members] : tables.GetSkillGroupDictList()) {
        if (std::ranges::count(members, skill.skillid) > 0) name = tables.SkillGroupDict.At(group).Name;
    }
    return name;
}

}  // namespace

void SkillPanel::OnInit() {
    OnTap("chakanBtn", [this] {
        const bool groups = !Get<SceneObject>("jibanpart").ActiveSelf();
        // Going to the groups puts the grid back to all skills. Whoever returns by the same button
        // without choosing a group finds the whole list, not the group he saw before.
        if (groups) ShowSkillBookPanel(0);
        ShowGroups(groups);
    });
    OnTap("maxskill_Button", [this] {
        atHighest_ = !atHighest_;
        ShowSkill();
    });
}

void SkillPanel::OnShow(const UINotification&) {
    // atHighest_ needs no reset here: with nothing selected ShowSkill returns before it reads it,
    // and a tap on a cell sets it to false.
    selected_ = nullptr;
    FillGroups();
    ShowGroups(false);
    ShowSkillBookPanel(0);
    ShowSkill();
}

void SkillPanel::ShowGroups(bool shown) {
    Get<SceneObject>("jibanpart").SetActive(shown);
    Get<SceneObject>("SkillBookList").SetActive(!shown);
}

void SkillPanel::FillGroups() {
    const auto groups = ConfigManager::Instance().GetSkillGroupList();
    Get<engine::RowList>("jiban_Content").Show(groups.size(), [&](size_t i, KeyList& row) {
        const config::SkillGroup& group = *groups[i];
        row.Get<Image>("skill_Image")->SetSprite(GetSprite("SkillIcon", group.Icon));
        row.Get<Label>("SkillName_Text")
            ->SetText(fmt::format("<color=#{}>{}</color>", UIShowHelp::getJibanColor(group.Quality), group.Name));
        // The id is copied into the handler, since the tap comes long after this loop has ended.
        row.Get<Button>("chakanBtn")->OnClick([this, id = group.ID] {
            ShowGroups(false);
            ShowSkillBookPanel(id);
        });
    });
}

void SkillPanel::ShowSkillBookPanel(int group) {
    const auto& tables = ConfigManager::Instance();
    skills_.clear();
    if (group == 0) {
        Get<Label>("nowjibanname").SetText("全部技能");
        for (const auto& [id, levels] : tables.SkillListDict) {
            const Skills& first = levels.front();
            // Skills of a quality outside 2 to 4 are left out of the whole list, yet a group shows
            // its members whatever their quality.
            if (first.Quality >= worstQuality && first.Quality <= bestQuality) skills_.push_back(&first);
        }
    } else {
        const config::SkillGroup& row = tables.SkillGroupDict.At(group);
        Get<Label>("nowjibanname").SetText(fmt::format("{}[{}]", row.Name, row.SkillNum));
        for (const int id : ParseInts(row.SkillChild, '+')) {
            // An id without a row for level 1 is passed over, so the grid may hold fewer skills
            // than SkillNum in the title says.
            if (const Skills* skill = tables.GetSkillsByGroupIdAndLv(id, 1)) skills_.push_back(skill);
        }
    }
    // Pairs compare by their first part first: an owned skill of quality 2 (true, 2) comes before
    // one of quality 4 that he lacks (false, 4). Equals keep the order in which they were added.
    std::ranges::stable_sort(skills_, std::greater(),
                             [](const Skills* skill) { return std::pair(LevelOf(*skill) > 0, skill->Quality); });
    Get<AdaptiveReuseGrid>("SkillBookList").Show(skills_.size(), [this](size_t i, KeyList& cell) {
        ShowCell(cell, *skills_[i]);
    });
    Get<ScrollView>("SkillBookList").ScrollToTop();
}

void SkillPanel::ShowCell(KeyList& cell, const Skills& skill) {
    const int level = LevelOf(skill);
    // A hero is searched for just when the player lacks the skill. The lock then shows if nobody
    // brings it either; otherwise the hero's name stands there.
    const std::string hero = level == 0 ? HeroWith(skill) : "";
    cell.Get<Label>("Name_Text")->SetText(skill.Name);
    cell.Get<Image>("icon_Image")->SetSprite(GetSprite("SkillIcon", skill.Icon));
    cell.Get<Image>("pinzhi_Image")->SetSprite(GetSkilPinzhiSprite(skill.Quality));
    cell.Get<SceneObject>("zhuongd")->SetActive(IsCast(skill));
    cell.Get<SceneObject>("beidong")->SetActive(!IsCast(skill));
    cell.Get<Label>("cd_Text")->SetText(IsCast(skill) ? fmt::format("{}秒", skill.Cooldown) : "");
    cell.Get<SceneObject>("lock")->SetActive(level == 0 && hero.empty());
    cell.Get<Label>("heroname_text")->SetText(hero);
    ShowRankStars(*cell.Get<engine::RowList>("herostraobj"), level, HighestLevel(skill));
    cell.Get<SceneObject>("select")->SetActive(&skill == selected_);
    // The reference goes to the config row, not to an element of skills_, so it outlives a refill
    // of that vector.
    cell.Get<Button>("btn_Button")->OnClick([this, &skill] {
        selected_ = &skill;
        atHighest_ = false;
        // Draws the cells again, so that the mark leaves the one selected before.
        // ShowSkillBookPanel would also sort anew and scroll to the top.
        Get<AdaptiveReuseGrid>("SkillBookList").Refresh();
        ShowSkill();
    });
}

void SkillPanel::ShowSkill() {
    Get<SceneObject>("right").SetActive(selected_);
    Get<SceneObject>("nothing").SetActive(!selected_);
    if (!selected_) return;
    const auto& tables = ConfigManager::Instance();
    // Compares the first level with the highest; the level that the player himself has reached
    // doesn't enter here.
    const int level = atHighest_ ? HighestLevel(*selected_) : 1;
    const Skills& row = *tables.GetSkillsByGroupIdAndLv(selected_->skillid, level);
    ShowSkillFacts(Get<KeyList>("facts"), row);
    Get<Label>("SkillLv_Text").SetText(fmt::format("等级 {}", row.Level));
    Get<Label>("jiban_Text").SetText(fmt::format("组合：{}", GroupOf(row)));
    Get<Label>("maxskill_Button.label")
        .SetText(tables.GetLanguageByKey(atHighest_ ? "NowSkillProperty" : "MaxProperty"));
}
