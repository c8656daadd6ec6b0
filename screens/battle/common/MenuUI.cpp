/*
 * Lets the player set the volume of music and effects, leave the battle or restart it. Both sounds
 * run through the same code, driven by the table `sounds`, which names their widgets, their saved
 * setting and their methods in SoundSystem. A sound that is off has volume 0 there, while the
 * level to return to stays in the slider and in Preferences.
 */
#include "screens/battle/common/MenuUI.h"

#include <cmath>

#include "client/core/SoundSystem.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/Slider.h"
#include "screens/battle/StageRun.h"

using namespace engine;
using RQFramework::SoundSystem;

// While it is switched off its slider stays where it was.
struct MenuUI::Sound {
    const char *button, *crossed, *slider, *savedLevel;
    int (SoundSystem::*volume)() const;
    void (SoundSystem::*set)(int percent);

    void Set(float level) const { (SoundSystem::Instance().*set)(static_cast<int>(std::nearbyint(level * 100))); }
    void Keep(float level) const { Preferences::Current().SetFloat(savedLevel, level); }
};
const std::array<MenuUI::Sound, 2> MenuUI::sounds{{
    {"btnMusic", "noMusicTip", "MusicSlider", "music_vol", &SoundSystem::MusicVolume, &SoundSystem::SetMusicVolume},
    {"btnAudio", "noAudioTip", "SoundSlider", "effect_vol", &SoundSystem::EffectVolume, &SoundSystem::SetEffectVolume},
}};

void MenuUI::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    for (const Sound& sound : sounds) {
        // The reference outlives this call, as `sounds` is static.
        OnTap(sound.button, [this, &sound] { Switch(sound); });
        auto& slider = Get<Slider>(sound.slider);
        slider.OnChange([&sound](float level) { sound.Set(level); });
        // Dragging changes the volume at once, but the level is written down when the slider is
        // let go.
        slider.Owner().GetOrAdd<PressListener>().up.Set([&sound, &slider](PointerEvent&) {
            sound.Keep(slider.Value());
            SoundSystem::Instance().SaveVolumes();
        });
    }
    OnTap("btnExit", [] { BattleScene::Instance().Leave(ShowStages); });
    OnTap("btnRestart", [] { BattleScene::Instance().Restart(); });
}

void MenuUI::ShowSound(const Sound& sound, bool on) const {
    Get<SceneObject>(sound.crossed).SetActive(!on);
    Get<Slider>(sound.slider).SetInteractable(on);
}

void MenuUI::Switch(const Sound& sound) const {
    constexpr float silent = 0.001f, whenSilent = 0.8f;
    auto& slider = Get<Slider>(sound.slider);
    // The crossed picture shows while the sound is off, so if it is active this tap switches the
    // sound on.
    const bool on = Get<SceneObject>(sound.crossed).ActiveSelf();
    // With the slider at the bottom, switching on would be inaudible, so it jumps to 0.8.
    if (on && slider.Value() <= silent) slider.SetSilently(whenSilent);
    sound.Set(on ? slider.Value() : 0);
    // The slider's level is kept, not the 0 that may just have been set, so that OnEnable can find
    // it again.
    sound.Keep(slider.Value());
    SoundSystem::Instance().SaveVolumes();
    ShowSound(sound, on);
}

void MenuUI::OnEnable() {
    BattlePanel::OnEnable();
    Get<Label>("exitNote").SetText(BattleScene::Instance().PriceOfLeaving());
    Get<Label>("restartNote").SetText(BattleScene::Instance().PriceOfRestart());
    for (const Sound& sound : sounds) {
        const int percent = (SoundSystem::Instance().*sound.volume)();
        // A volume of 0 does not tell the level from before, so the slider then takes the kept
        // one.
        Get<Slider>(sound.slider)
            .SetSilently(percent > 0 ? static_cast<float>(percent) / 100
                                     : Preferences::Current().GetFloat(sound.savedLevel));
        ShowSound(sound, percent > 0);
    }
}

void MenuUI::OnDisable() {
    BattlePanel::OnDisable();
    SoundSystem::Instance().SaveVolumes();
}
