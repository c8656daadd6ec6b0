/*
 * Lets the player pick up to three heroes, shows what the tower holds for him, and sends the
 * line-up to the server. OnShow copies the saved formation into selectList_, and taps change only
 * that copy until Save or EnterFight sends it. Drawing the hero list and the line-up both start
 * from the copy, so a change to it has to be followed by both. Waves, winds and rewards come from
 * the player's data instead.
 */
#include "screens/challenges/EndlessTowerPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Later.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Dialogs.h"
#include "client/player/LimitGifts.h"
#include "client/player/PropUtil.h"
#include "client/player/Roster.h"
#include "client/player/requests/formations/PlayerFormationHelper.h"
#include "client/player/requests/tower/EndlessTowerHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/gifts/LimitGiftButton.h"
#include "screens/heroes/HeroCard.h"
#include "screens/heroes/HeroFigure.h"

using namespace RQFramework;
using namespace engine;
using EModel::PlayerFormationHelper::OnUpdateFormationAsync;

namespace {

constexpr size_t places = 3, winds = 3;

void Tell(const char* text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

}  // namespace

void EndlessTowerPanel::OnInit() {
    OnTap("closeBtn", [this] { Save(true); });
    OnTap("ConfirmBtn", [this] { Save(false); });
    OnTap("FightBtn", [this] { Fight(); });
}

void EndlessTowerPanel::OnShow(const UINotification& opened) {
    // Opened without a body, it falls back to the Pve formation. Save and EnterFight write to this
    // same type, so it has to be settled before the line-up is loaded.
    type_ = opened.body.has_value() ? opened.Get<UINotifEnum::OPEN_ENDLESS_TOWER_PANEL>() : EModel::FormationType::Pve;
    selectList_ = GetPlayerFormationDataByType(type_);
    // Heroes without a current job are dropped here because ShowFormation follows CurrentJob
    // without asking whether it is null.
    std::erase_if(selectList_, [](int hero) { return !player().GetPlayerHeroDataByID(hero).CurrentJob; });
    ShowList();
    ShowFormation();
    ShowBuff();
    ShowRewardList();
    ShowLimitGiftButton(Get<KeyList>("LimitGiftBtn"), LimitGifts::Kind::Endless);
    // By the time this runs the panel may be gone or hidden, so it holds a Ref and asks both.
    Later(1, [self = Ref(this)] {
        if (self && self->Shown()) LimitGifts::Check(LimitGifts::Kind::Endless);
    });
}

void EndlessTowerPanel::OnEvent(const UINotification&) {
    ShowList();
    ShowFormation();
}

void EndlessTowerPanel::ShowList() {
    ShowHeroChoice(Get<engine::RowList>("HeroList"), selectList_, [this](int id) { Tap(id); });
}

void EndlessTowerPanel::ShowFormation() {
    Get<Label>("NumTxt").SetText(fmt::format("{} / {}", selectList_.size(), places));
    // The parts are added first and rounded once: three heroes of 10.4 make 31.2 and show 31,
    // where rounding each would show 30.
    float power = 0;
    for (const int hero : selectList_) power += PropUtil::GetHeroPowerNum(hero);
    Get<Label>("FightTxt").SetText(fmt::format("{:.0f}", std::round(power)));
    // All three places are drawn whatever the choice. With two heroes the third cell shows as free
    // and returns before selectList_ would be read past its end.
    Get<engine::RowList>("LineUp").Show(places, [this](size_t i, KeyList& cell) {
        const bool taken = i < selectList_.size();
        cell.Get<SceneObject>("taken")->SetActive(taken);
        cell.Get<SceneObject>("free")->SetActive(!taken);
        if (!taken) return;
        const auto& tables = ConfigManager::Instance();
        const EModel::PlayerHeroData& hero = player().GetPlayerHeroDataByID(selectList_[i]);
        cell.Get<Label>("name")->SetText(tables.GetCreature(hero.HeroId)->Name);
        cell.Get<Puppet>("hero")->SetPuppet(tables.GetCareer(hero.CurrentJob->JobId)->Icon);
        cell.Get<Button>("taken")->OnClick([id = hero.HeroId] {
            Notify(UINotifEnum::OPEN_HERO_PANEL, HeroPanelTab{id, 0});
        });
    });
}

void EndlessTowerPanel::ShowBuff() {
    const auto& account = player().PlayerBaseData;
    Get<Label>("nextWave").SetText(fmt::format("第{}波", account.EndlessTowerLevel + 1));
    Get<Label>("lastWave").SetText(fmt::format("第{}波", account.EndlessTowerLevel));
    Get<Label>("CountTxt").SetText(fmt::format("剩余{}次", account.EndlessTowerCount));
    for (size_t i = 0; i < winds; ++i) {
        // Fewer than three winds, or one without a row, empties the label, so no text of an
        // earlier showing stays behind.
        const auto* wind = i < account.EndlessTowerBuff.size()
                               ? ConfigManager::Instance().GetBoundless(account.EndlessTowerBuff[i])
                               : nullptr;
        Get<Label>(fmt::format("DescTxt{}", i + 1)).SetText(wind ? wind->Desc : "");
    }
}

void EndlessTowerPanel::ShowRewardList() {
    const auto& account = player().PlayerBaseData;
    const auto& packs = ConfigManager::Instance().BoundlesspackDict;
    // The iterator moves on once for each filled row, so this relies on the rows being filled in
    // order, each once.
    auto pack = packs.begin();
    Get<engine::RowList>("RewardList").Show(packs.size(), [&](size_t, KeyList& cell) {
        // The parts are split at colons and the second and third go to the slot: from 1:20:5 it
        // gets 20 and 5. With fewer than three parts, at() throws.
        const std::vector<int> reward = ParseInts(pack->Reward, ':');
        const bool reached = account.EndlessTowerLevel >= pack->Wave;
        const bool taken = account.EndlessTowerGetAwardLevel >= pack->Wave;
        cell.Get<NormalItem>("slot")->Show(reward.at(1), reward.at(2));
        cell.Get<Label>("wave")->SetText(fmt::format("第{}波", pack->Wave));
        cell.Get<SceneObject>("reached")->SetActive(reached);
        cell.Get<SceneObject>("taken")->SetActive(taken);
        // A reward that is not reached keeps its button, only grey; a tap on it still goes to
        // GetReward, which tells him why nothing came.
        cell.Get<SceneObject>("GetBtn")->SetActive(!taken);
        cell.Get<Image>("GetBtn")->grey = !reached;
        cell.Get<Button>("GetBtn")->OnClick([this] { GetReward(); });
        ++pack;
    });
    // The first that he hasn't taken stands first.
    constexpr float pitch = 220;
    // With waves 5, 10 and 15 and 5 already taken, one row stands before the next and the strip
    // moves by -220. When all are taken it goes back to the start. The rows have to be in rising
    // order of wave for this.
    const auto next =
        std::ranges::find_if(packs, [&](const auto& row) { return row.Wave > account.EndlessTowerGetAwardLevel; });
    const auto before = next == packs.end() ? 0 : std::distance(packs.begin(), next);
    auto& strip = Get<RectTransform>("rewards");
    strip.RebuildLayout();
    // Set after the rebuild, so that the shift has the last word over the layout.
    strip.SetAnchoredPosition({-pitch * static_cast<float>(before), 0});
}

void EndlessTowerPanel::Tap(int heroId) {
    // A second tap takes the hero out again, and those behind him move up: 7, 8, 9 without 8
    // becomes 7, 9. Only a hero who joins speaks, and a full line-up returns before anything is
    // redrawn.
    if (const auto chosen = std::ranges::find(selectList_, heroId); chosen != selectList_.end()) {
        selectList_.erase(chosen);
    } else if (selectList_.size() < places) {
        selectList_.push_back(heroId);
        PlayVoice(heroId);
    } else {
        return Tell("上阵英雄已满");
    }
    ShowList();
    ShowFormation();
}

EModel::EVoid EndlessTowerPanel::GetReward() {
    // Remembered before the request, because a request that succeeds may still leave the level
    // where it was. The comparison afterwards is what tells a reward from none.
    const int before = player().PlayerBaseData.EndlessTowerGetAwardLevel;
    if (!co_await WhileShown(EModel::EndlessTowerHelper::OnGetEndlessTowerAwardAsync())) co_return;
    if (player().PlayerBaseData.EndlessTowerGetAwardLevel == before) Tell("尚未通关");
    ShowRewardList();
}

EModel::EVoid EndlessTowerPanel::Save(bool leaveAnyway) {
    const bool saved = co_await WhileShown(OnUpdateFormationAsync(type_, selectList_));
    if (saved) Tell("保存成功");
    // A refused line-up keeps the panel open unless he is leaving by the cross. Then the panel
    // hides and the refresh goes out all the same, though nothing was saved.
    if (!saved && !leaveAnyway) co_return;
    Hide();
    Notify(UINotifEnum::REFRESH_FORMAT_PANEL);
}

void EndlessTowerPanel::Fight() {
    if (player().PlayerBaseData.EndlessTowerCount == 0) return Tell("挑战次数不足");
    // A full line-up goes straight on; a shorter one, even an empty one, asks first.
    if (selectList_.size() == places) {
        EnterFight();
        return;
    }
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           NoticeAction{.centent = "上阵人数不足，是否继续挑战？", .yes = [self = Ref(this)] {
                            if (self) self->EnterFight();
                        }});
}

// There are no waves to fight yet, so the line-up is all that is kept.
EModel::EVoid EndlessTowerPanel::EnterFight() {
    if (co_await WhileShown(OnUpdateFormationAsync(type_, selectList_))) Tell("敬请期待");
}
