/*
 * Adds up the stats of heroes and soldiers from the tables, stars, jobs, equipment and techs, and
 * sums them into a single power number. The functions that take a hero or tech sums do the
 * arithmetic; those that take an id fetch the player's data and pass it on to them. For a hero,
 * the base comes first, then the shares in per mille multiply it, and flat gains are added last.
 * Results are built anew at each call, so callers who need them often should keep them.
 */
#include "client/player/PropUtil.h"

#include <cmath>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/Techs.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"

namespace RQFramework::PropUtil {
namespace {

using config::Career;
using config::CareerLv;
using config::Creature;
using EModel::PlayerHeroData;

// A stat that grows: where its numbers stand in the tables, and the share in per mille that multiplies it.
struct GrowingStat {
    // The members are pointers into table rows, so one loop can serve six stats that stand in
    // differently named columns.
    PropType stat;
    float Creature::*growth;
    int Creature::*start;
    int Career::*job;
    int CareerLv::*rank;
    int CareerLv::*proficiency;
    // Empty for a stat that no share multiplies, as with Dex.
    std::optional<PropType> share;
};
// The order matters: the factor at index i of GetPowerLimit belongs to row i here, so a new stat
// must fit the numbering used in that text.
constexpr GrowingStat kGrowingStats[] = {
    {PropType::Hp, &Creature::UpHP, &Creature::HP, &Career::HP, &CareerLv::Hp1, &CareerLv::Hp2, PropType::HpPer},
    {PropType::Atk, &Creature::UpAtk, &Creature::Atk, &Career::Atk, &CareerLv::Atk1, &CareerLv::Atk2, PropType::AtkPer},
    {PropType::Def, &Creature::UpDef, &Creature::Def, &Career::Def, &CareerLv::Def1, &CareerLv::Def2, PropType::DefPer},
    {PropType::Ap, &Creature::UpAp, &Creature::Ap, &Career::Ap, &CareerLv::Ap1, &CareerLv::Ap2, PropType::ApPer},
    {PropType::MDef, &Creature::UpMdef, &Creature::Mdef, &Career::Mdef, &CareerLv::Mdef1, &CareerLv::Mdef2,
     PropType::MDefPer},
    {PropType::Dex, &Creature::UpDex, &Creature::Dex, &Career::Dex, &CareerLv::Dex1, &CareerLv::Dex2, {}},
};

float Float(std::string_view text) {
    return static_cast<float>(engine::ParseFloat(text));
}

const config::HeroStar* StarOf(const PlayerHeroData& hero) {
    return ConfigManager::Instance().GetHeroStarStage(hero.HeroId, hero.StarLevel, hero.StarChildLevel);
}

// Ranks count in their own job, but what he has mastered he keeps in every other.
std::vector<const CareerLv*> MasteredRanks(const PlayerHeroData& hero) {
    // The current job is taken out of the list and added again from CurrentJob, so it counts once
    // and with its present rank. CurrentJob must be set; HeroBaseProp has checked it before the
    // call.
    auto jobs = hero.HasJobs;
    std::erase_if(jobs, [&](const auto& job) { return job.JobId == hero.CurrentJob->JobId; });
    jobs.push_back(*hero.CurrentJob);
    std::vector<const CareerLv*> mastered;
    for (const auto& job : jobs) {
        const auto* rank = ConfigManager::Instance().GetCareerLvUnlockPro(job.JobId);
        // Mastery begins at the rank that this row names in Type1, that rank included.
        if (rank && rank->Type1 <= job.Rank) mastered.push_back(rank);
    }
    return mastered;
}

// Uids that lead to no item, and items without a table row, are left out. The list holds plain
// pointers and owns none of the items.
Equipment WornBy(const PlayerHeroData& hero) {
    Equipment worn;
    for (const int64_t uid : hero.EquipList) {
        const auto* item = NetworkPlayerManager::Instance().GetPlayerItemDataByUid(uid);
        if (item && ConfigManager::Instance().GetItemDataByID(item->Itemid)) worn.push_back(item);
    }
    return worn;
}

const PlayerHeroData& HeroOf(int heroId) {
    return NetworkPlayerManager::Instance().GetPlayerHeroDataByID2(heroId);
}

}  // namespace

// Goes by the table's own numbers, not by what he wears; when both are equal he strikes
// physically.
bool StrikesWithMagic(const Creature& fighter) {
    return fighter.Ap > fighter.Atk;
}

std::array<float, 6> GetPowerLimit(std::string_view text) {
    std::array<float, 6> factors;
    factors.fill(1);
    for (const auto entry : engine::Split(text, '#')) {
        const auto parts = engine::Split(entry, '|');
        // Numbers in the text start at 1: "1|1.05#2|1.1" gives 1.05 for Hp, 1.1 for Atk and 1 for
        // the other four. A number outside 1 to 6 makes at() throw, while an entry without exactly
        // two parts is skipped.
        if (parts.size() == 2) factors.at(engine::ParseInt(parts[0]) - 1) = Float(parts[1]);
    }
    return factors;
}

PropDic HeroBaseProp(const PlayerHeroData& hero) {
    const auto& tables = ConfigManager::Instance();
    const auto* creature = tables.GetCreature(hero.HeroId);
    const auto* job = hero.CurrentJob ? tables.GetCareer(hero.CurrentJob->JobId) : nullptr;
    const auto* star = StarOf(hero);
    PropDic stats;
    // An empty result is the sign that a row or the job is missing, and HeroProp relies on it.
    // Otherwise the six stats are entered, even when they are 0.
    if (!creature || !job || !star) return stats;

    const auto factors = GetPowerLimit(star->PowerLimit);
    const auto ranks = tables.GetCareerLvGroup(job->CareerId);
    const auto mastered = MasteredRanks(hero);
    for (size_t i = 0; i < factors.size(); ++i) {
        const auto& [stat, growth, start, fromJob, fromRank, proficiency, share] = kGrowingStats[i];
        float& value = stats[stat];
        // The star's factor multiplies only what grows with the level. Growth 2.5, factor 1.1 and
        // level 10 give 27.5; with a start of 100 and 20 from the job that makes 147.5, before
        // ranks.
        value = creature->*growth * factors[i] * static_cast<float>(hero.HeroLv) +
                static_cast<float>(creature->*start) + static_cast<float>(job->*fromJob);
        for (const auto* rank : ranks) {
            // Ranks add up: at rank 3 the rows for the ranks up to 3 all count, not just the last.
            if (rank->Type1 <= hero.CurrentJob->Rank) value += static_cast<float>(rank->*fromRank);
        }
        for (const auto* rank : mastered) value += static_cast<float>(rank->*proficiency);
    }
    return stats;
}

PropDic EquipProp(const Equipment& worn) {
    PropDic stats;
    std::map<int, int> sets;
    for (const auto* item : worn) {
        for (const auto entry : engine::Split(item->PropInfo, '|')) {
            const auto parts = engine::Split(entry, ':');
            // The stat stands second and the value third, and the first part is not used. Entries
            // of another length are skipped.
            if (parts.size() == 3) stats[PropType(engine::ParseInt(parts[1]))] += Float(parts[2]);
        }
        int set = 0;
        for (const auto enchantment : engine::Split(item->EncInfo, ';')) {
            if (enchantment.empty()) continue;
            // Set, stat, value, highest value.
            const auto parts = engine::ParseInts(enchantment, ':');
            // The last enchantment decides which set the item belongs to, so an item counts for
            // one set however many enchantments it has.
            set = parts.at(0);
            stats[PropType(parts.at(1))] += static_cast<float>(parts.at(2));
        }
        // An item without enchantments is counted under 0.
        ++sets[set];
    }
    for (const auto& [id, count] : sets) {
        const config::EquipEnchant* set = ConfigManager::Instance().GetEquipEnchantById(id);
        if (!set) continue;
        for (const auto& [needed, bonus] :
             {std::pair(set->Condition1, set->Setattribute1), std::pair(set->Condition2, set->Setattribute2)}) {
            const auto parts = engine::ParseInts(bonus, '|');
            // The two conditions are checked separately: with 2 and 4 needed, four pieces bring
            // both bonuses and three only the first.
            if (count >= needed && parts.size() == 2) stats[PropType(parts[0])] += static_cast<float>(parts[1]);
        }
    }
    return stats;
}

PropDic HeroProp(const PlayerHeroData& hero, const Equipment& worn, const PropDic& heroTechs) {
    PropDic stats = HeroBaseProp(hero);
    // Must stay before the lines below, which use the star and creature rows without checking
    // them. A result that is not empty proves that both were found.
    if (stats.begin() == stats.end()) return stats;
    for (const auto bonus : engine::Split(StarOf(hero)->AllUp, ':')) {
        const auto parts = engine::Split(bonus, '|');
        if (parts.size() == 2) stats[PropType(engine::ParseInt(parts[0]))] += Float(parts[1]);
    }

    // Kept apart from stats, because flat gains must not be multiplied by the shares, while what
    // the star gives through AllUp goes into stats and is.
    PropDic gained = EquipProp(worn);
    for (const auto& [stat, value] : heroTechs) gained[stat] += value;
    // The attack gained is copied, not moved, so Atk still receives it as well.
    if (StrikesWithMagic(*ConfigManager::Instance().GetCreature(hero.HeroId))) {
        gained[PropType::Ap] += gained[PropType::Atk];
        gained[PropType::ApPer] += gained[PropType::AtkPer];
    }
    for (const auto& growing : kGrowingStats) {
        float& value = stats[growing.stat];
        // Shares are added together before they multiply. With 1000 Hp, 50 per mille from the
        // star, 100 from equipment and a flat gain of 200, he ends at 1000 * 1.15 + 200 = 1350.
        // Looking up a share may insert it, which leaves the reference to value valid in a
        // std::map.
        if (growing.share) value *= stats[*growing.share] / 1000 + 1 + gained[*growing.share] / 1000;
        value += gained[growing.stat];
    }
    return stats;
}

PropDic SoldierBaseProp(int soldierId, const PropDic& soldierTechs) {
    const auto* soldier = ConfigManager::Instance().GetCreature(soldierId);
    if (!soldier) return {};
    // Starts from the techs, so that shares and the stats of single kinds of troops are carried
    // along. Flat tech bonuses join the soldier's own numbers here.
    PropDic stats = soldierTechs;
    stats[PropType::TroopsHp] += static_cast<float>(soldier->HP);
    stats[PropType::TroopsAtk] += static_cast<float>(soldier->Atk);
    stats[PropType::TroopsDef] += static_cast<float>(soldier->Def);
    stats[PropType::TroopsAp] += static_cast<float>(soldier->Ap);
    stats[PropType::TroopsMDef] += static_cast<float>(soldier->Mdef);
    return stats;
}

PropDic SoldierProp(int soldierId, const PropDic& soldierTechs) {
    PropDic stats = SoldierBaseProp(soldierId, soldierTechs);
    for (const auto& [stat, share] : {std::pair(PropType::TroopsHp, PropType::TroopsHpPer),
                                      {PropType::TroopsAtk, PropType::TroopsAtkPer},
                                      {PropType::TroopsDef, PropType::TroopsDefPer},
                                      {PropType::TroopsAp, PropType::TroopsApPer},
                                      {PropType::TroopsMDef, PropType::TroopsMDefPer}})
        stats[stat] *= stats[share] / 1000 + 1;
    return stats;
}

float HeroPower(const PlayerHeroData& hero, const Equipment& worn, const BattleTechs& techs) {
    const auto& tables = ConfigManager::Instance();
    // Being const, it reads a stat that is not there as 0 without adding it.
    const PropDic stats = HeroProp(hero, worn, techs.heroes);
    float power = stats[PropType::Hp] * 5 + stats[PropType::Atk] + stats[PropType::Def] + stats[PropType::Ap] +
                  (stats[PropType::Dex] + stats[PropType::Dex]);
    // Fighting values of items and skills are summed as whole numbers, and ids without a row add
    // nothing.
    int worth = 0;
    for (const auto* item : worn) {
        if (const auto* row = tables.GetItemDataByID(item->Itemid)) worth += row->Fighting;
    }
    for (const int id : hero.Skills) {
        if (const auto* skill = tables.GetSkill(id)) worth += skill->Fighting;
    }
    power += static_cast<float>(worth);
    for (const int id : hero.Solders) {
        // An unknown soldier has only zeros here and so adds nothing.
        const PropDic soldier = SoldierProp(id, techs.soldiers);
        power += (soldier[PropType::TroopsHp] + soldier[PropType::TroopsAtk] + soldier[PropType::TroopsDef] +
                  soldier[PropType::TroopsMDef]) *
                 1.1f;
    }
    return power;
}

PropDic GetHeroBaseProp(int heroId) {
    return HeroBaseProp(HeroOf(heroId));
}

PropDic GetHeroEquipProp(int heroId) {
    return EquipProp(WornBy(HeroOf(heroId)));
}

PropDic GetHeroProp(int heroId) {
    const auto& hero = HeroOf(heroId);
    return HeroProp(hero, WornBy(hero), GetTechProp());
}

PropDic GetHeroStarProp(int heroId, int star) {
    const auto& tables = ConfigManager::Instance();
    const auto* creature = tables.GetCreature(heroId);
    const auto* stage = tables.GetHeroStarStage(heroId, star, 0);
    PropDic stats;
    if (!creature || !stage) return stats;
    const auto factors = GetPowerLimit(stage->PowerLimit);
    const auto level = static_cast<float>(HeroOf(heroId).HeroLv);
    for (size_t i = 0; i < factors.size(); ++i) {
        const auto& growing = kGrowingStats[i];
        // Growth 2.5, factor 1.1, level 10 and start 100 give 127.5, shown as 128. The level is
        // the one he has now.
        stats[growing.stat] =
            std::ceil(creature->*growing.growth * factors[i] * level + static_cast<float>(creature->*growing.start));
    }
    return stats;
}

float GetHeroPowerNum(int heroId) {
    const auto& hero = HeroOf(heroId);
    // The kind of fight affects only the maze part of the techs, which HeroPower does not read.
    return HeroPower(hero, WornBy(hero), GetBattleTechs(FightType::Dungeons));
}

PropDic GetHeroSoldierBasePropById(int soldierId) {
    return SoldierBaseProp(soldierId, GetAllSoldierTechEffectDict());
}

PropDic GetHeroSoldierProp(int soldierId) {
    return SoldierProp(soldierId, GetAllSoldierTechEffectDict());
}

PropDic GetTechProp() {
    PropDic stats;
    const auto& cards = NetworkPlayerManager::Instance().PlayerBaseData.ZodiRuvuData;
    if (!cards) return stats;
    for (size_t i = 0; i < cards->TechLvs.size(); ++i) {
        // The place in the list gives the tech's number, counted from 1, and the entry its level.
        // A level without a row is skipped.
        const auto* row = ConfigManager::Instance().GetNktechnologyData(static_cast<int>(i) + 1, cards->TechLvs[i]);
        if (!row) continue;
        const auto bonus = engine::ParseInts(row->Att, ':');
        if (bonus.size() == 2) stats[PropType(bonus[0])] += static_cast<float>(bonus[1]);
    }
    return stats;
}

TechPropDic GetTechProp(FightType fight) {
    TechPropDic bonuses;
    if (fight != FightType::Dungeons) return bonuses;
    const auto& tables = ConfigManager::Instance();
    for (const auto& tech : NetworkPlayerManager::Instance().playerTechDic) {
        const auto* row = tables.ScienceDict.Find(tech.TechId);
        if (!row || tech.TechLv < 1) continue;
        // Value lists one number for each level, so level 2 of "5:10:15" reads 10, or 0.1 if the
        // effect is a percentage. Level 0 was skipped above because it has no entry, and a level
        // beyond the list throws.
        const float value = Float(engine::Split(row->Value, ':').at(tech.TechLv - 1));
        bonuses[SciAttType(row->Effecttype)] += tables.IsPerScienceatt(row->Effecttype) ? value / 100 : value;
    }
    return bonuses;
}

BattleTechs GetBattleTechs(FightType fight) {
    // The order must follow the fields of BattleTechs: maze, soldiers, heroes. The two calls of
    // GetTechProp are different functions, told apart by the argument.
    return {GetTechProp(fight), GetAllSoldierTechEffectDict(), GetTechProp()};
}

}  // namespace RQFramework::PropUtil
