#include "client/player/Tasks.h"

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/Roster.h"
#include "client/player/Techs.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "server/player/OneEvents.h"

namespace RQFramework {
namespace {

// Kinds of tasks, as the tables Mission, Qitask and Zhanlintask name them.
namespace TaskType {
constexpr int StageReached = 1, HeroLevel = 2, HeroStar = 3, Heroes = 4, Copies1 = 5, Copies2 = 6, Copies3 = 7,
              Summons = 8, EquipmentWorn = 9, EquipmentOwned = 10, StagesPlayed = 11, EnergySpent = 12, OtherTasks = 13,
              StageStars = 14, HeroUpgrades = 15, Techs = 16, SoldierTechLevels = 17, ShopPurchases = 19,
              EquipmentRaised = 20, HeroesRaised = 21, ArenaFights = 22;
}

constexpr int activityOfATask = 10, activityForTheChest = 80;
constexpr int dailyChestRow = 1122;

// The record that holds the tasks of a kind; the chapter's also tells which chapter it is, in Extend.
constexpr int RecordOf(TaskKind kind) {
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

// Some daily tasks ask for so many of the others.
void CountOtherTasks(std::vector<MissionProgress>& missions) {
    const auto isTally = [](const MissionProgress& entry) { return entry.mission->SubType == TaskType::OtherTasks; };
    const auto done = static_cast<int>(std::ranges::count_if(missions, [&](const MissionProgress& entry) {
        return !isTally(entry) && entry.state != TaskWanCheng::UnfinishedTask;
    }));
    for (auto& entry : missions) {
        if (!isTally(entry)) continue;
        const auto now = Advance({.count = entry.count, .state = entry.state}, done, entry.mission->UseNum);
        entry.count = now.count;
        entry.state = now.state;
    }
}

int CountOf(int subType, int useId, int counted) {
    switch (subType) {
        case TaskType::StageReached:
            return player().PlayerBaseData.PveMaxLevel >= useId ? 1 : 0;
        case TaskType::HeroLevel:
            return GetHeroLvNum(useId);
        case TaskType::HeroStar:
            return GetHeroStarNum(useId);
        case TaskType::Heroes:
            return GetHeroLvNum(1);
        case TaskType::EquipmentWorn:
            return GetHeroEquipNum();
        case TaskType::EquipmentOwned:
            return GetEquipNumByQuality(useId);
        case TaskType::StageStars:
            return GetDungeonsStarNum();
        case TaskType::SoldierTechLevels:
            return GetSoldierTechTotalLv();
        default:
            return counted;
    }
}

void GoTo(int subType, bool toSoldierTechs, bool toBattlePassPlaces) {
    const auto openHero = [&](int tab) {
        player().heroPanelTab = tab;
        if (const auto* hero = GetFirstHero()) Notify(UINotifEnum::OPEN_HERO_PANEL, int{hero->HeroId});
    };
    if (subType == TaskType::SoldierTechLevels && !toSoldierTechs) return;
    if (subType > TaskType::SoldierTechLevels && !toBattlePassPlaces) return;
    switch (subType) {
        case TaskType::StageReached:
        case TaskType::StagesPlayed:
        case TaskType::EnergySpent:
        case TaskType::StageStars:
            return Notify(UINotifEnum::CLOSE_TASK_PANEL);
        case TaskType::HeroLevel:
        case TaskType::HeroStar:
        case TaskType::HeroesRaised:
            return openHero(1);
        case TaskType::EquipmentWorn:
            return openHero(2);
        case TaskType::HeroUpgrades:
            return openHero(3);
        case TaskType::Heroes:
        case TaskType::Summons:
        case TaskType::ShopPurchases:
            return Notify(UINotifEnum::OPEN_SHOP_PANEL);
        case TaskType::Copies1:
        case TaskType::Copies2:
        case TaskType::Copies3:
        case TaskType::EquipmentOwned:
            return Places::Open(UINotifEnum::OPEN_COPY_PANEL);
        case TaskType::Techs:
            return Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, 2);
        case TaskType::SoldierTechLevels:
            return Places::Open(UINotifEnum::OPEN_SOLDIER_TECH_PANEL);
        case TaskType::EquipmentRaised:
            return Places::Open(UINotifEnum::OPEN_EQUIP_PANEL);
        case TaskType::ArenaFights:
            return Places::Open(UINotifEnum::OPEN_ARENA_PANEL);
    }
}

}  // namespace

std::vector<MissionProgress> MissionListStr(TaskKind kind, int subType, int num, bool onlyQuery) {
    const auto* stored = player().GetFindOneEventData(RecordOf(kind));
    EModel::PlayerOneEventData record =
        stored ? *stored : EModel::PlayerOneEventData{.EventStr = "0", .OneEventId = RecordOf(kind)};
    const auto saved = ReadMissions(record.EventStr);

    const auto& tables = ConfigManager::Instance();
    int chapter = 1;
    if (kind == TaskKind::CommonTaskType) {
        const int chapters = static_cast<int>(tables.MissionTypeDict(static_cast<int>(kind)).size());
        record.Extend = std::max(record.Extend, 1);
        chapter = std::min(record.Extend, chapters);
    }

    std::vector<MissionProgress> shown;
    for (const auto* mission : tables.GetFindNowTaskDataDict(static_cast<int>(kind), chapter)) {
        const auto before = FindMission(saved, mission->MissionID);
        const int counted = before.count + (mission->SubType == subType ? num : 0);
        const auto now = Advance(before, CountOf(mission->SubType, mission->UseId, counted), mission->UseNum);
        shown.push_back({mission, now.count, now.state});
    }
    CountOtherTasks(shown);
    std::vector<SavedMission> missions;
    for (const auto& [mission, count, state] : shown) missions.push_back({mission->MissionID, count, state});
    record.EventStr = WriteMissions(missions);
    if (onlyQuery)
        player().SetSingOneEventDataDict(record);
    else
        player().SingerUpDatePlayerOneEventServerDict({record});

    std::ranges::stable_sort(shown, {}, [](const MissionProgress& mission) {
        constexpr int kPlaces[] = {1, 0, 2};
        return kPlaces[static_cast<int>(mission.state)];
    });
    return shown;
}

MissionGoal GetMissionGoal(TaskKind kind) {
    using enum TaskWanCheng;
    const auto missions = MissionListStr(kind);
    const auto* record = player().GetFindOneEventData(RecordOf(kind));
    const auto& tables = ConfigManager::Instance();
    MissionGoal goal{.reached = static_cast<int>(std::ranges::count(missions, DrawTask, &MissionProgress::state)),
                     .target = static_cast<int>(missions.size())};
    if (kind == TaskKind::AchievementType) return goal;

    if (kind == TaskKind::DaliyType) {
        goal.reached *= activityOfATask;
        goal.target = activityForTheChest;
        goal.reward = tables.ConfigurationDict.At(dailyChestRow).Ids1;
        if (record->Extend != 0) goal.state = DrawTask;
    } else if (record->Extend > static_cast<int>(tables.MissionTypeDict(static_cast<int>(kind)).size())) {
        goal.state = DrawTask;
    } else {
        goal.chapter = tables.GetFindNowTaskDataDict(static_cast<int>(kind), record->Extend).at(0);
        goal.reward = goal.chapter->ChapterReward;
    }
    if (goal.state == UnfinishedTask && goal.reached >= goal.target) goal.state = CompletedTask;
    return goal;
}

void ChangTaskOneEvent(int missionId, TaskWanCheng state) {
    const auto& row = ConfigManager::Instance().MissionDict.At(missionId);
    auto* record = player().GetFindOneEventData(RecordOf(TaskKind(row.Type)));
    if (!record) return;
    auto missions = ReadMissions(record->EventStr);
    for (auto& mission : missions) {
        if (mission.id == missionId) mission.state = state;
    }
    auto changed = *record;
    changed.EventStr = WriteMissions(missions);
    player().SingerUpDatePlayerOneEventServerDict({changed});
}

bool MissionCompete(int subType, int useId, int target, int missionId) {
    int counted = 0;
    for (const auto kind : {TaskKind::DaliyType, TaskKind::CommonTaskType, TaskKind::AchievementType}) {
        const auto* record = player().GetFindOneEventData(RecordOf(kind));
        if (record) counted = std::max(counted, FindMission(ReadMissions(record->EventStr), missionId).count);
    }
    return CountOf(subType, useId, counted) >= target;
}

int GetSevenTaskCurNum(const config::Qitask& task, const std::optional<config::TaskProgress>& progress) {
    return progress ? CountOf(task.Type, task.UseId, progress->Num) : 0;
}

int GetOrderTaskCurNum(const config::Zhanlintask& task, const std::optional<config::TaskProgress>& progress) {
    return progress ? CountOf(task.Subtype, task.UseId, progress->Num) : 0;
}

int GetDungeonsStarNum() {
    const auto* stars = player().GetFindOneEventData(EModel::OneEvent::StageStars);
    if (!stars) return 0;
    int sum = 0;
    for (const int stage : engine::ParseInts(stars->EventStr, '|')) sum += std::clamp(stage, 0, 3);
    return sum;
}

void MissionGoto(int subType) {
    GoTo(subType, false, false);
}

void SevenTaskGoto(const config::Qitask& task) {
    GoTo(task.Type, true, false);
}

void OrderTaskGoto(const config::Zhanlintask& task) {
    GoTo(task.Subtype, true, true);
}

}  // namespace RQFramework
