/*
 * Adds up what heroes and soldiers bring to a battle and keeps each result, so later calls return
 * the first answer even if gear or levels have changed since. Soldier builds on Hero: it asks for
 * the leader's roster and adds the army part to the soldier's own stats. Its percents are all
 * taken from the plain troop values and summed, so bonuses stand side by side and don't multiply.
 */
#include "battle/maze/units/RosterStats.h"

#include <algorithm>

#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

namespace maze {

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::PropDic;
using RQFramework::PropType;
using RQFramework::SciAttType;

namespace {

BaseHData Rounded(const PropDic& stats) {
    BaseHData data;
    data.Hp = RoundHalfEven(stats[PropType::Hp]);
    data.Atk = static_cast<float>(RoundHalfEven(stats[PropType::Atk]));
    data.Def = RoundHalfEven(stats[PropType::Def]);
    data.Ap = static_cast<float>(RoundHalfEven(stats[PropType::Ap]));
    data.ApDef = RoundHalfEven(stats[PropType::MDef]);
    data.Dex = RoundHalfEven(stats[PropType::Dex]);
    return data;
}

// Soldiers of a career are trained in ten steps, of which the first is this one.
int FirstTraining(int career) {
    // Not in step with the career: 5 starts at 151 and 6 at 141, and 7 and 8 are crossed likewise,
    // so no formula replaces the table. A career outside 1 to 8 gives 0, and Soldier then skips
    // this training.
    constexpr int first[] = {0, 101, 111, 121, 131, 151, 141, 171, 161};
    return career >= 1 && career <= 8 ? first[career] : 0;
}

}  // namespace

const HeroRoster& RosterStats::Hero(const EModel::PlayerHeroData& hero) {
    if (const HeroRoster* known = heroes_.Find(hero.HeroId)) return *known;
    RQFramework::PropUtil::Equipment worn;
    for (const int64_t uid : hero.EquipList) {
        // A uid that home_ doesn't know is passed over, and the hero counts without that piece.
        const auto piece = std::ranges::find(home_.equipment, uid, &EModel::PlayerItemData::Id);
        if (piece != home_.equipment.end()) worn.push_back(&*piece);
    }
    const PropDic full = RQFramework::PropUtil::HeroProp(hero, worn, techs_.heroes);
    HeroRoster& roster = heroes_[hero.HeroId] = {Rounded(RQFramework::PropUtil::HeroBaseProp(hero)), Rounded(full),
                                                 RQFramework::PropUtil::EquipProp(worn), {}};
    // Stats numbered 101 and up are passed on, through Soldier, to those he leads.
    constexpr auto ofSoldiers = PropType(101);
    for (const auto& [stat, value] : full) {
        if (stat >= ofSoldiers) roster.army[stat] = value;
    }
    return roster;
}

const SoldierRoster& RosterStats::Soldier(const config::Creature& soldier, const EModel::PlayerHeroData* leader) {
    // The same soldier under two heroes makes two entries; 0 stands for no leader.
    const std::pair key(soldier.ID, leader ? leader->HeroId : 0);
    if (const SoldierRoster* known = soldiers_.Find(key)) return *known;
    PropDic stats = RQFramework::PropUtil::SoldierBaseProp(soldier.ID, techs_.soldiers);
    if (leader) {
        for (const auto& [stat, value] : Hero(*leader).army) stats[stat] += value;
    }
    SoldierRoster& roster = soldiers_[key];

    // Hp, Atk, Def, ApDef, Ap: the order in which training counts them.
    // Only mercenaries have levels.
    const int* level = home_.troopLevels.Find(soldier.ID);
    // Level 1 adds nothing. At level 4 with an UpHP of 10, three steps give 30 more Hp.
    const auto steps = static_cast<float>(level ? *level - 1 : 0);
    const std::array<float, 5> troops = {
        stats[PropType::TroopsHp] + soldier.UpHP * steps, stats[PropType::TroopsAtk] + soldier.UpAtk * steps,
        stats[PropType::TroopsDef] + soldier.UpDef * steps, stats[PropType::TroopsMDef] + soldier.UpMdef * steps,
        stats[PropType::TroopsAp] + soldier.UpAp * steps};
    // These rates are per thousand: a TroopsHpPer of 150 makes 230 Hp out of 200. Both defences
    // come to at least 1, and attack keeps its fraction.
    std::array<float, 5> own = {
        static_cast<float>(RoundHalfEven(troops[0] * (1 + stats[PropType::TroopsHpPer] / 1000))),
        troops[1] * (1 + stats[PropType::TroopsAtkPer] / 1000),
        static_cast<float>(RoundHalfEven(std::max(1.0f, troops[2] * (1 + stats[PropType::TroopsDefPer] / 1000)))),
        static_cast<float>(RoundHalfEven(std::max(1.0f, troops[3] * (1 + stats[PropType::TroopsMDefPer] / 1000)))),
        troops[4] * (1 + stats[PropType::TroopsApPer] / 1000)};

    if (const int first = FirstTraining(soldier.Career)) {
        // For career 1, Hp takes stat 101 as a flat gain and 106 as a rate per thousand. With 200
        // Hp, values of 10 and 50 give 10 + 10 = 20 more.
        for (int i = 0; i < 5; ++i) {
            const auto place = static_cast<size_t>(i);
            own[place] += static_cast<float>(
                RoundHalfEven(stats[PropType(first + i)] + troops[place] * stats[PropType(first + 5 + i)] / 1000));
        }
    }
    for (const config::Attdesc& training : ConfigManager::Instance().AttdescDict) {
        if (training.SoldierId != soldier.ID || training.type1 < 1) continue;
        const float value = stats[PropType(training.Attributeid)];
        // 1 Hp, 2 Atk, 3 Def, 4 ApDef, 5 all of them, 6 Ap.
        constexpr int kinds[] = {1, 2, 3, 4, 6};
        constexpr int all = 5;
        // Places follow the order of `own`, so a type1 of 6 raises the last one. Type 1 is a flat
        // gain, type 2 a rate per thousand.
        for (size_t i = 0; i < 5; ++i) {
            if (training.type1 != all && training.type1 != kinds[i]) continue;
            if (training.type == 1) own[i] += static_cast<float>(RoundHalfEven(value));
            if (training.type == 2) own[i] += static_cast<float>(RoundHalfEven(troops[i] * value / 1000));
        }
    }

    // Unlike the rates above, these are plain fractions: 0.1 is a tenth of the troops' value.
    const auto tech = [this](SciAttType type) { return techs_.maze[type]; };
    own[0] += static_cast<float>(RoundHalfEven(tech(SciAttType::SoldierHp)));
    // Atk gains in any case, Ap only for those who strike with magic.
    for (const size_t power : {1, 4}) {
        if (power == 1 || RQFramework::PropUtil::StrikesWithMagic(soldier))
            own[power] += troops[power] * tech(SciAttType::SoldierAtkPer) + tech(SciAttType::SoldierAtk);
    }
    own[2] += static_cast<float>(
        RoundHalfEven(troops[2] * (tech(SciAttType::SoldierDefPer) + tech(SciAttType::SoldierBothDefPer)) +
                      tech(SciAttType::SoldierDef)));
    own[3] += static_cast<float>(
        RoundHalfEven(troops[3] * (tech(SciAttType::SoldierMDefPer) + tech(SciAttType::SoldierBothDefPer)) +
                      tech(SciAttType::SoldierMDef)));

    const auto block = [](const std::array<float, 5>& values) {
        BaseHData data;
        data.Hp = RoundHalfEven(values[0]);
        data.Atk = values[1];
        data.Def = RoundHalfEven(values[2]);
        data.ApDef = RoundHalfEven(values[3]);
        data.Ap = values[4];
        return data;
    };
    roster.stats = block(own);
    roster.stats.AtkCd = static_cast<float>(soldier.AtkCd) / 10;
    roster.stats.AtkRange = static_cast<float>(soldier.Range) / 100;
    roster.stats.Move = static_cast<float>(soldier.Move) / 100;
    roster.troops = block(troops);
    return roster;
}

const std::vector<RosterStats::KillLevel>& RosterStats::KillLevels() {
    // A missing row leaves the list empty, so each later call looks and logs again, and soldiers
    // reach no kill level.
    if (!killLevels_.empty()) return killLevels_;
    constexpr int row = 2002;
    const config::configuration* levels = ConfigManager::Instance().GetConfiguration(row);
    if (!levels) {
        engine::log::Error("configuration {} is missing: soldiers don't grow with what they fell", row);
        return killLevels_;
    }
    // Entries are kills:percent: 10:5|30:12 means 5 percent from 10 kills and 12 from 30. Kills
    // must rise along the list, as SetAttackKillNums stops at the first entry out of reach. An
    // entry without a colon makes at(1) throw.
    for (const auto level : engine::Split(levels->Ids1, '|')) {
        const auto parts = engine::Split(level, ':');
        killLevels_.push_back(
            {static_cast<int>(engine::ParseInt(parts.at(0))), static_cast<float>(engine::ParseFloat(parts.at(1)))});
    }
    return killLevels_;
}

}  // namespace maze
