/*
 * Shows the state of a maze battle over its map and turns taps into orders, camera moves or opened
 * panels. Awake takes the battle pointer that the other methods read, so it has to come before
 * them, then fills the hero row and binds the buttons. Update copies resources, waves, gains and
 * heroes to the screen every frame, and techs, challenges and the building reminder every half
 * second. It ends by measuring which parts of the screen are covered, after the panels have been
 * switched on or off. The countdowns in Update use unscaled time, so neither the battle's speed
 * nor a pause changes how long they take.
 */
#include "screens/battle/hud/BattleMainUI.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/units/UnitC.h"
#include "battle/start/BattleChoice.h"
#include "client/core/Main.h"
#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/ui/UITextHelp.h"
#include "client/player/GuideCtrl.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Random.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/common/MenuUI.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/hud/AttackPointers.h"
#include "screens/battle/hud/BuildHUDUI.h"
#include "screens/battle/hud/ChallengeUI.h"
#include "screens/battle/hud/FirstLessons.h"
#include "screens/battle/hud/HeroSlot.h"
#include "screens/battle/hud/Price.h"
#include "screens/battle/hud/SkillInfoUI.h"
#include "screens/battle/hud/SkillUpUI.h"

using namespace engine;
using namespace RQFramework;
using maze::BattleTeam;

namespace {

constexpr float readingTips = 8;  // seconds, then the hint folds itself up

// Made when it is first needed, and kept.
template <class Panel>
Panel& PanelOf(const char* layout) {
    return MazeBattle::Instance().PanelOf<Panel>(layout);
}

}  // namespace

void BattleMainUI::Awake() {
    battle_ = &MazeBattle::Instance().Battle();

    auto& heroes = battle_->orders->heroes;
    // The row is built once here, and ShowHeroes later pairs row i with heroes[i]. The order and
    // number of the heroes must therefore stay as they are now, or a slot would show somebody
    // else.
    Get<engine::RowList>("heroes").Show(heroes.size(),
                                        [&](size_t i, KeyList& cell) { HeroSlot::Begin(heroes[i], cell); });
    Get<Label>("versionText").SetText(Main::kVersion);
    BindButtons();
    // A newcomer has enough to read.
    tipsOpen_ = GuideCtrl::Reached(GuideCtrl::AllDone);
    tipsFoldIn_ = readingTips;
    ShowTips();
    ShowTechs();
    Owner().Add<FirstLessons>();
    Owner().Add<AttackPointers>();
}

// Once a frame, for the signs of all areas.
void BattleMainUI::FindCovers() {
    constexpr float counters = 112;
    // Starts the list afresh with the strip of counters. Screen y grows upwards, so on a screen
    // 1080 high the strip reaches from 968 to 1080.
    covers_ = {{0, Screen::size.y - counters, Screen::size.x, counters}};
    const auto add = [&](const SceneObject& panel) {
        if (!panel.Active()) return;
        const RectTransform& place = *RectTransform::Of(panel);
        // Two opposite corners are converted instead of a corner and a size, so that whatever
        // scale lies on the panel is in the result. The hero row needs this, since ShowHeroes
        // shrinks its root.
        const Vec2 low = place.LocalToScreen({place.Area().x, place.Area().y});
        const Vec2 high = place.LocalToScreen({place.Area().Right(), place.Area().Top()});
        covers_.push_back({low.x, low.y, high.x - low.x, high.y - low.y});
    };
    for (const char* key : {"soldierTask", "waveBg", "techTabs", "nextTech", "btnTechOpen", "techScroll",
                            "FightTipsRoot", "btnFightTipsOpen", "btnWaringCheck", "lostCause"})
        add(Get<SceneObject>(key));
    const auto& chests = Get<engine::RowList>("pveChallengeItems");
    for (size_t i = 0; i < chests.Count(); ++i) add(chests.Row(i)->Owner());
    // Those at the edge; one over a castle gives way to its sign.
    const auto& warnings = Get<engine::RowList>("tipRootBound");
    for (size_t i = 0; i < warnings.Count(); ++i) {
        if (warnings.Row(i)->Get<SceneObject>("PointTo")->ActiveSelf()) add(warnings.Row(i)->Owner());
    }
    add(Get<SceneObject>("btnOpenHero"));
    if (const auto& heroes = Get<SceneObject>("heroes"); heroes.Active()) {
        add(heroes);
        constexpr float wayHome = 44;  // stands out over his picture
        // The rectangle just added is the last one, so back() is that of the heroes. This holds
        // because the row was found active above; for a hidden row add() appends nothing and
        // another panel's rectangle would grow.
        covers_.back().height += wayHome;
    }
}

