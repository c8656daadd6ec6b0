// One run of the card battle, from the king's castle to his last year. It is nothing but rules: with the same setup and
// the same orders it ends the same, with a picture or without, as fast as the machine can.
//
//     GameManager run(PlainSetup(king, stage, seed));
//     while (run.Outcome() == Result::Running) {
//         if (run.Phase() == GamePhase::Battle) run.Tick();
//         else run.orders.PlayCard(...);  // or what the phase asks for
//     }
//
// Time passes in battles only; everywhere else the run waits for an order. Everything lives here and ends with the run.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "battle/cards/Happening.h"
#include "battle/cards/Orders.h"
#include "battle/cards/RunSetup.h"
#include "battle/cards/board/Board.h"
#include "battle/cards/fight/Fight.h"
#include "battle/cards/fight/Standing.h"
#include "battle/cards/magic/Laws.h"
#include "battle/cards/run/DrawCardSystem.h"
#include "battle/cards/run/Offer.h"
#include "battle/cards/run/Prophecy.h"

namespace cards {

// What the run waits for. It never waits in the last four: prophecies are told as happenings, and those armies come in
// an ordinary battle.
enum class GamePhase {
    CardUsage,
    Battle,
    RewardSelection,
    Law,
    Store,
    Diplomacy,
    Expansion,
    Prophecy,
    ProphecyResult,
    RainbowMonster,
    Boss
};
enum class Result { Running, Won, Lost };

class GameManager {
public:
    static constexpr float kTick = 1.0f / 30;  // seconds of a battle

    explicit GameManager(RunSetup setup);
    GameManager(const GameManager&) = delete;

    GamePhase Phase() const { return phase_; }
    Result Outcome() const { return outcome_; }
    // What the stage is worth: the hearts of a won run.
    int Stars() const { return outcome_ == Result::Won ? hearts : 0; }
    // Nothing happens outside a battle.
    void Tick();

    Orders orders{*this};

    // ---- How it stands

    const RunSetup setup;
    // Those of the setup, without what is spent.
    Privileges privileges;
    // The one that is played or fought, from 1.
    int year = 1;
    int hearts = 0, coins = 0;
    // How the last battle ended.
    bool lastWon = false;
    // Played or sold in the whole run.
    int cardsPlayed = 0;
    // New cards come at the end.
    std::vector<const config::Card*> hand;
    DrawCardSystem draws;
    // Chosen after the battle; it comes into the hand when cards are played again.
    const config::Card* reward = nullptr;
    Board board;
    Laws laws;
    EnchantmentLuck luck;
    // A library was built. What its books teach about money stays, also when it goes.
    bool hasReadBooks = false;
    Offer offer;
    Prices prices;
    // What the store offered last: it shows others next time.
    std::vector<const config::Card*> lastGoods;
    // The last cards that were offered after a battle.
    std::vector<const config::Card*> lastRewards;
    Prophecy prophecy;
    // The peoples the player is at war with.
    std::vector<int> enemyKings;
    // Whose card is offered next when one of theirs is; all have their turn before one comes again.
    size_t nextKing = 0;
    // The castle shoots by itself.
    bool autoCastle = false;
    // In a battle only.
    std::unique_ptr<Fight> fight;

    bool LastYear() const { return year >= setup.years; }
    // What he can count on this year: his hand, and the reward that is still on its way there.
    std::vector<const config::Card*> Held() const;
    // The same for two runs that stand the same, to compare runs that ought to be equal.
    uint64_t StateHash() const;

    // ---- What all rules use

    // The battle's own within one.
    engine::Dice& dice() { return fight ? fight->dice : dice_; }
    // All coins come and go here.
    void ChangeCoins(int add);

    Standing Units(Side side) const { return {units_, side}; }
    // Everybody, also the fallen.
    const std::vector<std::unique_ptr<Unit>>& AllUnits() const { return units_; }
    Unit& AddUnit(Side side, const config::Role& role, const config::Card* card, Vec2 at);
    // For good: he leaves his tile, and the run at the end of the step.
    void Remove(Unit& unit);
    // Whatever stands on the tile.
    void Clear(Tile& tile);
    Building& Build(const config::Card& card, Tile& tile);

    // ---- What is seen and heard

    // Nobody keeps happenings of a run that nobody watches.
    bool watched = false;
    void Happen(Happening happening);
    void Say(std::string text, Vec2 at) { Happen({Happening::Kind::Text, std::move(text), at}); }
    void Tip(std::string text) { Happen({Happening::Kind::Tip, std::move(text)}); }
    // Rows without a sound have none or "0".
    void Sound(const std::string& name);
    std::vector<Happening> TakeHappenings() { return std::exchange(happenings_, {}); }
    // Told of all that enemies lose, by those who count who wins.
    std::function<void(const Hit& hit, float lost)> onDamage;
    // A battle is decided; its state still stands.
    std::function<void(const Fight& fight)> onFightEnd;

    // ---- For run/ alone

    void Go(GamePhase phase) { phase_ = phase; }
    void End(Result outcome) { outcome_ = outcome; }
    // After each order and tick: what left is freed, and the year goes on to where the player is asked again.
    void Settle();

private:
    GamePhase phase_ = GamePhase::CardUsage;
    Result outcome_ = Result::Running;
    engine::Dice dice_;
    std::vector<std::unique_ptr<Unit>> units_;
    // Torn down in this step.
    std::vector<std::unique_ptr<Building>> rubble_;
    std::vector<Happening> happenings_;
};

}  // namespace cards
