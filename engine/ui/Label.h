// A text on a panel.
#pragma once

#include <string>

#include "engine/text/TextLayout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace engine {

// The style's fields (fontSize, align, outlineWidth...) may be changed at any time.
class Label : public Graphic, public TextStyle, public LayoutSource {
public:
    // Only the first characters are drawn, for texts that are typed out.
    int shown = INT32_MAX;

    static void Fields(auto&& field) {
        Graphic::Fields(field);
        TextStyle::Fields(field);
        field("text", &Label::text_);
    }

    const std::string& Text() const { return text_; }
    void SetText(std::string text);

    // The text as it is set now, in the object's own space.
    const TextLayout& Laid() const;
    void Draw(Painter& painter, const Affine2& place, float alpha) override;
    float PreferredSize(Axis axis) const override;

private:
    std::string text_;
    // Set anew only when something of it changed.
    mutable TextLayout laid_;
    mutable std::string laidText_;
    mutable TextStyle laidStyle_;
    mutable engine::Rect laidArea_{0, 0, -1, -1};
};

}  // namespace engine
