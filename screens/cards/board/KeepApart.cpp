#include "screens/cards/board/KeepApart.h"

#include <algorithm>
#include <cmath>

#include "screens/cards/board/UnitView.h"

using engine::Vec2;

void KeepApart(const std::vector<engine::Ref<UnitView>>& units, float seconds) {
    struct Piece {
        UnitView* view;
        Vec2 at;
        float size;
    };
    std::vector<Piece> crowd;
    for (const auto& view : units) {
        const cards::Unit* unit = view ? view->Unit().Get() : nullptr;
        // Squads march to their places in file, and who rides goes where he is carried.
        const bool marches = unit && unit->side == cards::Side::Player && !unit->fight.inLine;
        if (unit && !unit->dead && !unit->fight.mount && !marches)
            crowd.push_back({view.Get(), view->Place(), view->Size()});
    }
    std::ranges::sort(crowd, {}, [](const Piece& piece) { return piece.at.y; });
    // They stand closer one behind the other than side by side.
    constexpr Vec2 room{0.66f, 0.44f};
    constexpr float largest = 3, hurry = 9;
    const float strength = std::min(hurry * seconds, 0.4f);
    for (size_t i = 0; i < crowd.size(); ++i) {
        for (size_t other = i + 1; other < crowd.size(); ++other) {
            Piece &low = crowd[i], &high = crowd[other];
            if (high.at.y - low.at.y > room.y * largest) break;
            const Vec2 reach = room * ((low.size + high.size) / 2);
            Vec2 apart{(high.at.x - low.at.x) / reach.x, (high.at.y - low.at.y) / reach.y};
            const float distance = apart.Length();
            if (distance >= 1) continue;
            // Who stands on the very same spot leaves it his own way.
            const auto turn = static_cast<float>(low.view->InstanceId() * 7 + high.view->InstanceId());
            apart = distance > 0.01f ? apart * (1 / distance) : Vec2{std::cos(turn), std::sin(turn)};
            const Vec2 push = Vec2{apart.x * reach.x, apart.y * reach.y} * ((1 - distance) * strength / 2);
            low.view->Push(push * -1);
            high.view->Push(push);
        }
    }
}
