/*
 * Drives one run of the card game as a battle scene: Begin creates the run and its views, Order
 * passes the player's orders on to it, and Update moves the fight along, tells what happened and
 * then shows the panel that is due. `changed_` links these steps: orders that succeed and the end
 * of a fight set it, and ShowPanel takes it back. A run without a stage row is practice, which
 * costs no energy and is not reported.
 */
#include "screens/cards/CardRun.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareCardRun.h"
#include "client/core/SceneSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/StageRun.h"
#include "screens/battle/common/WinUI.h"
#include "screens/cards/CardSounds.h"
#include "screens/cards/GamePanel.h"
#include "screens/cards/board/BoardView.h"
#include "screens/cards/panels/RunLostPanel.h"
#include "screens/cards/panels/RunPanel.h"

using namespace engine;
using namespace RQFramework;
using cards::GameManager;
using cards::GamePhase;
using cards::Happening;

namespace {

// Only asks whether the energy is enough for that many runs; nothing is deducted here.
bool CanPay(const config::Migong& stage, int runs) {
    const bool can = player().PlayerBaseData.Energy >= stage.Energy * runs;
    if (!can) Notify(UINotifEnum::OPEN_TIPS_PANEL, "体力不足!");
    return can;
}

}  // namespace

CardRun::~CardRun() = default;

void CardRun::Build() {
    SceneObject::Create(battleScene).Add<CardRun>().Begin();
}

void CardRun::Begin() {
    run_ = std::make_unique<GameManager>(SetupOfRun(static_cast<uint32_t>(Random::Int(1, 1 << 30))));
    run_->watched = true;
    SceneObject::Create("board", &Owner()).Add<BoardView>();
    PanelOf<GamePanel>("GamePanel").Open();
    Hud().Add<ClickSound>().sound = NameOf(CardSound::Button);
    SetOut("mainbgm");
}

bool CardRun::Order(const std::function<cards::Answer(cards::Orders&)>& order) {
    const cards::Answer answer = order(run_->orders);
    if (answer.told) Notify(UINotifEnum::OPEN_TIPS_PANEL, answer.refused);
    // The flag is only added to, so a refused order cannot wipe out the change made by an earlier
    // one in the same frame.
    changed_ = changed_ || answer;
    // A fight still at 0 seconds has just begun: Update then holds it back until the words on the
    // board are over.
    buildingsTell_ = buildingsTell_ || (Fights() && run_->fight->seconds == 0);
    return static_cast<bool>(answer);
}

// Nobody has to watch a battle that he knows he will win.
void CardRun::Hurry(bool hurries) {
    hurries_ = hurries;
    SetTimeScale();
}

float CardRun::Pace() const {
    constexpr float hurry = 12;
    return hurries_ ? hurry : static_cast<float>(GetPVEGameSpeed());
}

bool CardRun::PanelShown() const {
    return panel_ && panel_->Owner().ActiveSelf();
}

bool CardRun::LooksPastPanel() const {
    return PanelShown() && panel_->ShowsBoard();
}

bool CardRun::Fights() const {
    return run_->Phase() == GamePhase::Battle && !Over();
}

void CardRun::Tick() {
    if (!Fights()) return;
    run_->Tick();
    // Of all the ticks in a fight, only the one that ends it calls for a new look at the panels.
    changed_ = changed_ || !Fights();
}

void CardRun::Update() {
    if (Fights()) {
        if (!buildingsTell_) Advance();
    } else if (std::exchange(hurries_, false)) {
        // Happens once, on the first frame after a hurried fight, because the flag is read and
        // cleared together. Pace is then back at the chosen speed.
        SetTimeScale();
    }
    // Must come before the check below, which counts the happenings that Tell has just fetched.
    Tell();
    // Words that came just now are on the board from this frame on.
    buildingsTell_ = buildingsTell_ && Fights() &&
                     (std::ranges::count(happenings_, Happening::Kind::Text, &Happening::kind) > 0 ||
                      BoardView::Instance().Speaks());
    ShowPanel();
}

