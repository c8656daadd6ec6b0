/*
 * Decides when the battle ends and with how many stars, and watches whether it can still be won.
 * CheckWinOrFail judges an area that changed hands; each step checks time and heroes early and
 * calls WeighStrength last. That one keeps the last moment of strength, from which IsLostCause
 * counts.
 */
#include "battle/maze/field/Outcome.h"

#include <algorithm>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"

namespace maze {

void Outcome::CheckWinOrFail(const AreaC& area, AreaChangeState change) {
    const auto& areas = battle_.areaCList;
    const auto held = std::ranges::count(areas, BattleTeam::BlueTeam, [](const auto& each) { return each->team; });
    // A new record also notes the falls so far, so that IsTooWeak heeds only those after it.
    if (held > mostAreas_) {
        mostAreas_ = held;
        fallsBefore_ = battle_.HeroDeadTimes;
    }
    if (change != AreaChangeState::BlueOccupy) {
        if (area.mainBuildC && area.mainBuildC->Type == BuildType::Base) battle_.PVEBattleResult(0);
    } else if (held == std::ssize(areas)) {
        battle_.PVEBattleResult(WonStars());
    }
}

void Outcome::CheckTimeAndHeroes() {
    if (!battle_.IsTimed()) return;
    const Orders& orders = *battle_.orders;
    const bool allDown = std::ranges::all_of(
        orders.heroes, [](const HeroOptUIItem& slot) { return slot.heroBattleState == HeroBattleState::Revive; });
    if (orders.IsTimeUp() || allDown) battle_.PVEBattleResult(0);
}

int Outcome::WonStars() const {
    const BuildC* castle = battle_.BaseArea->mainBuildC;
    // Each condition adds 0 or 1: an unhurt castle and one fallen hero make 2 stars.
    return 1 + (castle && castle->CurHp >= castle->HpMax) + (battle_.HeroDeadTimes == 0);
}

bool Outcome::IsTooWeak() const {
    if (battle_.HeroDeadTimes == fallsBefore_) return false;
    const bool othersWait = std::ranges::any_of(battle_.orders->heroes, [](const HeroOptUIItem& slot) {
        return slot.heroBattleState == HeroBattleState::WaitActivate;
    });
    if (othersWait) return false;
    constexpr float enough = 0.45f;
    int foes = 0;
    for (const auto& area : battle_.areaCList) foes += area->team == BattleTeam::BlueTeam ? 0 : area->EnemyPower();
    // Against foes of 1000 he needs 450, so 400 is too weak. Without foes it is never true.
    return static_cast<float>(AreaC::PlayerPower(battle_)) < enough * static_cast<float>(foes);
}

void Outcome::WeighStrength() {
    // One step of enough strength starts the twenty seconds anew.
    if (!IsTooWeak()) strongAt_ = battle_.Seconds();
}

bool Outcome::IsLostCause() const {
    constexpr double patience = 20;
    return battle_.Seconds() - strongAt_ >= patience;
}

}  // namespace maze
