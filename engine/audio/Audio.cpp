/*
 * Plays sounds on SDL_mixer channels. Start adds an entry to voices_, Begin gives it a channel
 * once its clip has been read, and Step, which is handed to the world as frame work, retries the
 * waiting ones and drops the ended ones. The channel field is also the state: 0 and up is a mixer
 * channel, below that are the marks. voices_ stays in order of starting, which each search for the
 * oldest relies on.
 */
#include "engine/audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <span>

#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

// A sound that is cut off clicks, so it fades; until then its channel is taken.
constexpr int kFadeMilliseconds = 20, kMusicFadeMilliseconds = 500;
// Channels beyond kMostVoices, so that stopped sounds can fade while new ones start: 32 + 16 = 48
// in all.
constexpr int kMostFading = 16;

// In place of a channel: it isn't read yet, or the music before it still fades; it can't be played; it is the music.
constexpr int kWaiting = -1, kSilent = -2, kMusic = -3;

// Mix_AllocateChannels(-1) only asks for the count, and that count is returned when no channel
// fades.
int FadingChannel() {
    int channel = 0;
    while (channel < Mix_AllocateChannels(-1) && Mix_FadingChannel(channel) != MIX_FADING_OUT) ++channel;
    return channel;
}

// However much is heard at once, it never crackles: loud moments are pressed together before they reach the top.
void KeepBelowTheTop(int, void* mix, int size, void*) {
    // Samples up to 0.7 pass unchanged; what is above is squeezed into the remaining 0.3. A sample
    // of 1.0 is 0.3 over, tanh(1) is about 0.76, and it becomes about 0.93. The sign is put back
    // at the end.
    constexpr float kBendsFrom = 0.7f;
    const std::span samples(static_cast<float*>(mix), static_cast<size_t>(size) / sizeof(float));
    for (float& sample : samples) {
        const float over = std::abs(sample) - kBendsFrom;
        if (over <= 0) continue;
        sample = std::copysign(kBendsFrom + (1 - kBendsFrom) * std::tanh(over / (1 - kBendsFrom)), sample);
    }
}

}  // namespace

void Audio::OpenDevice() {
    // The static makes this run once, whether a clip or Current asks first.
    static const bool opened = [] {
        const auto open = [] { return Mix_OpenAudio(44100, AUDIO_F32SYS, 2, 1024) == 0; };
        if (!open()) {
            log::Info("no sound: {}", Mix_GetError());
            // The dummy driver takes the mix without playing it, so channels still run and voices
            // still end.
            SDL_AudioQuit();
            if (SDL_AudioInit("dummy") != 0 || !open()) log::Error("sounds can't be mixed: {}", Mix_GetError());
        }
        Mix_Init(MIX_INIT_OGG);
        Mix_RegisterEffect(MIX_CHANNEL_POST, KeepBelowTheTop, nullptr, nullptr);
        Mix_AllocateChannels(kMostVoices + kMostFading);
        return true;
    }();
    static_cast<void>(opened);
}

void Audio::Pause(bool paused) {
    // -1 means all channels. Paused ones still count as playing, so Step doesn't drop them.
    paused ? Mix_Pause(-1) : Mix_Resume(-1);
    paused ? Mix_PauseMusic() : Mix_ResumeMusic();
}

Audio& Audio::Current() {
    // Only weak: the lasting reference is the one in the frame work below, so this Audio ends when
    // the world lets go of that.
    static std::weak_ptr<Audio> current;
    if (const auto audio = current.lock()) return *audio;
    OpenDevice();
    const std::shared_ptr<Audio> audio(new Audio);
    current = audio;
    World::Current().AddFrameWork([audio] { audio->Step(); });
    return *audio;
}

Audio::~Audio() {
    for (const Sound& sound : voices_) {
        if (sound.channel >= 0) Mix_HaltChannel(sound.channel);
    }
    // Music that was stopped but still fades has no voice any more, so music_ is asked instead.
    if (music_) Mix_HaltMusic();
}

