// Whatever can be bought for heroes and soldiers makes each kind of them stronger in battle, with steel or with magic.
#include <fmt/format.h>

#include <functional>
#include <regex>
#include <set>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "tests/battle/SixFighters.h"

using RQFramework::ConfigManager;
using RQFramework::PropType;
using RQFramework::SciAttType;

namespace maze {
namespace {

// What his normal attacks take from a foe, how much life they bring him, and how many of a foe's blows he outlives; and
// the attack or magic power that he strikes with, of which so much is his own that percentages count it.
struct Strength {
    // These are compared only with the same fighter's figures before and after a change, so a
    // constant factor in any of them cancels out.
    float deals = 0, heals = 0, stands = 0;
    // Both are the larger of attack and magic power, so one formula serves whichever of the two a
    // fighter uses.
    float power = 0, own = 0;
};
// A null member pointer tells ExpectStronger that a rise in any of the three measures will do.
constexpr float Strength::*kAnything = nullptr;

// What texts promise: "攻击+5", "全体英雄攻击+15%".
struct Gain {
    // Points go to plain and percentages, as fractions, to part: "+5" adds 5 to plain, "+15%" adds
    // 0.15 to part.
    double plain = 0, part = 0;
    double damage = 0;  // a part of all that he does

    // Reads what follows the first plus sign, which must be a number with or without a percent
    // sign at its end. Without a plus sign find gives npos, npos + 1 wraps to 0, and the whole
    // text is read. Repeated calls add up, so several trainings can share one Gain.
    void Add(std::string_view text) {
        text.remove_prefix(text.find('+') + 1);
        if (text.ends_with('%'))
            part += engine::ParseFloat(text.substr(0, text.size() - 1)) / 100;
        else
            plain += engine::ParseFloat(text);
    }
    static Gain In(std::string_view text) {
        Gain gain;
        gain.Add(text);
        return gain;
    }
};

class EveryKindTest : public SixFighters {
protected:
    // Every battle is built from this in Field, so a change made here shows only in the next
    // Heroes, Soldiers or Monsters call.
    MazeSetup setup;
    int armour = 0;  // of the foe
    // By id. Each stands alone before the same foe.
    using Strengths = std::map<int, Strength>;

    EveryKindTest() {
        PrepareMaze(11);
        setup = BattleChoice::Instance().maze;
        setup.heroes.clear();
        for (const config::Creature& row : ConfigManager::Instance().allBaseCreatureDataDict) {
            constexpr int hero = 1;
            if (row.Type != hero) continue;
            const auto job = static_cast<int32_t>(engine::ParseInt(row.InitCareer));
            // Level, stars and job are set alike for all, with no gear and no extra skills, so
            // that whatever a test adds is the only difference between two measurements.
            setup.heroes.push_back(
                {.heroId = row.ID,
                 .playerHeroData = {
                     .HeroLv = 30, .HeroId = row.ID, .StarLevel = 1, .CurrentJob = EModel::HeroJobInfo{.JobId = job}}});
        }
    }

    // All heroes wear the same four pieces.
    void Wear(const std::string& properties, const std::string& enchantment = "") {
        // The ids in the home's equipment and in each hero's EquipList must match. As all four
        // pieces carry the same line, its value counts four times: 50 on each piece makes 200.
        setup.home.equipment.clear();
        for (const int64_t id : {901, 902, 903, 904})
            setup.home.equipment.push_back({.Id = id, .EncInfo = enchantment, .PropInfo = properties});
        for (HeroSetup& hero : setup.heroes) hero.playerHeroData.EquipList = {901, 902, 903, 904};
    }

