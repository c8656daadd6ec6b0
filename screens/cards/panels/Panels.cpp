/*
 * Picks the panel that lies over the board of a card run. A table pairs a test on the run with a
 * function that opens a panel, and PanelDue walks it from the top, so the order of its lines is
 * their priority. The tests only read the run; nothing is opened until the caller uses the line it
 * gets back.
 */
#include <algorithm>
#include <iterator>

#include "battle/cards/run/Years.h"
#include "screens/cards/panels/ChooseEnemyPanel.h"
#include "screens/cards/panels/FightShopPanel.h"
#include "screens/cards/panels/LawPanel.h"
#include "screens/cards/panels/LevePanel.h"
#include "screens/cards/panels/Notices.h"
#include "screens/cards/panels/RewardPanel.h"

using cards::GameManager;
using cards::GamePhase;
using cards::YearEvent;

namespace {

// Of the layout with the class's name.
template <class Panel>
RunPanel& Open(engine::SceneObject& hud) {
    return RQFramework::SubViewOf<Panel>(hud, engine::TypeName<Panel>());
}

template <GamePhase phase>
bool During(const GameManager& run) {
    // A run that is decided shows none of these panels, whatever phase it stopped in.
    return run.Outcome() == cards::Result::Running && run.Phase() == phase;
}

// Before the cards of such a year.
template <YearEvent event>
bool In(const GameManager& run) {
    return During<GamePhase::CardUsage>(run) && cards::EventOf(run, run.year) == event;
}

bool Fulfils(const GameManager& run) {
    return In<YearEvent::Fulfilment>(run) && run.prophecy.row;
}

// Stands first in the table, so before the first card it goes ahead of a prophecy or boss panel
// due in the same year.
bool Begins(const GameManager& run) {
    return During<GamePhase::CardUsage>(run) && run.cardsPlayed == 0;
}

// The first that is due is shown.
constexpr std::initializer_list<RunPanelKind> panels = {
    {Begins, Open<LevePanel>},
    {During<GamePhase::RewardSelection>, Open<RewardPanel>},
    {During<GamePhase::Law>, Open<LawPanel>},
    {During<GamePhase::Store>, Open<FightShopPanel>},
    {During<GamePhase::Diplomacy>, Open<ChooseEnemyPanel>},
    {In<YearEvent::Prophecy>, Open<PredictPanel>},
    {Fulfils, Open<PredictPanel>},
    {In<YearEvent::Boss>, Open<LastYearPanel>},
};

}  // namespace

const RunPanelKind* PanelDue(const GameManager& run) {
    const auto* due = std::ranges::find_if(panels, [&](const RunPanelKind& panel) { return panel.due(run); });
    return due == panels.end() ? nullptr : due;
}
