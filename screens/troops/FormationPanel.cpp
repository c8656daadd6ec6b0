/*
 * Shows a company of mercenaries and lets him change its leader, deputies and troops.
 * ShowFormationInfo fetches the company into company_ and draws all places from it. The choosers
 * write what was picked into company_ and call Save, which sends the whole company and then draws
 * it afresh. company_ is thus only a working copy: the next event may fetch it again, so a change
 * has to be saved at once.
 */
#include "screens/troops/FormationPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/player/Company.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/formations/PlayerFormationHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroCard.h"
#include "screens/troops/HeroChoiceView.h"
#include "screens/troops/TroopCard.h"
#include "screens/troops/TroopChoiceView.h"
#include "screens/troops/TroopInfoView.h"

using namespace RQFramework;
using namespace engine;

namespace {

// In the order of company_.deputies and deputyStages, which are read with the same index.
constexpr const char* deputies[] = {"fuhero1", "fuhero2"};
constexpr int ofTheArena = 2;

// One of the three states of a place. Answers whether somebody is there to be shown.
bool ShowPlace(KeyList& cell, int who, int fromStage) {
    // A place that isn't open yet shows its lock even if somebody stands in it. When it is open, 0
    // means that it is empty.
    const bool open = player().PlayerBaseData.PveMaxLevel >= fromStage;
    cell.Get<SceneObject>("LockHero")->SetActive(!open);
    cell.Get<SceneObject>("HaveHero")->SetActive(open && who != 0);
    cell.Get<SceneObject>("NotAddHero")->SetActive(open && who == 0);
    const std::string& words = ConfigManager::Instance().GetLanguageByKey("LockLevel");
    // The whole division turns the stage into the number he is told: 31 becomes 3.
    cell.Get<Label>("opensAt")->SetText(Replaced(words, "{0}", std::to_string(fromStage / 10)));
    return open && who != 0;
}

}  // namespace

void FormationPanel::OnInit() {
    OnTap("genghuan_Button", [this] { ChooseLeader(); });
    OnTap("wenhao_Btn", [this] { Get<SceneObject>("fuheroDetail").SetActive(true); });
    OnTap("fuheroDetail", [this] { Get<SceneObject>("fuheroDetail").SetActive(false); });
}

void FormationPanel::OnShow(const UINotification& opened) {
    // Numbers below 1 open the first company.
    localIndex_ = std::max(opened.Get<UINotifEnum::OPEN_FORMATION_PANEL>(), 1);
    Get<SceneObject>("isjjcgo").SetActive(localIndex_ == ofTheArena);
    Get<SceneObject>("fuheroDetail").SetActive(false);
    ShowFormationInfo();
}

void FormationPanel::OnEvent(const UINotification& heard) {
    // Other events may have changed heroes or troops, so they redraw everything.
    if (heard.name != UINotifEnum::OPEN_FORMATION_PLAYERGUIDE) return ShowFormationInfo();
    switch (heard.Get<UINotifEnum::OPEN_FORMATION_PLAYERGUIDE>()) {
        // Slots count from 0: step 602 opens the choice for the second troop, 603 picks the first
        // troop on offer for the first slot, and 604 closes the choice.
        case 602:
            return ChooseTroop(1);
        case 603:
            return ChooseTroop(0, true);
        case 604:
            SubViewOf<TroopChoiceView>(Owner(), "TroopChoiceView").Close();
            return ShowFormationInfo();
        default:
            return;
    }
}

void FormationPanel::ShowFormationInfo() {
    company_ = GetCompany(localIndex_);
    KeyList& leader = Get<KeyList>("heroItem");
    ShowHeroCard(leader, player().GetPlayerHeroDataByID(company_.leader));
    // Reads the leader when tapped, not when drawn.
    leader.Owner().Get<Button>()->OnClick(
        [this] { Notify(UINotifEnum::OPEN_HERO_PANEL, HeroPanelTab{company_.leader}); });
    Get<Label>("Leader_Text").SetText(fmt::format("{:.0f}", GetLeadership(company_.leader)));
    // The company of the arena never shows this notice.
    Get<SceneObject>("staysHome").SetActive(localIndex_ != ofTheArena && StaysHome(company_));
    for (size_t place = 0; place < std::size(deputies); ++place) ShowDeputy(place);
    Get<engine::RowList>("fenBingList").Show(company_.troops.size(), [this](size_t slot, KeyList& cell) {
        ShowTroop(slot, cell);
    });
}

