/*
 * Shows the tree of jobs open to one hero and lets him change to the selected one. OnShow builds
 * steps_ from the config, Refresh selects the current job, and ShowRoad and ShowDetails draw the
 * tree and what the job brings. A transfer goes from AskTransfer, which checks and asks, to
 * Transfer, which sends the request, and on to ShowDone. All of them work on selected_, and steps_
 * has to be filled before CurrentJob or Refresh is called.
 */
#include "screens/heroes/UpgradePanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropType.h"
#include "client/player/Roster.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/HeroPrices.h"
#include "engine/anim/Puppet.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/heroes/SkillFacts.h"
#include "screens/heroes/SkillSlot.h"
#include "screens/heroes/SoldierFacts.h"
#include "screens/items/Price.h"

using namespace RQFramework;
using namespace engine;
using config::Career;

namespace {

// ShowPopup goes through these names to close what it doesn't open, so a new popup has to be added
// here or it stays on the screen.
constexpr const char* popups[] = {"SkillObj", "SoldierObj", "OptStyleObj1", "OptStyleObj2", "DoneObj"};

// Returns nothing, so that a refusal in AskTransfer fits into one return statement.
void Tell(std::string text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, std::move(text));
}

void ShowFigure(Puppet& figure, const Career& job, bool grey) {
    figure.grey = grey ? 1.f : 0.f;
    figure.Stand(job.Icon);
}

// The rows named in these cells, without those that don't exist.
template <class Find>
auto RowsOf(std::initializer_list<std::string_view> cells, Find find) {
    // The element type is whatever pointer find returns, so the same code reads jobs, skills and
    // soldiers. The rows come in the order of the cells and of the ids within them.
    std::vector<decltype(find(0))> rows;
    for (const auto cell : cells) {
        for (const auto id : Split(cell, '|')) {
            if (const auto* row = find(static_cast<int>(ParseInt(id)))) rows.push_back(row);
        }
    }
    return rows;
}

}  // namespace

void UpgradePanel::OnInit() {
    for (const char* button :
         {"ClosePopupBtn", "skillCloseBtn", "soldierCloseBtn", "transferCloseBtn", "doneCloseBtn", "OptStyleBtn1_1"})
        OnTap(button, [this] { ClosePopups(); });
    OnTap("OptBtn", [this] { AskTransfer(); });
    OnTap("OptStyleBtn1_2", [this] { Hide(); });
    OnTap("OptStyleBtn2_2", [this] { Transfer(); });
}

void UpgradePanel::OnShow(const UINotification& opened) {
    heroId_ = opened.Get<UINotifEnum::OPEN_UPGRADE_PANEL>();
    const auto& tables = ConfigManager::Instance();
    // An id without a creature row falls back on the player's first hero, as the lines below need
    // a row to read the first job from.
    if (!tables.GetCreature(heroId_)) heroId_ = GetFirstHero()->HeroId;
    const Career* const start =
        tables.GetCareer(static_cast<int>(ParseInt(tables.allBaseCreatureDataDict.At(heroId_).InitCareer)));
    // The order is the first job, then each branch followed at once by what it leads to. With
    // branches A and B of one further job each that is start, A, A2, B, B2. ShowRoad names its
    // nodes by this order, so it can't be changed alone.
    steps_ = {{start}};
    for (const Career* branch : RowsOf({start->UpGrade}, [&](int id) { return tables.GetCareer(id); })) {
        steps_.push_back({branch, start});
        for (const Career* next : RowsOf({branch->UpGrade}, [&](int id) { return tables.GetCareer(id); }))
            steps_.push_back({next, branch});
    }
    ClosePopups();
    Refresh();
}

// Looked up at each call rather than kept, so that Refresh after a transfer reads the player's
// data as they are by then.
const EModel::PlayerHeroData& UpgradePanel::Hero() const {
    return player().GetPlayerHeroDataByID2(heroId_);
}

int UpgradePanel::CurrentJob() const {
    // A hero without a job falls back on the first step, so this can be called once OnShow has
    // filled steps_.
    return Hero().CurrentJob ? Hero().CurrentJob->JobId : steps_.front().job->CareerId;
}

bool UpgradePanel::Has(const Career& job) const {
    return GetHeroJobInfo(heroId_, job.CareerId) != nullptr;
}

