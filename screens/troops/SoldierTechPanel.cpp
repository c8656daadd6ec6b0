/*
 * Shows the techs of one class and page, and lets the player switch between classes, pages and the
 * two sub views. Class and page are kept as state; ShowClass and the page toggles change them and
 * then call RefreshShow, which redraws the slots, page totals and locks. The sub views are opened
 * and closed by notifications that come back through OnEvent. Other events heard there redraw the
 * panel and, if it is open, the info view.
 */
#include "screens/troops/SoldierTechPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/ui/UITextHelp.h"
#include "client/player/Techs.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/base/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/troops/SoldierTechBuffAddView.h"
#include "screens/troops/SoldierTechInfoView.h"
#include "server/messages/PlayerData.h"

using namespace RQFramework;
using namespace engine;
using enum UINotifEnum;
using Techs = List<config::SoldierAdd>;

namespace {

// The class count also sets the step of the wheel, 360 / 6 = 60 degrees.
constexpr int classes = 6, pages = 3;

void ShowTech(KeyList& cell, const config::SoldierAdd& tech) {
    // A tech without conditions counts as open, since all_of is true for an empty list.
    const bool open = std::ranges::all_of(ConditionsOf(tech), &SoldierTechCondition::met);
    const bool isSoldier = tech.Type2 == 2;
    Image& icon = *cell.Get<Image>("icon");
    Puppet& soldier = *cell.Get<Puppet>("soldier");
    icon.Owner().SetActive(!isSoldier);
    soldier.Owner().SetActive(isSoldier);
    if (isSoldier) {
        // The scale is stored as text in the config row.
        const float scale = static_cast<float>(ParseFloat(tech.Show));
        soldier.Owner().transform().SetLocalScale({scale, scale, 1});
        soldier.SetPuppet(tech.Icon);
        soldier.grey = open ? 0 : 1;
        soldier.Loop("idle");
    } else {
        icon.SetSprite(GetSprite("SoldierTechIcon", tech.Icon));
        icon.grey = !open;
    }
    cell.Get<Label>("name")->SetText(tech.Name);
    const int top = ConfigManager::Instance().GetMaxLvByID(tech.ID1);
    cell.Get<Label>("level")->SetText(open ? fmt::format("Lv:{}/{}", tech.Lv, top) : "");
}

}  // namespace

void SoldierTechPanel::OnInit() {
    for (int type = 1; type <= classes; ++type) {
        Get<Toggle>(fmt::format("TogType{}", type)).OnChange([this, type](bool on) {
            // A toggle also reports being switched off; acting on that would draw a class just
            // left.
            if (on) ShowClass(type);
        });
    }
    for (int page = 1; page <= pages; ++page) {
        Get<Toggle>(fmt::format("TogPage{}", page)).OnChange([this, page](bool on) {
            if (!on) return;
            curPage_ = page;
            RefreshShow();
        });
        OnTap(fmt::format("TogPage{}LockBtn", page), [this, page] {
            // A page without techs gives no hint, as there is nothing to open.
            if (GetCurPageSoldierTechConfigList(curType_, page).empty()) return;
            Notify(OPEN_TIPS_PANEL, fmt::format("需要上级训练等级达到{}", LevelsToOpenPage(curType_, page)));
        });
    }
    // The class is read at the time of the tap, so the totals belong to the class then shown.
    OnTap("BuffBtn", [this] { Notify(OPEN_SOLDIER_TECH_BUFF_ADD_PANEL, GetCurTypeSoldierTechConfigList(curType_)); });
}

void SoldierTechPanel::OnShow(const UINotification&) {
    Notify(CLOSE_SOLDIER_TECH_INFO_PANEL);
    Notify(CLOSE_SOLDIER_TECH_BUFF_ADD_PANEL);
    // Set silently and followed by a direct call, so that class 1 is drawn once, whether or not
    // its toggle was already on.
    Get<Toggle>("TogType1").SetSilently(true);
    ShowClass(1);
}

void SoldierTechPanel::OnEvent(const UINotification& heard) {
    auto& totals = SubViewOf<SoldierTechBuffAddView>(Owner(), "SoldierTechBuffAddView");
    auto& info = SubViewOf<SoldierTechInfoView>(Owner(), "SoldierTechInfoView");
    switch (heard.name) {
        // The open and close events return at once, because they change no data that the panel
        // draws.
        case OPEN_SOLDIER_TECH_INFO_PANEL: return info.Show(*heard.Get<OPEN_SOLDIER_TECH_INFO_PANEL>());
        case CLOSE_SOLDIER_TECH_INFO_PANEL: return info.Close();
        case OPEN_SOLDIER_TECH_BUFF_ADD_PANEL: return totals.Show(heard.Get<OPEN_SOLDIER_TECH_BUFF_ADD_PANEL>());
        case CLOSE_SOLDIER_TECH_BUFF_ADD_PANEL: return totals.Close();
        default: break;
    }
    RefreshShow();
    // Until its first Show the info view has no tech, and its RefreshShow would follow a null
    // pointer.
    if (!info.Owner().ActiveSelf()) return;
    // A level-up brings the new level with it, so the info view can change its row and play the
    // effect. For other events the same row is drawn again.
    if (heard.name == SOLDIER_TECH_LEVEL_UP)
        info.TechLevelUp(heard.Get<SOLDIER_TECH_LEVEL_UP>());
    else
        info.RefreshShow();
}

void SoldierTechPanel::ShowClass(int type) {
    curType_ = type;
    // Each class starts on its first page; the toggle is set silently because RefreshShow follows
    // below.
    curPage_ = 1;
    Get<Toggle>("TogPage1").SetSilently(true);
    SceneObject& wheel = Get<SceneObject>("zhuanpan");
    // Ends a turn still running, so that two quick changes do not pull the wheel to different
    // angles.
    tween::KillAll(wheel);
    // Class 1 stands at 0 degrees, class 2 at 60 and class 6 at 300.
    tween::Rotate(wheel, {0, 0, 360.0f / classes * static_cast<float>(type - 1)}, 0.2f).SetUnscaled();
    RefreshShow();
}

void SoldierTechPanel::RefreshShow() {
    const Techs techs = GetCurPageSoldierTechConfigList(curType_, curPage_);
    for (const auto* tech : techs) {
        // The config row names its place: a tech with zuobiao 3 goes to TechBtnPos3, whatever its
        // position in the list.
        const SceneObject& slot = Get<SceneObject>(fmt::format("TechBtnPos{}", tech->zuobiao));
        ShowTech(*slot.Get<KeyList>(), *tech);
        // The handler keeps the row drawn now, so a refresh after a level-up is what makes the
        // next tap open the new level.
        slot.Get<Button>()->OnClick([tech] { Notify(OPEN_SOLDIER_TECH_INFO_PANEL, tech); });
    }
    for (int page = 1; page <= pages; ++page) {
        const int levels = GetCurPageLvSumByTypeAndPage(curType_, page);
        Get<Label>(fmt::format("PageText{}", page)).SetText(levels > 0 ? fmt::format("Lv:{}", levels) : "");
        // The lock covers the page toggle as long as levels are still wanted for it, and its tap
        // tells how many.
        Get<SceneObject>(fmt::format("TogPage{}LockBtn", page)).SetActive(LevelsToOpenPage(curType_, page) > 0);
    }
    Get<Label>("BuffBtn.label").SetText(fmt::format("{}总加成", UITextHelp::GetBuffAddTypeName(curType_)));
}
