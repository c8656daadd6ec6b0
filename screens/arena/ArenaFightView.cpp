/*
 * Shows an opponent of the arena with name, power, score and fighters, either to be challenged or
 * as a report. The challenge button looks at the player's remaining attempts; when none are left,
 * it offers to buy one or says that the limit of purchases is reached. A purchase runs on its own
 * and refreshes the shown count when it succeeds.
 */
#include "screens/arena/ArenaFightView.h"

#include <fmt/format.h>

#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/arena/ArenaHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "screens/arena/ArenaPower.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int attemptsForSaleRow = 1126;
constexpr size_t fighters = 3;

}  // namespace

// A place stays empty when the list is shorter, the hero has no current job, or the job isn't in
// the configuration. With two heroes, place 2 is empty.
void ShowFighter(const KeyList& keys, const EModel::PlayerArenaMatchInfoPB& opponent, size_t place) {
    const config::Career* job = nullptr;
    if (place < opponent.HeroList.size()) {
        if (const auto& current = opponent.HeroList[place].CurrentJob)
            job = ConfigManager::Instance().GetCareer(current->JobId);
    }
    keys.Get<SceneObject>("effect")->SetActive(job != nullptr);
    keys.Get<Puppet>("hero")->SetPuppet(job ? job->Icon : "");
}

void ArenaFightView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("FightBtn", [this] { Challenge(); });
}

void ArenaFightView::Show(const EModel::PlayerArenaMatchInfoPB& opponent, For purpose) {
    Get<SceneObject>("FightBtn").SetActive(purpose == For::Challenge);
    Get<Label>("title.label").SetText(purpose == For::Challenge ? "挑战" : "战报");
    Get<Label>("NameTxt").SetText(opponent.NickName);
    Get<Label>("FightTxt").SetText(fmt::format("战力：{}", GetPowerNum(opponent)));
    Get<Label>("ScoreTxt").SetText(fmt::format("积分：{}", opponent.Score));
    ShowAttempts();
    // Always three places, so a shorter team also clears those it doesn't fill.
    Get<engine::RowList>("ModelRootList").Show(fighters, [&](size_t i, KeyList& place) {
        ShowFighter(place, opponent, i);
    });
    Owner().SetLast();
    Open();
}

// Reads the count from the player's data anew, so BuyAttempt only has to call it again.
void ArenaFightView::ShowAttempts() {
    Get<Label>("CountTxt").SetText(fmt::format("剩余{}次", player().PlayerBaseData.ArenaCount));
}

void ArenaFightView::Challenge() {
    const auto& account = player().PlayerBaseData;
    // In this row Ids is the limit of purchases and Ids1 the price in diamonds.
    const auto& sale = ConfigManager::Instance().ConfigurationDict.At(attemptsForSaleRow);
    if (account.ArenaCount != 0) {
        Close();
    } else if (account.ArenaBuyCount >= static_cast<int>(sale.Ids)) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "购买次数已达上限");
    } else {
        Notify(UINotifEnum::OPEN_COMMON_PANEL,
               NoticeAction{.centent = fmt::format("是否花费{}钻石购买1次挑战次数？", ParseInt(sale.Ids1)),
                            .yes = [self = Ref(this)] {
                                // The view may be gone by the time the player agrees.
                                if (self) self->BuyAttempt();
                            }});
    }
}

EModel::EVoid ArenaFightView::BuyAttempt() {
    // Taken before the wait, during which the view may be destroyed; afterwards it tells whether
    // there is still something to refresh.
    const Ref<ArenaFightView> self(this);
    const bool bought = co_await EModel::ArenaHelper::OnBuyArenaCountAsync();
    if (bought && self) self->ShowAttempts();
}
