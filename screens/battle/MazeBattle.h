// The scene of a maze battle: keeps the rules going, at the speed the player chose and not while a panel is open, and
// leads out of the battle when it is over. FieldView shows the map, BattleMainUI the player's orders.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "battle/maze/field/MiGongManager.h"
#include "engine/scene/SceneObject.h"

class MazeBattle : public engine::Component {
public:
    // Builds the scene "MiGong" for the stage in TempDataSave.
    static void Build();
    // Only while the scene is there.
    static MazeBattle& Instance();
    static bool Exists();
    ~MazeBattle() override;

    maze::MiGongManager& Battle() const { return *battle_; }
    // The picture lies between two ticks of the rules: this far from the one before to the last one, 0 to 1.
    float SinceTick() const { return sinceTick_ / maze::MiGongManager::kTick; }
    // What happened since the last frame.
    const std::vector<battle::Happening>& Happenings() const { return happenings_; }

    // 1 or 2, kept for later battles.
    int GetPVEGameSpeed() const;
    void SetPVEGameSpeed(int speed);
    // The player's own pause.
    bool IsPause() const { return paused_; }
    void SetPause(bool pause);
    // A panel that is open stops the battle; several may be open.
    void OpenUIPanel(bool open);
    bool PanelOpen() const { return openPanels_ > 0; }
    bool Stopped() const { return paused_ || PanelOpen(); }

    // Back to the hub, and to the map of stages or wherever else he is led; or the same stage anew.
    void Leave(std::function<void()> then = {});
    void Restart();

    // What is told after this victory, once.
    std::string TakeStory() { return std::exchange(story_, {}); }

    engine::SceneObject& Hud() const { return *hud_; }

    void Update() override;
    void OnDestroy() override;

private:
    void Begin();
    void SetTimeScale() const;
    void End();
    void Depart(const std::string& scene);

    std::unique_ptr<maze::MiGongManager> battle_;
    std::vector<battle::Happening> happenings_;
    engine::Ref<engine::SceneObject> hud_;
    std::string story_;
    float sinceTick_ = 0;
    int speed_ = 1;
    int openPanels_ = 0;
    bool paused_ = false, ended_ = false;
};
