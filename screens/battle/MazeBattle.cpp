#include "screens/battle/MazeBattle.h"

#include <algorithm>
#include <random>

#include "battle/start/TempDataSave.h"
#include "client/core/Later.h"
#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/base/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Canvas.h"
#include "screens/battle/StageRun.h"
#include "screens/battle/field/FieldCamera.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/hud/BattleMainUI.h"
#include "screens/guide/Stories.h"

using namespace engine;
using namespace RQFramework;

namespace {

Ref<MazeBattle> current;
constexpr const char* savedSpeed = "PVE_Speed";
// After a stall the battle goes on where it was rather than catch up with it all.
constexpr int mostTicksAFrame = 8;

}  // namespace

MazeBattle& MazeBattle::Instance() {
    return *current;
}

bool MazeBattle::Exists() {
    return static_cast<bool>(current);
}

MazeBattle::~MazeBattle() = default;

void MazeBattle::Build() {
    SceneObject& scene = SceneObject::Create(battleScene);
    MazeBattle& battle = scene.Add<MazeBattle>();
    current = &battle;
    battle.Begin();
}

void MazeBattle::Begin() {
    battle_ = std::make_unique<maze::MiGongManager>(TempDataSave::Instance().maze,
                                                    static_cast<uint32_t>(Random::Int(1, 1 << 30)));
    battle_->watched = true;
    if (!battle_->Begin()) throw std::runtime_error("the battle can't begin");
    speed_ = Preferences::Current().GetInt(savedSpeed, 1);

    Canvas& canvas = SceneObject::Create("UICanvas").Add<Canvas>();
    hud_ = &canvas.Owner();
    SceneObject::Create("Field", &Owner()).Add<FieldView>();
    if (SceneObject* hud = Assets::Current().Instantiate("BattleMainUI", &canvas.Owner())) hud->Add<BattleMainUI>();

    SoundSystem::Instance().Play(battle_->pveMap->Mapaudio, SoundLayer::BG);
    SetTimeScale();
}

void MazeBattle::Update() {
    happenings_.clear();
    sinceTick_ += World::Current().clock.DeltaTime();
    for (int ticks = 0; sinceTick_ >= maze::MiGongManager::kTick; ++ticks) {
        if (ticks == mostTicksAFrame) {
            sinceTick_ = 0;
            break;
        }
        sinceTick_ -= maze::MiGongManager::kTick;
        battle_->Tick();
    }
    happenings_ = battle_->TakeHappenings();
    for (const battle::Happening& happening : happenings_) {
        if (happening.kind == battle::Happening::Kind::Tip) Notify(UINotifEnum::OPEN_TIPS_PANEL, happening.text);
    }
    if (battle_->isGameOver && !ended_) {
        ended_ = true;
        Later(0.5f, [self = Ref<MazeBattle>(this)] {
            if (self) self->End();
        });
    }
}

void MazeBattle::End() {
    BattleMainUI& hud = *hud_->GetInChildren<BattleMainUI>();
    if (battle_->stars < 1) {
        hud.ShowFail();
        return;
    }
    // The server pays, and what it paid is shown.
    TempDataSave& data = TempDataSave::Instance();
    if (ConfigManager::Instance().DungeonDict.Find(battle_->migongId)) {
        EModel::PlayerBaseHelper::OnGetCopyAwardAsync(battle_->migongId, false).Coroutine();
        return;
    }
    data.MigongDb = ConfigManager::Instance().GetMigongDataById(battle_->migongId);
    const bool firstTime = data.dungeonsType == 0 && battle_->migongId == player().PlayerBaseData.PveMaxLevel;
    if (firstTime && data.MigongDb) story_ = Stories::After(*data.MigongDb);
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    data.kingType = cards ? cards->CurKingType : 1;
    UpdateDungeonsServer(battle_->stars);
}

int MazeBattle::GetPVEGameSpeed() const {
    return speed_;
}

void MazeBattle::SetPVEGameSpeed(int speed) {
    speed_ = speed;
    Preferences::Current().SetInt(savedSpeed, speed);
    SetTimeScale();
}

void MazeBattle::SetPause(bool pause) {
    paused_ = pause;
    SetTimeScale();
}

void MazeBattle::OpenUIPanel(bool open) {
    openPanels_ = std::max(openPanels_ + (open ? 1 : -1), 0);
    SetTimeScale();
}

void MazeBattle::SetTimeScale() const {
    const config::configuration* fast = ConfigManager::Instance().GetConfiguration(1113);
    const float speed = speed_ != 2 ? static_cast<float>(speed_) : fast ? fast->Ids : 2;
    World::Current().clock.SetTimeScale(Stopped() ? 0 : speed);
}

void MazeBattle::Depart(const std::string& scene) {
    World::Current().FindComponent<FieldCamera>()->KeepSize();
    World::Current().clock.SetTimeScale(1);
    SceneSystem::Instance().CurrentSceneName = scene;
    Notify(UINotifEnum::OPEN_LOADING_PANEL);
}

void MazeBattle::Leave(std::function<void()> then) {
    Depart("GameHall");
    Notify(UINotifEnum::OPEN_MAIN_PANEL);
    Notify(UINotifEnum::OPEN_EFFECT_PANEL);
    if (then) then();
}

void MazeBattle::Restart() {
    StartRoutine([](Ref<MazeBattle> battle) -> Routine {
        if (co_await PayForStage() && battle) battle->Depart(battleScene);
    }(this));
}

void MazeBattle::OnDestroy() {
    World::Current().clock.SetTimeScale(1);
}
