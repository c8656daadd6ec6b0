// A picture on a panel: an icon, a frame that stretches, a health bar that fills. Without a sprite it is a plain
// colour.
#pragma once

#include <array>

#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace engine {

enum class FillMethod { None, Horizontal, Vertical, Radial };
constexpr auto EnumNames(FillMethod) {
    return std::array{"none", "horizontal", "vertical", "radial"};
}

// A sprite with borders keeps their size when it is stretched.
class Image : public Graphic, public LayoutSource {
public:
    SpritePtr sprite;
    bool preserveAspect = false;
    // Shows only a part, 0..1 of it: from the left or the bottom, or clockwise from the top.
    FillMethod fill = FillMethod::None;
    float fillAmount = 1;
    // From the other end, or counter-clockwise.
    bool fillReversed = false;
    bool grey = false;
    // 1 is a white silhouette.
    float white = 0;

    static void Fields(auto&& field) {
        Graphic::Fields(field);
        field("sprite", &Image::sprite);
        field("preserveAspect", &Image::preserveAspect);
        field("fill", &Image::fill);
        field("fillAmount", &Image::fillAmount);
        field("fillReversed", &Image::fillReversed);
        field("grey", &Image::grey);
        field("white", &Image::white);
    }

    void SetSprite(SpritePtr picture);
    void SetGrey(bool on) { grey = on; }
    void SetFill(float amount) { fillAmount = amount; }
    void SetNativeSize();

    void Draw(Painter& painter, const Affine2& place, float alpha) override;
    float PreferredSize(Axis axis) const override;

private:
    engine::Rect DrawnArea() const;
};

}  // namespace engine
