// All that the player owns and has reached, as the server last told it, and the date by the server's clock. Every
// screen and battle reads it; what they ask beyond a single record is in the header of its topic: Roster.h, Bag.h,
// Techs.h, Energy.h and Tasks.h. It is empty until the player has logged in.
//
// Where something is kept by id, a query for what he doesn't have returns null, or an empty record where a reference
// is returned.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/player/Records.h"
#include "engine/scene/Component.h"
#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel {

using PlayerBaseData = PlayerBaseDataServer;
using PlayerOneEventData = PlayerOneEventDataServer;

enum class FormationType : int32_t { Pve = 1, pveDiff = 2, Pvp = 3 };

}  // namespace EModel

namespace RQFramework {

// Begins the names under which this device remembers what a player was already shown.
constexpr const char* shownPrefix = "com.tessory.morvale";

class NetworkPlayerManager : public engine::Component {
public:
    static NetworkPlayerManager& Instance();

    // ---- The account

    EModel::PlayerBaseData PlayerBaseData;
    bool LoggedIn() const { return PlayerBaseData.PlayerLevel > 0; }

    // Takes over a whole account that the server sent.
    void UpdatePlayerBaseData(const EModel::PlayerBaseData& account);
    // None changes nothing.
    void UpdateZodiRuvuData(const std::optional<EModel::ZodiRuvuData>& cards);
    const EModel::KingData* GetKingData(int kingType) const;

    // Before and after an award, for the screens that show levels rise.
    int OldPlayerLevel = 1, OldPlayerExp = 0;
    int OldTempKingLevel = 1, OldTempKingExp = 0;
    int NewTempKingLevel = 1, NewTempKingExp = 0;
    // The last level that he was congratulated on.
    int ToldPlayerLevel = 1;
    // Congratulates him when he is above that, once.
    void ShowPlayerLevelUPByAward();

    // How far he must be, in stages and in days, to be asked for a rating.
    int RatingStage = 0, RatingDays = 0;

    // ---- Time, in seconds since 1970 UTC

    // The server's clock, which goes on whatever the device's date is set to.
    int64_t NowServerTime() const;
    void SetServerTime(int64_t now);
    // "0" is always open; "1,10:0:0,12:30:0|6,0:0:0,23:59:59" on Monday from ten to half past twelve and on Saturday.
    bool CheckServerTime(std::string_view openingHours) const;

    // ---- Heroes

    // Cards of the card battle are in it too; they have no job.
    Records<&EModel::PlayerHeroData::HeroId> PlayerHeroDic;
    // All that can be had, for the screen that shows them off.
    Records<&EModel::PlayerHeroData::HeroId> PlayerHeroPreDic;

    // Those that the tables don't know, as out of a damaged save, are left out.
    void UpdatePlayerAllHeroData(std::vector<EModel::PlayerHeroData> heroes) {
        std::erase_if(heroes, [](const auto& hero) { return !IsKnown(hero.HeroId); });
        PlayerHeroDic.Assign(std::move(heroes));
    }
    void UpdatePlayerAllHeroPreData(std::vector<EModel::PlayerHeroData> heroes) {
        PlayerHeroPreDic.Assign(std::move(heroes));
    }
    // Only a hero he has; the screens are told.
    void UpdatePlayerHeroData(const EModel::PlayerHeroData& hero);

    const EModel::PlayerHeroData& GetPlayerHeroDataByID(int heroId) const;
    const EModel::PlayerHeroData& GetPlayerHeroPreDataByID(int heroId) const;
    // His own one, or else the one that is shown off.
    const EModel::PlayerHeroData& GetPlayerHeroDataByID2(int heroId) const;

    // ---- Line-ups: hero ids joined by "|"

    std::map<EModel::FormationType, std::string> playerFormationDic;
    void UpdateAllFormationData(const std::vector<EModel::PlayerFormationData>& formations);
    void UpdatePlayerFormationData(EModel::FormationType type, const std::vector<int>& heroIds);

