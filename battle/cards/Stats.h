// The numbers of a unit or building, kept apart by where they come from. What counts is computed from all of them
// whenever one changes, so nothing grows by being read, and what came from one place can be taken back.
#pragma once

#include <array>
#include <cstddef>

namespace cards {

// Speed is blows a second. Crit is a chance from 0 to 1, CritDamage what a critical blow adds, 0.5 for half as much
// again. Reach and Area are in hundredths of a unit of the board, Move in table units.
enum class Stat { Hp, Attack, Speed, Move, Crit, CritDamage, Reach, Area, Shots, Targets, Number };

enum class Layer {
    // Added up: the row itself, levels of the collection, what is given for good, what ends with the battle.
    Row,
    CardLevel,
    Bonus,
    BattleBonus,
    // Shares of that sum, 0.1 for 10 % more.
    Laws,
    Buildings,
    Privileges,
    Magic,
    BattleShare,
    // Factors of the whole.
    Factor,
    BattleFactor
};

class Stats {
public:
    Stats();

    // Shots, targets, area and number are whole.
    float operator[](Stat stat) const { return values_[static_cast<size_t>(stat)]; }
    int Whole(Stat stat) const { return static_cast<int>((*this)[stat]); }

    float In(Layer layer, Stat stat) const { return Cell(layer, stat); }
    void Set(Layer layer, Stat stat, float amount);
    void Add(Layer layer, Stat stat, float amount) { Set(layer, stat, Cell(layer, stat) + amount); }
    // To every stat but Number.
    void AddToAll(Layer layer, float amount);
    // For good, with all that was given until now: as much again is added to the sum that shares and factors multiply.
    void Double(Stat stat) { Add(Layer::Bonus, stat, Sum(stat)); }
    // Chooses the factor that gives this value. A stat that is 0 stays 0.
    void Make(Layer factor, Stat stat, float value);
    // Takes away what ends with the battle.
    void EndBattle();

private:
    static constexpr size_t kStats = static_cast<size_t>(Stat::Number) + 1;
    static constexpr size_t kLayers = static_cast<size_t>(Layer::BattleFactor) + 1;

    float Cell(Layer layer, Stat stat) const { return layers_[static_cast<size_t>(layer)][static_cast<size_t>(stat)]; }
    float Sum(Stat stat) const;
    void Compute(Stat stat);

    std::array<std::array<float, kStats>, kLayers> layers_{};
    std::array<float, kStats> values_{};
};

}  // namespace cards
