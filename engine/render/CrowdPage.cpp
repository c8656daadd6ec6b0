#include "engine/render/CrowdPage.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Clock.h"

namespace engine {
namespace {

constexpr int kPageSize = 2048;
// What is larger is no fighter, and there are few of it.
constexpr int kLargest = 320;
// A crowd too large for one page would otherwise be copied in every frame.
constexpr double kShortestStay = 5;
// By then all that is still drawn has moved on.
constexpr double kOldPageStay = 60;

struct Pixels {
    int x, y, width, height;
};
Pixels PixelsOf(const Texture& texture, const Rect& uv) {
    const auto pixels = [](float share, int size) {
        return static_cast<int>(std::lround(share * static_cast<float>(size)));
    };
    return {pixels(uv.x, texture.Width()), pixels(uv.y, texture.Height()), pixels(uv.width, texture.Width()),
            pixels(uv.height, texture.Height())};
}

uint64_t KeyOf(const Texture& texture, const Pixels& at) {
    uint64_t key = texture.Id();
    for (const int part : {at.x, at.y}) key = key << 11 | static_cast<uint64_t>(part);
    for (const int part : {at.width, at.height}) key = key << 9 | static_cast<uint64_t>(part);
    return key;
}

}  // namespace

CrowdPage::Page::Page()
    : texture({{kPageSize, kPageSize, {}}, {kPageSize / 2, kPageSize / 2, {}}, {kPageSize / 4, kPageSize / 4, {}}}),
      shelves(kPageSize),
      begun(SecondsSinceStart()) {}

void CrowdPage::BeginFrame() {
    if (half_ != Texture::HalfSize()) {
        half_ = Texture::HalfSize();
        // Seen until its pictures have come in their other size.
        oldPage_ = std::move(page_);
        full_ = false;
    }
    if (!page_) return;
    const double age = SecondsSinceStart() - page_->begun;
    if (age > kOldPageStay) oldPage_.reset();
    if (!full_ || age < kShortestStay) return;
    oldPage_ = std::move(page_);
    full_ = false;
}

CrowdPage::Picture CrowdPage::Find(const Texture& atlas, const Rect& uv) {
    const Pixels at = PixelsOf(atlas, uv);
    const bool fits = at.width <= kLargest && at.height <= kLargest;
    if (!fits || atlas.Width() > kPageSize || atlas.Height() > kPageSize) return {&atlas, uv};
    if (!page_) page_ = std::make_unique<Page>();
    const uint64_t key = KeyOf(atlas, at);
    if (const auto known = page_->places.find(key); known != page_->places.end()) {
        return {&page_->texture, known->second};
    }
    Picture from{&atlas, uv};
    if (oldPage_) {
        const auto old = oldPage_->places.find(key);
        if (old != oldPage_->places.end()) from = {&oldPage_->texture, old->second};
    }
    const auto moves = [&] { return !full_ && page_->texture.CanCopy(*from.texture); };
    // The old page won't last, so the atlas is read again by then.
    if (!moves() && atlas.Ready()) from = {&atlas, uv};
    if (!from.texture->Ready() || !moves()) return from;
    const auto copied = Copy(*from.texture, from.uv);
    if (!copied) return from;
    page_->places[key] = *copied;
    return {&page_->texture, *copied};
}

std::optional<Rect> CrowdPage::Copy(const Texture& from, const Rect& uv) {
    // With the edge around it that smoothing needs, and cut so that the smaller copies can be taken along.
    constexpr int kEdge = 2;
    const Pixels at = PixelsOf(from, uv);
    const auto down = [](int pixel) { return std::max(0, pixel - kEdge) / 4 * 4; };
    const auto up = [](int pixel, int size) { return std::min(size, (pixel + kEdge + 3) / 4 * 4); };
    const int left = down(at.x), top = down(at.y);
    const int width = up(at.x + at.width, from.Width()) - left, height = up(at.y + at.height, from.Height()) - top;
    const auto place = page_->shelves.Add(width, height);
    if (!place) {
        full_ = true;
        return std::nullopt;
    }
    page_->texture.Copy(from, left, top, width, height, place->x, place->y);
    const auto share = [](int pixels) { return static_cast<float>(pixels) / kPageSize; };
    return Rect{share(place->x + at.x - left), share(place->y + at.y - top), share(at.width), share(at.height)};
}

}  // namespace engine
