/*
 * Reads a sound or a piece of music on a thread of its own and shares the result through content_.
 * Ready looks without waiting, while Samples, Music and the destructor wait for the thread to
 * finish.
 */
#include "engine/audio/AudioClip.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <fmt/format.h>

#include <chrono>
#include <filesystem>

#include "engine/audio/Audio.h"
#include "engine/base/Log.h"

namespace engine {

AudioClip::AudioClip(std::string path) : isMusic_(path.ends_with(".ogg")) {
    Audio::OpenDevice();
    // The thread gets its own path and flag and so never touches the object.
    content_ = std::async(std::launch::async, [path = std::move(path), isMusic = isMusic_] {
                   Content content;
                   if (isMusic) {
                       content.music = Mix_LoadMUS(path.c_str());
                   } else {
                       const std::string start = path.substr(0, path.rfind('.'));
                       // After "coin.wav" come "coin-2.wav", "coin-3.wav" and so on; the first gap
                       // ends the row, so a 4 without a 3 isn't read.
                       for (std::string take = path; Mix_Chunk* samples = Mix_LoadWAV(take.c_str());) {
                           content.takes.push_back(samples);
                           take = fmt::format("{}-{}.wav", start, content.takes.size() + 1);
                           if (!std::filesystem::exists(take)) break;
                       }
                   }
                   if (!content.music && content.takes.empty())
                       log::Error("\"{}\" can't be played: {}", path, Mix_GetError());
                   SDL_TLSCleanup();  // what SDL keeps for this thread
                   return content;
               }).share();
}

AudioClip::~AudioClip() {
    // Ends what still plays it.
    for (Mix_Chunk* take : content_.get().takes) Mix_FreeChunk(take);
    Mix_FreeMusic(Music());
}

Mix_Chunk* AudioClip::Samples() const {
    const auto& takes = content_.get().takes;
    // With three takes the calls give 0, 1, 2, 0; next_ is mutable because clips are shared as
    // const.
    return takes.empty() ? nullptr : takes[next_++ % takes.size()];
}

bool AudioClip::Ready() const {
    return content_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace engine
