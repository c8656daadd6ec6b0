// All that the screens and battles know about the game's content: every table the player's side uses, and the
// questions that rules ask of them. Nothing here changes once the tables are loaded.
//
// A lookup that can miss returns a pointer, null when there is no such row. One that returns a reference throws a
// config::TableError instead. Lists keep the order of the file.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "config/rows/Heroes.h"
#include "config/rows/Items.h"
#include "config/rows/Kings.h"
#include "config/rows/MazeBattle.h"
#include "config/rows/Modes.h"
#include "config/rows/Shop.h"
#include "config/rows/Tasks.h"
#include "config/rows/Texts.h"
#include "config/rules/TaskProgress.h"
#include "config/store/Table.h"
#include "engine/base/Random.h"

// What a building does, by up to three numbers; their meaning is the building's own.
struct BuildEffect {
    int val1 = 0;
    int val2 = 0;
    int val3 = 0;
};

namespace RQFramework {

using config::Groups;
using config::RowList;
using config::Rows;
using config::SingleRow;
using config::Table;

class ConfigManager {
public:
    static ConfigManager& Instance();

    // ---- Loading

    // Hands over a table's text, or nothing when it could not be had. May be called at once or on a later frame.
    using TextArrived = std::function<void(std::optional<std::string_view> text)>;
    using RequestText = std::function<void(const std::string& table, TextArrived arrived)>;

    // Requests every table. Once all have arrived, in whatever order, calls done: with "" when the game can start,
    // else with a line for each table that is missing or wrong. No screen may open before that.
    void Init(const RequestText& request, std::function<void(const std::string& faults)> done);
    bool IsReady() const { return ready_; }

    // ---- Texts and constants

    Table<&config::Language::Keyid> languageDataDict;
    Table<&config::configuration::ID> ConfigurationDict;
    Table<&config::GlobalSet::ID> globalSetDict;
    RowList<config::Pingbizi> PingbiziDataList;
    RowList<config::RandName> randomNames;
    Table<&config::Audiofiel::Id> DicAudo;
    Table<&config::Portrait::TouXiangId> PortraitDict;
    Table<&config::Guide::id> GuideDict;

    // The text to show, in simplified Chinese.
    const std::string& GetLanguageByKey(const std::string& key) const { return languageDataDict.At(key).Zhcn; }
    const config::configuration* GetConfiguration(int id) const { return ConfigurationDict.Find(id); }
    // A name for a new player; "" when the table has no parts to make one of.
    std::string GetRandomName() const;
    // True when a name or message holds no blocked word.
    bool IsPingbizi(std::string_view text) const;

    // ---- Heroes, jobs, stars

    Table<&config::Creature::ID> allBaseCreatureDataDict;
    Table<&config::EXP::Level> EXPDict;
    Table<&config::PlayerEXP::Level> PlayerEXPDict;
    Table<&config::Career::ID> CareerDict;
    Table<&config::CareerLv::ID> CareerLvDict;
    Table<&config::HeroStar::ID> HeroStarDict;
    Table<&config::Entourage::SuiChongId> EntourageDict;
    Table<&config::Summon::Type> SummonDict;
    Table<&config::Attdesc::Attributeid> AttdescDict;

    const config::Creature* GetCreature(int id) const { return allBaseCreatureDataDict.Find(id); }
    Rows<config::Creature> GetHeroDataList() const;
    Rows<config::Creature> GetBaseCreatureDataListByQuality(int quality, bool onlyTroops) const;
    // Levels below 2 are answered as level 1.
    const config::EXP* GetExpLv(int level) const { return EXPDict.Find(level < 2 ? 1 : level); }
    const config::PlayerEXP* GetPlayerExpByLv(int level) const { return PlayerEXPDict.Find(level < 2 ? 1 : level); }
    const config::Entourage* GetEntourage(int id) const { return EntourageDict.Find(id); }

    const config::Career* GetCareer(int careerId) const;
    const config::CareerLv* GetCareerLv(int careerId, int rank) const;
    const config::CareerLv* GetCareerLvUnlockPro(int careerId) const;
    Rows<config::CareerLv> GetCareerLvGroup(int careerId) const;
    // Skills and troops that the ranks of a job unlock.
    std::vector<int> GetCareerLvGroupSkill(int careerId) const;
    std::vector<int> GetCareerLvGroupSoldier(int careerId) const;
    // The job among those owned that leads to this one, or 0.
    int IsExistPreJob(int jobId, const std::vector<int>& ownedJobs) const;

