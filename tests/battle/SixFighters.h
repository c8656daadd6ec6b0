// Six fighters face each other: a hero, another, a soldier of each, and two foes. All have the same round numbers and
// stand still, so that a test sees what a skill or a technology changes and nothing else.
#pragma once

#include <array>
#include <map>
#include <string>

#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "tests/battle/BattleTest.h"

namespace maze {

// The caster, another hero, a soldier of each; the foe he fights, and one beside that.
enum Place { caster, hero, ownSoldier, otherSoldier, foe, beside, kPlaces };

constexpr float kAtk = 1000, kAp = 2000, kDef = 200, kMDef = 50, kHp = 1e6f, kBlow = 1000;
constexpr int kRanged = 3;

// Whether DeedsTest does what this phrase of a skill's text says.
bool IsDeed(const std::string& detail, const std::string& phrase);

class SixFighters : public BattleTest {
protected:
    std::array<engine::Ref<UnitC>, kPlaces> units;

    ~SixFighters() override {
        battle.reset();
        if (!rows_.empty()) RQFramework::ConfigManager::Instance().FightBuffDict.Assign(rows_);
    }

    // Some buffs come by chance, and one of them pays by chance.
    static bool PaysByChance(const config::Buff& buff) {
        return BuffType(buff.Buffid) == BuffType::DamageTargetToGetMineral;
    }
    // From now on all that may happen does, so that one sees by how much.
    void LeaveNothingToChance() {
        auto& table = RQFramework::ConfigManager::Instance().FightBuffDict;
        rows_ = table.All();
        auto certain = rows_;
        for (config::Buff& buff : certain) {
            // What readies a skill at once would go on for ever.
            const auto type = BuffType(buff.Buffid);
            if (type != BuffType::ResetCurSkillCd && type != BuffType::ResetAllSkillCd) buff.Probability = 100;
            if (PaysByChance(buff)) buff.Modulus2 = 100;
        }
        table.Assign(certain);
    }

    UnitC& At(Place place) { return *units[place]; }

    // What takes his will or his life's danger from a fighter, for seconds.
    static bool StatusC::*Affliction(const std::string& name) {
        static const std::map<std::string, bool StatusC::*> known{
            {"无敌", &StatusC::wudi},      {"眩晕", &StatusC::stun},          {"沉默", &StatusC::silence},
            {"缠绕", &StatusC::isChanRao}, {"恐惧", &StatusC::isKongju},      {"魅惑", &StatusC::isMeihuo},
            {"麻痹", &StatusC::mabi},      {"倒戈", &StatusC::isHeartControl}};
        const auto found = known.find(name);
        return found == known.end() ? nullptr : found->second;
    }

    static void Unlearn(UnitC& unit) {
        unit.knownSkills.InitCreatureSkill("0");
        std::vector<int> buffs;
        for (const auto& [id, record] : unit.buffManager.myOwnBuffDict) buffs.push_back(id);
        for (const int id : buffs) unit.buffManager.SetBuff(id, true);
    }

    static void Plain(UnitC& unit) {
        Unlearn(unit);
        StatusC& status = unit.statusC;
        status.rosterHData.reset();
        status.myEquipAddDict.reset();
        status.baseSkillAttr = {};
        status.baseSkillAttr.critAtkPercent = -1000;
        status.baseHData = {.Atk = kAtk,
                            .Ap = kAp,
                            .Def = int(kDef),
                            .ApDef = int(kMDef),
                            .Hp = int(kHp),
                            .Dex = 1000,
                            .Move = 8,
                            .AtkRange = 2,
                            .AtkCd = 1};
        status.growthHData = {};
        status.CalculateStatus();
        status.curHp = int(kHp / 2);
        status.freeze = true;
        unit.CareerId = 0;
        unit.MoveSpeed = 8;
        unit.AttackRange = unit.OriginAttackRange = 4;
        unit.SetNormalAttackCD(1000);
    }

    MonsterUnitC* Foe(Vec2 at) {
        const int anybody = RQFramework::ConfigManager::Instance().FightMonsterDict.begin()->id;
        MonsterUnitC* unit = battle->SpawnMonster(at, anybody, BattleTeam::RedTeam, battle->BaseArea);
        Plain(*unit);
        return unit;
    }

