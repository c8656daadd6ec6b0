// All that the game knows about its player while it runs: account, heroes, bag, line-ups, techs and tasks, and the date
// by the server's clock. The server owns the truth; its answers and news change what stands here, and every screen and
// battle reads it. It is empty until the player has logged in.
//
// Where something is kept by id, a query for what he doesn't have returns null, or an empty record where a reference
// is returned.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/player/Missions.h"
#include "client/player/PropType.h"
#include "client/player/Records.h"
#include "config/client/ConfigManager.h"
#include "engine/scene/Component.h"
#include "server/messages/PlayerData.h"

namespace EModel {

using PlayerBaseData = PlayerBaseDataServer;
using PlayerOneEventData = PlayerOneEventDataServer;

enum class FormationType : int32_t { Pve = 1, pveDiff = 2, Pvp = 3 };

}  // namespace EModel

namespace RQFramework {

// The tabs of the bag, by Item.Type2.
enum class BagItemType { Default = 0, All = 1, Material = 2, Piece = 3, Cost = 4 };
// What a piece of equipment is, by Item.Type2.
enum class EquipType { Default = 0, NECKLACE = 2, WEAPON = 3, CLOTHES = 4, SHOES = 5 };

class NetworkPlayerManager : public engine::Component {
public:
    static NetworkPlayerManager& Instance();

    template <class Record>
    using List = std::vector<const Record*>;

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
    // Congratulates him when he is above OldPlayerLevel, once.
    void ShowPlayerLevelUPByAward();

    // How far he must be, in stages and in days, to be asked for a rating.
    int RatingStage = 0, RatingDays = 0;

    // ---- Time, in seconds since 1970 UTC

    // The server's clock, which goes on whatever the device's date is set to.
    int64_t NowServerTime() const;
    void SetServerTime(int64_t now);
    // "0" is always open; "1,10:0:0,12:30:0|6,0:0:0,23:59:59" on Monday from ten to half past twelve and on Saturday.
    bool CheckServerTime(std::string_view openingHours) const;

    // ---- Heroes (Roster.cpp)

    // Cards of the card battle are in it too; they have no job.
    Records<&EModel::PlayerHeroData::HeroId> PlayerHeroDic;
    // All that can be had, for the screen that shows them off.
    Records<&EModel::PlayerHeroData::HeroId> PlayerHeroPreDic;

