#include "engine/audio/AudioClip.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <chrono>
#include <filesystem>

#include "engine/audio/Audio.h"
#include "engine/base/Log.h"

namespace engine {

AudioClip::AudioClip(std::string path) : name_(std::filesystem::path(path).stem().string()) {
    Audio::OpenDevice();
    samples_ = std::async(std::launch::async, [path = std::move(path)] {
                   Mix_Chunk* samples = Mix_LoadWAV(path.c_str());
                   if (!samples) log::Error("\"{}\" can't be played: {}", path, Mix_GetError());
                   SDL_TLSCleanup();  // what SDL keeps for this thread
                   return samples;
               }).share();
}

AudioClip::~AudioClip() {
    // Ends what still plays it.
    Mix_FreeChunk(samples_.get());
}

bool AudioClip::Ready() const {
    return samples_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace engine
