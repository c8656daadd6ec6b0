/*
 * Shows the stages as a row of cards on a normal and a hard line, and starts, sweeps or explains
 * the one in view. ShowMg loads the progress of the chosen line into pveMaxLevel_ and stars_,
 * fills the cards and sets up the scroll; OnScrollChange then puts the stage in view into migong_,
 * which the buttons and the energy labels read. So curSelectType_ has to be set before ShowMg, and
 * ShowMg has to run before migong_ is used. Events redraw only hints, chests and energy, not the
 * map.
 */
#include "screens/dungeons/DungeonsPanel.h"

#include <fmt/format.h>

#include "client/core/Later.h"
#include "client/core/Pictures.h"
#include "client/core/widgets/ScrollViewEx.h"
#include "client/player/Dialogs.h"
#include "client/player/Energy.h"
#include "client/player/GuideCtrl.h"
#include "client/player/LimitGifts.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "client/player/Roster.h"
#include "client/player/StarChests.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/assets/Assets.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Toggle.h"
#include "screens/battle/StageRun.h"
#include "screens/dungeons/DungeonsOptView.h"
#include "screens/dungeons/DungeonsTechView.h"
#include "screens/dungeons/DungeonsTowerView.h"
#include "screens/dungeons/Sweep.h"
#include "screens/gifts/LimitGiftButton.h"
#include "screens/gifts/StoryBar.h"
#include "screens/guide/Stories.h"
#include "server/messages/OneEvent.h"
#include "server/tasks/Owned.h"

using namespace RQFramework;
using namespace engine;

