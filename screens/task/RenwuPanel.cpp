/*
 * Shows one of three task lists, with the goal that belongs to it, and sends the claims. openType_
 * decides what is drawn: Open sets it, and Refresh then redraws the red dots, the goal and the
 * list. An event calls Refresh too, which fills missionList_ anew; the rows and ClaimAll work from
 * that list. A claim only starts a request and marks nothing as taken here, so the screen shows
 * the change when a later Refresh reads the new states.
 */
#include "screens/task/RenwuPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "client/player/Tasks.h"
#include "client/player/requests/tasks/MissionHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/TaskKinds.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

using namespace RQFramework;
using namespace engine;
using enum TaskWanCheng;
using UIToolsHelper::GetLargeNumberOf;

namespace {

struct Tab {
    TaskKind kind;
    std::string toggle, header;
};
// The header is both a key and the beginning of others, such as ".bar", ".claimBtn" and ".note".
// OnShow relies on the daily tab being the first.
const Tab tabs[] = {
    {TaskKind::DaliyType, "daily_Toggle", "DaliyLevel"},
    {TaskKind::CommonTaskType, "renwu_Toggle", "renwuLevel"},
    {TaskKind::AchievementType, "chengjiu_Toggle", "ChengJIuLevel"},
};

constexpr int tally = EModel::TaskCounts::OtherTasks;
// By what a task asks for, from 1 on.
constexpr const char* pictures[] = {"tasks",      "map",       "heroes", "star",      "heroes",    "gold",
                                    "technology", "equipment", "summon", "equipment", "bag",       "troops",
                                    "energy",     "tasks",     "star",   "power",     "technology"};

// A target of 0 is taken as 1 for the bar, so that nothing is divided by zero; the label still
// tells the real one. 3 of 12 fills a quarter.
void ShowBar(Slider& bar, Label& label, int now, int target) {
    bar.SetSilently(static_cast<float>(now) / static_cast<float>(std::max(target, 1)));
    label.SetText(fmt::format("{}/{}", GetLargeNumberOf(now), GetLargeNumberOf(target)));
}

void Tell(const char* text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, ConfigManager::Instance().GetLanguageByKey(text));
}

// The picture calls this as well as the button, and it can be tapped in any state, so the state is
// tested here. Before the goal is reached a tap does nothing.
void ClaimChest() {
    const auto state = GetMissionGoal(TaskKind::DaliyType).state;
    if (state == DrawTask) Tell("HaveReceiveAward");
    if (state == CompletedTask) EModel::MissionHelper::ClaimDailyChestAsync().Coroutine();
}

// Unlike the chest of the day, this one speaks when the goal isn't reached, and stays silent when
// the reward is already taken.
void ClaimChapter() {
    const auto state = GetMissionGoal(TaskKind::CommonTaskType).state;
    if (state == UnfinishedTask) Tell("LevelNotAccomplish");
    if (state == CompletedTask) EModel::MissionHelper::ClaimChapterAsync().Coroutine();
}

}  // namespace

void RenwuPanel::OnInit() {
    for (const Tab& tab : tabs) {
        Get<Toggle>(tab.toggle).OnChange([this, kind = tab.kind](bool on) {
            if (on) Open(kind);
        });
    }
    for (const auto* button : {"DaliyLevel.claimBtn", "DaliyLevel.picture"}) OnTap(button, ClaimChest);
    for (const auto* button : {"renwuLevel.claimBtn", "renwuLevel.picture"}) OnTap(button, ClaimChapter);
}

void RenwuPanel::OnShow(const UINotification&) {
    Get<Toggle>(tabs[0].toggle).Set(true);
    // Doesn't wait for the toggle to report a change: if it was on already, the list must still be
    // filled and scrolled up.
    Open(TaskKind::DaliyType);
}

void RenwuPanel::Open(TaskKind kind) {
    openType_ = kind;
    Refresh();
    // Only here, not in Refresh, so that an event doesn't throw him back to the top while he
    // reads.
    Get<ScrollView>("TaskBookListParent").ScrollToTop();
}

void RenwuPanel::Refresh() {
    for (const Tab& tab : tabs) {
        Get<SceneObject>(tab.header).SetActive(tab.kind == openType_);
        Get<SceneObject>(tab.toggle + ".redDot").SetActive(Reminders::TaskAward(tab.kind));
    }
    ShowGoal();
    ShowList();
}

