#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/assets/Assets.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

using namespace engine;

namespace {

class AudioTest : public testing::Test {
protected:
    AudioTest() { setenv("SDL_AUDIODRIVER", "dummy", 1); }

    // A file of silence.
    AudioClipPtr Silence(float seconds) {
        const std::string path = testing::TempDir() + "silence.wav";
        const auto bytes = static_cast<uint32_t>(seconds * 44100) * 2;
        std::ofstream file(path, std::ios::binary);
        const auto number = [&](uint32_t value, int size) { file.write(reinterpret_cast<char*>(&value), size); };
        file << "RIFF";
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
        return Decoded(path);
    }
    AudioClipPtr Decoded(const std::string& path) {
        auto clip = std::make_shared<AudioClip>(path);
        clip->Samples();
        return clip;
    }
    bool EndsWithin(Audio::Voice voice, double seconds) {
        for (int i = 0; i < seconds * 100; ++i) {
            if (!Audio::Current().Playing(voice)) return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return false;
    }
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
    const auto loop = audio.Start(music, 1, true);
    Audio::Voice last = 0;
    for (int i = 0; i < 500; ++i) last = audio.Start(coin, 1, false);
    EXPECT_EQ(audio.PlayingCount(), Audio::kMostOfOneClip + 1);
    EXPECT_TRUE(audio.Playing(last));
    for (int i = 0; i < 40; ++i) audio.Start(Silence(2), 1, false);
    EXPECT_EQ(audio.PlayingCount(), Audio::kMostVoices);
    EXPECT_TRUE(audio.Playing(loop));
}

TEST_F(AudioTest, NextMusicTakesTheLastOnesPlace) {
    Assets assets(Assets::Pictures::Leave);
    Audio& audio = Audio::Current();
    const auto play = [&](const char* name) { return audio.Start(assets.Sound(name), 1, true); };
    const auto hall = play("mainbgm");
    assets.Sound("mainbgm")->Music();  // is there now
    world.Step(0.1);
    const auto battle = play("battle");
    EXPECT_FALSE(audio.Playing(hall));
    assets.ReleaseUnused();
    assets.Sound("battle")->Music();
    // It begins once the one before has faded, and stays.
    for (int i = 0; i < 20; ++i) {
        world.Step(0.1);
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    EXPECT_TRUE(audio.Playing(battle));
    EXPECT_EQ(audio.PlayingCount(), 1);
}

TEST_F(AudioTest, WhatCannotBePlayedIsSilent) {
    log::ShowOnConsole(false);
    const auto voice = Audio::Current().Start(Decoded("/nowhere/missing.ogg"), 1, true);
    EXPECT_EQ(Audio::Current().Start(nullptr, 1, false), 0);
    world.Step(0.1);
    log::ShowOnConsole(true);
    EXPECT_FALSE(Audio::Current().Playing(voice));
    EXPECT_EQ(Audio::Current().PlayingCount(), 0);
}

TEST_F(AudioTest, SourceIsHeardOnlyWhileItIsOn) {
    Assets assets(Assets::Pictures::Leave);
    auto& source = SceneObject::Create("music").Add<AudioSource>();
    source.loop = true;
    source.Play("denglubeijing");
    EXPECT_TRUE(source.Playing());
    source.Owner().SetActive(false);
    EXPECT_FALSE(source.Playing());
    source.Play();
    EXPECT_FALSE(source.Playing());

    source.playOnEnable = true;
    source.Owner().SetActive(true);
    EXPECT_TRUE(source.Playing());
}
