// Finds room for small pictures that arrive one by one on a large page: side by side on shelves, like books.
#pragma once

#include <optional>
#include <vector>

namespace engine {

class Shelves {
public:
    explicit Shelves(int pageSize) : pageSize_(pageSize) {}

    struct Place {
        int x, y;
    };
    // None when the page is full.
    std::optional<Place> Add(int width, int height);

private:
    struct Shelf {
        int y, height, usedWidth;
    };
    int pageSize_;
    std::vector<Shelf> shelves_;
    int nextY_ = 0;
};

}  // namespace engine