void RenwuPanel::ShowGoal() {
    const auto goal = GetMissionGoal(openType_);
    // The result of the search is used untested: each kind that openType_ can take needs its entry
    // in tabs.
    const std::string header = std::ranges::find(tabs, openType_, &Tab::kind)->header;
    ShowBar(Get<Slider>(header + ".bar"), Get<Label>(header + ".bar.label"), goal.reached, goal.target);
    UIToolsHelper::ShowRewards(Get<engine::RowList>(header + ".rewards"), goal.reward);
    // A goal that is reached but brings nothing gets no button, and neither of the two notes
    // below.
    Get<SceneObject>(header + ".claimBtn").SetActive(goal.state == CompletedTask && !goal.reward.empty());
    Get<SceneObject>(header + ".note").SetActive(goal.state == UnfinishedTask);
    Get<SceneObject>(header + ".claimed").SetActive(goal.state == DrawTask);

    if (openType_ == TaskKind::CommonTaskType) {
        const auto& allDone = ConfigManager::Instance().GetLanguageByKey("AllMissonWanCheng");
        // Without a chapter the title says that all is done, and the reward is hidden below.
        Get<Label>(header + ".title").SetText(goal.chapter ? goal.chapter->ChapterName : allDone);
        Get<SceneObject>("chapterReward").SetActive(goal.chapter);
    }
    if (openType_ == TaskKind::DaliyType) {
        // With 45 reached, the stars at 20 and 40 are lit and the one at 60 isn't.
        for (const int mark : {20, 40, 60})
            Get<Image>(fmt::format("mark{}", mark))
                .SetSprite(GetSprite("Common", goal.reached >= mark ? "star" : "starOff"));
    }
}

void RenwuPanel::ShowList() {
    // Kept in a member because the rows are filled from it by index, which may also happen after
    // this call. The partition below is stable, so both groups keep the order they come in here.
    missionList_ = MissionListStr(openType_);
    // Those that count the others stand below them.
    std::ranges::stable_partition(missionList_, [](const auto& task) { return task.mission->SubType != tally; });
    Get<AdaptiveReuseGrid>("TaskBookListParent").Show(missionList_.size(), [this](size_t i, KeyList& row) {
        ShowTask(row, missionList_[i]);
    });
}

void RenwuPanel::ClaimAll() const {
    // Asked for together, so that a level that rises with them is told once.
    for (const auto& task : missionList_) {
        // The requests are started one after another without waiting for an answer. Tasks that are
        // unfinished or already claimed are passed over.
        if (task.state == CompletedTask) EModel::MissionHelper::ClaimMissionAsync(*task.mission).Coroutine();
    }
}

void RenwuPanel::ShowTask(KeyList& row, const MissionProgress& task) {
    const auto& mission = *task.mission;
    const auto kind = static_cast<size_t>(mission.SubType);
    // There are 17 pictures, so 16 is the last kind with its own. A kind of 17 gets the first
    // picture, and so does a negative one, which becomes a huge number as size_t.
    row.Get<Image>("icon")->SetSprite(GetSprite("Common", pictures[kind < std::size(pictures) ? kind : 0]));
    row.Get<Label>("name")->SetText(mission.Name);
    // Count and target both go through TimesTold, so that the bar and its label speak of the same
    // measure.
    ShowBar(*row.Get<Slider>("bar"), *row.Get<Label>("bar.label"), TimesTold(mission.SubType, task.count),
            TimesTold(mission.SubType, mission.UseNum));
    row.Get<SceneObject>("activity")->SetActive(openType_ == TaskKind::DaliyType);
    UIToolsHelper::ShowRewards(*row.Get<engine::RowList>("rewards"), mission.Reward);

    // A task that counts others has no place of its own to go to. While unfinished it shows
    // "underWay" instead of the button.
    const bool canGo = task.state == UnfinishedTask && mission.SubType != tally;
    row.Get<SceneObject>("goBtn")->SetActive(canGo);
    row.Get<SceneObject>("claimBtn")->SetActive(task.state == CompletedTask);
    row.Get<SceneObject>("claimed")->SetActive(task.state == DrawTask);
    row.Get<SceneObject>("underWay")->SetActive(task.state == UnfinishedTask && !canGo);
    // Holds on to the mission itself and not to its entry in missionList_, which the next Refresh
    // replaces. The mission must therefore outlive the row.
    row.Get<Button>("goBtn")->OnClick([this, &mission] {
        Hide();
        MissionGoto(mission.SubType, mission.UseId);
    });
    row.Get<Button>("claimBtn")->OnClick([this] { ClaimAll(); });
}
