// A scene's own music box: it plays a piece, lets it die away as slowly as it is asked to, and rings short sounds
// beside it. Its speakers are its own, but there is one piece of music at a time, and the mixer (Audio) leads from one
// to the next for it as for SoundSystem.
#pragma once

#include <string>

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Tween.h"

class MusicManager : public engine::Component {
public:
    // Played from its start on, unless it is empty.
    std::string defaultBGM;
    engine::Ref<engine::AudioSource> bgmSource;
    // Wears the source of the short sounds.
    engine::Ref<engine::SceneObject> sfxObj;

    static void Fields(auto&& field) {
        field("defaultBGM", &MusicManager::defaultBGM);
        field("bgmSource", &MusicManager::bgmSource);
        field("sfxObj", &MusicManager::sfxObj);
    }

    // None where no object wears one. While there is one, the object of a second destroys itself.
    static MusicManager* Instance();

    // Volumes are held to 0..1. Without a clip nothing happens.
    void PlayBGM(const std::string& clip, float volume, bool loop);
    void StopBGM(float fadeOutSeconds);
    // Also in a pause; it takes the place of a fade that still runs.
    void FadeBGM(float from, float to, float duration, bool stopAfter);
    // Once, beside the music.
    void PlayMusic(const std::string& clip);
    void SetBGMVolume(float volume);
    void SetSFXVolume(float volume);

    void Awake() override;
    void Start() override;

private:
    engine::Ref<engine::AudioSource> sfxSource_;
    engine::Tween fade_;
};
