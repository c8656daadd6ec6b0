/*
 * Stages a duel between a hero and a foe who can take a great deal, hands one of them skills by
 * id, and reads the result from life, buffs and cooldowns while the battle ticks. Face begins the
 * battle and sets both skill lists to "0", so skills have to be handed out after it, and a loop
 * that needs untouched fighters calls it again for each round. Two tests go through the skill
 * table row by row; the others check chosen skills, cooldowns, a fatal blow and arrows in flight.
 */
#include "battle/maze/skills/SkillWindowC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "tests/battle/BattleTest.h"

using RQFramework::ConfigManager;

namespace maze {
namespace {

// A hero and a monster face each other, the one doesn't strike, and both can take a lot.
class SkillWindowCTest : public BattleTest {
protected:
    // Face assigns both pointers anew, so whatever a test reads from them before a further Face
    // belongs to the earlier duel.
    HeroUnitC* hero = nullptr;
    MonsterUnitC* foe = nullptr;

    void Face() {
        Begin(11);
        const Vec2 at = battle->BaseArea->position + Vec2{-5, -5};
        hero = battle->SpawnHero(battle->data.tmpFightHeroList.front().heroId, at, nullptr, false);
        foe = Monster(at + Vec2{2, 0});
        hero->isInGather = false;
        Harden(*hero);
        Run(2);
    }
    MonsterUnitC* Monster(Vec2 at) {
        // Which monster it is doesn't matter: the first row will do, because Harden and the freeze
        // override what the tests depend on.
        const int anybody = ConfigManager::Instance().FightMonsterDict.begin()->id;
        MonsterUnitC* monster =
            battle->SpawnMonster(at, anybody, BattleTeam::RedTeam, battle->BaseArea, false, nullptr, false);
        Harden(*monster);
        monster->statusC.freeze = true;
        return monster;
    }
    static void Harden(UnitC& unit) {
        unit.statusC.growthHData.Hp += 1000000;
        unit.statusC.growthHData.Atk += 500;
        unit.statusC.growthHData.Ap += 500;
        unit.statusC.CalculateStatus();
        // Life is set after CalculateStatus, which works out the total. It stays 1000 short of
        // full so that healing has room to show, while a million extra life keeps the fighter
        // standing.
        unit.statusC.curHp = unit.statusC.totalHData.Hp - 1000;
        // With a pause this long between normal blows, life lost during a test can be put down to
        // the skill.
        unit.SetNormalAttackCD(1000000);
        unit.allySkillWindow.InitCreatureSkill("0");
    }
};

TEST_F(SkillWindowCTest, EveryActiveSkillDoesWhatItsRowSays) {
    const std::vector<config::Skills> skills(ConfigManager::Instance().SkillDict.begin(),
                                             ConfigManager::Instance().SkillDict.end());
    int cast = 0;
    for (const config::Skills& row : skills) {
        if (row.UseKind != 1 || row.Level != row.MaxLv) continue;
        SCOPED_TRACE(row.Name + " " + row.Detail);
        ++cast;
        Face();
        hero->allySkillWindow.InitCreatureSkill(std::to_string(row.ID));
        const int life = foe->statusC.curHp;
        // Starts out true where the row names no status or may miss, so the check at the end binds
        // just those rows whose status is certain to land.
        bool afflicted = row.BuffID == 0 || row.BuffHitChance < 100;
        // The buffs that come with the cast itself, and always.
        std::vector<int> buffs = engine::ParseInts(row.Buffandid, '|');
        std::erase_if(buffs, [](int id) {
            const config::Buff* buff = ConfigManager::Instance().FightBuffDict.Find(id);
            return !buff || BuffTriggerType(buff->React) != BuffTriggerType::AtOnce || buff->Probability < 100;
        });
        // Looks after every tick, because a status or buff may come and go well before the 90
        // ticks are over.
        for (int tick = 0; tick < 90; ++tick) {
            battle->Tick();
            // A skill may put its effect on the caster or on the target, so finding it on either
            // of them counts.
            for (const UnitC* unit : {static_cast<UnitC*>(hero), static_cast<UnitC*>(foe)}) {
                afflicted |= unit->statusC.Has(BuffType(row.BuffID));
                std::erase_if(buffs, [&](int id) {
                    const auto* held = unit->buffManager.myOwnBuffDict.Find(id);
                    return held && (*held)->isUsed;
                });
            }
        }
        EXPECT_TRUE(row.IsEffectByWisdom == 0 || foe->statusC.curHp < life);
        EXPECT_TRUE(afflicted);
        // A buff is struck off once it was seen in use; what remains here never came into force.
        EXPECT_THAT(buffs, testing::IsEmpty());
    }
    // Guards against a filter that lets hardly any row through, with which the loop would pass
    // without testing much.
    EXPECT_GT(cast, 80);
}

// Gear, talents, towers and the wind work as long as they are there, and leave nothing behind.
TEST_F(SkillWindowCTest, EveryPassiveSkillIsInForceWhileHeHasIt) {
    Face();
    // His talent stays.
    const size_t own = hero->buffManager.myOwnBuffDict.size();
    // A copy, since the total changes while the buffs are on; a reference would compare the total
    // with itself.
    const BaseHData before = hero->statusC.totalHData;
    int known = 0;
    for (const config::Skills& row : ConfigManager::Instance().SkillDict) {
        if (row.UseKind != 2 || row.Level != row.MaxLv || row.Buffandid == "0" ||
            hero->allySkillWindow.mySkillDict.Has(row.skillid))
            continue;
        SCOPED_TRACE(row.Name + " " + row.Detail);
        ++known;
        // False puts the buffs of the row on him and true takes them off again, which must bring
        // back both the number of buffs and the totals.
        hero->buffManager.SetBuff(row, false);
        for (const int id : engine::ParseInts(row.Buffandid, '|')) {
            const auto* held = hero->buffManager.myOwnBuffDict.Find(id);
            ASSERT_TRUE(held);
            // Only a buff that acts at once and on friends has to be in use already. One that
            // waits for a trigger or is meant for enemies just has to be held.
            const bool always = (*held)->buffTriggerType() == BuffTriggerType::AtOnce && (*held)->toFriend();
            EXPECT_TRUE(!always || (*held)->isUsed);
        }
        hero->buffManager.SetBuff(row, true);
        EXPECT_EQ(hero->buffManager.myOwnBuffDict.size(), own);
        const BaseHData& after = hero->statusC.totalHData;
        EXPECT_EQ(std::tie(after.Hp, after.Atk, after.Def, after.Ap, after.ApDef, after.Dex, after.Move),
                  std::tie(before.Hp, before.Atk, before.Def, before.Ap, before.ApDef, before.Dex, before.Move));
    }
    EXPECT_GT(known, 100);
}

// What the foe and somebody beside him lose in so many seconds by this skill.
TEST_F(SkillWindowCTest, OneIsStruckOrAllAroundOnceOrAgainAndAgain) {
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
        MonsterUnitC* beside = Monster(foe->position + Vec2{0, 1.2f});
        hero->allySkillWindow.InitCreatureSkill(std::to_string(c.skill));
        int hits = 0, life = foe->statusC.curHp;
        const int besideLife = beside->statusC.curHp;
        for (float passed = 0; passed < c.seconds; passed += MiGongManager::kTick) {
            battle->Tick();
            // Counts ticks in which life fell, not blows: two blows in one tick would count once.
            // Since life is read anew each tick, healing in between hides no later hit.
            hits += foe->statusC.curHp < life;
            life = foe->statusC.curHp;
        }
        EXPECT_EQ(hits, c.times);
        EXPECT_EQ(beside->statusC.curHp < besideLife, c.beside);
    }
}

TEST_F(SkillWindowCTest, CastsWhenItIsReadyAndHeIsFree) {
    Face();
    SkillWindowC& skills = hero->allySkillWindow;
    hero->statusC.ApplyBuff(&foe->statusC, int(BuffType::BuffSilence), 2, 0, 0, 1);
    // Two levels of one skill share a slot and the higher wins: the slot shows level 2, and the
    // entries 0 and 1 fill no second slot, as the last line of the test confirms.
    skills.InitCreatureSkill("0|82310|82311|1");
    ASSERT_TRUE(skills.skill[0]);
    EXPECT_EQ(skills.skill[0]->Level, 2);
    Run(1.5f);
    // He is silenced for 2 seconds, so after 1.5 nothing has been cast and no cooldown runs.
    EXPECT_EQ(skills.skillCdList[0], 0);
    Run(2);
    const float left = skills.skillCdList[0];
    // By now 3.5 seconds have passed and the silence ended at 2, so the cast is at most about 1.5
    // seconds old and less than 2 seconds of the cooldown are gone.
    EXPECT_GT(left, skills.skill[0]->Cooldown - 2);
    Run(left / 2);
    EXPECT_NEAR(skills.skillCdList[0], left / 2, 0.1f);

    // A better level takes the place of the old one.
    skills.AddOrUpdatePlayerSkill(82310, 5);
    EXPECT_EQ(skills.skill[0]->Level, 5);
    EXPECT_EQ(skills.skill[1], nullptr);
}

TEST_F(SkillWindowCTest, WhatABlowSetsOffSavesNobodyWhoIsFelled) {
    Face();
    constexpr int secondWind = 82164;
    // The skill must be in place before the blow, or the test would show only that an ordinary foe
    // dies.
    foe->allySkillWindow.InitCreatureSkill(std::to_string(secondWind));
    foe->statusC.curHp = 1000;
    foe->statusC.CalDamage({.atker = &hero->statusC, .amount = 100000}, false);
    EXPECT_TRUE(foe->Dead());
    EXPECT_EQ(foe->statusC.curHp, 0);
}

TEST_F(SkillWindowCTest, AnArrowNeedsTimeAndAliveTargets) {
    Face();
    foe->Teleport(hero->position + Vec2{6, 0});
    battle->Tick();
    const auto shoot = [&](bool far) {
        // The range picks the kind of blow: with 1.5 it lands within the tick although the foe
        // stands 6 away, with 7 an arrow has to fly first.
        hero->OriginAttackRange = far ? 7 : 1.5f;
        const int life = foe->statusC.curHp;
        hero->statusC.AtkBaseNear(*foe, 1, true);
        battle->Tick();
        return life != foe->statusC.curHp;
    };
    EXPECT_TRUE(shoot(false));
    EXPECT_FALSE(shoot(true));
    const int life = foe->statusC.curHp;
    Run(0.5f);
    EXPECT_LT(foe->statusC.curHp, life);

    // Who has turned his coat hurts his friends alone.
    const int before = foe->statusC.curHp;
    // The range is still 7 from the last shot, so the half second that follows gives an arrow time
    // to arrive; only then does unchanged life prove anything.
    hero->statusC.ApplyBuff(&foe->statusC, int(BuffType::BuffHeartControl), 5, 0, 0, 1);
    hero->statusC.AtkBaseNear(*foe, 1, true);
    Run(0.5f);
    EXPECT_EQ(foe->statusC.curHp, before);
}

}  // namespace
}  // namespace maze
