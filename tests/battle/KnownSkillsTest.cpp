/*
 * Stages short fights and checks what skills, buffs and shots do to life, status and cooldowns.
 * Face sets up a battle with a hero and a foe two steps apart; a test then hands out skills
 * through knownSkills, puts buffs in force through buffManager, or adds shots and areas to the
 * battle itself. Ticks carry the effects on, and most results are read by comparing curHp with a
 * value noted earlier. Face sets hero and foe anew, so loops over cases call it first in each
 * round and fetch everything else after it.
 */
#include <fmt/format.h>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/skills/KnownSkills.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/skills/SkillArea.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "tests/battle/BattleTest.h"

using RQFramework::ConfigManager;

namespace maze {
namespace {

// A hero and a monster face each other, the one doesn't strike, and both can take a lot.
class KnownSkillsTest : public BattleTest {
protected:
    HeroUnitC* hero = nullptr;
    MonsterUnitC* foe = nullptr;

    // The foe stands two to the right of the hero, and both are hardened before the two seconds
    // run, so a test finds them settled and with their own skills already gone.
    void Face() {
        Begin(11);
        const Vec2 at = battle->BaseArea->position + Vec2{-5, -5};
        hero = battle->SpawnHero(battle->data.heroes.front().heroId, at);
        foe = Monster(at + Vec2{2, 0});
        hero->isInGather = false;
        Harden(*hero);
        Run(2);
    }
    MonsterUnitC* Monster(Vec2 at) {
        // The first row of the table will do, since Harden adds far more than a monster's own
        // values matter here.
        const int anybody = ConfigManager::Instance().FightMonsterDict.begin()->id;
        MonsterUnitC* monster =
            battle->SpawnMonster(at, anybody, BattleTeam::RedTeam, battle->BaseArea);
        Harden(*monster);
        monster->statusC.freeze = true;
        return monster;
    }
    // Makes a unit strong, hard to kill and idle, so that a loss of life can be put down to what
    // the test does.
    static void Harden(UnitC& unit) {
        unit.statusC.growthHData.Hp += 1000000;
        unit.statusC.growthHData.Atk += 500;
        unit.statusC.growthHData.Ap += 500;
        // The growth reaches totalHData through this call, so it has to come before curHp is taken
        // from there.
        unit.statusC.CalculateStatus();
        // A thousand short of full leaves room for healing.
        unit.statusC.curHp = unit.statusC.totalHData.Hp - 1000;
        // With so long a wait the ordinary blow stays out of the test. A test that wants it sets a
        // short one again.
        unit.SetNormalAttackCD(1000000);
        unit.knownSkills.InitCreatureSkill("0");
    }
};

TEST_F(KnownSkillsTest, EveryActiveSkillDoesWhatItsRowSays) {
    const std::vector<config::Skills> skills(ConfigManager::Instance().SkillDict.begin(),
                                             ConfigManager::Instance().SkillDict.end());
    int cast = 0;
    for (const config::Skills& row : skills) {
        // A skill is tried at its highest level alone: with a MaxLv of 5, the rows of levels 1 to
        // 4 are passed over.
        if (row.UseKind != 1 || row.Level != row.MaxLv) continue;
        SCOPED_TRACE(row.Name + " " + row.Detail);
        ++cast;
        Face();
        hero->knownSkills.InitCreatureSkill(std::to_string(row.ID));
        const int life = foe->statusC.curHp;
        // True from the start where there is nothing to wait for: the row has no buff, or one that
        // may fail by chance.
        bool afflicted = row.BuffID == 0 || row.BuffHitChance < 100;
        // The buffs that come with the cast itself, and always.
        std::vector<int> buffs = engine::ParseInts(row.Buffandid, '|');
        // What is left are the ids that must show up: known to the table, set off at once and
        // certain. Each is struck out when it is seen in use, so an empty list is success.
        std::erase_if(buffs, [](int id) {
            const config::Buff* buff = ConfigManager::Instance().FightBuffDict.Find(id);
            return !buff || BuffTriggerType(buff->React) != BuffTriggerType::AtOnce || buff->Probability < 100;
        });
        for (int tick = 0; tick < 90; ++tick) {
            battle->Tick();
            // Looked at after each tick and on both fighters, because a status may be over before
            // the 90 ticks are, and a buff may sit on the caster or on his target.
            for (const UnitC* unit : {static_cast<UnitC*>(hero), static_cast<UnitC*>(foe)}) {
                afflicted |= unit->statusC.Has(BuffType(row.BuffID));
                std::erase_if(buffs, [&](int id) {
                    const auto* held = unit->buffManager.myOwnBuffDict.Find(id);
                    return held && (*held)->isUsed;
                });
            }
        }
        // Reads as "if, then": a row with IsEffectByWisdom at 0 passes whatever the foe has lost,
        // any other must have cost him life.
        EXPECT_TRUE(row.IsEffectByWisdom == 0 || foe->statusC.curHp < life);
        EXPECT_TRUE(afflicted);
        EXPECT_THAT(buffs, testing::IsEmpty());
    }
    // Guards the filter above. If it let no row through, the loop would pass without having tried
    // anything.
    EXPECT_GT(cast, 80);
}

// Gear, talents, towers and the wind work as long as they are there, and leave nothing behind.
TEST_F(KnownSkillsTest, EveryPassiveSkillIsInForceWhileHeHasIt) {
    Face();
    // His talent stays.
    const size_t own = hero->buffManager.myOwnBuffDict.size();
    // A copy from before the first skill. Each round gives and takes back, so all rounds are
    // measured against this one state.
    const BaseHData before = hero->statusC.totalHData;
    int known = 0;
    for (const config::Skills& row : ConfigManager::Instance().SkillDict) {
        // Rows without buffs have nothing to show, and a skill he already has is left out because
        // its buffs are counted in own.
        if (row.UseKind != 2 || row.Level != row.MaxLv || row.Buffandid == "0" ||
            hero->knownSkills.mySkillDict.Has(row.skillid))
            continue;
        SCOPED_TRACE(row.Name + " " + row.Detail);
        ++known;
        // With false the buffs of the row are put in force, with true further down they are taken
        // off again.
        hero->buffManager.SetBuff(row, false);
        for (const int id : engine::ParseInts(row.Buffandid, '|')) {
            const auto* held = hero->buffManager.myOwnBuffDict.Find(id);
            ASSERT_TRUE(held);
            // Only a buff that is set off at once and meant for friends has to be in use right
            // away. One that waits for an event, or is meant for enemies, just has to be held.
            const bool always = (*held)->buffTriggerType() == BuffTriggerType::AtOnce && (*held)->toFriend();
            EXPECT_TRUE(!always || (*held)->isUsed);
        }
        hero->buffManager.SetBuff(row, true);
        EXPECT_EQ(hero->buffManager.myOwnBuffDict.size(), own);
        // This refers to the live totals, while before is the copy, so a bonus that stayed behind
        // shows as a difference.
        const BaseHData& after = hero->statusC.totalHData;
        EXPECT_EQ(std::tie(after.Hp, after.Atk, after.Def, after.Ap, after.ApDef, after.Dex, after.Move),
                  std::tie(before.Hp, before.Atk, before.Def, before.Ap, before.ApDef, before.Dex, before.Move));
    }
    EXPECT_GT(known, 100);
}

// What the foe and somebody beside him lose in so many seconds by this skill.
TEST_F(KnownSkillsTest, OneIsStruckOrAllAroundOnceOrAgainAndAgain) {
    struct Case {
        const char* what;
        int skill;
        float seconds;
        bool beside;
        int times;  // that the foe is hurt
    };
    const Case cases[] = {
        {"aimed shot", 82310, 3, false, 1},
        {"volley", 82320, 3, true, 1},
        {"aura of flames", 82730, 3.5f, true, 3},
        {"a shout that harms nobody", 80200, 3, false, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        Face();
        // At 1.2 from the foe he is near enough for what strikes all around, and an aimed shot
        // must still leave him alone.
        MonsterUnitC* beside = Monster(foe->position + Vec2{0, 1.2f});
        hero->knownSkills.InitCreatureSkill(std::to_string(c.skill));
        int hits = 0, life = foe->statusC.curHp;
        const int besideLife = beside->statusC.curHp;
        for (float passed = 0; passed < c.seconds; passed += MiGongManager::kTick) {
            battle->Tick();
            // Counts the ticks in which life went down, not the blows: two that land in the same
            // tick make one. That is why life is noted anew after each tick.
            hits += foe->statusC.curHp < life;
            life = foe->statusC.curHp;
        }
        EXPECT_EQ(hits, c.times);
        EXPECT_EQ(beside->statusC.curHp < besideLife, c.beside);
    }
}

TEST_F(KnownSkillsTest, CastsWhenItIsReadyAndHeIsFree) {
    Face();
    KnownSkills& skills = hero->knownSkills;
    // Silenced for two seconds. After 1.5 the skill must still be unused, and after 3.5 it has
    // been cast for at most 1.5, which is why more than Cooldown - 2 is left.
    hero->statusC.ApplyBuff(&foe->statusC, int(BuffType::BuffSilence), 2, 0, 0, 1);
    // Two levels of one skill stand in this list. They share the first slot, and the higher one,
    // level 2, is kept.
    skills.InitCreatureSkill("0|82310|82311|1");
    ASSERT_TRUE(skills.skill[0]);
    EXPECT_EQ(skills.skill[0]->Level, 2);
    Run(1.5f);
    EXPECT_EQ(skills.skillCdList[0], 0);
    Run(2);
    const float left = skills.skillCdList[0];
    EXPECT_GT(left, skills.skill[0]->Cooldown - 2);
    // Half of what is left goes by, so the other half must remain: of 8 seconds 4 pass and 4 stay,
    // give or take 0.1.
    Run(left / 2);
    EXPECT_NEAR(skills.skillCdList[0], left / 2, 0.1f);

    // A better level takes the place of the old one.
    skills.AddOrUpdatePlayerSkill(82310, 5);
    EXPECT_EQ(skills.skill[0]->Level, 5);
    EXPECT_EQ(skills.skill[1], nullptr);

    // Who waits to be brought home does nothing else.
    skills.skillCdList.fill(0);
    hero->BeginMoveFast();
    Run(1);
    EXPECT_EQ(skills.skillCdList[0], 0);
}

// Between the moment in which he begins and the one in which his hand comes down much can happen. What he spends and
// what it does stay together.
TEST_F(KnownSkillsTest, ASkillIsForWhoeverIsThereWhenTheHandComesDown) {
    // One wounds its target and makes it bleed, the other strikes all around.
    constexpr int claw = 82820, whirlwind = 82130;
    struct Case {
        const char* what;
        int skill;
        std::function<void()> happens;
        // A function and not a pointer, because foe, beside and friendly are set anew for each
        // case and are known only by then.
        std::function<UnitC*()> struck;
    };
    UnitC *beside = nullptr, *friendly = nullptr;
    // A hundred times the life that Harden adds, and with no attacker, so that nobody gets the
    // credit for it.
    const auto fells = [](UnitC& unit) { unit.statusC.CalDamage({.atker = nullptr, .amount = 100000000}, true); };
    const auto bleeds = [](const UnitC& unit) {
        return std::ranges::any_of(unit.buffManager.myOwnBuffDict, [](const auto& held) {
            return BuffType(held.second->buffDb->Buffid) == BuffType::ChiXuDamageByAtk && held.second->isUsed;
        });
    };
    // As far as the claw reaches, a body included. One step beyond this he must still be struck,
    // at a distance of 20 no longer.
    const auto reach = static_cast<float>(ConfigManager::Instance().GetSkill(claw)->Range) + UnitGrid::kBody;
    // The one beside him is felled first; otherwise the blow could pass to him instead of
    // following the foe.
    const auto flees = [&](float away) { fells(*beside), foe->Teleport(hero->position + Vec2{away, 0}); };
    // Lasts three seconds and so outlives the 0.7 in which the blow is decided.
    const auto befalls = [&](BuffType status) { hero->statusC.ApplyBuff(&foe->statusC, int(status), 3, 0, 0, 1); };
    const Case cases[] = {
        {"nothing", claw, [] {}, [&] { return foe; }},
        {"his target falls", claw, [&] { fells(*foe); }, [&] { return beside; }},
        {"his target steps back", claw, [&] { flees(reach + 1); }, [&] { return foe; }},
        {"his target goes home", claw, [&] { flees(20); }, [] { return nullptr; }},
        {"all fall", claw, [&] { fells(*foe), fells(*beside); }, [] { return nullptr; }},
        {"he is silenced", claw, [&] { befalls(BuffType::BuffSilence); }, [] { return nullptr; }},
        {"he is turned", whirlwind, [&] { befalls(BuffType::BuffHeartControl); }, [&] { return friendly; }},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        Face();
        beside = Monster(foe->position + Vec2{0, 1.5f});
        // The second hero of the battle's data, so there must be at least two; at() throws if
        // there aren't.
        friendly = battle->SpawnHero(battle->data.heroes.at(1).heroId, hero->position + Vec2{-1.5f, 0});
        Harden(*friendly);
        friendly->statusC.freeze = true;
        hero->knownSkills.InitCreatureSkill(std::to_string(c.skill));
        // Waits for the moment in which he has begun but not yet struck. If it doesn't come within
        // 30 ticks, the check below ends the test, as the rest would mean nothing.
        for (int tick = 0; tick < 30 && hero->unitState != UnitState::SkillAttack; ++tick) battle->Tick();
        ASSERT_EQ(hero->unitState, UnitState::SkillAttack);
        c.happens();
        const std::vector<UnitC*> all{hero, foe, beside, friendly};
        // Noted after the event, so that the life lost by being felled isn't taken for the work of
        // the skill.
        std::vector<int> life;
        for (const UnitC* unit : all) life.push_back(unit->statusC.curHp);
        Run(0.7f);
        UnitC* const struck = c.struck();
        for (size_t i = 0; i < all.size(); ++i) {
            // Holds in both directions: the one who is struck must lose life and the other three
            // must not. With nullptr nobody may lose any.
            EXPECT_EQ(all[i]->statusC.curHp < life[i], all[i] == struck) << "fighter " << i;
            EXPECT_EQ(bleeds(*all[i]), all[i] == struck && c.skill == claw) << "fighter " << i;
        }
        // The cooldown is paid when somebody was struck and also when he was silenced in the
        // middle of it. When no target is left it stays at 0 and he can cast again.
        EXPECT_EQ(hero->knownSkills.skillCdList[0] > 0, struck || hero->statusC.silence);
    }
}

TEST_F(KnownSkillsTest, WhenTheFirstCastFellsTheSecondIsForAnother) {
    Face();
    MonsterUnitC* other = Monster(foe->position + Vec2{0, 4});
    const int life = other->statusC.curHp;
    // With one life left the first of the two casts fells him, and the second has to go to the one
    // four steps away.
    foe->statusC.curHp = 1;
    hero->knownSkills.InitCreatureSkill("80150|81155");  // twice each time
    Run(1.5f);
    EXPECT_TRUE(foe->Dead());
    EXPECT_LT(other->statusC.curHp, life);
}

TEST_F(KnownSkillsTest, WhatABlowSetsOffSavesNobodyWhoIsFelled) {
    Face();
    constexpr int secondWind = 82164;
    foe->knownSkills.InitCreatureSkill(std::to_string(secondWind));
    foe->statusC.curHp = 1000;
    // The blow is a hundred times what he has left. He must be dead when the call returns, without
    // a tick in between, and his life ends at 0, not below.
    foe->statusC.CalDamage({.atker = &hero->statusC, .amount = 100000}, false);
    EXPECT_TRUE(foe->Dead());
    EXPECT_EQ(foe->statusC.curHp, 0);
}

// In two minutes of being hurt and near death, killing and falling, a hero sees each buff of his skills at work.
TEST_F(KnownSkillsTest, EveryBuffIsSetOffByWhatItWaitsFor) {
    const auto& tables = ConfigManager::Instance();
    for (const config::Skills& row : tables.SkillDict) {
        if (row.Level != row.MaxLv || row.Buffandid == "0") continue;
        SCOPED_TRACE(row.Name + " " + row.Detail);
        Face();
        // Harden has put his ordinary blow off; here it is wanted again, as some buffs wait for
        // it.
        hero->SetNormalAttackCD(0.5f);
        // With one to cast, and those that his buffs speak of.
        std::string skills = fmt::format("{}|80170", row.ID);
        std::vector<int> waiting = engine::ParseInts(row.Buffandid, '|');
        for (const int id : waiting) skills += fmt::format("|{}", tables.FightBuffDict.At(id).Skillid);
        hero->knownSkills.InitCreatureSkill(skills);

        constexpr int ticks = 4000;
        // Ends as soon as nothing is waited for any more, so the full 4000 ticks are needed only
        // by what is set off late or not at all.
        for (int tick = 0; tick < ticks && !waiting.empty() && !hero->Dead(); ++tick) {
            // A fallen foe is replaced near the hero, so there is always somebody to strike and to
            // be struck by.
            if (foe->Dead()) foe = Monster(hero->position + Vec2{1.2f, 0});
            if (tick % 200 == 0) hero->statusC.AddHuDun(1);
            if (tick % 100 == 0) hero->knownSkills.skillCdList.fill(0);
            if (tick % 40 == 0) hero->buffManager.ApplyHitOrAtkBuff(BuffTriggerType::NearDie, 0);
            // On ticks 1, 6, 11 and so on he is hurt by a single point, which sets off what waits
            // for a blow and costs him next to nothing.
            if (tick % 5 == 1) hero->statusC.CalDamage({.atker = &foe->statusC, .amount = 1}, false);
            // One life left while the hero casts makes his skill a killing one. On ticks 150, 350
            // and so on the same holds for whatever hits next.
            if (tick % 200 == 150 || hero->unitState == UnitState::SkillAttack) foe->statusC.curHp = 1;
            if (tick == ticks / 2) hero->statusC.curHp = hero->statusC.totalHData.Hp / 5;
            // His own fall comes last, on tick 3990. The tick and the search below still run in
            // this round, so what his death sets off is seen before the loop ends.
            if (tick == ticks - 10) hero->statusC.CalDamage({.atker = &foe->statusC, .amount = 10000000}, false);
            battle->Tick();
            for (const UnitC* unit : battle->Units()) {
                std::erase_if(waiting, [&](int id) {
                    const auto* held = unit->buffManager.myOwnBuffDict.Find(id);
                    // A buff meant for enemies doesn't count while it sits on the hero himself; on
                    // anybody else it does.
                    return held && (*held)->isUsed && ((*held)->toFriend() || unit != hero);
                });
            }
        }
        EXPECT_THAT(waiting, testing::IsEmpty());
    }
}

// What two skills give adds up, and the end of one leaves the other.
TEST_F(KnownSkillsTest, TheSameGiftTwice) {
    Face();
    constexpr int quickTongue = 83522, starMap = 80260, shieldRegen = 81300;
    const auto shorter = [&] { return hero->statusC.baseSkillAttr.allMainSkillCdPercent; };
    const auto row = [](int id) -> const config::Skills& { return *ConfigManager::Instance().GetSkill(id); };
    hero->buffManager.SetBuff(row(quickTongue), false);
    const float always = shorter();
    EXPECT_GT(always, 0);
    hero->buffManager.SetBuff(row(starMap), false);
    EXPECT_GT(shorter(), always);
    // Seven seconds outlast the second gift but not the first, and exactly the first amount has to
    // remain.
    Run(7);
    EXPECT_FLOAT_EQ(shorter(), always);

    // A reference, so it follows whichever buff is in force at the moment, while first below keeps
    // the pointer from before the second one came.
    const auto& heals = hero->statusC.baseSkillAttr.shieldToChiXuAddHp;
    hero->buffManager.SetBuff(row(shieldRegen), false);
    const config::Buff* const first = heals;
    ASSERT_TRUE(first);
    hero->buffManager.SetBuff(row(shieldRegen + 1), false);
    EXPECT_NE(heals, first);
    // Taking off the later skill has to bring back the earlier one, and not leave the place empty.
    hero->buffManager.SetBuff(row(shieldRegen + 1), true);
    EXPECT_EQ(heals, first);
}

TEST_F(KnownSkillsTest, ThornsAreAsSharpAsHeIsStrongByThen) {
    Face();
    // The spread of hits and the critical ones are put out of play, since the result is compared
    // within 10 points.
    battle->hitSpread.reset();
    constexpr int grudges = 83722;  // "反弹2%生命的伤害"
    hero->buffManager.SetBuff(*ConfigManager::Instance().GetSkill(grudges), false);
    StatusC &his = hero->statusC, &foes = foe->statusC;
    his.baseSkillAttr.critAtkPercent = -1000;
    // He grows after the buff was set. His growth alone is now 2000000, of which 2% are 40000;
    // thorns reckoned when the buff came would give only about half of that.
    his.growthHData.Hp += 1000000;
    his.CalculateStatus();
    const int before = foes.curHp;
    his.CalDamage({.atker = &foes, .amount = 1000}, false);
    EXPECT_NEAR(before - foes.curHp, 0.02f * static_cast<float>(his.totalHData.Hp), 10);
}

TEST_F(KnownSkillsTest, CopiesComeForAWhileEachTime) {
    Face();
    const config::Skills& shadows = *ConfigManager::Instance().GetSkill(84944);
    for (int again = 0; again < 2; ++again) {
        hero->buffManager.SetBuff(shadows, false);
        // Two in the second round as well: the first pair is gone by then, and the skill can call
        // a new one.
        EXPECT_EQ(hero->GetOwnedCopyHeroList(0).size(), 2);
        Run(13);
        EXPECT_EQ(hero->GetOwnedCopyHeroList(0).size(), 0);
    }
}

// "继承45%属性", also when he has grown at home and gained levels since.
TEST_F(KnownSkillsTest, CopiesKeepTheirPartOfTheHero) {
    Face();
    constexpr int meals = 84022;  // "生命+30%"
    hero->fightHeroData->outSideSkills.push_back(meals);
    hero->buffManager.SetBuff(*ConfigManager::Instance().GetSkill(meals), false);
    hero->PropUpByTime(100);
    hero->buffManager.SetBuff(*ConfigManager::Instance().GetSkill(84944), false);
    for (const char* when : {"when they come", "later"}) {
        for (const HeroUnitC* copy : hero->GetOwnedCopyHeroList(0)) {
            const BaseHData &his = hero->statusC.totalHData, &part = copy->statusC.totalHData;
            EXPECT_NEAR(part.Atk / his.Atk, 0.45f, 0.01f) << when;
            EXPECT_NEAR(static_cast<float>(part.Hp) / static_cast<float>(his.Hp), 0.45f, 0.01f) << when;
        }
        // This bears on the second round. The copies are the same, the hero has grown, and their
        // part must still be 0.45: for an Atk of 2000 that is 900, and 880 to 920 would pass.
        hero->PropUpByTime(100);
        battle->orders->GainExp(*hero->fightHeroData, 300);
    }
}

TEST_F(KnownSkillsTest, CopiesOfTwoSkillsFightSideBySide) {
    Face();
    for (const int skill : {84944, 80390})
        hero->buffManager.SetBuff(*ConfigManager::Instance().GetSkill(skill), false);
    // The first skill alone brings two copies, as shown above. The second adds one to them and
    // doesn't take their place.
    EXPECT_EQ(hero->GetOwnedCopyHeroList(0).size(), 3);
}

TEST_F(KnownSkillsTest, WhoFallsWhileHeMayRiseRisesAtOnce) {
    Face();
    hero->buffManager.SetBuff(*ConfigManager::Instance().GetSkill(82660), false);
    // Noted before he falls, because he is then looked for by this id among the heroes his team
    // has on the field.
    const int heroId = hero->UnitId;
    hero->statusC.CalDamage({.atker = &foe->statusC, .amount = 10000000}, false);
    ASSERT_TRUE(hero->Dead());
    Run(3);
    EXPECT_TRUE(battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnHeroObjDict.Has(heroId));
}

TEST_F(KnownSkillsTest, ARescueComesOnceALifeHoweverOftenItsSkillIsSetOrRaised) {
    Face();
    StatusC& status = hero->statusC;
    constexpr int secondWind = 82160;
    hero->knownSkills.AddOrUpdatePlayerSkill(secondWind, 1);
    // Brings him down to a tenth of his life, hurts him by one point and tells whether that made
    // him invulnerable, which is the sign of the rescue.
    const auto rescued = [&] {
        status.curHp = status.totalHData.Hp / 10;
        status.CalDamage({.atker = &foe->statusC, .amount = 1}, false);
        return status.wudi;
    };
    EXPECT_TRUE(rescued());
    hero->knownSkills.AddOrUpdatePlayerSkill(secondWind, 2);
    // The skill was raised while the rescue still held. This blow would kill him if the new level
    // had ended it.
    status.CalDamage({.atker = &foe->statusC, .amount = 10000000}, false);
    ASSERT_FALSE(hero->Dead()) << "it rose while it saved him";
    // Long enough for the protection to run out; before that, wudi would be true without a new
    // rescue.
    Run(12);
    EXPECT_FALSE(status.wudi);
    EXPECT_FALSE(rescued());
    hero->knownSkills.AddOrUpdatePlayerSkill(secondWind, 3);
    EXPECT_FALSE(rescued());
}

// Talents that speak of a skill mean it at every level.
TEST_F(KnownSkillsTest, ATalentKnowsTheSkillAtEveryLevel) {
    for (const char* skills : {"80150", "80154", "80150|81155", "80154|81155"}) {
        Face();
        hero->knownSkills.InitCreatureSkill(skills);
        int hits = 0, life = foe->statusC.curHp;
        for (int tick = 0; tick < 90; ++tick) {
            battle->Tick();
            hits += foe->statusC.curHp < life;
            life = foe->statusC.curHp;
        }
        // A single id has five characters and is cast once. Anything longer is a pair that
        // includes the talent, and it makes two hits.
        EXPECT_EQ(hits, std::string(skills).size() > 5 ? 2 : 1) << skills;
    }
}

// Two who leave the same on an enemy don't take it from each other.
TEST_F(KnownSkillsTest, TheFallenBurstWhoeverHasStruckThem) {
    Face();
    MonsterUnitC* beside = Monster(foe->position + Vec2{0, 1.2f});
    const int anybody = ConfigManager::Instance().FightMonsterDict.begin()->id;
    for (int friends = 0; friends < 2; ++friends) {
        // Not made with Monster, which puts its units on the red side; these two have to be
        // friends of the hero.
        MonsterUnitC* own = battle->SpawnMonster(hero->position, anybody, BattleTeam::BlueTeam, battle->BaseArea);
        Harden(*own);
        own->statusC.freeze = true;
        own->buffManager.SetBuff(*ConfigManager::Instance().GetSkill(83532), false);
        const int life = beside->statusC.curHp;
        // The first friend only scratches the foe, so nothing bursts and the one beside him stays
        // whole. The second fells him, and then the neighbour must be hurt, though both friends
        // hold the same buff.
        foe->statusC.CalDamage({.atker = &own->statusC, .amount = friends == 0 ? 1 : 10000000}, false);
        Run(0.2f);
        EXPECT_EQ(beside->statusC.curHp < life, friends == 1);
    }
}

TEST_F(KnownSkillsTest, AnArrowNeedsTimeAndAliveTargets) {
    Face();
    foe->Teleport(hero->position + Vec2{6, 0});
    battle->Tick();
    const auto shoot = [&](bool far) {
        // The range decides how the blow travels: at 1.5 it lands within the tick, at 7 it flies.
        // The foe is six away both times, as AtkBaseNear is called directly.
        hero->OriginAttackRange = far ? 7 : 1.5f;
        const int life = foe->statusC.curHp;
        hero->statusC.AtkBaseNear(*foe, 1, true);
        battle->Tick();
        return life != foe->statusC.curHp;
    };
    EXPECT_TRUE(shoot(false));
    EXPECT_FALSE(shoot(true));
    // The arrow is still on its way here, so the loss half a second later is its work.
    const int life = foe->statusC.curHp;
    Run(0.5f);
    EXPECT_LT(foe->statusC.curHp, life);

    // Who has turned his coat hurts his friends alone.
    const int before = foe->statusC.curHp;
    hero->statusC.ApplyBuff(&foe->statusC, int(BuffType::BuffHeartControl), 5, 0, 0, 1);
    hero->statusC.AtkBaseNear(*foe, 1, true);
    Run(0.5f);
    EXPECT_EQ(foe->statusC.curHp, before);
}

TEST_F(KnownSkillsTest, SplitShotsAndFiveHeadsStrikeManyWithAPartOfTheirStrength) {
    Face();
    MonsterUnitC* beside = Monster(foe->position + Vec2{0, 1});
    MonsterUnitC* behind = Monster(foe->position + Vec2{1, 0});
    hero->AttackRange = hero->OriginAttackRange = 6;
    battle->Tick();
    BaseSkillAttribute& craft = hero->statusC.baseSkillAttr;
    craft.critAtkPercent = 0;
    const std::vector<MonsterUnitC*> foes{foe, beside, behind};
    // What each has lost a moment later.
    const auto shoot = [&] {
        // The losses come back in the order of foes: the one aimed at, the one beside him, the one
        // behind him.
        std::vector<int> life, lost;
        for (const UnitC* one : foes) life.push_back(one->statusC.curHp);
        hero->statusC.AtkBaseNear(*foe, 1, true);
        Run(1);
        for (size_t i = 0; i < foes.size(); ++i) lost.push_back(life[i] - foes[i]->statusC.curHp);
        return lost;
    };
    const int whole = shoot()[0];
    craft.fenlie = 50;
    craft.fenlieCount = 2;
    const std::vector<int> split = shoot();
    EXPECT_GT(split[0], 0);
    // Each part has to be clearly weaker than a whole shot: if that took 400, this one must take
    // less than 300.
    EXPECT_LT(split[0], whole * 3 / 4);
    // Each comparison counts as 0 or 1, so the sum says how many of the two others were hit,
    // whichever it was.
    EXPECT_EQ((split[1] > 0) + (split[2] > 0), 1) << "two of three were shot at";

    // The split is switched off first, so that the next volley shows the heads alone.
    craft.fenlie = 0;
    craft.wutoulongAtk = 50;
    const std::vector<int> heads = shoot();
    EXPECT_GT(heads[0] + heads[1] + heads[2], split[0] * 2);

    // A cancelled attack must cost none of the three anything.
    hero->statusC.cancelAttack = true;
    EXPECT_EQ(shoot(), std::vector(3, 0));
}

TEST_F(KnownSkillsTest, WhatFliesFitsTheSkill) {
    constexpr int fighter = 1, rider = 2, archer = 3, mage = 5;
    const struct {
        int skill, career;
        const char* flies;
    } cases[] = {{82110, fighter, ""},
                 {82720, archer, ""},
                 {82210, rider, "swing"},
                 {82310, archer, "arrow"},
                 {82530, mage, "spark"}};
    Face();
    for (const auto& [skill, career, flies] : cases) {
        const config::Skills& row = *ConfigManager::Instance().GetSkill(skill);
        hero->CareerId = career;
        Unfold(row, hero->statusC, foe->position, foe);
        // Read right after Unfold, with no tick in between, so the last object is the one this
        // skill has just added.
        EXPECT_EQ(battle->Objects().back()->art, flies) << row.Name;
    }
}

TEST(ShotsTest, AnArcherWithoutABowThrowsWhatHeHolds) {
    constexpr int archer = 3, flyer = 4, mage = 5;
    EXPECT_STREQ(ShotOf("ranger", archer), "arrow");
    EXPECT_STREQ(ShotOf("slingerA", archer), "beans");
    EXPECT_STREQ(ShotOf("gunner", archer), "bomb");
    EXPECT_STREQ(ShotOf("acornBoyAA", archer), "acorn");
    EXPECT_STREQ(ShotOf("snowballer", archer), "snowball");
    EXPECT_STREQ(ShotOf("snowThrower", archer), "snowball");
    // A plain gunner throws a bomb, but this one popcorn, and acornBoyAA gets an acorn though corn
    // is in that name too.
    EXPECT_STREQ(ShotOf("cornGunner", archer), "popcorn");
    EXPECT_STREQ(ShotOf("wrongSpider", archer), "yarn");
    EXPECT_STREQ(ShotOf("hiccup", flyer), "fireball");
    EXPECT_STREQ(ShotOf("frostBB", mage), "shard");
    EXPECT_STREQ(ShotOf("candle", mage), "fireball");
}

// A skill's art can say how it works; each row here is one that strikes somebody of those around.
TEST_F(KnownSkillsTest, SkillsOfASpecialArtWorkInTheirOwnWay) {
    struct Case {
        const char* art;
        Vec2 at;  // from the first foe
        float seconds;
        int first, beside;  // how often each is hit
    };
    const Case cases[] = {{"Liansuoshandian", {}, 2, 2, 2},
                          {"Jiguang", {}, 1, 1, 0},
                          {"Dilei", {}, 3, 1, 1},
                          {"ChiXuArea", {}, 3.5f, 4, 4},
                          {"AreaDamage", {}, 4, 4, 4}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.art);
        Face();
        MonsterUnitC* beside = Monster(foe->position + Vec2{0, 1.5f});
        battle->Tick();
        // A copy of the row, so the changes below stay out of the table that the other tests read.
        config::Skills row = *ConfigManager::Instance().GetSkill(80170);
        // The art alone differs from case to case; range, time and target are the same, so
        // different counts come from it.
        row.Icon = c.art;
        row.IsEffectByWisdom = 1;
        row.AOERange = 3;
        row.Effecttime = 3.2f;
        // Without a buff no lasting harm can slip into the counts.
        row.BuffID = 0;
        int first = 0, other = 0, life = foe->statusC.curHp, otherLife = beside->statusC.curHp;
        Unfold(row, hero->statusC, foe->position + c.at, foe);
        for (float passed = 0; passed < c.seconds; passed += MiGongManager::kTick) {
            battle->Tick();
            // The neighbour is 1.5 away and within the range of 3. Where he is hit 0 times, it is
            // the art that spares him and not the distance.
            first += foe->statusC.curHp < life;
            other += beside->statusC.curHp < otherLife;
            life = foe->statusC.curHp;
            otherLife = beside->statusC.curHp;
        }
        EXPECT_EQ(first, c.first);
        EXPECT_EQ(other, c.beside);
    }
}

TEST_F(KnownSkillsTest, AMineThatAFriendStepsOnIsDead) {
    Face();
    config::Skills row = *ConfigManager::Instance().GetSkill(80170);
    row.Icon = "Dilei";
    row.AOERange = 3;
    const int life = foe->statusC.curHp;
    Unfold(row, hero->statusC, hero->position, foe);
    // The hero stands on the mine for half a second, which has to use it up.
    Run(0.5f);
    hero->Teleport(hero->position + Vec2{-4, 0});
    // Reckoned from where the hero is now: four back and four forward again is the very place of
    // the mine.
    foe->Teleport(hero->position + Vec2{4, 0});
    Run(0.5f);
    EXPECT_EQ(foe->statusC.curHp, life);
}

TEST_F(KnownSkillsTest, AnEffectWithoutASkillHurtsLaterAndLeavesItsBuff) {
    Face();
    constexpr int anyBuff = 1;
    const int buff = std::next(ConfigManager::Instance().FightBuffDict.begin(), anyBuff)->ID;
    auto& effect = battle->Add<SkillArea>("fire", foe->position);
    // The life is looked at after 0.4 and after 0.7 seconds, on either side of this delay.
    effect.DelayHitTime = 0.5f;
    effect.SetBuffData(5000, hero->statusC, buff, 2, true, 1, false);
    const int life = foe->statusC.curHp;
    Run(0.4f);
    EXPECT_EQ(foe->statusC.curHp, life);
    Run(0.3f);
    EXPECT_LT(foe->statusC.curHp, life);
    EXPECT_TRUE(foe->buffManager.myOwnBuffDict.Has(buff));
}

TEST_F(KnownSkillsTest, WhatPassesThroughStrikesBuildingsTooUnlessItIsMagic) {
    Face();
    const auto build = [&](BuildType kind) -> const BuildC& {
        const auto* row = ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(kind), 1);
        // Both buildings get the same place, in line behind the foe, so only their kind can make
        // the shot treat them differently.
        return BuildC::Create(*battle, *row, BattleTeam::RedTeam, *battle->BaseArea, foe->position + Vec2{3, 0});
    };
    const BuildC &tower = build(BuildType::JianTower), &ore = build(BuildType::FruitTree);
    battle->Add<Shot>("CiYuanBo", hero->position).Setting(hero->statusC, *foe, 10, 0, 1, false);
    const int life = foe->statusC.curHp;
    Run(1);
    EXPECT_LT(foe->statusC.curHp, life);
    EXPECT_LT(tower.CurHp, tower.HpMax);
    EXPECT_EQ(ore.CurHp, ore.HpMax) << "whoever wins wants it";

