/*
 * Lets a component play named clips through the current Audio. voice_ is the number of the clip
 * last begun by Play, 0 for none, and Stop, Playing and SetVolume reach only that one.
 */
#include "engine/audio/AudioSource.h"

#include "engine/assets/Assets.h"

namespace engine {

void AudioSource::SetClip(std::string name) {
    if (name != clipName_) Stop();
    clipName_ = std::move(name);
}

void AudioSource::Play() {
    Stop();
    if (clipName_.empty() || !ActiveAndEnabled()) return;
    voice_ = Audio::Current().Start(Assets::Current().Sound(clipName_), volume_, loop);
}

void AudioSource::PlayOnce(std::string_view clip, float volume) {
    // The number isn't kept, so neither Stop nor a later SetVolume reaches this sound.
    if (ActiveAndEnabled()) Audio::Current().Start(Assets::Current().Sound(clip), volume_ * volume, false);
}

void AudioSource::Stop() {
    if (voice_) Audio::Current().Stop(std::exchange(voice_, 0));
}

bool AudioSource::Playing() const {
    return voice_ && Audio::Current().Playing(voice_);
}

void AudioSource::SetVolume(float volume) {
    volume_ = volume;
    if (voice_) Audio::Current().SetVolume(voice_, volume);
}

void AudioSource::OnEnable() {
    if (playOnEnable) Play();
}

}  // namespace engine
