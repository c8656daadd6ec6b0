/*
 * Keeps the list of heroes a player owns and the list of those still to come. AddHero puts a new
 * hero into the first list and lets Complete fill in what he lacks; one who is there already is
 * turned into items instead. CompleteHeroes goes over the whole list of owned heroes, mends levels
 * that the tables don't know and completes each hero. Pointers from FindHero lead into the list
 * itself.
 */
#include "server/heroes/Heroes.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/heroes/Learnt.h"
#include "server/items/Bag.h"

namespace EModel {
namespace {

constexpr int heroType = 1;
constexpr size_t equipmentSlots = 4;  // weapon, clothes, shoes, necklace

void AddSlots(auto& slots, size_t count) {
    slots.resize(std::max(slots.size(), count));
}

// A damaged save may know a level that there is not: the last one counts.
void HoldToLastLevel(PlayerHeroData& hero) {
    const auto& tables = *GameCofigComponent::Inst;
    // Level 1 counts as known even where a card has no rows.
    if (hero.HeroLv == 1 || tables.GetCardLevelData(hero.HeroId, hero.HeroLv)) return;
    int last = 0;
    for (const config::CardLevel& level : tables.CardLevelDict) {
        if (level.CardId == hero.HeroId) last = std::max(last, level.Level);
    }
    // Without rows of his own, the number of rows in the player's experience table is the last
    // level. If that is empty too, his level stays as it is.
    if (last == 0) last = static_cast<int>(tables.GetPlayerEXPList().size());
    if (last > 0) hero.HeroLv = std::clamp(hero.HeroLv, 1, last);
}

// Cards of the card battle that are no heroes of the maze need none of this.
void Complete(PlayerHeroData& hero) {
    const auto& tables = *GameCofigComponent::Inst;
    const config::Creature* row = tables.GetBaseCreatureDataByID(hero.HeroId);
    if (!row || row->Type != heroType) return;

    // Must come before the slots are added: BeginFirstJob chooses skills and soldiers only while
    // those lists are empty, and slots filled with 0 would stop it.
    BeginFirstJob(hero, *row, tables.heroCareerDict.All());
    AddSlots(hero.EquipList, equipmentSlots);
    AddSlots(hero.Skills, skillSlots);
    // One slot for each place in the cell, open or not: "1:1,2:10,3:20" gives three.
    AddSlots(hero.Solders, engine::Split(tables.configurations.At(soldierPlacesRow).Ids1, ',').size());
}

auto* Find(auto& heroes, int32_t heroId) {
    const auto found = std::ranges::find(heroes, heroId, &PlayerHeroData::HeroId);
    return found == heroes.end() ? nullptr : &*found;
}

const config::CardShow& RowOf(int32_t heroId) {
    const config::CardShow* row = GameCofigComponent::Inst->GetCardShowData(heroId);
    if (!row) throw std::runtime_error(fmt::format("找不到英雄配置 id:{}", heroId));
    return *row;
}

}  // namespace

PlayerHeroData* FindHero(PlayerRecords& player, int32_t heroId) {
    return Find(player.Change<PlayerHeroInfo>().HeroList, heroId);
}

bool AddHero(PlayerRecords& player, int32_t heroId) {
    return AddHero(player, PlayerHeroData{.HeroLv = 1, .HeroId = heroId});
}

bool AddHero(PlayerRecords& player, PlayerHeroData hero) {
    // Looked up first, so an unknown id throws before anything changes.
    const config::CardShow& row = RowOf(hero.HeroId);
    if (FindHero(player, hero.HeroId)) {
        Grant(player, DecodeItem(row.Synthesis));
        return false;
    }
    Complete(player.Change<PlayerHeroInfo>().HeroList.emplace_back(std::move(hero)));
    return true;
}

const PlayerHeroData* FindHeroToCome(PlayerRecords& player, int32_t heroId) {
    return Find(player.Get<PlayerHeroPreInfo>().HeroList, heroId);
}

bool AddHeroToCome(PlayerRecords& player, int32_t heroId) {
    // Called only for its throw on an unknown id.
    RowOf(heroId);
    return AddHeroToCome(player, PlayerHeroData{.HeroLv = 1, .HeroId = heroId});
}

bool AddHeroToCome(PlayerRecords& player, PlayerHeroData hero) {
    if (FindHeroToCome(player, hero.HeroId)) return false;
    player.Change<PlayerHeroPreInfo>().HeroList.push_back(std::move(hero));
    return true;
}

PlayerHeroData CopyHeroData(const PlayerHeroData& hero) {
    return {.HeroLv = hero.HeroLv, .HeroId = hero.HeroId};
}

// Empty slots hold 0, so 0 must not be asked for.
bool IsWorn(PlayerRecords& player, int64_t equipmentId) {
    return std::ranges::any_of(player.Get<PlayerHeroInfo>().HeroList, [&](const PlayerHeroData& hero) {
        return std::ranges::find(hero.EquipList, equipmentId) != hero.EquipList.end();
    });
}

void CompleteHeroes(PlayerRecords& player) {
    for (PlayerHeroData& hero : player.Change<PlayerHeroInfo>().HeroList) {
        HoldToLastLevel(hero);
        Complete(hero);
    }
}

}  // namespace EModel
