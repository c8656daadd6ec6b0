/*
 * Puts each picture on the first shelf of fitting height, opens a new shelf when there is none,
 * and takes a wasteful one only when no new shelf fits.
 */
#include "engine/render/Shelves.h"

namespace engine {

std::optional<Shelves::Place> Shelves::Add(int width, int height) {
    const auto put = [&](int highest) -> std::optional<Place> {
        for (Shelf& shelf : shelves_) {
            if (shelf.height < height || shelf.height > highest || shelf.usedWidth + width > pageSize_) continue;
            const Place place{shelf.usedWidth, shelf.y};
            shelf.usedWidth += width;
            return place;
        }
        return std::nullopt;
    };
    // Much too high a shelf would waste its room, but is better than none.
    if (const auto place = put(height * 5 / 4 + 2)) return place;
    // Rounded up to fours, 21 to 24, so every shelf begins at a multiple of four, as Texture::Copy
    // needs.
    const int shelfHeight = (height + 3) / 4 * 4;
    if (width > pageSize_ || nextY_ + shelfHeight > pageSize_) return put(pageSize_);
    shelves_.push_back({nextY_, shelfHeight, width});
    nextY_ += shelfHeight;
    return Place{0, shelves_.back().y};
}

}  // namespace engine