    // ---- The bag

    Records<&EModel::PlayerItemData::Id> PlayerItemDic;
    void UpdatePlayerAllItemData(std::vector<EModel::PlayerItemData> items);
    // An item of which nothing is left is gone.
    void UpdatePlayerItemData(const EModel::PlayerItemData& item);
    void UpdatePlayerItemData(const std::vector<EModel::PlayerItemData>& items);

    const EModel::PlayerItemData* GetPlayerItemDataByUid(int64_t uid) const { return PlayerItemDic.Find(uid); }
    const EModel::PlayerItemData* GetPlayerItemDataById(int itemId) const;

    // ---- Shop, troops and skill books

    Records<&EModel::PlayerShopItem::ShopId> PlayerShopDic;
    void UpdatePlayerAllShopData(std::vector<EModel::PlayerShopItem> goods) { PlayerShopDic.Assign(std::move(goods)); }
    void UpdatePlayerShopData(const EModel::PlayerShopItem& goods) { PlayerShopDic.Put(goods); }
    const EModel::PlayerShopItem* GetPlayerShopData(int shopId) const { return PlayerShopDic.Find(shopId); }

    Records<&EModel::PlayerBuduiData::BuduiId> PlayerBuduiDic;
    EModel::PlayerBuduiData GeBuduiDataById(int troopId) const;

    Records<&EModel::PlayerSkillData::SkillId> playerSkillBookDataDict;
    void SetChangerPlayerSkillBookDataDict(const std::vector<EModel::PlayerSkillData>& books);

    std::vector<EModel::PlayerMailData> playerMailList;
    void SavePlayerMailDict(std::vector<EModel::PlayerMailData> mails) { playerMailList = std::move(mails); }

    // ---- Techs

    Records<&EModel::PlayerTech::TechId> playerTechDic;
    void UpdateAllPlayerTechData(std::vector<EModel::PlayerTech> techs) { playerTechDic.Assign(std::move(techs)); }

    Records<&EModel::PlayerSoldierTech::TechId> PlayerSodierTechDic;
    void UpdatePlayerSoldierTechList(std::vector<EModel::PlayerSoldierTech> techs);
    void UpdateOneSoldierTech(const EModel::PlayerSoldierTech& tech);

    // ---- The small things remembered about him, by OneEventId

    Records<&EModel::PlayerOneEventData::OneEventId> oneEventDataDict;
    EModel::PlayerOneEventData* GetFindOneEventData(int id) { return oneEventDataDict.Find(id); }
    const EModel::PlayerOneEventData* GetFindOneEventData(int id) const { return oneEventDataDict.Find(id); }
    // Troops and skill books are read out of theirs.
    void SetSingOneEventDataDict(const EModel::PlayerOneEventData& event);
    // Lists with an entry for each stage grow with the stages that there are.
    void SetOneEventDataIoacl(std::vector<EModel::PlayerOneEventData> events);
    // Keeps them here and on the server: the way of every change.
    void SingerUpDatePlayerOneEventServerDict(const std::vector<EModel::PlayerOneEventData>& events);
    void CreateOneEvent(int id, int extend, const std::string& text);
    // The hard stages' record, for players who have none yet.
    void CheckPveData();

    // ---- Every frame

    // What the server has changed: its records replace those here.
    void TakeNews();
    void Update() override { TakeNews(); }

private:
    // A hero, or a card of the card battle, which are kept together.
    static bool IsKnown(int heroId);

    // Server time less the time since the game started.
    int64_t serverStart_ = 0;
    // One-events on their way to the server. Until they are there, what it tells of them is older than what stands
    // here.
    int unsaved_ = 0;
    std::optional<std::vector<EModel::PlayerOneEventData>> heldBack_;

    EModel::EVoid Save(std::vector<EModel::PlayerOneEventData> events);
};

NetworkPlayerManager& player();

}  // namespace RQFramework
