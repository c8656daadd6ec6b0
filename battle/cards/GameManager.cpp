/*
 * Runs the battle clock and owns whatever stands on the board. A tick advances the fight by one
 * fixed step and then settles, and orders settle in the same way. Remove and Clear take things off
 * their tiles at once, but the objects themselves are kept until Settle, so pointers held within a
 * step stay good.
 */
#include "battle/cards/GameManager.h"

#include "battle/cards/buildings/Towers.h"
#include "battle/cards/fight/Targets.h"
#include "battle/cards/run/Years.h"

namespace cards {

// The setup has taken over what was given by the time privileges and dice are made, so both must
// read from the member.
GameManager::GameManager(RunSetup given) : setup(std::move(given)), privileges(setup.privileges), dice_(setup.seed) {
    BeginRun(*this);
}

void GameManager::Tick() {
    if (phase_ != GamePhase::Battle || outcome_ != Result::Running) return;
    TickFight(*this, kTick);
    Settle();
}

void GameManager::Settle() {
    GoOn(*this);
    // GoOn runs first, so what it removes is freed in this same call.
    std::erase_if(units_, [](const auto& unit) { return unit->Gone(); });
    rubble_.clear();
}

std::vector<const config::Card*> GameManager::Held() const {
    std::vector<const config::Card*> held = hand;
    if (reward) held.push_back(reward);
    return held;
}

void GameManager::ChangeCoins(int add) {
    if (add == 0) return;
    coins += add;
    Happen({.kind = Happening::Kind::Coins, .amount = static_cast<float>(add)});
    if (add > 0) CoinsGained(*this, add);
}

Unit& GameManager::AddUnit(Side side, const config::Role& role, const config::Card* card, Vec2 at) {
    return *units_.emplace_back(std::make_unique<Unit>(side, role, card, at));
}

void GameManager::Remove(Unit& unit) {
    SetTarget(unit, nullptr);
    unit.Destroy();
    // Emptying home first makes a second call harmless to the squad.
    if (Tile* home = std::exchange(unit.home, nullptr)) {
        Tile::Squad& squad = *home->Units();
        std::erase(squad, &unit);
        // This destroys the squad itself, so the reference is dead afterwards. It also ends the
        // loop in Clear.
        if (squad.empty()) home->content = {};
    }
}

void GameManager::Clear(Tile& tile) {
    while (tile.Units()) Remove(*tile.Units()->back());
    if (auto* building = std::get_if<std::unique_ptr<Building>>(&tile.content)) rubble_.push_back(std::move(*building));
    tile.content = {};
}

Building& GameManager::Build(const config::Card& card, Tile& tile) {
    Clear(tile);
    hasReadBooks = hasReadBooks || KindOf(card) == Kind::Library;
    return *tile.content.emplace<std::unique_ptr<Building>>(std::make_unique<Building>(card, tile));
}

void GameManager::Sound(const std::string& name) {
    if (!name.empty() && name != "0") Happen({Happening::Kind::Sound, name});
}

void GameManager::Happen(Happening happening) {
    if (watched) happenings_.push_back(std::move(happening));
}

}  // namespace cards
