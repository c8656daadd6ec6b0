/*
 * Requests to enchant, lock or raise a piece of equipment end here, and each changes the piece in
 * place, inside the player's bag. PieceToChange finds it and RowOf its row in the item table.
 * Where something costs, the order is to check, to pay and then to change, so a refused price
 * leaves the piece as it was. The smithy's payment stands apart from this and touches no piece.
 */
#include "server/items/EquipmentHandlers.h"

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/items/Bag.h"
#include "server/messages/Item.h"
#include "server/tasks/Deeds.h"

namespace EModel {
namespace {

constexpr int32_t forging = 1009;
constexpr int32_t reforging = 1010;  // a price for each property

// Refuse doesn't return, so what follows can rely on the piece. The result refers to the bag's own
// record: writing to it is all the saving that the handlers do.
EquipItem& PieceToChange(PlayerRecords& player, int64_t uniqueId) {
    ItemEntity* item = FindItem(player, uniqueId);
    if (!item) Refuse("装备不存在");
    if (!item->Equip) Refuse("该物品不是装备");
    return *item->Equip;
}

// Call it after PieceToChange with the same id: it uses what FindItem returns without asking
// whether there is any.
const config::Item& RowOf(PlayerRecords& player, int64_t uniqueId) {
    const config::Item* row = GameCofigComponent::Inst->GetItemDataDictByID(FindItem(player, uniqueId)->ItemId);
    if (!row) Refuse("配置不存在");
    return *row;
}

// ---- Enchanting

// The first enchantment holds at once. A later one waits until the player takes it or leaves it.
G2C_EquipEnc Enchant(const C2G_EquipEnc& request, PlayerRecords& player) {
    constexpr int32_t lastKind = 3;
    const auto& tables = *GameCofigComponent::Inst;
    auto& piece = PieceToChange(player, request.EquipId);
    const config::Item& row = RowOf(player, request.EquipId);
    if (request.EncType < 1 || request.EncType > lastKind) Refuse("参数错误");

    // Keeping the kind takes an enchantment to keep. Without one the request counts as an ordinary
    // roll at the ordinary price.
    const bool sameKind = request.LockType == 1 && !piece.EncInfo.empty();
    const config::EquipEnchant& enchant = sameKind ? tables.GetEquipEnchantByLock(request.EncType, piece.EncInfo)
                                                   : tables.GetEquipEnchant(request.EncType);
    // Joined by "|", both costs become one list for one payment: "5:2" and "7:1" give "5:2|7:1".
    Pay(player, DecodeItem(sameKind ? enchant.Consume + "|" + enchant.Econsume : enchant.Consume), "物品不足");

    // Chosen before the roll is written, as writing it would change the answer. A new roll
    // replaces one that still waits.
    std::string& roll = piece.EncInfo.empty() ? piece.EncInfo : piece.EncTempInfo;
    roll = tables.GetEquipNewRand(enchant, request.EncType, row.Type2);
    NoteDeed(player, Deed::EquipmentRaised);
    return {.EncInfo = piece.EncInfo, .EncTempInfo = piece.EncTempInfo};
}

G2C_EquipEncOpt ChooseEnchantment(const C2G_EquipEncOpt& request, PlayerRecords& player) {
    constexpr int takeNew = 1;
    auto& piece = PieceToChange(player, request.EquipId);
    // Taking without a waiting roll keeps the old enchantment instead of erasing it. Whatever the
    // choice, nothing waits afterwards.
    if (request.EncOptType == takeNew && !piece.EncTempInfo.empty()) piece.EncInfo = piece.EncTempInfo;
    piece.EncTempInfo.clear();
    return {.EncInfo = piece.EncInfo, .EncTempInfo = piece.EncTempInfo};
}

G2C_EquipLock SwitchLock(const C2G_EquipLock& request, PlayerRecords& player) {
    auto& piece = PieceToChange(player, request.EquipId);
    // SellItems refuses a piece whose lock isn't 0.
    piece.Lock = piece.Lock == 1 ? 0 : 1;
    return {};
}

// ---- Levels, which are earned with experience or bought outright

// The piece's way to the next level.
const config::EquipLv& NextStep(PlayerRecords& player, int64_t uniqueId) {
    // This comes first because it also proves that the piece exists, which RowOf needs.
    const int32_t level = PieceToChange(player, uniqueId).Level;
    const config::EquipLv* step = GameCofigComponent::Inst->GetEquipLvCfg(level, RowOf(player, uniqueId).Quality);
    if (!step || level >= step->LvMax) Refuse("已经满级");
    return *step;
}

// Gold that the piece asks for each item it takes.
int32_t GoldForEach(const config::Item& piece) {
    const config::EquipAdd* growth =
        GameCofigComponent::Inst->GetEquipAddByQualityAndType(piece.Quality, piece.Type2, piece.Type3);
    if (!growth) Refuse("配置不存在");
    return growth->Coldcast;
}

// The player says which items he gives and how many; the tables say what that brings and costs. Gold that he has agreed
// to beyond that is taken as he says.
G2C_EquipLvlup RaiseLevel(const C2G_EquipLvlup& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& piece = PieceToChange(player, request.EquipId);
    const config::Item& row = RowOf(player, request.EquipId);
    // A pointer, since the loop below moves it on from level to level. NextStep refuses a piece at
    // its highest level before anything is paid.
    const config::EquipLv* step = &NextStep(player, request.EquipId);
    const config::Item* material = tables.GetItemDataDictByID(request.CostItemId);
    if (!material) Refuse("物品配置不存在");
    // The item's effect is read as the experience that one of it brings. In 64 bits, so that the
    // product with the count is too.
    const int64_t each = engine::ParseInt(material->Effect);
    if (each < 1) Refuse("该物品不能用来强化装备");
    CheckCount(request.CostItemNum);
    const auto gold = Times({{Currency::Gold, GoldForEach(row)}}, request.CostItemNum).front();
    Pay(player, {{request.CostItemId, request.CostItemNum}}, "物品不足");
    // The request can raise the price but not lower it: with 300 due, an offer of 200 pays 300 and
    // one of 500 pays 500.
    Pay(player, {{Currency::Gold, std::max(gold.second, request.CostGoldNum)}}, "金币不足");

    int64_t experience = piece.Exp + each * request.CostItemNum;
    // One payment can bring several levels. With 230 experience and steps of 100 and 120, the
    // first leaves 130, the second 10, and the piece is two levels higher.
    while (step && piece.Level < step->LvMax && experience >= step->Exp) {
        experience -= step->Exp;
        piece.Level += 1;
        step = tables.GetEquipLvCfg(piece.Level, row.Quality);
    }
    // At the highest level, or without a row for the next step, the rest is dropped. Otherwise it
    // is less than the step asks.
    piece.Exp = step && piece.Level < step->LvMax ? static_cast<int32_t>(experience) : 0;
    NoteDeed(player, Deed::EquipmentRaised);
    return {.ResultLvl = piece.Level, .ResultExp = piece.Exp};
}

G2C_EquipStarUp BuyLevel(const C2G_EquipStarUp& request, PlayerRecords& player) {
    auto& piece = PieceToChange(player, request.EquipId);
    Pay(player, DecodeItem(NextStep(player, request.EquipId).StarCast), "物品不足");

    piece.Level += 1;
    piece.Exp = 0;
    return {.ResultLvl = piece.Level, .ResultExp = piece.Exp};
}

}  // namespace

// Forging is paid for once, whatever times says, so the count is checked for reforging alone.
void PayForging(PlayerRecords& player, int32_t setting, int32_t times) {
    if (setting != forging && setting != reforging) Refuse("数据错误");
    if (setting == reforging) CheckCount(times);
    // Gold comes first, then diamonds: "500|20" for three properties makes 1500 gold and 60
    // diamonds. A missing number throws.
    const auto price = engine::ParseInts(GameCofigComponent::Inst->GetGlobalByID(setting).Value2, '|');
    const ItemCounts once = {{Currency::Gold, price.at(0)}, {Currency::Diamonds, price.at(1)}};
    PayMoney(player, Times(once, setting == reforging ? times : 1));
}

void AddEquipmentHandlers(Handlers& handlers) {
    handlers.Add(Enchant);
    handlers.Add(ChooseEnchantment);
    handlers.Add(SwitchLock);
    handlers.Add(RaiseLevel);
    handlers.Add(BuyLevel);
}

}  // namespace EModel
