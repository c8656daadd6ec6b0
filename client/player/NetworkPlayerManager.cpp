/*
 * Holds the client's copy of the player's records and keeps it in step with the server. Each frame
 * TakeNews collects what the session has changed and replaces the matching lists; the Update
 * functions also store records handed to them directly, and many send a UI message so that screens
 * can follow. Lookups mostly return pointers or references into these records, to be used at once
 * and not kept over an update. Opening hours are judged by the server's clock, carried on by the
 * time since the game started.
 */
#include "client/player/NetworkPlayerManager.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "client/core/Main.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/login/Telemetry.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "engine/time/Clock.h"
#include "framework/TimeHelper.h"
#include "server/session/SessionComponent.h"

namespace RQFramework {
namespace {

using EModel::PlayerHeroData;
using EModel::PlayerItemData;

const PlayerHeroData noHero;

// A count of 0 or less takes the item out of the bag.
void Store(Records<&PlayerItemData::Id>& items, const PlayerItemData& item) {
    if (item.ItemNum > 0)
        items.Put(item);
    else
        items.Remove(item.Id);
}

}  // namespace

NetworkPlayerManager& NetworkPlayerManager::Instance() {
    static engine::Ref<NetworkPlayerManager> instance;
    // Made at the first call, on the owner of Main, and made again should the reference have
    // become empty.
    if (!instance) instance = Main::Instance().Owner().Add<NetworkPlayerManager>();
    return *instance;
}

void NetworkPlayerManager::UpdatePlayerBaseData(const EModel::PlayerBaseData& account) {
    // An account may come without these cards. The old ones are set aside before the copy
    // overwrites them, and put back only when the new account has none.
    auto cards = std::exchange(PlayerBaseData.ZodiRuvuData, {});
    PlayerBaseData = account;
    if (!PlayerBaseData.ZodiRuvuData) PlayerBaseData.ZodiRuvuData = std::move(cards);
    Notify(UINotifEnum::UPDATE_MAIN_RES);
    Notify(UINotifEnum::REFRESH_CALL_PANEL);
    EModel::Telemetry::Push();
}

void NetworkPlayerManager::UpdateZodiRuvuData(const std::optional<EModel::ZodiRuvuData>& cards) {
    if (cards) PlayerBaseData.ZodiRuvuData = cards;
}

const EModel::KingData* NetworkPlayerManager::GetKingData(int kingType) const {
    if (!PlayerBaseData.ZodiRuvuData) return nullptr;
    const auto& kings = PlayerBaseData.ZodiRuvuData->KingDatas;
    const auto found = std::ranges::find(kings, kingType, &EModel::KingData::KingType);
    return found == kings.end() ? nullptr : &*found;
}

void NetworkPlayerManager::ShowPlayerLevelUPByAward() {
    // ToldPlayerLevel moves along in the same step, so a second call says nothing. From 3 to 5
    // there is one panel with both numbers.
    const int level = PlayerBaseData.PlayerLevel, before = std::exchange(ToldPlayerLevel, level);
    if (before < level) Notify(UINotifEnum::OPEN_LEVELUP_PANEL, LevelUpInfo{before, level});
}

void NetworkPlayerManager::SetServerTime(int64_t now) {
    // Told 1000000 at 40 seconds after the start, this keeps 999960; at 100 seconds NowServerTime
    // gives 1000060.
    serverStart_ = now - static_cast<int64_t>(engine::SecondsSinceStart());
}

int64_t NetworkPlayerManager::NowServerTime() const {
    return serverStart_ + static_cast<int64_t>(engine::SecondsSinceStart());
}

bool NetworkPlayerManager::CheckServerTime(std::string_view openingHours) const {
    if (openingHours == "0") return true;
    const int64_t now = NowServerTime();
    const auto today = EModel::TimeHelper::DateOf(now);
    const auto secondOfDay = [](std::string_view time) {
        const auto parts = engine::ParseInts(time, ':');
        // 10:0:0 gives 36000 and 12:30:0 gives 45000.
        return (parts.at(0) * 60 + parts.at(1)) * 60 + parts.at(2);
    };
    return std::ranges::any_of(engine::Split(openingHours, '|'), [&](std::string_view window) {
        const auto parts = engine::Split(window, ',');
        const auto time = now - EModel::TimeHelper::GetTicks(today);
        // Sunday is 0. Both ends belong to the window, and it can't run past midnight: that takes
        // a second window for the next day.
        return engine::ParseInt(parts.at(0)) == std::chrono::weekday(today).c_encoding() &&
               time >= secondOfDay(parts.at(1)) && time <= secondOfDay(parts.at(2));
    });
}

void NetworkPlayerManager::UpdatePlayerItemData(const PlayerItemData& item) {
    Store(PlayerItemDic, item);
    Notify(UINotifEnum::UPDATE_PLAYER_ITEM_DATA, int64_t{item.Id});
}

void NetworkPlayerManager::UpdatePlayerItemData(const std::vector<PlayerItemData>& items) {
    for (const auto& item : items) Store(PlayerItemDic, item);
    // One message without an id for the whole batch.
    Notify(UINotifEnum::UPDATE_PLAYER_ITEM_DATA);
}

const PlayerItemData* NetworkPlayerManager::GetPlayerItemDataById(int itemId) const {
    // Searches by the kind of item, not by the piece's own Id, and gives the first of several.
    const auto found = std::ranges::find(PlayerItemDic, itemId, &PlayerItemData::Itemid);
    return found == PlayerItemDic.end() ? nullptr : &*found;
}

EModel::PlayerBuduiData NetworkPlayerManager::GeBuduiDataById(int troopId) const {
    // A troop without a record counts as level 1, with the other fields at their defaults.
    const auto* troop = PlayerBuduiDic.Find(troopId);
    return troop ? *troop : EModel::PlayerBuduiData{.BuduiLevel = 1};
}

void NetworkPlayerManager::SetChangerPlayerSkillBookDataDict(const std::vector<EModel::PlayerSkillData>& books) {
    for (auto book : books) {
        // A level above what the table has is cut down, 12 to 10 where there are 10 levels. A
        // skill that the table doesn't know is kept as it came.
        if (const auto* levels = ConfigManager::Instance().GetSkillIDList(book.SkillId))
            book.Level = std::min(book.Level, static_cast<int32_t>(levels->size()));
        playerSkillBookDataDict.Put(book);
    }
}

void NetworkPlayerManager::UpdatePlayerSoldierTechList(std::vector<EModel::PlayerSoldierTech> techs) {
    PlayerSodierTechDic.Assign(std::move(techs));
    Notify(UINotifEnum::REFRESH_SOLDIER_TECH_PANEL);
}

void NetworkPlayerManager::UpdateOneSoldierTech(const EModel::PlayerSoldierTech& tech) {
    PlayerSodierTechDic.Put(tech);
    Notify(UINotifEnum::SOLDIER_TECH_LEVEL_UP, EModel::PlayerSoldierTech(tech));
}

bool NetworkPlayerManager::IsKnown(int heroId) {
    const auto& tables = ConfigManager::Instance();
    return tables.GetCreature(heroId) || tables.CardShowDict.Find(heroId);
}

const PlayerHeroData& NetworkPlayerManager::GetPlayerHeroDataByID(int heroId) const {
    const PlayerHeroData* hero = PlayerHeroDic.Find(heroId);
    return hero ? *hero : noHero;
}

const PlayerHeroData& NetworkPlayerManager::GetPlayerHeroPreDataByID(int heroId) const {
    const PlayerHeroData* hero = PlayerHeroPreDic.Find(heroId);
    return hero ? *hero : noHero;
}

const PlayerHeroData& NetworkPlayerManager::GetPlayerHeroDataByID2(int heroId) const {
    const PlayerHeroData* hero = PlayerHeroDic.Find(heroId);
    return hero ? *hero : GetPlayerHeroPreDataByID(heroId);
}

void NetworkPlayerManager::UpdateAllFormationData(const std::vector<EModel::PlayerFormationData>& formations) {
    // Line-ups missing from the new list are forgotten.
    playerFormationDic.clear();
    for (const auto& formation : formations) {
        playerFormationDic[EModel::FormationType(formation.FormationId)] = formation.FormationStr;
    }
}

void NetworkPlayerManager::UpdatePlayerFormationData(EModel::FormationType type, const std::vector<int>& heroIds) {
    auto& text = playerFormationDic[type];
    text.clear();
    // The last id gets its bar too: 7 and 12 become "7|12|".
    for (const int hero : heroIds) text += fmt::format("{}|", hero);
}

void NetworkPlayerManager::UpdatePlayerHeroData(const PlayerHeroData& hero) {
    if (!PlayerHeroDic.Find(hero.HeroId)) return;
    PlayerHeroDic.Put(hero);
    Notify(UINotifEnum::UPDATE_PLAYER_HERO_DATA, int{hero.HeroId});
}

void NetworkPlayerManager::UpdatePlayerAllItemData(std::vector<PlayerItemData> items) {
    PlayerItemDic.Assign(std::move(items));
    Notify(UINotifEnum::UPDATE_PLAYER_ALL_ITEM_DATA);
}

void NetworkPlayerManager::TakeNews() {
    const auto news = EModel::SessionComponent::Instance().TakeNews();
    // Counted before the new list goes in, to tell at the end whether the number of heroes
    // changed.
    const size_t knew = PlayerHeroDic.size();
    if (news.heroes) UpdatePlayerAllHeroData(*news.heroes);
    if (news.mails) SavePlayerMailDict(*news.mails);
    // A newer list replaces one still waiting. It waits until unsaved_ is 0, checked each frame
    // also without news, so that changes under way aren't overwritten by older records.
    if (news.oneEvents) heldBack_ = news.oneEvents;
    if (heldBack_ && unsaved_ == 0) SetOneEventDataIoacl(*std::exchange(heldBack_, {}));
    if (news.shop) UpdatePlayerAllShopData(*news.shop);
    if (news.techs) UpdateAllPlayerTechData(*news.techs);
    if (news.soldierTechs) PlayerSodierTechDic.Assign(*news.soldierTechs);
    if (news.formations) UpdateAllFormationData(*news.formations);
    if (news.items) {
        PlayerItemDic.Assign(*news.items);
        Notify(UINotifEnum::UPDATE_PLAYER_ITEM_DATA);
    }
    // Comes after the lists, so whoever its messages reach finds the new heroes and items in
    // place.
    if (news.baseData) UpdatePlayerBaseData(*news.baseData);
    // Lists of heroes may lie below the window that brought somebody new.
    if (PlayerHeroDic.size() != knew) Notify(UINotifEnum::UPDATE_HEROINFO_PANEL);
    // Leaves the function in frames without notices, so steps that must run each time belong above
    // it.
    if (news.notices.empty()) return;
    // They come at the start, where a toast would be gone before the loading screen is.
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           NoticeAction{.centent = fmt::format("{}", fmt::join(news.notices, "\n")), .quxiaotext = ""});
}

NetworkPlayerManager& player() {
    return NetworkPlayerManager::Instance();
}

}  // namespace RQFramework
