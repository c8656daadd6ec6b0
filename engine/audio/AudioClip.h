// A sound in memory. It is read and decoded beside the running game; who plays it at once hears it a moment later.
#pragma once

#include <future>
#include <memory>
#include <string>

struct Mix_Chunk;

namespace engine {

class AudioClip {
public:
    explicit AudioClip(std::string path);
    ~AudioClip();
    AudioClip(const AudioClip&) = delete;

    // False while it is being decoded.
    bool Ready() const;
    // None when it can't be played; waits until it is ready.
    Mix_Chunk* Samples() const { return samples_.get(); }
    // Of the file, without its folder and ending.
    const std::string& Name() const { return name_; }

private:
    std::string name_;
    std::shared_future<Mix_Chunk*> samples_;
};

using AudioClipPtr = std::shared_ptr<const AudioClip>;

}  // namespace engine
