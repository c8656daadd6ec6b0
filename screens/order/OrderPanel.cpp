/*
 * Draws one of four pages and redraws the current one at each event. Open stores the page, and
 * ShowPage refreshes the toggles, red dots and visibility before it hands over to the page's own
 * method. For a track, ShowTrack copies the standing into track_; ShowStep, ShowFeatured and
 * ScrollToNextReward read that copy, so it must be filled before they run. Taps send requests to
 * buy or claim, while the standing itself is only read here.
 */
#include "screens/order/OrderPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/widgets/NormalItem.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "client/player/Tasks.h"
#include "client/player/requests/shop/PlayerRechageHelper.h"
#include "client/player/requests/tasks/OrderHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "framework/TimeHelper.h"
#include "screens/gifts/GiftCard.h"
#include "screens/task/TaskRow.h"

using namespace RQFramework;
using namespace engine;
using config::Zhanlin;
using config::Zhanlintask;
using EModel::PlayerRechageHelper::Pay;
namespace OrderHelper = EModel::OrderHelper;

namespace {

// In the order of the enum Page: an index here is cast to a Page in OnInit, and a Page back to an
// index in OnShow. A new page needs its place in both.
constexpr const char* pages[] = {"monthlyTrack", "shortTrack", "tasks", "gifts"};
constexpr int shortPass = 44, monthlyPass = 73, packs[] = {45, 46};  // in the table Pay
constexpr int dailyTask = 1, buyingPacks = 18;
constexpr int passExp = 11006;  // as an item
constexpr float stepsInView = 6;
// A featured reward is announced until it is this near to the left end.
constexpr float stepsAhead = 5;

const config::Pay& PriceOf(Pass pass) {
    return ConfigManager::Instance().PayDict.At(pass == Pass::Monthly ? monthlyPass : shortPass);
}

std::string PriceText(const config::Pay& pack) {
    return fmt::format("{}元购买", pack.Yuan());
}

// Seconds are cut off, and a time already past counts as zero. 93784 seconds give 1 day, 2 hours
// and 3 minutes; 3599 give 0 hours and 59 minutes, without days.
std::string TimeText(int64_t seconds) {
    seconds = std::max<int64_t>(seconds, 0);
    const int64_t days = seconds / 86400, hours = seconds % 86400 / 3600, minutes = seconds % 3600 / 60;
    return days > 0 ? fmt::format("{}天{}小时{}分钟", days, hours, minutes)
                    : fmt::format("{}小时{}分钟", hours, minutes);
}

// One tap takes every finished one.
EModel::EVoid ClaimTasks() {
    bool claimed = false;
    for (const Zhanlintask* task : ConfigManager::Instance().GetZhanlinTasks(dailyTask)) {
        // Each request is awaited before the next is sent. One success is enough to set claimed,
        // and a later failure doesn't clear it, so the player reads a single message however many
        // tasks were taken.
        if (GetOrderTask(*task).state == TaskWanCheng::CompletedTask)
            claimed |= co_await OrderHelper::UpdateOrderTaskDetailsState(task->Id, 1);
    }
    if (claimed) Notify(UINotifEnum::OPEN_TIPS_PANEL, "领取成功");
}

}  // namespace

void OrderPanel::OnInit() {
    for (size_t i = 0; i < std::size(pages); ++i) {
        Get<Toggle>(pages[i]).OnChange([this, page = static_cast<Page>(i)](bool on) {
            if (on) Open(page);
        });
    }
    // pass_ is read when he taps, so the price paid is that of the track drawn last.
    OnTap("buyBtn", [this] { Pay(PriceOf(pass_)); });
    Get<ScrollView>("steps").OnScroll([this](Vec2) { ShowFeatured(); });
}

void OrderPanel::OnShow(const UINotification&) {
    // Prefers the monthly track, then the short one. A track without steps has its toggle hidden
    // by ShowPage, so with neither the tasks come first.
    const Page first = !GetPass(Pass::Monthly).steps.empty() ? Page::MonthlyTrack
                       : !GetPass(Pass::Short).steps.empty() ? Page::ShortTrack
                                                             : Page::Tasks;
    // Silently, so that the toggle's own handler doesn't open the page a second time beside the
    // call below.
    Get<Toggle>(pages[static_cast<size_t>(first)]).SetSilently(true);
    Open(first);
}

void OrderPanel::Open(Page page) {
    page_ = page;
    ShowPage();
    // Scrolling belongs here and not in ShowPage, because an event that redraws the page must not
    // move the list under the player's finger. It comes after ShowPage, which fills track_.
    if (page == Page::MonthlyTrack || page == Page::ShortTrack) ScrollToNextReward();
    if (page == Page::Tasks) Get<ScrollView>("taskList").ScrollToTop();
}

