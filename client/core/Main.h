// What lasts from the start of the game to its end: the screens and the calls to them, sound, scenes, and the server
// that answers the player's requests.
#pragma once

#include <string>
#include <vector>

#include "client/core/SceneSystem.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleController.h"
#include "client/core/UIModuleSystem.h"
#include "engine/Engine.h"
#include "engine/scene/Component.h"
#include "framework/Entity.h"

namespace RQFramework {

class Main : public engine::Component {
public:
    static constexpr const char* kVersion = "1.0";

    // Builds the start scene and opens the first screens. All tables are loaded by then.
    static void Begin(engine::Engine& engine, std::vector<UIModule> screens, std::vector<GameScene> scenes);
    static Main& Instance();
    ~Main() override;

    // A new player's tutorial, and the story told before it.
    bool isOpenGuide = true;
    bool isOpenGuideAnim = true;

    UIModuleSystem events;
    UIModuleController screens;
    SoundSystem sound;
    SceneSystem scenes;

    // After login, or when a role was made: the hall, or the tutorial's first battle, once its maze is chosen.
    void EnterGame(bool tutorialBattle);

    // 60 pictures a second rather than 30, as the player chose; at once and for later runs.
    void SetHighFrameRate(bool high);
    bool HighFrameRate() const;
    void Quit() { engine_->Quit(); }

    void Update() override;

private:
    engine::Engine* engine_ = nullptr;
    EModel::Entity server_;
};

}  // namespace RQFramework
