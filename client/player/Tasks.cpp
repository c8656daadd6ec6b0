/*
 * Works out how far each task has come, what a group of tasks brings together, and where to send
 * the player for one. Progress has two sources: counts saved in records or in the account, and
 * OwnedNow, a summary of what he has at this moment. Standing turns a count, its target and the
 * saved state into one result for the seven-day and battle pass tasks, while the other kinds show
 * the count and state that were saved. The three Goto functions share GoTo and differ only in
 * which destinations they allow.
 */
#include "client/player/Tasks.h"

#include <algorithm>
#include <numeric>

#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"
#include "config/rules/TaskKinds.h"
#include "server/messages/OneEvent.h"
#include "server/tasks/Owned.h"

namespace RQFramework {
namespace {

// The record that holds the tasks of a kind; the chapter's also tells which chapter it is, in Extend.
constexpr int RecordOf(TaskKind kind) {
    // Each kind needs its case here; a value outside the enum's known ones ends in the exception.
    switch (kind) {
        case TaskKind::CommonTaskType:
            return EModel::OneEvent::Tasks;
        case TaskKind::AchievementType:
            return EModel::OneEvent::Achievements;
        case TaskKind::DaliyType:
            return EModel::OneEvent::DailyMissions;
    }
    throw std::logic_error("no such kind of task");
}

// Built anew at each call by going through all heroes, techs and items, so it is always current,
// but costs more than a lookup.
EModel::Owned OwnedNow() {
    EModel::Owned owned{.stage = player().PlayerBaseData.PveMaxLevel, .stageStars = GetDungeonsStarNum()};
    for (const auto& hero : player().PlayerHeroDic) owned.Add(hero);
    for (const auto& tech : player().PlayerSodierTechDic) owned.Add(tech);
    for (const auto& item : player().PlayerItemDic) {
        const auto* row = ConfigManager::Instance().GetItemDataByID(item.Itemid);
        // Items without a row in the tables are left out, as their type and quality are unknown.
        if (row && row->Type == config::Equipment) owned.equipmentQualities.push_back(row->Quality);
    }
    return owned;
}

const EModel::PlayerOneEventData& SavedList(TaskKind kind) {
    // Stands in for a missing record, so callers get a valid reference and needn't test for null.
    // It is static because the reference outlives the call.
    static const EModel::PlayerOneEventData none;
    const auto* record = player().GetFindOneEventData(RecordOf(kind));
    return record ? *record : none;
}

int ChapterCount() {
    return static_cast<int>(
        ConfigManager::Instance().MissionTypeDict(static_cast<int>(TaskKind::CommonTaskType)).size());
}

// A subType without a case does nothing. Soldier tech tasks need toSoldierTechs, and any subType
// above SoldierTechLevels needs toBattlePassPlaces; otherwise the call returns without moving the
// player. The second test compares by size, so a new kind's number also decides who may follow it.
void GoTo(int subType, int useId, bool toSoldierTechs, bool toBattlePassPlaces) {
    namespace TaskCounts = EModel::TaskCounts;
    using enum EModel::Deed;
    // The helpers that look for a fitting hero may find none; then no panel opens.
    const auto openHero = [](int tab, const EModel::PlayerHeroData* hero) {
        if (hero) Notify(UINotifEnum::OPEN_HERO_PANEL, HeroPanelTab{hero->HeroId, tab});
    };
    if (subType == TaskCounts::SoldierTechLevels && !toSoldierTechs) return;
    if (subType > TaskCounts::SoldierTechLevels && !toBattlePassPlaces) return;
    switch (subType) {
        case TaskCounts::StageReached:
        case int(Battle):
        case int(EnergySpent):
        case TaskCounts::StageStars:
            // Closing alone would leave him to find the way himself.
            Notify(UINotifEnum::CLOSE_TASK_PANEL);
            return Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, int{player().PlayerBaseData.PveMaxLevel});
        case TaskCounts::HeroLevel:
            return openHero(1, HeroToLevel(useId));
        case int(HeroRaised):
            return openHero(1, HeroToRaise());
        case TaskCounts::HeroStar:
            return openHero(1, HeroToStar(useId));
        case TaskCounts::EquipmentWorn:
            return openHero(2, HeroToDress());
        case int(RankRaised):
            return openHero(3, HeroToRank());
        case TaskCounts::Heroes:
        case int(Summon):
        case int(Purchase):
            return Notify(UINotifEnum::OPEN_SHOP_PANEL);
        case int(GoldCopy):
        case int(TechCopy):
        case int(EquipmentCopy):
        case TaskCounts::EquipmentOwned:
            return Places::Open(UINotifEnum::OPEN_COPY_PANEL);
        case int(TechLearnt):
            return Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, DungeonsPage::techs);
        case TaskCounts::SoldierTechLevels:
            return Places::Open(UINotifEnum::OPEN_SOLDIER_TECH_PANEL);
        case int(EquipmentRaised):
            // A reason that isn't empty means that the smithy is closed. Then Places::Open deals
            // with it, as only the direct notice below can carry the order for the enchants page.
            if (!Places::ClosedBecause(UINotifEnum::OPEN_EQUIP_PANEL).empty())
                return Places::Open(UINotifEnum::OPEN_EQUIP_PANEL);
            return Notify(UINotifEnum::OPEN_EQUIP_PANEL, SmithyOrder{.enchants = true});
        case int(ArenaFight):
            return Places::Open(UINotifEnum::OPEN_ARENA_PANEL);
    }
}

