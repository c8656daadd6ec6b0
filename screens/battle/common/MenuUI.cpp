#include "screens/battle/common/MenuUI.h"

#include "client/core/SoundSystem.h"
#include "screens/battle/StageRun.h"

using namespace engine;
using RQFramework::SoundSystem;

void MenuUI::Awake() {
    SoundSystem& sound = SoundSystem::Instance();
    OnTap("closeBtn", [this] { Close(); });
    OnTap("btnMusic", [this, &sound] {
        sound.SetMusicVolume(sound.MusicVolume() > 0 ? 0 : music_);
        ShowTips();
    });
    OnTap("btnAudio", [this, &sound] {
        sound.SetEffectVolume(sound.EffectVolume() > 0 ? 0 : effects_);
        ShowTips();
    });
    OnTap("btnExit", [] { BattleScene::Instance().Leave(ShowStages); });
    OnTap("btnRestart", [] { BattleScene::Instance().Restart(); });
}

void MenuUI::ShowTips() const {
    const SoundSystem& sound = SoundSystem::Instance();
    Get<SceneObject>("noMusicTip").SetActive(sound.MusicVolume() == 0);
    Get<SceneObject>("noAudioTip").SetActive(sound.EffectVolume() == 0);
}

void MenuUI::OnEnable() {
    BattlePanel::OnEnable();
    constexpr int whenOff = 80;
    const SoundSystem& sound = SoundSystem::Instance();
    music_ = sound.MusicVolume() > 0 ? sound.MusicVolume() : whenOff;
    effects_ = sound.EffectVolume() > 0 ? sound.EffectVolume() : whenOff;
    ShowTips();
}

void MenuUI::OnDisable() {
    BattlePanel::OnDisable();
    SoundSystem::Instance().SaveVolumes();
}
