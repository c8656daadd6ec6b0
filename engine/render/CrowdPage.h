// Puts the pictures of a crowd side by side on one page while the game runs. A fighter's disc, body and weapon and the
// sparks around him come from many atlas pages, and changing pages for each of them is what makes a crowd slow.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <unordered_map>

#include "engine/base/Math.h"
#include "engine/render/Shelves.h"
#include "engine/render/Texture.h"

namespace engine {

class CrowdPage {
public:
    struct Picture {
        const Texture* texture;
        Rect uv;
    };
    // Where to take this part of an atlas page from. It is copied when it is first asked for; what is large, or finds
    // no room, stays where it was. Valid until the picture on the screen is finished.
    Picture Find(const Texture& atlas, const Rect& uv);
    // A full page makes way for a new one, to which goes what is still drawn.
    void BeginFrame();

private:
    struct Page {
        Texture texture;
        Shelves shelves;
        std::unordered_map<uint64_t, Rect> places;
        double begun;
        Page();
    };
    std::optional<Rect> Copy(const Texture& from, const Rect& uv);

    std::unique_ptr<Page> page_, oldPage_;
    bool full_ = false, half_ = false;
};

}  // namespace engine
