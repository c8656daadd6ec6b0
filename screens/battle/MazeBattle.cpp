/*
 * Runs a maze battle as a scene. Begin creates the battle from BattleChoice, then the field and
 * the HUD that show it; Update moves it on, collects what happened and watches for its end. End
 * then decides by stars and kind of stage whether the run is lost, asks for a copy's award or is
 * reported.
 */
#include "screens/battle/MazeBattle.h"

#include <stdexcept>

#include "battle/maze/field/WhyLost.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/start/BattleChoice.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Random.h"
#include "screens/battle/common/FailUI.h"
#include "screens/battle/common/WinUI.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/hud/BattleMainUI.h"

using namespace engine;
using namespace RQFramework;

MazeBattle::~MazeBattle() = default;

void MazeBattle::Build() {
    SceneObject::Create("MiGong").Add<MazeBattle>().Begin();
}

void MazeBattle::Begin() {
    // 1 << 30 is 1073741824, which still fits a signed int of 32 bits; one more shift would not.
    const auto seed = static_cast<uint32_t>(Random::Int(1, 1 << 30));
    battle_ = std::make_unique<maze::MiGongManager>(BattleChoice::Instance().maze, seed);
    // Set before Begin, so that it holds from the battle's first step.
    battle_->watched = true;
    // Thrown before the field and the HUD are made, as both would show a battle that hasn't begun.
    if (!battle_->Begin()) throw std::runtime_error("the battle can't begin");
    Show(SceneObject::Create("Field", &Owner()).Add<FieldView>(), battle_->pveMap->Mapaudio);
    if (SceneObject* hud = AddHud("BattleMainUI")) hud->Add<BattleMainUI>();
    UIModuleSystem::Instance().RegisterEvent(UINotifEnum::GET_COPY_AWARD, *this, [this](const UINotification& call) {
        PanelOf<WinUI>("WinUI").ShowCopyAward(Stars(), battle_->pveMap->Energy,
                                              call.Get<UINotifEnum::GET_COPY_AWARD>());
    });
}

FieldView& MazeBattle::Field() const {
    // The cast is unchecked and relies on Begin handing Show a FieldView.
    return static_cast<FieldView&>(BattleScene::Field());
}

BattleMainUI& MazeBattle::Orders() const {
    return *Hud().GetInChildren<BattleMainUI>();
}

void MazeBattle::Update() {
    // Whom he pulls stays: a panel hides where to.
    if (maze::HeroUnitC* const held = PanelOpen() ? battle_->orders->HeldHero() : nullptr) held->LetGo();
    Advance();
    // Taken after Advance, so the list holds this frame's events; it replaces the last one even
    // when empty.
    happenings_ = battle_->TakeHappenings();
    for (const battle::Happening& happening : happenings_) {
        if (happening.kind == battle::Happening::Kind::Tip) Notify(UINotifEnum::OPEN_TIPS_PANEL, happening.text);
    }
    // Comes last, so the tips of the final frame are still passed on.
    if (battle_->isGameOver) EndSoon();
}

std::string MazeBattle::AboutStars() const {
    return maze::AboutStars(*battle_);
}

void MazeBattle::ShowFail() const {
    auto& panel = PanelOf<FailUI>("FailUI");
    // The advice is set before the panel opens.
    panel.SetAdvice(maze::WhyLost(*battle_));
    panel.OpenAlone();
}

void MazeBattle::End() {
    // No star is a defeat, whatever the stage. With at least one, a stage found in DungeonDict
    // asks for its award and others go through Report.
    if (Stars() < 1)
        Lose();
    else if (ConfigManager::Instance().DungeonDict.Find(battle_->migongId))
        EModel::PlayerBaseHelper::OnGetCopyAwardAsync(battle_->migongId, false).Coroutine();
    else
        Report();
}