Audio::Voice Audio::Start(AudioClipPtr clip, float volume, bool loops) {
    if (!clip) return 0;
    // Ended voices go first, or they would count towards the limits below.
    Step();
    if (clip->IsMusic()) {
        const auto before = std::ranges::find_if(voices_, [](const Sound& sound) { return sound.clip->IsMusic(); });
        if (before != voices_.end()) Stop(before->voice);
    } else if (!loops) {
        // The first ones found are the oldest.
        const auto same = [&](const Sound& sound) { return !sound.loops && sound.clip == clip; };
        const auto oldest = std::find_if(voices_.begin(), voices_.end(), same);
        // With four of a clip in voices_, a fifth stops the first. Looping ones are neither
        // counted nor stopped here.
        if (std::count_if(voices_.begin(), voices_.end(), same) >= kMostOfOneClip) Stop(oldest->voice);
    }
    if (static_cast<int>(voices_.size()) >= kMostVoices) {
        const auto oldest = std::find_if(voices_.begin(), voices_.end(), [](const Sound& one) { return !one.loops; });
        // Loops don't give way: when all 32 places loop, nothing starts and the caller gets 0.
        if (oldest == voices_.end()) return 0;
        Stop(oldest->voice);
    }
    // Numbers only rise, so that of an ended voice never comes to mean a newer one.
    voices_.push_back({++last_, std::move(clip), volume, loops, kWaiting});
    Begin(voices_.back());
    return last_;
}

void Audio::Begin(Sound& sound) {
    // Music and Samples would block the game until the clip is read. The voice stays at kWaiting
    // and Step tries again.
    if (!sound.clip->Ready()) return;
    const int rounds = sound.loops ? -1 : 0;
    if (_Mix_Music* music = sound.clip->Music()) {
        // What was heard before still fades.
        if (Mix_PlayingMusic()) return;
        sound.channel = kMusic;
        // ApplyVolume goes by the channel, so the mark is set before it.
        ApplyVolume(sound);
        if (Mix_FadeInMusic(music, rounds, kMusicFadeMilliseconds) != 0) sound.channel = kSilent;
        music_ = sound.clip;
    } else if (Mix_Chunk* samples = sound.clip->Samples()) {
        const int channel = Mix_PlayChannel(-1, samples, rounds);
        // With no channel free, one that is fading out is cut short and reused.
        sound.channel = channel >= 0 ? channel : Mix_PlayChannel(FadingChannel(), samples, rounds);
        if (sound.channel < 0) sound.channel = kSilent;
    } else {
        sound.channel = kSilent;
    }
    // A channel keeps the volume last set on it, perhaps for another sound.
    ApplyVolume(sound);
}

bool Audio::Heard(const Sound& sound) {
    return sound.channel == kMusic ? Mix_PlayingMusic() : sound.channel >= 0 && Mix_Playing(sound.channel);
}

void Audio::ApplyVolume(const Sound& sound) const {
    // Volume 0.5 with a listener at 0.5 gives 0.25, which is 32 of the mixer's 128.
    const float share = std::clamp(sound.volume, 0.0f, 1.0f) * listenerVolume_;
    const int volume = static_cast<int>(std::lround(share * MIX_MAX_VOLUME));
    if (sound.channel == kMusic) Mix_VolumeMusic(volume);
    if (sound.channel >= 0) Mix_Volume(sound.channel, volume);
}

void Audio::Step() {
    for (Sound& sound : voices_) {
        if (sound.channel == kWaiting) Begin(sound);
    }
    // A waiting voice isn't heard either but must stay; silent ones go here.
    std::erase_if(voices_, [](const Sound& sound) { return sound.channel != kWaiting && !Heard(sound); });
    if (music_ && !Mix_PlayingMusic()) music_ = nullptr;
}

void Audio::Stop(Voice voice) {
    const auto sound =
        std::find_if(voices_.begin(), voices_.end(), [&](const Sound& one) { return one.voice == voice; });
    if (sound == voices_.end()) return;
    // One that is turned down to nothing doesn't fade.
    if (sound->channel >= 0 && Mix_FadeOutChannel(sound->channel, kFadeMilliseconds) == 0)
        Mix_HaltChannel(sound->channel);
    // music_ keeps the clip, as the mixer still reads from it during the fade.
    if (sound->channel == kMusic) Mix_FadeOutMusic(kMusicFadeMilliseconds);
    voices_.erase(sound);
}

bool Audio::Playing(Voice voice) const {
    return std::any_of(voices_.begin(), voices_.end(), [&](const Sound& sound) {
        // Waiting counts as playing, so whoever asks right after Start isn't told that it has
        // ended.
        return sound.voice == voice && (sound.channel == kWaiting || Heard(sound));
    });
}

void Audio::SetVolume(Voice voice, float volume) {
    for (Sound& sound : voices_) {
        if (sound.voice != voice) continue;
        sound.volume = volume;
        ApplyVolume(sound);
    }
}

void Audio::SetListenerVolume(float volume) {
    listenerVolume_ = std::clamp(volume, 0.0f, 1.0f);
    for (const Sound& sound : voices_) ApplyVolume(sound);
}

}  // namespace engine
