/*
 * Fills the game's tables from texts that a request function delivers, then answers questions
 * about their rows. Init has to run first: it joins the loaders here with those of CardTables, and
 * ready_ becomes true only once the last text is in and no table had a fault. The lookups scan a
 * table with FirstRow or AllRows, or go by key, and hand out pointers to the rows instead of
 * copies, so callers should not keep them across another load. Where a row is missing, some give
 * null or an empty list and others throw TableError. The progress of tasks and gifts is not kept
 * here: it comes in as text, and a changed text goes back to the caller.
 */
#include "config/client/ConfigManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <memory>

#include "config/client/CardTables.h"
#include "config/rules/BlockedWords.h"
#include "config/rules/Stages.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"

namespace RQFramework {

using namespace config;

namespace {
// Rows with the same value keep the order of the file, which is that of their addresses.
template <class Row, class Before>
void SortRows(Rows<Row>& rows, Before before, int Row::*column) {
    // The sort is not stable, so equal values need the comparison of addresses. That only means
    // file order while all pointers lead into the same table.
    std::ranges::sort(rows, [=](const Row* a, const Row* b) {
        return a->*column == b->*column ? a < b : before(a->*column, b->*column);
    });
}
}  // namespace

ConfigManager& ConfigManager::Instance() {
    static ConfigManager instance;
    return instance;
}

// ---- Loading

std::vector<TableLoader> ConfigManager::Loaders() {
    // A loader with two targets fills both from a single text, so Init asks for that table once
    // and the two views hold the same rows.
    return {LoadInto(globalSetDict),
            LoadInto(PingbiziDataList),
            LoadInto(languageDataDict),
            LoadInto(randomNames),
            LoadInto(allBaseCreatureDataDict),
            LoadInto(EXPDict),
            LoadInto(PlayerEXPDict),
            LoadInto(ItemDict),
            LoadInto(EquipRandDict),
            LoadInto(BoxDict),
            LoadInto(PortraitDict),
            LoadInto(ShopDict),
            LoadInto(PayDict),
            LoadInto(JijinDict),
            LoadInto(FundationDict),
            LoadInto(RmbAwardDict),
            LoadInto(SkillDict, SkillListDict),
            LoadInto(EndLessDict),
            LoadInto(MissionDict),
            LoadInto(MissionLeaderDict),
            LoadInto(LoginAwardDict),
            LoadInto(ActivityDict, ActivityListDict),
            LoadInto(MigongDict),
            LoadInto(MigongzhanshiDict),
            LoadInto(EntourageDict),
            LoadInto(SkillGroupDict),
            LoadInto(BattleWuJinPaTaDict),
            LoadInto(XunLianChangDict),
            LoadInto(CareerLvDict),
            LoadInto(CareerDict),
            LoadInto(HeroStarDict),
            LoadInto(ConfigurationDict),
            LoadInto(EquipNewRandDict),
            LoadInto(EquipEnchantDict),
            LoadInto(SoldierBaseDict),
            LoadInto(SoldierAddDict),
            LoadInto(SummonDict),
            LoadInto(FightBaseDic),
            LoadInto(FightMonsterDict),
            LoadInto(FightUpDict),
            LoadInto(FightBuffDict),
            LoadInto(FightSoldierSkillDict),
            LoadInto(FightPveMapDict),
            LoadInto(FightMapStoreDict),
            LoadInto(FightTechnologyDict),
            LoadInto(FightMapMonstersDict),
            LoadInto(AttdescDict),
            LoadInto(BuildShowDict),
            LoadInto(ScienceDict),
            LoadInto(ScienceattDict),
            LoadInto(DungeonDict),
            LoadInto(ExchangecodeDict),
            LoadInto(GuideDict),
            LoadInto(QipackDict),
            LoadInto(QitaskDict),
            LoadInto(BoundlessDict),
            LoadInto(BoundlesspackDict),
            LoadInto(RobotDict),
            LoadInto(RankrewardDict),
            LoadInto(XbossDict),
            LoadInto(XbossrewardDict),
            LoadInto(ZlpackDict),
            LoadInto(ZhanlinDict),
            LoadInto(ZhanlintowDict),
            LoadInto(ZhanlintaskDict),
            LoadInto(DicAudo),
            LoadInto(DicKingLv),
            LoadInto(KingDict),
            LoadInto(CardShowDict),
            LoadInto(CardLevelDict),
            LoadInto(GachaPoolDict),
            LoadInto(NktechnologyDict),
            LoadInto(NktechnologyrewardDict)};
}

// Asks for every table and calls done once, after the last answer, with the faults joined by line
// breaks or an empty text. The request must answer exactly once for each table, at once or later,
// or the count never reaches zero. The count and the fault text have no lock, so answers must not
// run at the same time.
void ConfigManager::Init(const RequestText& request, std::function<void(const std::string& faults)> done) {
    struct Progress {
        size_t pending = 0;
        std::string faults;
        std::function<void(const std::string&)> done;
    };
    std::vector<TableLoader> loaders = Loaders();
    std::ranges::move(CardTables::Instance().Loaders(), std::back_inserter(loaders));
    // The count is complete before the first request goes out. If it grew inside the loop, a
    // request that answers at once would bring it to zero after the first table and call done too
    // early.
    const auto progress = std::make_shared<Progress>(loaders.size(), "", std::move(done));
    for (const TableLoader& loader : loaders) {
        // The loader is copied and the progress shared, because an answer may come after Init has
        // returned and its local list is gone.
        request(std::string(loader.table), [this, loader, progress](std::optional<std::string_view> text) {
            try {
                // Thrown inside the try, so a table that did not arrive is noted just like one
                // that could not be read, and the other tables still load. Exceptions of other
                // types are not caught here.
                if (!text) throw TableError(fmt::format("table {} could not be loaded", loader.table));
                loader.load(*text);
            } catch (const TableError& fault) {
                progress->faults += (progress->faults.empty() ? "" : "\n") + std::string(fault.what());
            }
            if (--progress->pending > 0) return;
            // Set before done runs, so that done already finds the final state.
            ready_ = progress->faults.empty();
            progress->done(progress->faults);
        });
    }
}

// ---- Texts and constants

std::string ConfigManager::GetRandomName() const {
    // Collects the filled cells of one column. Empty cells are left out, so columns of different
    // length can share the table without giving blank name parts.
    const auto parts = [&](std::string RandName::*column) {
        std::vector<std::string> filled;
        for (const RandName& row : randomNames) {
            if (!(row.*column).empty()) filled.push_back(row.*column);
        }
        return filled;
    };
    // One draw decides both columns, so a first part for boys is never joined to a second part for
    // girls.
    const bool male = engine::Random::Int(0, 2) == 0;
    const auto first = parts(male ? &RandName::Boyname1 : &RandName::Girname1);
    const auto second = parts(male ? &RandName::Boyname2 : &RandName::Girname2);
    // There is nothing to pick from an empty list, so the name is empty if either column has no
    // filled cell.
    if (first.empty() || second.empty()) return "";
    return engine::Random::Pick(first) + engine::Random::Pick(second);
}

// True when the text holds no blocked word, so true means the text may be used.
bool ConfigManager::IsPingbizi(std::string_view text) const {
    return !HoldsBlockedWord(text, PingbiziDataList);
}

// ---- Heroes, jobs, stars

Rows<Creature> ConfigManager::GetHeroDataList() const {
    // Heroes have a Camp below 10, troops one above 10. A row with exactly 10 is in neither this
    // list nor that of GetTroopsCreatureList.
    return AllRows(allBaseCreatureDataDict, [](const Creature& row) { return row.Camp < 10; });
}

// Without onlyTroops the Camp is not looked at, so heroes and troops of this quality come mixed.
Rows<Creature> ConfigManager::GetBaseCreatureDataListByQuality(int quality, bool onlyTroops) const {
    return AllRows(allBaseCreatureDataDict,
                   [=](const Creature& row) { return row.Quality == quality && (!onlyTroops || row.Camp > 10); });
}

const Career* ConfigManager::GetCareer(int careerId) const {
    return FirstRow(CareerDict, Is(&Career::CareerId, careerId));
}

const CareerLv* ConfigManager::GetCareerLv(int careerId, int rank) const {
    return FirstRow(CareerLvDict, Is(&CareerLv::CareerId, careerId, &CareerLv::Type1, rank));
}

// Finds the first rank of the career that asks for proficiency; ranks with 0 in that column are
// passed over.
const CareerLv* ConfigManager::GetCareerLvUnlockPro(int careerId) const {
    return FirstRow(CareerLvDict,
                    [=](const CareerLv& row) { return row.CareerId == careerId && row.UnlockProficiency != 0; });
}

Rows<CareerLv> ConfigManager::GetCareerLvGroup(int careerId) const {
    return AllRows(CareerLvDict, Is(&CareerLv::CareerId, careerId));
}

namespace {
// A 0 in the column means that the rank unlocks nothing. Cells 0, 12, 0, 15 give {12, 15}; order
// and repeated values are kept.
std::vector<int> NonZero(const Rows<CareerLv>& rows, int CareerLv::*column) {
    std::vector<int> values;
    for (const CareerLv* row : rows) {
        if (row->*column != 0) values.push_back(row->*column);
    }
    return values;
}
}  // namespace

std::vector<int> ConfigManager::GetCareerLvGroupSkill(int careerId) const {
    return NonZero(GetCareerLvGroup(careerId), &CareerLv::UnlockSkill);
}

std::vector<int> ConfigManager::GetCareerLvGroupSoldier(int careerId) const {
    return NonZero(GetCareerLvGroup(careerId), &CareerLv::UnlockTroop);
}

// Looks backwards along the job tree for an owned job that can become jobId. If job 2 has the
// UpGrade "3|4" and the player owns 2, asking for 4 gives 2. The first fitting row wins, and 0
// means there is none, so no career may use 0 as its id.
int ConfigManager::IsExistPreJob(int jobId, const std::vector<int>& ownedJobs) const {
    const auto holds = [](const std::vector<int>& list, int id) { return std::ranges::find(list, id) != list.end(); };
    const Career* before = FirstRow(CareerDict, [&](const Career& row) {
        return holds(engine::ParseInts(row.UpGrade, '|'), jobId) && holds(ownedJobs, row.CareerId);
    });
    return before == nullptr ? 0 : before->CareerId;
}

const HeroStar* ConfigManager::GetHeroStarStage(int heroId, int star, int stage) const {
    return FirstRow(HeroStarDict, Is(&HeroStar::HeroId, heroId, &HeroStar::Star, star, &HeroStar::Star1, stage));
}

// Only stages 1 to 6 count; rows of the same star with another Star1, such as 0, are left out.
Rows<HeroStar> ConfigManager::GetHeroStarStageGroup(int heroId, int star) const {
    return AllRows(HeroStarDict, [=](const HeroStar& row) {
        return row.HeroId == heroId && row.Star == star && row.Star1 >= 1 && row.Star1 <= 6;
    });
}

// Takes stage 6 of each star of the hero, the stage at which the range of GetHeroStarStageGroup
// ends.
Rows<HeroStar> ConfigManager::GetHeroStarTalentGroup(int heroId) const {
    return AllRows(HeroStarDict, Is(&HeroStar::HeroId, heroId, &HeroStar::Star1, 6));
}

// Quality counts from 1 while the list counts from 0. With the Talent "101|102|103", quality 2
// gives 102, and 0 or 9 falls back to 101. An unknown creature gives 0.
int ConfigManager::GetTalentIdByQuality(int creatureId, int quality) const {
    const Creature* creature = GetCreature(creatureId);
    if (creature == nullptr) return 0;
    const std::vector<int> talents = engine::ParseInts(creature->Talent, '|');
    const bool listed = quality >= 1 && quality <= static_cast<int>(talents.size());
    return talents[listed ? static_cast<size_t>(quality - 1) : 0];
}

// ---- Skills

const Skills* ConfigManager::GetSkillsLvid(int id, int level) const {
    const std::vector<Skills>* levels = GetSkillListBySkillId(id);
    if (levels == nullptr) return nullptr;
    // The level is used as a place in the list and pulled into its range: with five rows, level 0
    // gives the first and level 9 the fifth. The cast to int lets clamp compare like types.
    return &(*levels)[static_cast<size_t>(std::clamp(level, 1, static_cast<int>(levels->size())) - 1)];
}

const Skills* ConfigManager::GetSkillsByGroupIdAndLv(int group, int level) const {
    const std::vector<Skills>* levels = SkillListDict.Find(group);
    if (levels == nullptr) return nullptr;
    // The level is limited by the number of rows but then looked up in the Level column. It
    // therefore relies on levels that run from 1 without gaps: with 1, 2 and 4, a request for 4
    // becomes 3 and finds nothing.
    const int reached = std::clamp(level, 1, static_cast<int>(levels->size()));
    const auto row = std::ranges::find(*levels, reached, &Skills::Level);
    return row == levels->end() ? nullptr : &*row;
}

// The sort moves only the pointers in this list, highest Quality first; the table keeps its own
// order.
Rows<SkillGroup> ConfigManager::GetSkillGroupList() const {
    Rows<SkillGroup> groups = AllRows(SkillGroupDict, [](const SkillGroup&) { return true; });
    SortRows(groups, std::greater(), &SkillGroup::Quality);
    return groups;
}

// Keeps the order of the table and pairs each ID with its split children, so a SkillChild of
// "11+12" becomes {11, 12}.
std::vector<std::pair<int, std::vector<int>>> ConfigManager::GetSkillGroupDictList() const {
    std::vector<std::pair<int, std::vector<int>>> groups;
    for (const SkillGroup& group : SkillGroupDict) {
        groups.emplace_back(group.ID, engine::ParseInts(group.SkillChild, '+'));
    }
    return groups;
}

// Builds the text for skills that change the creature: 568 shows its plain values and ignores
// addFactor, while 301 to 349 show bonuses scaled by it. All other skills give an empty text
// before the creature is looked up, so for them creatureId need not exist.
std::string ConfigManager::GetBianShenDetail(int skillId, int creatureId, float addFactor) const {
    const bool becomes = skillId == 568;
    if (!becomes && (skillId < 301 || skillId > 349)) return "";

    const Creature& creature = allBaseCreatureDataDict.At(creatureId);
    // The cast cuts off the fraction: 75 with a factor of 0.5 is 37.5 and shows as 37.
    const auto part = [&](int value) { return static_cast<int>(static_cast<float>(value) * addFactor); };
    std::string text = becomes ? fmt::format("(命{})(攻{})(防{})", creature.HP, creature.Atk, creature.Def)
                               : fmt::format("(攻+{})(防+{})", part(creature.Atk), part(creature.Def));
    if (creature.Ap != 0) {
        text += becomes ? fmt::format("(法{})", creature.Ap) : fmt::format("(法强+{})", part(creature.Ap));
    }
    // Both an empty cell and "0" stand for no skills; "0" has to be caught here, since the loop
    // would refuse it as an entry without a level.
    if (creature.Skill.empty() || creature.Skill == "0") return text;
    for (std::string_view entry : engine::Split(creature.Skill, '|')) {
        const std::vector<int> idAndLevel = engine::ParseInts(entry, '+');
        // Each entry must be an id and a level, such as "12+3". Another shape stops the whole text
        // with an error that names the row, whereas GetTroopSkills leaves such an entry out.
        if (idAndLevel.size() != 2) {
            throw TableError(fmt::format("table Creature, row {}: Skill entry {}", creature.ID, entry));
        }
        const Skills* skill = GetSkillsLvid(idAndLevel[0], idAndLevel[1]);
        text += fmt::format("|{}{}", skill->Name, idAndLevel[1]);
    }
    return text;
}

// ---- Troops and their training

Rows<Creature> ConfigManager::GetTroopsCreatureList() const {
    Rows<Creature> troops = AllRows(allBaseCreatureDataDict, [](const Creature& row) { return row.Camp > 10; });
    SortRows(troops, std::less(), &Creature::Quality);
    return troops;
}

// Rows up to ID 1000 and rows with LockLv 0 never appear. Type 0 takes the qualities 1 to 4, types
// 1 to 3 take the quality one higher, so type 2 gives quality 3, and any other type takes every
// quality.
Rows<Creature> ConfigManager::GetTroopsDataList(int type) const {
    return AllRows(allBaseCreatureDataDict, [=](const Creature& row) {
        if (row.ID <= 1000 || row.LockLv == 0) return false;
        if (type == 0) return row.Quality >= 1 && row.Quality <= 4;
        return type < 1 || type > 3 || row.Quality == type + 1;
    });
}

// Follows the order of the cell. Entries that are malformed or name an unknown skill are dropped,
// so the list can be shorter than the cell.
Rows<Skills> ConfigManager::GetTroopSkills(const Creature& troop) const {
    Rows<Skills> skills;
    if (troop.Skill.empty() || troop.Skill == "0") return skills;
    for (const auto entry : engine::Split(troop.Skill, '|')) {
        const auto parts = engine::ParseInts(entry, '+');
        const Skills* skill = parts.size() == 2 ? GetSkillsLvid(parts[0], parts[1]) : nullptr;
        if (skill) skills.push_back(skill);
    }
    return skills;
}

const SoldierAdd* ConfigManager::GetOneSoldierConfigDataByIDAndLv(int techId, int level) const {
    return FirstRow(SoldierAddDict, Is(&SoldierAdd::ID1, techId, &SoldierAdd::Lv, level));
}

// The highest level is the row that has no next one, marked by Nextid 0, and not the largest Lv
// found. Without such a row there is no number to return, so it throws.
int ConfigManager::GetMaxLvByID(int techId) const {
    const SoldierAdd* top = FirstRow(SoldierAddDict, Is(&SoldierAdd::ID1, techId, &SoldierAdd::Nextid, 0));
    if (top == nullptr) throw TableError(fmt::format("table SoldierAdd has no highest level of {}", techId));
    return top->Lv;
}

// ---- Items and equipment

const EquipEnchant* ConfigManager::GetEquipEnchantByType(int type) const {
    return FirstRow(EquipEnchantDict, Is(&EquipEnchant::Enchanttype, type));
}

const EquipEnchant* ConfigManager::GetEquipEnchantById(int enchantId) const {
    return FirstRow(EquipEnchantDict, Is(&EquipEnchant::Enchantid, enchantId));
}

// Returns a reference and so cannot say "none" as the enchant lookups can; a missing type throws
// instead.
const EquipRand& ConfigManager::getEquipRandDataByType(int type) const {
    const EquipRand* row = FirstRow(EquipRandDict, Is(&EquipRand::Type, type));
    if (row == nullptr) throw TableError(fmt::format("table EquipRand has no row of Type {}", type));
    return *row;
}

// A mazeId that is not 0 and at most 200 picks the row, otherwise the player's furthest level
// does. A row with EquipLevel 30, on hard with dream difficulty 3, gives 30 + 10 + 2 * 3 = 46. A
// negative dream difficulty counts as 0.
int ConfigManager::GetEquipLevelByPveLevel(bool hard, int mazeId, int dreamDifficulty, int pveMaxLevel) const {
    const bool given = mazeId != 0 && mazeId <= 200;
    const int level = XunLianChangDict.At(given ? mazeId : pveMaxLevel).EquipLevel;
    return level + (hard ? 10 : 0) + 2 * std::max(dreamDifficulty, 0);
}

// ---- Shop and payment

Rows<Shop> ConfigManager::GetShopDataByType(int type) const {
    return AllRows(ShopDict, Is(&Shop::Type, type));
}

Rows<Pay> ConfigManager::GetPayDataByType(int type) const {
    return AllRows(PayDict, Is(&Pay::Type, type, &Pay::Openshow, 1));
}

// Association is a text column, so it is turned into a number for each row before it is compared.
Rows<Pay> ConfigManager::GetPayGroup(int type, int association) const {
    return AllRows(PayDict, [=](const Pay& row) {
        return row.Type == type && row.Openshow == 1 && engine::ParseInt(row.Association) == association;
    });
}

// If several shown rows fit, the first is taken. Rows whose Openshow is not 1 do not count, so
// hiding the only fitting row makes this throw.
const Pay& ConfigManager::GetPayDataByMonthType(int type, int monthType) const {
    const Rows<Pay> cards = GetPayGroup(type, monthType);
    if (cards.empty()) throw TableError(fmt::format("table Pay has no row of Type {} for {}", type, monthType));
    return *cards.front();
}

Rows<Pay> ConfigManager::GetPayDataByType2(int type, int playerLevel, int pveMaxLevel) const {
    // All conditions must hold. "1:20;2:5" asks for player level 20 and stage 5, so level 20 with
    // stage 4 fails on the second. Entries without a value and kinds other than 1 and 2 are
    // ignored, so a new kind restricts nothing until it is handled here.
    const auto met = [=](const std::string& conditions) {
        for (std::string_view condition : engine::Split(conditions, ';')) {
            const std::vector<int> kindAndValue = engine::ParseInts(condition, ':');
            if (kindAndValue.size() < 2) continue;
            if (kindAndValue[0] == 1 && playerLevel < kindAndValue[1]) return false;
            if (kindAndValue[0] == 2 && pveMaxLevel < kindAndValue[1]) return false;
        }
        return true;
    };
    return AllRows(PayDict,
                   [&](const Pay& row) { return row.Type == type && row.Openshow == 1 && met(row.Condition); });
}

Rows<Jijin> ConfigManager::GetJijinDataByType(int type) const {
    return AllRows(JijinDict, Is(&Jijin::Jjtype, type));
}

Rows<Fundation> ConfigManager::GetFundationDict(int type) const {
    return AllRows(FundationDict, Is(&Fundation::Type, type));
}

Rows<Qipack> ConfigManager::GetQipackDataByDay(int day) const {
    return AllRows(QipackDict, Is(&Qipack::Day, day));
}

// Gives all packs from id onwards, or the last six of the table if fewer than six are left. With
// Ids 1 to 10 in order, id 3 gives the eight packs 3 to 10, while id 8 would leave three and so
// gives 5 to 10.
Rows<Zlpack> ConfigManager::GetZlpacks(int id) const {
    constexpr size_t kShown = 6;
    Rows<Zlpack> packs = AllRows(ZlpackDict, [=](const Zlpack& row) { return row.Id >= id; });
    if (packs.size() >= kShown) return packs;
    packs = AllRows(ZlpackDict, [](const Zlpack&) { return true; });
    // The size is tested first because a table of fewer than six rows has no place six before its
    // end; such a table is shown whole.
    if (packs.size() > kShown) packs.erase(packs.begin(), packs.end() - kShown);
    return packs;
}

const Exchangecode* ConfigManager::GetExchangecode(std::string_view code) const {
    return FirstRow(ExchangecodeDict, Is(&Exchangecode::Maid, code));
}

// Ids that no longer have a row are passed over, so an old code taken out of the table does not
// count as used.
bool ConfigManager::UsedCodeOfType(const std::vector<int>& usedCodes, int type) const {
    return std::ranges::any_of(usedCodes, [&](int id) {
        const Exchangecode* code = GetExchangecode(id);
        return code != nullptr && code->type == type;
    });
}

// ---- Tasks, events, battle pass

std::vector<ConfigManager::MissionLevel> ConfigManager::MissionTypeDict(int taskType) const {
    std::vector<MissionLevel> levels;
    for (const Mission& mission : MissionDict) {
        if (mission.Type != taskType) continue;
        auto level = std::ranges::find(levels, mission.Level, &MissionLevel::Level);
        // Inserting can move the vector's storage, so the iterator must be replaced by the one
        // that insert returns.
        if (level == levels.end()) level = levels.insert(level, {mission.Level, {}});
        level->missions.push_back(&mission);
    }
    if (levels.empty()) throw TableError(fmt::format("table Mission has no row of Type {}", taskType));
    for (MissionLevel& level : levels) std::ranges::sort(level.missions, std::less(), &Mission::MissionID);
    return levels;
}

Rows<Mission> ConfigManager::GetFindNowTaskDataDict(int taskType, int level) const {
    // The groups are a temporary built for this call, so the list can be moved out instead of
    // copied. A type without any missions throws in MissionTypeDict; a known type without this
    // level gives an empty list.
    for (MissionLevel& found : MissionTypeDict(taskType)) {
        if (found.Level == level) return std::move(found.missions);
    }
    return {};
}

// The missions come sorted, so the front one has the lowest MissionID of the level, wherever it
// stands in the table.
const Mission* ConfigManager::FindLevelFirstTaskData(int taskType, int level) const {
    const Rows<Mission> missions = GetFindNowTaskDataDict(taskType, level);
    return missions.empty() ? nullptr : missions.front();
}

Rows<Qitask> ConfigManager::GetQitaskDataByDay(int day) const {
    return AllRows(QitaskDict, Is(&Qitask::Day, day));
}

Rows<Zhanlintask> ConfigManager::GetZhanlinTasks(int type) const {
    return AllRows(ZhanlintaskDict, Is(&Zhanlintask::Type, type));
}

Rows<Zhanlin> ConfigManager::GetZhanlins(int pass) const {
    return AllRows(ZhanlinDict, Is(&Zhanlin::Zlid, pass));
}

Rows<Zhanlin> ConfigManager::GetZhanlinItems(int pass) const {
    return AllRows(ZhanlinDict, Is(&Zhanlin::Zlid, pass, &Zhanlin::Zxreward, 1));
}

Rows<Zhanlintow> ConfigManager::GetZhanlinTows(int pass) const {
    return AllRows(ZhanlintowDict, Is(&Zhanlintow::Zlid, pass));
}

Rows<Zhanlintow> ConfigManager::GetZhanlinTowItems(int pass) const {
    return AllRows(ZhanlintowDict, Is(&Zhanlintow::Zlid, pass, &Zhanlintow::Zxreward, 1));
}

namespace {
// Gives the place of each row with Zxreward 1 as a share of the whole list. With eight levels and
// milestones at the fourth and eighth, the result is 0.5 and 1. It counts positions, not level
// numbers, so the rows must come in level order. An empty list gives none and never divides.
template <class Row>
std::vector<float> MilestonePlaces(const Rows<Row>& levels) {
    std::vector<float> places;
    for (size_t i = 0; i < levels.size(); ++i) {
        if (levels[i]->Zxreward == 1) places.push_back(static_cast<float>(i + 1) / static_cast<float>(levels.size()));
    }
    return places;
}
}  // namespace

// Needs all levels of the pass, not just those of GetZhanlinItems, because the shares are measured
// against the full length.
std::vector<float> ConfigManager::GetZhanlinItemValues(int pass) const {
    return MilestonePlaces(GetZhanlins(pass));
}

std::vector<float> ConfigManager::GetZhanlinTowItemValues(int pass) const {
    return MilestonePlaces(GetZhanlinTows(pass));
}

// Returns a new text that the caller has to store. A task with Num 3 and add 2 gets 5; a task not
// yet listed is appended with Num set to add and State 0.
std::string ConfigManager::UpdateSevenTaskDetailsNum(std::string_view text, int taskId, int add) {
    auto tasks = DecodeTasks(text);
    if (TaskProgress* task = FindTask(tasks, taskId)) {
        task->Num += add;
    } else {
        tasks.push_back({taskId, add, 0});
    }
    return EncodeTasks(tasks);
}

// A task that is not in the text gives false, the same as one whose State is not 0.
bool ConfigManager::CheckSevenTaskDetailsState(std::string_view text, int taskId) {
    const auto task = GetSevenTaskDetails(text, taskId);
    return task && task->State == 0;
}

std::string ConfigManager::UpdateSevenTaskDetailsState(std::string_view text, int taskId, int state) {
    auto tasks = DecodeTasks(text);
    // Unlike UpdateSevenTaskDetailsNum, this adds nothing for an unknown task: the tasks are
    // written back as they were.
    if (TaskProgress* task = FindTask(tasks, taskId)) task->State = state;
    return EncodeTasks(tasks);
}

std::optional<TaskProgress> ConfigManager::GetSevenTaskDetails(std::string_view text, int taskId) {
    auto tasks = DecodeTasks(text);
    const TaskProgress* task = FindTask(tasks, taskId);
    // Copies the entry, because FindTask points into the local list, which is gone after the
    // return.
    return task == nullptr ? std::nullopt : std::optional(*task);
}

// True while the gift can still be taken: either it is not in the text yet or its count is below
// the row's Num. With a limit of 3, a count of 2 gives true and 3 gives false. The row is only
// looked up for a gift that is in the text.
bool ConfigManager::CheckSevenTaskGiftsState(std::string_view text, int giftId) const {
    const auto gift = GetSevenTaskGift(text, giftId);
    return !gift || gift->Num < QipackDict.At(giftId).Num;
}

std::optional<GiftProgress> ConfigManager::GetSevenTaskGift(std::string_view text, int giftId) {
    auto gifts = DecodeGifts(text);
    const GiftProgress* gift = FindGift(gifts, giftId);
    return gift == nullptr ? std::nullopt : std::optional(*gift);
}

// ---- Dungeons, towers, arena, bosses

const Dungeon* ConfigManager::GetDungeon(int type, int difficulty) const {
    return FirstRow(DungeonDict, Is(&Dungeon::type, type, &Dungeon::Difficulty, difficulty));
}

Rows<Dungeon> ConfigManager::GetDungeonList(int type) const {
    return AllRows(DungeonDict, Is(&Dungeon::type, type));
}

const Boundless* ConfigManager::GetBoundless(int buff) const {
    return FirstRow(BoundlessDict, [=](const Boundless& row) { return engine::ParseInt(row.Att) == buff; });
}

// The values carry no names, so callers depend on this order, and a new one belongs at the end. An
// unknown type gives an empty list, so check the size before indexing.
std::vector<float> ConfigManager::GetRobotAttr(int type) const {
    const Robot* robot = RobotDict.Find(type);
    if (robot == nullptr) return {};
    return {robot->HP, robot->Atk, robot->Def, robot->Ap, robot->Mdef, robot->Dex};
}

Rows<Xboss> ConfigManager::GetXbossDbByType(int type) const {
    return AllRows(XbossDict, Is(&Xboss::Type, type));
}

Rows<Xbossreward> ConfigManager::GetXbossRewardByType(int type) const {
    return AllRows(XbossrewardDict, Is(&Xbossreward::Type, type));
}

// ---- Maze battle

const Migong* ConfigManager::GetMigongByCHapterId(int chapter, int difficulty) const {
    const Rows<Migong> found = AllRows(MigongDict, Is(&Migong::ChaptersId, chapter, &Migong::DiffcultId, difficulty));
    return found.empty() ? nullptr : found.back();
}

// The number shown counts from firstStage, which itself is 1, so the id two above it shows as 3.
std::string ConfigManager::GetStageTitle(int id) const {
    return fmt::format("第{}关“{}”", id - config::firstStage + 1, MigongDict.At(id).Name);
}

Rows<Migong> ConfigManager::GetMigongDataList() const {
    return AllRows(MigongDict, Is(&Migong::LevelType, 0));
}

Rows<Migong> ConfigManager::GetChapter(int chapter) const {
    return AllRows(MigongDict, Is(&Migong::ChaptersId, chapter));
}

// Gives the highest chapter number among the levels with LevelType 0, not how many chapters there
// are: chapters 1, 2 and 5 give 5. Without such levels it is 0.
int ConfigManager::GetMigongZhangjieCount() const {
    int last = 0;
    for (const Migong* level : GetMigongDataList()) last = std::max(last, level->ChaptersId);
    return last;
}

Rows<MapStore> ConfigManager::GetMapStoreByMainIdAndType(int mapId, int type) const {
    return AllRows(FightMapStoreDict, Is(&MapStore::MapID, mapId, &MapStore::Type, type));
}

// Looks only at rows with Concern 0; for the others use GetFightUpDbByBuildIDAndConcernAndLv,
// which goes by BuildId and not by Type1.
const FightUp* ConfigManager::GetFightUpDbByLevelAndType(int type, int level) const {
    return FirstRow(FightUpDict, Is(&FightUp::Type1, type, &FightUp::Lv, level, &FightUp::Concern, 0));
}

const FightUp* ConfigManager::GetFightUpDbByBuildIDAndConcernAndLv(int buildId, int concern, int level) const {
    return FirstRow(FightUpDict, Is(&FightUp::BuildId, buildId, &FightUp::Concern, concern, &FightUp::Lv, level));
}

// Only rows of level 1 are taken, so the higher levels of a building do not show up as further
// entries.
Rows<FightUp> ConfigManager::GetFightUpList(int page) const {
    Rows<FightUp> buildings = AllRows(FightUpDict, Is(&FightUp::Lv, 1, &FightUp::Edit, 1, &FightUp::LvTipe, page));
    SortRows(buildings, std::less(), &FightUp::Sort);
    return buildings;
}

// Reads the Effice cell without its braces: "{3:20:5}" gives 3, 20, 5 and "{3:20}" gives 3, 20, 0.
// The third value is used only if there are exactly three, so "{1:2:3:4}" gives 1, 2, 0. Null
// gives an empty effect.
BuildEffect ConfigManager::GetFightUpEffectByFightUpDb(const FightUp* building) {
    if (building == nullptr) return {};
    std::string numbers = building->Effice;
    std::erase_if(numbers, [](char c) { return c == '{' || c == '}'; });
    const std::vector<int> value = engine::ParseInts(numbers, ':');
    if (value.size() == 3) return {value[0], value[1], value[2]};
    return {value[0], value.size() > 1 ? value[1] : 0, 0};
}

std::string ConfigManager::GetBuildPrefabNameByFightUp(const FightUp& building) {
    static const std::map<int, std::string> names = {
        {1, "BaseCity"},      {2, "Farm"},          {3, "Factory"},       {4, "Train"},           {5, "JianTower"},
        {7, "Hospital"},      {8, "Tower_Thunder"}, {9, "Tower_Vampire"}, {10, "Tower_Shield"},   {11, "Tower_Spirit"},
        {12, "Tower_Relive"}, {13, "Tower_JuRen"},  {14, "Tower_FenLie"}, {15, "Tower_MoFa"},     {16, "Tower_Crit"},
        {17, "Tower_Mirror"}, {18, "MineralBuild"}, {19, "FortressCity"}, {20, "MonsterFactory"}, {21, "FruitTree"},
        {22, "GoldMineral"}};
    // A Type1 that is not listed, such as 6, gives an empty name, which the caller has to expect.
    // A new building type needs its entry here.
    const auto name = names.find(building.Type1);
    return name == names.end() ? "" : name->second;
}

const Technology* ConfigManager::GetTechnologyDb(int techId, int level) const {
    return FirstRow(FightTechnologyDict, Is(&Technology::Tid, techId, &Technology::Lv, level));
}

// Collects the technologies of a type that have a row of level 0, so every value in the map is 0
// at the start.
std::map<int, int> ConfigManager::GetInitBattleTechs(int type) const {
    std::map<int, int> techs;
    for (const Technology* tech : AllRows(FightTechnologyDict, Is(&Technology::Type, type, &Technology::Lv, 0))) {
        // The map would keep the first row and silently drop a second one with the same Tid, so
        // the result of emplace is tested and a repeated start is reported.
        if (!techs.emplace(tech->Tid, tech->Lv).second) {
            throw TableError(fmt::format("table Technology starts {} twice", tech->Tid));
        }
    }
    return techs;
}

// ---- Card battle and kings

Rows<King> ConfigManager::GetKingDatas() const {
    Rows<King> kings = AllRows(KingDict, [](const King&) { return true; });
    SortRows(kings, std::less(), &King::Sort);
    return kings;
}

// The level must match exactly; it is not pulled into range as in GetSkillsLvid, so asking beyond
// the last level finds no row.
const CardLevel* ConfigManager::GetCardLevelData(int cardId, int level) const {
    return FirstRow(CardLevelDict, Is(&CardLevel::CardId, cardId, &CardLevel::Level, level));
}

Rows<CardLevel> ConfigManager::GetCardLevelDatas(int cardId) const {
    return AllRows(CardLevelDict, Is(&CardLevel::CardId, cardId));
}

const GachaPool* ConfigManager::GetGachaPoolData(int type, int level) const {
    return FirstRow(GachaPoolDict, Is(&GachaPool::Type, type, &GachaPool::Level, level));
}

Rows<GachaPool> ConfigManager::GetGachaPoolDatas(int type) const {
    return AllRows(GachaPoolDict, Is(&GachaPool::Type, type));
}

// Type and level have to match in the same row, and the first such row is taken.
const Nktechnology* ConfigManager::GetNktechnologyData(int type, int level) const {
    return FirstRow(NktechnologyDict, Is(&Nktechnology::type, type, &Nktechnology::level, level));
}

}  // namespace RQFramework