    void UpdatePlayerAllHeroData(std::vector<EModel::PlayerHeroData> heroes) {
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
    // Those that he doesn't have yet.
    List<EModel::PlayerHeroData> GetPlayerAllHeroPreList() const;
    const EModel::PlayerHeroData* GetFirstHero() const;
    // To choose a line-up from: those in it first, then the best.
    List<EModel::PlayerHeroData> GetSortHeroList(EModel::FormationType formation) const;

    int GetHeroLvNum(int level) const;  // how many heroes reached it
    int GetHeroStarNum(int star) const;
    int GetHeroEquipNum() const;
    int GetHeroMaxlevel() const { return PlayerBaseData.PlayerLevel; }
    std::vector<int> GetHeroEquipSkills(int heroId) const;
    const EModel::HeroJobInfo* GetHeroJobInfo(int heroId, int jobId) const;
    int GetHeroJobInfoRank(int heroId, int jobId) const;

    // Kinds of soldiers that a hero leads: a place each, which opens at a level. An index is -1 when there is none.
    int GetHeroSoldierNum(int heroId) const;
    int GetHeroSoliderMaxNum(int heroId) const;
    int GetHeroSoldierEmptyIndex(int heroId) const { return FindHeroSoldierIndex(heroId, 0); }
    int FindHeroSoldierIndex(int heroId, int soldierId) const;
    // How many soldiers follow him into a battle of this kind.
    int GetPlayerHeroWithSoldierMaxNum(int heroId, FightType fight) const;

    // ---- Line-ups: hero ids joined by "|" (Roster.cpp)

    std::map<EModel::FormationType, std::string> playerFormationDic;
    void UpdateAllFormationData(const std::vector<EModel::PlayerFormationData>& formations);
    void UpdatePlayerFormationData(EModel::FormationType type, const std::vector<int>& heroIds);
    std::vector<int> GetPlayerFormationDataByType(EModel::FormationType type) const;
    // The power of the main line-up; without one, of his first hero.
    float GetTotalFightNum() const;

    // ---- The bag (Bag.cpp)

    Records<&EModel::PlayerItemData::Id> PlayerItemDic;
    void UpdatePlayerAllItemData(std::vector<EModel::PlayerItemData> items);
    // An item of which nothing is left is gone.
    void UpdatePlayerItemData(const EModel::PlayerItemData& item);
    void UpdatePlayerItemData(const std::vector<EModel::PlayerItemData>& items);

    const EModel::PlayerItemData* GetPlayerItemDataByUid(int64_t uid) const { return PlayerItemDic.Find(uid); }
    const EModel::PlayerItemData* GetPlayerItemDataById(int itemId) const;
    int GetEquipNumByQuality(int quality) const;  // this good or better
    List<EModel::PlayerItemData> SortBagItemList(BagItemType tab) const;
    List<EModel::PlayerItemData> SortEquipListByType(EquipType type) const;
    List<EModel::PlayerItemData> SortEquipListByTypeExceptHeroEquip(EquipType type) const;
    // The hero who wears it, or 0.
    int GetEquipOwner(int64_t uid) const;

    // ---- Shop, troops and skill books (Bag.cpp)

    Records<&EModel::PlayerShopItem::ShopId> PlayerShopDic;
    void UpdatePlayerAllShopData(std::vector<EModel::PlayerShopItem> goods) { PlayerShopDic.Assign(std::move(goods)); }
    void UpdatePlayerShopData(const EModel::PlayerShopItem& goods) { PlayerShopDic.Put(goods); }
    const EModel::PlayerShopItem* GetPlayerShopData(int shopId) const { return PlayerShopDic.Find(shopId); }

    Records<&EModel::PlayerBuduiData::BuduiId> PlayerBuduiDic;
    void UpDataServerPlayerBuduiDataList(const std::vector<EModel::PlayerBuduiData>& troops);
    EModel::PlayerBuduiData GeBuduiDataById(int troopId) const;

    Records<&EModel::PlayerSkillData::SkillId> playerSkillBookDataDict;
    void SetChangerPlayerSkillBookDataDict(const std::vector<EModel::PlayerSkillData>& books);

    std::vector<EModel::PlayerMailData> playerMailList;
    void SavePlayerMailDict(std::vector<EModel::PlayerMailData> mails) { playerMailList = std::move(mails); }

    // ---- Techs (Techs.cpp)

    Records<&EModel::PlayerTech::TechId> playerTechDic;
    void UpdateAllPlayerTechData(std::vector<EModel::PlayerTech> techs) { playerTechDic.Assign(std::move(techs)); }
    void UpdateAllPlayerTechData(int techId, int level) { playerTechDic.Put({.TechId = techId, .TechLv = level}); }
    int GetTotalUseTechPoints() const;

    Records<&EModel::PlayerSoldierTech::TechId> PlayerSodierTechDic;
    void UpdatePlayerSoldierTechList(std::vector<EModel::PlayerSoldierTech> techs);
    void UpdateOneSoldierTech(const EModel::PlayerSoldierTech& tech);
    int GetCurLvByID1(int techId) const;
    int GetSoldierTechTotalLv() const;
    // Each tech at the level he has it, from left to right.
    List<config::SoldierAdd> GetCurPageSoldierTechConfigList(int type, int page) const;
    List<config::SoldierAdd> GetCurAddTypeSoldierTechConfigList(int addType) const;
    List<config::SoldierAdd> GetCurTypeSoldierTechConfigList(int type) const;
    int GetCurPageLvSumByTypeAndPage(int type, int page) const;
    int GetCurPageLvSumByType1(int addType) const;
    // What all of them add up to.
    PropDic GetAllSoldierTechEffectDict() const;

    // ---- Energy and monthly cards (Energy.cpp)

    int GetPlayerMaxEnergy() const { return GetPlayerMaxEnergy(PlayerBaseData.PlayerLevel); }
    int GetPlayerMaxEnergy(int level) const;
    int GetPlayerBuyEnergyCountMax() const;
    int GetPlayerBuyEnergyCost(int timesBought) const;
    int GetPlayerBuyEnergyAdd() const;
    // Offers him energy, for an item or for diamonds, and calls `refilled` when he has taken it. False, and a word to
    // him, when there is no more today.
    bool CheckBuyEnergy(std::function<void()> refilled);

    bool IsbuyYueka() const;
    bool IsbuyGaojiYueka() const;

    // ---- The small things remembered about him, by OneEventId (OneEvents.cpp)

    Records<&EModel::PlayerOneEventData::OneEventId> oneEventDataDict;
    EModel::PlayerOneEventData* GetFindOneEventData(int id) { return oneEventDataDict.Find(id); }
    const EModel::PlayerOneEventData* GetFindOneEventData(int id) const { return oneEventDataDict.Find(id); }
    void SetSingOneEventDataDict(const EModel::PlayerOneEventData& event) { oneEventDataDict.Put(event); }
    // Lists with an entry for each stage grow with the stages that there are.
    void SetOneEventDataIoacl(std::vector<EModel::PlayerOneEventData> events);
    // Keeps them here and on the server: the way of every change.
    void SingerUpDatePlayerOneEventServerDict(const std::vector<EModel::PlayerOneEventData>& events);
    void CreateOneEvent(int id, int extend, const std::string& text);
    // The hard stages' record, for players who have none yet.
    void CheckPveData();
    int GetDungeonsStarNum() const;

    // ---- Tasks (Tasks.cpp)

    // The tasks of a kind: those to be claimed first, those claimed last. Doing `num` of something counts for those of
    // its subtype; with onlyQuery the server isn't told.
    std::vector<MissionProgress> MissionListStr(TaskKind kind, int subType = 0, int num = 0, bool onlyQuery = true);
    MissionGoal GetMissionGoal(TaskKind kind);
    void ChangTaskOneEvent(int missionId, TaskWanCheng state);
    // Whether a goal of the main story is reached.
    bool MissionCompete(int subType, int useId, int target, int missionId) const;
    int GetSevenTaskCurNum(const config::Qitask& task, const std::optional<config::TaskProgress>& progress) const {
        return progress ? CountOf(task.Type, task.UseId, progress->Num) : 0;
    }
    int GetOrderTaskCurNum(const config::Zhanlintask& task, const std::optional<config::TaskProgress>& progress) const {
        return progress ? CountOf(task.Subtype, task.UseId, progress->Num) : 0;
    }

    // The button of a task that leads to where it can be done. The battle pass leads to more places than the others.
    void MissionGoto(int subType) { GoTo(subType, false, false); }
    void SevenTaskGoto(const config::Qitask& task) { GoTo(task.Type, true, false); }
    void OrderTaskGoto(const config::Zhanlintask& task) { GoTo(task.Subtype, true, true); }
    // The tab that the hero screen opens with: 1 information, 2 equipment, 3 upgrade.
    int heroPanelTab = 1;

    // ---- Every frame

    // What the server has told beside its answers.
    void TakeNews();
    void Update() override { TakeNews(); }

private:
    int CountOf(int subType, int useId, int counted) const;
    void GoTo(int subType, bool toSoldierTechs, bool toBattlePassPlaces);

    // Server time less the time since the game started.
    int64_t serverStart_ = 0;
};

inline NetworkPlayerManager& player() {
    return NetworkPlayerManager::Instance();
}

}  // namespace RQFramework
