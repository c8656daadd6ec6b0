/*
 * Gathers for a maze battle what the player takes along: his line-up, the skills and soldiers of
 * each hero, mercenaries, equipment, troop levels and technologies. PrepareMaze writes all of it
 * into BattleChoice and returns an empty text when the battle can begin, otherwise a message. The
 * choice is filled in either case, so the caller has to look at the text.
 */
#include "battle/start/PrepareMaze.h"

#include <algorithm>
#include <functional>

#include "battle/start/BattleChoice.h"
#include "client/player/Companions.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"

using namespace RQFramework;

namespace {

// Who has never chosen a line-up goes with those he has raised most.
std::vector<int> LineUp(EModel::FormationType type) {
    std::vector<int> heroes = GetPlayerFormationDataByType(type);
    if (!heroes.empty()) return heroes;
    const size_t places = GetFormationMaxNum();
    auto best = GetSortHeroList(type);
    // Highest level first, equals in the order of the list. With levels 3, 5 and 5 and two places,
    // both fives go.
    std::ranges::stable_sort(best, std::greater(), [](const auto* hero) { return hero->HeroLv; });
    for (const EModel::PlayerHeroData* hero : best) {
        if (heroes.size() < places) heroes.push_back(hero->HeroId);
    }
    return heroes;
}

void BringMercenaries(std::vector<maze::HeroSetup>& heroes) {
    const config::Company company = GetCompany(playersCompany);
    const auto find = [&](int hero) { return std::ranges::find(heroes, hero, &maze::HeroSetup::heroId); };
    // WhoLeads gets a test that accepts only heroes of this line-up. If its answer isn't among
    // them, no mercenaries come.
    const auto leader = find(company.WhoLeads([&](int hero) { return find(hero) != heroes.end(); }));
    if (leader == heroes.end()) return;
    for (const int troop : company.troops) {
        const int count = troop > 0 ? GetTroopCount(leader->heroId, troop) : 0;
        if (count < 1) continue;
        // Counts are asked for by troop, but stored under the ID of its form, as are the troop
        // levels in WhatHeBrings.
        const int form = GetTroopForm(troop).ID;
        leader->mercenaries[form] = count;
        leader->playerHeroData.Solders.push_back(form);
    }
}

// Before his first victory nobody has been shown how.
bool HasChosen(EModel::FormationType type) {
    // LineUp finds heroes even without a chosen formation, so a full list doesn't show that the
    // player chose. Up to the first stage that is accepted; later an empty formation makes
    // PrepareMaze return its message.
    return player().PlayerBaseData.PveMaxLevel <= config::firstStage || !GetPlayerFormationDataByType(type).empty();
}

maze::HeroSetup HowHeComes(const EModel::PlayerHeroData& hero) {
    const auto& tables = ConfigManager::Instance();
    // The hero's data is copied, so the soldiers set here and the mercenaries added later don't
    // change the player's own record.
    maze::HeroSetup fighter{.heroId = hero.HeroId, .playerHeroData = hero};
    fighter.playerHeroData.Solders = GetHeroSoldiers(hero);
    fighter.soldierNumMax = GetPlayerHeroWithSoldierMaxNum(hero.HeroId, FightType::Dungeons);
    fighter.talentSkillId = tables.GetTalentIdByQuality(hero.HeroId, hero.StarLevel);
    const auto bring = [&](int skill) {
        // Skills without a row in the tables are left out. The rest keep their order: the hero's
        // own, those of his equipment, then the companion's.
        if (tables.GetSkill(skill)) fighter.outSideSkills.push_back(skill);
    };
    for (const int skill : hero.Skills) bring(skill);
    for (const int skill : GetHeroEquipSkills(hero.HeroId)) bring(skill);
    // The animal that follows the king helps all of them.
    if (const config::Skills* gift = GiftOf(CurrentCompanion())) bring(gift->ID);
    return fighter;
}

}  // namespace

maze::Home WhatHeBrings() {
    const NetworkPlayerManager& own = player();
    maze::Home home{.PlayerLevel = own.PlayerBaseData.PlayerLevel,
                    .PveMaxLevel = own.PlayerBaseData.PveMaxLevel,
                    .Towers = own.PlayerBaseData.Towers,
                    .HighTowers = own.PlayerBaseData.HighTowers};
    // Takes the equipment of all the player's heroes, not just of those in the line-up. A uid
    // without an item is passed over.
    for (const EModel::PlayerHeroData& hero : own.PlayerHeroDic) {
        for (const int64_t uid : hero.EquipList) {
            if (const auto* piece = own.GetPlayerItemDataByUid(uid)) home.equipment.push_back(*piece);
        }
    }
    for (const EModel::PlayerBuduiData& troop : own.PlayerBuduiDic)
        home.troopLevels[GetTroopForm(troop.BuduiId).ID] = troop.BuduiLevel;
    return home;
}

std::string PrepareMaze(int migongId, int dungeonsType) {
    BattleChoice& data = BattleChoice::Instance();
    data.battle = BattleChoice::Battle::Maze;
    data.dungeonsType = data.pveNandu = dungeonsType;
    // May be null for an unknown stage; wanfa then falls back to Normal.
    const config::Migong* const stage = data.MigongDb = ConfigManager::Instance().GetMigongDataById(migongId);
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    data.kingType = cards ? cards->CurKingType : 1;
    data.wanfa = stage ? static_cast<WanFaType>(stage->LevelType) : WanFaType::Normal;
    // Replaces the whole setup, so no heroes remain from an earlier preparation.
    data.maze = {.migongId = migongId, .home = WhatHeBrings(), .techs = PropUtil::GetBattleTechs(FightType::Dungeons)};
    const auto formation = dungeonsType == 0 ? EModel::FormationType::Pve : EModel::FormationType::pveDiff;
    for (const int heroId : LineUp(formation)) {
        const EModel::PlayerHeroData& hero = player().GetPlayerHeroDataByID(heroId);
        // A record that bears another id than the one asked for isn't this hero, and he is passed
        // over.
        if (hero.HeroId == heroId) data.maze.heroes.push_back(HowHeComes(hero));
    }
    // Has to follow the loop, as it looks for the leader among the heroes already listed.
    BringMercenaries(data.maze.heroes);
    return HasChosen(formation) && !data.maze.heroes.empty() ? "" : "没有出战英雄，请设置编队后再试";
}
