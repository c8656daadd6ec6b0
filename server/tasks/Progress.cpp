/*
 * Measures tasks in two ways: by what the player has now, gathered into an Owned, and by deeds
 * counted as they happen. CountTasks is the entry for both; it gathers once, then brings the
 * chapter, achievement and daily lists and the seven-day tasks up to date. The IsDone overloads
 * mostly read what was saved, so counting has to run before a claim can succeed. MendProgress
 * repairs the saved texts, which the other functions decode without catching errors.
 */
#include "server/tasks/Progress.h"

#include <fmt/format.h>

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "config/rules/ItemKinds.h"
#include "config/rules/Missions.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/player/OneEvents.h"
#include "server/stages/Stages.h"
#include "server/tasks/Deeds.h"
#include "server/tasks/Owned.h"

namespace EModel {
namespace {

using config::SavedMission;
using config::TaskKind;
using config::TaskWanCheng;

// A step of this type asks only that a certain screen index was seen.
constexpr int guideStep = 0;

// Built anew from the records on each call, so it walks all heroes, techs and items. Items without
// a row, or that aren't equipment, are left out.
Owned OwnedBy(PlayerRecords& player) {
    const auto stars = StageStars(player);
    Owned owned{
        .stage = player.Get<PlayerBaseInfo>().PveMaxLevel,
        .stageStars = std::accumulate(stars.begin(), stars.end(), 0),
    };
    for (const auto& hero : player.Get<PlayerHeroInfo>().HeroList) owned.Add(hero);
    for (const auto& tech : player.Get<PlayerSoldierTechInfo>().PlayerSoldierTechList) owned.Add(tech);
    for (const auto& item : player.Get<PlayerItemInfo>().Items) {
        const config::Item* row = GameCofigComponent::Inst->ItemDict.Find(item.ItemId);
        if (row && row->Type == config::Equipment) owned.equipmentQualities.push_back(row->Quality);
    }
    return owned;
}

// Where the tasks of this kind are kept.
PlayerOneEventDataServer& ListOf(PlayerRecords& player, TaskKind kind) {
    return FindOneEvent(player, kind == TaskKind::CommonTaskType    ? OneEvent::Tasks
                                : kind == TaskKind::AchievementType ? OneEvent::Achievements
                                                                    : OneEvent::DailyMissions);
}

SavedMission Saved(PlayerRecords& player, const config::Mission& task) {
    return config::FindMission(config::ReadMissions(ListOf(player, TaskKind(task.Type)).EventStr), task.MissionID);
}

// Some daily tasks ask for so many of the others.
void CountOthers(std::vector<SavedMission>& missions) {
    // The tally tasks themselves are left out, or they would count each other. Claimed tasks still
    // count as done: with three finished, one of them claimed, and one open, a tally advances to
    // 3. At needs every id to be in the table, which holds because Count builds the list from its
    // rows.
    const auto& rows = GameCofigComponent::Inst->MissionDict;
    const auto isTally = [&](const SavedMission& task) { return rows.At(task.id).SubType == TaskCounts::OtherTasks; };
    const auto done = static_cast<int>(std::ranges::count_if(missions, [&](const SavedMission& task) {
        return !isTally(task) && task.state != TaskWanCheng::UnfinishedTask;
    }));
    for (auto& task : missions) {
        if (isTally(task)) task = config::Advance(task, done, rows.At(task.id).UseNum);
    }
}

void Count(PlayerRecords& player, TaskKind kind, const Owned& owned, int32_t deed, int32_t times) {
    const auto& rows = GameCofigComponent::Inst->MissionDict;
    // A kind without any rows is left before its list is looked up or changed.
    if (std::ranges::none_of(rows, [=](const config::Mission& task) { return TaskKind(task.Type) == kind; })) return;
    PlayerOneEventDataServer& list = ListOf(player, kind);
    int level = 1;
    if (kind == TaskKind::CommonTaskType) {
        // Chapters start at 1, and ClaimChapter moves Extend on. The other kinds stay at level 1.
        list.Extend = std::max(list.Extend, 1);
        level = list.Extend;
    }
    const auto saved = config::ReadMissions(list.EventStr);
    std::vector<SavedMission> missions;
    // The list is rebuilt from the table, so new rows appear with a fresh start, while entries of
    // another chapter or of removed rows fall away.
    for (const config::Mission& task : rows) {
        if (TaskKind(task.Type) != kind || task.Level != level) continue;
        const SavedMission before = config::FindMission(saved, task.MissionID);
        // Only tasks of the kind just done gain times; for the rest the old count passes through
        // unchanged. Owned.Count then uses this number only for kinds it can't count itself.
        const int32_t counted = engine::AddCapped(before.count, task.SubType == deed ? times : 0);
        missions.push_back(config::Advance(before, owned.Count(task.SubType, task.UseId, counted), task.UseNum));
    }
    // After the last chapter its tasks stay as they are.
    if (missions.empty()) return;
    // Must come after the loop, since the tallies depend on the new states of the others.
    CountOthers(missions);
    list.EventStr = config::WriteMissions(missions);
}

// What he does and has while the first seven days go on stays earned, however late he claims it.
void CountFirstDays(PlayerRecords& player, const Owned& owned, int32_t deed, int32_t times) {
    const PlayerBaseInfo& account = player.Get<PlayerBaseInfo>();
    // Once the end has passed the numbers stay frozen, and claims are judged by them.
    if (TimeHelper::ClientNowSeconds() >= account.SevenTaskOutTime) return;
    const auto& tables = *GameCofigComponent::Inst;
    auto tasks = config::DecodeTasks(tables.UpdateSevenTaskDetailsNum(account.SevenTaskDetails, deed, times));
    for (auto& task : tasks) {
        const config::Qitask* row = tables.QitaskDict.Find(task.TaskID);
        // The larger number wins, so selling or taking off something doesn't undo progress: 5 kept
        // against 3 now stays 5. Rows of day 0 are bought with points and are not counted here.
        if (row && row->Day > 0) task.Num = std::max(task.Num, owned.Count(row->Type, row->UseId, task.Num));
    }
    std::string kept = config::EncodeTasks(tasks);
    // The record is opened for change only if the text really differs.
    if (kept != account.SevenTaskDetails) player.Change<PlayerBaseInfo>().SevenTaskDetails = std::move(kept);
}

// Entry by entry, what can be read.
std::string WithoutDamage(const std::string& text, auto* decode) {
    // Each entry is tried together with the good ones before it, so one that decodes alone but not
    // in their company is dropped too. Of "A|B|C" with an unreadable B, "A|C" stays. Only
    // invalid_argument counts as damage; other exceptions pass through.
    std::string good;
    for (const std::string_view entry : engine::Split(text, '|')) {
        const std::string more = fmt::format("{}{}{}", good, good.empty() ? "" : "|", entry);
        try {
            decode(more);
            good = more;
        } catch (const std::invalid_argument&) {
        }
    }
    return good;
}

}  // namespace

void MendProgress(PlayerBaseInfo& account) {
    for (std::string* tasks : {&account.OrderTaskDetails, &account.SevenTaskDetails})
        *tasks = WithoutDamage(*tasks, config::DecodeTasks);
    account.SevenTaskGifts = WithoutDamage(account.SevenTaskGifts, config::DecodeGifts);
    // Those of the seven days are all there from the start.
    auto tasks = config::DecodeTasks(account.SevenTaskDetails);
    // The mended text comes first, as decoding a damaged one would throw. Missing tasks, including
    // those dropped as damaged, come back with no progress and unclaimed.
    for (const config::Qitask& row : GameCofigComponent::Inst->QitaskDict) {
        if (!config::FindTask(tasks, row.Id)) tasks.push_back({row.Id, 0, 0});
    }
    account.SevenTaskDetails = config::EncodeTasks(tasks);
}

void CountTasks(PlayerRecords& player, int32_t deed, int32_t times) {
    // At level 0 nothing is counted, neither possessions nor deeds.
    if (player.Get<PlayerBaseInfo>().PlayerLevel == 0) return;
    const Owned owned = OwnedBy(player);
    for (const auto kind : {TaskKind::CommonTaskType, TaskKind::AchievementType, TaskKind::DaliyType})
        Count(player, kind, owned, deed, times);
    CountFirstDays(player, owned, deed, times);
}

// Changes only an entry that is already in the list; a task that isn't there is not added.
void KeepAsClaimed(PlayerRecords& player, const config::Mission& task) {
    std::string& list = ListOf(player, TaskKind(task.Type)).EventStr;
    auto missions = config::ReadMissions(list);
    for (auto& mission : missions) {
        if (mission.id == task.MissionID) mission.state = TaskWanCheng::DrawTask;
    }
    list = config::WriteMissions(missions);
}

bool IsClaimed(PlayerRecords& player, const config::Mission& task) {
    return Saved(player, task).state == TaskWanCheng::DrawTask;
}

// Stays true after the claim, so it can't tell whether the reward was paid; IsClaimed does that.
bool IsDone(PlayerRecords& player, const config::Mission& task) {
    return Saved(player, task).state != TaskWanCheng::UnfinishedTask;
}

// Goes by the saved number and not by present possessions, which is why a task earned in time can
// be claimed after the seven days.
bool IsDone(PlayerRecords& player, const config::Qitask& task) {
    auto kept = config::DecodeTasks(player.Get<PlayerBaseInfo>().SevenTaskDetails);
    const config::TaskProgress* counted = config::FindTask(kept, task.Id);
    return counted && counted->Num >= task.UseNum;
}

bool IsDone(PlayerRecords& player, const config::MissionLeader& step) {
    if (step.type == guideStep) {
        const auto seen = engine::Split(FindOneEvent(player, OneEvent::MainMission).EventStr, '|');
        // Whole entries are compared, so index 1 isn't found in "12".
        return std::ranges::count(seen, std::to_string(step.uiIndex)) > 0;
    }
    const auto now = OwnedBy(player).Count(step.MissionType, static_cast<int32_t>(engine::ParseInt(step.UseId)));
    if (now) return *now >= step.UseNum;
    const config::Mission* task = GameCofigComponent::Inst->FindMissionData(step.Mission);
    // Both the lifetime total and the count of the linked mission must reach the goal: 5 deeds in
    // all but 3 in the mission fail a step that asks for 4. Without a linked mission the step is
    // never done.
    return task && std::min(TimesDone(player, step.MissionType), Saved(player, *task).count) >= step.UseNum;
}

bool IsDone(PlayerRecords& player, const config::Zhanlintask& task, const config::TaskProgress& progress) {
    return OwnedBy(player).Count(task.Subtype, task.UseId, progress.Num) >= task.UseNum;
}

}  // namespace EModel
