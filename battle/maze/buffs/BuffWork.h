// What a buff does to its holder when it comes into force, kind by kind. Everything it changes it also notes how to
// take back, so that no kind needs a second half.
#pragma once

#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/combat/StatusC.h"

namespace maze {

class HeroUnitC;

class BuffWork {
public:
    BuffWork(UnitC& holder, BuffData& record);

    void Begin();

private:
    // ---- By topic; each says whether the kind was one of its own
    bool Attributes();
    bool Passives();
    bool Settings();
    bool Shields();
    bool Growth();
    bool Moments();
    bool Lasting();

    // (M1 / divisor + M2 percent of base), stronger by what other buffs add.
    float Amount(float base, float divisor = 1) const;
    // Adds to a passive value, and takes the same away at the end.
    template <class Number>
    void Add(Number BaseSkillAttribute::*field, Number amount);
    template <class Key, class Number>
    void AddEntry(InOrder<Key, Number> BaseSkillAttribute::*map, Key key, Number amount);
    // Makes this row the one that counts; at the end another of its kind takes its place, if there is one.
    void Set(const config::Buff* BaseSkillAttribute::*field);

    // ---- Deeds
    void HealHolder(float amount) const;
    void Shield(float points);
    // Takes them back; a shield that is used up by this bursts.
    static void TakeShield(StatusC& status, int points);
    void HitAround(float percentOf, bool magic);
    void EachSecond(std::function<void(UnitC&)> deed, bool first);
    void Taunt();
    void Giant();
    void MirrorHero();
    void MirrorHeroUnit();
    void BreakMirror();
    void Call(Vec2 at);
    void Strengthen(bool soldiers, int property);
    void RemoveOneDebuff();
    void KillerSkillCooldown();
    void AttackMore();
    void CallUnitProp();
    // Later, if the holder and the buff are still there.
    void After(float seconds, std::function<void(UnitC&, BuffData&)> deed);
    static void Dismiss(HeroUnitC& copy);
    Vec2 PlaceBeside() const;

    UnitC& unit;
    StatusC& status;
    BuffData& record;
    MiGongManager& battle;
    const config::Buff& row;
    const float M1, M2, M3, M4;
    const float bonus;  // B: how much stronger other buffs make it
    StatusC* const source;
};

}  // namespace maze
