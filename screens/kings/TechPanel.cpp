/*
 * Shows three techs with their stats and prices, and a strip of milestones reached by the sum of
 * their levels. OnEvent does the whole drawing, and OnShow goes through it too. Levels are read
 * from the player's data each time and not kept here, so LevelUp and the milestone buttons only
 * send requests, and a new level appears with the next OnEvent. The page behind PrevBtn shows the
 * same milestones and is redrawn only while open.
 */
#include "screens/kings/TechPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/techs/PlayerTechHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int techs = 3;
constexpr float milestoneWidth = 68;

int LevelOf(int type) {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    // Techs are counted from 1 and TechLvs from 0. Without card data each level is 0.
    return cards ? cards->TechLvs.at(static_cast<size_t>(type - 1)) : 0;
}

int TotalLevel() {
    return LevelOf(1) + LevelOf(2) + LevelOf(3);
}

// A milestone for each level of each tech, also for those with which everybody begins: the last ones come when all
// techs are at their highest.
int Milestones() {
    return static_cast<int>(ConfigManager::Instance().NktechnologyDict.size());
}

int ReachedMilestones() {
    // With 33 rows, eleven levels for each of three techs, the sum ends at 30. At 29 the
    // milestones reached are 29, but at 30 the last three come together and all 33 count.
    return TotalLevel() + techs >= Milestones() ? Milestones() : TotalLevel();
}

// "31:15": the stat and by how much. Percentages are kept in tenths.
std::pair<int, int> StatOf(const config::Nktechnology& tech) {
    // "31:15" gives stat 31 and value 15; both parts have to be there.
    const auto parts = ParseInts(tech.Att, ':');
    return {parts.at(0), parts.at(1)};
}

std::string Amount(int stat, int value) {
    // A percentage stat of 15 reads 1.5%, any other 15 stays 15.
    return ConfigManager::Instance().IsPerAttribute(stat) ? fmt::format("{:.1f}%", static_cast<float>(value) / 10)
                                                          : std::to_string(value);
}

// The next level comes only with a certain sum of all levels.
bool Waits(const config::Nktechnology& tech) {
    // The condition stands in the row of the current level, not in that of the level to come.
    return TotalLevel() < tech.unlock;
}

std::string WaitsText(const config::Nktechnology& tech) {
    return fmt::format("总等级{}后可升", tech.unlock);
}

void ShowMilestone(KeyList& cell, int level) {
    const auto* row = ConfigManager::Instance().NktechnologyrewardDict.Find(level);
    // A level without a row and one whose Reward is "0" both bring nothing.
    const bool brings = row && row->Reward != "0", reached = ReachedMilestones() >= level;
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    // One number tells what has been taken, so everything up to it counts as taken.
    const bool taken = cards && level <= cards->TechGetAwardLvl;
    cell.Get<SceneObject>("reached")->SetActive(reached);
    cell.Get<Label>("level")->SetText(level % 10 == 0 ? fmt::format("Lv.{}", level) : "");
    cell.Get<SceneObject>("award")->SetActive(brings);
    cell.Get<SceneObject>("ready")->SetActive(brings && reached && !taken);
    cell.Get<SceneObject>("taken")->SetActive(brings && reached && taken);
    // The request names no milestone, so it makes no difference which one is tapped.
    cell.Owner().Get<Button>()->OnClick([] { EModel::PlayerTechHelper::OnTechGetAwardAsync().Coroutine(); });
    // row may be null from here on, so nothing below may run without a reward.
    if (!brings) return;
    const auto [item, count] = EModel::ConfigHelper::DecodeItem2(row->Reward).at(0);
    cell.Get<Image>("icon")->SetSprite(GetItemSprite(item));
    cell.Get<Label>("count")->SetText(std::to_string(count));
}

}  // namespace

void TechPanel::OnInit() {
    // type is captured by value, as the loop variable is gone when a button is tapped.
    for (int type = 1; type <= techs; ++type) OnTap(fmt::format("OptBtn{}", type), [this, type] { LevelUp(type); });
    OnTap("PrevBtn", [this] {
        Get<SceneObject>("PrevObj").SetActive(true);
        ShowAllMilestones();
    });
    OnTap("PrevCloseBtn", [this] { Get<SceneObject>("PrevObj").SetActive(false); });
}

