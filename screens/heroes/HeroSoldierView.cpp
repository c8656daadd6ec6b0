/*
 * Lists the kinds of soldiers in the hero's table row, tells about the selected one and sends it
 * into battle or takes it back. Refresh gets the known kinds once and passes them to ShowList and
 * then ShowDetails; the order matters, as ShowList may pick the selection that ShowDetails reads.
 * Carry and Remove find the place and share Change, which sends the request and announces its
 * success instead of redrawing the page itself.
 */
#include "screens/heroes/HeroSoldierView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Later.h"
#include "client/core/Pictures.h"
#include "client/player/Roster.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/heroes/SoldierFacts.h"

using namespace RQFramework;
using namespace engine;

namespace {

// SoldierShow holds ids parted by colons, as in 11:12:13; an id without a Creature row is dropped,
// so callers get no null.
std::vector<const config::Creature*> SoldiersOf(const config::Creature& hero) {
    std::vector<const config::Creature*> soldiers;
    for (const int id : ParseInts(hero.SoldierShow, ':')) {
        if (const auto* soldier = ConfigManager::Instance().GetCreature(id)) soldiers.push_back(soldier);
    }
    return soldiers;
}

// The job that teaches him to lead them.
std::string TaughtBy(int heroId, int soldierId) {
    for (const config::Career& job : ConfigManager::Instance().CareerDict) {
        // The ids are compared as whole strings, so soldier 12 isn't found in 112|120.
        const auto ids = Split(job.UnlockTroop, '|');
        if (job.HeroId == heroId && std::ranges::count(ids, fmt::to_string(soldierId)) > 0) return job.Name;
    }
    return "";
}

}  // namespace

void HeroSoldierView::Awake() {
    OnTap("OptBtn", [this] { Carry(); });
    OnTap("OptBtn2", [this] { Remove(); });
    OnTap("TipsOpenBtn", [this] { ShowTips(true); });
    OnTap("TipsCloseBtn", [this] { ShowTips(false); });
}

// selectedFor_ keeps the hero of the last Refresh: going from hero 5 to 8 resets the selection to
// 0, while another Refresh for 8 keeps what the player tapped.
void HeroSoldierView::Refresh() {
    const auto known = GetKnownSoldiers(Hero());
    // Another hero begins with his first kind.
    if (std::exchange(selectedFor_, heroId_) != heroId_) selectSoldierId_ = 0;
    ShowList(known);
    ShowDetails(known);
}

void HeroSoldierView::ShowList(const std::vector<int>& known) {
    Get<Label>("SoldierNumTxt")
        .SetText(fmt::format("出战士兵({}/{})", GetHeroSoldierNum(heroId_), GetHeroSoliderMaxNum(heroId_)));
    const auto soldiers = SoldiersOf(HeroRow());
    if (selectSoldierId_ == 0 && !soldiers.empty()) selectSoldierId_ = soldiers.front()->ID;
    Get<engine::RowList>("SoldierList").Show(soldiers.size(), [&](size_t i, KeyList& row) {
        const config::Creature& soldier = *soldiers[i];
        const bool isKnown = std::ranges::count(known, soldier.ID) > 0;
        row.Get<Image>("head")->SetSprite(GetSprite("SoldierHeadIcon", soldier.Icon1));
        row.Get<Image>("head")->grey = !isKnown;
        row.Get<Label>("name")->SetText(soldier.Name);
        row.Get<Image>("grade")->SetSprite(
            GetSprite("SoldierLvIcon", fmt::format("SoldierLvIcon{}", soldier.SoldierLv)));
        row.Get<SceneObject>("select")->SetActive(soldier.ID == selectSoldierId_);
        row.Get<SceneObject>("carried")->SetActive(FindHeroSoldierIndex(heroId_, soldier.ID) != -1);
        row.Get<SceneObject>("lock")->SetActive(!isKnown);
        row.Owner().Get<Button>()->OnClick([this, id = soldier.ID] {
            selectSoldierId_ = id;
            Refresh();
        });
    });
}

void HeroSoldierView::ShowDetails(const std::vector<int>& known) {
    const auto* const soldier = ConfigManager::Instance().GetCreature(selectSoldierId_);
    Get<SceneObject>("details").SetActive(soldier);
    if (!soldier) return;
    ShowSoldierFacts(Get<KeyList>("facts"), *soldier, Hero());
    const bool isKnown = std::ranges::count(known, soldier->ID) > 0;
    const bool isCarried = FindHeroSoldierIndex(heroId_, soldier->ID) != -1;
    // A known kind can be carried only by an owned hero. For an unknown kind both buttons are
    // hidden and LockTxt names the job that teaches it, or stays empty if there is none.
    Get<SceneObject>("OptBtn").SetActive(Owned() && isKnown && !isCarried);
    Get<SceneObject>("OptBtn2").SetActive(isKnown && isCarried);
    const std::string job = isKnown ? "" : TaughtBy(heroId_, soldier->ID);
    Get<Label>("LockTxt").SetText(job.empty() ? "" : fmt::format("转职为{}后可以带领", job));
}

// Needs both a free place and room under the limit: with 2 of 2 carried, a free place alone isn't
// enough.
void HeroSoldierView::Carry() {
    const int place = GetHeroSoldierEmptyIndex(heroId_);
    if (place == -1 || GetHeroSoldierNum(heroId_) >= GetHeroSoliderMaxNum(heroId_))
        return Notify(UINotifEnum::OPEN_TIPS_PANEL, "已超过可出战士兵的最大数量");
    Change(selectSoldierId_, place, "上阵成功");
}

// Clears the place by putting soldier 0 there; a kind that isn't carried gives -1 and sends
// nothing.
void HeroSoldierView::Remove() {
    const int place = FindHeroSoldierIndex(heroId_, selectSoldierId_);
    if (place != -1) Change(0, place, "下阵成功");
}

// done is kept as a bare pointer until the reply, so it must outlive the request; the callers pass
// literals.
void HeroSoldierView::Change(int soldierId, int place, const char* done) {
    AskOnce([=, this] { return EModel::PlayerHeroHelper::HeroChangeSoldierAsync(heroId_, soldierId, place); },
            [=, this] {
                // The button for the way back takes its place: a second quick tap shall not undo it.
                for (const char* button : {"OptBtn", "OptBtn2"}) LetRest(button);
                Notify(UINotifEnum::OPEN_TIPS_PANEL, done);
                Notify(UINotifEnum::HERO_CHANGE_SOLDIER);
            });
}