void UpgradePanel::Refresh() {
    const auto now = std::ranges::find(steps_, CurrentJob(), [](const Step& step) { return step.job->CareerId; });
    // If the current job isn't in the tree, the first one is selected, and selected_.job is never
    // null after this.
    selected_ = now == steps_.end() ? steps_.front() : *now;
    ShowRoad();
    ShowDetails();
}

void UpgradePanel::ShowRoad() {
    // One line of three jobs fits the plain road; a tree of more, such as the five of two
    // branches, takes the forked one. The nodes are then "road1" to "road3" or "fork1" to "fork5".
    const bool forks = steps_.size() > 3;
    Get<SceneObject>("RoadObj1").SetActive(!forks);
    Get<SceneObject>("RoadObj2").SetActive(forks);
    for (size_t i = 0; i < steps_.size(); ++i) {
        const Step& step = steps_[i];
        KeyList& node = Get<KeyList>(fmt::format("{}{}", forks ? "fork" : "road", i + 1));
        const bool has = Has(*step.job);
        // Jobs that he doesn't have are drawn grey and locked, but can still be tapped to see what
        // they bring.
        ShowFigure(*node.Get<Puppet>("figure"), *step.job, !has);
        node.Get<Label>("name")->SetText(step.job->Name);
        node.Get<SceneObject>("lock")->SetActive(!has);
        node.Get<SceneObject>("current")->SetActive(step.job->CareerId == CurrentJob());
        node.Get<SceneObject>("select")->SetActive(step.job == selected_.job);
        // The step is copied, because OnShow assigns steps_ anew and a reference into it would
        // dangle. The road is drawn again to move the select mark.
        node.Owner().Get<Button>()->OnClick([this, step] {
            selected_ = step;
            ShowRoad();
            ShowDetails();
        });
    }
}

void UpgradePanel::ShowDetails() {
    const auto& tables = ConfigManager::Instance();
    const Career& job = *selected_.job;
    ShowFigure(Get<Puppet>("SelectItem"), job, !Has(job));
    // The needed level is red while the hero is below it: for a job of level 20 he sees red at 19
    // and green at 20.
    Get<Label>("NameTxt").SetText(job.Name);
    Get<Label>("LevelTxt")
        .SetText(fmt::format("需要英雄等级：<color={}>{}</color>级", Hero().HeroLv < job.Lv ? "#FF0000" : "#00FF00",
                             job.Lv));

    // The first job brings what the hero knows from the start.
    const auto skills = RowsOf({job.InitSkill, job.UnlockSkill}, [&](int id) { return tables.GetSkill(id); });
    Get<engine::RowList>("SkillList").Show(skills.size(), [&](size_t i, KeyList& slot) {
        ShowSkillSlot(slot, skills[i]);
        // The pointer to the row is copied, since the vector skills is gone by the time of the
        // tap.
        slot.Owner().Get<Button>()->OnClick([this, skill = skills[i]] {
            ShowSkillFacts(Get<KeyList>("skillFacts"), *skill);
            ShowPopup("SkillObj");
        });
    });
    const auto soldiers = RowsOf({job.InitTroop, job.UnlockTroop}, [&](int id) { return tables.GetCreature(id); });
    Get<engine::RowList>("SoldierList").Show(soldiers.size(), [&](size_t i, KeyList& row) {
        row.Get<Image>("head")->SetSprite(GetSprite("SoldierHeadIcon", soldiers[i]->Icon1));
        row.Get<Image>("camp")->SetSprite(GetSprite("CampIcon", fmt::format("Camp{}", soldiers[i]->Career)));
        row.Get<Label>("name")->SetText(soldiers[i]->Name);
        row.Owner().Get<Button>()->OnClick([this, soldier = soldiers[i]] {
            ShowSoldierFacts(Get<KeyList>("soldierFacts"), *soldier, Hero());
            ShowPopup("SoldierObj");
        });
    });
    // A hero whom the player doesn't have gets no button, so AskTransfer can't be reached for him
    // from here.
    Get<SceneObject>("OptBtn").SetActive(player().PlayerHeroDic.Find(heroId_));
}

// Opens one popup and closes the others. An empty name matches none of them, which is how
// ClosePopups closes everything together with the button behind.
void UpgradePanel::ShowPopup(const char* popup) {
    const std::string_view shown = popup;
    Get<SceneObject>("ClosePopupBtn").SetActive(!shown.empty());
    // One side is a string_view, so this compares the text and not the pointers.
    for (const char* name : popups) Get<SceneObject>(name).SetActive(name == shown);
}

