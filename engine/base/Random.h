// Dice. All rules of the outer game roll the same ones, Random, so that a seed repeats a whole session; a battle rolls
// its own, so that nothing around it changes how it ends.
#pragma once

#include <cstdint>
#include <random>
#include <utility>
#include <vector>

namespace engine {

class Dice {
public:
    explicit Dice(uint32_t seed) : generator_(seed) {}
    void Seed(uint32_t seed) { generator_.seed(seed); }

    // A whole number from low up to, but not including, high; low when both are equal.
    int Int(int low, int high);
    // Any number that 64 bits hold, each as likely.
    uint64_t UInt64();
    // Both ends included.
    float Float(float low, float high);

    // The list must not be empty.
    template <class T>
    const T& Pick(const std::vector<T>& list) {
        return list[static_cast<size_t>(Int(0, static_cast<int>(list.size())))];
    }
    // The place of one entry, each as likely as its weight; -1 when no weight is above 0.
    int PickWeighted(const std::vector<int>& weights);

    template <class T>
    void Shuffle(std::vector<T>& list) {
        for (size_t i = list.size(); i > 1; --i) {
            std::swap(list[i - 1], list[static_cast<size_t>(Int(0, static_cast<int>(i)))]);
        }
    }

    // So many different whole numbers from low up to, but not including, high, in the order they were drawn; all of
    // them, ascending, when there are no more than that.
    std::vector<int> Different(int low, int high, int count);

private:
    std::mt19937 generator_;
};

class Random {
public:
    static void Seed(uint32_t seed) { Shared().Seed(seed); }
    static int Int(int low, int high) { return Shared().Int(low, high); }
    static uint64_t UInt64() { return Shared().UInt64(); }
    static int64_t Int64() { return static_cast<int64_t>(UInt64()); }
    static float Float(float low, float high) { return Shared().Float(low, high); }
    template <class T>
    static const T& Pick(const std::vector<T>& list) {
        return Shared().Pick(list);
    }
    static int PickWeighted(const std::vector<int>& weights) { return Shared().PickWeighted(weights); }
    template <class T>
    static void Shuffle(std::vector<T>& list) {
        Shared().Shuffle(list);
    }
    static std::vector<int> Different(int low, int high, int count) { return Shared().Different(low, high, count); }

private:
    static Dice& Shared();
};

}  // namespace engine