// With a target of 5, a count of 3 is unfinished and 5 is completed. If the reward was taken and
// he has 3 left, the result is 5 and drawn, so a paid task never falls back.
TaskStanding Standing(int count, int target, const config::TaskProgress& saved) {
    using enum TaskWanCheng;
    // What he was paid for is done, also when he has sold his piece since.
    if (saved.State != 0) return {std::max(count, target), DrawTask};
    return {count, count < target ? UnfinishedTask : CompletedTask};
}

}  // namespace

std::vector<MissionProgress> MissionListStr(TaskKind kind) {
    const auto& record = SavedList(kind);
    const auto saved = config::ReadMissions(record.EventStr);
    // After the last chapter Extend is larger than the number of chapters, and the last one stays
    // on show; anything below 1 shows the first. The tables must have at least one chapter, since
    // std::clamp needs a lower bound that isn't above the upper one.
    const int chapter = kind == TaskKind::CommonTaskType ? std::clamp(record.Extend, 1, ChapterCount()) : 1;
    std::vector<MissionProgress> shown;
    for (const auto* row : ConfigManager::Instance().GetFindNowTaskDataDict(static_cast<int>(kind), chapter)) {
        const auto mission = config::FindMission(saved, row->MissionID);
        shown.push_back({row, mission.count, mission.state});
    }
    // The state's number is the index into the table: state 1 comes first, then 0, then 2.
    // Changing the enum's numbers means changing this table. The sort is stable, so tasks in the
    // same state keep the order of the config.
    std::ranges::stable_sort(shown, {}, [](const MissionProgress& mission) {
        constexpr int kPlaces[] = {1, 0, 2};
        return kPlaces[static_cast<int>(mission.state)];
    });
    return shown;
}

// The goal counts tasks whose reward was taken, not those that are merely done. Achievements have
// no common reward, so they return early with the bare numbers.
MissionGoal GetMissionGoal(TaskKind kind) {
    using enum TaskWanCheng;
    const auto missions = MissionListStr(kind);
    const int extend = SavedList(kind).Extend;
    const auto& tables = ConfigManager::Instance();
    MissionGoal goal{.reached = static_cast<int>(std::ranges::count(missions, DrawTask, &MissionProgress::state)),
                     .target = static_cast<int>(missions.size())};
    if (kind == TaskKind::AchievementType) return goal;

    // Daily tasks are measured in activity points instead of tasks, so both numbers are replaced.
    // Here Extend tells whether the chest was taken: anything but 0 means yes.
    if (kind == TaskKind::DaliyType) {
        goal.reached *= config::activityOfATask;
        goal.target = config::activityForTheChest;
        goal.reward = tables.ConfigurationDict.At(config::dailyChestRow).Ids1;
        if (extend != 0) goal.state = DrawTask;
    } else if (extend > ChapterCount()) {
        // All chapters are behind him, so there is no chapter row and no reward to show.
        goal.state = DrawTask;
    } else {
        // The reward for the chapter is read from its first task's row. Extend may still be 0
        // before he begins, which counts as chapter 1.
        goal.chapter = tables.GetFindNowTaskDataDict(static_cast<int>(kind), std::max(extend, 1)).at(0);
        goal.reward = goal.chapter->ChapterReward;
    }
    // Only an unfinished goal may move on. Without that test a chest already taken would look
    // ready again, as its points are still there.
    if (goal.state == UnfinishedTask && goal.reached >= goal.target) goal.state = CompletedTask;
    return goal;
}