bool CardRun::Practises() {
    return !BattleChoice::Instance().MigongDb;
}

void CardRun::Leave(std::function<void()> then) {
    if (Practises()) return Depart("SampleScene");
    BattleScene::Leave(std::move(then));
}

void CardRun::End() {
    // Who has seen a run to its end needs no first hints any more.
    BattleChoice& told = BattleChoice::Instance();
    told.HasShownExpansionTips = told.IsFirstSell = told.IsZhuChengTips = told.IsMoveCardTips = true;
    if (!Practises()) return Report();
    // Practice is judged on the spot: any star means won, none means lost.
    if (Stars() > 0) return PanelOf<WinUI>("WinUI").ShowPractice(Stars());
    Lose();
}

void CardRun::ShowFail() const {
    PanelOf<RunLostPanel>("RunLostPanel").OpenAlone();
}

void CardRun::Restart() {
    if (Practises()) return BattleScene::Restart();
    // The server takes the energy when a run ends: for this one too, when it is given up.
    if (!CanPay(*BattleChoice::Instance().MigongDb, Over() ? 1 : 2)) return;
    if (Over()) return BattleScene::Restart();
    UpdateDungeonsServer(0, [] {
        // The answer may come when this scene is gone, so nothing is captured and the instance is
        // looked up anew. The base Restart is named outright, because this class's own would ask
        // for the energy again.
        if (Exists()) Instance().BattleScene::Restart();
    });
}

std::string CardRun::PriceOfLeaving() const {
    return Practises() ? "" : "不花体力，没有奖励";
}

std::string CardRun::PriceOfRestart() const {
    if (Practises()) return "";
    const int energy = BattleChoice::Instance().MigongDb->Energy;
    // These sums must stay the same as those that Restart demands.
    return Over() ? fmt::format("要有{}体力", energy) : fmt::format("算输一局，要有{}体力", 2 * energy);
}

bool CardRun::HasNextStage() const {
    return !Practises() && ConfigManager::Instance().MigongDict.Find(BattleChoice::Instance().MigongDb->NextLevel);
}

void CardRun::GoToNextStage() {
    // Call this only when HasNextStage says yes: practice has no stage row to read NextLevel from,
    // and the next stage must be in the table.
    const config::Migong& next = ConfigManager::Instance().MigongDict.At(BattleChoice::Instance().MigongDb->NextLevel);
    if (!CanPay(next, 1)) return;
    PrepareCardRun(next.MiGongID);
    BattleScene::Restart();
}

void CardRun::Tell() {
    happenings_ = run_->TakeHappenings();
    for (const Happening& happening : happenings_) {
        if (happening.kind == Happening::Kind::Tip) Notify(UINotifEnum::OPEN_TIPS_PANEL, happening.text);
        if (happening.kind != Happening::Kind::Year) continue;
        // How the battle went is told before anything else is asked.
        constexpr float moment = 1.1f;
        WaitFor(moment);
        EventSystem::Current().LetLook();
    }
}

void CardRun::ShowPanel() {
    // Who opened the menu meanwhile has that before him first.
    if (showsFor_ > 0 && (Stopped() || (showsFor_ -= World::Current().clock.UnscaledDeltaTime()) > 0)) return;
    if (!std::exchange(changed_, false)) return;
    const RunPanelKind* due = PanelDue(*run_);
    // One law may follow on another in the same panel, and land is chosen without one.
    const bool asksAnew = panelKind_ != due && (due || run_->Phase() == GamePhase::Expansion);
    if (asksAnew || run_->Phase() == GamePhase::Law) EventSystem::Current().LetLook();
    // Kinds are compared by address. Another kind closes the old panel before the new one opens;
    // the same kind keeps its panel, and ShowRun is called on it again.
    if (std::exchange(panelKind_, due) != due) {
        if (panel_) panel_->Close();
        panel_ = due ? &due->open(Hud()) : nullptr;
        if (panel_) panel_->Open();
    }
    if (panel_) return panel_->ShowRun();
    // Reached only when no panel is due, so a last panel is dealt with before the run ends.
    if (Over()) EndSoon();
}
