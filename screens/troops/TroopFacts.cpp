#include "screens/troops/TroopFacts.h"

#include <fmt/format.h>

#include "config/client/ConfigManager.h"
#include "engine/ui/Label.h"

using namespace engine;
using RQFramework::ConfigManager;

float TroopStat(int start, float growth, int level) {
    return static_cast<float>(start) + growth * static_cast<float>(level - 1);
}

std::string TroopNumber(float value) {
    return fmt::format("{:.6g}", value);
}

void ShowTroopFacts(KeyList& facts, const config::Creature& form, int level, const char* gain) {
    const auto grows = [&](const char* key, int start, float growth, const char* colour) {
        facts.Get<Label>(key)->SetText(fmt::format("{}<color={}> +{}</color>", TroopNumber(TroopStat(start, growth, level)),
                                                   colour, TroopNumber(growth)));
    };
    grows("hp_Text", form.HP, form.UpHP, gain);
    grows("atk_Text", form.Atk, form.UpAtk, gain);
    grows("def_Text", form.Def, form.UpDef, gain);
    grows("ap_Text", form.Ap, form.UpAp, "#3FCC60");
    facts.Get<SceneObject>("ap")->SetActive(form.Ap != 0);
    facts.Get<Label>("shecheng_Text")->SetText(fmt::to_string(form.Range));
    facts.Get<Label>("move_Text")->SetText(fmt::to_string(form.Move));
    facts.Get<Label>("gongsu_Text")->SetText(fmt::to_string(form.AtkCd == 0 ? 0 : 1000 / form.AtkCd));
    facts.Get<SceneObject>("info_feibing")->SetActive(form.FlyOrLand == 1);

    std::string skills;
    for (const config::Skills* skill : ConfigManager::Instance().GetTroopSkills(form))
        skills += skill->Name + ":" + skill->Detail + "\n";
    facts.Get<Label>("SkillText_Text")->SetText(skills);
}
