// A picture on a panel: an icon, a frame that stretches, a health bar that fills. Without a sprite it is a plain
// colour.
#pragma once

#include "engine/render/Painter.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace engine {

// A sprite with borders keeps their size when it is stretched.
class Image : public Graphic, public LayoutSource {
public:
    SpritePtr sprite;
    bool preserveAspect = false;
    // The share that is shown, 0 to 1, and which part of the picture comes first.
    float fill = 1;
    FillFrom fillFrom = FillFrom::Left;
    bool grey = false;
    // 1 is a white silhouette.
    float white = 0;

    static void Fields(auto&& field) {
        Graphic::Fields(field);
        field("sprite", &Image::sprite);
        field("preserveAspect", &Image::preserveAspect);
        field("fill", &Image::fill);
        field("fillFrom", &Image::fillFrom);
        field("grey", &Image::grey);
        field("white", &Image::white);
    }

    void SetSprite(SpritePtr picture);
    void SetNativeSize();

    void Draw(Painter& painter, const Affine2& place, float alpha) override;
    float PreferredSize(Axis axis) const override;

private:
    engine::Rect DrawnArea() const;
};

}  // namespace engine
