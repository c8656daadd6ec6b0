#include "server/tasks/Progress.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/player/OneEvents.h"
#include "server/stages/Stages.h"
#include "server/tasks/Deeds.h"

namespace EModel {
namespace {

constexpr int chapterTask = 1;
constexpr int achievement = 2;
constexpr int dailyTask = 3;
constexpr int guideStep = 0;
constexpr int equipment = 2;

// Cards of the card battle stand in the same list, but have no job.
int32_t CountHeroes(PlayerRecords& player, auto isMeant) {
    return static_cast<int32_t>(std::ranges::count_if(player.Get<PlayerHeroInfo>().HeroList, [&](const auto& hero) {
        return hero.CurrentJob.has_value() && isMeant(hero);
    }));
}

int32_t CountWorn(PlayerRecords& player) {
    int32_t worn = 0;
    for (const PlayerHeroData& hero : player.Get<PlayerHeroInfo>().HeroList)
        worn += static_cast<int32_t>(std::ranges::count_if(hero.EquipList, [](int64_t piece) { return piece != 0; }));
    return worn;
}

int32_t CountEquipment(PlayerRecords& player, int32_t quality) {
    const auto& items = GameCofigComponent::Inst->ItemDict;
    return static_cast<int32_t>(std::ranges::count_if(player.Get<PlayerItemInfo>().Items, [&](const auto& item) {
        const config::Item* row = items.Find(item.ItemId);
        return row && row->Type == equipment && row->Quality >= quality;
    }));
}

int32_t CountStars(PlayerRecords& player) {
    const auto stars = StageStars(player);
    return std::accumulate(stars.begin(), stars.end(), 0);
}

// Where the client keeps the tasks of this kind: "task+count+state|...".
PlayerOneEventDataServer& ListOf(PlayerRecords& player, const config::Mission& task) {
    return FindOneEvent(player, task.Type == chapterTask   ? OneEvent::Tasks
                                : task.Type == achievement ? OneEvent::Achievements
                                                           : OneEvent::DailyMissions);
}

int32_t KeptCount(PlayerRecords& player, const config::Mission& task) {
    for (std::string_view entry : engine::Split(ListOf(player, task).EventStr, '|')) {
        try {
            const auto part = engine::ParseInts(entry, '+');
            if (part.size() == 3 && part[0] == task.MissionID) return part[1];
        } catch (const std::invalid_argument&) {
            continue;  // damaged; the next ones may be well
        }
    }
    return 0;
}

bool IsOtherDaily(const config::Mission& task) {
    return task.Type == dailyTask && task.SubType != TaskKind::OtherTasks;
}

}  // namespace

void KeepAsClaimed(PlayerRecords& player, const config::Mission& task) {
    const int32_t count = std::max(KeptCount(player, task), task.UseNum);
    const std::string id = std::to_string(task.MissionID) + '+';
    std::string& list = ListOf(player, task).EventStr;
    std::string kept = id + std::to_string(count) + "+2";
    for (std::string_view entry : engine::Split(list, '|')) {
        if (entry.find('+') != entry.npos && !entry.starts_with(id)) kept += '|' + std::string(entry);
    }
    list = std::move(kept);
}

std::optional<int32_t> CountNow(PlayerRecords& player, int32_t kind, int32_t id) {
    switch (kind) {
        case TaskKind::StageWon:
            return player.Get<PlayerBaseInfo>().PveMaxLevel >= id ? 1 : 0;
        case TaskKind::HeroLevels:
            return CountHeroes(player, [id](const auto& hero) { return hero.HeroLv >= id; });
        case TaskKind::HeroStars:
            return CountHeroes(player, [id](const auto& hero) { return hero.StarLevel >= id; });
        case TaskKind::Heroes:
            return CountHeroes(player, [](const auto&) { return true; });
        case TaskKind::EquipmentWorn:
            return CountWorn(player);
        case TaskKind::EquipmentOwned:
            return CountEquipment(player, id);
        case TaskKind::StageStars:
            return CountStars(player);
        case TaskKind::SoldierTechs: {
            int32_t levels = 0;
            for (const auto& tech : player.Get<PlayerSoldierTechInfo>().PlayerSoldierTechList) levels += tech.TechLv;
            return levels;
        }
        default:
            return std::nullopt;
    }
}

bool IsDone(PlayerRecords& player, const config::Mission& task) {
    if (task.SubType == TaskKind::OtherTasks) {
        return std::ranges::count_if(GameCofigComponent::Inst->MissionDict, [&](const config::Mission& other) {
                   return IsOtherDaily(other) && IsDone(player, other);
               }) >= task.UseNum;
    }
    if (const auto now = CountNow(player, task.SubType, task.UseId)) {
        // Equipment can be taken off or sold once a task has counted it.
        const bool canFall = task.SubType == TaskKind::EquipmentWorn || task.SubType == TaskKind::EquipmentOwned;
        return *now >= task.UseNum || (canFall && KeptCount(player, task) >= task.UseNum);
    }
    const int32_t done = (task.Type == dailyTask ? TimesDoneToday : TimesDone)(player, task.SubType);
    return std::min(done, KeptCount(player, task)) >= task.UseNum;
}

bool IsDone(PlayerRecords& player, const config::Qitask& task) {
    if (const auto now = CountNow(player, task.Type, task.UseId)) return *now >= task.UseNum;
    auto kept = config::DecodeTasks(player.Get<PlayerBaseInfo>().SevenTaskDetails);
    const config::TaskProgress* counted = config::FindTask(kept, task.Id);
    return counted && std::min(TimesDone(player, task.Type), counted->Num) >= task.UseNum;
}

bool IsDone(PlayerRecords& player, const config::MissionLeader& step) {
    if (step.type == guideStep) {
        const auto seen = engine::Split(FindOneEvent(player, OneEvent::MainMission).EventStr, '|');
        return std::ranges::count(seen, std::to_string(step.uiIndex)) > 0;
    }
    const auto now = CountNow(player, step.MissionType, static_cast<int32_t>(engine::ParseInt(step.UseId)));
    if (now) return *now >= step.UseNum;
    const config::Mission* task = GameCofigComponent::Inst->FindMissionData(step.Mission);
    return task && std::min(TimesDone(player, step.MissionType), KeptCount(player, *task)) >= step.UseNum;
}

}  // namespace EModel
