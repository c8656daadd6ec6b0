/*
 * Fills a soldier's card with his figure, battle stats, price and talents. Looks, range and price
 * are read from his config row, while health, attack and defences are worked out by
 * maze::RosterStats, the leader included. ShowTalents then lists the skills that his Talent cell
 * names.
 */
#include "screens/heroes/SoldierFacts.h"

#include <fmt/format.h>

#include "battle/maze/units/RosterStats.h"
#include "battle/start/PrepareMaze.h"
#include "client/core/Pictures.h"
#include "client/core/ui/UITextHelp.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Troops.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;
using namespace RQFramework;

namespace {

void ShowTalents(engine::RowList& list, const std::string& talents) {
    // An empty cell and "0" both mean no talents; "3|7" gives two rows, for the skills 3 and 7.
    const auto ids = talents.empty() || talents == "0" ? std::vector<int>() : ParseInts(talents, '|');
    list.Show(ids.size(), [&](size_t i, KeyList& row) {
        const config::Skills* const skill = ConfigManager::Instance().GetSkill(ids[i]);
        // The list already has a row for each id, so one whose skill isn't found is hidden and
        // logged, and the others keep their places. Setting it both ways also brings back a row
        // that was hidden earlier.
        row.Owner().SetActive(skill);
        if (!skill) return log::Error("skill 找不到, id = {}", ids[i]);
        row.Get<Image>("ground")->SetSprite(GetQualitySprite("SkillBgA", skill->Quality));
        row.Get<Image>("icon")->SetSprite(GetSprite("SkillIcon", skill->Icon));
        row.Get<Label>("name")->SetText(skill->Name);
        UITextHelp::SetTalentSkillTextColor(*row.Get<Label>("name"), skill->Quality);
        row.Get<Label>("detail")->SetText(skill->Detail);
    });
}

}  // namespace

void ShowSoldierFacts(KeyList& facts, const config::Creature& soldier, const EModel::PlayerHeroData& leader) {
    const auto techs = PropUtil::GetBattleTechs(FightType::Dungeons);
    const maze::Home home = WhatHeBrings();
    // The same soldier can show other numbers behind another hero, so this has to be worked out
    // again whenever the leader changes.
    const maze::BaseHData stats = maze::RosterStats(techs, home).Soldier(soldier, &leader).stats;
    const auto write = [&](const char* key, std::string text) { facts.Get<Label>(key)->SetText(std::move(text)); };
    facts.Get<Puppet>("figure")->Stand(soldier.Icon);
    write("name", soldier.Name);
    facts.Get<Image>("camp")->SetSprite(GetSprite("CampIcon", fmt::format("Camp{}", soldier.Career)));
    facts.Get<Image>("grade")->SetSprite(GetSprite("SoldierLvIcon", fmt::format("SoldierLvIcon{}", soldier.SoldierLv)));
    write("hp", fmt::to_string(stats.Hp));
    // Decides the caption and the number together: who strikes with magic shows Ap under its own
    // name, others show Atk.
    const bool magic = PropUtil::StrikesWithMagic(soldier);
    write("atkName", magic ? "魔力" : "攻击");
    write("atk", fmt::format("{:.0f}", magic ? stats.Ap : stats.Atk));
    write("def", fmt::to_string(stats.Def));
    write("mdef", fmt::to_string(stats.ApDef));
    write("atkCd", UITextHelp::GetAttackPauseText(soldier.AtkCd));
    write("range", UITextHelp::GetRangeText(soldier.Range));
    write("target", std::string(UITextHelp::GetTargetText(soldier.AtkGoal)));

    // What he costs in a battle.
    const auto [ore, gold] = config::ReadCallingPrice(soldier.Cost);
    // A part of the price that is 0 is hidden with its icon. Its number is written all the same,
    // where nobody sees it.
    facts.Get<SceneObject>("mineral")->SetActive(ore > 0);
    facts.Get<SceneObject>("gold")->SetActive(gold > 0);
    write("mineralNum", fmt::to_string(ore));
    write("goldNum", fmt::to_string(gold));
    ShowTalents(*facts.Get<engine::RowList>("talents"), soldier.Talent);
}
