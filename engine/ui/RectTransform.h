// The rectangle of a UI object, tied to its parent's: a button that keeps to the lower right corner, a frame that
// stretches with its panel. Sizes and places are right as soon as they are read.
//
// The object's origin is its pivot; the rectangle lies around it. UI objects stand in screen units, so that a point of
// the world of a root canvas is a point of the screen.
#pragma once

#include <array>

#include "engine/scene/SceneObject.h"

namespace engine {

class RectTransform : public Component, public PlaceListener {
public:
    static RectTransform* Of(const SceneObject& object) {
        // Nobody else listens to places.
        return static_cast<RectTransform*>(object.transform().Listener());
    }

    // That of the object above, if it has one.
    RectTransform* Parent() const;

    // The part of the parent that the edges keep to, 0..1 from its lower left corner. Where both anchors are equal the
    // size is fixed; elsewhere it grows with the parent.
    Vec2 AnchorMin() const { return anchorMin_; }
    Vec2 AnchorMax() const { return anchorMax_; }
    void SetAnchors(Vec2 min, Vec2 max);
    void SetAnchor(Vec2 both) { SetAnchors(both, both); }
    // The rectangle's own point that is placed, turned and scaled about.
    Vec2 Pivot() const { return pivot_; }
    void SetPivot(Vec2 pivot);

    // From the anchors to the pivot. Moving the object by hand changes it too.
    Vec2 AnchoredPosition() const { return anchoredPosition_; }
    void SetAnchoredPosition(Vec2 position);
    // How much larger it is than the space between the anchors: the size itself when they are equal.
    Vec2 SizeDelta() const { return sizeDelta_; }
    void SetSizeDelta(Vec2 delta);
    // From the anchors to the lower left and upper right corner.
    Vec2 OffsetMin() const { return anchoredPosition_ - sizeDelta_ * pivot_; }
    Vec2 OffsetMax() const { return anchoredPosition_ + sizeDelta_ * (Vec2{1, 1} - pivot_); }
    void SetOffsets(Vec2 min, Vec2 max);

    // Fills the parent but for these margins.
    void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0);

    // How layouts place their members: at a distance from the parent's edge.
    void PlaceFromLeft(float distance, float width);
    void PlaceFromTop(float distance, float height);

    float Width() const { return size_.x; }
    float Height() const { return size_.y; }
    Vec2 Size() const { return size_; }
    // Whatever the anchors are.
    void SetSize(Vec2 size);
    void SetWidth(float width) { SetSize({width, size_.y}); }
    void SetHeight(float height) { SetSize({size_.x, height}); }

    // In the object's own space, the pivot at 0, 0.
    engine::Rect Area() const { return {-size_.x * pivot_.x, -size_.y * pivot_.y, size_.x, size_.y}; }
    // Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> WorldCorners() const;
    Vec3 WorldCenter() const;
    // The smallest upright rectangle around another one, in this one's space.
    engine::Rect BoundsOf(const RectTransform& other) const;
    // Between the screen and the object's own space; a canvas in the world is seen through the main camera.
    Vec2 ScreenToLocal(Vec2 screen) const;
    Vec2 LocalToScreen(Vec2 local) const;
    bool ContainsScreen(Vec2 screen) const;

    // Sets at once what the layout groups in and around it would set before the next picture.
    void RebuildLayout();
    // The layout that this takes part in is set anew before the next picture.
    void MarkLayout();

    static void Fields(auto&& field) {
        field("anchorMin", &RectTransform::anchorMin_);
        field("anchorMax", &RectTransform::anchorMax_);
        field("pivot", &RectTransform::pivot_);
        field("anchoredPosition", &RectTransform::anchoredPosition_);
        field("sizeDelta", &RectTransform::sizeDelta_);
    }

    void OnAttached() override;
    void OnFieldsSet() override;
    void OnEnable() override { MarkLayout(); }
    void OnLocalPositionSet() override;
    void OnParentChanged() override;
    void OnChildrenChanged() override;

private:
    // Works out size and place from the parent's, and those of the children where they follow.
    void Apply();

    Vec2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
    Vec2 anchoredPosition_, sizeDelta_{100, 100};

    Vec2 size_{100, 100};
    Vec2 childrenPivot_{0.5f, 0.5f};  // that the children were last placed by
    Vec2 anchorPoint_;                // the local position of anchored position 0, 0
    bool applying_ = false;
    friend void UpdateLayouts();
    bool layoutMarked_ = false;
};

}  // namespace engine
