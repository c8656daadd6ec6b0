// Covers its rectangle in its colour but for a hole over one widget, wherever that moves: only there can be tapped.
#pragma once

#include "engine/ui/Graphic.h"

class GuideMask : public engine::Graphic {
public:
    engine::Ref<engine::RectTransform> target;

    static void Fields(auto&& field) {
        Graphic::Fields(field);
        field("target", &GuideMask::target);
    }

    void Play(engine::RectTransform& widget);
    void Close() { Owner().SetActive(false); }

    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;
    bool Touches(engine::Vec2 point) const override;

private:
    // Without a target that can be seen there is none, and everything is covered.
    engine::Rect Hole() const;
};
