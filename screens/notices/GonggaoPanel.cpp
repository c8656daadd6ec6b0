/*
 * Shows one of three texts from the table, chosen by tabs. Each tab is tied to its row in OnInit,
 * and OnShow hides the two optional tabs whose row is switched off and begins with the news.
 */
#include "screens/notices/GonggaoPanel.h"

#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int news = 1006, playTime = 1007, community = 1008;

bool InUse(int row) {
    return ConfigManager::Instance().globalSetDict.At(row).Value1 != 0;
}

}  // namespace

void GonggaoPanel::OnInit() {
    for (const auto& [tab, row] :
         {std::pair{"GenXingGongGaoBtn", news}, {"FanChengMiBtn", playTime}, {"QQAddBtn", community}}) {
        Get<Toggle>(tab).OnChange([this, row = row](bool on) {
            // The tab that is switched off reports too; only the one switched on may set the text.
            if (on) ShowText(row);
        });
    }
}

void GonggaoPanel::OnShow(const UINotification&) {
    Get<SceneObject>("FanChengMi").SetActive(InUse(playTime));
    Get<SceneObject>("QQAdd").SetActive(InUse(community));
    // Set silently, so the text has to be shown by the call below.
    Get<Toggle>("GenXingGongGaoBtn").SetSilently(true);
    ShowText(news);
}

void GonggaoPanel::ShowText(int row) {
    // In the table, "hche" stands for a line break.
    Get<Label>("GongGao_Text").SetText(Replaced(ConfigManager::Instance().globalSetDict.At(row).Detail, "hche", "\n"));
    Get<ScrollView>("text").ScrollToTop();
}
