// Something that can be heard: the music of a scene, a hero's battle cry. It plays one clip at a time, and any number
// of short ones beside it.
#pragma once

#include <string>
#include <string_view>

#include "engine/audio/Audio.h"
#include "engine/scene/Component.h"

namespace engine {

class AudioSource : public Component {
public:
    bool loop = false;
    // Plays whenever it is switched on.
    bool playOnEnable = false;

    static void Fields(auto&& field) {
        field("clip", &AudioSource::clipName_);
        field("loop", &AudioSource::loop);
        field("volume", &AudioSource::volume_);
        field("playOnEnable", &AudioSource::playOnEnable);
    }

    // By the sound's name; an unknown one is silent.
    void SetClip(std::string name);
    const std::string& Clip() const { return clipName_; }

    // From the start; a disabled source keeps still.
    void Play();
    void Play(std::string clip) {
        SetClip(std::move(clip));
        Play();
    }
    // Beside all else, and on to its end even when this source is switched off.
    void PlayOnce(std::string_view clip, float volume = 1);
    void Stop();
    bool Playing() const;

    // 0 to 1, heard at once.
    void SetVolume(float volume);
    float Volume() const { return volume_; }

    void OnEnable() override;
    void OnDisable() override { Stop(); }

private:
    std::string clipName_;
    float volume_ = 1;
    Audio::Voice voice_ = 0;
};

}  // namespace engine
