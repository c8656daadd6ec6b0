/*
 * Takes fixed prices from the player, all through PayPrice, so a shortage gets the same message
 * and error code everywhere. Recruiting and settings go through PayIn, which picks the currency.
 * Portraits and energy are also handed over here, and what was bought is noted in a one event once
 * the payment is through.
 */
#include "server/awards/Prices.h"

#include <algorithm>

#include "config/rules/Troops.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/items/Bag.h"
#include "server/player/OneEvents.h"
#include "server/session/Handlers.h"

namespace EModel {
namespace {

constexpr int energyForSaleRow = 1013;
constexpr int32_t forging = 1009;
constexpr int32_t reforging = 1010;  // a price for each property
constexpr int32_t learningSkills = 1002, recruiting = 1003, relearning = 1004;

void PayPrice(PlayerRecords& player, const ItemCounts& price) {
    Pay(player, price, "货币不足", ErrorCode::ERR_GoldNotEnough);
}

// Any other payment charges nothing and isn't refused, so the caller has to decide what such a
// request gets.
void PayIn(PlayerRecords& player, Payment payment, int32_t gold, int32_t diamonds) {
    if (payment == Payment::Gold) PayPrice(player, {{Currency::Gold, gold}});
    if (payment == Payment::Diamonds) PayPrice(player, {{Currency::Diamonds, diamonds}});
}

}  // namespace

void PayRecruiting(PlayerRecords& player, int32_t tier, Payment payment) {
    const auto [gold, diamonds] = config::GetRecruitingPrice(tier);
    PayIn(player, payment, gold, diamonds);
}

void PayForging(PlayerRecords& player, int32_t setting, int32_t times) {
    // The row number comes from the request, so other rows are refused before their text is read
    // as a price.
    if (setting != forging && setting != reforging) Refuse("数据错误");
    // The count matters only for reforging; forging is charged once whatever was sent. A row of
    // "200|5" with 3 properties costs 600 gold and 15 diamonds.
    if (setting == reforging) CheckCount(times);
    const auto price = engine::ParseInts(GameCofigComponent::Inst->GetGlobalByID(setting).Value2, '|');
    PayPrice(player, Times({{Currency::Gold, price.at(0)}, {Currency::Diamonds, price.at(1)}},
                           setting == reforging ? times : 1));
}

void PaySetting(PlayerRecords& player, int32_t setting, Payment payment) {
    if (setting != learningSkills && setting != recruiting && setting != relearning) Refuse("数据错误");
    const config::GlobalSet& row = GameCofigComponent::Inst->GetGlobalByID(setting);
    // The gold price is a number in the row, the diamond price a text that has to be parsed.
    PayIn(player, payment, row.Value1, static_cast<int32_t>(engine::ParseInt(row.Value2)));
}

void BuyPortrait(PlayerRecords& player, int32_t portrait) {
    const config::Portrait* row = GameCofigComponent::Inst->GetPortrait(portrait);
    if (!row || row->Price < 0) Refuse("数据错误");  // some are not for sale
    std::string& owned = FindOneEvent(player, OneEvent::Portraits).EventStr;
    const std::string name = std::to_string(portrait);
    // Compares whole entries, since a plain text search would find portrait 1 inside 12.
    if (std::ranges::count(engine::Split(owned, '|'), name) > 0) Refuse("已经拥有该头像");
    PayPrice(player, {{Currency::Diamonds, row->Price}});
    // Added after the payment, so a refusal leaves the list alone. On an empty list this leaves an
    // empty first entry, which matches no portrait number.
    owned += "|" + name;
}

void BuyEnergy(PlayerRecords& player, int32_t gain, int32_t price) {
    if (gain == 0 && price == 0) return;  // the arena asks so whether the server is there
    const auto& sale = GameCofigComponent::Inst->configurations.At(energyForSaleRow);
    const auto prices = engine::ParseInts(sale.Ids1, '|');
    auto& bought = FindOneEvent(player, OneEvent::EnergyBought);
    // The number bought so far is also the place of the next price: with "50|100" and one purchase
    // made, the next costs 100. A negative number is raised to 0, because the cast would turn it
    // into a huge index.
    const auto times = static_cast<size_t>(std::max(NumberIn(bought), 0));
    if (times >= prices.size()) Refuse("今天的体力已经买完了");
    if (gain != static_cast<int32_t>(sale.Ids) || price != prices[times]) Refuse("价格已变化，请重新购买");
    PayPrice(player, {{Currency::Diamonds, price}});
    AddItem(player, Currency::Energy, gain);
    // Counted last, so a purchase that was refused doesn't move the player on to the next price.
    bought.EventStr = std::to_string(times + 1);
}

}  // namespace EModel
