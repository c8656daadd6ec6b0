#include "engine/audio/AudioClip.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <chrono>
#include <filesystem>

#include "engine/audio/Audio.h"
#include "engine/base/Log.h"

namespace engine {

AudioClip::AudioClip(std::string path)
    : name_(std::filesystem::path(path).stem().string()), isMusic_(path.ends_with(".ogg")) {
    Audio::OpenDevice();
    content_ = std::async(std::launch::async, [path = std::move(path), isMusic = isMusic_] {
                   Content content;
                   if (isMusic) {
                       content.music = Mix_LoadMUS(path.c_str());
                   } else {
                       content.samples = Mix_LoadWAV(path.c_str());
                   }
                   if (!content.music && !content.samples)
                       log::Error("\"{}\" can't be played: {}", path, Mix_GetError());
                   SDL_TLSCleanup();  // what SDL keeps for this thread
                   return content;
               }).share();
}

AudioClip::~AudioClip() {
    // Ends what still plays it.
    Mix_FreeChunk(Samples());
    Mix_FreeMusic(Music());
}

bool AudioClip::Ready() const {
    return content_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace engine
