/*
 * Plays clips through Audio and checks which voices live, how many there are and how loud the mix
 * gets. The fixture writes its own silent WAV files, so lengths are known, while some tests use
 * the game's sounds. SDL_mixer works on a thread of its own in real time, so the tests sleep and
 * poll with a time limit where they wait for sound, and step the World where Audio needs frames.
 * Several checks ask SDL_mixer directly, to see past what Audio itself says.
 */
#include <SDL_mixer.h>
#include <gmock/gmock.h>

#include <atomic>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <span>
#include <thread>

#include "engine/assets/Assets.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "tests/TempFolder.h"

using namespace engine;

namespace {

class AudioTest : public testing::Test {
protected:
    // SDL's dummy driver takes sound at the usual pace and needs no device. It must be chosen
    // before the sound device is opened.
    AudioTest() { setenv("SDL_AUDIODRIVER", "dummy", 1); }

    AudioClipPtr Silence(float seconds) {
        const std::string path = folder.path / "silence.wav";
        // Two bytes for each sample of 16-bit mono: 0.05 seconds are 2205 samples or 4410 bytes.
        const auto bytes = static_cast<uint32_t>(seconds * 44100) * 2;
        std::ofstream file(path, std::ios::binary);
        // Writes the low bytes of the value as they lie in memory, which is right for WAV on a
        // little-endian machine.
        const auto number = [&](uint32_t value, int size) { file.write(reinterpret_cast<char*>(&value), size); };
        file << "RIFF";
        // The size leaves out the first 8 of the 44 bytes of header, hence 36.
        number(36 + bytes, 4);
        file << "WAVEfmt ";
        for (const auto& [value, size] :
             {std::pair{16u, 4}, {1u, 2}, {1u, 2}, {44100u, 4}, {88200u, 4}, {2u, 2}, {16u, 2}}) {
            number(value, size);
        }
        file << "data";
        number(bytes, 4);
        file << std::string(bytes, '\0');
        file.close();
        // Each clip is written to the same path, so it has to be decoded here, before the next
        // call overwrites the file.
        return Decoded(path);
    }
    AudioClipPtr Decoded(const std::string& path) {
        auto clip = std::make_shared<AudioClip>(path);
        clip->Samples();
        return clip;
    }
    bool EndsWithin(Audio::Voice voice, double seconds) {
        // Polls every 10 milliseconds, so seconds are real time and not time of the World.
        for (int i = 0; i < seconds * 100; ++i) {
            if (!Audio::Current().Playing(voice)) return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return false;
    }
    const TempFolder folder;
    World world;
};

}  // namespace

TEST_F(AudioTest, PlaysToItsEndOrInLoops) {
    Audio& audio = Audio::Current();
    const auto clip = Silence(0.05f);
    const auto once = audio.Start(clip, 1, false);
    const auto loop = audio.Start(clip, 1, true);
    EXPECT_TRUE(audio.Playing(once));
    EXPECT_TRUE(EndsWithin(once, 5));
    EXPECT_TRUE(audio.Playing(loop));
    audio.Stop(loop);
    EXPECT_FALSE(audio.Playing(loop));
}

TEST_F(AudioTest, RainOfCoinsStaysAFewSounds) {
    Audio& audio = Audio::Current();
    const auto coin = Silence(5), music = Silence(5);
    // Made beforehand: on a busy machine that takes longer than one of them lasts.
    std::vector<AudioClipPtr> others;
    for (int i = 0; i < 40; ++i) others.push_back(Silence(2));
    const auto loop = audio.Start(music, 1, true);
    Audio::Voice last = 0;
    for (int i = 0; i < 500; ++i) last = audio.Start(coin, 1, false);
    // The coins are held to their limit, and the 1 is the looped music. The last coin plays, so
    // the newest sound gets in at the cost of an earlier one.
    EXPECT_EQ(audio.PlayingCount(), Audio::kMostOfOneClip + 1);
    EXPECT_TRUE(audio.Playing(last));
    for (const AudioClipPtr& other : others) audio.Start(other, 1, false);
    // Many different clips run into the total limit instead, and the loop must not be what gives
    // way.
    EXPECT_EQ(audio.PlayingCount(), Audio::kMostVoices);
    EXPECT_TRUE(audio.Playing(loop));
}

// However quickly scenes change: the last one's music is heard, and nothing else.
TEST_F(AudioTest, LastMusicAskedForIsTheOneThatStays) {
    Assets assets(Assets::Pictures::Leave);
    Audio& audio = Audio::Current();
    // Game time and real time go on together, as the music fades and ends on the mixer's side
    // while Audio is driven by steps.
    const auto goOn = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            world.Step(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    };
    const std::vector<const char*> tunes{"xuzhang_bj_A", "xuzhang_bj_B", "mainbgm"};
    for (const char* tune : tunes) assets.Sound(tune)->Music();  // is there now
    struct Case {
        std::vector<size_t> asked;
        int framesBetween;
        float volume;
    };
    // Scenes that change within one frame, scenes 20 frames apart with the volume at 0, and scenes
    // one frame apart. Each list ends with a tune asked for before, so it may still be on its way
    // out when it is wanted again.
    for (const Case& scenes : {Case{{0, 1, 0}, 0, 1}, {{0, 1, 0}, 20, 0}, {{1, 2, 0, 1}, 1, 1}}) {
        Audio::Voice last = 0;
        for (const size_t tune : scenes.asked) {
            last = audio.Start(assets.Sound(tunes[tune]), scenes.volume, true);
            goOn(scenes.framesBetween);
        }
        // The tune that plays must survive this, though the test holds no pointer to it.
        assets.ReleaseUnused();
        const double wanted = Mix_MusicDuration(assets.Sound(tunes[scenes.asked.back()])->Music());
        // The tune is told by its length, as Mix_MusicDuration(nullptr) gives that of the current
        // music. This needs tunes whose lengths differ by at least 0.01 seconds.
        const auto isHeard = [&] {
            return Mix_PlayingMusic() && Mix_FadingMusic() == MIX_NO_FADING &&
                   std::abs(Mix_MusicDuration(nullptr) - wanted) < 0.01;
        };
        for (int i = 0; i < 500 && !isHeard(); ++i) goOn(1);
        EXPECT_TRUE(isHeard());
        EXPECT_TRUE(audio.Playing(last));
        EXPECT_EQ(audio.PlayingCount(), 1);
    }
}

TEST_F(AudioTest, WhatCannotBePlayedIsSilent) {
    log::ShowOnConsole(false);
    // A missing file may be started and is no longer playing after a step, whereas a null clip
    // gets voice 0 at once.
    const auto voice = Audio::Current().Start(Decoded("/nowhere/missing.ogg"), 1, true);
    EXPECT_EQ(Audio::Current().Start(nullptr, 1, false), 0);
    world.Step(0.1);
    log::ShowOnConsole(true);
    EXPECT_FALSE(Audio::Current().Playing(voice));
    EXPECT_EQ(Audio::Current().PlayingCount(), 0);
}

TEST_F(AudioTest, TakesOfASoundComeInTurn) {
    Assets assets(Assets::Pictures::Leave);
    const auto blow = assets.Sound("sword");
    // Each call of Samples() moves on to the next take, those inside the checks too. The fourth
    // call gives the first take again, so the round has three; with two, the fourth would be the
    // second.
    const Mix_Chunk *first = blow->Samples(), *second = blow->Samples();
    EXPECT_NE(first, second);
    EXPECT_NE(blow->Samples(), second);
    EXPECT_EQ(blow->Samples(), first);
}

// A hammer that was turned down to nothing mustn't go round for ever.
TEST_F(AudioTest, SilencedLoopEndsToo) {
    Audio& audio = Audio::Current();
    const auto hammer = audio.Start(Silence(0.05f), 0, true);
    // Mix_Playing(-1) counts the busy channels, so a loop at volume 0 still holds one until it is
    // stopped.
    EXPECT_EQ(Mix_Playing(-1), 1);
    audio.Stop(hammer);
    EXPECT_EQ(Mix_Playing(-1), 0);
}

// Many loud sounds at once are loud, and no crackle.
TEST_F(AudioTest, NothingIsLouderThanTheDeviceCanPlay) {
    Assets assets(Assets::Pictures::Leave);
    Audio& audio = Audio::Current();
    // The callback below is a plain function pointer and can't capture, so this is static; it is
    // atomic because the mixer's thread writes it.
    static std::atomic<float> loudest;
    loudest = 0;
    std::vector<AudioClipPtr> sounds;
    for (const char* name : {"explosion", "thunder", "win", "fire", "collapse", "levelup"}) {
        sounds.push_back(assets.Sound(name));
        sounds.back()->Samples();  // is there now
    }
    Mix_SetPostMix(
        [](void*, uint8_t* mix, int size) {
            // Reads the mix as floats, which holds only while the device is opened in a float
            // format.
            const std::span samples(reinterpret_cast<float*>(mix), static_cast<size_t>(size) / sizeof(float));
            for (const float sample : samples) loudest = std::max(loudest.load(), std::abs(sample));
        },
        nullptr);
    for (const AudioClipPtr& sound : sounds) {
        for (int i = 0; i < Audio::kMostOfOneClip; ++i) audio.Start(sound, 1, false);
    }
    const auto goOn = [] { std::this_thread::sleep_for(std::chrono::milliseconds(100)); };
    // Waits up to 10 seconds for the mix to get loud, then a little longer to catch the peaks.
    // Without the lower bound, a silent mix would pass as well.
    for (int i = 0; i < 100 && loudest <= 0.7f; ++i) goOn();
    for (int i = 0; i < 3; ++i) goOn();
    Mix_SetPostMix(nullptr, nullptr);
    EXPECT_GT(loudest, 0.7f);
    EXPECT_LE(loudest, 1.0f);
}

TEST_F(AudioTest, SourceIsHeardOnlyWhileItIsOn) {
    Assets assets(Assets::Pictures::Leave);
    auto& source = SceneObject::Create("music").Add<AudioSource>();
    source.loop = true;
    source.Play("denglubeijing");
    EXPECT_TRUE(source.Playing());
    source.Owner().SetActive(false);
    EXPECT_FALSE(source.Playing());
    // Play() on a source that is off starts nothing. With playOnEnable, switching it on starts the
    // clip named earlier.
    source.Play();
    EXPECT_FALSE(source.Playing());

    source.playOnEnable = true;
    source.Owner().SetActive(true);
    EXPECT_TRUE(source.Playing());
}
