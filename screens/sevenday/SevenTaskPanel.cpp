/*
 * Shows one day's tasks or packs, the prizes for points, and the marks on the day tabs. The
 * toggles set CurSelectDay_ and packs_, and ShowList draws from these two. Refresh works out over_
 * first and then redraws every part, since the list and the tabs depend on it. Claims and
 * purchases go out as coroutines that report success only; the new state is drawn when an event
 * arrives and OnEvent calls Refresh.
 */
#include "screens/sevenday/SevenTaskPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "client/player/Tasks.h"
#include "client/player/requests/tasks/SevenTaskHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "screens/task/TaskRow.h"

using namespace RQFramework;
using namespace engine;
using enum TaskWanCheng;
using config::Qipack;
using config::Qitask;
namespace SevenTaskHelper = EModel::SevenTaskHelper;

namespace {

constexpr int days = 7;

// A pack without a record has not been bought yet and counts as 0.
int Bought(const Qipack& pack) {
    const auto gift = ConfigManager::GetSevenTaskGift(player().PlayerBaseData.SevenTaskGifts, pack.Id);
    return gift ? gift->Num : 0;
}

// Item and count.
std::pair<int, int> PriceOf(const Qipack& pack) {
    // Only the first entry of Money counts as the price, so each pack needs at least one.
    return EModel::ConfigHelper::DecodeItem(pack.Money).at(0);
}

}  // namespace

void SevenTaskPanel::OnInit() {
    for (int day = 1; day <= days; ++day) {
        Get<Toggle>(fmt::format("day{}", day)).OnChange([this, day](bool on) {
            // The toggle that goes off reports too. Without this check the day just left would be
            // selected again or drawn needlessly.
            if (!on) return;
            CurSelectDay_ = day;
            ShowList();
        });
        // The lock lies on days still to come and answers the tap with a hint.
        OnTap(fmt::format("lock{}", day), [] { Notify(UINotifEnum::OPEN_TIPS_PANEL, "未达到指定天数"); });
    }
    for (const auto& [key, packs] : {std::pair("tasks", false), std::pair("packs", true)}) {
        // The init-capture gives each handler its own copy of the flag, since the binding ends
        // with its round of the loop.
        Get<Toggle>(key).OnChange([this, packs = packs](bool on) {
            if (!on) return;
            packs_ = packs;
            ShowList();
        });
    }
}

void SevenTaskPanel::OnShow(const UINotification&) {
    // Must come before the loop, which reads the over_ that is set here.
    Refresh();
    // After the end only days with something to claim have a list.
    for (int day = 1; over_ && day <= days && !Reminders::SevenDayAward(CurSelectDay_); ++day) {
        // Switching the toggle on runs its handler, which moves CurSelectDay_ and so ends the
        // loop. With day 1 selected and rewards waiting on days 3 and 5, day 3 is opened and day 5
        // is not tried.
        if (Reminders::SevenDayAward(day)) Get<Toggle>(fmt::format("day{}", day)).Set(true);
    }
}

// A new day is treated like a fresh opening, so the selection can move to a day with rewards. Any
// other event redraws and leaves the chosen day alone.
void SevenTaskPanel::OnEvent(const UINotification& heard) {
    // It may be the end.
    if (heard.name == UINotifEnum::NEW_DAY)
        OnShow(heard);
    else
        Refresh();
}

void SevenTaskPanel::Refresh() {
    const int64_t end = player().PlayerBaseData.SevenTaskOutTime;
    // The end itself already counts as over.
    over_ = player().NowServerTime() >= end;
    Get<Label>("ends").SetText(over_ ? "活动已结束，没领的奖励还在这里"
                                     : UITextHelp::GetDateText(static_cast<int32_t>(end)) + "结束");
    // Both tabs are hidden after the end, so a player on the packs is moved to the tasks first; he
    // would have no tab left to get back with.
    if (over_) Get<Toggle>("tasks").Set(true);
    for (const char* tab : {"tasks", "packs"}) Get<Toggle>(tab).Owner().SetActive(!over_);
    ShowDays();
    ShowPoints();
    ShowList();
}

void SevenTaskPanel::ShowDays() {
    const int today = config::SevenTaskDay(player().PlayerBaseData.SevenTaskOutTime);
    for (int day = 1; day <= days; ++day) {
        // On day 3 the locks lie on days 4 to 7.
        Get<SceneObject>(fmt::format("lock{}", day)).SetActive(day > today);
        Get<SceneObject>(fmt::format("day{}.redDot", day)).SetActive(Reminders::SevenDayAward(day));
    }
}

void SevenTaskPanel::ShowPoints() {
    const int points = player().PlayerBaseData.SevenTaskPoints;
    // Day 0 in the task table holds the prizes for points, with UseNum as the points needed.
    const auto prizes = ConfigManager::Instance().GetQitaskDataByDay(0);
    Get<Label>("points").SetText(std::to_string(points));
    // The last prize marks the full length of the track, so the rows must be in rising order: 30
    // points with a last prize at 120 fill a quarter. An empty table gives 0, and max keeps a zero
    // UseNum from dividing.
    Get<Slider>("track").SetSilently(
        prizes.empty() ? 0 : static_cast<float>(points) / static_cast<float>(std::max(prizes.back()->UseNum, 1)));
    Get<engine::RowList>("prizes").Show(prizes.size(), [&](size_t i, KeyList& cell) {
        const Qitask& prize = *prizes[i];
        const auto state = GetSevenTask(prize).state;
        UIToolsHelper::ShowPrsRes(cell, Split(prize.Reward, '|').front());
        cell.Get<SceneObject>("yijingqu")->SetActive(state == DrawTask);
        cell.Get<SceneObject>("ready")->SetActive(state == CompletedTask);
        cell.Get<Label>("need")->SetText(std::to_string(prize.UseNum));
        auto& button = *cell.Owner().Get<Button>();
        // Prizes not yet reached stay tappable, so that Claim can answer that the points are too
        // few.
        button.SetEnabled(state != DrawTask);
        // Whichever prize is tapped, all that are ready are claimed together.
        button.OnClick([this] { Claim(0); });
    });
}

