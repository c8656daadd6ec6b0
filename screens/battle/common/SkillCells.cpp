/*
 * Fills cards and rows with skills from the configuration. ShowSkillOffer describes one skill to
 * choose, and Growing marks the numbers in its text that differ from the level before.
 * ShowLearntSkills looks up ids and makes rows that report a tap.
 */
#include "screens/battle/common/SkillCells.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/heroes/SkillSlot.h"

using namespace engine;
using namespace RQFramework;

std::string Growing(std::string_view known, std::string_view next) {
    const auto number = [](std::string_view text) {
        const size_t end = std::min(text.find_first_not_of("0123456789."), text.size());
        // The percent sign belongs to the number, so that 8% and 11% are compared and shown whole.
        return text.substr(0, end > 0 && text.substr(end).starts_with('%') ? end + 1 : end);
    };
    std::string text;
    while (!known.empty() && !next.empty()) {
        const std::string_view was = number(known), is = number(next);
        // Where the texts differ in more than a number, the comparison ends and the rest of the
        // new text follows unchanged.
        if (was.empty() != is.empty() || (is.empty() && known.front() != next.front())) break;
        const size_t step = std::max<size_t>(is.size(), 1);
        // "物防-5 → -9": a minus belongs to both.
        const char* sign = text.ends_with('-') ? "-" : "";
        if (was != is) text.append(was).append(" → ").append(sign);
        // Text between numbers moves byte by byte. Its bytes come from `next`, as does the rest
        // after the loop, so a character of several bytes stays whole even if the loop stops
        // inside it.
        text += next.substr(0, step);
        known.remove_prefix(std::max<size_t>(was.size(), 1));
        next.remove_prefix(step);
    }
    return text.append(next);
}

void ShowSkillOffer(KeyList& card, const config::Skills& skill) {
    card.Get<Image>("icon")->SetSprite(GetSprite("SkillIcon", skill.Icon));
    card.Get<Image>("ground")->SetSprite(GetQualitySprite("SkillBg", skill.Quality));
    card.Get<Image>("border")->SetSprite(GetQualitySprite("SkillBorder", skill.Quality));
    card.Get<Label>("name")->SetText(skill.Name);
    // Level 1 has nothing before it; a missing row for the level before also leads to the plain
    // text.
    const config::Skills* known =
        skill.Level > 1 ? ConfigManager::Instance().GetSkillsByGroupIdAndLv(skill.skillid, skill.Level - 1) : nullptr;
    card.Get<Label>("desc")->SetText(known ? Growing(known->Detail, skill.Detail) : skill.Detail);
    card.Get<Label>("state")->SetText(skill.Level > 1 ? fmt::format("升到{}级", skill.Level) : "新本事");
    for (int star = 1; star <= 5; ++star) {
        auto* icon = card.Get<Image>(fmt::format("stars.star{}", star));
        icon->SetSprite(Assets::Current().Sprite(star <= skill.Level ? "Common[star]" : "Common[starOff]"));
        // At level 2 of 3, two stars are lit, the third is dark and the last two are hidden.
        icon->Owner().SetActive(star <= skill.MaxLv);
    }
}

void ShowLearntSkills(engine::RowList& list, const std::vector<int>& ids,
                      const std::function<void(const config::Skills&)>& tapped) {
    std::vector<const config::Skills*> skills;
    for (const int id : ids) {
        const config::Skills* skill = ConfigManager::Instance().GetSkill(id);
        // Ids of 0 or less are passed over without an error, so there can be fewer rows than ids.
        if (skill)
            skills.push_back(skill);
        else if (id > 0)
            log::Error("技能id为{}的配置不存在", id);
    }
    list.Show(skills.size(), [&](size_t i, KeyList& cell) {
        const config::Skills& skill = *skills[i];
        ShowSkillSlot(*cell.Get<KeyList>("slot"), &skill);
        cell.Get<Label>("level")->SetText(skill.MaxLv > 1 ? std::to_string(skill.Level) : "");
        // `skill` refers to the configuration's row, not to the local list, and `tapped` is
        // copied, so neither depends on this call's locals when the tap comes.
        cell.Owner().Get<Button>()->OnClick([tapped, &skill] { tapped(skill); });
    });
}
