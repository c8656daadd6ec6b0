/*
 * Lets the player choose the heroes of one line-up and saves the choice. selectList_ holds their
 * ids in the order of the places: ReadSaved fills it, Tap changes it, and ShowList and
 * ShowFormation draw it again after each change. type_ tells which line-up is edited and is set
 * while the panel is open; reading and saving both need it. Along the way PointAtNext leads a
 * beginner through the lesson of adding a second hero and saving.
 */
#include "screens/heroes/format/FormatPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/core/Later.h"
#include "client/player/Dialogs.h"
#include "client/player/GuideCtrl.h"
#include "client/player/PropUtil.h"
#include "client/player/Roster.h"
#include "client/player/requests/formations/PlayerFormationHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroCard.h"
#include "screens/heroes/HeroFigure.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t places = 3;

// One config row serves twice: Ids is the level shown on the places, Ids1 the text told when the
// line-up is full before the third place is open.
const config::configuration& ThirdHero() {
    return ConfigManager::Instance().ConfigurationDict.At(2006);
}

// What his next stage says about those who wait there. Its first line is a tale.
std::string WhomToTake() {
    const config::PveMap* map = ConfigManager::Instance().FightPveMapDict.Find(player().PlayerBaseData.PveMaxLevel);
    const auto lines = map ? Split(map->Tips, '\n') : std::vector<std::string_view>{};
    // Without a stage, or with a tip of a single line, there is nothing to tell and the label is
    // emptied.
    return lines.size() > 1 ? fmt::format("{}：{}", map->Name, lines[1]) : "";
}

}  // namespace

void FormatPanel::OnInit() {
    OnTap("closeBtn", [this] { Save(true); });
    OnTap("ConfirmBtn", [this] { Save(); });
}

void FormatPanel::OnShow(const UINotification& opened) {
    // Opened without a body, it edits the line-up for Pve.
    const auto type =
        opened.body.has_value() ? opened.Get<UINotifEnum::OPEN_FORMAT_PANEL>() : EModel::FormationType::Pve;
    // Where he gets books for a hero there is a way here, too: what he has chosen by then stays.
    const bool goesOn = std::exchange(type_, type) == type;
    Get<Label>("nextTips").SetText(type == EModel::FormationType::Pve ? WhomToTake() : "");
    GuideCtrl::SkipLineUpLesson();
    // OnHide empties type_, and an empty optional equals no type. So the choice is kept when the
    // panel was still open for the same type; after hiding, or for another type, the saved line-up
    // is read.
    if (!goesOn) ReadSaved();
    ShowList();
    ShowFormation();
    // The window has to stand still before something in it is pointed at.
    Later(0.5f, [self = Ref(this)] {
        // Half a second later the panel may be gone or hidden: self answers for the first, Shown
        // for the second.
        if (self && self->Shown()) self->PointAtNext();
    });
}

// The lesson adds somebody to the first hero, whoever that is, and saves.
void FormatPanel::PointAtNext() {
    // Two heroes are enough to go on to saving. If he takes one out again the step is already
    // SaveLineUp, and so the branch below accepts both steps and points at the first card not yet
    // chosen.
    if (selectList_.size() >= 2) {
        GuideCtrl::StepDone(GuideCtrl::ChooseHero);
        GuideCtrl::PointAt(GuideCtrl::SaveLineUp, Get<SceneObject>("ConfirmBtn"));
    } else if (GuideCtrl::ClientStep == GuideCtrl::ChooseHero || GuideCtrl::ClientStep == GuideCtrl::SaveLineUp) {
        const auto& cards = Get<engine::RowList>("HeroList");
        for (size_t i = 0; i < cards.Count(); ++i) {
            if (!cards.Row(i)->Get<SceneObject>("select")->ActiveSelf())
                return GuideCtrl::Point(cards.Row(i)->Owner(), GuideCtrl::HintOf(GuideCtrl::ChooseHero));
        }
    }
}

void FormatPanel::OnEvent(const UINotification&) {
    ShowList();
    ShowFormation();
}

void FormatPanel::ReadSaved() {
    selectList_ = GetPlayerFormationDataByType(*type_);
    // ShowPlace reads the job of each chosen hero without asking whether there is one, so those
    // without a job are dropped here.
    std::erase_if(selectList_, [](int hero) { return !player().GetPlayerHeroDataByID(hero).CurrentJob; });
    if (selectList_.empty()) GuideCtrl::BeginLineUpLesson();
    // The lesson begins with the first of the list.
    const auto heroes = GetSortHeroList(EModel::FormationType::Pve);
    // Has to follow BeginLineUpLesson, since the step is read here. The lesson then starts with
    // one hero chosen, and PointAtNext asks for the second.
    if (selectList_.empty() && GuideCtrl::ClientStep == GuideCtrl::ChooseHero && !heroes.empty())
        selectList_ = {heroes.front()->HeroId};
}

