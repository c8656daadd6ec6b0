// The scene of a battle, whatever its rules are: keeps them going, at the speed the player chose and not while a panel
// is open, shows how it ended, and leads out of it. The battle's own scene says what a tick is and what its end means.
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "client/core/SubView.h"
#include "engine/scene/SceneObject.h"
#include "screens/battle/common/BattleField.h"

class BattleScene : public engine::Component {
public:
    // Only while the scene is there.
    static BattleScene& Instance();
    static bool Exists();

    // Said below the stars he won.
    virtual std::string AboutStars() const { return ""; }
    // Played over his victory; none for none.
    virtual std::string VictoryEffect() const { return ""; }

    // How many ticks there were, and how far the picture is from the one before to the last one, 0 to 1.
    int Ticks() const { return ticks_; }
    float SinceTick() const { return sinceTick_ / kTick; }

    // From 1 on, kept for later battles of this kind.
    int GetPVEGameSpeed() const;
    void SetPVEGameSpeed(int speed);
    // The player's own pause.
    bool IsPause() const { return paused_; }
    void SetPause(bool pause);
    // A panel that is open stops the battle; several may be open.
    void OpenUIPanel(bool open);
    bool PanelOpen() const { return openPanels_ > 0; }
    bool Stopped() const { return paused_ || PanelOpen(); }

    // Back to the hub, and to the map of stages or wherever else he is led; or the same stage anew. Of a battle that is
    // over he first sees how it ended: a victory counts, however quickly he wants to be gone.
    virtual void Leave(std::function<void()> then = {});
    virtual void Restart();
    // What both cost him, in a few words for their buttons; "" where they cost nothing.
    virtual std::string PriceOfLeaving() const;
    virtual std::string PriceOfRestart() const;
    // After a victory, where the battle leads straight on.
    virtual bool HasNextStage() const { return false; }
    virtual void GoToNextStage() {}

    // What is told after this victory, once.
    std::string TakeStory() { return std::exchange(story_, {}); }

    BattleField& Field() const { return *field_; }
    // The canvas over the map.
    engine::SceneObject& Hud() const { return *hud_; }
    // A panel over the battle: made when it is first needed, and kept.
    template <class Panel>
    Panel& PanelOf(const char* layout) const {
        return RQFramework::SubViewOf<Panel>(Hud(), layout);
    }

    void Awake() override;
    void OnDestroy() override;

protected:
    static constexpr float kTick = 1.0f / 30;  // seconds of the battle

    // What is on the screen, once the rules are there. The HUD's layout lies on the canvas; whoever calls adds its
    // view. Without a field of its own the battle shows its ground itself.
    void Show(BattleField& field, const std::string& music);
    void SetOut(const std::string& music);
    engine::SceneObject* AddHud(const std::string& layout);

    // Where his speed is kept.
    virtual const char* SavedSpeed() const { return "PVE_Speed"; }
    // How fast time passes while nothing stops it.
    virtual float Pace() const;
    void SetTimeScale() const;
    // Once a frame: as many ticks as are due.
    void Advance();
    virtual void Tick() = 0;
    // A moment later the end is shown.
    void EndSoon();
    virtual void End() = 0;
    virtual int Stars() const = 0;
    // It is told to the server, then to him.
    void Lose() const;
    virtual void ShowFail() const = 0;
    // The server pays for the stage of the choice, and what it paid is shown.
    void Report();
    void Depart(const std::string& scene);

private:
    // False when it isn't over, or he has been told.
    bool EndNow();

    engine::Ref<BattleField> field_;
    engine::Ref<engine::SceneObject> hud_;
    std::string story_;
    int ticks_ = 0;
    float sinceTick_ = 0;
    int speed_ = 1;
    int openPanels_ = 0;
    bool paused_ = false, ended_ = false, endTold_ = false;
};
