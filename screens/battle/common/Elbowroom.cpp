#include "screens/battle/common/Elbowroom.h"

#include <algorithm>
#include <cmath>

using namespace engine;

namespace field {

void MakeRoom(std::vector<Standing>& all, float seconds) {
    // Whoever has room again goes back to his place.
    constexpr float pushes = 9, returns = 1.5f, farthest = 3.6f;
    // Pieces are taller than wide: who stands right behind another is hidden by him.
    constexpr float deep = 0.75f;
    const float push = std::min(pushes * seconds, 1.0f), back = std::exp(-returns * seconds);
    for (Standing& one : all) one.aside = one.aside * back;
    for (size_t i = 0; i < all.size(); ++i) {
        if (all[i].room == 0) continue;
        for (size_t j = i + 1; j < all.size(); ++j) {
            Standing &one = all[i], &other = all[j];
            if (other.room == 0) continue;
            const float room = one.room + other.room;
            Vec2 way = other.at + other.aside - one.at - one.aside;
            way.y *= deep;
            if ((one.firm && other.firm) || std::abs(way.x) >= room || std::abs(way.y) >= room) continue;
            float far = way.Length();
            if (far >= room) continue;
            if (far < 0.05f) {
                // On the very same spot each takes a direction of his own.
                const auto turn = static_cast<float>(i * 7 + j) * 2.4f;
                way = {std::cos(turn), std::sin(turn)};
                far = 1;
            }
            const Vec2 step = way * ((room - std::min(far, room)) / far * push);
            const float share = one.firm ? 0 : other.firm ? 1 : 0.5f;
            one.aside = one.aside - step * share;
            other.aside = other.aside + step * (1 - share);
        }
    }
    for (Standing& one : all) {
        if (const float far = one.aside.Length(); far > farthest) one.aside = one.aside * (farthest / far);
    }
}

}  // namespace field
