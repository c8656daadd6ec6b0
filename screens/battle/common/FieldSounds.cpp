/*
 * Starts sounds near the picture and keeps track of their voices. Single ones play out by
 * themselves; a lasting one must be asked for again before each Update, or it is stopped there.
 * Both kinds share voices_, whose length sets how loud each of them is.
 */
#include "screens/battle/common/FieldSounds.h"

#include <algorithm>
#include <utility>

#include "client/core/SoundSystem.h"
#include "engine/assets/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"

using namespace engine;
using RQFramework::SoundSystem;

namespace {

float Volume(size_t playing) {
    // Ten voices at an effect volume of 80 get 0.35 * 0.8 = 0.28 each.
    const float among = playing <= 5 ? 1 : playing <= 9 ? 0.45f : playing <= 14 ? 0.35f : playing <= 19 ? 0.25f : 0.15f;
    return among * static_cast<float>(SoundSystem::Instance().EffectVolume()) / 100;
}

}  // namespace

bool FieldSounds::Heard(Vec2 at) {
    constexpr float nearby = 300;
    const Vec2 screen = Camera::Main()->WorldToScreen({at.x, at.y, 0});
    const Rect heard{-nearby, -nearby, Screen::size.x + 2 * nearby, Screen::size.y + 2 * nearby};
    // With effects turned off nothing is even started.
    return SoundSystem::Instance().EffectVolume() > 0 && heard.Contains(screen);
}

void FieldSounds::Play(const std::string& sound, Vec2 at) {
    if (!Heard(at)) return;
    // The same sound twice at once is no second one, only a louder one.
    constexpr double apart = 0.06;
    // Unscaled, so that the gap is the same to the ear at double speed.
    const double now = World::Current().clock.UnscaledTime();
    if (const auto [last, isFirst] = begun_.try_emplace(sound, now); !isFirst) {
        // A dropped sound doesn't move the time on, so a quick series isn't silenced: of calls at
        // 0, 0.04 and 0.08 s the first and the last are played.
        if (now - last->second < apart) return;
        last->second = now;
    }
    const Audio::Voice voice =
        Audio::Current().Start(Assets::Current().Sound(sound), Volume(voices_.size() + 1), false);
    if (voice) voices_.push_back(voice);
}

void FieldSounds::KeepOn(int thing, Vec2 at, const std::string& sound) {
    if (!Heard(at)) return;
    auto work = std::ranges::find(work_, thing, &Work::thing);
    if (work == work_.end()) {
        const Audio::Voice voice =
            Audio::Current().Start(Assets::Current().Sound(sound), Volume(voices_.size() + 1), true);
        if (!voice) return;
        voices_.push_back(voice);
        work = work_.insert(work_.end(), {thing, voice, true});
    }
    // Not reached when the place is out of hearing, so Update then ends the sound.
    work->goesOn = true;
}

void FieldSounds::OnDisable() {
    for (const Work& work : work_) Audio::Current().Stop(work.voice);
    work_.clear();
}

void FieldSounds::Update() {
    Audio& audio = Audio::Current();
    std::erase_if(work_, [&](Work& work) {
        // Takes the mark away for the next frame while reading it.
        if (std::exchange(work.goesOn, false)) return false;
        audio.Stop(work.voice);
        return true;
    });
    // Comes after the stops above, so that voices which have ended no longer soften the rest.
    std::erase_if(voices_, [&](Audio::Voice voice) { return !audio.Playing(voice); });
    for (const Audio::Voice voice : voices_) audio.SetVolume(voice, Volume(voices_.size()));
}
