/*
 * Answers requests that change the account directly and sells portraits and energy. Each handler
 * checks the request, changes the player's records and returns the new values; a refusal throws
 * and so leaves the function at once. The handlers are reached through the table that
 * AddPlayerHandlers fills, while the two Buy functions are called directly by other code. Owned
 * portraits, companions and the count of energy purchases are kept as texts among the one-events,
 * so checks and sales read and write those texts.
 */
#include "server/player/PlayerHandlers.h"

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/items/Bag.h"
#include "server/messages/Player.h"
#include "server/player/OneEvents.h"

namespace EModel {
namespace {

constexpr int32_t mostGold = 1500;
constexpr int32_t mostGems = 20;
constexpr int energyForSaleRow = 1013;

// What he found outside the rules of this server, which can't tell whether it is so: a little at a time.
G2C_AddGoldOrGem AddGoldOrGem(const C2G_AddGoldOrGem& request, PlayerRecords& player) {
    // Has to come before the caps: std::min bounds only from above, so a negative amount would
    // pass through it as it is.
    if (request.GoldNum < 0 || request.GemNum < 0) Refuse("参数错误");

    // More than the cap is cut and not refused: a request for 5000 gold brings 1500. The cap holds
    // for one request, not for the sum of several.
    AddItem(player, Currency::Gold, std::min(request.GoldNum, mostGold));
    AddItem(player, Currency::Diamonds, std::min(request.GemNum, mostGems));

    const auto& account = player.Get<PlayerBaseInfo>();
    // Only the two balances are set; they are read after both additions, so they are the totals
    // and not the gains.
    return {.PlayerBase = PlayerBaseDataServer{.Money = account.Money, .Crystal = account.Crystal}};
}

G2C_ChangeOtherHuoBi SpendEnergy(const C2G_ChangeOtherHuoBi& request, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    // Subtracting a negative amount would add energy, and the comparison below would let it pass.
    if (request.Energy < 0) Refuse("参数错误");
    if (account.Energy < request.Energy) Refuse("体力不足", ErrorCode::ERR_GoldNotEnough);

    account.Energy -= request.Energy;

    return {.PlayerBase = PlayerBaseDataServer{.Energy = account.Energy}};
}

G2C_ChangeIcon ChangePortrait(const C2G_ChangeIcon& request, PlayerRecords& player) {
    const auto owned = engine::Split(FindOneEvent(player, OneEvent::Portraits).EventStr, '|');
    // Compared as text, whole entry against whole entry, so portrait 1 is not found in "11|12".
    if (std::ranges::count(owned, std::to_string(request.Portrait)) == 0) Refuse("尚未拥有该头像");
    // Only having the companion counts: a fondness of 0 is still a value and passes.
    if (!Fondness(FindOneEvent(player, OneEvent::Companions).EventStr, request.SuiChong)) Refuse("尚未拥有该随从");

    auto& account = player.Change<PlayerBaseInfo>();
    account.Portrait = request.Portrait;
    account.SuiChong = request.SuiChong;
    // The arena record has a copy of the portrait, which must change together with the account's.
    player.Change<PlayerPVPInfo>().PortraitId = request.Portrait;
    return {.PlayerBase = PlayerBaseDataServer{.Portrait = account.Portrait, .SuiChong = account.SuiChong}};
}

G2C_UpdatePlayerGuide SaveGuideStep(const C2G_UpdatePlayerGuide& request, PlayerRecords& player) {
    if (request.GuideStep < 0) Refuse("参数错误");
    player.Change<PlayerBaseInfo>().GuideStep = request.GuideStep;
    return {.GuideStep = request.GuideStep};
}

// The towers that he can build in a battle.
G2C_UpdatePlayerTowers ChooseTower(const C2G_UpdatePlayerTowers& request, PlayerRecords& player) {
    constexpr int32_t basicTowers = 1;
    auto& account = player.Change<PlayerBaseInfo>();
    // Every type other than 1 means the high towers; an unknown type is not refused.
    auto& towers = request.TowerType == basicTowers ? account.Towers : account.HighTowers;
    // The test for a negative index comes before the cast, which would turn it into a huge number.
    // A tower id of 0 is accepted.
    if (request.TowerIndex < 0 || static_cast<size_t>(request.TowerIndex) >= towers.size() || request.TowerId < 0)
        Refuse("参数错误");
    towers[static_cast<size_t>(request.TowerIndex)] = request.TowerId;
    return {.TowerType = request.TowerType, .TowerIndex = request.TowerIndex, .TowerId = request.TowerId};
}

G2C_UpdateOneEvent SaveOneEvents(const C2G_UpdateOneEvent& request, PlayerRecords& player) {
    // A player without any entries is refused, or the client's entries would become the start of
    // his list.
    if (player.Get<PlayerOneEventInfo>().OneList.empty()) Refuse("服务器 数据错误");
    // Entries are taken one by one. Those that StoreOneEvent passes over don't stop the rest, and
    // the reply is the same either way.
    for (const auto& event : request.OneEventList) StoreOneEvent(player, event);
    return {};
}

// The server keeps the account itself.
G2C_UpdatePlayerBaseData IgnoreAccount(const C2G_UpdatePlayerBaseData&, PlayerRecords&) {
    return {};
}

}  // namespace

void BuyPortrait(PlayerRecords& player, int32_t portrait) {
    const config::Portrait* row = GameCofigComponent::Inst->GetPortrait(portrait);
    // A price of 0 passes and is a free portrait; only a negative one or a missing row is refused.
    if (!row || row->Price < 0) Refuse("数据错误");  // some are not for sale
    std::string& owned = FindOneEvent(player, OneEvent::Portraits).EventStr;
    const std::string name = std::to_string(portrait);
    // Checked before paying, so a portrait he already has costs him nothing and isn't listed
    // twice.
    if (std::ranges::count(engine::Split(owned, '|'), name) > 0) Refuse("已经拥有该头像");
    PayMoney(player, {{Currency::Diamonds, row->Price}});
    owned += "|" + name;
}

void BuyEnergy(PlayerRecords& player, int32_t gain, int32_t price) {
    if (gain == 0 && price == 0) return;  // the arena asks so whether the server is there
    const auto& sale = GameCofigComponent::Inst->configurations.At(energyForSaleRow);
    const auto prices = engine::ParseInts(sale.Ids1, '|');
    auto& bought = FindOneEvent(player, OneEvent::EnergyBought);
    // The number of purchases so far is also the index of the next price. A negative count is read
    // as 0, since the cast would make it huge and block the sale.
    const auto times = static_cast<size_t>(std::max(NumberIn(bought), 0));
    if (times >= prices.size()) Refuse("今天的体力已经买完了");
    // With prices "50|100" and one purchase made, only 100 is accepted, and after that the list is
    // used up. A gain other than the configured one is refused as well.
    if (gain != static_cast<int32_t>(sale.Ids) || price != prices[times]) Refuse("价格已变化，请重新购买");
    PayMoney(player, {{Currency::Diamonds, price}});
    AddItem(player, Currency::Energy, gain);
    // Moves on to the next price. The count is written as a bare number, which is how NumberIn
    // reads it back.
    bought.EventStr = std::to_string(times + 1);
}

// The request type is deduced from each function's parameter. Calling this twice on the same table
// throws, because Add takes one handler for each opcode.
void AddPlayerHandlers(Handlers& handlers) {
    handlers.Add(AddGoldOrGem);
    handlers.Add(SpendEnergy);
    handlers.Add(ChangePortrait);
    handlers.Add(SaveGuideStep);
    handlers.Add(ChooseTower);
    handlers.Add(SaveOneEvents);
    // Registered although it does nothing, because Find would otherwise give null for this
    // request.
    handlers.Add(IgnoreAccount);
}

}  // namespace EModel
