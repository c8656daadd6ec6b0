/*
 * Fills the labels of one skill card from a config row and leaves the picture to ShowSkillSlot.
 */
#include "screens/heroes/SkillFacts.h"

#include <fmt/format.h>

#include "client/core/ui/UITextHelp.h"
#include "engine/ui/Label.h"
#include "screens/heroes/SkillSlot.h"

using namespace engine;
using namespace RQFramework;

void ShowSkillFacts(KeyList& facts, const config::Skills& skill) {
    const auto write = [&](const char* key, std::string text) { facts.Get<Label>(key)->SetText(std::move(text)); };
    ShowSkillSlot(*facts.Get<KeyList>("slot"), &skill);
    write("name", skill.Name);
    write("quality", std::string(UITextHelp::GetSkillQualityText(skill.Quality)));
    UITextHelp::SetTalentSkillTextColor(*facts.Get<Label>("quality"), skill.Quality);
    write("kind", std::string(UITextHelp::GetSkillTypeText(skill.UseKind)));
    // Zero and less read as a dash. A skill that isn't cast passes 0 for cooldown and range and
    // gets two dashes, while its area goes by the row alone.
    const auto number = [](int value) { return value > 0 ? fmt::to_string(value) : "—"; };
    write("cooldown", number(IsCast(skill) ? skill.Cooldown : 0));
    write("range", number(IsCast(skill) ? skill.Range : 0));
    write("area", number(skill.AOERange));
    write("detail", skill.Detail);
}
