// Every die the game rolls. One generator serves all rules, so that a seed repeats a whole session.
#pragma once

#include <cstdint>
#include <random>
#include <utility>
#include <vector>

namespace engine {

class Random {
public:
    static void Seed(uint32_t seed);

    // A whole number from low up to, but not including, high; low when both are equal.
    static int Int(int low, int high);
    // Both ends included.
    static float Float(float low, float high);

    // The list must not be empty.
    template <class T>
    static const T& Pick(const std::vector<T>& list) {
        return list[static_cast<size_t>(Int(0, static_cast<int>(list.size())))];
    }

    // The place of one entry, each as likely as its weight; -1 when no weight is above 0.
    static int PickWeighted(const std::vector<int>& weights);

    template <class T>
    static void Shuffle(std::vector<T>& list) {
        for (size_t i = list.size(); i > 1; --i) {
            std::swap(list[i - 1], list[static_cast<size_t>(Int(0, static_cast<int>(i)))]);
        }
    }

private:
    static std::mt19937& Generator();
};

}  // namespace engine
