// The game's content as the server's rules see it: tables by key, constants, and the dice for drops, summons and
// equipment. Loaded once, before the first request is answered; nothing changes it afterwards.
//
// A lookup that can miss returns a pointer, null when there is no such row. A rule that cannot go on without a row
// throws, and the request that asked fails with that message.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "config/rows/Heroes.h"
#include "config/rows/Items.h"
#include "config/rows/Kings.h"
#include "config/rows/MazeBattle.h"
#include "config/rows/Modes.h"
#include "config/rows/Shop.h"
#include "config/rows/Tasks.h"
#include "config/rows/Texts.h"
#include "config/rules/SkillBooks.h"
#include "config/rules/TaskProgress.h"
#include "config/store/BuiltInTables.h"
#include "config/store/Table.h"

namespace EModel {

using config::Groups;
using config::RowList;
using config::Rows;
using config::Table;

// One thing that can drop, or did.
struct DropItem {
    int ItemId = 0;
    int ItemNum = 0;
    int Weight = 0;
    // Quality of a card drawn.
    int ResetType = 0;
    int DropId = 0, ItemNum2 = 0;
};

// Things that drop together.
struct DropItems {
    std::vector<DropItem> Items;
    int Weight = 0;
};

enum class InitItemType { None, Item, Hero };

struct InitItem {
    int ItemId = 0;
    int ItemNum = 0;
    InitItemType ItemType = InitItemType::None;
};

class GameCofigComponent {
public:
    // The one that was loaded last.
    static GameCofigComponent* Inst;

    GameCofigComponent() = default;
    GameCofigComponent(const GameCofigComponent&) = delete;
    GameCofigComponent& operator=(const GameCofigComponent&) = delete;
    ~GameCofigComponent();

    // Throws a config::TableError that names table, row and column; the server must not start then.
    void LoadAllConfig(const config::TableSource& source = config::BuiltInTableText);

    Table<&config::GlobalSet::ID> globalSetDict;
    Table<&config::configuration::ID> configurations;
    Table<&config::Item::ID> ItemDict;
    Table<&config::Shop::Id> ShopDict;
    Table<&config::Mission::MissionID> MissionDict;
    Table<&config::MissionLeader::id> MissionLeaderDict;
    Table<&config::Creature::ID> allBaseCreatureDataDict;
    Table<&config::Migong::MiGongID> MigongDict;
    Table<&config::FightUp::ID> FightUpDict;
    Table<&config::Portrait::TouXiangId> PortraitDict;
    Table<&config::XunLianChang::PveId> XunLianChangDict;
    Table<&config::Fundation::Id> FundationDict;
    Table<&config::LoginAward::Day> LoginAwardDict;
    Table<&config::PlayerEXP::Level> PlayerEXPDict;
    Table<&config::EXP::Level> EXPDict;
    Table<&config::RmbAward::Id> RmbAwardDict;
    Table<&config::Activity::ActivityID> ActivityDict;
    Groups<&config::Activity::Type> ActivityListDict;
    Groups<&config::HeroStar::HeroId> heroStarDict;
    Table<&config::CareerLv::ID> heroRankDict;
    Table<&config::Career::CareerId> heroCareerDict;
    config::SkillLevels SkillListDict;
    Table<&config::SoldierAdd::ID> soldierAddDict;
    Table<&config::SoldierBase::AddID> SoldierBaseDict;
    Table<&config::Science::Id> ScienceDict;
    Table<&config::Summon::Type> SummonDict;
    Table<&config::Summonpool::Id> SummonpoolDict;
    Table<&config::EquipLv::ID> EquipLvDict;
    Table<&config::EquipAdd::ID> EquipAddDict;
    Table<&config::EquipNewRand::Randid> EquipNewRandDict;
    Table<&config::EquipEnchant::id> EquipEnchantDict;
    Table<&config::Equipatt::Id> EquipattDict;
    Table<&config::Equipskill::Id> EquipskillDict;
    Table<&config::Exchangecode::Id> ExchangecodeDict;
    Table<&config::Dungeon::Id> DungeonDict;
    Table<&config::Dungeondrop::Id> DungeondropDict;
    Table<&config::Droppool::Id> DroppoolDict;
    Table<&config::Pay::Id> PayDict;
    Table<&config::Zlpack::Id> ZlpackDict;
    Table<&config::Jijin::Id> JijinDict;
    Table<&config::Qipack::Id> QipackDict;
    Table<&config::Qitask::Id> QitaskDict;
    Table<&config::Zhanlin::Id> ZhanlinDict;
    Table<&config::Zhanlintow::Id> ZhanlintowDict;
    Table<&config::Zhanlintask::Id> ZhanlintaskDict;
    Table<&config::Boundless::Id> BoundlessDict;
    Table<&config::Boundlesspack::Id> BoundlesspackDict;
    Table<&config::Robot::Id> RobotDict;
    Table<&config::Rankreward::Id> RankrewardDict;
    Table<&config::King::Type> KingDict;
    Table<&config::KingLv::Lv> KingLvDict;
    Table<&config::CardShow::BuildId> CardShowDict;
    Table<&config::CardLevel::Id> CardLevelDict;
    Table<&config::GachaPool::Id> GachaPoolDict;
    Table<&config::Nktechnology::Id> NktechnologyDict;
    Table<&config::Nktechnologyreward::Id> NktechnologyrewardDict;

