/*
 * Turns frame time into ticks of a fixed length, holds them while a pause or a panel stops the
 * battle, and leads him from its end out of the scene. Speed, pause and open panels meet in
 * SetTimeScale, so whoever changes one of them while the battle runs calls it afterwards. The end
 * passes two flags: EndSoon sets the first, and EndNow the second when it calls End. Leave and
 * Restart ask EndNow before anything else, so that a battle that is over shows its result first.
 */
#include "screens/battle/common/BattleScene.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/start/BattleChoice.h"
#include "client/core/Later.h"
#include "client/core/SceneSystem.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleController.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Canvas.h"
#include "screens/battle/StageRun.h"
#include "screens/battle/common/WinUI.h"
#include "screens/guide/Stories.h"

using namespace engine;
using namespace RQFramework;

namespace {

// Nothing here clears it: Exists relies on the reference itself to notice that the scene is gone.
Ref<BattleScene> current;
// After a stall the battle goes on where it was rather than catch up with it all.
constexpr int mostTicksAFrame = 8;

}  // namespace

BattleScene& BattleScene::Instance() {
    return *current;
}

bool BattleScene::Exists() {
    return static_cast<bool>(current);
}

void BattleScene::Awake() {
    current = this;
    // A stored 0 or less would stop the battle for good, so it counts as 1.
    speed_ = std::max(Preferences::Current().GetInt(SavedSpeed(), 1), 1);
    hud_ = SceneObject::Create("UICanvas").Add<Canvas>().Owner();
    auto& events = UIModuleSystem::Instance();
    events.RegisterEvent(UINotifEnum::GET_MIGONG_AWARD, *this, [this](const UINotification& call) {
        PanelOf<WinUI>("WinUI").ShowMigongAward(Stars(), call.Get<UINotifEnum::GET_MIGONG_AWARD>());
    });
    events.RegisterEvent(UINotifEnum::MIGONG_FIGHT_FAIL, *this, [this](const UINotification&) {
        if (Stars() == 0) return Lose();
        // He won, but the server has not taken it: the story belongs to the victory that counts.
        story_.clear();
        PanelOf<WinUI>("WinUI").ShowUnsaved(Stars());
    });
}

void BattleScene::Show(BattleField& field, const std::string& music) {
    field_ = field;
    SetOut(music);
}

void BattleScene::SetOut(const std::string& music) {
    SoundSystem::Instance().Play(music, SoundLayer::BG);
    const UIView* loading = UIModuleController::Instance().Find("LoadingPanel");
    if (loading && loading->Shown()) {
        // Nobody shall miss the beginning.
        ++openPanels_;
        // Gives back the panel counted just above. Until then Stopped() is true and the clock
        // stands still.
        UIModuleSystem::Instance().RegisterEvent(UINotifEnum::CLOSE_LOADING_PANEL, *this,
                                                 [this](const UINotification&) { OpenUIPanel(false); });
    }
    SetTimeScale();
}

SceneObject* BattleScene::AddHud(const std::string& layout) {
    return Assets::Current().Instantiate(layout, hud_.Get());
}

// What is left of a tick stays for the next frame. At speed 1 a frame of 0.05 s makes one tick and
// leaves about 0.017 s, which SinceTick gives as 0.5.
void BattleScene::Advance() {
    sinceTick_ += World::Current().clock.DeltaTime();
    for (int ticks = 0; sinceTick_ >= kTick; ++ticks) {
        // A frame of 1 s would owe 30 ticks: 8 are made and the remaining 0.73 s are dropped.
        if (ticks == mostTicksAFrame) {
            sinceTick_ = 0;
            break;
        }
        sinceTick_ -= kTick;
        ++ticks_;
        Tick();
    }
}

void BattleScene::EndSoon() {
    if (std::exchange(ended_, true)) return;
    Later(0.5f, [self = Ref<BattleScene>(this)] {
        // The scene may be gone before the half second is over.
        if (self) self->EndNow();
    });
}

bool BattleScene::EndNow() {
    // endTold_ is touched only once ended_ is set, so asking too early doesn't use up the one End.
    // True comes back just once; the next press on leave or restart gets through.
    if (!ended_ || std::exchange(endTold_, true)) return false;
    End();
    return true;
}

