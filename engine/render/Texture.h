// A picture on the graphics card: an atlas page, a glyph page. Colours are premultiplied with their alpha.
#pragma once

#include <cstdint>
#include <functional>
#include <future>
#include <memory>
#include <vector>

#include "engine/render/Bitmap.h"

namespace engine {

// A picture, then the same half and a quarter as large: they keep what is far away from glittering. Beyond a quarter,
// neighbours on an atlas page would run together.
std::vector<Bitmap> WithSmallerCopies(Bitmap picture);

class Texture {
public:
    // Rows from the top, four bytes a pixel: red, green, blue, alpha.
    Texture(int width, int height, const uint8_t* pixels);
    // A white one, one byte a pixel for how much it covers. It begins transparent, and Replace fills it bit by bit.
    Texture(int width, int height);
    // A picture with its smaller copies; one without pixels has room for what is copied there.
    explicit Texture(const std::vector<Bitmap>& copies);
    // One that is read when it is first needed, beside the running game. Until it has arrived it shows nothing. When
    // nobody has shown it for a while its memory is freed, and it is read again when it is needed again.
    using Reading = std::shared_future<std::vector<Bitmap>>;
    Texture(int width, int height, std::function<Reading()> read);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // No other texture ever has the same.
    uint32_t Id() const { return id_; }
    int Width() const { return width_; }
    int Height() const { return height_; }
    // Asking is what begins to read it.
    bool Ready() const {
        lastAsked_ = now_;
        return handle_ || Arrive();
    }
    // From now on its memory isn't freed, for what must be seen at once after any time.
    void Stay() const { stays_ = true; }
    // Only when it is ready.
    uint32_t Handle() const { return handle_; }
    // Takes a part of another one, with its smaller copies, so all numbers are multiples of four. Both must have them
    // in the same sizes.
    bool CanCopy(const Texture& from) const { return from.copies_ == 3 && from.largest_ == largest_; }
    void Copy(const Texture& from, int fromX, int fromY, int width, int height, int x, int y);
    void Replace(int x, int y, int width, int height, const uint8_t* coverage);

    // Whether something was missing in the picture that was painted last, or is still to come in another size.
    static bool AnyMissing();
    // On a screen with few pixels the pictures themselves are never needed, only their copies of half the size: a
    // quarter of the memory. What is there already is read again, one picture after the other, and seen meanwhile.
    static void SetHalfSize(bool half);
    static bool HalfSize() { return halfSize_; }
    // Before a picture of the screen is painted. Here the unused ones go.
    static void BeginFrame();

    // In bytes: what all textures take, and what was brought to the graphics card since the last BeginFrame.
    static size_t BytesKept() { return bytesKept_; }
    static size_t BytesUploaded() { return bytesUploaded_; }

    // Scripted play waits for pictures rather than do without.
    static inline bool neverMissing = false;

private:
    bool Arrive() const;
    bool IsRead() const;
    void UploadRead() const;
    // It was brought to the graphics card when the window had another size.
    bool HasOtherSize() const { return handle_ && copies_ > 1 && (largest_ == 1) != halfSize_; }
    static bool ChangeOneSize();
    void Begin() const;
    void Upload(const std::vector<Bitmap>& copies) const;
    void Free() const;

    const uint32_t id_ = ++lastId_;
    static inline uint32_t lastId_ = 0;
    int width_, height_;
    // How many sizes there are, and the largest that is kept: 1 for the half.
    mutable int copies_ = 1, largest_ = 0;
    static inline bool halfSize_ = false;
    std::function<Reading()> read_;
    mutable Reading reading_;
    mutable uint32_t handle_ = 0;
    mutable double lastAsked_ = 0;
    mutable bool stays_ = false;
    mutable size_t bytes_ = 0;
    static inline size_t bytesKept_ = 0, bytesUploaded_ = 0;
    // The time of this frame, and the textures that were read from files.
    static inline double now_ = 0;
    // One large picture a frame, or some small ones: more at once would stop the game. None before the first frame.
    static inline bool arrived_ = true;
    static inline std::vector<const Texture*> fromFiles_;
};

}  // namespace engine