    void Line() {
        Begin(11);
        battle->hitSpread.reset();
        ClearField();
        const Vec2 at = battle->BaseArea->position + Vec2{-5, -5};
        auto& line = battle->data.heroes;
        units[caster] = battle->SpawnHero(line.at(0).heroId, at);
        units[hero] = battle->SpawnHero(line.at(1).heroId, at + Vec2{-1, 0});
        constexpr int militia = 101;
        units[ownSoldier] = battle->SpawnSoldier(at + Vec2{0, -1}, militia, line[0].heroId, 0, BattleTeam::BlueTeam);
        units[otherSoldier] = battle->SpawnSoldier(at + Vec2{-1, -1}, militia, line[1].heroId, 0, BattleTeam::BlueTeam);
        for (const Place place : {caster, hero, ownSoldier, otherSoldier}) Plain(At(place));
        units[foe] = Foe(at + Vec2{2, 0});
        units[beside] = Foe(at + Vec2{2, 1.2f});
        for (const auto& unit : units) unit->CareerId = 0;
        static_cast<HeroUnitC&>(At(caster)).isInGather = false;
        At(hero).CareerId = 1;
        At(ownSoldier).CareerId = 2;
        At(otherSoldier).CareerId = kRanged;
        At(caster).statusC.freeze = false;
        // His first blow is over before anything is measured.
        Run(2);
        for (const auto& unit : units) unit->statusC.curHp = int(kHp / 2);
    }

    void Strike(Place by, Place on, bool normal = true) {
        At(on).statusC.CalDamage({.atker = &At(by).statusC, .amount = int(kBlow), .isRealNormalAtk = normal}, false);
    }

    void Kill() {
        const Vec2 at = At(foe).position;
        At(foe).statusC.curHp = 1;
        Strike(caster, foe);
        Run(0.1f);
        units[foe] = Foe(at);
        battle->Tick();
    }

    // As texts call it. For the end of a cast, which skill it was.
    void Happens(const std::string& when, int group) {
        BuffManager& buffs = At(caster).buffManager;
        if (when == "普攻时" || when == "攻击时") {
            buffs.ApplyHitOrAtkBuff(BuffTriggerType::NormalAtk, 0);
            Strike(caster, foe);
        } else if (when == "普攻命中时" || when == "命中时") {
            Strike(caster, foe);
        } else if (when == "技能命中时") {
            Strike(caster, foe, false);
        } else if (when == "受击时") {
            At(foe).statusC.baseSkillAttr.chuanTou = 100;
            Strike(foe, caster);
        } else if (when == "濒死时") {
            buffs.ApplyHitOrAtkBuff(BuffTriggerType::NearDie, 0);
        } else if (when == "施放后") {
            buffs.ApplyHitOrAtkBuff(BuffTriggerType::SkillAtk, group);
        } else if (when == "击倒时" || when == "每次击杀") {
            Kill();
        }
    }

    // What a blow of kBlow takes, on average of those that hit.
    float Blow(UnitC& by, UnitC& on, bool magic, bool bare = false, bool far = false, bool wounded = false) {
        constexpr int blows = 200;
        const float reach = std::exchange(by.AttackRange, far ? 7.0f : 2.0f);
        BaseSkillAttribute& power = by.statusC.baseSkillAttr;
        // What he takes is told without armour.
        const BaseSkillAttribute before = power;
        if (bare) power.chuanTou = power.mochuan = 100, power.mochuanVal = 1;
        const int life = on.statusC.curHp, own = by.statusC.curHp, shield = on.statusC.HuDunHp();
        const int full = wounded ? on.statusC.totalHData.Hp / 100 : on.statusC.totalHData.Hp;
        int64_t lost = 0, hits = 0;
        for (int i = 0; i < blows; ++i) {
            on.statusC.curHp = full;
            on.statusC.CalDamage(Tap(by), magic);
            lost += full - on.statusC.curHp;
            hits += full > on.statusC.curHp;
        }
        on.statusC.curHp = life;
        by.statusC.curHp = own;
        if (shield > 0) on.statusC.SetHuDunHp(shield);
        by.AttackRange = reach;
        power = before;
        return static_cast<float>(lost) / static_cast<float>(std::max<int64_t>(hits, 1));
    }

    UnitC& Opponent(const UnitC& unit) { return At(unit.team == BattleTeam::BlueTeam ? beside : hero); }

    // The share of blows, in percent, for which this holds.
    template <class Holds>
    static float Share(Holds holds) {
        constexpr int tries = 4000;
        int count = 0;
        for (int i = 0; i < tries; ++i) count += holds();
        return 100.0f * static_cast<float>(count) / tries;
    }

    static StatusC::Hit Tap(UnitC& by) {
        return {.atker = &by.statusC, .amount = int(kBlow), .isRealNormalAtk = true, .isCheckBuff = false};
    }

private:
    std::vector<config::Buff> rows_;
};

}  // namespace maze