    // Noted after the shot, so the damage it did isn't blamed on the magic that follows.
    const float left = tower.CurHp;
    constexpr int meteors = 82560;
    Unfold(*ConfigManager::Instance().GetSkill(meteors), hero->statusC, tower.position, foe);
    Run(6);
    EXPECT_GE(tower.CurHp, left);
}

TEST_F(KnownSkillsTest, AShotCanWaitAndItsPartsHurtAsMuch) {
    Face();
    auto& whole = battle->Add<Shot>("star", hero->position);
    whole.flight.delay = 0.5f;
    whole.flight.canThrough = true;
    whole.Setting(hero->statusC, *foe, 100, 0, 1, false);
    auto& part = battle->Add<Shot>("", foe->position);
    // It doesn't move and lies on the foe, so it strikes in the first tick, while the other one
    // still waits.
    part.flight.speed = 0;
    part.flight.canThrough = true;
    part.GetDamage(whole);
    const int life = foe->statusC.curHp;
    battle->Tick();
    const int byPart = life - foe->statusC.curHp;
    EXPECT_GT(byPart, 0);
    Run(0.4f);
    // Less than half a second has passed: the whole shot hasn't set out, and the part, which has
    // struck once, doesn't strike again.
    EXPECT_EQ(life - foe->statusC.curHp, byPart);
    Run(0.5f);
    EXPECT_GT(life - foe->statusC.curHp, byPart);
}

TEST_F(KnownSkillsTest, FireFromTheSkyStrikesOnceItHasLanded) {
    Face();
    constexpr int rainOfFire = 503;
    auto& ball = battle->Add<Shot>("fireball", foe->position);
    ball.flight.falls = 0.5f;
    // The foe isn't named here. He is struck because the ball comes down where he stands.
    ball.MagicSetting(*ConfigManager::Instance().GetSkill(rainOfFire), hero->statusC, nullptr, {});
    const int life = foe->statusC.curHp;
    // The ball takes 0.5 to fall: nothing at 0.4, the blow by 0.6, and no second one up to 1.0.
    Run(0.4f);
    EXPECT_EQ(foe->statusC.curHp, life);
    Run(0.2f);
    const int left = foe->statusC.curHp;
    EXPECT_LT(left, life);
    Run(0.4f);
    EXPECT_EQ(foe->statusC.curHp, left) << "and only once";
}

}  // namespace
}  // namespace maze
