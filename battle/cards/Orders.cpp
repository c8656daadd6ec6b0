/*
 * Turns the player's wishes into changes of the run. Orders tied to a phase check that phase
 * before their own conditions, and nothing changes until all checks have passed. Accepted orders
 * mostly leave through Done, which settles the run, so another phase may already stand when the
 * caller gets the answer. An answer counts as true when it was accepted, hence the tests for a
 * refusal.
 */
#include "battle/cards/Orders.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Placement.h"
#include "battle/cards/buildings/Castle.h"
#include "battle/cards/run/Interludes.h"

namespace cards {

namespace {
Answer In(const GameManager& run, GamePhase phase) {
    return run.Outcome() == Result::Running && run.Phase() == phase ? Answer{} : Refuse("not now");
}
}  // namespace

// A refused answer passes through without settling, so a failed order can't push the year on.
Answer Orders::Done(Answer answer) {
    if (answer) run_.Settle();
    return answer;
}

Answer Orders::CanPlace(const config::Card& card, Cell cell) const {
    const Tile* tile = run_.board.At(cell);
    // A tile that isn't open is refused before the rules of placement are asked. The prefix is
    // needed because the member hides the free function of the same name.
    return tile && tile->open ? cards::CanPlace(run_, card, *tile) : Refuse("no open ground");
}

Answer Orders::PlayCard(size_t place, Cell cell) {
    if (Answer no = In(run_, GamePhase::CardUsage); !no) return no;
    if (place >= run_.hand.size()) return Refuse("no such card");
    // This refers to the table's row and not to the slot in the hand, so it stays good after the
    // erase below.
    const config::Card& card = *run_.hand[place];
    if (Answer no = CanPlace(card, cell); !no) return no;
    run_.hand.erase(run_.hand.begin() + static_cast<ptrdiff_t>(place));
    ++run_.cardsPlayed;
    Place(run_, card, *run_.board.At(cell));
    return Done({});
}

Answer Orders::SellCard(size_t place) {
    if (Answer no = In(run_, GamePhase::CardUsage); !no) return no;
    if (place >= run_.hand.size()) return Refuse("no such card");
    // Sales count as cards played too, so only a first placement can lift this.
    if (run_.cardsPlayed == 0) return Refuse("the castle comes first");
    const config::Card& card = *run_.hand[place];
    run_.hand.erase(run_.hand.begin() + static_cast<ptrdiff_t>(place));
    ++run_.cardsPlayed;
    CardSold(run_, card);
    return Done({});
}

Answer Orders::AimCastle(Vec2 at) {
    if (Answer no = In(run_, GamePhase::Battle); !no) return no;
    if (run_.autoCastle) return Refuse("it aims by itself");
    if (Answer no = CanFire(run_); !no) return no;
    Fire(run_, at);
    // No settling here: the tick that follows does it.
    return {};
}

void Orders::AutoCastle(bool on) {
    run_.autoCastle = on;
}

Answer Orders::ChooseReward(size_t place) {
    if (Answer no = In(run_, GamePhase::RewardSelection); !no) return no;
    return Done(TakeReward(run_, place));
}

Answer Orders::ChooseLaw(size_t place) {
    if (Answer no = In(run_, GamePhase::Law); !no) return no;
    return Done(TakeLaw(run_, place));
}

Answer Orders::ChooseKing(size_t place) {
    if (Answer no = In(run_, GamePhase::Diplomacy); !no) return no;
    return Done(TakeKing(run_, place));
}

Answer Orders::Buy(size_t place) {
    if (Answer no = In(run_, GamePhase::Store); !no) return no;
    return Done(BuyCard(run_, place));
}

Answer Orders::LeaveStore() {
    if (Answer no = In(run_, GamePhase::Store); !no) return no;
    return Done(cards::LeaveStore(run_));
}

Answer Orders::OpenTile(Cell cell) {
    if (Answer no = In(run_, GamePhase::Expansion); !no) return no;
    Tile* tile = run_.board.At(cell);
    return tile ? Done(cards::OpenTile(run_, *tile)) : Refuse("no such tile");
}

Answer Orders::Refresh() {
    // Any phase will do, since RefreshOffer is left to decide what can be offered anew.
    if (run_.Outcome() != Result::Running) return Refuse("not now");
    return Done(RefreshOffer(run_));
}

Answer Orders::DrawAnew() {
    if (run_.Outcome() != Result::Running) return Refuse("not now");
    return Done(cards::DrawAnew(run_));
}

int Orders::RefreshPrice() const {
    return cards::RefreshPrice(run_);
}

int Orders::CardPrice() const {
    return cards::CardPrice(run_);
}

}  // namespace cards