void BattleMainUI::BindButtons() {
    MazeBattle& scene = MazeBattle::Instance();
    OnTap("btnSetting", [] { PanelOf<MenuUI>("MenuUI").Open(); });
    OnTap("btnHeroSkillInfo", [] { PanelOf<SkillInfoUI>("SkillInfoUI").ShowHeroes(); });
    OnTap("btnSoliderSkillInfo", [] { PanelOf<SkillInfoUI>("SkillInfoUI").ShowSoldiers(); });
    // Switches between 1 and 2. Any speed other than 1 goes back to 1.
    OnTap("btnSpeed", [&scene] { scene.SetPVEGameSpeed(scene.GetPVEGameSpeed() == 1 ? 2 : 1); });
    OnTap("btnPause", [&scene] { scene.SetPause(!scene.IsPause()); });
    OnTap("btnWaringCheck", [this] { GoToTrouble(); });
    // What he could do better is told at the end, and the way home is there.
    OnTap("btnGiveUp", [this] { battle_->PVEBattleResult(0); });
    const auto foldTips = [this] {
        tipsOpen_ = !tipsOpen_;
        // The time to read starts anew with each tap, so a hint unfolded by hand stays for the
        // full eight seconds too.
        tipsFoldIn_ = readingTips;
        ShowTips();
    };
    OnTap("FightTipsRoot", foldTips);
    OnTap("btnFightTipsOpen", foldTips);
    OnTap("btnOpenHero", [this] { soldiersFolded_ = !soldiersFolded_; });
    // Fills the list before it scrolls, for a new page or a list just unfolded. The regular
    // refresh in Update calls ShowTechs alone, or the list would jump to its top twice a second
    // while he reads.
    const auto showTechsAnew = [this] {
        ShowTechs();
        Get<ScrollView>("techScroll").ScrollToTop();
    };
    OnTap("btnTechOpen", [this, showTechsAnew] {
        techsOpen_ = !techsOpen_;
        showTechsAnew();
    });
    constexpr const char* tabs[] = {"togFight", "togRes", "togTech"};
    for (int page = 1; page <= 3; ++page) {
        Get<Toggle>(tabs[page - 1]).OnChange([this, page, showTechsAnew](bool on) {
            // The toggle that goes off reports a change as well, and the page that is already open
            // may be reported again. Neither may refill the list and scroll it back.
            if (!on || page == techPage_) return;
            techPage_ = page;
            showTechsAnew();
        });
    }
}

void BattleMainUI::Update() {
    // The countdown stands in the second half of the condition, so it runs only while the hint is
    // unfolded.
    if (tipsOpen_ && (tipsFoldIn_ -= World::Current().clock.UnscaledDeltaTime()) <= 0) {
        tipsOpen_ = false;
        ShowTips();
    }
    ShowResources();
    ShowWaves();
    ShowGains();
    ShowHeroes();
    // Amid quick taps and drags he would learn something blindly, and who has tapped a picture is about to tap the map.
    // What a ring offers takes longer to read.
    constexpr float nextTap = 0.7f, aiming = 2, reading = 15;
    // Any frame with a busy finger sets the rest back to zero. The time has to pass in one piece:
    // 0.5 seconds, a tap and another 0.5 seconds don't add up to the 0.7 that is asked for.
    restsFor_ = EventSystem::Current().Busy() ? 0 : restsFor_ + World::Current().clock.UnscaledDeltaTime();
    // An open ring is asked about first, so it sets the wait to 15 seconds even when a hero's
    // picture is selected as well.
    const float enough = Ring() ? reading : battle_->data.selectHeroHeadHeroId != 0 ? aiming : nextTap;
    if (restsFor_ > enough && !MazeBattle::Instance().Stopped()) OfferSkills();
    // The countdown begins at zero, so the first frame refreshes at once. What follows walks
    // through areas, units and techs, which need not happen every frame.
    if ((refreshIn_ -= World::Current().clock.UnscaledDeltaTime()) <= 0) {
        refreshIn_ = 0.5f;
        ShowTechs();
        ShowChallenges();
        RemindToBuild();
    }
    FindCovers();
}

