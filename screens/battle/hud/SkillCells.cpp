/*
 * Fills ready-made widgets from skill rows and keeps no state of its own. One function paints a
 * single card to choose, the other a row of small icons for skills already learnt; only the row
 * wires up taps.
 */
#include "screens/battle/hud/SkillCells.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;
using namespace RQFramework;

void ShowSkillOffer(KeyList& card, const config::Skills& skill) {
    card.Get<Image>("icon")->SetSprite(GetSprite("SkillIcon", skill.Icon));
    card.Get<Image>("ground")->SetSprite(GetQualitySprite("SkillBg", skill.Quality));
    card.Get<Image>("border")->SetSprite(GetQualitySprite("SkillBorder", skill.Quality));
    card.Get<Label>("name")->SetText(skill.Name);
    card.Get<Label>("desc")->SetText(skill.Detail);
    card.Get<Label>("state")->SetText(skill.Level > 1 ? fmt::format("升到{}级", skill.Level) : "新本事");
    // With Level 2 and MaxLv 3, stars 1 and 2 are lit, star 3 is dark, and 4 and 5 are hidden.
    for (int star = 1; star <= 5; ++star) {
        auto* icon = card.Get<Image>(fmt::format("stars.star{}", star));
        icon->SetSprite(Assets::Current().Sprite(star <= skill.Level ? "Common[star]" : "Common[starOff]"));
        icon->Owner().SetActive(star <= skill.MaxLv);
    }
}

void ShowLearntSkills(engine::RowList& list, const std::vector<int>& ids, const std::function<void(const config::Skills&)>& tapped) {
    std::vector<const config::Skills*> skills;
    // Ids without a row get no cell: of {0, 5, 7} with no row for 5, only 7 is shown. 5 is logged,
    // 0 is passed over in silence.
    for (const int id : ids) {
        const config::Skills* skill = ConfigManager::Instance().GetSkill(id);
        if (skill)
            skills.push_back(skill);
        else if (id > 0)
            log::Error("技能id为{}的配置不存在", id);
    }
    list.Show(skills.size(), [&](size_t i, KeyList& cell) {
        const config::Skills& skill = *skills[i];
        cell.Get<Image>("icon")->SetSprite(GetSprite("SkillIcon", skill.Icon));
        cell.Owner().Get<Image>()->SetSprite(GetQualitySprite("SkillBg", skill.Quality));
        cell.Get<Label>("level")->SetText(skill.MaxLv > 1 ? std::to_string(skill.Level) : "");
        // Taps come after this function has returned, so the handler copies `tapped` and refers to
        // the config row itself, not to the local vector.
        cell.Owner().Get<Button>()->OnClick([tapped, &skill] { tapped(skill); });
    });
}
