// A fighter's condition: his stats, his life and shield, and what has befallen him. All damage and all healing of the
// battle goes through here. Pieces have one, and so has the arrow tower.
//
// The stats come in layers that are added up in one pass, so that taking one away leaves no trace.
#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/buffs/BuffType.h"
#include "battle/maze/combat/Stats.h"
#include "client/player/PropType.h"

namespace maze {

class BuffManager;
class UnitC;

class StatusC : public engine::Object {
public:
    // `unit` is none for a tower.
    StatusC(FieldThing& owner, UnitC* unit);
    ~StatusC() override;

    FieldThing& owner;
    UnitC* const UnitC_;
    // His buffs; none for a tower.
    BuffManager* buffManager = nullptr;
    BattleTeam myTeam() const { return owner.team; }
    bool isBuild = false;

    // ---- Stats, layer by layer

    BaseHData baseHData;    // by the tables, level-ups and technologies
    BaseHData growthHData;  // gained on the field: kills, time at home, a share of the hero's
    BaseHData totalHData;   // what every rule reads
    // A hero's strength outside, in place of what baseHData began with; see CalculateStatus.
    std::optional<BaseHData> rosterHData;
    BaseHData rosterStart;
    std::optional<RQFramework::PropDic> myEquipAddDict;
    // Of a copy: this part of all that the hero would have.
    float copyPercent = 1;
    BaseSkillAttribute baseSkillAttr;
    TroopAddAttribute leaderAddTroopAttri, troopAddAttri;

    // Attack that is given to him, plain and as a part of his own, or taken when it is below 0. Who strikes with magic
    // gains or loses as much magic power, or it would change nothing for him.
    bool strikesWithMagic = false;
    BaseHData MoreAttack(float plain, float part = 0) const;

    // Adds up all layers, the buffs in force and what has befallen him. His life keeps its share of the maximum.
    void CalculateStatus();
    // What buffs, gear and what has befallen him make of his own walking speed, of the reach of his blows, and of the
    // seconds from one to the next. Ask each time; the unit's own values stay as they are.
    float Pace(float speed) const;
    float Reach(float range) const;
    float Pause(float seconds) const;

    // ---- Life

    int curHp = 100, lastCurHp = 100;
    bool isDead = false;
    int HuDunHp() const { return huDunHp_; }
    // Points that are given grow with healAndHuDunUpPercent once, here.
    void AddHuDun(int points);
    void SetHuDunHp(int points);

    // What happens to him is written over him.
    void Say(std::string text, engine::Color color, float size) const;
    void Heal(int hp, bool shown, const config::Skills* skill = nullptr);
    void HealPercent(float percent);

    // ---- Traits of his kind, and what has befallen him (StatusEffects.cpp)

    bool daxingdanwei = false;

    // Rules read these, but nothing sets them yet.
    bool tulongzhe = false, backMiss = false, isSheep = false, freeze = false, jingshenmainyi = false;
    bool feishenwu = false, wanglingdanwei = false, bingxuedanwei = false, diyudanwei = false;
    int guangsujian = 0, shuaixin = 0, yiruoshengqiang = 0, zhanfa = 0, shougezhe = 0, cikexintiao = 0, xingzhe = 0;
    int tanshegongji = 0;
    std::array<int, 7> magicUpList{};  // by Elementala
    InOrder<int, BuffInfo> myBuffDict;
    // He flinches, or has let go of his attack: nothing is launched.
    bool flinch = false, cancelAttack = false;
    bool isUseHuiDaoGuoQu = false;  // casts nothing

    // No rule reads these yet.
    int dazhaohuanshi = 0, tuxifashi = 0, hebao = 0, zhanshen = 0, dixingdashi = 0;
    bool renzudanwei = false, senlindanwei = false, shouzudanwei = false, web = false, canFlichMove = false;
    bool isXianFa = false, isPoison = false, isUseWangLingChongSheng = false, canControl = true;
    const config::Skills* xisheng = nullptr;
    const config::Skills* diyuzhilu = nullptr;
    std::optional<LvUpData> lvUpData;