    // ---- Rows by key

    const config::GlobalSet& GetGlobalByID(int id) const { return globalSetDict.At(id); }
    const config::configuration* GetConstConfig(int id) const { return configurations.Find(id); }
    const config::Item* GetItemDataDictByID(int id) const { return ItemDict.Find(id); }
    const config::Creature* GetBaseCreatureDataByID(int id) const { return allBaseCreatureDataDict.Find(id); }
    const config::Mission* FindMissionData(int id) const { return MissionDict.Find(id); }
    const config::MissionLeader* GetMissionLeaderDataByID(int id) const { return MissionLeaderDict.Find(id); }
    const config::Migong* GetMigongDataById(int id) const { return MigongDict.Find(id); }
    const config::Portrait* GetPortrait(int id) const { return PortraitDict.Find(id); }
    const config::EXP* GetHeroExpByLevel(int level) const { return EXPDict.Find(level); }
    const config::RmbAward* GetrmbawardDataByID(int id) const { return RmbAwardDict.Find(id); }
    const config::HeroStar* GetHeroStarInfo(int heroId, int star, int star1) const;
    const config::Career* GetHeroCareerInfo(int careerId) const { return heroCareerDict.Find(careerId); }
    const config::Dungeon* GetDungeonData(int id) const { return DungeonDict.Find(id); }
    const config::Dungeondrop* GetDungeonDropData(int id) const { return DungeondropDict.Find(id); }
    const config::Qipack* GetQipackData(int id) const { return QipackDict.Find(id); }
    const config::Qitask* GetQitaskData(int id) const { return QitaskDict.Find(id); }
    const config::CardShow* GetCardShowData(int id) const { return CardShowDict.Find(id); }
    const config::King* GetKingData(int type) const { return KingDict.Find(type); }
    const config::KingLv* GetKingLvData(int level) const { return KingLvDict.Find(level); }

    const std::vector<config::Shop>& GetShopDatas() const { return ShopDict.All(); }
    const std::vector<config::King>& GetKingDatas() const { return KingDict.All(); }
    const std::vector<config::LoginAward>& GetLoginAwardDayList() const { return LoginAwardDict.All(); }
    const std::vector<config::PlayerEXP>& GetPlayerEXPList() const { return PlayerEXPDict.All(); }

    // ---- The first row with these values, or none

    const config::CardLevel* GetCardLevelData(int cardId, int level) const;
    const config::GachaPool* GetGachaPoolData(int type, int level) const;
    const config::Nktechnology* GetNktechnologyData(int type, int level) const;
    const config::Equipskill* GetEquipSkill(int equipLevel, int type) const;
    const config::EquipLv* GetEquipLvCfg(int level, int quality) const;
    const config::CareerLv* GetCareerLv(int careerId, int rank) const;
    const config::SoldierAdd* GetSoldierTechData(int techId, int level) const;
    const config::EquipAdd* GetEquipAddByQualityAndType(int quality, int type, int heroClass) const;
    const config::Exchangecode* GetExchangecodeData(std::string_view code) const;

    // ---- Lists and counts