void FormationPanel::ShowDeputy(size_t place) {
    KeyList& cell = Get<KeyList>(deputies[place]);
    const int hero = company_.deputies[place];
    // Set before the early return: ShowPlace answers false for an empty place, and just then this
    // button is needed.
    cell.Get<Button>("NotAddHero")->OnClick([this, place] { ChooseDeputy(place); });
    if (!ShowPlace(cell, hero, config::Company::deputyStages[place])) return;
    KeyList& card = *cell.Get<KeyList>("HaveHero");
    ShowHeroCard(card, player().GetPlayerHeroDataByID(hero));
    card.Owner().Get<Button>()->OnClick([this, place] { ChooseDeputy(place); });
}

void FormationPanel::ShowTroop(size_t slot, KeyList& cell) {
    const int troop = company_.troops[slot];
    cell.Get<Button>("NotAddHero")->OnClick([this, slot] { ChooseTroop(slot); });
    if (!ShowPlace(cell, troop, config::Company::troopStages[slot])) return;
    KeyList& card = *cell.Get<KeyList>("card");
    ShowOwnTroopCard(card, *ConfigManager::Instance().GetCreature(troop));
    card.Owner().Get<Button>()->OnClick([this, slot] { ChooseTroop(slot); });
    cell.Get<Label>("arms_number_Text")->SetText(fmt::format("{}名", GetComingTroops(WhoLeads(company_), troop)));
    cell.Get<Label>("whyNoMore")->SetText(WhyNoMore(slot));
    // Gives the view a way to have this screen redrawn, since the numbers here may depend on what
    // is done there.
    cell.Get<Button>("HaveHero_UpButton_Button")->OnClick([this, troop] {
        SubViewOf<TroopInfoView>(Owner(), "TroopInfoView").Show(troop, [this] { ShowFormationInfo(); });
    });
    cell.Get<Button>("HaveHero_xiazhenButton_Button")->OnClick([this, slot] {
        // 0 empties the slot; the other troop keeps its place.
        company_.troops[slot] = 0;
        Save();
    });
}

std::string FormationPanel::WhyNoMore(size_t slot) const {
    // Works for two slots only: 1 - 0 is 1, and 1 - 1 is 0.
    const int leader = WhoLeads(company_), troop = company_.troops[slot], other = company_.troops[1 - slot];
    const char* title = leader == company_.leader ? "主将" : "副将";
    const int led = GetTroopCount(leader, troop), coming = GetComingTroops(leader, troop);
    const int together = GetComingTroops(company_);
    // The shared limit is told first. If each troop alone could bring 300 but both together only
    // 500, then 500 is less than 600, and he reads that they share 500.
    if (other != 0 && together < coming + GetComingTroops(leader, other))
        return fmt::format("{}带兵数量是{}，两队共用", title, together);
    // Here the troop is held back by itself: the leadership is enough for 400, say, but only 300
    // come.
    if (coming < led) return fmt::format("统率够{}名，{}带兵数量是{}", led, title, coming);
    // Nothing holds the troop back. What is left to tell is that somebody other than the leader
    // leads.
    return leader == company_.leader ? "" : "主将留守，由副将领兵";
}

void FormationPanel::ChooseLeader() {
    auto heroes = GetPlayerHeroWithoutFormationList(company_);
    // The minus puts the highest level first, and among equals the lower HeroId: level 30 gives
    // -30 and stands before level 20 with -20.
    std::ranges::stable_sort(heroes, {}, [](const auto* hero) { return std::pair(-hero->HeroLv, hero->HeroId); });
    SubViewOf<HeroChoiceView>(Owner(), "HeroChoiceView").Show(heroes, false, [this](int hero) {
        company_.leader = hero;
        Save();
    });
}

void FormationPanel::ChooseDeputy(size_t place) {
    auto heroes = GetPlayerHeroWithoutFormationList(company_);
    // For deputies the stars decide, not the level as for the leader.
    std::ranges::stable_sort(heroes, {}, [](const auto* hero) { return std::pair(-hero->StarLevel, hero->HeroId); });
    const bool taken = company_.deputies[place] != 0;
    SubViewOf<HeroChoiceView>(Owner(), "HeroChoiceView").Show(heroes, taken, [this, place](int hero) {
        company_.deputies[place] = hero;
        Save();
    });
}

void FormationPanel::ChooseTroop(size_t slot, bool first) {
    auto& view = SubViewOf<TroopChoiceView>(Owner(), "TroopChoiceView");
    // The slot is copied, because the choice is made after this method has returned.
    const auto choose = [this, slot](int troop) {
        company_.troops[slot] = troop;
        Save();
    };
    view.Show(company_, slot, choose, [this] { ShowFormationInfo(); });
    // Only after Show, which gives the view the company, the slot and what to do with the choice.
    if (first) view.ChooseFirst();
}

EModel::EVoid FormationPanel::Save() {
    co_await WhileShown(EModel::PlayerFormationHelper::SaveCompanyAsync(localIndex_, company_));
    // Fetches the company again after the answer, so that the screen shows what is stored and not
    // just what was picked here.
    ShowFormationInfo();
}
