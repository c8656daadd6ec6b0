/*
 * Sets up the records of a new player. CreateRole begins the records, fills the account, hands out
 * the first heroes and items, opens the shop and adds the events. The event times come last, since
 * the events must exist before they can be set. Amounts come partly from the configuration tables
 * and partly from the numbers here. FirstHeroes also serves the login, which gives older players
 * what they lack.
 */
#include "server/login/NewRole.h"

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/cards/CardData.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/player/OneEvents.h"
#include "server/shop/Shop.h"

namespace EModel {
namespace {

constexpr int techPointsRow = 1105;
constexpr int towersRow = 1107;
constexpr int arenaAttemptsRow = 1125;
constexpr int bossAttemptsRow = 1138;

void FillAccount(PlayerBaseInfo& account, const std::string& name) {
    const auto& tables = *GameCofigComponent::Inst;
    // A row can hold one number in Ids and another as text in Ids1. The row for the towers uses
    // both, one for each kind of tower.
    const auto number = [&](int row) { return static_cast<int32_t>(tables.configurations.At(row).Ids); };
    const auto textNumber = [&](int row) {
        return static_cast<int32_t>(engine::ParseInt(tables.configurations.At(row).Ids1));
    };
    const int64_t now = TimeHelper::ClientNowSeconds();

    account.NickName = name;
    account.PlayerLevel = 1;
    account.Portrait = 1;
    account.SuiChong = 1;
    account.GuideStep = 1;
    account.LoginDays = 1;

    account.Money = 10000;
    account.Crystal = 200;
    account.Energy = 60;
    // Energy recovers from this moment on. Left at 0, it would count as decades of waiting and be
    // filled up at the first PassTime.
    account.EnergyTime = now;
    account.PlayerTech = textNumber(techPointsRow);

    account.PveMaxLevel = 11;
    account.WujinPataMaxLevel = 201;
    account.WujinShouhuMaxLevel = 301;
    account.BattleMoneyMaxLevel = 401;
    account.BattleSkillMaxLevel = 501;
    account.BattleExpMaxLevel = 601;
    account.BattleEquipMaxLevel = 701;
    account.CopyDiff = {0, 0, 0};
    account.CopyTimes = tables.GetCopyTimes();
    account.Towers = {number(towersRow), 0, 0, 0};
    account.HighTowers = {textNumber(towersRow), 0, 0, 0};
    account.ArenaCount = number(arenaAttemptsRow);
    account.BossCount = number(bossAttemptsRow);
    account.EndlessTowerBuff = tables.GetEndlessBuff();
    account.EndlessTowerCount = tables.GetEndlessResetCount();
    account.LastHookTime = now;

    account.CallSmallNums = account.CallBigNums = account.CallTotalNums = {0, 0, 0};
    account.PayFunds1 = account.PayFunds2 = account.PayFunds3 = {1, 0, 0, 0, 0, 0};
    // Days left, and whether today's gems were taken. With no days left, a passing day changes
    // nothing.
    account.PayMonthCard1 = account.PayMonthCard2 = {0, 0};
    // UnlockGifts needs four places and does nothing while the first is 0, so no gift of a first
    // purchase opens by itself before that.
    account.PayFirst1 = account.PayFirst2 = account.PayFirst3 = account.PaySupportGift = {0, 0, 0, 0};
    account.OrderDetails = account.OrderDetailsMonth = {0, 0, 0, 0, 0};
    account.OrderGiftDetails = {0, 0, 0, 0};
    account.ExchangeCode = account.PayCrystal = std::vector<int32_t>();
    account.PayLimitGift = std::vector<int64_t>();
    account.LimitGift = std::vector<LimitGiftData>();
    account.SevenTaskGifts = account.HookAwardStr = account.OrderTaskDetails = "";
    account.SevenTaskDetails = tables.InitSevenTaskDetails();
    // PassTime later lowers this end if it lies further ahead than a fresh one would.
    account.SevenTaskOutTime = tables.GetSevenTaskOutTime();
}

// What a player has from the start is saved without an id.
template <class... Records>
void Begin(PlayerRecords& player) {
    ((player.Change<Records>().Id = 0), ...);
}

}  // namespace

bool IsNameTooLong(std::string_view name) {
    // Counted in UTF-16 units: a Chinese character in common use is one, most emoji are two. Six
    // units pass, seven don't.
    constexpr size_t longest = 6;
    return engine::Utf16Length(name) > longest;
}

std::vector<int32_t> FirstHeroes() {
    const auto& tables = *GameCofigComponent::Inst;
    std::vector<int32_t> heroes;
    for (const config::King& king : tables.GetKingDatas()) {
        const auto deck = FirstDeck(king);
        heroes.insert(heroes.end(), deck.begin(), deck.end());
    }
    for (const InitItem& item : tables.GetInitItems()) {
        // The list mixes heroes and items. The items are left to CreateRole.
        if (item.ItemType == InitItemType::Hero) heroes.push_back(item.ItemId);
    }
    return heroes;
}

void CreateRole(PlayerRecords& player, const std::string& name, const std::vector<PlayerOneEventDataServer>& events) {
    // Login and Create take PlayerBaseInfo as the sign that a player exists, so from here on he
    // does.
    Begin<PlayerBaseInfo, PlayerOneEventInfo, PlayerHeroInfo, PlayerShopInfo, PlayerMailInfo>(player);
    FillAccount(player.Change<PlayerBaseInfo>(), name);
    CardData(player.Change<PlayerBaseInfo>());
    // No search for a hero he has already, unlike in Login: here a card named twice is meant to
    // come twice.
    for (int32_t hero : FirstHeroes()) AddHero(player, hero);
    for (const InitItem& item : GameCofigComponent::Inst->GetInitItems()) {
        if (item.ItemType == InitItemType::Item) AddItem(player, item.ItemId, item.ItemNum);
    }
    OpenShop(player);

    // The client's events go first and the standard ones fill the gaps. The other way round, the
    // standard ones would stand in the way of the client's.
    AddMissingOneEvents(player, events);
    AddMissingOneEvents(player, StartingOneEvents());
    const int64_t now = TimeHelper::ClientNowSeconds();
    // PassTime compares dates with this, so the day of creation isn't begun a second time and
    // LoginDays stays 1 until tomorrow. Text that isn't a time would count as yesterday.
    FindOneEvent(player, OneEvent::LastNewDay).EventStr = std::to_string(now);
    FindOneEvent(player, OneEvent::EnergyBought).Extend = static_cast<int32_t>(now);
    FindOneEvent(player, OneEvent::Arena).EventStr = std::to_string(now);
}

}  // namespace EModel
