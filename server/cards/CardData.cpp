/*
 * Creates, mends and looks up the card data inside a player's account, and adds experience to
 * kings and the card box. CardData is the way in for the other functions that take an account: it
 * makes the data on first use and brings its lists to the length that the code expects. AddKingExp
 * and AddBoxExp find their own table rows and share AddToLevel for the step itself.
 */
#include "server/cards/CardData.h"

#include <algorithm>

#include "config/rules/ItemTexts.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"

namespace EModel {
namespace {

constexpr int shopRefreshHoursRow = 4003;
constexpr int boxAdvertsRow = 4005;
constexpr int sweepAdvertsRow = 4008;
constexpr int cardBox = 1;
constexpr size_t cardTechs = 3;
constexpr int firstKing = 1;

// There is no next level after the last one at the last level.
void AddToLevel(int32_t& level, int32_t& exp, int32_t amount, int32_t need, const void* nextLevel) {
    // With 100 needed, 90 held and 25 added, the level goes up and 15 stay for the next one. The
    // addition is capped against overflow.
    exp = engine::AddCapped(exp, amount);
    if (exp < need) return;
    if (nextLevel) {
        exp -= need;
        level += 1;
    } else {
        // At the last level the experience stops at the full amount instead of growing on.
        exp = need;
    }
}

// Runs while the account has no card data yet, so nothing called from here may go through
// CardData, which would call this again without end.
ZodiRuvuData NewCardData() {
    const auto& tables = *GameCofigComponent::Inst;
    const auto number = [](const std::string& text) { return static_cast<int32_t>(engine::ParseInt(text)); };
    const auto& boxAdverts = tables.configurations.At(boxAdvertsRow);
    const auto& sweepAdverts = tables.configurations.At(sweepAdvertsRow);

    ZodiRuvuData data;
    data.BoxLevel = 1;
    data.CurKingType = firstKing;
    for (const config::King& king : tables.GetKingDatas())
        data.KingDatas.push_back({.KingType = king.Type, .CardGroup = FirstDeck(king)});
    data.BoxCallAdMaxFree1 = number(boxAdverts.Ids1);
    data.BoxCallAdMaxFree2 = number(boxAdverts.Ids2);
    data.ShopRefreshTime = NextShopRefresh();
    data.SweepMaxFree = number(sweepAdverts.Ids1);
    data.SweepAdMaxFree = number(sweepAdverts.Ids2);
    return data;
}

}  // namespace

// Both an empty column and "0" mean that the king starts without a deck.
std::vector<int32_t> FirstDeck(const config::King& king) {
    if (king.Card1.empty() || king.Card1 == "0") return {};
    return ConfigHelper::DecodeArray(king.Card1);
}

// The reference points into the account and lives no longer than it does. Callers may write
// through it.
ZodiRuvuData& CardData(PlayerBaseInfo& account) {
    if (!account.ZodiRuvuData) account.ZodiRuvuData = NewCardData();
    // A damaged or older save may lack some techs.
    auto& techs = account.ZodiRuvuData->TechLvs;
    // Taking the larger size means that the list can only grow; a plain resize would cut off
    // entries of a longer one.
    techs.resize(std::max(techs.size(), cardTechs));
    // One a stage; a newer version of the game may have more stages than the save.
    auto& awards = account.ZodiRuvuData->DungeonAward;
    awards.resize(std::max(awards.size(), static_cast<size_t>(GameCofigComponent::Inst->GetMigongTotalCount())));
    return *account.ZodiRuvuData;
}

// Puts the first deck's card of the same place where a saved card no longer has a row in the
// table. Other cards stay as the player arranged them.
void MendDecks(PlayerBaseInfo& account) {
    const auto& tables = *GameCofigComponent::Inst;
    for (const config::King& row : tables.GetKingDatas()) {
        KingData* const king = FindKingData(account, row.Type);
        if (!king) continue;
        const auto first = FirstDeck(row);
        // The two decks may differ in length, so the loop stops at the end of the shorter.
        for (size_t i = 0; i < std::min(first.size(), king->CardGroup.size()); ++i) {
            if (!tables.GetCardShowData(king->CardGroup[i])) king->CardGroup[i] = first[i];
        }
    }
    int32_t& king = CardData(account).CurKingType;
    // The chosen king needs both a table row and saved data; otherwise AddKingExp would find no
    // level and add nothing.
    if (!tables.GetKingData(king) || !FindKingData(account, king)) king = firstKing;
}

int64_t NextShopRefresh() {
    const auto hours = static_cast<int64_t>(GameCofigComponent::Inst->configurations.At(shopRefreshHoursRow).Ids);
    // The column is in hours and the clock in seconds: 8 hours make 28800.
    return TimeHelper::ClientNowSeconds() + hours * 3600;
}

// Null if the save has no such king. The pointer goes into the list itself, so it mustn't be kept
// across a change of KingDatas.
KingData* FindKingData(PlayerBaseInfo& account, int32_t kingType) {
    auto& kings = CardData(account).KingDatas;
    const auto found = std::ranges::find(kings, kingType, &KingData::KingType);
    return found == kings.end() ? nullptr : &*found;
}

void AddKingExp(PlayerBaseInfo& account, int32_t amount) {
    const auto& tables = *GameCofigComponent::Inst;
    KingData* king = FindKingData(account, CardData(account).CurKingType);
    const config::KingLv* level = king ? tables.GetKingLvData(king->KingLevel) : nullptr;
    // Without a current king or a row for his level the experience is dropped.
    if (!level) return;
    AddToLevel(king->KingLevel, king->KingExp, amount, level->Exp, tables.GetKingLvData(king->KingLevel + 1));
}

void AddBoxExp(PlayerBaseInfo& account, int32_t amount) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& data = CardData(account);
    const config::GachaPool* level = tables.GetGachaPoolData(cardBox, data.BoxLevel);
    if (!level) return;
    // The row of the next level is passed only to tell whether there is one; the experience needed
    // is that of the present level.
    AddToLevel(data.BoxLevel, data.BoxExp, amount, level->Exp, tables.GetGachaPoolData(cardBox, data.BoxLevel + 1));
}

}  // namespace EModel