void BattleScene::Lose() const {
    TellStageIsLost();
    ShowFail();
}

void BattleScene::Report() {
    const BattleChoice& data = BattleChoice::Instance();
    const config::Migong* stage = data.MigongDb;
    const bool firstTime = stage && data.dungeonsType == 0 && stage->MiGongID == player().PlayerBaseData.PveMaxLevel;
    // Chosen before the server is told, so that MIGONG_FIGHT_FAIL can still take it back. A stage
    // other than the one at PveMaxLevel, or none at all, brings no story.
    if (firstTime && Stars() > 0) story_ = Stories::After(*stage);
    UpdateDungeonsServer(Stars());
}

int BattleScene::GetPVEGameSpeed() const {
    return speed_;
}

void BattleScene::SetPVEGameSpeed(int speed) {
    speed_ = speed;
    Preferences::Current().SetInt(SavedSpeed(), speed);
    SetTimeScale();
}

void BattleScene::SetPause(bool pause) {
    paused_ = pause;
    SetTimeScale();
}

void BattleScene::OpenUIPanel(bool open) {
    // Panels are counted, so closing one of two keeps the battle stopped. A close without an open
    // stays at 0 rather than eat up the next open.
    openPanels_ = std::max(openPanels_ + (open ? 1 : -1), 0);
    SetTimeScale();
}

float BattleScene::Pace() const {
    const config::configuration* fast = ConfigManager::Instance().GetConfiguration(1113);
    // Only speed 2 is looked up in the configuration, and is plain 2 where the entry is missing; 1
    // or 3 are taken as they are.
    return speed_ != 2 ? static_cast<float>(speed_) : fast ? fast->Ids : 2;
}

void BattleScene::SetTimeScale() const {
    World::Current().clock.SetTimeScale(Stopped() ? 0 : Pace());
}

void BattleScene::Depart(const std::string& scene) {
    // Whoever shows something beside a battle hears whether there is another one.
    Notify(scene == battleScene ? UINotifEnum::CLOSE_GAME_SMALL : UINotifEnum::OPEN_GAME_SMALL);
    // A battle that called SetOut without Show has no field here.
    if (field_) field_->KeepSize();
    // The clock belongs to the world and not to this scene: left from a pause, it would stay at 0.
    World::Current().clock.SetTimeScale(1);
    SceneSystem::Instance().CurrentSceneName = scene;
    Notify(UINotifEnum::OPEN_LOADING_PANEL);
}

void BattleScene::Leave(std::function<void()> then) {
    if (EndNow()) return;
    // Reached while the battle still runs, or when its end has been shown already.
    TellStageIsLost();
    Depart("GameHall");
    Notify(UINotifEnum::OPEN_MAIN_PANEL);
    Notify(UINotifEnum::OPEN_EFFECT_PANEL);
    if (then) then();
    // A lost card run teaches him, too.
    player().ShowPlayerLevelUPByAward();
}

void BattleScene::Restart() {
    if (EndNow()) return;
    // The battle is handed over as a parameter because a coroutine keeps its parameters, while
    // captures would die with this lambda at the first wait. It is checked again after paying, as
    // the scene may have gone meanwhile.
    StartRoutine([](Ref<BattleScene> battle) -> Routine {
        if (co_await PayForStage() && battle) battle->Depart(battleScene);
    }(this));
}

std::string BattleScene::PriceOfLeaving() const {
    return IsEvent() ? "次数不退，没有奖励" : "";
}

std::string BattleScene::PriceOfRestart() const {
    if (!IsEvent()) return "";
    const int left = EventTriesLeft(BattleChoice::Instance().maze.migongId);
    if (left < 1) return "今天挑战次数已用尽";
    // With 3 tries left the button says that one more is spent and 2 remain; while the battle
    // runs, also that it counts as lost.
    return fmt::format("{}再花1次，剩{}次", ended_ ? "" : "算输一局，", left - 1);
}

void BattleScene::OnDestroy() {
    World::Current().clock.SetTimeScale(1);
}
