#include <algorithm>
#include <iterator>

#include "screens/cards/panels/RunPanel.h"

using cards::GameManager;
using cards::GamePhase;

namespace {

// Of the layout with the class's name.
template <class Panel>
[[maybe_unused]] RunPanel& Open(engine::SceneObject& hud) {
    return RQFramework::SubViewOf<Panel>(hud, engine::TypeName<Panel>());
}

template <GamePhase phase>
[[maybe_unused]] bool During(const GameManager& run) {
    return run.Outcome() == cards::Result::Running && run.Phase() == phase;
}

// The first that is due is shown:
//     {During<GamePhase::Law>, Open<LawPanel>},
constexpr std::initializer_list<RunPanelKind> panels = {};

}  // namespace

const RunPanelKind* PanelDue(const GameManager& run) {
    const auto* due = std::ranges::find_if(panels, [&](const RunPanelKind& panel) { return panel.due(run); });
    return due == panels.end() ? nullptr : due;
}

bool ChooseForPlayer(cards::Orders& orders, const GameManager& run) {
    switch (run.Phase()) {
        case GamePhase::RewardSelection:
            return static_cast<bool>(orders.ChooseReward(0));
        case GamePhase::Law:
            return static_cast<bool>(orders.ChooseLaw(0));
        case GamePhase::Store:
            return static_cast<bool>(orders.LeaveStore());
        case GamePhase::Diplomacy:
            return static_cast<bool>(orders.ChooseKing(0));
        default:
            return false;
    }
}