void UpgradePanel::AskTransfer() {
    const auto& tables = ConfigManager::Instance();
    const Career& job = *selected_.job;
    // The refusals go in order: level, same job, job before. Each tells its reason and leaves the
    // popups as they are.
    if (Hero().HeroLv < job.Lv) return Tell("等级不足");
    if (job.CareerId == CurrentJob()) return Tell("您已经所处当前职业");
    // The job before is asked for just when this one is new to him; the first job has none, so its
    // null pointer is tested first.
    if (!Has(job) && selected_.before && !Has(*selected_.before))
        return Tell(fmt::format("需要先转职为{}", selected_.before->Name));

    // A new job goes on to the price with grade 2 or 3 alone, any other ends here without a word.
    // One that he has already passes whatever its grade.
    if (!Has(job) && job.Grade != 2 && job.Grade != 3) return;
    ShowTransferPrice();
    Get<Label>("OptStyleTxt2")
        .SetText(fmt::format("<color=#00FF00>{}</color>转职到<color=#00FF00>{}</color>，需要以下到具，是否确认转职?",
                             tables.GetCareer(CurrentJob())->Name, job.Name));
    ShowPopup("OptStyleObj2");
    LetRest("ClosePopupBtn");
}

void UpgradePanel::ShowTransferPrice() {
    const Career& job = *selected_.job;
    // The price depends on the grade and on whether he has the job already, so going back to an
    // old job may cost something else than learning it.
    const int row = config::JobPriceRow(job.Grade, Has(job));
    ShowPrice(Get<engine::RowList>("price"),
              EModel::ConfigHelper::DecodeItem(ConfigManager::Instance().ConfigurationDict.At(row).Ids1));
}

EModel::EVoid UpgradePanel::Transfer() {
    // Taken before the request, because after it CurrentJob may already name the new job and
    // ShowDone would find no change.
    const Career& before = *ConfigManager::Instance().GetCareer(CurrentJob());
    if (!co_await WhileShown(EModel::PlayerHeroHelper::HeroTransferAsync(heroId_, selected_.job->CareerId))) co_return;
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "转职成功");
    // Has to come before Refresh, which sets selected_ again, while ShowDone reads the new job
    // from it. Refresh leaves the popups alone, so the result stays open above the new road.
    ShowDone(before);
    Refresh();
}

void UpgradePanel::ShowDone(const Career& before) {
    const Career& now = *selected_.job;
    ShowFigure(Get<Puppet>("DoneFigure"), now, false);
    Get<Puppet>("DoneFigure").Play("skill").Then("idle");
    Get<Label>("DoneName").SetText(now.Name);
    // Each stat goes with the member of the Career row that holds it, so one loop can read both
    // jobs. These are the values of the jobs, not the hero's own totals.
    constexpr std::pair<PropType, int Career::*> stats[] = {
        {PropType::Hp, &Career::HP}, {PropType::Atk, &Career::Atk},   {PropType::Def, &Career::Def},
        {PropType::Ap, &Career::Ap}, {PropType::MDef, &Career::Mdef}, {PropType::Dex, &Career::Dex}};
    Get<engine::RowList>("DoneStats").Show(std::size(stats), [&](size_t i, KeyList& line) {
        const auto& [stat, value] = stats[i];
        const int change = now.*value - before.*value;
        line.Get<Label>("name")->SetText(ConfigManager::Instance().GetAttributeStr(static_cast<int>(stat)));
        // From 100 to 120 this reads 120 with a green 20 in brackets, from 100 to 90 it reads 90
        // with a red -10. Without a change the number stands alone and both arrows are hidden.
        line.Get<Label>("value")->SetText(change == 0 ? fmt::to_string(now.*value)
                                                      : fmt::format("{}(<color={}>{}</color>)", now.*value,
                                                                    change > 0 ? "#00FF00" : "#FF0000", change));
        line.Get<SceneObject>("up")->SetActive(change > 0);
        line.Get<SceneObject>("down")->SetActive(change < 0);
    });
    ShowPopup("DoneObj");
    SoundSystem::Instance().Play("levelup", SoundLayer::UI);
}