    const config::HeroStar* GetHeroStarStage(int heroId, int star, int stage) const;
    const config::HeroStar* GetHeroStarTalent(int heroId, int star) const { return GetHeroStarStage(heroId, star, 6); }
    Rows<config::HeroStar> GetHeroStarStageGroup(int heroId, int star) const;
    Rows<config::HeroStar> GetHeroStarTalentGroup(int heroId) const;
    // The talent at this place of the creature's list, counted from 1; the first one for a place it lacks.
    int GetTalentIdByQuality(int creatureId, int quality) const;

    const config::Attdesc& GetAttdesc(int stat) const { return AttdescDict.At(stat); }
    bool IsPerAttribute(int stat) const { return GetAttdesc(stat).type == 2; }
    const std::string& GetAttributeStr(int stat) const { return GetAttdesc(stat).Desc; }

    // ---- Skills

    Table<&config::Skills::ID> SkillDict;
    Groups<&config::Skills::skillid> SkillListDict;
    Table<&config::SkillGroup::ID> SkillGroupDict;

    const config::Skills* GetSkill(int id) const { return SkillDict.Find(id); }
    // All levels of a skill.
    const std::vector<config::Skills>* GetSkillIDList(int group) const { return SkillListDict.Find(group); }
    const std::vector<config::Skills>* GetSkillListBySkillId(int id) const {
        return GetSkillIDList(GetSkillGroupId(id));
    }
    int GetSkillGroupId(int id) const { return SkillDict.At(id).skillid; }
    // A level that the skill lacks is answered with its lowest or highest. The first takes a row's id, the second a
    // skill's.
    const config::Skills* GetSkillsLvid(int id, int level) const;
    const config::Skills* GetSkillsByGroupIdAndLv(int group, int level) const;
    // The best first.
    Rows<config::SkillGroup> GetSkillGroupList() const;
    // Each combination with the skills it is made of.
    std::vector<std::pair<int, std::vector<int>>> GetSkillGroupDictList() const;
    // What a hero turns into, for the skills that transform; "" for all others.
    std::string GetBianShenDetail(int skillId, int creatureId, float addFactor) const;

    // ---- Troops and their training

    Table<&config::SoldierBase::AddID> SoldierBaseDict;
    Table<&config::SoldierAdd::ID> SoldierAddDict;

    // Worst first.
    Rows<config::Creature> GetTroopsCreatureList() const;
    // Troops of the mercenary camp: 1 to 3 for its three tiers, 0 for them together, anything else for all.
    Rows<config::Creature> GetTroopsDataList(int type) const;
    // What a mercenary can do.
    Rows<config::Skills> GetTroopSkills(const config::Creature& troop) const;
    const config::SoldierAdd* GetOneSoldierConfigDataByIDAndLv(int techId, int level) const;
    int GetMaxLvByID(int techId) const;

    // ---- Items and equipment

    Table<&config::Item::ID> ItemDict;
    Table<&config::EquipRand::RandId> EquipRandDict;
    Table<&config::EquipNewRand::Randid> EquipNewRandDict;
    Table<&config::EquipEnchant::id> EquipEnchantDict;
    Table<&config::BoxReward::BoxId> BoxDict;

    const config::Item* GetItemDataByID(int id) const { return ItemDict.Find(id); }
    const config::EquipEnchant* GetEquipEnchantByType(int type) const;
    const config::EquipEnchant* GetEquipEnchantById(int enchantId) const;
    const config::EquipRand& getEquipRandDataByType(int type) const;
    // The level of equipment that a maze level drops; the player's own level counts when none from 1 to 200 is given.
    int GetEquipLevelByPveLevel(bool hard, int mazeId, int dreamDifficulty, int pveMaxLevel) const;

    // ---- Shop and payment

