/*
 * Counts, adds and takes away what a player holds, with the same item ids for currencies and for
 * things in the bag. An id that FindCurrency knows belongs to the account; the rest are entries in
 * the bag. Bad counts and missing goods end in Refuse, while adding an id that the tables don't
 * know throws. Pointers to entries hold only until the bag grows.
 */
#include "server/items/Bag.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>
#include <stdexcept>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "server/items/NewItem.h"
#include "server/session/Handlers.h"

namespace EModel {
namespace {

ItemEntity* Find(PlayerRecords& player, auto key, auto value) {
    auto& items = player.Change<PlayerItemInfo>().Items;
    const auto found = std::ranges::find(items, value, key);
    return found == items.end() ? nullptr : &*found;
}

void Take(ItemEntity* item, int32_t count, const std::string& refusal) {
    // A negative count would add to the stack.
    if (count < 0) Refuse("数量错误");
    // A missing entry is refused even for a count of 0.
    if (!item || item->ItemNum < count) Refuse(refusal);
    // A stack that is used up stays in the bag with ItemNum 0.
    item->ItemNum -= count;
}

// Currencies; false for what belongs in the bag.
bool AddToAccount(PlayerRecords& player, int32_t itemId, int32_t count) {
    if (count < 0) Refuse("数量错误");
    auto& account = player.Change<PlayerBaseInfo>();
    int32_t* const currency = FindCurrency(account, itemId);
    if (!currency) return false;
    if (itemId == Currency::Experience) {
        AddExperience(account, count);
    } else {
        *currency = engine::AddCapped(*currency, count);
    }
    return true;
}

const config::Item& RowOf(const PlayerItemInfo& bag, int32_t itemId, int32_t count) {
    const config::Item* row = GameCofigComponent::Inst->GetItemDataDictByID(itemId);
    if (!row)
        throw std::runtime_error(fmt::format("物品配置不存在 player({}) id:{} num:{}", bag.PlayerId, itemId, count));
    return *row;
}

}  // namespace

void CheckCount(int32_t count, int32_t most) {
    if (count < 1 || count > most) Refuse("数量错误");
}

ItemCounts Times(ItemCounts items, int32_t times) {
    for (auto& [id, count] : items) {
        // Widened before multiplying, so that the limit can be tested: 50000 times 50000 is
        // 2500000000, above 2147483647, and is refused.
        const int64_t total = int64_t{count} * times;
        if (total < 0 || total > std::numeric_limits<int32_t>::max()) Refuse("数量错误");
        count = static_cast<int32_t>(total);
    }
    return items;
}

int32_t CountOf(PlayerRecords& player, int32_t itemId) {
    // Experience can be gained but not spent, so it counts as nothing held.
    if (itemId == Currency::Experience) return 0;
    if (const int32_t* currency = FindCurrency(player.Change<PlayerBaseInfo>(), itemId)) return *currency;
    const ItemEntity* item = FindItemOfKind(player, itemId);
    return item ? item->ItemNum : 0;
}

bool CanPay(PlayerRecords& player, const ItemCounts& cost) {
    return std::ranges::all_of(cost, [&](const auto& item) { return CountOf(player, item.first) >= item.second; });
}

void Pay(PlayerRecords& player, const ItemCounts& cost, const std::string& refusal) {
    for (const auto& [id, count] : cost) {
        auto& account = player.Change<PlayerBaseInfo>();
        int32_t* currency = FindCurrency(account, id);
        if (!currency) {
            Take(FindItemOfKind(player, id), count, refusal);
            continue;
        }
        if (count < 0) Refuse("数量错误");
        // Asks CountOf and not the currency itself, so that experience, which counts as 0, cannot
        // be used to pay.
        if (CountOf(player, id) < count) Refuse(refusal);
        *currency -= count;
    }
}

void PayMoney(PlayerRecords& player, const ItemCounts& cost) {
    constexpr const char* refusal = "货币不足";
    // Checked beforehand so that a lack of money is answered with its own error code, which the
    // refusals inside Pay do not give.
    if (!CanPay(player, cost)) Refuse(refusal, ErrorCode::ERR_GoldNotEnough);
    Pay(player, cost, refusal);
}

void PayFrom(PlayerRecords& player, int64_t uniqueId, int32_t count, const std::string& refusal) {
    Take(FindItem(player, uniqueId), count, refusal);
}

void Grant(PlayerRecords& player, const ItemCounts& reward) {
    for (const auto& [id, count] : reward) AddItem(player, id, count);
}

ItemEntity* AddItem(PlayerRecords& player, int32_t itemId, int32_t count) {
    if (AddToAccount(player, itemId, count)) return nullptr;
    auto& bag = player.Change<PlayerItemInfo>();
    const config::Item& row = RowOf(bag, itemId, count);

    // With Overlap above 0, new goods join the entry of their kind; otherwise each piece gets its
    // own, so a count of 3 makes three entries.
    if (row.Overlap > 0) {
        ItemEntity* stack = FindItemOfKind(player, itemId);
        if (!stack) stack = &bag.Items.emplace_back(NewItem(row));
        stack->ItemNum = engine::AddCapped(stack->ItemNum, count);
        return stack;
    }

    if (count < 1) Refuse("数量错误");
    for (int32_t i = 0; i < count; ++i) {
        ItemEntity& piece = bag.Items.emplace_back(NewItem(row));
        piece.ItemNum = 1;
    }
    return &bag.Items.back();
}

ItemEntity* AddItem(PlayerRecords& player, ItemEntity item) {
    if (AddToAccount(player, item.ItemId, item.ItemNum)) return nullptr;
    auto& bag = player.Change<PlayerItemInfo>();
    const bool stacks = RowOf(bag, item.ItemId, item.ItemNum).Overlap > 0;
    ItemEntity* const stack = stacks ? FindItemOfKind(player, item.ItemId) : nullptr;
    // An item that doesn't stack, or the first of its kind, goes in whole with its own id.
    // Otherwise only its number is added to the stack, which keeps the id it had.
    if (!stack) return &bag.Items.emplace_back(std::move(item));
    stack->ItemNum = engine::AddCapped(stack->ItemNum, item.ItemNum);
    return stack;
}

ItemEntity* FindItem(PlayerRecords& player, int64_t uniqueId) {
    return Find(player, &ItemEntity::Id, uniqueId);
}

// Gives the first entry of the kind; of things that don't stack there may be more.
ItemEntity* FindItemOfKind(PlayerRecords& player, int32_t itemId) {
    return Find(player, &ItemEntity::ItemId, itemId);
}

}  // namespace EModel
