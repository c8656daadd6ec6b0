/*
 * Shows one of two pages to read in the same panel: the heroes with their skills, or the soldiers'
 * task and skills. ShowHeroes and ShowSoldiers open the panel, let ShowPage switch the two sets of
 * widgets, and then fill the rows from the running battle's data. The hero page has two tabs; the
 * chosen one is kept in `page_`, also when the page is shown again, and a tap on a skill writes
 * its description into one shared label.
 */
#include "screens/battle/hud/SkillInfoUI.h"

#include <fmt/format.h>

#include "battle/maze/orders/Orders.h"
#include "client/core/Pictures.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/common/SkillCells.h"
#include "screens/heroes/SkillSlot.h"

using namespace engine;
using namespace RQFramework;

namespace {

void ShowRow(const KeyList& row, const std::string& name, SpritePtr picture, const std::vector<int>& skills,
             const std::function<void(const config::Skills&)>& tapped) {
    row.Get<Image>("icon")->SetSprite(std::move(picture));
    row.Get<Label>("name")->SetText(name);
    row.Get<SceneObject>("none")->SetActive(skills.empty());
    ShowLearntSkills(*row.Get<engine::RowList>("skills"), skills, tapped);
}

}  // namespace

void SkillInfoUI::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    constexpr const char* tabs[] = {"togSelfSkill", "togLearnSkill"};
    for (int page = 1; page <= 2; ++page) {
        Get<Toggle>(tabs[page - 1]).OnChange([this, page](bool on) {
            // A toggle also reports when it goes off, and the tab already shown may report again.
            // Both are passed over, so the list is drawn once for a change.
            if (!on || page == page_) return;
            page_ = page;
            ShowHeroList();
        });
    }
}

void SkillInfoUI::Tell(const config::Skills& skill) const {
    Get<Label>("skillDesc").SetText(skill.Name + "：" + skill.Detail);
}

void SkillInfoUI::ShowHeroes() {
    Open();
    ShowPage(true);
    ShowHeroList();
}

// ShowSoldiers must call this before it decides between the skill list and the tip, since both are
// switched on here.
void SkillInfoUI::ShowPage(bool ofHeroes) {
    for (const char* key : {"tabs", "list", "skillDesc"}) Get<SceneObject>(key).SetActive(ofHeroes);
    for (const char* key : {"task", "soldierSkills", "noSkillTip"}) Get<SceneObject>(key).SetActive(!ofHeroes);
}

void SkillInfoUI::ShowHeroList() {
    constexpr int ofEquipment = 8;
    // Wipes the description of a skill tapped earlier, which may not be in the new list.
    Get<Label>("skillDesc").SetText("点一点图标，看看它做什么");
    const auto& heroes = MazeBattle::Instance().Battle().data.heroes;
    Get<engine::RowList>("list").Show(heroes.size(), [&](size_t i, KeyList& row) {
        const maze::FightHeroData& hero = heroes[i];
        // Page 2 shows these lessons as they are. Page 1 replaces them by the talent, followed by
        // the outside skills, leaving out those of type 8 and those without a row.
        std::vector<int> skills = hero.lessons.skills;
        if (page_ == 1) {
            skills = {hero.talentSkillId};
            for (const int id : hero.outSideSkills) {
                const config::Skills* skill = ConfigManager::Instance().GetSkill(id);
                if (skill && skill->Type != ofEquipment) skills.push_back(id);
            }
        }
        const config::Creature* creature = ConfigManager::Instance().GetCreature(hero.heroId);
        ShowRow(row, creature->Name, GetSprite("HeroIcon", creature->Icon1), skills,
                [this](const config::Skills& skill) { Tell(skill); });
    });
}

void SkillInfoUI::ShowSoldiers() {
    Open();
    ShowPage(false);
    const maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    const maze::MazeState& data = battle.data;
    Get<Label>("task").SetText(battle.orders->skills.HasRoomForSoldierTask() ? data.curSoldierTaskDesc : "");
    std::vector<const config::Skills*> skills;
    // The soldiers' lessons are read from the first hero alone; without heroes the list stays
    // empty and the tip appears.
    if (!data.heroes.empty()) {
        for (const int id : data.heroes.front().soldierLessons.skills)
            skills.push_back(ConfigManager::Instance().GetSkill(id));
    }
    Get<SceneObject>("soldierSkills").SetActive(!skills.empty());
    Get<SceneObject>("noSkillTip").SetActive(skills.empty());
    // First what came along with the skills.
    const config::Soldiers* done = ConfigManager::Instance().FightSoldierSkillDict.Find(data.lastSoldierTaskId);
    // The null in front stands for the badge row, which takes its picture, title and text from
    // `done`: two skills then make three rows. Without skills no badge is added, and the tip
    // stands alone.
    if (done && !skills.empty()) skills.insert(skills.begin(), nullptr);
    Get<engine::RowList>("soldierSkills").Show(skills.size(), [&](size_t i, KeyList& row) {
        const config::Skills* skill = skills[i];
        row.Get<SceneObject>("slot")->SetActive(skill);
        row.Get<SceneObject>("badge")->SetActive(!skill);
        if (skill)
            ShowSkillSlot(*row.Get<KeyList>("slot"), skill);
        else
            row.Get<Image>("badge")->SetSprite(GetSprite("CallHero", done->Badge));
        row.Get<Label>("level")->SetText(skill && skill->MaxLv > 1 ? std::to_string(skill->Level) : "");
        row.Get<Label>("name")->SetText(skill ? skill->Name : done->Title);
        row.Get<Label>("desc")->SetText(skill ? skill->Detail
                                              : fmt::format("当时在场的士兵属性提升{}（按基础属性算）", done->Attdesc));
    });
}
