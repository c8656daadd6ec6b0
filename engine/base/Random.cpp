#include "engine/base/Random.h"

#include <algorithm>

namespace engine {

std::mt19937& Random::Generator() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

void Random::Seed(uint32_t seed) {
    Generator().seed(seed);
}

int Random::Int(int low, int high) {
    if (high <= low) return low;
    return std::uniform_int_distribution<int>(low, high - 1)(Generator());
}

float Random::Float(float low, float high) {
    const float share = static_cast<float>(std::uniform_int_distribution<int>(0, 1 << 24)(Generator())) / (1 << 24);
    return low + (high - low) * share;
}

int Random::PickWeighted(const std::vector<int>& weights) {
    int64_t total = 0;
    for (const int weight : weights) total += std::max(weight, 0);
    if (total == 0) return -1;
    int64_t left = std::uniform_int_distribution<int64_t>(0, total - 1)(Generator());
    for (size_t i = 0; i < weights.size(); ++i) {
        left -= std::max(weights[i], 0);
        if (left < 0) return static_cast<int>(i);
    }
    return -1;
}

}  // namespace engine
