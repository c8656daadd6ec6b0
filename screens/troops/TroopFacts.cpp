/*
 * Writes the fighting numbers and skills of a troop into a set of labels. ShowTroopFacts computes
 * each value for the level with TroopStat, formats it with TroopNumber and appends what one more
 * level adds in colour.
 */
#include "screens/troops/TroopFacts.h"

#include <fmt/format.h>

#include <cmath>

#include "client/core/ui/UITextHelp.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Troops.h"
#include "engine/ui/Label.h"

using namespace engine;
using RQFramework::ConfigManager;

float TroopStat(int start, float growth, int level) {
    // Level 1 is the start value itself, hence level - 1. A start of 100 with growth 12.5 gives
    // 150 at level 5.
    return static_cast<float>(start) + growth * static_cast<float>(level - 1);
}

std::string TroopNumber(float value) {
    // Six significant digits without trailing zeros: 150 and 12.5 stay as they are, while 1000000
    // turns into 1e+06.
    return fmt::format("{:.6g}", value);
}

void ShowTroopFacts(KeyList& facts, const config::Creature& form, int level, const char* gain, bool defenceInTenths) {
    const auto grows = [&](const char* key, const std::string& now, float growth, const char* colour) {
        facts.Get<Label>(key)->SetText(fmt::format("{}<color={}> +{}</color>", now, colour, TroopNumber(growth)));
    };
    const float defence = TroopStat(form.Def, form.UpDef, level), magic = TroopStat(form.Ap, form.UpAp, level);
    grows("hp_Text", TroopNumber(TroopStat(form.HP, form.UpHP, level)), form.UpHP, gain);
    grows("atk_Text", TroopNumber(TroopStat(form.Atk, form.UpAtk, level)), form.UpAtk, gain);
    // With defenceInTenths a value of 12 reads 12.0, otherwise 12; the growth beside it keeps the
    // short form.
    grows("def_Text", defenceInTenths ? fmt::format("{:.1f}", defence) : TroopNumber(defence), form.UpDef, gain);
    // Rounded to tenths first, so 7.26 reads 7.3. Its gain has a fixed colour and ignores the gain
    // argument.
    grows("ap_Text", TroopNumber(std::round(magic * 10) / 10), form.UpAp, "#3FCC60");
    facts.Get<SceneObject>("ap")->SetActive(form.Ap != 0);
    facts.Get<Label>("ore")->SetText(fmt::to_string(config::ReadCallingPrice(form.Cost).ore));
    facts.Get<Label>("shecheng_Text")->SetText(RQFramework::UITextHelp::GetRangeText(form.Range));
    facts.Get<Label>("move_Text")->SetText(RQFramework::UITextHelp::GetSpeedText(form.Move));
    // A cooldown of 0 is shown as 0, which avoids dividing by it.
    facts.Get<Label>("gongsu_Text")->SetText(fmt::to_string(form.AtkCd == 0 ? 0 : 1000 / form.AtkCd));
    facts.Get<SceneObject>("info_feibing")->SetActive(form.FlyOrLand == 1);

    std::string skills;
    // Each skill ends with a line break; a troop without skills clears the label.
    for (const config::Skills* skill : ConfigManager::Instance().GetTroopSkills(form))
        skills += skill->Name + ":" + skill->Detail + "\n";
    facts.Get<Label>("SkillText_Text")->SetText(skills);
}
