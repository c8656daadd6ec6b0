/*
 * Keeps a timed chain of packs in the three numbers of PaySupportGift. PassSupportGifts starts the
 * chain and refreshes the seconds left. TakeGift judges by those stored seconds and not by a
 * clock, so PassSupportGifts has to run first.
 */
#include "server/shop/SupportGifts.h"

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "server/items/Bag.h"
#include "server/messages/Recharge.h"

namespace EModel {
namespace {

// What PlayerBaseInfo.PaySupportGift holds.
enum { Next, EndsAt, SecondsLeft };

constexpr int32_t fromStage = 13;
constexpr int64_t duration = 7 * 24 * 3600;
constexpr int forMoney = 1, forGems = 2;

G2C_GetSupportGiftAward TakeGift(const C2G_GetSupportGiftAward& request, PlayerRecords& player) {
    std::vector<int64_t>& chain = player.Change<PlayerBaseInfo>().PaySupportGift;
    const config::Zlpack* pack = GameCofigComponent::Inst->ZlpackDict.Find(request.Id);
    if (!pack || chain.size() <= SecondsLeft || chain[SecondsLeft] < 1) Refuse("活动已结束");
    // Takes the Ids to rise along the chain: with 5 next, 4 is sold out and 6 is still locked.
    if (request.Id != chain[Next]) Refuse(request.Id < chain[Next] ? "已经售罄" : "尚未解锁");
    if (pack->Type == forMoney) Refuse("该功能暂未开放");
    if (pack->Type == forGems) Pay(player, DecodeItem(pack->Money), "钻石不足");
    Grant(player, DecodeItem2(pack->Reward));
    chain[Next] = pack->Nextpack;
    return {.PaySupportGift = chain, .AwardStr = pack->Reward};
}

}  // namespace

int64_t& SupportGiftsEnd(PlayerBaseInfo& account) {
    std::vector<int64_t>& chain = account.PaySupportGift;
    // The resize fills up with zeros, and 0 at EndsAt is what marks a chain that has yet to begin.
    if (chain.size() <= SecondsLeft) chain.resize(SecondsLeft + 1);
    return chain[EndsAt];
}

void PassSupportGifts(PlayerBaseInfo& account, int64_t now) {
    std::vector<int64_t>& chain = account.PaySupportGift;
    int64_t& end = SupportGiftsEnd(account);
    const auto& packs = GameCofigComponent::Inst->ZlpackDict.All();
    if (end == 0) {
        if (packs.empty() || account.PveMaxLevel < fromStage) return;
        chain[Next] = packs.front().Id;
        end = now + duration;
    }
    // A clock that was wrong when it began must not make it last for ever.
    end = std::min(end, now + duration);
    // An end that has passed stays stored and is not set back to 0, so the chain does not begin
    // again.
    chain[SecondsLeft] = std::max<int64_t>(end - now, 0);
}

void AddSupportGiftHandlers(Handlers& handlers) {
    handlers.Add(TakeGift);
}

}  // namespace EModel
