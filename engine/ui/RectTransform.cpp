/*
 * Turns anchors, pivot, anchored position and size delta into a size and a local position. The
 * setters change these fields and then call Apply, which reads the parent's finished size and
 * passes a change down to the children at once, marking layouts on the way. Positions set directly
 * on the transform come back through OnLocalPositionSet and are kept as an anchored position. The
 * remaining methods convert between this rectangle, the world and the screen.
 */
#include "engine/ui/RectTransform.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {

void RectTransform::OnAttached() {
    // The object stays where it is.
    const Vec3 place = transform().LocalPosition();
    transform().SetListener(this);
    Apply();
    // Apply has just moved the object to its anchored position. Setting the old place again, with
    // the listener in place, turns it into the matching anchored position.
    transform().SetLocalPosition(place);
}

void RectTransform::OnFieldsSet() {
    Apply();
    MarkLayout();
}

void RectTransform::OnParentChanged() {
    Apply();
}

void RectTransform::OnChildrenChanged() {
    MarkLayout();
}

void RectTransform::OnLocalPositionSet() {
    // Apply's own move is left out, as it was worked out from the anchored position in the first
    // place.
    if (!applying_) anchoredPosition_ = transform().LocalPosition().XY() - anchorPoint_;
}

void RectTransform::Apply() {
    const RectTransform* parent = Parent();
    // Without a rectangle above, the anchors span nothing: the size is the size delta and the
    // place is the anchored position.
    const Vec2 room = parent ? parent->size_ : Vec2{};
    const Vec2 parentPivot = parent ? parent->pivot_ : Vec2{};
    const Vec2 low = room * (anchorMin_ - parentPivot);
    const Vec2 high = room * (anchorMax_ - parentPivot);
    // In a parent 400 wide with a centered pivot, anchors 0 and 1 lie at -200 and 200. A size
    // delta of -20 then makes the width 380, and a pivot of 0.5 puts this point at 0.
    anchorPoint_ = low + (high - low) * pivot_;

    const Vec2 place = anchorPoint_ + anchoredPosition_;
    const Vec3 old = transform().LocalPosition();
    if (old.XY() != place) {
        applying_ = true;
        transform().SetLocalPosition({place.x, place.y, old.z});
        applying_ = false;
    }

    const Vec2 size = high - low + sizeDelta_;
    // Children depend on size and pivot alone, so a mere move ends here. The pivot is compared
    // too, because it shifts their anchors while the size stays the same.
    if (size == size_ && childrenPivot_ == pivot_) return;
    // Set before the loop, since each child's Apply reads it.
    size_ = size;
    childrenPivot_ = pivot_;
    for (int i = 0; i < Owner().ChildCount(); ++i) {
        if (RectTransform* child = Of(Owner().Child(i))) {
            child->Apply();
            child->MarkLayout();
        }
    }
    MarkLayout();
}

RectTransform* RectTransform::Parent() const {
    const SceneObject* parent = Owner().Parent();
    return parent ? Of(*parent) : nullptr;
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    anchorMin_ = min;
    anchorMax_ = max;
    Apply();
}

void RectTransform::SetPivot(Vec2 pivot) {
    pivot_ = pivot;
    Apply();
}

void RectTransform::SetAnchoredPosition(Vec2 position) {
    anchoredPosition_ = position;
    Apply();
}

void RectTransform::SetSizeDelta(Vec2 delta) {
    sizeDelta_ = delta;
    Apply();
}

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    sizeDelta_ = max - min;
    // Reverses OffsetMin and OffsetMax: offsets 10 and 110 with pivot 0.5 give a size delta of 100
    // and a position of 60.
    anchoredPosition_ = min + sizeDelta_ * pivot_;
    Apply();
}

void RectTransform::Stretch(float left, float bottom, float right, float top) {
    anchorMin_ = {0, 0};
    anchorMax_ = {1, 1};
    SetOffsets({left, bottom}, {-right, -top});
}

void RectTransform::SetSize(Vec2 size) {
    // The space between the anchors stays, so the difference is enough. With size 380 and delta
    // -20, asking for 300 makes the delta -100.
    SetSizeDelta(sizeDelta_ + size - size_);
}

void RectTransform::PlaceFromLeft(float distance, float width) {
    anchorMin_.x = anchorMax_.x = 0;
    sizeDelta_.x = width;
    anchoredPosition_.x = distance + width * pivot_.x;
    Apply();
}

void RectTransform::PlaceFromTop(float distance, float height) {
    anchorMin_.y = anchorMax_.y = 1;
    sizeDelta_.y = height;
    // Y runs upwards, so the way down is negative: distance 20, height 100 and pivot 0.5 give -70.
    anchoredPosition_.y = -distance - height * (1 - pivot_.y);
    Apply();
}

std::array<Vec3, 4> RectTransform::WorldCorners() const {
    const engine::Rect area = Area();
    const Placement& world = transform().World();
    return {world.Point({area.x, area.y, 0}), world.Point({area.x, area.Top(), 0}),
            world.Point({area.Right(), area.Top(), 0}), world.Point({area.Right(), area.y, 0})};
}

Vec3 RectTransform::WorldCenter() const {
    const Vec2 center = Area().Center();
    return transform().PointToWorld({center.x, center.y, 0});
}

Rect RectTransform::BoundsOf(const RectTransform& other) const {
    const Placement toLocal = transform().World().Inverse();
    const auto corners = other.WorldCorners();
    const auto local = [&](size_t i) { return toLocal.Point(corners[i]).XY(); };
    // All four corners are needed, as the other rectangle may be turned against this one.
    return engine::Rect::Around({local(0), local(1), local(2), local(3)});
}

bool RectTransform::ContainsScreen(Vec2 screen) const {
    const Affine2 place = Canvas::PlaceOnScreen(Owner());
    // A flat placement has no inverse, so it contains no point.
    return !place.IsFlat() && Area().Contains(place.Inverse().Point(screen));
}

Vec2 RectTransform::ScreenToLocal(Vec2 screen) const {
    return Canvas::PlaceOnScreen(Owner()).Inverse().Point(screen);
}

Vec2 RectTransform::LocalToScreen(Vec2 local) const {
    return Canvas::PlaceOnScreen(Owner()).Point(local);
}

void RectTransform::RebuildLayout() {
    MarkLayout();
    // Arranges everything marked so far, not just the layouts around this object.
    UpdateLayouts();
}

}  // namespace engine