    void Field() {
        // A new battle each time keeps buffs and learnt things of the last measurement out of this
        // one. ASSERT_TRUE below can only stand in a function that returns void, which is why
        // Field hands nothing back.
        battle = std::make_unique<MiGongManager>(setup, 1);
        ASSERT_TRUE(battle->Begin());
        battle->hitSpread.reset();
        ClearField();
        units[foe] = Foe(battle->BaseArea->position + Vec2{-5, -5});
        // The base values must be written before CalculateStatus, since Measure reads the foe's
        // total life. That life is large enough to last through all the blows of every fighter.
        BaseHData& stats = At(foe).statusC.baseHData;
        stats.Def = stats.ApDef = armour;
        stats.Hp = 1e8;
        At(foe).statusC.CalculateStatus();
    }

    // First he strikes the foe 400 times, then he takes 800 blows himself. It leaves him and the
    // foe changed, so callers destroy him afterwards, and the foe's life is set anew at the start
    // of each call.
    Strength Measure(UnitC& unit) {
        constexpr int blows = 400, atATime = 80;
        Strength strength;
        StatusC &his = unit.statusC, &foes = At(foe).statusC;
        his.stun = true;  // he does nothing of his own
        // Some strike the harder, the less life is left.
        const int wounded = foes.curHp = foes.totalHData.Hp / 2;
        // The same seed for everybody makes chance repeat itself, so a difference between two runs
        // comes mostly from the change under test and less from luck.
        battle->dice = engine::Dice(1);
        // 400 blows in batches of 80 make five rounds, with his life set back to 1 in each. Low
        // life leaves room for healing, which a full life bar would hide.
        for (int i = 0; i < blows / atATime; ++i) {
            his.curHp = 1;
            for (int blow = 0; blow < atATime; ++blow) {
                // Buffs that wait for a normal attack are set off by hand, since the blow below is
                // dealt directly and he is stunned.
                unit.buffManager.ApplyHitOrAtkBuff(BuffTriggerType::NormalAtk, 0);
                his.AtkBaseNear(At(foe), 1, true);
            }
            // Some battle time passes before his life is read, so that what takes effect within it
            // is counted too.
            Run(0.1f);
            strength.heals += static_cast<float>(his.curHp - 1);
        }
        // Taken from the foe's lost life and not from the blows' own results, so extra damage from
        // skills counts as well. A foe who falls from 50,000,000 to 49,960,000 gives 40,000 / 400
        // = 100 a blow.
        strength.deals = static_cast<float>(wounded - foes.curHp) / blows;
        strength.power = std::max(his.totalHData.Atk, his.totalHData.Ap);
        strength.own = std::max(his.baseHData.Atk, his.baseHData.Ap);
        // Read after his own blows, so whatever they have done to his total life is included.
        const int life = his.totalHData.Hp;
        int64_t lost = 0;
        // He is healed to full before each blow, so he never nears death and every blow meets the
        // same life. The flag alternates, which gives both ways of being hit equal weight.
        for (int i = 0; i < 2 * blows; ++i) {
            his.curHp = life;
            his.CalDamage({.atker = &foes, .amount = 300, .isRealNormalAtk = true}, i % 2 == 0);
            lost += life - his.curHp;
        }
        // This counts pairs of blows, one with each flag. With 1000 life and losses of 200 and
        // 100, lost is 400 * 300 = 120,000, and 1000 * 400 / 120,000 gives 3.33 pairs.
        strength.stands = static_cast<float>(life) * blows / static_cast<float>(lost);
        return strength;
    }

    // One battle and one foe serve all heroes in turn. Reads setup as it is at the time of the
    // call, so tests change setup first and then call this.
    Strengths Heroes() {
        Strengths all;
        Field();
        for (const HeroSetup& hero : setup.heroes) {
            UnitC* unit = battle->SpawnHero(hero.heroId, At(foe).position + Vec2{-1, 0});
            all[hero.heroId] = Measure(*unit);
            unit->Destroy();
            // The team's list is emptied as well, so that the next hero finds no comrade there who
            // could strengthen him.
            battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnHeroObjDict.Clear();
        }
        // Guards against a table that loads nearly empty, where the loops over the results would
        // pass without checking much.
        EXPECT_GT(all.size(), 20u);
        return all;
    }