    Rows<config::Creature> GetAllHero() const;
    Rows<config::Boundless> GetBoundlesses(int type) const;
    // Both ends included.
    Rows<config::Boundlesspack> GetBoundlesspack(int fromWave, int toWave) const;
    // The first level left out, the last one included.
    Rows<config::Nktechnologyreward> GetNktechnologyrewardData(int after, int upTo) const;
    const std::vector<config::Activity>* ActivityList(int type) const { return ActivityListDict.Find(type); }
    // Levels of the main line.
    int GetMigongTotalCount() const;
    // All experience from level 1 through this one; nothing for a level without a row.
    std::optional<config::EXP> GetHeroTotalExpByLevel(int level) const;

    // ---- Constants

    int GetPlayerAutoRecoverEnergy() const;
    // Seconds for each step of recovery.
    int GetPlayerAutoRecoverEnergyTime() const;
    int GetPlayerMaxEnergy(int level) const;
    // Whether the highest value, not the level, now sets the maximum.
    bool IsEnergyLimit(int level) const;
    int GetPlayerLvlupRecoverEnergy() const;
    int GetEndlessResetCount() const;
    // Attempts a day at the gold, tech and equipment dungeons.
    std::vector<int> GetCopyTimes() const;
    // When the seven-day event ends for a player who starts it now, in seconds since 1970 UTC.
    int64_t GetSevenTaskOutTime() const;

    // ---- Draws

    // "type:item:count:weight|...": one of them, or none.
    static std::optional<DropItem> GetDropItem(std::string_view text);
    // "type:item:count#type:item:count#weight|...": one of the groups, or none.
    static std::optional<DropItems> GetDropItem2(std::string_view text);
    // "rolls|item:item|count|percent#...": what a won maze level drops.
    static std::vector<DropItem> DropZodiRuvuItems(std::string_view text);
    // A card; the counter tells how many draws went before without a rare one.
    static DropItem GetGachaPoolDrop(const config::GachaPool& pool, int counter);
    // What a dungeon drops today.
    std::vector<DropItem> GetCopyItems(const config::Dungeon& dungeon) const;
    Rows<config::Equipatt> GetEquipatts(int equipLevel, int count) const;
    const config::EquipEnchant& GetEquipEnchant(int type) const;
    // Keeps the enchantment that the piece has, which its text names.
    const config::EquipEnchant& GetEquipEnchantByLock(int type, std::string_view current) const;
    // The new text of a piece: "enchantment:stat:value:highest;" for each stat.
    std::string GetEquipNewRand(const config::EquipEnchant& enchant, int type, int slot) const;
    // Three buffs, one of each kind.
    std::vector<int> GetEndlessBuff() const;

    // ---- Tasks and packs of the seven days, as the saved game keeps them

    std::string InitSevenTaskDetails() const;
    // Adds to all open tasks of a kind.
    std::string UpdateSevenTaskDetailsNum(std::string_view text, int type, int add) const;
    // True while the reward can still be taken.
    static bool CheckSevenTaskDetailsState(std::string_view text, int taskId);
    static std::string UpdateSevenTaskDetailsState(std::string_view text, int taskId, int state);
    // True while more can be bought.
    bool CheckSevenTaskGiftsState(std::string_view text, int giftId) const;
    static std::string UpdateSevenTaskGiftsNum(std::string_view text, int giftId, int add) {
        return config::AddGift(text, giftId, add);
    }

    // ---- Idle gold, arena opponents, packs

    // What the table gives a new player.
    const std::vector<InitItem>& GetInitItems() const { return initItems; }
    // How many levels a stage number such as 23 (chapter 2, level 3) is worth.
    static int GetPveCount(int stage) { return stage % 10 + stage / 10 * 8 - 9; }
    // "gold|gems" for so many idle seconds; "" when not one period has passed.
    std::string GetHookAward(int seconds, int stage) const;
    int GetRobotScore(int id, int base) const;
    // One of the heroes an opponent can have in place 0, 1 or 2.
    int GetRobotHero(int id, int place) const;
    // The reward for a rank in the arena, "" for none.
    std::string GetRankReward(int rank) const;
    Rows<config::Pay> GetPayFirstByType(int type) const;
    Rows<config::Jijin> GetJijinDataByType(int type) const;
    Rows<config::Fundation> GetFundationDict(int type) const;
    // "rolls:pool:chance in a thousand|...": equipment ids.
    std::vector<int> DropEquip(std::string_view text) const;

private:
    const config::configuration& Constant(int id) const { return configurations.At(id); }

    RowList<config::Initial> initialRows_;
    std::vector<InitItem> initItems;
};

}  // namespace EModel
