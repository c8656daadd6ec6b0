// A sound in memory, or a piece of music (.ogg), which is only opened and decoded bit by bit while it plays. Both
// happen beside the running game; who plays it at once hears it a moment later.
#pragma once

#include <future>
#include <memory>
#include <string>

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
    // They wait until it is ready. One of them is there, and none when it can't be played.
    Mix_Chunk* Samples() const { return content_.get().samples; }
    _Mix_Music* Music() const { return content_.get().music; }
    // Of the file, without its folder and ending.
    const std::string& Name() const { return name_; }

private:
    struct Content {
        Mix_Chunk* samples = nullptr;
        _Mix_Music* music = nullptr;
    };
    std::string name_;
    bool isMusic_;
    std::shared_future<Content> content_;
};

using AudioClipPtr = std::shared_ptr<const AudioClip>;

}  // namespace engine