    // Only a hero of their own kind has stars for them. kCalled is one whom a mage's skill has called.
    static constexpr int kHornGuard = 121, kCalled = 0;
    // The callback runs after a soldier is spawned and stripped by Unlearn but before he is
    // measured, so only what it gives him is seen. The result is keyed by creature id, with
    // kCalled for the summoned one.
    Strengths Soldiers(bool withStars, const std::function<void(SoldierUnitC&)>& then) {
        const auto& tables = ConfigManager::Instance();
        Strengths all;
        Field();
        const auto measure = [&](int id, SoldierUnitC* unit) {
            Unlearn(*unit);
            if (then) then(*unit);
            all[id] = Measure(*unit);
            unit->Destroy();
            battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnSoldierObjDict.Clear();
        };
        for (const config::Creature& row : tables.allBaseCreatureDataDict) {
            constexpr int hero = 1;
            if (row.Type == hero) continue;
            // With stars wanted, the leader must share the soldier's Career; otherwise he must
            // have another one, so that his stars don't count. setup.heroes has to hold such a
            // hero for every soldier.
            const int leader = std::ranges::find_if(setup.heroes, [&](const HeroSetup& one) {
                                   return (tables.GetCreature(one.heroId)->Career == row.Career) == withStars;
                               })->heroId;
            // A leader is spawned once and stays for later soldiers. He stands far off and
            // stunned, so that his own blows don't add to what the foe loses.
            if (!battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnHeroObjDict.Has(leader))
                battle->SpawnHero(leader, At(foe).position + Vec2{-9, 0})->statusC.stun = true;
            measure(row.ID,
                    battle->SpawnSoldier(At(foe).position + Vec2{-1, 0}, row.ID, leader, 0, BattleTeam::BlueTeam));
        }
        if (withStars) return all;  // his hero's own strength would grow too
        // The mage may already be on the field as somebody's leader, hence the check before he is
        // spawned.
        constexpr int mage = 5009, anyBuff = 1;
        if (!battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnHeroObjDict.Has(mage))
            battle->SpawnHero(mage, At(foe).position + Vec2{-9, 0})->statusC.stun = true;
        // Key 0 keeps the summoned guard apart from an entry under 121, since the two come into
        // being by different calls and both must gain.
        measure(kCalled, battle->SkillCallUnit(kHornGuard, mage, At(foe).position + Vec2{-1, 0}, anyBuff, 0.4f,
                                               BattleTeam::BlueTeam));
        EXPECT_GT(all.size(), 20u);
        return all;
    }

    // Monsters are spawned for the blue team here, so that they face the same foe as heroes and
    // soldiers do and Measure needs no second form.
    Strengths Monsters(const std::function<void(StatusC&)>& then) {
        Strengths all;
        Field();
        for (const config::Monster& row : ConfigManager::Instance().FightMonsterDict) {
            UnitC* unit =
                battle->SpawnMonster(At(foe).position + Vec2{-1, 0}, row.id, BattleTeam::BlueTeam, battle->BaseArea);
            Unlearn(*unit);
            if (then) then(unit->statusC);
            all[row.id] = Measure(*unit);
            unit->Destroy();
            battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnMonsterObjDict.Clear();
        }
        return all;
    }
    // Creatures are looked up first and monsters only if that fails, so an id found in both tables
    // is given the creature's name.
    static std::string NameOf(int id) {
        const auto& tables = ConfigManager::Instance();
        const config::Creature* creature = tables.GetCreature(id == kCalled ? kHornGuard : id);
        return fmt::format("{} {}", id, creature ? creature->Name : tables.FightMonsterDict.At(id).Name);
    }

