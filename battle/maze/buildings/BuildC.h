// A building of the battle: it has life and a level, takes damage, grows, and does what its kind does. Each kind is a
// class of its own beside this one.
#pragma once

#include <optional>
#include <string>

#include "battle/common/Countdown.h"
#include "battle/maze/FieldThing.h"
#include "config/client/ConfigManager.h"

namespace maze {

class AreaC;
class EmptyBuildC;
class StatusC;
class UnitC;

class BuildC : public FieldThing {
public:
    // Of this row, on this side; on a slot or none. It joins the buildings of its area by itself, and leaves them when
    // it is destroyed.
    BuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at,
           EmptyBuildC* slot = nullptr);
    ~BuildC() override;

    // Of the class that this row's kind has, on the map and at work. Throws a config::TableError for a kind that can't
    // be built.
    static BuildC& Create(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at,
                          EmptyBuildC* slot = nullptr);

    const BuildType Type;
    const config::FightUp* fightUp;
    AreaC& ownedAreaC;
    Ref<EmptyBuildC> emptyBuildC;
    int Level = 1;
    float CurHp = 0, HpMax = 0;
    float Radius = 1.2f;
    bool isBroke = false;
    bool isInDestroy = false;  // its effect was taken back
    BuildEffect Effect() const { return RQFramework::ConfigManager::GetFightUpEffectByFightUpDb(fightUp); }

    // An upgrade under way.
    bool isInUpdate = false;
    float updateLvPassTime = 0, updateLvNeedTime = 0;
    virtual void BeginUpgrade();

    // Its effect begins, or the higher one after an upgrade; and ends.
    virtual void AddFightData() {}
    virtual void RemoveAllFightData() { isInDestroy = true; }
    virtual void RefreshData();

    // Who hurts it may be gone by then: his side and his home are told as well.
    struct Blow {
        float damage = 0;
        StatusC* atker = nullptr;
        BattleTeam team = BattleTeam::None;
        AreaC* home = nullptr;
    };
    virtual void TakeDamage(const Blow& blow);
    virtual void OnUpdate(float seconds);

    // For whoever shows it: the animation of its look, if it has several.
    std::string AnimName;
    // What counts down over it, if anything.
    using Countdown = ::battle::Countdown;
    virtual std::optional<Countdown> CountsDown() const;
    static std::optional<Countdown> CountTo(float passed, float needed);

protected:
    // Of another kind than the row's: what a city learns to build is a row of the city.
    BuildC(MiGongManager& battle, const config::FightUp& row, BuildType type, BattleTeam team, AreaC& area, Vec2 at,
           EmptyBuildC* slot);

    // A main building or wall has fallen; all others are gone from the map then.
    virtual void OnDie() {}
    virtual void FinishUpgrade();
    // A unit of another side stands beside it.
    bool IsEnemy(const UnitC& unit) const;

private:
    float curUpHpTime_ = 0;
};

}  // namespace maze
