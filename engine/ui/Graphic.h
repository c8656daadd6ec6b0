// What fills a UI rectangle and can be touched there: pictures and texts.
#pragma once

#include "engine/render/Drawable.h"
#include "engine/time/Tween.h"
#include "engine/ui/RectTransform.h"

namespace engine {

class Graphic : public Drawable {
public:
    Color color;
    // Off: touches go through to what lies below.
    bool touchable = true;
    // What a control adds to show that it is pressed or switched off.
    Color controlTint;

    static void Fields(auto&& field) {
        Drawable::Fields(field);
        field("color", &Graphic::color);
        field("touchable", &Graphic::touchable);
    }

    void SetAlpha(float alpha) { color.a = alpha; }
    // Changes what is drawn and leaves the colour as it is. Runs on game time unless it is told otherwise.
    void CrossFadeAlpha(float alpha, float seconds, bool realTime = false);

    RectTransform& Rect() const { return *RectTransform::Of(Owner()); }
    // For pictures with holes: the point is in the object's own space.
    virtual bool Touches(Vec2 point) const { return Rect().Area().Contains(point); }

    void OnAttached() override { Owner().GetOrAdd<RectTransform>(); }

protected:
    Color DrawnColor(float alpha) const;

private:
    float fade_ = 1;
    Tween fading_;
};

}  // namespace engine