void FormatPanel::ShowList() {
    ShowHeroChoice(Get<engine::RowList>("HeroList"), selectList_, [this](int id) { Tap(id); });
}

void FormatPanel::ShowFormation() {
    Get<Label>("NumTxt").SetText(fmt::format("{} / {}", selectList_.size(), GetFormationMaxNum()));
    float power = 0;
    for (const int hero : selectList_) power += PropUtil::GetHeroPowerNum(hero);
    Get<Label>("FightTxt").SetText(fmt::format("{:.0f}", power));
    Get<engine::RowList>("LineUp").Show(places, [this](size_t i, KeyList& cell) { ShowPlace(i, cell); });
}

void FormatPanel::ShowPlace(size_t place, KeyList& cell) {
    // With room for two and one hero chosen, the first place is taken, the second free and the
    // third locked.
    const bool taken = place < selectList_.size(), locked = place >= GetFormationMaxNum();
    cell.Get<SceneObject>("taken")->SetActive(taken);
    cell.Get<SceneObject>("locked")->SetActive(locked);
    cell.Get<SceneObject>("free")->SetActive(!taken && !locked);
    cell.Get<Label>("opensAt")->SetText(fmt::format("{:.0f}级开放", ThirdHero().Ids));
    // Beyond this line selectList_ is read at this place, which a free or locked one doesn't have.
    if (!taken) return;

    const auto& tables = ConfigManager::Instance();
    const EModel::PlayerHeroData& hero = player().GetPlayerHeroDataByID(selectList_[place]);
    cell.Get<Label>("name")->SetText(tables.GetCreature(hero.HeroId)->Name);
    cell.Get<Puppet>("hero")->SetPuppet(tables.GetCareer(hero.CurrentJob->JobId)->Icon);
    const auto soldiers = GetHeroSoldiers(hero);
    for (size_t rank = 0; rank < 3; ++rank) {
        // A hero with fewer than three kinds of soldiers gets null for the rest, which hides the
        // marker and empties the row of figures.
        const auto* soldier = rank < soldiers.size() ? tables.GetCreature(soldiers[rank]) : nullptr;
        cell.Get<SceneObject>(fmt::format("marker{}", rank + 1))->SetActive(soldier);
        cell.Get<engine::RowList>(fmt::format("soldiers{}", rank + 1))
            ->Show(soldier ? GetFormationMaxNum() : 0,
                   [&](size_t, KeyList& figure) { figure.Get<Puppet>("piece")->SetPuppet(soldier->Icon); });
    }
    // The id is copied, as both the place and the list may have changed by the time of the tap.
    cell.Get<Button>("taken")->OnClick([this, id = hero.HeroId] { OpenHero(id); });
}

// The hero's panel opens at once and doesn't wait for the saving. If that fails, just the notice
// to the other panels is left out.
EModel::EVoid FormatPanel::OpenHero(int heroId) {
    Notify(UINotifEnum::OPEN_HERO_PANEL, HeroPanelTab{heroId, 0});
    // What the hero lacks may lead straight into a battle. Saved, it decides what his panel reminds of, and the order
    // of the list here, which nobody sees now.
    if (co_await WhileShown(EModel::PlayerFormationHelper::OnUpdateFormationAsync(*type_, selectList_)))
        Notify(UINotifEnum::UPDATE_PLAYER_HERO_DATA, int{heroId});
}

void FormatPanel::Tap(int heroId) {
    const auto chosen = std::ranges::find(selectList_, heroId);
    if (chosen != selectList_.end()) {
        // Those behind him move up one place, because the places go by the index in this list.
        selectList_.erase(chosen);
    } else if (selectList_.size() < GetFormationMaxNum()) {
        selectList_.push_back(heroId);
        PlayVoice(heroId);
    } else {
        // Full at three means full for good; below that the third place is still locked, and the
        // config text is told instead. Nothing has changed, so nothing is drawn again.
        Notify(UINotifEnum::OPEN_TIPS_PANEL, GetFormationMaxNum() == places ? "上阵英雄已满" : ThirdHero().Ids1);
        return;
    }
    ShowList();
    ShowFormation();
    PointAtNext();
}

EModel::EVoid FormatPanel::Save(bool leaves) {
    if (co_await WhileShown(EModel::PlayerFormationHelper::OnUpdateFormationAsync(*type_, selectList_))) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "保存成功");
        // Hiding leads to OnHide, which empties type_. What follows may still read selectList_ but
        // not type_.
        Hide();
        Notify(UINotifEnum::REFRESH_FORMAT_PANEL);
        // Saving an empty line-up doesn't end the lesson.
        if (!selectList_.empty()) GuideCtrl::EndLineUpLesson();
    } else if (leaves) {
        Notify(UINotifEnum::OPEN_COMMON_PANEL,
               NoticeAction{.centent = "阵容没有保存。不保存就离开吗？", .yes = [this] { Hide(); }});
    }
}
