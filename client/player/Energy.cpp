/*
 * Works out the player's energy limit and offers him more when he runs short. CheckBuyEnergy
 * prefers a biscuit from his bag and otherwise offers a purchase for gems, as long as the day's
 * record of purchases leaves a price. Either way he is asked first; his yes starts a coroutine
 * that sends the request and calls refilled only when it succeeded. The limits and prices come
 * from rows of the configuration table.
 */
#include "client/player/Energy.h"

#include <fmt/format.h>

#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Energy.h"
#include "engine/base/Text.h"
#include "server/player/OneEvents.h"

namespace RQFramework {
namespace {

constexpr int growthRow = 1012;
constexpr int purchaseRow = 1013;
constexpr int highestRow = 1014;
constexpr int biscuit = 11004;

const config::configuration& Row(int id) {
    return ConfigManager::Instance().ConfigurationDict.At(id);
}

// One price for each purchase, so the length of the list is also how many he may make:
// "50|100|150" allows three, and the second costs 100.
std::vector<int> Prices() {
    return engine::ParseInts(Row(purchaseRow).Ids1, '|');
}

void Question(const std::string& text, std::function<void()> yes) {
    Notify(UINotifEnum::OPEN_COMMON_PANEL, NoticeAction{.centent = text, .yes = std::move(yes)});
}

// The callback is taken by value, since the coroutine keeps its own parameters while it waits and
// the caller's may be gone by then.
EModel::EVoid UseBiscuit(int64_t uid, std::function<void()> refilled) {
    if (!co_await EModel::PlayerItemHelper::OnUseItemAsync(uid, 1)) co_return;
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "使用成功");
    if (refilled) refilled();
}

EModel::EVoid BuyEnergy(int energy, int price, std::function<void()> refilled) {
    // Energy and price go along as they stood in the question, so he gets asked for what he agreed
    // to.
    if (!co_await EModel::PlayerBaseHelper::OnGetAwardByConfigAsync(EModel::ConfigGetAward::BuyEnery, energy, price))
        co_return;
    if (refilled) refilled();
}

EModel::MonthCards Cards() {
    const auto* cards = player().GetFindOneEventData(EModel::OneEvent::MonthCards);
    // Without a record he is treated like somebody with the default values of MonthCards.
    return cards ? EModel::ReadMonthCards(cards->EventStr) : EModel::MonthCards();
}

}  // namespace

int GetPlayerMaxEnergy() {
    return GetPlayerMaxEnergy(player().PlayerBaseData.PlayerLevel);
}

int GetPlayerMaxEnergy(int level) {
    return config::EnergyCap(Row(growthRow), Row(highestRow), level);
}

int GetPlayerBuyEnergyCountMax() {
    return static_cast<int>(Prices().size());
}

int GetPlayerBuyEnergyCost(int timesBought) {
    // Counts from 0 and must stay below GetPlayerBuyEnergyCountMax; CheckBuyEnergy makes sure of
    // that before it asks.
    return Prices().at(timesBought);
}

int GetPlayerBuyEnergyAdd() {
    return static_cast<int>(Row(purchaseRow).Ids);
}

// True means that a question was opened, not that he has more energy: that is known only when
// refilled is called.
bool CheckBuyEnergy(std::function<void()> refilled) {
    if (const auto* item = player().GetPlayerItemDataById(biscuit)) {
        const auto& row = ConfigManager::Instance().ItemDict.At(biscuit);
        // The amount is the second part of Ids, so "3:60" would offer 60.
        Question(fmt::format("是否使用{}获得{}点体力?", row.Name, engine::Split(row.Ids, ':').at(1)),
                 [uid = item->Id, refilled = std::move(refilled)] { UseBiscuit(uid, refilled); });
        return true;
    }
    const auto* bought = player().GetFindOneEventData(EModel::OneEvent::EnergyBought);
    // No record means that he has bought none yet, and the first price holds.
    const int times = bought ? EModel::NumberIn(*bought) : 0;
    if (times >= GetPlayerBuyEnergyCountMax()) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, ConfigManager::Instance().GetLanguageByKey("Energy_Error"));
        return false;
    }
    const int price = GetPlayerBuyEnergyCost(times), energy = GetPlayerBuyEnergyAdd();
    Question(fmt::format("是否花费{}钻石购买{}点体力?", price, energy),
             [=, refilled = std::move(refilled)] { BuyEnergy(energy, price, refilled); });
    return true;
}

bool HasEnergy(int needed) {
    const bool enough = player().PlayerBaseData.Energy >= needed;
    // Opens the offer but still returns false. The callback is empty, so what he wanted to do
    // doesn't go on by itself and has to be started again.
    if (!enough) CheckBuyEnergy({});
    return enough;
}

bool IsbuyYueka() {
    // Measured by the server's time; at the very second of endsAt the card is already over.
    return player().NowServerTime() < Cards().endsAt;
}

bool IsbuyGaojiYueka() {
    // A plain flag, for which no end is compared here.
    return Cards().premium;
}

}  // namespace RQFramework
