/*
 * Lets the player look at skills and change which ones the hero carries. A tap on a slot or on the
 * list sets chosen_ and place_ and redraws the window, and those two decide the highlight, the
 * details and which button shows. PutIn and the unload button both go through Change, which sends
 * the request and, once it succeeds, clears the choice before the next Refresh.
 */
#include "screens/heroes/HeroSkillView.h"

#include <algorithm>

#include "client/player/Roster.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "engine/assets/RowList.h"
#include "screens/heroes/SkillFacts.h"
#include "screens/heroes/SkillSlot.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t places = 3;

// Nothing where the hero has no such place, or something unknown in it.
const config::Skills* SkillIn(const EModel::PlayerHeroData& hero, size_t place) {
    return place < hero.Skills.size() ? ConfigManager::Instance().GetSkill(hero.Skills[place]) : nullptr;
}

}  // namespace

void HeroSkillView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("OkBtn", [this] { Close(); });
    OnTap("LoadBtn", [this] { PutIn(); });
    // Skill 0 empties the place. The button shows only while place_ is 0 or more, so Change gets a
    // real place.
    OnTap("UnLoadBtn", [this] { Change(0, place_); });
}

void HeroSkillView::Refresh() {
    ShowCurSkill();
    ShowSkillList();
    ShowDetails();
}

void HeroSkillView::ShowCurSkill() {
    Get<engine::RowList>("slots").Show(places, [&](size_t i, KeyList& slot) {
        const config::Skills* const skill = SkillIn(Hero(), i);
        ShowSkillSlot(slot, skill);
        slot.Get<SceneObject>("select")->SetActive(skill && place_ == static_cast<int>(i));
        slot.Owner().Get<Button>()->OnClick([this, skill, i] {
            if (!skill) return;
            chosen_ = skill->ID;
            place_ = static_cast<int>(i);
            Refresh();
        });
    });
}

void HeroSkillView::ShowSkillList() {
    std::vector<const config::Skills*> skills;
    for (const int id : GetKnownSkills(Hero())) {
        if (const auto* skill = ConfigManager::Instance().GetSkill(id)) skills.push_back(skill);
    }
    Get<engine::RowList>("SkillList").Show(skills.size(), [&](size_t i, KeyList& cell) {
        const int id = skills[i]->ID;
        ShowSkillSlot(*cell.Get<KeyList>("slot"), skills[i]);
        cell.Get<SceneObject>("carried")->SetActive(std::ranges::count(Hero().Skills, id) > 0);
        // The same skill can stand in a slot and in the list; a place_ of -1 means that the list
        // was tapped, so only one of the two is marked.
        cell.Get<KeyList>("slot")->Get<SceneObject>("select")->SetActive(place_ < 0 && chosen_ == id);
        // The id is copied because skills is a local that has ended by the time of a tap.
        cell.Get<KeyList>("slot")->Owner().Get<Button>()->OnClick([this, id] {
            chosen_ = id;
            place_ = -1;
            Refresh();
        });
    });
}

void HeroSkillView::ShowDetails() {
    const config::Skills* const skill = ConfigManager::Instance().GetSkill(chosen_);
    Get<SceneObject>("SkillDetailsObj").SetActive(skill);
    Get<SceneObject>("nothing").SetActive(!skill);
    Get<SceneObject>("LoadBtn").SetActive(skill && place_ < 0);
    Get<SceneObject>("UnLoadBtn").SetActive(skill && place_ >= 0);
    if (skill) ShowSkillFacts(Get<KeyList>("SkillDetailsObj"), *skill);
}

// Takes the first free place, and one beyond the end of Skills counts as free: with two known
// skills in two entries, free stops at 2, the third place; with three it reaches 3 and nothing is
// sent.
void HeroSkillView::PutIn() {
    const auto tell = [](const char* text) { Notify(UINotifEnum::OPEN_TIPS_PANEL, text); };
    size_t free = 0;
    while (free < places && SkillIn(Hero(), free)) ++free;
    if (std::ranges::count(Hero().Skills, chosen_) > 0) return tell("已经配置");
    if (free == places) return tell("没有空位");
    Change(chosen_, static_cast<int>(free));
}

void HeroSkillView::Change(int skillId, int place) {
    AskOnce([=, this] { return EModel::PlayerHeroHelper::HeroChangeSkillAsync(heroId_, skillId, place); },
            [=, this] {
                Notify(UINotifEnum::OPEN_TIPS_PANEL, "配置成功");
                chosen_ = 0;
                place_ = -1;
                Refresh();
            });
}
