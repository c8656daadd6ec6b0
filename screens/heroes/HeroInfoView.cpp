/*
 * Draws the hero's page of facts: level and experience, stats with their bonus, and up to four
 * skills, one of which is described. Refresh runs when the hero or his data change and redraws
 * both halves. A tap on a skill only changes chosen_ and calls ShowSkills again, so the stats stay
 * untouched. chosenFor_ remembers whose skill was chosen.
 */
#include "screens/heroes/HeroInfoView.h"

#include <fmt/format.h>

#include <array>

#include "client/core/ui/UITextHelp.h"
#include "client/player/PropUtil.h"
#include "client/player/Roster.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/heroes/HeroSkillView.h"
#include "screens/heroes/HeroStats.h"
#include "screens/heroes/SkillFacts.h"
#include "screens/heroes/SkillSlot.h"

using namespace RQFramework;
using namespace engine;

namespace {

// In a line: how good it is, when it works, and how far.
std::string FactsOf(const config::Skills& skill) {
    // Quality and kind are there in any case; the rest is added only where it applies. A cast
    // skill with cooldown 8, range 3 and no area ends in "冷却8秒 · 射程3".
    std::string facts = fmt::format("{} · {}", UITextHelp::GetSkillQualityText(skill.Quality),
                                    UITextHelp::GetSkillTypeText(skill.UseKind));
    if (IsCast(skill) && skill.Cooldown > 0) facts += fmt::format(" · 冷却{}秒", skill.Cooldown);
    if (IsCast(skill) && skill.Range > 0) facts += fmt::format(" · 射程{}", skill.Range);
    if (skill.AOERange > 0) facts += fmt::format(" · 范围{}", skill.AOERange);
    return facts;
}

}  // namespace

void HeroInfoView::Awake() {
    OnTap("OptBtn", [this] { OpenWindow<HeroSkillView>("HeroSkillView"); });
}

void HeroInfoView::Refresh() {
    // Another hero begins with his talent.
    if (std::exchange(chosenFor_, heroId_) != heroId_) chosen_ = 0;
    Get<SceneObject>("OptBtn").SetActive(Owned());
    ShowProp();
    ShowSkills();
}

void HeroInfoView::ShowProp() {
    const auto& hero = Hero();
    Get<Label>("LvlTxt").SetText(fmt::format("Lv.{}/{}", hero.HeroLv, GetHeroMaxlevel()));
    // Without a row for this level the bar and its text are left as they are.
    if (const config::EXP* level = ConfigManager::Instance().GetExpLv(hero.HeroLv)) {
        Get<Slider>("ExpBar").SetSilently(static_cast<float>(hero.HeroExp) / static_cast<float>(level->Exp));
        Get<Label>("ExpBar.label").SetText(fmt::format("{}/{}", hero.HeroExp, level->Exp));
    }

    const PropDic base = PropUtil::GetHeroBaseProp(heroId_), all = PropUtil::GetHeroProp(heroId_);
    Get<engine::RowList>("stats").Show(heroStats.size(), [&](size_t i, KeyList& line) {
        const PropType stat = heroStats[i];
        // The bonus is the difference of the rounded numbers, so that what is shown adds up: 100.4
        // of his own and 112.6 in total give 100 and +13, though the true difference is 12.2.
        const int own = RoundHalfEven(base[stat]), bonus = RoundHalfEven(all[stat]) - own;
        line.Get<Label>("name")->SetText(ConfigManager::Instance().GetAttributeStr(static_cast<int>(stat)));
        line.Get<Label>("value")->SetText(std::to_string(own));
        line.Get<Label>("bonus")->SetText(bonus > 0 ? fmt::format("+{}", bonus) : "");
        ExplainOnTap(line, stat, heroId_);
    });
}

void HeroInfoView::ShowSkills() {
    const auto& tables = ConfigManager::Instance();
    const int talent = tables.GetTalentIdByQuality(heroId_, Hero().StarLevel);
    // Entry 0 is the talent, which depends on the star level. The others start as null and stay so
    // when he has fewer than three skills.
    std::array<const config::Skills*, 4> skills{tables.GetSkill(talent)};
    if (!skills[0]) log::Error("skill 找不到, id = {}", talent);
    for (size_t i = 0; i < 3 && i < Hero().Skills.size(); ++i) skills[i + 1] = tables.GetSkill(Hero().Skills[i]);
    // The chosen slot may have become empty. Entry 0 can be null as well, which is why the texts
    // below check the skill again.
    if (!skills[chosen_]) chosen_ = 0;

    Get<engine::RowList>("skills").Show(skills.size(), [&](size_t i, KeyList& slot) {
        ShowSkillSlot(slot, skills[i]);
        slot.Get<SceneObject>("select")->SetActive(i == chosen_);
        // Slots without a skill are hidden, so they can't be tapped.
        slot.Owner().SetActive(skills[i]);
        slot.Owner().Get<Button>()->OnClick([this, i] {
            chosen_ = i;
            ShowSkills();
        });
    });
    const config::Skills* skill = skills[chosen_];
    Get<Label>("SkillKindTxt").SetText(chosen_ == 0 ? "天赋" : "技能");
    Get<Label>("SkillNameTxt").SetText(skill ? skill->Name : "");
    Get<Label>("SkillFactsTxt").SetText(skill ? FactsOf(*skill) : "");
    Get<Label>("SkillDescTxt").SetText(skill ? skill->Detail : "");
}