// Newcomers forget the empty places while they chase castles. Once a battle is enough.
void BattleMainUI::RemindToBuild() {
    constexpr int plenty = 350, lastStageOfNewcomers = 30;
    if (toldToBuild_ || battle_->data.ore < plenty || MazeBattle::Instance().Stopped() ||
        player().PlayerBaseData.PveMaxLevel > lastStageOfNewcomers || !GuideCtrl::Reached(GuideCtrl::AllDone))
        return;
    // The flag is set by what the search finds. While he has no empty place on his own land it
    // stays false, and the next half second looks again.
    toldToBuild_ = std::ranges::any_of(battle_->areaCList, [](const auto& area) {
        return area->team == BattleTeam::BlueTeam &&
               std::ranges::any_of(area->emptyBuildList, &maze::EmptyBuildC::Empty);
    });
    if (toldToBuild_) Notify(UINotifEnum::OPEN_TIPS_PANEL, "矿石够了，点空地盖座塔");
}

void BattleMainUI::ShowResources() {
    const maze::MazeState& data = battle_->data;
    Get<Label>("mineral.value").SetText(fmt::format("{}/{}", data.ore, ConfigManager::Instance().FightBaseDic->Star));
    // The slider is set silently, since this is the battle's value and not a finger moving it. A
    // filling of 150 out of 600 gives 0.25.
    Get<Slider>("sliderMineral")
        .SetSilently(static_cast<float>(data.ore) / static_cast<float>(ConfigManager::Instance().FightBaseDic->Star));
    Get<Label>("gold.value").SetText(std::to_string(data.gold));
    const auto mine =
        std::ranges::count_if(battle_->areaCList, [](auto& area) { return area->team == BattleTeam::BlueTeam; });
    Get<Label>("goal").SetText(fmt::format("占领所有区域 {}/{}", mine, battle_->areaCList.size()));
    // No more are counted than his heroes can lead.
    const bool full =
        data.callNormalSoldierNum > 0 && data.callNormalSoldierNum >= battle_->orders->totalAllHeroSoldierNumMax;
    const maze::BuildOffers& builds = battle_->orders->builds;
    // Advice is given only when his heroes can lead no more soldiers. A new Factory is named
    // before raising one; if neither is possible the text stays without advice. Without the test
    // for more than zero above, a battle with no soldiers and no room for any would count as full.
    const char* const advice = !full                                       ? ""
                               : builds.MayBuild(maze::BuildType::Factory) ? "，造兵营能多带"
                               : builds.MayRaise(maze::BuildType::Factory) ? "，升级兵营能多带"
                                                                           : "";
    Get<Label>("lbSoliderSkillDesc").SetText(fmt::format("召唤士兵 {}{}", data.curSoldierTaskShortDesc, advice));
    Get<SceneObject>("soldierTask")
        .SetActive(!data.curSoldierTaskShortDesc.empty() && battle_->orders->skills.HasRoomForSoldierTask() &&
                   GuideCtrl::Reached(GuideCtrl::CallSoldier));

    const MazeBattle& scene = MazeBattle::Instance();
    Get<Label>("speedText").SetText(fmt::format("x{}", scene.GetPVEGameSpeed()));
    Get<SceneObject>("pauseObj").SetActive(scene.IsPause());
    Get<SceneObject>("noPauseObj").SetActive(!scene.IsPause());
    Get<SceneObject>("pausedSign").SetActive(scene.IsPause());
    Get<SceneObject>("btnWaringCheck").SetActive(!battle_->orders->beAttackList.empty());
    SceneObject& lostCause = Get<SceneObject>("lostCause");
    // Newcomers in their lessons don't get the offer to give up, and it goes away once the battle
    // is over.
    const bool lost = battle_->outcome.IsLostCause() && !battle_->isGameOver && GuideCtrl::Reached(GuideCtrl::AllDone);
    // It comes amid the fight, and a tap that was meant for the map gives nothing up.
    if (lost && !lostCause.ActiveSelf()) EventSystem::Current().LetLook();
    lostCause.SetActive(lost);
}