    Table<&config::Shop::Id> ShopDict;
    Table<&config::Pay::Id> PayDict;
    Table<&config::Jijin::Id> JijinDict;
    Table<&config::Fundation::Id> FundationDict;
    Table<&config::RmbAward::Id> RmbAwardDict;
    Table<&config::Qipack::Id> QipackDict;
    Table<&config::Zlpack::Id> ZlpackDict;
    Table<&config::Exchangecode::Id> ExchangecodeDict;

    Rows<config::Shop> GetShopDataByType(int type) const;
    const config::Pay& GetPayDataByMonthType(int type, int monthType) const;
    Rows<config::Pay> GetPayDataByType(int type) const;
    // Only what this player may already see.
    Rows<config::Pay> GetPayDataByType2(int type, int playerLevel, int pveMaxLevel) const;
    Rows<config::Pay> GetFundDataByType(int type) const { return GetPayGroup(5, type); }
    Rows<config::Pay> GetPayFirstDataByType(int type) const { return GetPayGroup(7, type); }
    Rows<config::Jijin> GetJijinDataByType(int type) const;
    Rows<config::Fundation> GetFundationDict(int type) const;
    Rows<config::Qipack> GetQipackDataByDay(int day) const;
    // The packs from this one on, but at least the last six.
    Rows<config::Zlpack> GetZlpacks(int id) const;
    const config::Exchangecode* GetExchangecode(int id) const { return ExchangecodeDict.Find(id); }
    const config::Exchangecode* GetExchangecode(std::string_view code) const;
    // Whether to ask for a rating, and to show the sister game: until a code for it was used.
    bool showPJ(const std::vector<int>& usedCodes) const { return !UsedCodeOfType(usedCodes, 1); }
    bool showYL(const std::vector<int>& usedCodes) const { return !UsedCodeOfType(usedCodes, 2); }

    // ---- Tasks, events, battle pass

    Table<&config::Mission::MissionID> MissionDict;
    Table<&config::MissionLeader::id> MissionLeaderDict;
    Table<&config::LoginAward::Day> LoginAwardDict;
    Table<&config::Activity::ActivityID> ActivityDict;
    Groups<&config::Activity::Type> ActivityListDict;
    Table<&config::Qitask::Id> QitaskDict;
    Table<&config::Zhanlin::Id> ZhanlinDict;
    Table<&config::Zhanlintow::Id> ZhanlintowDict;
    Table<&config::Zhanlintask::Id> ZhanlintaskDict;

    // The tasks of one chapter, lowest id first.
    struct MissionLevel {
        int Level = 0;
        Rows<config::Mission> missions;
    };
    // All chapters of a kind of task; a kind without tasks is a TableError.
    std::vector<MissionLevel> MissionTypeDict(int taskType) const;
    // Empty, and null, when the kind has no such chapter.
    Rows<config::Mission> GetFindNowTaskDataDict(int taskType, int level) const;
    const config::Mission* FindLevelFirstTaskData(int taskType, int level) const;
    const config::MissionLeader* GetMissionLeaderDataByID(int id) const { return MissionLeaderDict.Find(id); }
    Rows<config::Qitask> GetQitaskDataByDay(int day) const;
    Rows<config::Zhanlintask> GetZhanlinTasks(int type) const;
    Rows<config::Zhanlin> GetZhanlins(int pass) const;
    Rows<config::Zhanlin> GetZhanlinItems(int pass) const;
    Rows<config::Zhanlintow> GetZhanlinTows(int pass) const;
    Rows<config::Zhanlintow> GetZhanlinTowItems(int pass) const;
    // Where the milestones of a pass stand on its bar, from 0 to 1.
    std::vector<float> GetZhanlinItemValues(int pass) const;
    std::vector<float> GetZhanlinTowItemValues(int pass) const;