    // Of a class, or of one kind of soldiers alone.
    enum Training { ofClass = 1, ofOneKind };
    // All trainings that make somebody strike harder, at their highest levels.
    std::vector<const config::SoldierAdd*> Train(Training kind) {
        // Besides returning the rows, this writes them into the player's own trainings. They reach
        // a battle only once GetBattleTechs is called afterwards and its result is put into
        // setup.techs.
        std::vector<const config::SoldierAdd*> learnt;
        for (const config::SoldierAdd& row : ConfigManager::Instance().SoldierAddDict) {
            const bool ofPower =
                row.Text.find("攻击") != std::string::npos || row.Text.find("全属性") != std::string::npos;
            // A row without a next one is the highest level of its training.
            if (row.Nextid != 0 || row.Type2 != kind || !ofPower) continue;
            Player().PlayerSodierTechDic.Put({.TechId = row.ID1, .TechLv = row.Lv});
            learnt.push_back(&row);
        }
        return learnt;
    }

    // Stronger in this, or in anything, and weaker in nothing.
    static void ExpectStronger(const Strengths& before, const Strengths& after, float Strength::*in) {
        // Only fighters in before are looked at, so a test may pass a part of them, but each must
        // be in after, or at() throws.
        for (const auto& [id, was] : before) {
            const Strength& is = after.at(id);
            const std::string name = NameOf(id);
            bool stronger = false;
            for (float Strength::*one : {&Strength::deals, &Strength::heals, &Strength::stands}) {
                // Chance may cost up to 5% of a measure: 100 may become 95 but not 94.
                constexpr float luck = 0.95f;
                EXPECT_GE(is.*one, luck * was.*one) << name;
                // Here no margin applies: any rise at all counts, provided it is in the measure
                // asked for.
                stronger |= is.*one > was.*one && (!in || one == in);
            }
            EXPECT_TRUE(stronger) << name << ' ' << was.deals << "->" << is.deals;
        }
    }