void BattleMainUI::ShowWaves() {
    using Shows = maze::Orders::Shows;
    const maze::Orders& orders = *battle_->orders;
    Get<SceneObject>("waveBg").SetActive(orders.shows != Shows::Nothing);
    // Rounded up, so the last 0.2 seconds still read as one and zero appears only when the time
    // has run out.
    const int seconds = static_cast<int>(std::ceil(orders.TotalLeftTime));
    Get<Label>("waveNum").SetText(orders.shows == Shows::Wave
                                      ? fmt::format("波次:{}/{}", orders.CurWave, orders.WaveMax)
                                      : "倒计时：" + UITextHelp::GetTimeShowFromSec(seconds));
}

// In the middle of the screen, for as long as it takes to look around.
void BattleMainUI::Warn(const battle::Happening& warning) {
    constexpr float lasts = 4;
    SceneObject& sign = Get<SceneObject>("FinalWaveWarning");
    Get<Label>("FinalWaveWarningTip").SetText(warning.text);
    sign.SetActive(true);
    // From a place of its own, or the next tap would cut it off.
    auto& horn = sign.GetOrAdd<AudioSource>();
    horn.SetVolume(static_cast<float>(SoundSystem::Instance().EffectVolume()) / 100);
    horn.Play(warning.icon);
    // Stops the timer of the warning before. If one came at second 0 and another at second 3, the
    // old timer would hide the second one at 4, after a single second.
    warned_.Stop();
    // The timer may outlast this view, so it holds a Ref and asks whether the view is still there
    // before it touches the sign.
    warned_ = Later(lasts, [self = Ref<BattleMainUI>(this)] {
        if (self) self->Get<SceneObject>("FinalWaveWarning").SetActive(false);
    });
}

// Who guards the lands beside his own; a tap tells more and leads there.
void BattleMainUI::ShowChallenges() {
    constexpr size_t most = 3;
    std::vector<std::pair<const maze::AreaC*, const config::Monster*>> next;
    for (const auto& area : battle_->areaCList) {
        // Ends the whole search once three lands are found. For a newcomer it ends at the first
        // area with nothing found, and Show then gets zero rows.
        if (next.size() == most || !GuideCtrl::Reached(GuideCtrl::AllDone)) break;
        if (area->team == BattleTeam::BlueTeam || !area->IsUnlock) continue;
        // The first living unit with an entry among the monsters stands for the whole guard. The
        // break keeps an area from being listed twice; an area without such a unit is left out.
        for (const maze::UnitC* unit : battle_->GetAllSpawnUnitsInCurArea(*area)) {
            const config::Monster* guard = ConfigManager::Instance().FightMonsterDict.Find(unit->UnitId);
            if (!guard || unit->Dead()) continue;
            next.emplace_back(area.get(), guard);
            break;
        }
    }
    // The level that he was told before he set out. Copies have none.
    const BattleChoice& choice = BattleChoice::Instance();
    const int level = choice.MigongDb ? config::StageLevel(*choice.MigongDb, choice.dungeonsType != 0) : 0;
    Get<engine::RowList>("pveChallengeItems").Show(next.size(), [&](size_t i, KeyList& row) {
        const auto& [area, guard] = next[i];
        row.Get<Image>("icon")->SetSprite(GetSprite("MonsterIcon", guard->Icon));
        row.Get<Label>("challengeLv")->SetText(level > 0 ? fmt::format("Lv.{}", level) : "");
        // The area's pointer is copied into the handler, because the list it comes from is gone
        // when this method returns, long before the tap.
        row.Owner().Get<Button>()->OnClick([this, area = area] { ShowChallenge(*area); });
    });
}