    // Progress as the saved game keeps it. Tasks of the battle pass (Order) are kept as those of the seven days are.
    static std::string UpdateSevenTaskDetailsNum(std::string_view text, int taskId, int add);
    static bool CheckSevenTaskDetailsState(std::string_view text, int taskId);
    static std::string UpdateSevenTaskDetailsState(std::string_view text, int taskId, int state);
    static std::optional<config::TaskProgress> GetSevenTaskDetails(std::string_view text, int taskId);
    static std::string UpdateOrderTaskDetailsNum(std::string_view text, int taskId, int add) {
        return UpdateSevenTaskDetailsNum(text, taskId, add);
    }
    static bool CheckOrderTaskDetailsState(std::string_view text, int taskId) {
        return CheckSevenTaskDetailsState(text, taskId);
    }
    static std::string UpdateOrderTaskDetailsState(std::string_view text, int taskId, int state) {
        return UpdateSevenTaskDetailsState(text, taskId, state);
    }
    static std::optional<config::TaskProgress> GetOrderTaskDetails(std::string_view text, int taskId) {
        return GetSevenTaskDetails(text, taskId);
    }
    static std::string UpdateSevenTaskGiftsNum(std::string_view text, int giftId, int add) {
        return config::AddGift(text, giftId, add);
    }
    // True while the player may buy more of it.
    bool CheckSevenTaskGiftsState(std::string_view text, int giftId) const;
    static std::optional<config::GiftProgress> GetSevenTaskGift(std::string_view text, int giftId);

    // ---- Dungeons, towers, arena, bosses

    Table<&config::Endless::LevelID> EndLessDict;
    Groups<&config::BattleWuJinPaTa::WuJinID> BattleWuJinPaTaDict;
    Table<&config::XunLianChang::PveId> XunLianChangDict;
    Table<&config::Science::Id> ScienceDict;
    Table<&config::Scienceatt::Attributeid> ScienceattDict;
    Table<&config::Dungeon::Id> DungeonDict;
    Table<&config::Boundless::Id> BoundlessDict;
    Table<&config::Boundlesspack::Id> BoundlesspackDict;
    Table<&config::Robot::Id> RobotDict;
    Table<&config::Rankreward::Id> RankrewardDict;
    Table<&config::Xboss::Id> XbossDict;
    Table<&config::Xbossreward::Id> XbossrewardDict;

    const config::Science& GetSciences(int id) const { return ScienceDict.At(id); }
    const config::Scienceatt& GetScienceattdesc(int stat) const { return ScienceattDict.At(stat); }
    bool IsPerScienceatt(int stat) const { return GetScienceattdesc(stat).type == 2; }
    const std::string& GetScienceattStr(int stat) const { return GetScienceattdesc(stat).Desc; }
    const config::Dungeon* GetDungeon(int type, int difficulty) const;
    Rows<config::Dungeon> GetDungeonList(int type) const;
    const config::Boundless* GetBoundless(int buff) const;
    // HP, Atk, Def, Ap, Mdef, Dex for each hero level; empty for an unknown opponent.
    std::vector<float> GetRobotAttr(int type) const;
    Rows<config::Xboss> GetXbossDbByType(int type) const;
    Rows<config::Xbossreward> GetXbossRewardByType(int type) const;

    // ---- Maze battle

    SingleRow<config::Fight> FightBaseDic;
    Table<&config::Monster::id> FightMonsterDict;
    Table<&config::Monsters::Id> FightMapMonstersDict;
    Table<&config::FightUp::ID> FightUpDict;
    Table<&config::Buff::ID> FightBuffDict;
    Table<&config::Soldiers::Id> FightSoldierSkillDict;
    Table<&config::PveMap::Id> FightPveMapDict;
    Table<&config::MapStore::Id> FightMapStoreDict;
    Table<&config::Technology::Id> FightTechnologyDict;
    Table<&config::BuildShow::ID> BuildShowDict;
    Table<&config::Migong::MiGongID> MigongDict;
    Table<&config::Migongzhanshi::ShijianID> MigongzhanshiDict;

    const config::Migong* GetMigongDataById(int id) const { return MigongDict.Find(id); }
    // How he finds a stage on the map: "第3关“纽扣池塘”".
    std::string GetStageTitle(int id) const;
    // What opens as soon as a stage can be played waits for the victory before it.
    std::string GetVictoryThatOpens(int stageId) const { return GetStageTitle(stageId - 1); }
    // The last one in the file when several match.
    const config::Migong* GetMigongByCHapterId(int chapter, int difficulty) const;
    // The main line.
    Rows<config::Migong> GetMigongDataList() const;
    Rows<config::Migong> GetChapter(int chapter) const;
    int GetMigongTotalCount() const { return static_cast<int>(GetMigongDataList().size()); }
    int GetMigongZhangjieCount() const;
    int GetZhangjieLevelNum(int chapter) const { return static_cast<int>(GetChapter(chapter).size()); }
    Rows<config::MapStore> GetMapStoreByMainIdAndType(int mapId, int type) const;

