/*
 * Answers a request to draw cards. Summon checks the count and the pool, then takes a free draw or
 * the payment, and only after that draws card by card. Draw moves the box's count of draws since
 * the last rare card, which KeepPromises may then raise if the box level has changed. The changes
 * go straight into the account's record through references.
 */
#include "server/summon/SummonHandlers.h"

#include <algorithm>

#include "config/rules/RareDraws.h"
#include "config/rules/SummonPrice.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "server/cards/CardData.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/messages/Hero.h"
#include "server/tasks/Deeds.h"

namespace EModel {
namespace {

constexpr int normalBox = 1;
constexpr int advancedBox = 2;

constexpr int mostDrawsAtOnce = 10;
constexpr int rareCard = 2;

// So many a day, each for watching an advert.
void UseFreeDraw(ZodiRuvuData& data, int32_t box) {
    if (box != normalBox && box != advancedBox) Refuse("次数不足");
    int32_t& used = box == normalBox ? data.BoxCallAdFree1 : data.BoxCallAdFree2;
    const int32_t most = box == normalBox ? data.BoxCallAdMaxFree1 : data.BoxCallAdMaxFree2;
    if (used >= most) Refuse("次数不足");
    used += 1;
    data.TotalAdCount += 1;
}

void PayDraws(PlayerRecords& player, int32_t box, int32_t count, const config::configuration& prices) {
    const int32_t ticket = config::SummonTicket(prices);
    // The price depends on the tickets he holds and comes back in two parts, tickets and diamonds.
    const auto price =
        config::PriceOfSummons(static_cast<config::CallType>(box), prices, count, CountOf(player, ticket));
    if (price.tickets > 0) Pay(player, {{ticket, price.tickets}}, "道具不足");
    Pay(player, {{Currency::Diamonds, price.diamonds}}, "钻石不足");
}

CallItem Draw(PlayerRecords& player, const config::GachaPool& pool, int32_t& drawsSinceRare) {
    // Worked out before the count moves. A guaranteed draw sets the count back to 0 whatever its
    // card is; otherwise an ordinary card takes it from 4 to 5.
    const bool guaranteed = config::DrawsUntilRare(pool, drawsSinceRare) == 1;
    const DropItem card = GameCofigComponent::GetGachaPoolDrop(pool, drawsSinceRare);
    drawsSinceRare = guaranteed || card.ResetType == rareCard ? 0 : drawsSinceRare + 1;

    CallItem drawn{.ItemType = 1, .ItemQuality = card.ResetType, .CardId = card.ItemId};
    if (!AddHero(player, card.ItemId)) {
        // Where AddHero returns false, the answer names the first entry of the card's Synthesis
        // instead of a hero, so that list must not be empty.
        const auto instead = DecodeItem(GameCofigComponent::Inst->CardShowDict.At(card.ItemId).Synthesis).front();
        drawn.ItemType = 2;
        drawn.ItemId = instead.first;
        drawn.ItemNum = instead.second;
    }
    return drawn;
}

// A higher level may have him wait longer for a rare card. That begins after the one he was promised; where he has it by
// now, it has begun.
void KeepPromises(ZodiRuvuData& data, int32_t levelBefore, const int32_t* kept) {
    const auto& tables = *GameCofigComponent::Inst;
    for (const auto& [box, drawsSinceRare] :
         {std::pair{normalBox, &data.BoxCallCount1}, {advancedBox, &data.BoxCallCount2}}) {
        const config::GachaPool* const before = tables.GetGachaPoolData(box, levelBefore);
        const config::GachaPool* const now = tables.GetGachaPoolData(box, data.BoxLevel);
        // Raising the count by as much as Num grew keeps the distance: with Num going from 50 to
        // 60, a count of 45 becomes 55, still 5 short. A smaller Num changes nothing.
        if (before && now && drawsSinceRare != kept) *drawsSinceRare += std::max(now->Num - before->Num, 0);
    }
}

G2C_CallHero Summon(const C2G_CallHero& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& account = player.Change<PlayerBaseInfo>();
    auto& data = CardData(account);
    const bool free = request.IsFree == 1;
    const int32_t count = free ? 1 : request.CallNum;
    CheckCount(count, mostDrawsAtOnce);
    // One pool serves the whole request, even if AddBoxExp changes the level between two draws.
    const config::GachaPool* pool = tables.GetGachaPoolData(request.TypeId, data.BoxLevel);
    if (!pool) Refuse("配置不存在");

    const auto& prices =
        tables.configurations.At(config::SummonPriceRow(static_cast<config::CallType>(request.TypeId)));
    if (free) {
        UseFreeDraw(data, request.TypeId);
    } else {
        PayDraws(player, request.TypeId, count, prices);
    }

    G2C_CallHero answer{.TypeId = request.TypeId, .CallNum = count};
    // Has to be read before the loop, as KeepPromises compares it with the level afterwards.
    const int32_t level = data.BoxLevel;
    int32_t& drawsSinceRare = request.TypeId == normalBox ? data.BoxCallCount1 : data.BoxCallCount2;
    for (int32_t i = 0; i < count; ++i) {
        answer.Items.push_back(Draw(player, *pool, drawsSinceRare));
        AddBoxExp(account, static_cast<int32_t>(prices.Ids));
    }
    // Without a rare card the count grows by count and can't end below it. Starting at 3, ten
    // draws end at 13, but at 6 when the fourth was rare.
    const bool drewRare = drawsSinceRare < count;
    KeepPromises(data, level, drewRare ? &drawsSinceRare : nullptr);
    auto& totals = account.CallTotalNums;
    // Types count from 1, so type 2 needs two entries. The list only grows, and does so before the
    // reference is taken, since growing may move its entries.
    totals.resize(std::max(totals.size(), static_cast<size_t>(request.TypeId)));
    int32_t& total = totals[static_cast<size_t>(request.TypeId - 1)];
    total = engine::AddCapped(total, count);
    NoteDeed(player, Deed::Summon, countOfASummon);
    // Copied last, so that the client sees the counts and the level after all draws.
    answer.Data = data;
    return answer;
}

}  // namespace

void AddSummonHandlers(Handlers& handlers) {
    handlers.Add(Summon);
}

}  // namespace EModel
