/*
 * Fills a row for a task: name, progress, rewards and the one button that fits its state.
 * ShowTaskRow does this with the help of ShowTaskRewards and ShowOnlyButton, which work on other
 * rows too, while PlaceInList gives a number to sort the tasks by.
 */
#include "screens/task/TaskRow.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/core/ui/UIToolsHelper.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

using namespace engine;
using enum RQFramework::TaskWanCheng;

int PlaceInList(const RQFramework::TaskStanding& task) {
    // Tasks in the same state get the same number, so only a stable sort keeps their order.
    return task.state == CompletedTask ? 0 : task.state == UnfinishedTask ? 1 : 2;
}

void ShowTaskRow(KeyList& row, std::string name, const RQFramework::TaskStanding& task, int subType, int target,
                 std::string_view rewards, std::function<void()> go, std::function<void()> claim) {
    row.Get<Label>("name")->SetText(std::move(name));
    auto& bar = *row.Get<Slider>("bar");
    bar.Owner().SetActive(true);
    // The bar uses the plain counts, the label those from TimesTold. A target of 0 is taken as 1
    // here, so that nothing is divided by zero.
    bar.SetSilently(static_cast<float>(task.count) / static_cast<float>(std::max(target, 1)));
    const auto told = [&](int times) { return RQFramework::TimesTold(subType, times); };
    row.Get<Label>("bar.label")->SetText(fmt::format("{}/{}", told(task.count), told(target)));
    ShowTaskRewards(row, rewards, task.state == DrawTask);
    ShowOnlyButton(row, task.state == UnfinishedTask ? "goBtn" : task.state == CompletedTask ? "claimBtn" : "claimed");
    // Both buttons get their action whatever the state; which of them can be tapped was settled by
    // ShowOnlyButton.
    row.Get<Button>("goBtn")->OnClick(std::move(go));
    row.Get<Button>("claimBtn")->OnClick(std::move(claim));
}

void ShowOnlyButton(const KeyList& row, std::string_view shown) {
    // The row must have all five keys. A name that isn't among them hides them all.
    for (const auto* key : {"claimBtn", "goBtn", "claimed", "buyBtn", "soldOut"})
        row.Get<SceneObject>(key)->SetActive(key == shown);
}

void ShowTaskRewards(const KeyList& row, std::string_view rewards, bool taken) {
    auto& list = *row.Get<engine::RowList>("rewards");
    RQFramework::UIToolsHelper::ShowRewards(list, rewards);
    // The reward rows exist only once ShowRewards has filled the list. The mark is also switched
    // off, in case a row had it before.
    for (size_t i = 0; i < list.Count(); ++i) list.Row(i)->Get<SceneObject>("yijingqu")->SetActive(taken);
}