    const config::FightUp* GetFightUpDbByLevelAndType(int type, int level) const;
    const config::FightUp* GetFightUpDbByBuildIDAndConcernAndLv(int buildId, int concern, int level) const;
    // The buildings of one page of the build menu.
    Rows<config::FightUp> GetFightUpList(int page) const;
    // Null gives no effect.
    static BuildEffect GetFightUpEffectByFightUpDb(const config::FightUp* building);
    // The address of a building's model, "" when it has none.
    static std::string GetBuildPrefabNameByFightUp(const config::FightUp& building);

    const config::Technology* GetTechnologyDb(int techId, int level) const;
    // The technologies of a kind that a battle starts with, and their level.
    std::map<int, int> GetInitBattleTechs(int type) const;

    // ---- Kings

    // The card battle's own tables stand in CardTables.
    Table<&config::KingLv::Lv> DicKingLv;
    Table<&config::King::Type> KingDict;
    Table<&config::CardShow::BuildId> CardShowDict;
    Table<&config::CardLevel::Id> CardLevelDict;
    Table<&config::GachaPool::Id> GachaPoolDict;
    Table<&config::Nktechnology::Id> NktechnologyDict;
    Table<&config::Nktechnologyreward::Level> NktechnologyrewardDict;

    const config::King* GetKingData(int type) const { return KingDict.Find(type); }
    // In the order they are shown.
    Rows<config::King> GetKingDatas() const;
    const config::KingLv* GetKingLvData(int level) const { return DicKingLv.Find(level); }
    const config::CardLevel* GetCardLevelData(int cardId, int level) const;
    Rows<config::CardLevel> GetCardLevelDatas(int cardId) const;
    const config::GachaPool* GetGachaPoolData(int type, int level) const;
    Rows<config::GachaPool> GetGachaPoolDatas(int type) const;
    const config::Nktechnology* GetNktechnologyData(int type, int level) const;

    // ---- Draws (Draws.cpp)

    // A block for a maze map, other than those used; null when there is no more.
    const config::MapStore* GetRandomMapStoreByMainIdAndType(int mapId, int type, const Rows<config::MapStore>& used,
                                                             engine::Dice& dice) const;

    // The skill books a player has, and their levels.
    using SkillBook = std::unordered_map<int, int>;
    // A skill of a pool, 0 for all pools. With onlyUseful it is one the player lacks, else one he can still raise,
    // else an empty row.
    config::Skills GetSkillCardsDataByQuality(int pool, bool onlyUseful, const SkillBook& book) const;
    // quality 0 draws the quality too.
    const config::Skills& GetSkillCardsDataQualityProbability(int level, int quality) const;
    // A troop of the mercenary camp; type as in GetTroopsDataList, rarity 0 draws the rarity too.
    const config::Creature& GetBuduiDataByQuality(int type, int rarity) const;
    const config::Creature& GetBuduiDataByQuality(int quality) const;
    const config::Creature& GetBuduiDataByPersent(int persent) const;

    // A piece of equipment out of a box.
    struct BoxEquip {
        int Itemid = 0;
        int Level = 0;
        // "12+40+7|356": its stats and their strength.
        std::string AddInfo;
    };
    BoxEquip CreateOneEquipByBox(int boxId, int slot, int level) const;
    static int getRandomqality(const config::BoxReward& box);
    static int getRandomstarlv(const config::BoxReward& box);
    const config::Item* GetItemTypeDataList(int slot, int quality) const;
    // Stats for a piece; those that are locked stay.
    std::string getequipRandAdd(const config::Item& item, int level, int star, const std::vector<int>& locked) const;
    int GetEquipQiangdu(std::string_view stats, int level, int star) const;
    float getEquipRandData(int randId, int level, int star) const;

private:
    std::vector<config::TableLoader> Loaders();
    Rows<config::Pay> GetPayGroup(int type, int association) const;
    bool UsedCodeOfType(const std::vector<int>& usedCodes, int type) const;

    bool ready_ = false;
};

}  // namespace RQFramework