    bool wudi = false, silence = false, stun = false, mabi = false;
    bool isKongju = false, isMeihuo = false, isHeartControl = false;
    bool isChanRao = false;
    bool CheckCanUseMagic() const;
    // Whose side his blows are on: a fighter whose mind is not his own strikes his friends.
    BattleTeam FightsFor() const;

    // A status that lasts for seconds, BuffType 1 to 31.
    void ApplyBuff(StatusC* magicer, int buffType, float seconds, int amount, int amount2, float dafashiUp);
    bool Has(BuffType status) const { return timed_.Has(int(status)); }
    // One of four that take away control, as reapers leave them.
    void ApplyShouGeZheBuff(StatusC& user);

    // ---- Blows that he takes (StatusDamage.cpp, then StatusHits.cpp)

    struct Hit {
        StatusC* atker = nullptr;  // none for damage without a source
        int amount = 0;
        int aoePercent = 0;
        Elementala magicSys = Elementala::Normal;
        const config::Skills* skills = nullptr;
        bool isRealNormalAtk = false;
        float hurtFactor = 1;
        // Where the blow came from, for the way he is knocked.
        std::optional<Vec2> from;
        bool isFanDanDamage = false;  // thrown back; nobody throws it back again
        bool isCheckBuff = true;
        bool isAoe = false;
    };
    // A hit by an arrow or a skill, with all that can turn it away. True for a critical one.
    bool CalDamage(const Hit& hit, bool isApDamage);
    // What was dealt, and whether it was critical. realDamage ignores armour.
    std::pair<int, bool> OnDamage(const Hit& hit, int realDamage = 0);
    bool OnMagicDamage(const Hit& hit);
    // By a buff: nothing turns it away, and no other buff answers.
    void Suffer(float amount, bool magic, StatusC* by);

    // ---- Blows that he deals (StatusAttack.cpp)

    // Shoots at a piece, or at a building with damage that was worked out. Nothing while he can't.
    void AtkBaseNear(UnitC& target, float hurtFactor, bool isRealNormalAtk);
    void AtkBuild(class BuildC& build, int damage);
    // `released` is asked as his hand comes down, and may keep the skill back.
    void DoSkillAni(std::function<bool()> released);

    void OnUpdate(float seconds);

    // In the order in which they were given out; -1 for all but heroes.
    int onlyId = -1;

private:
    void AtkMany(UnitC& target);

    // On the way to a number (StatusDamage.cpp).
    bool Misses();
    bool Crits(const StatusC& atker, int& damage) const;
    void StealLife(int damage, int percent);
    // Thorns: he has done this damage to somebody who may hurt back.
    void FanShangDamage(StatusC& struck, int damage);

    // The number is taken away (StatusHits.cpp).
    void ReduceHp(const Hit& hit, int amount, bool crit, bool isApDamage);
    void LoseLife(const Hit& hit, int amount, engine::Color color);
    void AnswerHit(const Hit& hit, int group);
    int Spread(const Hit& hit, int amount);
    void Absorb(int& amount);
    void LoseMore(float part, int amount, engine::Color color);
    void Reward(const StatusC& atker);
    void Death(const Hit& hit);

    int huDunHp_ = 0;
    double hpFactor_ = 1;
    BaseHData changes_;  // of the own values that Pace, Reach and Pause are asked for
    bool dying_ = false;
    std::vector<int> feifanAtkList_;  // who has hit him once
    InOrder<int, int> diejiaDict_;    // how often, by attacker
    float oneTimeIndex_ = 0, shieldToChiXuAddHpPassTime_ = 0;

    // What lasts for seconds, by BuffType.
    struct Timed {
        float passed = 0, duration = 0;
        BaseHData stats;
        float weakness = 0;  // this part of his attack is gone
        Ref<FieldObject> effect;
        Ref<FieldThing> by;
    };
    InOrder<int, Timed> timed_;
    float giant_ = 1;  // so many times his own size
    bool Refuses(const StatusC& magicer, int buffType) const;
    Timed Worth(const StatusC& magicer, BuffType type, int amount, int amount2, float dafashiUp) const;
    void UpdateTimed(float seconds);
    // A giant's next step, ten a second; false when he has his own size again.
    bool GrowOrShrink();
    void Steer();
};

}  // namespace maze
