#include "screens/dungeons/DungeonsTowerView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/PlayerTowerHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t placesOfAType = 4;

bool Locked(const config::FightUp& tower) {
    return player().PlayerBaseData.PveMaxLevel < ParseInt(tower.Unlock);
}

void Tell(const char* text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

void ShowTower(KeyList& cell, const config::FightUp* tower, bool used, bool locked, bool selected) {
    cell.Get<SceneObject>("icon")->SetActive(tower);
    if (tower) cell.Get<Image>("icon")->SetSprite(GetSprite("TowerIcon", tower->Build));
    cell.Get<Image>("icon")->grey = locked;
    cell.Get<SceneObject>("used")->SetActive(used);
    cell.Get<SceneObject>("lock")->SetActive(locked);
    cell.Get<SceneObject>("select")->SetActive(selected);
}

}  // namespace

void DungeonsTowerView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("ChangeBtn1", [this] {
        type_ = type_ == 1 ? 2 : 1;
        selected_ = nullptr;
        Show();
    });
    OnTap("OptBtn1", [this] {
        const auto free = std::ranges::find(places_, 0);
        if (free != places_.end()) {
            Equip(static_cast<size_t>(free - places_.begin()), selected_->ID);
        } else {
            replacing_ = selected_->ID;
            ShowInfo();
        }
    });
    OnTap("OptBtn2", [] { Tell("已装备"); });
    OnTap("OptBtn3", [] { Tell("未解锁"); });
}

void DungeonsTowerView::Show() {
    Open();
    replacing_ = 0;
    const auto& account = player().PlayerBaseData;
    places_ = type_ == 2 ? account.HighTowers : account.Towers;
    places_.resize(placesOfAType);
    const auto towers = ConfigManager::Instance().GetFightUpList(type_);
    if (!selected_ && !towers.empty()) selected_ = towers.front();
    Get<Label>("ChangeBtn1.label").SetText(type_ == 2 ? "高级塔" : "基础塔");
    ShowInfo();
}

bool DungeonsTowerView::Taken(int towerId) const {
    return std::ranges::find(places_, towerId) != places_.end();
}

void DungeonsTowerView::ShowCfgList() {
    const auto towers = ConfigManager::Instance().GetFightUpList(type_);
    Get<engine::RowList>("TowerList").Show(towers.size(), [&](size_t i, KeyList& cell) {
        const config::FightUp* tower = towers[i];
        ShowTower(cell, tower, Taken(tower->ID), Locked(*tower), tower == selected_);
        cell.Owner().Get<Button>()->OnClick([this, tower] {
            replacing_ = 0;
            selected_ = tower;
            ShowInfo();
        });
    });
}

void DungeonsTowerView::ShowCurList() {
    const auto towers = ConfigManager::Instance().GetFightUpList(type_);
    Get<engine::RowList>("CurTowerList").Show(places_.size(), [&](size_t i, KeyList& cell) {
        const auto known = std::ranges::find(towers, places_[i], &config::FightUp::ID);
        const config::FightUp* tower = known == towers.end() ? nullptr : *known;
        ShowTower(cell, tower, false, false, replacing_ || (tower && tower == selected_));
        cell.Owner().Get<Button>()->OnClick([this, i] { TapPlace(i); });
    });
}

void DungeonsTowerView::ShowInfo() {
    ShowCfgList();
    ShowCurList();
    Get<SceneObject>("MaskObj").SetActive(replacing_ != 0);
    Get<SceneObject>("info").SetActive(selected_);
    if (!selected_) return;
    const config::FightUp& tower = *selected_;
    const bool taken = Taken(tower.ID), locked = Locked(tower);
    // Buildings stand still, so their picture shows all there is.
    Get<Image>("preview").SetSprite(GetSprite("TowerIcon", tower.Build));
    Get<Label>("name").SetText(tower.Name);
    Get<Label>("DescTxt").SetText(Replaced(tower.Text1, "\\n", "\n"));
    Get<Label>("LvlTxt").SetText("建造要求:" + tower.Unlock1 + "级基地");
    Get<Label>("CostTxt").SetText(std::to_string(tower.Cost));
    const int opensWith = static_cast<int>(ParseInt(tower.Unlock));
    Get<Label>("LockTxt").SetText(locked ? "通关" + ConfigManager::Instance().GetVictoryThatOpens(opensWith) + "解锁"
                                         : "");
    Get<SceneObject>("OptBtn1").SetActive(!taken && !locked);
    Get<SceneObject>("OptBtn2").SetActive(taken);
    Get<SceneObject>("OptBtn3").SetActive(!taken && locked);
}

void DungeonsTowerView::TapPlace(size_t place) {
    if (replacing_) return Equip(place, replacing_);
    const auto towers = ConfigManager::Instance().GetFightUpList(type_);
    const auto known = std::ranges::find(towers, places_[place], &config::FightUp::ID);
    if (known == towers.end()) return;
    selected_ = *known;
    ShowInfo();
}

void DungeonsTowerView::Equip(size_t place, int towerId) {
    AskOnce(
        [=, this] { return EModel::PlayerTowerHelper::OnUpdateTowerAsync(type_, static_cast<int>(place), towerId); },
        [this] {
            Tell("装备成功");
            Show();
        });
}
