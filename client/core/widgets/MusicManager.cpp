#include "client/core/widgets/MusicManager.h"

#include <algorithm>

using namespace engine;

namespace {
Ref<MusicManager> current;
}  // namespace

MusicManager* MusicManager::Instance() {
    return current.Get();
}

void MusicManager::Awake() {
    if (current) return Owner().Destroy();
    current = this;
    if (sfxObj) sfxSource_ = sfxObj->Get<AudioSource>();
}

void MusicManager::Start() {
    // A second one lives to the end of the frame, long enough to cut off the first one's music.
    if (Instance() != this) return;
    bgmSource->playOnEnable = false;
    bgmSource->loop = true;
    PlayBGM(defaultBGM, 0.7f, true);
}

void MusicManager::PlayBGM(const std::string& clip, float volume, bool loop) {
    if (clip.empty()) return;
    fade_.Kill();
    bgmSource->loop = loop;
    // Before the new volume, which the old piece shall not take on while it fades.
    bgmSource->Stop();
    SetBGMVolume(volume);
    bgmSource->Play(clip);
}

void MusicManager::StopBGM(float fadeOutSeconds) {
    const float volume = bgmSource->Volume();
    FadeBGM(volume, fadeOutSeconds > 0 ? 0 : volume, fadeOutSeconds, true);
}

void MusicManager::FadeBGM(float from, float to, float duration, bool stopAfter) {
    fade_.Kill();
    const auto turn = [this](float volume) { SetBGMVolume(volume); };
    fade_ = tween::Value<float>(from, to, duration, turn, this).SetEase(Ease::Linear).SetUnscaled();
    if (stopAfter) fade_.OnComplete([this] { bgmSource->SetClip(""); });
    if (duration <= 0) fade_.Complete();
}

void MusicManager::PlayMusic(const std::string& clip) {
    if (!clip.empty()) sfxSource_->PlayOnce(clip);
}

void MusicManager::SetBGMVolume(float volume) {
    bgmSource->SetVolume(std::clamp(volume, 0.0f, 1.0f));
}

void MusicManager::SetSFXVolume(float volume) {
    sfxSource_->SetVolume(std::clamp(volume, 0.0f, 1.0f));
}
