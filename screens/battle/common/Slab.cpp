/*
 * Builds a slab from one picture stretched over the land and its rim, and a row of lips along the
 * lower edge.
 */
#include "screens/battle/common/Slab.h"

#include <cmath>

#include "screens/battle/common/Paint.h"

using engine::Vec2;

void field::LaySlab(engine::SceneObject& parent, const std::string& kind, engine::Rect land) {
    // The foam and the earthen edge lie around the land itself.
    constexpr float side = 25 / kSlabArt, above = 14 / kSlabArt, below = 74 / kSlabArt, edge = 40 / kSlabArt;
    // The rim reaches further down than up, 74 against 14, so the middle moves down by 30 / 26,
    // about 1.15.
    auto& slab = Picture("Ground[area" + kind + "]", parent, land.Center() + Vec2{0, (above - below) / 2}, kLand);
    slab.pixelsPerUnit = kSlabArt;
    slab.size = {land.width + 2 * side, land.height + above + below};
    constexpr float round = 60 / kSlabArt, wanted = 5.1f;
    // Land 20 wide leaves about 15.4 between its corners: three lips of 5.13. At least one keeps
    // the next line from dividing by 0.
    const float lips = std::max(std::round((land.width - 2 * round) / wanted), 1.0f);
    const float lipWidth = (land.width - 2 * round) / lips;
    for (float i = 0; i < lips; ++i) {
        auto& lip = Picture("Ground[lip" + kind + "]", parent, {land.x + round + i * lipWidth, land.y - edge}, kLand);
        lip.pixelsPerUnit = kSlabArt;
        lip.size = {lipWidth + 0.02f, 46 / kSlabArt};
    }
}
