// Whether something the player tried is allowed, and if not, why.
#pragma once

#include <string>
#include <utility>

namespace cards {

struct Answer {
    // Why not; empty when it was accepted.
    std::string refused;
    // The reason is a text for the player; else he sees by himself why the card comes back.
    bool told = false;

    explicit operator bool() const { return refused.empty(); }
};
// Why not, where what stands there has all its levels.
constexpr const char* kHighest = "it can't rise any more";

inline Answer Refuse(std::string why) {
    return {std::move(why)};
}
inline Answer RefuseAloud(std::string text) {
    return {std::move(text), true};
}

}  // namespace cards
