// A sound in memory, with all its takes (name.wav, name-2.wav and so on), or a piece of music (.ogg), which is only
// opened and decoded bit by bit while it plays. Both happen beside the running game; who plays it at once hears it a
// moment later.
#pragma once

#include <future>
#include <memory>
#include <string>
#include <vector>

struct Mix_Chunk;
struct _Mix_Music;

namespace engine {

class AudioClip {
public:
    explicit AudioClip(std::string path);
    ~AudioClip();
    AudioClip(const AudioClip&) = delete;

    // False while it is being read.
    bool Ready() const;
    bool IsMusic() const { return isMusic_; }
    // They wait until it is ready. One of them is there, and none when it can't be played. Takes come in turn.
    Mix_Chunk* Samples() const;
    _Mix_Music* Music() const { return content_.get().music; }

private:
    struct Content {
        std::vector<Mix_Chunk*> takes;
        _Mix_Music* music = nullptr;
    };
    bool isMusic_;
    std::shared_future<Content> content_;
    mutable size_t next_ = 0;
};

using AudioClipPtr = std::shared_ptr<const AudioClip>;

}  // namespace engine
