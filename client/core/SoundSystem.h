// Music, and the sounds of buttons and battles. Each layer plays one at a time: a new one cuts off the old.
#pragma once

#include <array>
#include <string>

#include "engine/audio/AudioSource.h"
#include "engine/scene/Ref.h"

namespace RQFramework {

// They can be added up.
enum class SoundLayer { None = 0, UI = 1, BG = 16, Game = 256, ALL = 0x11111111 };
constexpr SoundLayer operator|(SoundLayer a, SoundLayer b) {
    return static_cast<SoundLayer>(static_cast<int>(a) | static_cast<int>(b));
}

// What is heard when something below it is tapped, in place of the usual sound.
struct ClickSound : engine::Component {
    std::string sound;
};

class SoundSystem {
public:
    static SoundSystem& Instance();

    // Speakers of its own, which no change of scenes ends, and a sound for everything that is tapped.
    void Init();

    // On one layer. Music, on BG, goes round for ever, and on when it is asked for again.
    void Play(const std::string& sound, SoundLayer layer);
    void Stop(SoundLayer layers);
    // What is played on BG, or was last.
    const std::string& Music() const;
    // What each played last, from its beginning.
    void ContinePlay(SoundLayer layers);

    // As the player set them, 0 to 100. Trying one out keeps nothing; SaveVolumes does.
    int MusicVolume() const;
    int EffectVolume() const;
    void SetMusicVolume(int percent);
    void SetEffectVolume(int percent);
    void SaveVolumes() const;

private:
    struct Speaker {
        SoundLayer layer;
        engine::Ref<engine::AudioSource> source;
    };
    engine::AudioSource& On(SoundLayer layer) const;

    std::array<Speaker, 3> speakers_{{{SoundLayer::UI, {}}, {SoundLayer::BG, {}}, {SoundLayer::Game, {}}}};
};

}  // namespace RQFramework
