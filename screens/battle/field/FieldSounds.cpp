/*
 * Turns a place on the map into screen pixels to decide whether a sound is played at all, then
 * fixes its loudness once, as it starts.
 */
#include "screens/battle/field/FieldSounds.h"

#include "client/core/SoundSystem.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

namespace {

float VolumeAmong(int playing) {
    if (playing <= 5) return 1;
    if (playing <= 9) return 0.45f;
    if (playing <= 14) return 0.35f;
    return playing <= 19 ? 0.25f : 0.15f;
}

}  // namespace

void FieldSounds::OnAttached() {
    source_ = Owner().Add<AudioSource>();
}

void FieldSounds::Play(const std::string& sound, Vec2 at) {
    constexpr float nearby = 300;
    const Vec2 screen = Camera::Main()->WorldToScreen({at.x, at.y, 0});
    const Rect heard{-nearby, -nearby, Screen::size.x + 2 * nearby, Screen::size.y + 2 * nearby};
    const int volume = RQFramework::SoundSystem::Instance().EffectVolume();
    if (volume <= 0 || !heard.Contains(screen)) return;
    // The new sound counts itself: with 5 playing it is the sixth, so at effect volume 80 it gets
    // 0.8 * 0.45 = 0.36.
    source_->PlayOnce(sound, static_cast<float>(volume) / 100 * VolumeAmong(Audio::Current().PlayingCount() + 1));
}