void SevenTaskPanel::ShowList() {
    const auto& tables = ConfigManager::Instance();
    auto& list = Get<engine::RowList>("list");
    if (packs_) {
        auto packs = tables.GetQipackDataByDay(CurSelectDay_);
        // Packs that can still be bought come first. The partition is stable, so both groups keep
        // the order of the table.
        std::ranges::stable_partition(packs, [](const Qipack* pack) { return Bought(*pack) < pack->Num; });
        list.Show(packs.size(), [&](size_t i, KeyList& row) { ShowPack(row, *packs[i]); });
    } else {
        auto tasks = tables.GetQitaskDataByDay(CurSelectDay_);
        // Unfinished tasks can't be completed after the end and are dropped; finished and already
        // claimed ones stay.
        if (over_) std::erase_if(tasks, [](const Qitask* task) { return GetSevenTask(*task).state == UnfinishedTask; });
        // PlaceInList gives the rank by state, and tasks of equal rank keep their table order.
        std::ranges::stable_sort(tasks, {}, [](const Qitask* task) { return PlaceInList(GetSevenTask(*task)); });
        list.Show(tasks.size(), [&](size_t i, KeyList& row) { ShowTask(row, *tasks[i]); });
    }
}

void SevenTaskPanel::ShowTask(KeyList& row, const Qitask& task) {
    // Tasks and packs share the rows of one list. What ShowPack switches off or writes, such as
    // the activity and the limit, has to be set back here.
    row.Get<SceneObject>("activity")->SetActive(true);
    row.Get<Label>("active")->SetText(fmt::format("+{}", task.Active));
    row.Get<Label>("limit")->SetText("");
    // The handler runs long after this call, so it refers to the task's row in the tables and not
    // to ShowList's local list of pointers.
    const auto go = [this, &task] {
        Hide();
        SevenTaskGoto(task);
    };
    // Of the rewards only the first is passed on for the row. The claim button takes the whole
    // day, not just this task.
    ShowTaskRow(row, task.Name, GetSevenTask(task), task.Type, task.UseNum, Split(task.Reward, '|').front(), go,
                [this, day = task.Day] { Claim(day); });
}

void SevenTaskPanel::ShowPack(KeyList& row, const Qipack& pack) {
    // With a limit of 3 and 1 bought this gives 2, shown as 2/3. It stops at 0 if more were bought
    // than the limit now allows.
    const int left = std::max(pack.Num - Bought(pack), 0);
    const auto [item, count] = PriceOf(pack);
    row.Get<Label>("name")->SetText(pack.Name);
    row.Get<SceneObject>("bar")->SetActive(false);
    row.Get<SceneObject>("activity")->SetActive(false);
    row.Get<Label>("limit")->SetText(fmt::format("限购{}/{}", left, pack.Num));
    ShowTaskRewards(row, pack.Reward, left == 0);
    // Sold out leaves no buy button, so the handler set below can be reached only while some are
    // left.
    ShowOnlyButton(row, left > 0 ? "buyBtn" : "soldOut");
    row.Get<Image>("buyBtn.icon")->SetSprite(GetSprite("ItemIcon", ConfigManager::Instance().ItemDict.At(item).Icon));
    row.Get<Label>("buyBtn.label")->SetText(std::to_string(count));
    row.Get<Button>("buyBtn")->OnClick([this, &pack] { AskToBuy(pack); });
}

void SevenTaskPanel::Claim(int day) {
    // This is the same check that lights the red dot of a day, used here for the prizes of day 0
    // as well.
    if (!Reminders::SevenDayAward(day)) return Notify(UINotifEnum::OPEN_TIPS_PANEL, "活跃值不足");
    for (const Qitask* task : ConfigManager::Instance().GetQitaskDataByDay(day)) {
        // ClaimTask is not awaited: each finished task sends its own request, and several can be
        // under way at once.
        if (GetSevenTask(*task).state == CompletedTask) ClaimTask(*task);
    }
}

EModel::EVoid SevenTaskPanel::ClaimTask(const Qitask& task) {
    if (co_await WhileShown(SevenTaskHelper::UpdateSevenTaskDetailsState(task.Id, 1)))
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "领取成功");
}

// Nothing is spent here. The purchase starts only from the yes of the dialog, and the price comes
// from PriceOf as on the button, so the two agree.
void SevenTaskPanel::AskToBuy(const Qipack& pack) {
    const auto [item, count] = PriceOf(pack);
    const std::string question =
        fmt::format("是否花费{}{}购买{}?", count, ConfigManager::Instance().ItemDict.At(item).Name, pack.Name);
    Notify(UINotifEnum::OPEN_COMMON_PANEL, NoticeAction{.centent = question, .yes = [this, &pack] { Buy(pack); }});
}

EModel::EVoid SevenTaskPanel::Buy(const Qipack& pack) {
    // Buys one pack for each confirmation.
    if (co_await WhileShown(SevenTaskHelper::UpdateSevenTaskGifts(pack.Id, 1)))
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "购买成功");
}
