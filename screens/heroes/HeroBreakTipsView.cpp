/*
 * Fills the window shown after a star has been gained, by setting the hero as he is beside a copy
 * of him with one star less. The talents of both stars come from the same table that StarGiftText
 * reads for the soldiers' bonus.
 */
#include "screens/heroes/HeroBreakTipsView.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroCard.h"
#include "screens/heroes/SkillSlot.h"

using namespace RQFramework;
using namespace engine;

// AllUp must be an attribute's number and an amount with a bar between: "3|4" gives the name of
// attribute 3 and "+4". No stage, or another number of parts, gives an empty text.
std::string StarGiftText(int heroId, int star) {
    const auto& tables = ConfigManager::Instance();
    const config::HeroStar* const stage = tables.GetHeroStarTalent(heroId, star);
    const auto gift = stage ? Split(stage->AllUp, '|') : std::vector<std::string_view>{};
    if (gift.size() != 2) return "";
    return fmt::format("所率士兵：{}+{}（各星合计）", tables.GetAttributeStr(static_cast<int>(ParseInt(gift[0]))),
                       gift[1]);
}

void HeroBreakTipsView::Refresh() {
    const auto& tables = ConfigManager::Instance();
    const auto& hero = Hero();
    auto before = hero;
    // The hero already has his new star here, so the old state is worked out backwards on a copy.
    before.StarLevel -= 1;
    ShowHeroCard(Get<KeyList>("card1"), before);
    ShowHeroCard(Get<KeyList>("card2"), hero);

    const config::HeroStar* const stages[] = {tables.GetHeroStarTalent(heroId_, before.StarLevel),
                                              tables.GetHeroStarTalent(heroId_, hero.StarLevel)};
    constexpr const char* slots[] = {"skill1", "skill2"};
    for (size_t i = 0; i < 2; ++i) {
        const config::Skills* skill = stages[i] ? tables.GetSkill(stages[i]->SkillUp) : nullptr;
        // A star without a stage just leaves its slot without a skill; a stage that names an
        // unknown skill is logged.
        if (stages[i] && !skill) log::Error("skill 找不到, id = {}", stages[i]->SkillUp);
        ShowSkillSlot(Get<KeyList>(slots[i]), skill);
        // The description belongs to the new talent, the second of the two.
        if (i == 1) Get<Label>("SkillTxt").SetText(skill ? skill->Detail : "");
    }
    Get<Label>("PropTxt").SetText(StarGiftText(heroId_, hero.StarLevel));
}