void OrderPanel::ShowPage() {
    const auto monthly = GetPass(Pass::Monthly), normal = GetPass(Pass::Short);
    Get<SceneObject>("monthlyTrack").SetActive(!monthly.steps.empty());
    Get<SceneObject>("shortTrack").SetActive(!normal.steps.empty());
    Get<SceneObject>("monthlyTrack.redDot").SetActive(!monthly.due.empty());
    Get<SceneObject>("shortTrack.redDot").SetActive(!normal.due.empty());
    Get<SceneObject>("tasks.redDot").SetActive(Reminders::PassTaskDone());

    const bool track = page_ == Page::MonthlyTrack || page_ == Page::ShortTrack;
    Get<SceneObject>("trackPage").SetActive(track);
    Get<SceneObject>("taskList").SetActive(page_ == Page::Tasks);
    Get<SceneObject>("giftPage").SetActive(page_ == Page::Gifts);
    Get<SceneObject>("exp").SetActive(page_ != Page::Gifts);
    switch (page_) {
        case Page::MonthlyTrack:
            return ShowTrack(Pass::Monthly);
        case Page::ShortTrack:
            return ShowTrack(Pass::Short);
        case Page::Tasks:
            return ShowTasks();
        case Page::Gifts:
            return ShowGifts();
    }
}

// ---- A track

void OrderPanel::ShowTrack(Pass pass) {
    // pass_ and track_ change together: the rows and their taps use both after this method has
    // returned.
    pass_ = pass;
    track_ = GetPass(pass);
    Get<Label>("expText").SetText(std::to_string(track_.progress.exp));
    Get<Label>("timeText").SetText(TimeText(track_.secondsLeft));
    Get<Label>("buyBtn.label").SetText(PriceText(PriceOf(pass)));
    Get<SceneObject>("buyBtn").SetActive(track_.progress.bought == 0);
    Get<engine::RowList>("steps").Show(track_.steps.size(),
                                       [this](size_t i, KeyList& cell) { ShowStep(cell, track_.steps[i]); });
    ShowFeatured();
}

// Fills a cell for one step, both for the rows of the list and for the featured plate. What was
// claimed is kept as the highest step Id for each kind of reward: with taken at 3, steps 1 to 3
// show as taken and 4 doesn't.
void OrderPanel::ShowStep(KeyList& cell, const Zhanlin& step) {
    const auto& pass = track_.progress;
    // The request names the track and not the step, so a tap on any free reward asks for the same
    // thing.
    const auto claim = [this] { OrderHelper::GetAwardOrder(static_cast<int>(pass_)).Coroutine(); };
    // Whether the pass is bought is looked up at the tap. Without it the player gets a message and
    // no request is sent.
    const auto claimBetter = [this, claim] {
        if (track_.progress.bought != 0) return claim();
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "请先购买高级战令");
    };
    const auto show = [&](const char* slot, const std::string& reward, bool taken, bool locked, auto action) {
        // Only the first item of the reward text is shown.
        const auto [item, count] = EModel::ConfigHelper::DecodeItem2(reward).at(0);
        cell.Get<::NormalItem>(slot)->ShowSelectAndLock(item, count, taken, locked, action);
    };
    show("free", step.Ptreward, pass.taken >= step.Id, false, claim);
    show("better", step.Gjreward, pass.betterTaken >= step.Id, pass.bought == 0, claimBetter);

    const bool reached = pass.exp >= step.Exp;
    cell.Get<Label>("exp")->SetText(std::to_string(step.Exp));
    cell.Get<SceneObject>("shade")->SetActive(!reached);
    // With 250 experience, a step that needs 200 is reached; if its Id is 4 and taken is 3, it is
    // ready. The better reward also needs the pass to be bought.
    cell.Get<SceneObject>("freeReady")->SetActive(reached && pass.taken < step.Id);
    cell.Get<SceneObject>("betterReady")->SetActive(reached && pass.bought != 0 && pass.betterTaken < step.Id);
    cell.Get<SceneObject>("marker")->SetActive(step.Exp > 0);
    cell.Get<SceneObject>("reached")->SetActive(reached);
}

// Brings the first unclaimed free reward to the left end. The position is a share of the steps
// that don't fit into view: with 30 steps and 11 taken, 24 are hidden and the position is 11 / 24,
// about 0.46.
void OrderPanel::ScrollToNextReward() {
    const auto next =
        std::ranges::find_if(track_.steps, [this](const Zhanlin& step) { return step.Id > track_.progress.taken; });
    // When all are taken, next is the end and before equals the number of steps, which the clamp
    // below turns into the far right end.
    const auto before = static_cast<float>(next - track_.steps.begin());
    // At least 1, or a track of six steps would divide by zero.
    const float hidden = std::max(static_cast<float>(track_.steps.size()) - stepsInView, 1.0f);
    Get<ScrollView>("steps").SetNormalizedPosition({std::clamp(before / hidden, 0.0f, 1.0f), 1});
    // Called directly, so that the plate fits the new position even if setting it reports no
    // scroll.
    ShowFeatured();
}