// The caller doesn't say which list the mission is in, so all three are searched and the highest
// count wins: 0, 4 and 0 give 4. That count then goes into OwnedNow along with the kind of task.
bool MissionCompete(int subType, int useId, int target, int missionId) {
    int counted = 0;
    for (const auto kind : {TaskKind::DaliyType, TaskKind::CommonTaskType, TaskKind::AchievementType}) {
        const auto saved = config::ReadMissions(SavedList(kind).EventStr);
        counted = std::max(counted, config::FindMission(saved, missionId).count);
    }
    return OwnedNow().Count(subType, useId, counted) >= target;
}

// One that isn't there hasn't begun.
TaskStanding GetSevenTask(const config::Qitask& task) {
    const auto& account = player().PlayerBaseData;
    const auto saved = ConfigManager::GetSevenTaskDetails(account.SevenTaskDetails, task.Id);
    // A task with no saved entry gets the default standing and is not measured against what he
    // owns.
    if (!saved) return {};
    // Tasks of day 0 are steps on the points scale, so the points are their count.
    if (task.Day == 0) return Standing(account.SevenTaskPoints, task.UseNum, *saved);
    // What he reaches afterwards doesn't count any more; what he had by then does.
    const bool over = player().NowServerTime() >= account.SevenTaskOutTime;
    // Once the time is over the saved number is used alone. If 3 was saved and he owns 5 by then,
    // a target of 5 stays unfinished.
    return Standing(over ? saved->Num : OwnedNow().Count(task.Type, task.UseId, saved->Num), task.UseNum, *saved);
}

// Unlike the seven-day tasks these have no end time here, so what he owns now is always asked.
TaskStanding GetOrderTask(const config::Zhanlintask& task) {
    const auto saved = ConfigManager::GetOrderTaskDetails(player().PlayerBaseData.OrderTaskDetails, task.Id);
    if (!saved) return {};
    return Standing(OwnedNow().Count(task.Subtype, task.UseId, saved->Num), task.UseNum, *saved);
}

int TimesTold(int subType, int count) {
    // Summons are counted in smaller units than a player would; the whole-number division drops a
    // summon that isn't complete.
    return subType == int(EModel::Deed::Summon) ? count / EModel::countOfASummon : count;
}

// Adds up the stars of all stages in the record; 0 when there is no record yet.
int GetDungeonsStarNum() {
    const auto* record = player().GetFindOneEventData(EModel::OneEvent::StageStars);
    if (!record) return 0;
    const auto stars = EModel::StarsIn(record->EventStr, player().PlayerBaseData.PveMaxLevel);
    return std::accumulate(stars.begin(), stars.end(), 0);
}

// The narrowest of the three: neither soldier techs nor the kinds numbered above them lead
// anywhere from here.
void MissionGoto(int subType, int useId) {
    GoTo(subType, useId, false, false);
}

// Soldier techs can be reached from here, the battle pass's own places can't.
void SevenTaskGoto(const config::Qitask& task) {
    GoTo(task.Type, task.UseId, true, false);
}

// Every destination that GoTo knows is open to these tasks.
void OrderTaskGoto(const config::Zhanlintask& task) {
    GoTo(task.Subtype, task.UseId, true, true);
}

}  // namespace RQFramework
