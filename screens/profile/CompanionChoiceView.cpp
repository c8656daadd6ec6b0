/*
 * Draws a card for every companion and keeps the Id of the selected one in selectHeadIcon_. Show
 * welcomes those whose level the player has reached and then selects his current companion; Select
 * redraws the cards, plays a sound and shows the skill. The confirm button hands the selection to
 * chosen, which must be set before that tap.
 */
#include "screens/profile/CompanionChoiceView.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Companions.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/profile/Fondness.h"

using namespace RQFramework;
using namespace engine;

namespace {

// The division drops the remainder: an UnLock of 35 is shown as 3.
std::string WhenItJoins(const config::Entourage& companion) {
    return Replaced(ConfigManager::Instance().GetLanguageByKey("LockLevel"), "{0}",
                    std::to_string(companion.UnLock / 10));
}

}  // namespace

void CompanionChoiceView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("queding_Button", [this] {
        // A locked companion can be selected to look at its skill, so the check comes here. The
        // view stays open and says when it joins.
        if (!HasCompanion(selectHeadIcon_)) {
            const auto& companion = ConfigManager::Instance().EntourageDict.At(selectHeadIcon_);
            return Notify(UINotifEnum::OPEN_TIPS_PANEL, WhenItJoins(companion));
        }
        Close();
        chosen(selectHeadIcon_);
    });
}

void CompanionChoiceView::Show() {
    Open();
    const auto& tables = ConfigManager::Instance();
    for (const auto& companion : tables.EntourageDict) {
        // Before Select, so that a companion who joins just now is already drawn as known.
        if (player().PlayerBaseData.PveMaxLevel >= companion.UnLock) WelcomeCompanion(companion);
    }
    Select(tables.EntourageDict.At(CurrentCompanion()));
}

void CompanionChoiceView::ShowCompanions() {
    const auto rows = config::AllRows(ConfigManager::Instance().EntourageDict, [](const auto&) { return true; });
    Get<engine::RowList>("suicongView_Content").Show(rows.size(), [&](size_t i, KeyList& card) {
        const config::Entourage& companion = *rows[i];
        const bool known = HasCompanion(companion.SuiChongId);
        card.Get<Label>("heroName_Text")->SetText(companion.Name);
        card.Get<Image>("img_hero_Image")->SetSprite(GetSprite("PlayerHeadIcon", companion.Icon));
        card.Get<Image>("img_hero_Image")->grey = !known;
        card.Get<SceneObject>("lock")->SetActive(!known);
        card.Get<Label>("lock_Text")->SetText(known ? "" : WhenItJoins(companion));
        card.Get<SceneObject>("fondness")->SetActive(known);
        if (known) ShowFondness(card, AffinityOf(companion.SuiChongId));
        card.Get<SceneObject>("SelectImage")->SetActive(companion.SuiChongId == selectHeadIcon_);
        // The card keeps a reference to the table's row, not to the local list of pointers, which
        // is gone when he taps.
        card.Owner().Get<Button>()->OnClick([this, &companion] { Select(companion); });
    });
}

void CompanionChoiceView::Select(const config::Entourage& companion) {
    selectHeadIcon_ = companion.SuiChongId;
    // All cards are drawn again, so that the mark also leaves the one selected before.
    ShowCompanions();
    SoundSystem::Instance().Play(companion.Icon, SoundLayer::UI);
    const auto* skill = GiftOf(companion.SuiChongId);
    if (!skill) return;
    Get<Label>("Skillname_Text").SetText(fmt::format("{} LV.{}", skill->Name, skill->Level));
    Get<Label>("Skill_Text").SetText(skill->Detail);
    Get<Image>("suicong_skillicon").SetSprite(GetSprite("SkillIcon", skill->Icon));
}
