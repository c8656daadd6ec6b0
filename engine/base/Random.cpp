/*
 * Draws whole numbers, fractions, weighted places and sets without repeats, all from the one
 * generator inside a Dice. Random passes its static calls on to the Dice that Shared holds. A draw
 * moves the generator on, so the number and order of earlier calls decide what a later one gives.
 */
#include "engine/base/Random.h"

#include <algorithm>

namespace engine {

Dice& Random::Shared() {
    // Made at the first call with a seed from the system; Random::Seed replaces that with a known
    // one.
    static Dice dice{std::random_device{}()};
    return dice;
}

int Dice::Int(int low, int high) {
    // An empty range costs no draw, so the generator stays where it was.
    if (high <= low) return low;
    return std::uniform_int_distribution<int>(low, high - 1)(generator_);
}

uint64_t Dice::UInt64() {
    return std::uniform_int_distribution<uint64_t>()(generator_);
}

float Dice::Float(float low, float high) {
    // A float holds every whole number up to 1 << 24 exactly, so share reaches both 0 and 1.
    const float share = static_cast<float>(std::uniform_int_distribution<int>(0, 1 << 24)(generator_)) / (1 << 24);
    return low + (high - low) * share;
}

int Dice::PickWeighted(const std::vector<int>& weights) {
    int64_t total = 0;
    for (const int weight : weights) total += std::max(weight, 0);
    if (total == 0) return -1;
    // Weights 2, 0, 3 make left 0 to 4: 0 and 1 fall below zero at place 0, 2 to 4 at place 2. A
    // weight of 0 or less takes nothing away and is never picked.
    int64_t left = std::uniform_int_distribution<int64_t>(0, total - 1)(generator_);
    for (size_t i = 0; i < weights.size(); ++i) {
        left -= std::max(weights[i], 0);
        if (left < 0) return static_cast<int>(i);
    }
    return -1;
}

std::vector<int> Dice::Different(int low, int high, int count) {
    std::vector<int> left;
    for (int number = low; number < high; ++number) left.push_back(number);
    if (count >= static_cast<int>(left.size())) return left;
    std::vector<int> drawn;
    while (static_cast<int>(drawn.size()) < count) {
        const auto place = left.begin() + Int(0, static_cast<int>(left.size()));
        drawn.push_back(*place);
        left.erase(place);
    }
    return drawn;
}

}  // namespace engine
