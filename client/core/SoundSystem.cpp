/*
 * Plays sounds through one audio source for each layer and converts volumes between percent and
 * the source's scale. Init has to run first, since it creates the sources that speakers_ refers
 * to. Play and the volume methods pick a single speaker through On, while Stop and ContinePlay go
 * through the speakers and test the bits of a combined layer value.
 */
#include "client/core/SoundSystem.h"

#include <cmath>
#include <stdexcept>

#include "client/core/Main.h"
#include "engine/scene/SceneObject.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Control.h"

namespace RQFramework {

using namespace engine;

SoundSystem& SoundSystem::Instance() {
    return Main::Instance().sound;
}

void SoundSystem::Init() {
    SceneObject& root = SceneObject::Create("SoundRoot");
    root.SurviveScenes();
    // These follow the order of speakers_, because both are walked with the same index.
    constexpr const char* names[] = {"UI", "BG", "Game"};
    for (size_t i = 0; i < speakers_.size(); ++i) {
        speakers_[i].source = SceneObject::Create(names[i], &root).Add<AudioSource>();
    }
    On(SoundLayer::BG).loop = true;

    const auto& settings = Preferences::Current();
    // Where the player has set nothing yet, 100 is used.
    SetMusicVolume(settings.GetInt("music_on", 100));
    SetEffectVolume(settings.GetInt("Effectmusic", 100));
    Control::onAnyClick = [](Control& tapped) {
        const auto* own = tapped.Owner().GetInParents<ClickSound>();
        own ? Instance().Play(own->sound, SoundLayer::UI) : Instance().Play("yisell", SoundLayer::Game);
    };
}

void SoundSystem::Play(const std::string& sound, SoundLayer layer) {
    AudioSource& source = On(layer);
    // Only music that is running is left alone; the same piece after a Stop is started again.
    if (layer == SoundLayer::BG && source.Playing() && source.Clip() == sound) return;
    source.Play(sound);
}

void SoundSystem::Stop(SoundLayer layers) {
    for (const Speaker& speaker : speakers_) {
        // UI and BG together are 17, which shares a bit with 1 and with 16 but none with 256, so
        // the Game layer plays on.
        if (static_cast<int>(layers) & static_cast<int>(speaker.layer)) speaker.source->Stop();
    }
}

const std::string& SoundSystem::Music() const {
    return On(SoundLayer::BG).Clip();
}

void SoundSystem::ContinePlay(SoundLayer layers) {
    for (const Speaker& speaker : speakers_) {
        if (static_cast<int>(layers) & static_cast<int>(speaker.layer)) speaker.source->Play();
    }
}

int SoundSystem::MusicVolume() const {
    // A float product can land just below the whole number, and a cast alone would then turn 29
    // into 28.
    return static_cast<int>(std::lround(On(SoundLayer::BG).Volume() * 100));
}

// UI and Game get their volume together in SetEffectVolume, so one of them answers for both.
int SoundSystem::EffectVolume() const {
    return static_cast<int>(std::lround(On(SoundLayer::Game).Volume() * 100));
}

void SoundSystem::SetMusicVolume(int percent) {
    On(SoundLayer::BG).SetVolume(static_cast<float>(percent) / 100);
}

void SoundSystem::SetEffectVolume(int percent) {
    for (SoundLayer layer : {SoundLayer::UI, SoundLayer::Game}) On(layer).SetVolume(static_cast<float>(percent) / 100);
}

void SoundSystem::SaveVolumes() const {
    Preferences::Current().SetInts({{"music_on", MusicVolume()}, {"Effectmusic", EffectVolume()}});
}

AudioSource& SoundSystem::On(SoundLayer layer) const {
    for (const Speaker& speaker : speakers_) {
        // An exact match and not a test of bits: a sum such as UI and Game equals no speaker's
        // layer and ends in the exception.
        if (speaker.layer == layer) return *speaker.source;
    }
    throw std::invalid_argument("a sound plays on exactly one layer");
}

}  // namespace RQFramework