// Compares each step's place, as a share of the track, with the scroll position moved on by five
// steps. With 30 steps at position 0 the limit is 5 / 30, so the fifth step still counts and the
// fourth doesn't. At position 1 the limit is above 1, no step reaches it and the plate is hidden.
void OrderPanel::ShowFeatured() {
    const float count = std::max(static_cast<float>(track_.steps.size()), 1.0f);
    const float seen = Get<ScrollView>("steps").NormalizedPosition().x + stepsAhead / count;
    const Zhanlin* featured = nullptr;
    // From the back, so that the last one assigned is the nearest that qualifies.
    for (size_t i = track_.steps.size(); i > 0; --i) {
        // A hair less, so that rounding doesn't skip the one at the edge.
        if (track_.steps[i - 1].Zxreward == 1 && static_cast<float>(i) / count >= seen - 0.001f)
            featured = &track_.steps[i - 1];
    }
    Get<SceneObject>("featuredPlate").SetActive(featured);
    if (featured) ShowStep(*Get<SceneObject>("featured").Get<KeyList>(), *featured);
}

// ---- The other pages

void OrderPanel::ShowTasks() {
    // The number here is the short track's experience, whichever track was open before.
    Get<Label>("expText").SetText(std::to_string(GetPass(Pass::Short).progress.exp));
    Get<Label>("timeText").SetText(TimeText(EModel::TimeHelper::SecondsToMidnight()));
    auto tasks = ConfigManager::Instance().GetZhanlinTasks(dailyTask);
    // Stable, so that tasks with the same place keep the order of the table.
    std::ranges::stable_sort(tasks, {}, [](const Zhanlintask* task) { return PlaceInList(GetOrderTask(*task)); });
    Get<engine::RowList>("taskList").Show(tasks.size(), [&](size_t i, KeyList& row) {
        const Zhanlintask& task = *tasks[i];
        // task is a row behind a pointer, not an element of the local vector, so the tap can use
        // it after this method has ended.
        const auto go = [this, &task] {
            // The packs are in this panel, so it stays open and only turns to their page. For
            // other tasks it hides before the player is led away.
            if (task.Subtype == buyingPacks) return Get<Toggle>("gifts").Set(true);
            Hide();
            OrderTaskGoto(task);
        };
        row.Get<SceneObject>("activity")->SetActive(false);
        row.Get<Label>("limit")->SetText("");
        // The experience is added to the reward as one more item: a task with Exp 50 gets
        // "|1:11006:50" at its end. Every row gets the same ClaimTasks, which goes through the
        // whole list.
        ShowTaskRow(row, task.Desc, GetOrderTask(task), task.Subtype, task.UseNum,
                    fmt::format("{}|1:{}:{}", task.Reward, passExp, task.Exp), go, ClaimTasks);
    });
}

void OrderPanel::ShowGifts() {
    const auto& tables = ConfigManager::Instance();
    const config::PassGifts gifts(player().PlayerBaseData.OrderGiftDetails);
    Get<Label>("timeText").SetText(TimeText(EModel::TimeHelper::SecondsToMidnight()));
    const auto cardOf = [this](const char* key) -> KeyList& { return *Get<SceneObject>(key).Get<KeyList>(); };

    const std::pair<const char*, int> cards[] = {{"pack1", gifts.firstPack}, {"pack2", gifts.secondPack}};
    // cards and packs are matched by index, so both need the same order and length. A stored 0
    // means the pack can still be bought.
    for (size_t i = 0; i < std::size(cards); ++i) {
        const auto& pack = tables.PayDict.At(packs[i]);
        KeyList& card = cardOf(cards[i].first);
        ShowGift(card, pack.Name, pack.Reward1, cards[i].second == 0 ? GiftState::Ready : GiftState::Taken, "",
                 [&pack] { Pay(pack); });
        // After ShowGift, because these lines change the card it has filled: the button gets the
        // price as its label.
        card.Get<SceneObject>("lingqu")->SetActive(false);
        card.Get<Label>("lingqu_Button.label")->SetText(PriceText(pack));
    }

    // Without a row for the stored task the card is hidden and nothing further is filled in.
    const Zhanlintask* task = tables.ZhanlintaskDict.Find(gifts.task);
    Get<SceneObject>("packTask").SetActive(task);
    if (!task) return;
    // With UseNum 6 and 4 bought, 2 are missing: the gift is for later and the label reads "4/6".
    // Buying more than needed leaves 0 missing, not a negative number.
    const int missing = std::max(task->UseNum - gifts.bought, 0);
    KeyList& card = cardOf("packTask");
    ShowGift(card, "回礼", task->Reward, missing == 0 ? GiftState::Ready : GiftState::Later,
             fmt::format("再购买{}次可领取奖励", missing),
             [id = task->Id] { OrderHelper::GetAwardOrderGift(id).Coroutine(); });
    auto& bar = *card.Get<Slider>("packBar");
    // The divisor is at least 1, so a task with UseNum 0 doesn't divide by zero.
    bar.SetSilently(static_cast<float>(gifts.bought) / static_cast<float>(std::max(task->UseNum, 1)));
    card.Get<Label>("packBar.label")->SetText(fmt::format("{}/{}", gifts.bought, task->UseNum));
}