namespace {

struct Difficulty {
    EModel::FormationType formation;
    int progress;  // the remembered thing that holds its stars
};
// curSelectType_ is the index here: 0 is the normal line and 1 the hard one, and other methods
// compare with those numbers, so the order has to stay.
constexpr Difficulty difficulties[] = {{EModel::FormationType::Pve, EModel::OneEvent::StageStars},
                                       {EModel::FormationType::pveDiff, EModel::OneEvent::HardStageStars}};

void Tell(const std::string& text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

}  // namespace

void DungeonsPanel::OnInit() {
    ScrollViewEx& map = Get<ScrollViewEx>("MapList");
    OnTap("closeBtn", [this] {
        Hide();
        Later(1, [] {
            // One offer at most: Energy is asked about only when the check for PlayerLevel returns
            // false. The call holds nothing of the panel, which is hidden by then.
            if (!LimitGifts::Check(LimitGifts::Kind::PlayerLevel)) LimitGifts::Check(LimitGifts::Kind::Energy);
        });
    });
    OnTap("LeftBtn", [&map] { map.SnapMove(-1); });
    OnTap("RightBtn", [&map] { map.SnapMove(1); });
    OnTap("EnergyBar.plus", [] { CheckBuyEnergy({}); });
    OnTap("HeroBtn", [] { Notify(UINotifEnum::OPEN_JIUGUAN_PANEL); });
    OnTap("TechBtn", [this] { ShowTechs(); });
    OnTap("TowerBtn", [this] { SubViewOf<DungeonsTowerView>(Owner(), "DungeonsTowerView").Show(); });
    OnTap("FormatBtn", [this] {
        GuideCtrl::StepDone(GuideCtrl::OpenLineUp);
        Notify(UINotifEnum::OPEN_FORMAT_PANEL, difficulties[curSelectType_].formation);
    });
    OnTap("OptBtn", [this] {
        // Stars are kept by position, so the first stage's number is taken off: the third stage
        // reads index 2.
        SubViewOf<DungeonsOptView>(Owner(), "DungeonsOptView")
            .Show(*migong_, stars_[static_cast<size_t>(migong_->MiGongID - config::firstStage)], curSelectType_ == 1);
    });
    OnTap("SweepBtn", [this] { SweepStage(*migong_, curSelectType_ == 1); });
    OnTap("FightBtn1", [this] { Fight(); });
    OnTap("FightBtn2", [this] { Fight(); });
    OnTap("NormalBtn", [this] { SelectDifficulty(0); });
    OnTap("DiffBtn", [this] {
        // Ids of this row is the stage that opens the hard line. ShowMg draws the lock from the
        // same value, so the two have to agree.
        const int opensAt = static_cast<int>(ConfigManager::Instance().GetConfiguration(2003)->Ids);
        if (player().PlayerBaseData.PveMaxLevel < opensAt)
            Tell("通过" + ConfigManager::Instance().GetVictoryThatOpens(opensAt) + "解锁");
        else
            SelectDifficulty(1);
    });
}

void DungeonsPanel::OnShow(const UINotification& opened) {
    const int page = opened.Get<UINotifEnum::OPEN_DUNGEONS_PANEL>();
    // One number carries two things: from firstStage up it is a stage to scroll to, otherwise a
    // page. A stage opens on the normal line, hardStages on the hard one, and other pages keep the
    // line he last chose.
    const bool isStage = page >= config::firstStage;
    if (isStage) curSelectType_ = 0;
    if (page == DungeonsPage::hardStages) curSelectType_ = 1;
    ShowMg(isStage ? page : 0);
    ShowTips();
    GuideCtrl::SkipLineUpLesson();
    // After the skip, because pointing asks whether the lesson is still going on.
    PointAtLineUp();
    if (page == DungeonsPage::techs) ShowTechs();
    Later(1, [self = Ref(this)] {
        if (self && self->Shown()) LimitGifts::Check(LimitGifts::Kind::Pve);
    });
}

void DungeonsPanel::PointAtLineUp() {
    SceneObject& lineUp = Get<SceneObject>("FormatBtn");
    // The next steps of the lesson wait in the line-up itself, where he may never have been.
    if (player().PlayerBaseData.PveMaxLevel > config::firstStage && (GuideCtrl::InLineUpLesson() || !HasLineUp())) {
        // Below the button: above it are the names of the stages.
        const Vec2 words{RectTransform::Of(lineUp)->WorldCenter().x, 62};
        GuideCtrl::Point(lineUp, GuideCtrl::HintOf(GuideCtrl::OpenLineUp), words);
    } else if (GuideCtrl::Target == &lineUp) {
        // Cleared only when it points at this button; a hint that stands at something else is left
        // alone.
        GuideCtrl::Target = nullptr;
    }
}

void DungeonsPanel::OnEvent(const UINotification& heard) {
    // A hidden panel redraws nothing; OnShow brings everything up to date when it opens again.
    if (!Shown()) return;
    if (heard.name == UINotifEnum::REFRESH_FORMAT_PANEL) PointAtLineUp();
    ShowTips();
    ShowChests();
    ShowEnergy();
}

void DungeonsPanel::SelectDifficulty(int type) {
    // A tap on the line already shown would otherwise reload the map and scroll it away from where
    // he is.
    if (type == curSelectType_) return;
    curSelectType_ = type;
    ShowMg();
    ShowFormationTips();
    PointAtLineUp();
}

void DungeonsPanel::ShowTechs() {
    auto& techs = SubViewOf<DungeonsTechView>(Owner(), "DungeonsTechView");
    // Set before the view is shown, so that a change made there redraws the red dot on the button
    // here.
    techs.changed = [this] { ShowTips(); };
    techs.Show();
}

void DungeonsPanel::ShowTips() {
    ShowFormationTips();
    ShowStoryBar(Get<KeyList>("MissionBtn"));
    ShowLimitGiftButton(Get<KeyList>("LimitGiftBtn"), LimitGifts::Kind::Pve);
    Get<SceneObject>("TowerBtn.redDot").SetActive(Reminders::NewBuilding());
    Get<SceneObject>("TechBtn.redDot").SetActive(Reminders::TechToLearn());
}

bool DungeonsPanel::HasLineUp() const {
    return !GetPlayerFormationDataByType(difficulties[curSelectType_].formation).empty();
}

void DungeonsPanel::ShowFormationTips() {
    Get<SceneObject>("FormatTipsObj").SetActive(!HasLineUp());
}

void DungeonsPanel::ShowMg(int chosen) {
    const auto& tables = ConfigManager::Instance();
    const auto stages = tables.GetMigongDataList();
    const auto* saved = player().GetFindOneEventData(difficulties[curSelectType_].progress);
    const int last = config::firstStage + static_cast<int>(stages.size()) - 1;
    // The normal line's progress is in the account, the hard line's in Extend of its own record.
    // With no record yet, the hard line starts at the first stage.
    pveMaxLevel_ = curSelectType_ == 0 ? player().PlayerBaseData.PveMaxLevel
                   : saved             ? saved->Extend
                                       : config::firstStage;
    // An account at 0 is lifted to the first stage, so that stage is unlocked for everybody and
    // the scroll index below can't become negative.
    pveMaxLevel_ = std::max(pveMaxLevel_, config::firstStage);
    stars_ = EModel::StarsIn(saved ? saved->EventStr : "", last);
    // One entry for each stage, whatever the record held: the cards, Passed and the details button
    // index stars_ without asking for its size.
    stars_.resize(stages.size());

    const bool hardOpen = player().PlayerBaseData.PveMaxLevel >= static_cast<int>(tables.GetConfiguration(2003)->Ids);
    Get<SceneObject>("DiffLockImg").SetActive(!hardOpen);
    for (int type = 0; type < 2; ++type) {
        const std::string tab = type == 0 ? "NormalBtn" : "DiffBtn";
        Get<SceneObject>(tab + ".on").SetActive(type == curSelectType_);
        Get<SceneObject>(tab + ".off").SetActive(type != curSelectType_);
    }

    Get<engine::RowList>("MapList").Show(stages.size(), [&](size_t i, KeyList& card) {
        const config::Migong& stage = *stages[i];
        const bool locked = stage.MiGongID > pveMaxLevel_;
        card.Get<Label>("name")->SetText(stage.Name);
        card.Get<Label>("number")->SetText(fmt::format("第{}关", i + 1));
        Image& picture = *card.Get<Image>("picture");
        picture.SetSprite(GetSprite("DungeonsIcon", stage.Icon));
        picture.grey = locked;
        card.Get<SceneObject>("lock")->SetActive(locked);
        card.Get<Button>("chest")->OnClick([] { StarChests::Claim(); });
        for (int star = 1; star <= 3; ++star)
            card.Get<SceneObject>(fmt::format("star{}", star))->SetActive(star <= stars_[i]);
    });
    // Needs the cards to be there, since it goes through the rows of the list just filled.
    ShowChests();
    // Goes to the stage asked for, or else to the furthest one. That one may lie past the list:
    // with ten stages and progress at an eleventh, the cap gives index 9.
    Get<ScrollViewEx>("MapList").Init([this](int index) { OnScrollChange(index); },
                                      std::min(chosen > 0 ? chosen : pveMaxLevel_, last) - config::firstStage);
}

void DungeonsPanel::ShowChests() {
    const auto& cards = Get<engine::RowList>("MapList");
    for (size_t i = 0; i < cards.Count(); ++i) {
        // On the hard line each chest is hidden, whatever is waiting on the normal one.
        const bool waits = curSelectType_ == 0 && StarChests::Wait(config::firstStage + static_cast<int>(i));
        cards.Row(i)->Get<SceneObject>("chest")->SetActive(waits);
    }
}

bool DungeonsPanel::Passed(const config::Migong& stage) const {
    // Being past a stage proves it won. The last stage, with NextLevel 0, has none after it to
    // reach, so there a star has to prove it.
    return stage.MiGongID < pveMaxLevel_ ||
           (stage.NextLevel == 0 && stars_[static_cast<size_t>(stage.MiGongID - config::firstStage)] > 0);
}

int DungeonsPanel::NeedLvl() const {
    return config::StageLevel(*migong_, curSelectType_ != 0);
}

void DungeonsPanel::OnScrollChange(int index) {
    const auto stages = ConfigManager::Instance().GetMigongDataList();
    // The entry points to the config row, so migong_ stays good after this list is gone.
    migong_ = stages[static_cast<size_t>(index)];
    Get<SceneObject>("LeftBtn").SetActive(index > 0);
    Get<SceneObject>("RightBtn").SetActive(index + 1 < static_cast<int>(stages.size()));
    // The furthest stage shows StyleObj1 until it is passed and StyleObj2 from then on, as the
    // earlier ones do. Stages beyond it show the locked tip.
    Get<SceneObject>("StyleObj1").SetActive(migong_->MiGongID == pveMaxLevel_ && !Passed(*migong_));
    Get<SceneObject>("StyleObj2").SetActive(Passed(*migong_));
    Get<SceneObject>("lockedTip").SetActive(migong_->MiGongID > pveMaxLevel_);
    Get<Label>("TitleTxt").SetText(migong_->Name);
    Get<Label>("story").SetText(migong_->LevelStory);
    const char* colour = player().PlayerBaseData.PlayerLevel < NeedLvl() ? "#FF0000" : "#00FF00";
    Get<Label>("LvlTxt").SetText(fmt::format("挑战等级：<color={}>{}</color>级", colour, NeedLvl()));
    ShowEnergy();
}

void DungeonsPanel::ShowEnergy() {
    for (const char* cost : {"energy1", "energy2", "energy3"})
        Get<Label>(cost).SetText(fmt::format("{}/{}", player().PlayerBaseData.Energy, migong_->Energy));
}

void DungeonsPanel::Fight() {
    // Room, stage, level and energy are asked in this order, and the first refusal ends it with
    // the panel still open. Energy comes last, so someone whose level is too low isn't stopped
    // over energy first.
    if (!HasRoomForEquipment()) return;
    if (!PrepareStage(migong_->MiGongID, curSelectType_)) return;
    if (player().PlayerBaseData.PlayerLevel < NeedLvl()) {
        Tell(!Passed(*migong_) ? fmt::format("需要达到{}等级", NeedLvl()) : "等级不足");
        return;
    }
    if (!HasEnergy(migong_->Energy)) return;
    Hide();
    // A story is told only before a stage of the normal line that he hasn't passed; a repeat or a
    // hard fight goes straight to battle.
    const bool isNew = curSelectType_ == 0 && !Passed(*migong_);
    const std::string story = isNew ? Stories::Before(*migong_) : "";
    if (story.empty())
        EnterBattle();
    else
        Notify(UINotifEnum::SHOW_JUQING_STEP, Story{story, EnterBattle});
}
