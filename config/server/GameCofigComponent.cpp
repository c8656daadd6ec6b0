/*
 * Reads every content table into memory once, then answers the server's questions from them: rows
 * by one or more values, constants, random drops and equipment stats, and the saved progress of
 * the seven-day event. LoadAllConfig has to succeed first, because the lookups, draws and Inst all
 * rest on the tables it fills. Most lookups hand out pointers into those tables, while the draws
 * parse small delimited texts from table cells and roll on them. The task functions keep no state:
 * they decode the text they are given, change it and return a new one for the caller to store.
 */
#include "config/server/GameCofigComponent.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "config/rules/Energy.h"
#include "config/rules/ItemTexts.h"
#include "config/rules/RareDraws.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"

namespace EModel {

using namespace config;
using engine::ParseInts;
using engine::Random;
using engine::Split;

// Null until a load has succeeded. It is a plain pointer that owns nothing, so the object behind
// it must be kept alive elsewhere.
GameCofigComponent* GameCofigComponent::Inst = nullptr;

// Clears Inst only if it still points here. When another object has been loaded since, that one
// stays reachable after this one is gone.
GameCofigComponent::~GameCofigComponent() {
    if (Inst == this) Inst = nullptr;
}

// Fills the tables one after the other, then derives the starting items from the Initial rows. An
// exception from any table is logged and passed on, and Inst then keeps its earlier value, so a
// half-loaded object is not published.
void GameCofigComponent::LoadAllConfig(const TableSource& source) {
    // One loader for each table. The Activity loader fills two containers from the same text: one
    // by id, and one grouped by type for ActivityList.
    const TableLoader loaders[] = {LoadInto(globalSetDict),
                                   LoadInto(configurations),
                                   LoadInto(ItemDict),
                                   LoadInto(ShopDict),
                                   LoadInto(MissionDict),
                                   LoadInto(MissionLeaderDict),
                                   LoadInto(allBaseCreatureDataDict),
                                   LoadInto(MigongDict),
                                   LoadInto(FightUpDict),
                                   LoadInto(PortraitDict),
                                   LoadInto(XunLianChangDict),
                                   LoadInto(FundationDict),
                                   LoadInto(LoginAwardDict),
                                   LoadInto(PlayerEXPDict),
                                   LoadInto(EXPDict),
                                   LoadInto(RmbAwardDict),
                                   LoadInto(ActivityDict, ActivityListDict),
                                   LoadInto(heroStarDict),
                                   LoadInto(heroRankDict),
                                   LoadInto(heroCareerDict),
                                   LoadInto(SkillListDict),
                                   LoadInto(soldierAddDict),
                                   LoadInto(SoldierBaseDict),
                                   LoadInto(ScienceDict),
                                   LoadInto(SummonDict),
                                   LoadInto(SummonpoolDict),
                                   LoadInto(EquipLvDict),
                                   LoadInto(EquipAddDict),
                                   LoadInto(EquipNewRandDict),
                                   LoadInto(EquipEnchantDict),
                                   LoadInto(EquipattDict),
                                   LoadInto(EquipskillDict),
                                   LoadInto(ExchangecodeDict),
                                   LoadInto(DungeonDict),
                                   LoadInto(DungeondropDict),
                                   LoadInto(DroppoolDict),
                                   LoadInto(PayDict),
                                   LoadInto(ZlpackDict),
                                   LoadInto(JijinDict),
                                   LoadInto(QipackDict),
                                   LoadInto(QitaskDict),
                                   LoadInto(ZhanlinDict),
                                   LoadInto(ZhanlintowDict),
                                   LoadInto(ZhanlintaskDict),
                                   LoadInto(BoundlessDict),
                                   LoadInto(BoundlesspackDict),
                                   LoadInto(RobotDict),
                                   LoadInto(RankrewardDict),
                                   LoadInto(KingDict),
                                   LoadInto(KingLvDict),
                                   LoadInto(CardShowDict),
                                   LoadInto(CardLevelDict),
                                   LoadInto(GachaPoolDict),
                                   LoadInto(NktechnologyDict),
                                   LoadInto(NktechnologyrewardDict),
                                   LoadInto(initialRows_)};
    for (const TableLoader& loader : loaders) {
        // Names the phase under way, for the log line in the catch block. It changes once the text
        // has arrived, so the log tells a table that could not be fetched ("load config") from one
        // that could not be parsed ("init config").
        std::string step = fmt::format("load config {}", loader.table);
        try {
            const std::string_view text = source(loader.table);
            engine::log::Info("{} ok", step);
            step = fmt::format("init config=>{}", loader.table);
            loader.load(text);
        } catch (...) {
            engine::log::Error("{} fail", step);
            // Rethrows the same exception, so the caller still gets the message that names the
            // table, row and column.
            throw;
        }
    }

    // Cleared first, so that loading again does not append to the list of the earlier load. Rows
    // of Type 1 hold item ids with counts, rows of Type 2 hold bare hero ids that count as one
    // each, and other types add nothing.
    initItems.clear();
    for (const Initial& row : initialRows_) {
        if (row.Type == 1) {
            for (const auto& [id, count] : ConfigHelper::DecodeItem(row.Ids)) {
                initItems.push_back({id, count, InitItemType::Item});
            }
        } else if (row.Type == 2) {
            for (int id : ConfigHelper::DecodeArray(row.Ids)) initItems.push_back({id, 1, InitItemType::Hero});
        }
    }
    // Comes last, so that whoever reads Inst finds the tables and the starting items complete.
    Inst = this;
}

// ---- Rows

const HeroStar* GameCofigComponent::GetHeroStarInfo(int heroId, int star, int star1) const {
    // The rows are grouped by hero, so only this hero's steps are searched. An unknown hero and an
    // unknown step both give null.
    const std::vector<HeroStar>* steps = heroStarDict.Find(heroId);
    if (steps == nullptr) return nullptr;
    const auto step = std::ranges::find_if(*steps, Is(&HeroStar::Star, star, &HeroStar::Star1, star1));
    return step == steps->end() ? nullptr : &*step;
}

const CardLevel* GameCofigComponent::GetCardLevelData(int cardId, int level) const {
    return FirstRow(CardLevelDict, Is(&CardLevel::CardId, cardId, &CardLevel::Level, level));
}

const GachaPool* GameCofigComponent::GetGachaPoolData(int type, int level) const {
    return FirstRow(GachaPoolDict, Is(&GachaPool::Type, type, &GachaPool::Level, level));
}

const Nktechnology* GameCofigComponent::GetNktechnologyData(int type, int level) const {
    return FirstRow(NktechnologyDict, Is(&Nktechnology::type, type, &Nktechnology::level, level));
}

const Equipskill* GameCofigComponent::GetEquipSkill(int equipLevel, int type) const {
    return FirstRow(EquipskillDict, Is(&Equipskill::Equiplv, equipLevel, &Equipskill::Type, type));
}

const EquipLv* GameCofigComponent::GetEquipLvCfg(int level, int quality) const {
    return FirstRow(EquipLvDict, Is(&EquipLv::Lv, level, &EquipLv::Quality, quality));
}

const CareerLv* GameCofigComponent::GetCareerLv(int careerId, int rank) const {
    return FirstRow(heroRankDict, Is(&CareerLv::CareerId, careerId, &CareerLv::Type1, rank));
}

const SoldierAdd* GameCofigComponent::GetSoldierTechData(int techId, int level) const {
    return FirstRow(soldierAddDict, Is(&SoldierAdd::ID1, techId, &SoldierAdd::Lv, level));
}

const EquipAdd* GameCofigComponent::GetEquipAddByQualityAndType(int quality, int type, int heroClass) const {
    return FirstRow(EquipAddDict,
                    Is(&EquipAdd::Quality, quality, &EquipAdd::Type, type, &EquipAdd::TypeHero, heroClass));
}

const Exchangecode* GameCofigComponent::GetExchangecodeData(std::string_view code) const {
    return FirstRow(ExchangecodeDict, Is(&Exchangecode::Maid, code));
}

Rows<Creature> GameCofigComponent::GetAllHero() const {
    return AllRows(allBaseCreatureDataDict, Is(&Creature::Type, 1));
}

Rows<Boundless> GameCofigComponent::GetBoundlesses(int type) const {
    return AllRows(BoundlessDict, Is(&Boundless::Type, type));
}

Rows<Boundlesspack> GameCofigComponent::GetBoundlesspack(int fromWave, int toWave) const {
    return AllRows(BoundlesspackDict,
                   [=](const Boundlesspack& row) { return row.Wave >= fromWave && row.Wave <= toWave; });
}

// Leaving out the lower end lets successive claims join without overlap: after 3 up to 5 gives
// levels 4 and 5, and the next claim after 5 starts at 6.
Rows<Nktechnologyreward> GameCofigComponent::GetNktechnologyrewardData(int after, int upTo) const {
    return AllRows(NktechnologyrewardDict,
                   [=](const Nktechnologyreward& row) { return row.Level > after && row.Level <= upTo; });
}

// Counts only the rows with LevelType 0; levels of other types share the table but are left out.
int GameCofigComponent::GetMigongTotalCount() const {
    return static_cast<int>(AllRows(MigongDict, Is(&Migong::LevelType, 0)).size());
}

// Adds up the rows from level 1 through the given one. The row for the level itself must exist, or
// the sum would look valid for a level beyond the end of the table. The result is a fresh EXP that
// holds the total, not a row of the table.
std::optional<EXP> GameCofigComponent::GetHeroTotalExpByLevel(int level) const {
    if (GetHeroExpByLevel(level) == nullptr) return std::nullopt;
    EXP total{.Level = level};
    for (const EXP& row : EXPDict) {
        if (row.Level >= 1 && row.Level <= level) total.Exp += row.Exp;
    }
    return total;
}

// ---- Constants

int GameCofigComponent::GetPlayerAutoRecoverEnergy() const {
    return static_cast<int>(Constant(1011).Ids);
}

// Row 1011 holds both halves of the recovery rule: the amount in Ids, and the seconds as text in
// Ids1.
int GameCofigComponent::GetPlayerAutoRecoverEnergyTime() const {
    return static_cast<int>(engine::ParseInt(Constant(1011).Ids1));
}

int GameCofigComponent::GetPlayerMaxEnergy(int level) const {
    return EnergyCap(Constant(1012), Constant(1014), level);
}

// The comparison is strict: when the grown value exactly equals the highest one, this is still
// false.
bool GameCofigComponent::IsEnergyLimit(int level) const {
    return HighestEnergy(Constant(1014)) < GrownEnergy(Constant(1012), level);
}

int GameCofigComponent::GetPlayerLvlupRecoverEnergy() const {
    // Both parts are added before the fraction is cut off, so 10.5 and 2.5 give 13, not 12.
    return static_cast<int>(Constant(1012).Ids + engine::ParseFloat(Constant(1015).Ids1));
}

int GameCofigComponent::GetEndlessResetCount() const {
    // Rounds halves to the even neighbour, so 2.5 gives 2 and 3.5 gives 4, unlike the other
    // constants here, which are cut off.
    return engine::RoundHalfEven(Constant(1123).Ids);
}

std::vector<int> GameCofigComponent::GetCopyTimes() const {
    return {static_cast<int>(Constant(1117).Ids), static_cast<int>(Constant(1118).Ids),
            static_cast<int>(Constant(1119).Ids)};
}

// ---- Today

namespace {

// A local date without a time of day, so that whole days and hours can be added to it and a
// weekday taken from it.
std::chrono::local_days Today() {
    return TimeHelper::DateOf(TimeHelper::ClientNowSeconds());
}

}  // namespace

int64_t GameCofigComponent::GetSevenTaskOutTime() const {
    const Activity& event = ActivityDict.At(1001);
    // Today counts as day 1, hence the minus one. With Startday 7 and Time 24 the result is
    // today's midnight plus 6 days plus 24 hours, which is the end of the seventh day.
    const auto firstDay = Today() + std::chrono::days(engine::ParseInt(event.Startday) - 1);
    return TimeHelper::GetTicks(firstDay + std::chrono::hours(event.Time));
}

// ---- Draws

namespace {

// The first entry's chance is (weight - 1) in (sum - 1); a single entry of weight 1 is never drawn.
template <class Drop>
std::optional<Drop> DrawWeighted(const std::vector<Drop>& drops) {
    // With weights 3 and 2 the total is 5 and the roll is 1 to 4, since the upper bound is left
    // out: 1 and 2 take the first entry, 3 and 4 the second. A total of 1 rolls 1, which is not
    // below 1, so nothing is drawn. An empty list has a total of 0 and throws.
    int total = 0;
    for (const Drop& drop : drops) total += drop.Weight;
    if (total < 1) throw std::runtime_error("a drop has no weight");
    const int roll = Random::Int(1, total);
    int sum = 0;
    for (const Drop& drop : drops) {
        sum += drop.Weight;
        if (roll < sum) return drop;
    }
    return std::nullopt;
}

// The numbers of an entry, which must be so many.
std::vector<int> Numbers(std::string_view entry, size_t count) {
    std::vector<int> numbers = ParseInts(entry, ':');
    // Callers index the result without checking its size, so a malformed entry has to stop here.
    if (numbers.size() != count) throw std::runtime_error(fmt::format("\"{}\" needs {} numbers", entry, count));
    return numbers;
}

}  // namespace

std::optional<DropItem> GameCofigComponent::GetDropItem(std::string_view text) {
    std::vector<DropItem> drops;
    for (std::string_view entry : Split(text, '|')) {
        const std::vector<int> number = Numbers(entry, 4);
        // The first number, the type, must be present but is not used.
        drops.push_back({.ItemId = number[1], .ItemNum = number[2], .Weight = number[3]});
    }
    return DrawWeighted(drops);
}

std::optional<DropItems> GameCofigComponent::GetDropItem2(std::string_view text) {
    std::vector<DropItems> groups;
    for (std::string_view part : Split(text, '|')) {
        // The last part between the '#' signs is the weight of the whole group, so it is read and
        // removed before the rest are parsed as items. "1:501:2#1:502:3#40" is one group of two
        // items with weight 40.
        auto entries = Split(part, '#');
        DropItems group{.Items = {}, .Weight = static_cast<int>(engine::ParseInt(entries.back()))};
        entries.pop_back();
        for (std::string_view entry : entries) {
            const std::vector<int> number = Numbers(entry, 3);
            group.Items.push_back({.ItemId = number[1], .ItemNum = number[2]});
        }
        groups.push_back(std::move(group));
    }
    return DrawWeighted(groups);
}

// Each group is rolled on its own, and so is each of its rolls. "2|11:12|5|30" rolls twice; each
// roll hits on 0 to 29 out of 0 to 99 and then gives 5 of either item 11 or item 12. Equal items
// stay separate entries here, whereas GetCopyItems adds them together.
std::vector<DropItem> GameCofigComponent::DropZodiRuvuItems(std::string_view text) {
    std::vector<DropItem> drops;
    for (std::string_view group : Split(text, '#')) {
        const auto part = Split(group, '|');
        if (part.size() != 4) throw std::runtime_error(fmt::format("drop \"{}\" needs 4 parts", group));
        const int64_t rolls = engine::ParseInt(part[0]);
        const std::vector<int> items = ParseInts(part[1], ':');
        const int count = static_cast<int>(engine::ParseInt(part[2]));
        const int64_t percent = engine::ParseInt(part[3]);
        for (int64_t i = 0; i < rolls; ++i) {
            if (Random::Int(0, 100) < percent) drops.push_back({.ItemId = Random::Pick(items), .ItemNum = count});
        }
    }
    return drops;
}

// Draws in two stages: first a pool by the weights in Probability, then one card from that pool
// with equal chances. When DrawsUntilRare leaves no more than one draw, the first stage is skipped
// and the card comes from Pool6.
DropItem GameCofigComponent::GetGachaPoolDrop(const GachaPool& pool, int counter) {
    const std::string* cards = &pool.Pool6;
    if (DrawsUntilRare(pool, counter) > 1) {
        std::vector<DropItem> pools;
        for (std::string_view entry : Split(pool.Probability, '|')) {
            const std::vector<int> number = Numbers(entry, 2);
            // ItemId carries a pool number from 1 to 5 here, not an item, so that DrawWeighted can
            // be used for it.
            pools.push_back({.ItemId = number[0], .Weight = number[1]});
        }
        const auto picked = DrawWeighted(pools);
        const std::string* const byNumber[] = {&pool.Pool1, &pool.Pool2, &pool.Pool3, &pool.Pool4, &pool.Pool5};
        // Guards the array index below. A draw can also come back empty, when the weights add up
        // to 1, and that counts as a fault in the table.
        if (!picked || picked->ItemId < 1 || picked->ItemId > 5) {
            throw TableError(fmt::format("table GachaPool, row {}: Probability drew no pool", pool.Id));
        }
        cards = byNumber[picked->ItemId - 1];
    }
    const std::vector<int> card = Numbers(Random::Pick(Split(*cards, '|')), 2);
    return {.ItemId = card[1], .ItemNum = 1, .ResetType = card[0]};
}

std::vector<DropItem> GameCofigComponent::GetCopyItems(const Dungeon& dungeon) const {
    // c_encoding counts from Sunday as 0, so Reward7 stands first and Reward1 is Monday's.
    const std::string* const byWeekday[] = {&dungeon.Reward7, &dungeon.Reward1, &dungeon.Reward2, &dungeon.Reward3,
                                            &dungeon.Reward4, &dungeon.Reward5, &dungeon.Reward6};
    std::vector<DropItem> drops;
    for (std::string_view entry : Split(*byWeekday[std::chrono::weekday(Today()).c_encoding()], '|')) {
        // "12:3" means that row 12 of Dungeondrop is tried three times, each with its own roll. An
        // id without a row is passed over and the rest of the day's drops still count.
        const std::vector<int> idAndTimes = Numbers(entry, 2);
        const Dungeondrop* drop = GetDungeonDropData(idAndTimes[0]);
        if (drop == nullptr) continue;
        for (int i = 0; i < idAndTimes[1]; ++i) {
            // The lowest roll is 1, so a Probability of 0 never drops.
            if (Random::Int(1, 1000) > drop->Probability) continue;
            const auto item = GetDropItem(drop->Reward);
            if (!item) throw TableError(fmt::format("table Dungeondrop, row {}: Reward drew nothing", drop->Id));
            // Keeps one entry for each item id: 5 and then 3 of the same item become a single
            // entry of 8.
            const auto known = std::ranges::find(drops, item->ItemId, &DropItem::ItemId);
            if (known == drops.end()) {
                drops.push_back(*item);
            } else {
                known->ItemNum += item->ItemNum;
            }
        }
    }
    return drops;
}

Rows<Equipatt> GameCofigComponent::GetEquipatts(int equipLevel, int count) const {
    const Rows<Equipatt> candidates = AllRows(EquipattDict, Is(&Equipatt::Equiplv, equipLevel));
    Rows<Equipatt> drawn;
    if (candidates.empty()) return drawn;
    // Draws with replacement, so the same row can come up more than once and count may exceed the
    // number of candidates. The check for an empty list above keeps Pick from being asked to
    // choose from nothing.
    for (int i = 0; i < count; ++i) drawn.push_back(Random::Pick(candidates));
    return drawn;
}

const EquipEnchant& GameCofigComponent::GetEquipEnchant(int type) const {
    return PickFrom(AllRows(EquipEnchantDict, Is(&EquipEnchant::Enchanttype, type)));
}

const EquipEnchant& GameCofigComponent::GetEquipEnchantByLock(int type, std::string_view current) const {
    // The text of a piece, as GetEquipNewRand writes it, starts with the enchantment id:
    // "12:3:47:60;" gives 12. Several rows can share that id and type, so there is still a draw
    // among them.
    const int enchantId = static_cast<int>(engine::ParseInt(current.substr(0, current.find(':'))));
    return PickFrom(
        AllRows(EquipEnchantDict, Is(&EquipEnchant::Enchanttype, type, &EquipEnchant::Enchantid, enchantId)));
}

// Builds the text stat by stat. Attnum gives the least and the greatest number of stats, and each
// is drawn by its weight Qzhong from the rows for this slot, without repeats.
std::string GameCofigComponent::GetEquipNewRand(const EquipEnchant& enchant, int type, int slot) const {
    const std::vector<int> range = Numbers(enchant.Attnum, 2);
    Rows<EquipNewRand> candidates = AllRows(EquipNewRandDict, Is(&EquipNewRand::Equiptype, slot));

    std::string text;
    // The upper bound of Int is left out, hence the plus one: "2:4" gives 2, 3 or 4 stats.
    for (int left = Random::Int(range[0], range[1] + 1); left > 0; --left) {
        // Rebuilt on each pass because candidates shrinks; the index that is drawn has to fit the
        // list as it is now.
        std::vector<int> weights;
        for (const EquipNewRand* row : candidates) weights.push_back(row->Qzhong);
        const int drawn = Random::PickWeighted(weights);
        if (drawn < 0) throw TableError(fmt::format("table EquipNewRand has too few rows of Equiptype {}", slot));
        // Refers to the table row itself, not to the pointer in candidates, so it stays valid
        // after the erase on the next line.
        const EquipNewRand& stat = *candidates[static_cast<size_t>(drawn)];
        candidates.erase(candidates.begin() + drawn);

        // A type outside 1 to 3 has no interval, and its stats are written with 0 for both value
        // and highest.
        int value = 0, highest = 0;
        if (type >= 1 && type <= 3) {
            const std::string* const intervals[] = {&stat.Attinterval1, &stat.Attinterval2, &stat.Attinterval3};
            const std::vector<int> interval = Numbers(*intervals[type - 1], 2);
            highest = interval[1];
            // Both ends can be rolled: "30:60" gives 30 to 60, and the 60 is also stored as the
            // highest possible value.
            value = Random::Int(interval[0], highest + 1);
        }
        text += fmt::format("{}:{}:{}:{};", enchant.Enchantid, stat.Type, value, highest);
    }
    return text;
}

std::vector<int> GameCofigComponent::GetEndlessBuff() const {
    std::vector<int> buffs;
    for (int type : {1, 2, 3}) {
        buffs.push_back(static_cast<int>(engine::ParseInt(PickFrom(GetBoundlesses(type)).Att)));
    }
    return buffs;
}

// ---- Tasks and packs of the seven days

std::string GameCofigComponent::InitSevenTaskDetails() const {
    std::vector<TaskProgress> tasks;
    for (const Qitask& task : QitaskDict) tasks.push_back({task.Id, 0, 0});
    return EncodeTasks(tasks);
}

// Only tasks already in the text can advance; those of another type, those with a State other than
// 0 and those without a row are written back unchanged.
std::string GameCofigComponent::UpdateSevenTaskDetailsNum(std::string_view text, int type, int add) const {
    auto tasks = DecodeTasks(text);
    for (TaskProgress& task : tasks) {
        const Qitask* row = GetQitaskData(task.TaskID);  // none for a task that the game no longer has
        if (row && row->Type == type && task.State == 0) task.Num = engine::AddCapped(task.Num, add);
    }
    return EncodeTasks(tasks);
}

bool GameCofigComponent::CheckSevenTaskDetailsState(std::string_view text, int taskId) {
    auto tasks = DecodeTasks(text);
    const TaskProgress* task = FindTask(tasks, taskId);
    // A task that is not in the text counts as open. Only State is looked at, not whether Num has
    // reached the goal.
    return task == nullptr || task->State == 0;
}

std::string GameCofigComponent::UpdateSevenTaskDetailsState(std::string_view text, int taskId, int state) {
    auto tasks = DecodeTasks(text);
    // FindTask points into tasks, so the new state lands in the list that is encoded below. A task
    // not yet in the text is added with a count of 0, so that its state is not lost.
    if (TaskProgress* task = FindTask(tasks, taskId)) {
        task->State = state;
    } else {
        tasks.push_back({taskId, 0, state});
    }
    return EncodeTasks(tasks);
}

bool GameCofigComponent::CheckSevenTaskGiftsState(std::string_view text, int giftId) const {
    auto gifts = DecodeGifts(text);
    const GiftProgress* gift = FindGift(gifts, giftId);
    // A pack that was never bought has no entry and passes without its row being read. With a
    // limit of 3, a count of 2 passes and 3 does not.
    return gift == nullptr || gift->Num < QipackDict.At(giftId).Num;
}

// ---- Idle gold, arena opponents, packs

std::string GameCofigComponent::GetHookAward(int seconds, int stage) const {
    // The third number in Ids1 caps the idle seconds that count; at(2) throws if there are fewer
    // than three.
    const int longest = ParseInts(Constant(1133).Ids1, '|').at(2);
    // Only whole periods pay. With a period of 60 seconds, 150 seconds give 2 periods and the
    // remaining 30 earn nothing.
    const int periods = static_cast<int>(static_cast<float>(std::min(seconds, longest)) / Constant(1130).Ids);
    if (periods <= 0) return "";
    const auto earned = [&](const configuration& rate) {
        const float perLevel = static_cast<float>(engine::ParseFloat(rate.Ids1));
        // Stage 23 is worth 3 + 16 - 9 = 10 levels. With a base of 5, 0.5 for each level and 2
        // periods, that makes (5 + 0.5 * 10) * 2 = 20.
        return (rate.Ids + perLevel * static_cast<float>(GetPveCount(stage))) * static_cast<float>(periods);
    };
    return engine::ShortNumber(earned(Constant(1131))) + "|" + engine::ShortNumber(earned(Constant(1132)));
}

int GameCofigComponent::GetRobotScore(int id, int base) const {
    const std::vector<int> percent = Numbers(RobotDict.At(id).Points, 2);
    // Points is a range of percentages of base, and the result is cut to a whole number: a roll of
    // 75 on a base of 200 gives 150.
    return static_cast<int>(static_cast<float>(Random::Int(percent[0], percent[1])) / 100 * static_cast<float>(base));
}

int GameCofigComponent::GetRobotHero(int id, int place) const {
    const Robot& robot = RobotDict.At(id);
    // Any place other than 0 and 1 reads Hero3.
    const std::string& heroes = place == 0 ? robot.Hero1 : place == 1 ? robot.Hero2 : robot.Hero3;
    return Random::Pick(ParseInts(heroes, '|'));
}

Rows<Pay> GameCofigComponent::GetPayFirstByType(int type) const {
    // The Type is tested first, so Association is parsed as a number only in rows of Type 7.
    return AllRows(PayDict, [=](const Pay& row) { return row.Type == 7 && engine::ParseInt(row.Association) == type; });
}

Rows<Jijin> GameCofigComponent::GetJijinDataByType(int type) const {
    return AllRows(JijinDict, Is(&Jijin::Jjtype, type));
}

Rows<Fundation> GameCofigComponent::GetFundationDict(int type) const {
    return AllRows(FundationDict, Is(&Fundation::Type, type));
}

// "2:5:300" rolls twice; each roll hits on 0 to 299 out of 0 to 999 and then picks one id from the
// Reward of pool 5. The pool is looked up only after a hit, so a wrong pool number shows only
// then. The same id can drop more than once.
std::vector<int> GameCofigComponent::DropEquip(std::string_view text) const {
    std::vector<int> equipment;
    for (std::string_view entry : Split(text, '|')) {
        const std::vector<int> number = Numbers(entry, 3);
        for (int roll = 0; roll < number[0]; ++roll) {
            if (Random::Int(0, 1000) >= number[2]) continue;
            equipment.push_back(Random::Pick(ParseInts(DroppoolDict.At(number[1]).Reward, '|')));
        }
    }
    return equipment;
}

// Rank holds a range such as "11:20" with both ends included. Rows whose Rank is not exactly two
// numbers are passed over, and where ranges overlap the first row wins.
std::string GameCofigComponent::GetRankReward(int rank) const {
    const Rankreward* reward = FirstRow(RankrewardDict, [=](const Rankreward& row) {
        const std::vector<int> range = ParseInts(row.Rank, ':');
        return range.size() == 2 && range[0] <= rank && rank <= range[1];
    });
    return reward == nullptr ? "" : reward->Reward;
}

}  // namespace EModel
