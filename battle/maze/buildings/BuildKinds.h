// What the player builds beside towers that shoot: barracks for more soldiers, a ground to train them, a hospital, a
// market, and the towers that teach his fighters a skill.
#pragma once

#include "battle/common/InOrder.h"
#include "battle/maze/buildings/BuildC.h"

namespace maze {

class SoldierUnitC;

// Heroes lead more soldiers.
class FactoryBuildC : public BuildC {
public:
    using BuildC::BuildC;
    void AddFightData() override;
    void RemoveAllFightData() override;
};

// All soldiers are stronger: life, attack, defences.
class TrainBuildC : public BuildC {
public:
    using BuildC::BuildC;
    void AddFightData() override { Train(Effect()); }
    void RemoveAllFightData() override;
    void OnUpdate(float seconds) override;

private:
    // Whoever hasn't got it all gets the rest, also those who came later.
    void Train(const BuildEffect& effect);

    struct Trained {
        Ref<SoldierUnitC> soldier;
        BuildEffect given;
    };
    InOrder<int, Trained> trained_;
};

// Heals those of its side who are anywhere on its land.
class HospitalBuildC : public BuildC {
public:
    using BuildC::BuildC;
    void OnUpdate(float seconds) override;

private:
    float passed_ = 0;
};

// Pays gold.
class MineralBuildC : public BuildC {
public:
    using BuildC::BuildC;
    void OnUpdate(float seconds) override;

private:
    float passed_ = 0;
};

class DefenceTowerBuildC : public BuildC {
public:
    using BuildC::BuildC;
    void AddFightData() override;
    void RemoveAllFightData() override;
    void OnUpdate(float seconds) override;

    // Where the mirror tower's copies appear.
    Vec2 SpawnPoint() const { return position + Vec2{0, -2}; }
};

}  // namespace maze
