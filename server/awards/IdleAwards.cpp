/*
 * Turns the time since the last call into gold and items that wait in the card data until they are
 * collected. CalcHookAward adds the seconds passed to three counters, takes whole periods out of
 * two of them and passes the yield to AddAwardStr. CollectIdleAwards runs that calculation first,
 * then moves what waits into the bag.
 */
#include "server/awards/IdleAwards.h"

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/cards/CardData.h"
#include "server/items/Bag.h"
#include "server/messages/Player.h"

namespace EModel {
namespace {

constexpr int idleAwardRow = 4004;

// How many whole periods have gathered; the rest stays for the next time.
int32_t TakePeriods(int32_t& seconds, int32_t minutes) {
    // With periods of 1 minute, 200 seconds give 3 and leave 20. minutes must be above 0, as it is
    // divided by.
    const int32_t periods = seconds / (minutes * 60);
    seconds %= minutes * 60;
    return periods;
}

G2C_GetHookAward CollectIdleAwards(const C2G_GetHookAward&, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    // Brings the awards up to this moment; without it the time since the last calculation would be
    // missing from what is handed out.
    CalcHookAward(account);
    auto& awards = CardData(account).HookAwards;
    for (const CallItem& award : awards) AddItem(player, award.ItemId, award.ItemNum);
    awards.clear();
    // Only the displayed time starts over. The two left-over counters keep their seconds, so a
    // period already begun isn't lost by collecting.
    account.HookTime = 0;
    // Tells what waits now, a time of 0 and an empty list, not what was just collected.
    return {.HookTime = account.HookTime, .HookAward = awards};
}

}  // namespace

void AddAwardStr(PlayerBaseInfo& account, const std::vector<CallItem>& items) {
    auto& awards = CardData(account).HookAwards;
    for (const CallItem& item : items) {
        // Keeps one entry for each item id: 5 waiting and 3 more become one entry of 8. The sum is
        // capped so that it can't overflow.
        const auto known = std::ranges::find(awards, item.ItemId, &CallItem::ItemId);
        if (known == awards.end()) {
            awards.push_back({.ItemId = item.ItemId, .ItemNum = item.ItemNum});
        } else {
            known->ItemNum = engine::AddCapped(known->ItemNum, item.ItemNum);
        }
    }
}

void CalcHookAward(PlayerBaseInfo& account) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& data = CardData(account);

    // A time that is still to come was saved before the device's clock was set back.
    const int64_t now = TimeHelper::ClientNowSeconds();
    // A LastHookTime of 0 means that no calculation was made before, so the first call only starts
    // the clock.
    const int64_t elapsed = account.LastHookTime > 0 ? std::max<int64_t>(now - account.LastHookTime, 0) : 0;
    // Moved on before the returns below, so that no second is counted twice. A stage without
    // usable rewards still lets the counters grow.
    account.LastHookTime = now;
    for (int32_t* time : {&account.HookTime, &data.LeftHookTime1, &data.LeftHookTime2})
        *time = engine::AddCapped(*time, elapsed);

    const config::Migong* stage = tables.GetMigongDataById(account.PveMaxLevel);
    if (!stage) return;
    const auto rewards = engine::Split(stage->BossReward, '#');
    // The text needs exactly four parts, though only the first, with the gold, is read here; the
    // items come from the stage's pool.
    if (rewards.size() != 4) return;

    // "minutes:percent of the stage's gold|minutes:draws of its items"
    const auto rules = engine::Split(tables.configurations.At(idleAwardRow).Ids1, '|');
    const auto goldRule = engine::ParseInts(rules.at(0), ':');
    const auto itemRule = engine::ParseInts(rules.at(1), ':');

    if (const int32_t periods = TakePeriods(data.LeftHookTime1, goldRule.at(0))) {
        int64_t gold = 0;
        for (const auto& [id, count] : ConfigHelper::DecodeItem2(rewards[0])) {
            // The percentage is rounded up: 150 gold at 5 percent is 7.5, and (750 + 99) / 100
            // gives 8. The 64 bits leave room for the product.
            if (id == Currency::Gold) gold = (int64_t{count} * goldRule.at(1) + 99) / 100;
        }
        // The product is 64 bits wide, and adding it to 0 with a cap fits it into the item count.
        AddAwardStr(account, {{.ItemId = Currency::Gold, .ItemNum = engine::AddCapped(0, periods * gold)}});
    }

    if (TakePeriods(data.LeftHookTime2, itemRule.at(0)) == 0) return;
    for (int32_t draw = 0; draw < itemRule.at(1); ++draw) {
        for (const DropItem& drop : GameCofigComponent::DropZodiRuvuItems(stage->Pool))
            AddAwardStr(account, {{.ItemId = drop.ItemId, .ItemNum = drop.ItemNum}});
    }
}

void AddIdleAwardHandlers(Handlers& handlers) {
    handlers.Add(CollectIdleAwards);
}

}  // namespace EModel