void TechPanel::OnShow(const UINotification&) {
    Get<SceneObject>("PrevObj").SetActive(false);
    OnEvent({});
}

void TechPanel::OnEvent(const UINotification& heard) {
    // Gold and gems follow by themselves.
    if (heard.name == UINotifEnum::UPDATE_MAIN_RES) return;
    const int total = TotalLevel();
    Get<Label>("CurTotalLvTxt").SetText(fmt::format("总等级 {}", total));
    for (int type = 1; type <= techs; ++type) ShowTech(type);
    ShowMilestones("ItemGroupList");
    // Those reached last stay in sight.
    auto& strip = Get<ScrollView>("ItemGroupList");
    strip.SetNormalizedPosition({0, 0});
    // Set after the normalized position so that this offset holds. Up to a total of 5 the strip
    // stays at its start; at 8 it is 340 - 544 = -204, three milestones further.
    strip.content->SetAnchoredPosition(
        {total > 5 ? 5 * milestoneWidth - milestoneWidth * static_cast<float>(total) : 0, 0});
    if (Get<SceneObject>("PrevObj").ActiveSelf()) ShowAllMilestones();
}

void TechPanel::ShowAllMilestones() {
    Get<Label>("PrevCurTotalLvTxt").SetText(fmt::format("总等级 {}", TotalLevel()));
    ShowMilestones("PrevItemGroupList");
}

void TechPanel::ShowMilestones(const char* list) {
    Get<engine::RowList>(list).Show(static_cast<size_t>(Milestones()),
                                    [](size_t i, KeyList& cell) { ShowMilestone(cell, static_cast<int>(i) + 1); });
}

void TechPanel::ShowTech(int type) {
    const int level = LevelOf(type);
    const auto& tables = ConfigManager::Instance();
    const auto* tech = tables.GetNktechnologyData(type, level);
    // Without a row for this level the fields keep what they showed before.
    if (!tech) return;
    const auto* next = tables.GetNktechnologyData(type, level + 1);
    const auto key = [type](const char* name) { return fmt::format("{}{}", name, type); };
    const auto [stat, value] = StatOf(*tech);
    Get<Label>(key("LvTxt")).SetText(fmt::format("等级{}", level));
    Get<Label>(key("PropNameTxt")).SetText(tables.GetAttributeStr(stat));
    Get<Label>(key("PropTxt")).SetText(Amount(stat, value));
    // Only the gain is shown: from 15 to 20 a percentage stat reads +0.5%. At the highest level
    // the text is emptied.
    Get<Label>(key("AddPropTxt")).SetText(next ? "+" + Amount(stat, StatOf(*next).second - value) : "");

    Get<SceneObject>(key("AddPropName")).SetActive(next);
    // A tech is closed either because no level follows or because the sum is still too low. MaxObj
    // serves both, and its text tells which.
    const bool open = next && !Waits(*tech);
    Get<SceneObject>(key("MaxObj")).SetActive(!open);
    Get<SceneObject>(key("price")).SetActive(open);
    if (!open) return Get<Label>(key("MaxTxt")).SetText(next ? WaitsText(*tech) : "已满级");
    // The price for rising is in the row of the current level, and only its first item is shown.
    const auto [item, need] = EModel::ConfigHelper::DecodeItem(tech->common).at(0);
    Get<Image>(key("MoneyImg")).SetSprite(GetItemSprite(item));
    Get<Label>(key("MoneyNumTxt")).SetText(std::to_string(need));
}

void TechPanel::LevelUp(int type) {
    const auto& tables = ConfigManager::Instance();
    const auto* tech = tables.GetNktechnologyData(type, LevelOf(type));
    const auto tell = [](const std::string& why) { Notify(UINotifEnum::OPEN_TIPS_PANEL, why); };
    // ShowTech does not switch the button itself off, so a tap can come in any state, and each
    // condition is tested again in the order in which ShowTech tells it.
    if (!tech || !tables.GetNktechnologyData(type, tech->level + 1)) return tell("已满级");
    if (Waits(*tech)) return tell(WaitsText(*tech));
    const auto [item, need] = EModel::ConfigHelper::DecodeItem(tech->common).at(0);
    // Exactly as many as needed is enough.
    if (CountOf(item) < need) return tell("金币不足");
    LetRest(fmt::format("OptBtn{}", type));
    EModel::PlayerTechHelper::OnTechLvlupAsync(type).Coroutine();
}
