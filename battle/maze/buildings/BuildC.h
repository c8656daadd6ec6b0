// A building of the battle: it has life and a level, takes damage, grows, and does what its kind does. Each kind is a
// class of its own beside this one.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "config/client/ConfigManager.h"

namespace maze {

class AreaC;
class EmptyBuildC;
class StatusC;
class UnitC;

class BuildC : public FieldThing {
public:
    // Of this row, on this side, in this area; on a slot or none.
    BuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at, EmptyBuildC* slot = nullptr);
    ~BuildC() override;

    // The class that this row's kind has; none for a kind that can't be built.
    static BuildC* Create(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at, EmptyBuildC* slot = nullptr);

    const BuildType Type;
    const config::FightUp* fightUp;
    AreaC& ownedAreaC;
    Ref<EmptyBuildC> emptyBuildC;
    int Level = 1;
    float CurHp = 0, HpMax = 0;
    float Radius = 1.2f;
    bool isBroke = false;
    BuildEffect Effect() const { return RQFramework::ConfigManager::GetFightUpEffectByFightUpDb(fightUp); }

    // An upgrade under way.
    bool isInUpdate = false;
    float updateLvPassTime = 0, updateLvNeedTime = 0;
    virtual void StartAddFightData();

    // Its effect begins, or the higher one after an upgrade; and ends.
    virtual void AddFightData() {}
    virtual void RemoveAllFightData() {}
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
    // What counts down over it, 0 to 1; below 0 nothing does. And how many seconds are left.
    virtual float Countdown() const;
    virtual float SecondsLeft() const;

protected:
    virtual void OnDie() {}
    virtual void UpdateTimeOverAddFightData();

private:
    float curUpHpTime_ = 0;
};

// The main building of an area: heals its own around it, pays, and sees who comes. A base city is the player's home, a
// fortress can be taken by standing beside it.
class BaseCityBuildC : public BuildC {
public:
    BaseCityBuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at);

    static constexpr float ownedAreaRadio = 17;
    int MaxFarmNum = 10, curFarmNum = 0;
    int WallTechLv = 0, FarmTechLv = 0, FarmTechLv1 = 0, MineralTechLv = 0, mineralExtraNum = 0;
    // Enemies within the area, and those who hit something of it from outside.
    std::vector<Ref<UnitC>> EnemyList, OutAreaEnemyList;

    // Where pieces appear that are called.
    Vec2 SpawnPoint() const;
    void FarmTechUpdate();   // one more who picks fruit
    void FarmTech1Update();  // one more who digs gold
    void WallTechUpdate();
    void MineralTechUpdate();

    void StartAddFightData() override;
    void RefreshData() override;
    void TakeDamage(const Blow& blow) override;
    void OnUpdate(float seconds) override;

protected:
    void UpdateTimeOverAddFightData() override;

private:
    void WatchArea();

    float addFriendHpPassTime_ = 0, addMineralNumPassTime_ = 0;
};

}  // namespace maze
