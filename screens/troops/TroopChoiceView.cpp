/*
 * Lets the player pick a troop for one place of a company and see its facts before confirming.
 * Show copies the company and takes the troop now in the place as the selection. Taps on cards
 * change only the selection and redraw; the OK button checks it and calls chosen_. The raised_
 * callback is passed on through the info view, so the caller hears when a troop has grown.
 */
#include "screens/troops/TroopChoiceView.h"

#include <fmt/format.h>

#include "client/core/UIModuleSystem.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "screens/troops/TroopCard.h"
#include "screens/troops/TroopFacts.h"
#include "screens/troops/TroopInfoView.h"

using namespace RQFramework;
using namespace engine;

void TroopChoiceView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("SelectOkBtn", [this] {
        // The check is needed here because a card marked as locked can still be tapped and
        // selected. On failure the view stays open for another choice.
        if (selected_ != 0 && GetTroopCount(WhoLeads(company_), selected_) < 1)
            return Notify(UINotifEnum::OPEN_TIPS_PANEL, "统率不足，带不了这支部队");
        Close();
        // With nothing selected the view closes and the caller is not told anything.
        if (selected_ != 0) chosen_(selected_);
    });
    OnTap("UpButtonBtn", [this] {
        SubViewOf<TroopInfoView>(Owner(), "TroopInfoView").Show(selected_, [this] {
            // The list and the facts are redrawn before the caller hears of it, since both depend
            // on the troop's level.
            ShowList();
            ShowTroop();
            raised_();
        });
    });
    OnTap("recruit", [this] {
        Close();
        Notify(UINotifEnum::OPEN_GUYONGBING_PANEL);
    });
}

void TroopChoiceView::Show(const config::Company& company, size_t slot, std::function<void(int)> chosen,
                           std::function<void()> raised) {
    Open();
    // A copy, so later changes to the caller's company are not seen until Show is called again.
    company_ = company;
    // The slot must be a valid index of company.troops. An empty place holds 0, which means
    // nothing selected.
    selected_ = company.troops[slot];
    chosen_ = std::move(chosen);
    raised_ = std::move(raised);
    ShowList();
    ShowTroop();
    Get<ScrollView>("SelectTroopsTransForm").ScrollToTop();
}

void TroopChoiceView::ChooseFirst() {
    // Needs the company set by Show. It only moves the selection; chosen_ is still left to the OK
    // button. With an empty list the selection stays as it was.
    const auto troops = GetCanUpBuduiList(company_);
    if (troops.empty()) return;
    selected_ = troops.front();
    ShowList();
    ShowTroop();
}

void TroopChoiceView::ShowList() {
    const auto troops = GetCanUpBuduiList(company_);
    Get<SceneObject>("nobody").SetActive(troops.empty());
    Get<engine::RowList>("SelectTroopsTransForm").Show(troops.size(), [&](size_t i, KeyList& card) {
        const int troop = troops[i];
        ShowOwnTroopCard(card, *ConfigManager::Instance().GetCreature(troop));
        // Must follow ShowOwnTroopCard, which sets the same lock by ownership. Here it means that
        // the leader cannot bring even one of this troop.
        card.Get<SceneObject>("lock")->SetActive(GetTroopCount(WhoLeads(company_), troop) < 1);
        card.Get<SceneObject>("ChouKaZoneYellow")->SetActive(troop == selected_);
        card.Owner().Get<Button>()->OnClick([this, troop] {
            selected_ = troop;
            // The whole list is drawn again so that the highlight leaves the card selected before.
            ShowList();
            ShowTroop();
        });
    });
}

void TroopChoiceView::ShowTroop() {
    Get<SceneObject>("TroopsInfo").SetActive(selected_ != 0);
    Get<SceneObject>("nothingChosen").SetActive(selected_ == 0);
    // Without a troop there is no form or level to read, so the panel is hidden and the rest
    // skipped.
    if (selected_ == 0) return;
    const config::Creature& form = GetTroopForm(selected_);
    const int level = player().GeBuduiDataById(selected_).BuduiLevel;
    Get<Label>("Hero_name_Text").SetText(fmt::format("{} Lv.{}", form.Name, level));
    Get<Label>("count").SetText(fmt::format("最多带{}名", GetComingTroops(WhoLeads(company_), selected_)));
    ShowTroopFacts(Get<KeyList>("facts"), form, level, "#5390d5", true);
}