void BattleMainUI::ShowGains() {
    using battle::Happening;
    constexpr float lasts = 0.8f;
    // A warning's icon is the name of its sound, while a gain's icon is the beginning of a label's
    // key. Kinds other than these two are passed over here.
    for (const Happening& happening : MazeBattle::Instance().Happenings()) {
        if (happening.kind == Happening::Kind::Warning) Warn(happening);
        if (happening.kind != Happening::Kind::Gain) continue;
        Label& gain = Get<Label>(happening.icon + "Add");
        gain.SetText("+" + happening.text);
        // The old fade has to end before the label is made opaque. Otherwise two gains in quick
        // succession would leave two fades pulling at the same alpha, and the second text would
        // vanish too early.
        tween::KillAll(gain);
        gain.color.a = 1;
        // Unscaled, so the text fades in 0.8 seconds at double speed too.
        tween::Fade(gain, 0, lasts).SetEase(Ease::InQuad).SetUnscaled();
    }
}

void BattleMainUI::ShowHeroes() {
    const engine::RowList& list = Get<engine::RowList>("heroes");
    for (size_t i = 0; i < list.Count(); ++i) {
        list.Row(i)->Get<SceneObject>("kinds")->SetActive(!soldiersFolded_);
        HeroSlot::Show(battle_->orders->heroes[i], *list.Row(i));
    }
    // Many kinds of soldiers would be too long a row.
    const auto width = [&](const char* key) { return RectTransform::Of(Get<SceneObject>(key))->Size().x; };
    constexpr float folding = 102;
    // Shrinks the row to fit and never enlarges it. With a root 902 wide, 800 are left beside the
    // folding button: heroes 1000 wide get a scale of 0.8, while heroes 500 wide would get 1.6 and
    // stay at 1. The lower bound of 1 keeps an empty row from dividing by zero.
    const float scale = std::min(1.0f, (width("herosRoot") - folding) / std::max(width("heroes"), 1.0f));
    Get<SceneObject>("herosRoot").transform().SetLocalScale({scale, scale, 1});
    Get<Image>("btnOpenHero.icon").transform().SetLocalEuler({0, 0, soldiersFolded_ ? 180.0f : 0.0f});
}

// Fills a row for both the single next tech and the unfolded page. It is called again after each
// research and each refresh, so it sets every part anew, whatever the row showed before.
void BattleMainUI::FillTech(KeyList& row, const maze::FightTechEffectUtil::TechInfo& tech) {
    const config::Technology& next = *tech.row;
    row.Get<Label>("name")->SetText(fmt::format("{} {}", next.Name, next.Lv));
    row.Get<Label>("desc")->SetText(tech.isMax ? next.Desc + "（已满级）" : next.Desc);
    ShowPrice(*row.Get<Label>("ore"), next.Cost, battle_->data.ore);
    ShowPrice(*row.Get<Label>("gold"), next.Cost1, battle_->data.gold);
    // A price of zero is hidden along with its icon, and so are both prices at the last level.
    for (const char* key : {"oreIcon", "ore"}) row.Get<SceneObject>(key)->SetActive(!tech.isMax && next.Cost > 0);
    for (const char* key : {"goldIcon", "gold"}) row.Get<SceneObject>(key)->SetActive(!tech.isMax && next.Cost1 > 0);
    const bool payable = battle_->data.ore >= next.Cost && battle_->data.gold >= next.Cost1;
    // What he can't pay for is only faded; its button still takes the tap. A tech at its last
    // level isn't for sale and so stays bright.
    row.Get<Label>("name")->color.a = tech.isMax || payable ? 1 : 0.55f;
    // The Tid is copied, since the tech's data belongs to the caller's list and may be gone by the
    // time of the tap. A quick second tap on the same Tid goes through; one that lands on another
    // Tid is dropped.
    row.Owner().Get<Button>()->OnClick([this, id = next.Tid] {
        // After its last level another one lies under his finger. Quick taps still mean the one before.
        if (id != researched_ && EventSystem::Current().TapsAgain()) return;
        researched_ = id;
        battle_->techEffects->Research(id);
        // Shows the new level, price and next tech at once instead of up to half a second later.
        ShowTechs();
    });
}