    // By as much as was promised: what counts twice is as wrong as what is forgotten.
    static void ExpectTimes(const Strengths& before, const Strengths& after, float Strength::*in,
                            const std::function<double(const Strength& was)>& times) {
        // The measured ratio is divided by the promised one. From 100 to 121 with 1.2 promised
        // gives 1.008, which passes; a bonus of 20% counted twice gives 1.4 / 1.2 = 1.17 and
        // fails.
        constexpr double rounding = 0.03;
        for (const auto& [id, was] : before) {
            EXPECT_NEAR(after.at(id).*in / (was.*in) / times(was), 1, rounding) << NameOf(id);
        }
    }
    static auto Times(Gain gain) {
        // Captures by value, because the lambda outlives this call. Percentages count only his own
        // power: with power 200, own 100, plain 10 and part 0.5 the factor is 1 + 60 / 200 = 1.3,
        // and a damage of 1 doubles it to 2.6.
        return [=](const Strength& was) {
            return (1 + gain.damage) * (1 + (gain.plain + gain.part * was.own) / was.power);
        };
    }
    // What lines of gear promise, as tables hold them.
    static auto BlowsWith(const std::map<PropType, double>& lines) {
        return [=](const Strength& was) {
            // A line that isn't there counts as 0, so stats unknown to this formula give a factor
            // of exactly 1.
            const auto line = [&](PropType stat) { return lines.contains(stat) ? lines.at(stat) : 0; };
            // Shares are held in thousandths: 50 stands for 0.05.
            const auto share = [&](PropType stat) { return line(stat) / 1000; };
            // The share of critical blows, and how much harder they are, of a hero without gear.
            constexpr double often = 0.13, harder = 0.5, forOneMore = 100000;
            // Average blows are compared, critical ones included. A CritAtkP of 100 raises their
            // share from 0.13 to 0.23, so the factor is (1 + 0.23 * 0.5) / (1 + 0.13 * 0.5) =
            // 1.115 / 1.065, about 1.047.
            return (1 + line(PropType::Atk) / was.power) * (1 + share(PropType::DamageUp)) *
                   (1 + (often + share(PropType::CritAtkP) + line(PropType::Dex) / forOneMore) *
                            (harder + share(PropType::CirtHurt))) /
                   (1 + often * harder);
        };
    }
};

TEST_F(EveryKindTest, EveryHeroGainsFromWhateverHeWears) {
    const auto& tables = *EModel::GameCofigComponent::Inst;
    const Strengths bare = Heroes();

    // The best of each line that a piece can have.
    std::map<int, double> lines;
    // Takes the second number of a range and keeps the greatest seen for each stat. The unit
    // brings both tables to one scale: "100:200" with 0.1 gives 20.
    const auto add = [&](int stat, std::string_view range, double unit) {
        lines[stat] = std::max(lines[stat], static_cast<double>(engine::ParseInts(range, ':').at(1)) * unit);
    };
    for (const config::Equipatt& row : tables.EquipattDict) add(row.Type, row.Attributes4, 0.1);
    for (const config::EquipNewRand& row : tables.EquipNewRandDict) add(row.Type, row.Attinterval3, 1);
    for (const auto& [stat, value] : lines) {
        SCOPED_TRACE(ConfigManager::Instance().GetAttributeStr(stat));
        Wear(fmt::format("0:{}:{}", stat, value));
        // A stat outside this list is expected to make him stand longer, so a new kind of line in
        // the tables that does neither will fail here.
        const bool attacks = std::ranges::count(std::array{PropType::Atk, PropType::DamageUp, PropType::CritAtkP,
                                                           PropType::CirtHurt, PropType::Dex},
                                                PropType(stat)) > 0;
        const Strengths worn = Heroes();
        ExpectStronger(bare, worn, attacks ? &Strength::deals : &Strength::stands);
        constexpr int pieces = 4;
        // This runs for defensive lines too. For them the promised factor is 1, so armour or life
        // that changed his blows would be noticed.
        ExpectTimes(bare, worn, &Strength::deals, BlowsWith({{PropType(stat), pieces * value}}));
        if (PropType(stat) == PropType::HpPer)
            ExpectTimes(bare, worn, &Strength::stands, Times({.part = pieces * value / 1000}));
    }
    // What may lie in old bags.
    for (const auto stat : {PropType::HeroWuliXixue, PropType::AtkPer}) {
        SCOPED_TRACE(ConfigManager::Instance().GetAttributeStr(int(stat)));
        Wear(fmt::format("0:{}:50", int(stat)));
        ExpectStronger(bare, Heroes(), stat == PropType::AtkPer ? &Strength::deals : &Strength::heals);
    }
    for (const config::EquipEnchant& set : tables.EquipEnchantDict) {
        // Only sets of this type are worn and checked.
        if (set.Enchanttype != 1) continue;
        SCOPED_TRACE(set.Name);
        Wear("", fmt::format("{}:1:0:0;", set.Enchantid));
        const Strengths worn = Heroes();
        ExpectStronger(bare, worn, kAnything);
        std::map<PropType, double> lines;
        // Each bonus is "stat|value" and counts once for the whole set, not once a piece. If both
        // name the same stat, their values add up.
        for (const std::string& bonus : {set.Setattribute1, set.Setattribute2}) {
            const auto parts = engine::ParseInts(bonus, '|');
            lines[PropType(parts.at(0))] += static_cast<double>(parts.at(1));
        }
        ExpectTimes(bare, worn, &Strength::deals, BlowsWith(lines));
    }
    // The four pieces stay on but lose their lines and enchantment, so the skills below are
    // measured alone.
    Wear("");
    constexpr int weapon = 3, best = 80;
    for (const int skill : engine::ParseInts(tables.GetEquipSkill(best, weapon)->Skill4, '|')) {
        SCOPED_TRACE(ConfigManager::Instance().GetSkill(skill)->Name);
        for (HeroSetup& hero : setup.heroes) hero.outSideSkills = {skill};
        ExpectStronger(bare, Heroes(), kAnything);
    }
}

TEST_F(EveryKindTest, EveryHeroGainsFromWhatIsLearntForAll) {
    const Strengths before = Heroes();
    for (const int tech : {1, 2, 3}) {
        constexpr int highest = 30, life = 1, attack = 2;
        const config::Nktechnology& row = *ConfigManager::Instance().GetNktechnologyData(tech, highest);
        SCOPED_TRACE(row.desc);
        auto& levels = Player().PlayerBaseData.ZodiRuvuData->TechLvs;
        // The player's levels are cleared first so that one tech is tested at a time. Techs count
        // from 1 and the vector from 0, and GetBattleTechs must come after the change to see it.
        levels.assign(levels.size(), 0);
        levels.at(static_cast<size_t>(tech - 1)) = highest;
        setup.techs = RQFramework::PropUtil::GetBattleTechs(RQFramework::FightType::Dungeons);
        const Strengths after = Heroes();
        float Strength::*const raised = tech == attack ? &Strength::deals : &Strength::stands;
        ExpectStronger(before, after, raised);
        // The third tech is checked only for making heroes stronger, not for the exact amount.
        if (tech == attack || tech == life) ExpectTimes(before, after, raised, Times(Gain::In(row.desc)));
    }
    // Drops what the player has learnt, so that the 40 points below are all that is added.
    setup.techs = {};
    for (const auto tech : {SciAttType::HeroAtk, SciAttType::HeroAtkAndDefs, SciAttType::HeroAtkAndMDef}) {
        SCOPED_TRACE(int(tech));
        constexpr float points = 40;
        setup.techs.maze = {};
        setup.techs.maze[tech] = points;
        const Strengths after = Heroes();
        ExpectStronger(before, after, &Strength::deals);
        ExpectTimes(before, after, &Strength::deals, Times({.plain = points}));
    }
}

// Whatever a hero may be offered in battle does something for him, and no two lessons do the same.
TEST_F(EveryKindTest, EveryLessonHelpsWhoeverIsOfferedIt) {
    const auto& tables = ConfigManager::Instance();
    // Must be set before the first measurement, as Field copies it to the foe. With some armour on
    // him, a lesson that gets past armour can show its worth.
    armour = 20;
    const Strengths before = Heroes();
    // These help everybody, however he fights, and at other moments.
    static const std::regex elsewhere("移速|射程|间隔|冷却|刷新|召唤|体型|击杀|击倒时|濒死|每秒对|额外攻击");
    constexpr int ofAll = 3, ofKind = 4;
    std::map<int, std::set<std::string>> told;
    int looked = 0;
    for (const auto& [group, levels] : tables.SkillListDict) {
        // The last level stands for the whole group, so lower ones aren't tried.
        const config::Skills& best = levels.back();
        if (best.Type != ofAll && best.Type != ofKind) continue;
        SCOPED_TRACE(best.Name + " " + best.Detail);
        Strengths offered;
        for (HeroSetup& hero : setup.heroes) {
            // Every hero gets the skill, even one who is never offered it, which replaces the last
            // lesson in all of them. Only those in offered are compared afterwards.
            hero.outSideSkills = {best.ID};
            const auto* job = tables.GetCareer(hero.playerHeroData.CurrentJob->JobId);
            if (best.Type == ofKind && std::ranges::count(engine::ParseInts(job->Skills, '|'), group) == 0) continue;
            offered[hero.heroId] = before.at(hero.heroId);
            // The insert fails if this hero has already been told the same text by another group,
            // which is how two equal lessons are found. It comes before the skip below, so lessons
            // that can't be measured are checked for this too.
            EXPECT_TRUE(told[hero.heroId].insert(best.Detail).second) << hero.heroId;
        }
        EXPECT_FALSE(offered.empty());
        if (std::regex_search(best.Detail, elsewhere)) continue;
        looked += static_cast<int>(offered.size());
        ExpectStronger(offered, Heroes(), kAnything);
    }
    // Counts pairs of hero and lesson, so that a pattern grown too wide can't quietly skip nearly
    // everything.
    EXPECT_GT(looked, 300);
}

TEST_F(EveryKindTest, EveryHeroStrikesHarderWithWhatIsOfferedToAllInBattle) {
    const Strengths before = Heroes();
    constexpr int whetstone = 84010, luckyCoin = 84060, bothHands = 84130, wildBlood = 83820;
    for (const int skill : {whetstone, luckyCoin, bothHands, wildBlood}) {
        const config::Skills& row = *ConfigManager::Instance().GetSkill(skill);
        SCOPED_TRACE(row.Name);
        for (HeroSetup& hero : setup.heroes) hero.outSideSkills = {skill};
        const Strengths after = Heroes();
        ExpectStronger(before, after, &Strength::deals);
        // The other two are only required to make blows harder, with no exact amount.
        if (skill == whetstone || skill == bothHands)
            ExpectTimes(before, after, &Strength::deals, Times(Gain::In(row.Detail)));
    }
}

TEST_F(EveryKindTest, WhateverGivesSoldiersAttackMakesEachStrikeHarder) {
    const auto& tables = ConfigManager::Instance();
    // Two starting points are needed because the soldiers' leaders differ: the one with stars is
    // compared only with other measurements under leaders of their own Career.
    const Strengths alone = Soldiers(false, {}), withStars = Soldiers(true, {});
    const MazeSetup plain = setup;
    // Each class has as many trainings as the others, which give as much.
    Gain trained;
    // Train teaches all classes, but the promise is summed over one, since a soldier profits only
    // from his own.
    for (const config::SoldierAdd* row : Train(ofClass)) {
        if (row->Type == 1) trained.Add(row->Text);
    }
    // Kept aside and not put into setup, so that only the way named for trainings uses it.
    const auto trainings = RQFramework::PropUtil::GetBattleTechs(RQFramework::FightType::Dungeons);
    // A way acts through outside, which changes setup before the battle is built, or through
    // inBattle, which changes each soldier after he is spawned.
    struct Way {
        const char* what;
        Gain gain;  // none where it isn't the same for all
        std::function<void()> outside;
        std::function<void(SoldierUnitC&)> inBattle;
    };
    // The stars must stay first, because the loop below knows them by their address in this array.
    const Way ways[] = {
        {"his hero's stars",
         {.plain = 10},
         [&] {
             for (HeroSetup& hero : setup.heroes) hero.playerHeroData.StarLevel = 6;
         },
         {}},
        {"trainings", trained, [&] { setup.techs = trainings; }, {}},
        {"attack", {.plain = 35}, [&] { setup.techs.maze[SciAttType::SoldierAtk] = 35; }, {}},
        {"attack in percent", {.part = 1}, [&] { setup.techs.maze[SciAttType::SoldierAtkPer] = 1; }, {}},
        {"damage", {.damage = 1}, [&] { setup.techs.maze[SciAttType::SoldierDamagePer] = 1; }, {}},
        {"a training ground", {.plain = 16}, {}, [](SoldierUnitC& one) { one.UpdateAtkAndHp(0, 16, 0); }},
        {"a task done",
         {.part = 1},
         {},
         [](SoldierUnitC& one) {
             // The life and armour that come with it are another matter.
             BaseHData& base = one.statusC.baseHData;
             // The task is applied to the live values, then only attack and magic power are
             // carried over to the copy, which replaces them. The totals are worked out again
             // after that, or the blows would still use the old ones.
             BaseHData stronger = base;
             one.AddSoldierTaskProp({.Attup = 100});
             stronger.Atk = base.Atk;
             stronger.Ap = base.Ap;
             base = stronger;
             one.statusC.CalculateStatus();
         }},
        {"a spell",
         {.part = 0.5},
         {},
         [](SoldierUnitC& one) { one.statusC.ApplyBuff(&one.statusC, int(BuffType::BuffUpAtk), 60, 50, 0, 1); }},
        {"research",
         {},
         {},
         [&](SoldierUnitC& one) {
             // Only the highest level of each technology whose text speaks of soldiers' attack is
             // learnt, and then all are applied at once.
             for (const config::Technology& row : tables.FightTechnologyDict) {
                 if (row.Lv == row.Max && row.Desc.find("士兵攻击") != std::string::npos)
                     battle->data.technologies[0][row.Tid] = row.Lv;
             }
             battle->techEffects->SetUnitAllTechEff(one);
         }},
    };
    for (const Way& way : ways) {
        SCOPED_TRACE(way.what);
        // Undoes what the last way did to setup, so that ways don't pile up.
        setup = plain;
        if (way.outside) way.outside();
        const bool ofStars = &way == &ways[0];
        // The ampersand belongs to before alone; after is a value of its own that holds the new
        // measurements.
        const Strengths &before = ofStars ? withStars : alone, after = Soldiers(ofStars, way.inBattle);
        ExpectStronger(before, after, &Strength::deals);
        // Research has no single promise for all, so its empty Gain skips the exact check.
        if (way.gain.plain + way.gain.part + way.gain.damage > 0)
            ExpectTimes(before, after, &Strength::deals, Times(way.gain));
    }
}

TEST_F(EveryKindTest, WhateverTakesAttackMakesEachMonsterStrikeLess) {
    const Strengths before = Monsters({});
    const auto status = [](BuffType type) {
        return [type](StatusC& one) { one.ApplyBuff(&one, int(type), 60, 30, 0, 1); };
    };
    const auto buff = [](BuffType type) {
        return [type](StatusC& one) {
            const auto& buffs = ConfigManager::Instance().FightBuffDict;
            // Looks for the first table row with this Buffid, because SetBuff is given the row's
            // ID and not the type.
            const int id = std::ranges::find(buffs, int(type), &config::Buff::Buffid)->ID;
            one.buffManager->SetBuff(id, false, &one, nullptr);
            one.buffManager->IsExistBuff(type, true);
        };
    };
    for (const auto& take : std::initializer_list<std::function<void(StatusC&)>>{
             status(BuffType::BuffDownAtk), status(BuffType::BuffDownAtkPer), buff(BuffType::MinusAtkPercent)}) {
        const Strengths after = Monsters(take);
        const int first = before.begin()->first;
        // The first monster's loss of power sets the measure for all. If it falls from 100 to 70,
        // left is 0.7, and every monster's blows must come down to between 0.64 and 0.76 of what
        // they were.
        const float left = after.at(first).power / before.at(first).power;
        EXPECT_LT(left, 0.97f);
        // Some have so little that rounding shows.
        for (const auto& [id, was] : before) EXPECT_NEAR(after.at(id).deals / was.deals, left, 0.06f) << NameOf(id);
    }
}

TEST_F(EveryKindTest, WhatOneKindOfSoldiersIsTaughtHelpsThatKindAlone) {
    // Measured before Train, with setup.techs still untouched; the order of these four steps
    // matters.
    const Strengths before = Soldiers(false, {});
    const auto trainings = Train(ofOneKind);
    setup.techs = RQFramework::PropUtil::GetBattleTechs(RQFramework::FightType::Dungeons);
    const Strengths after = Soldiers(false, {});
    for (const auto& [key, was] : before) {
        // The summoned guard is expected to profit from the horn guards' training, so he is looked
        // up under their id.
        const int id = key == kCalled ? kHornGuard : key;
        const std::string& name = ConfigManager::Instance().GetCreature(id)->Name;
        Gain gain;
        for (const config::SoldierAdd* row : trainings) {
            // A training belongs to a kind if its text begins with that kind's name. For a kind
            // without one the gain stays empty and the factor 1, so learning meant for others must
            // not change his blows.
            if (row->Text.starts_with(name)) gain.Add(row->Text);
        }
        constexpr int militia = 101, mammoth = 124;
        // Each id from 101 to 124 must have a training in percent, and nobody outside that range
        // may have one.
        EXPECT_EQ(gain.part > 0, id >= militia && id <= mammoth) << name;
        // Compared one at a time, since each kind has a promise of its own.
        ExpectTimes({{key, was}}, after, &Strength::deals, Times(gain));
    }
}

}  // namespace
}  // namespace maze
