// Mixes all that is heard. However many coins ring at once, only a few of them are played. There is one piece of music
// at a time: the next one fades in when it has faded out.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/audio/AudioClip.h"

namespace engine {

class Audio {
public:
    // A sound that was started; 0 is none. Ended ones may still be asked about.
    using Voice = int64_t;

    // That of the current world; with the world all sounds end.
    static Audio& Current();
    ~Audio();

    Voice Start(AudioClipPtr clip, float volume, bool loops);
    void Stop(Voice voice);
    bool Playing(Voice voice) const;
    void SetVolume(Voice voice, float volume);

    // Multiplies all, 0 to 1.
    void SetListenerVolume(float volume);
    float ListenerVolume() const { return listenerVolume_; }

    int PlayingCount() const { return static_cast<int>(voices_.size()); }

    // Once; without a sound device all goes on in silence.
    static void OpenDevice();

    // Everything stands still until it goes on from there.
    static void Pause(bool paused);

    static constexpr int kMostVoices = 32;
    static constexpr int kMostOfOneClip = 4;

private:
    struct Sound {
        Voice voice;
        AudioClipPtr clip;
        float volume;
        bool loops;
        int channel;  // or one of the marks in Audio.cpp
    };
    Audio() = default;
    void Step();
    void Begin(Sound& sound);
    static bool Heard(const Sound& sound);
    void ApplyVolume(const Sound& sound) const;

    std::vector<Sound> voices_;
    AudioClipPtr music_;  // kept until it has faded
    Voice last_ = 0;
    float listenerVolume_ = 1;
};

}  // namespace engine