// Folded it shows the one that comes next; unfolded a whole page.
void BattleMainUI::ShowTechs() {
    // As he set out: they don't come up behind the result of the battle that opens them.
    const bool open = battle_->home.PveMaxLevel >= ConfigManager::Instance().FightBaseDic->Lock;
    Get<SceneObject>("techsRoot").SetActive(open);
    if (!open) return;
    Get<SceneObject>("techTabs").SetActive(techsOpen_);
    Get<SceneObject>("techScroll").SetActive(techsOpen_);
    const maze::FightTechEffectUtil& techs = *battle_->techEffects;
    Get<Image>("btnTechOpen.icon").transform().SetLocalEuler({0, 0, techsOpen_ ? 180.0f : 0.0f});
    const auto next = techs.Next();
    // One row or none. The row is filled only when next.row exists, which FillTech relies on, as
    // it reads through that pointer.
    Get<engine::RowList>("techOne").Show(next.row && !techsOpen_ ? 1 : 0,
                                         [&](size_t, KeyList& row) { FillTech(row, next); });
    // While folded, the page isn't gathered at all. Its old rows stay in the hidden list until it
    // is unfolded, and ShowTechs runs again then.
    if (!techsOpen_) return;
    const auto page = techs.List(techPage_);
    Get<engine::RowList>("techScroll").Show(page.size(), [&](size_t i, KeyList& row) { FillTech(row, page[i]); });
}

void BattleMainUI::ShowTips() {
    const std::string& tips = battle_->pveMap->Tips;
    // A text of "0" counts as no hint, just like an empty one. In both cases the hint and the
    // button that unfolds it are hidden; otherwise exactly one of the two is shown.
    const bool any = !tips.empty() && tips != "0";
    Get<Label>("fightTips").SetText(tips);
    Get<SceneObject>("FightTipsRoot").SetActive(any && tipsOpen_);
    Get<SceneObject>("btnFightTipsOpen").SetActive(any && !tipsOpen_);
}

// A hero who rises may choose at once. Who put it off finds it on the hero's picture.
void BattleMainUI::OfferSkills() {
    // It would take whom he pulls out of his hand.
    if (battle_->orders->HeldHero() || MazeBattle::Instance().PanelOpen() || battle_->isGameOver) return;
    maze::SkillOffers& skills = battle_->orders->skills;
    if (skills.Waiting() || skills.soldiersMayChoose) PanelOf<SkillUpUI>("SkillUpUI").ShowNext();
}

void BattleMainUI::GoToTrouble() {
    const auto& areas = battle_->orders->beAttackList;
    if (areas.empty()) return;
    // His base goes first if it heads the list of those under attack. Otherwise one is picked at
    // random, so repeated taps can lead to different places.
    const maze::AreaC& area = areas.front() == battle_->BaseArea ? *areas.front() : *Random::Pick(areas);
    MazeBattle::Instance().Field().ComeTo(area.position);
}

void BattleMainUI::ShowRing(maze::EmptyBuildC& slot) {
    PanelOf<BuildHUDUI>("BuildHUDUI").ShowEmptyHUD(slot);
}

void BattleMainUI::ShowRing(maze::BuildC& build) {
    PanelOf<BuildHUDUI>("BuildHUDUI").ShowHUD(build);
}

BuildHUDUI* BattleMainUI::Ring() const {
    // Searched for anew with each call instead of kept. Update only asks whether there is one, to
    // choose how long to wait.
    return MazeBattle::Instance().Hud().GetInChildren<BuildHUDUI>();
}

void BattleMainUI::ShowChallenge(const maze::AreaC& area) {
    PanelOf<ChallengeUI>("ChallengeUI").Show(area);
}
