/*
 * Collects the rectangles in which something changed and arranges the layouts they belong to.
 * UpdateLayouts takes the marked ones, climbs from each to the topmost layout of its chain and
 * walks down from there, first for all widths and then for all heights. Controllers resize their
 * own object or place its children through RectTransform, which marks whatever changed size, so
 * that rounds repeat until nothing is marked or the limit is reached. Groups ask their members for
 * preferred sizes only where they are to fit them; otherwise the members' present sizes count.
 */
#include "engine/ui/Layout.h"

#include <algorithm>

namespace engine {
namespace {

// Waits for the next UpdateLayouts. layoutMarked_ keeps a rectangle from being entered twice, and
// an entry may have become null by the time it is read.
std::vector<Ref<RectTransform>> marked;

bool Arranges(const RectTransform& rect) {
    for (const auto& component : rect.Owner().Components()) {
        if (component->ActiveAndEnabled() && dynamic_cast<LayoutController*>(component.get())) return true;
    }
    return false;
}

// Sizes may depend on each other along a chain of layouts, so that the topmost one has to begin.
RectTransform* TopLayout(RectTransform& rect) {
    RectTransform* top = Arranges(rect) ? &rect : nullptr;
    // The climb ends at the first parent that arranges nothing. A plain text in a row leads to the
    // row; with no layout on it or directly above it the result is null.
    for (RectTransform* above = rect.Parent(); above && Arranges(*above); above = above->Parent()) top = above;
    return top;
}

void ArrangeTree(RectTransform& rect, Axis axis) {
    // What sets the object's own size goes before what shares it out.
    for (const bool groups : {false, true}) {
        for (const auto& component : rect.Owner().Components()) {
            auto* controller = dynamic_cast<LayoutController*>(component.get());
            if (!controller || !controller->ActiveAndEnabled()) continue;
            if ((dynamic_cast<LayoutGroup*>(controller) != nullptr) == groups) controller->Arrange(axis);
        }
    }
    // Children come after their parent because their room is the size it has just given them. A
    // child that arranges nothing ends the descent; layouts below it rely on their own marks.
    for (int i = 0; i < rect.Owner().ChildCount(); ++i) {
        RectTransform* child = RectTransform::Of(rect.Owner().Child(i));
        if (child && child->Owner().Active() && Arranges(*child)) ArrangeTree(*child, axis);
    }
}

float SizeAlong(const RectTransform& rect, Axis axis) {
    return axis == Axis::Horizontal ? rect.Width() : rect.Height();
}

void PlaceAlong(RectTransform& rect, Axis axis, float distance, float length) {
    if (axis == Axis::Horizontal) {
        rect.PlaceFromLeft(distance, length);
    } else {
        rect.PlaceFromTop(distance, length);
    }
}

// Below 0 when nothing on the object has an opinion.
float LikedSize(const SceneObject& object, Axis axis) {
    float liked = -1;
    for (const auto& component : object.Components()) {
        const auto* source = dynamic_cast<LayoutSource*>(component.get());
        if (!source || !component->Enabled()) continue;
        const float size = source->PreferredSize(axis);
        // A LayoutElement with an opinion wins wherever it stands among the components. Otherwise
        // the largest wish counts: 80 from a text and 50 from a picture give 80, but an element
        // that says 30 gives 30.
        if (size >= 0 && dynamic_cast<const LayoutElement*>(source)) return size;
        liked = std::max(liked, size);
    }
    return liked;
}

float Flexible(const RectTransform& rect, Axis axis) {
    const auto* element = rect.Owner().Get<LayoutElement>();
    if (!element) return 0;
    return axis == Axis::Horizontal ? element->flexible.x : element->flexible.y;
}

}  // namespace

float PreferredSize(const RectTransform& rect, Axis axis) {
    const float liked = LikedSize(rect.Owner(), axis);
    return liked >= 0 ? liked : SizeAlong(rect, axis);
}

void RectTransform::MarkLayout() {
    // Inactive objects are not entered; RectTransform::OnEnable marks them when they come back.
    if (layoutMarked_ || !Owner().Active()) return;
    layoutMarked_ = true;
    marked.emplace_back(this);
}

void UpdateLayouts() {
    // A layout may resize what holds another one; more rounds than this mean that two of them disagree.
    for (int round = 0; round < 8 && !marked.empty(); ++round) {
        // The list is emptied first, so that marks made while arranging go to the next round. What
        // is still marked after the last round stays for the next call.
        const auto changed = std::exchange(marked, {});
        std::vector<RectTransform*> tops;
        for (const auto& rect : changed) {
            if (!rect) continue;
            // Cleared before anything is arranged, or a size changed in this round could not mark
            // the rectangle again.
            rect->layoutMarked_ = false;
            if (!rect->Owner().Active()) continue;
            RectTransform* top = TopLayout(*rect);
            if (top && std::find(tops.begin(), tops.end(), top) == tops.end()) tops.push_back(top);
        }
        for (RectTransform* top : tops) {
            // Widths of the whole tree go first, since the height of a wrapped text or of a grid
            // with free columns follows from its width.
            ArrangeTree(*top, Axis::Horizontal);
            ArrangeTree(*top, Axis::Vertical);
        }
    }
}

void LayoutController::OnEnable() {
    // Adds the rectangle if there is none: the Arrange methods use it without checking.
    Owner().GetOrAdd<RectTransform>().MarkLayout();
}
void LayoutController::OnDisable() {
    OnFieldsSet();
}
void LayoutController::OnFieldsSet() {
    if (RectTransform* rect = RectTransform::Of(Owner())) rect->MarkLayout();
}

void LayoutElement::OnFieldsSet() {
    if (RectTransform* rect = RectTransform::Of(Owner())) rect->MarkLayout();
}

std::vector<RectTransform*> LayoutGroup::Members() const {
    std::vector<RectTransform*> members;
    for (int i = 0; i < Owner().ChildCount(); ++i) {
        const SceneObject& child = Owner().Child(i);
        RectTransform* rect = RectTransform::Of(child);
        if (!rect || !child.ActiveSelf() || child.Dying()) continue;
        const auto* element = child.Get<LayoutElement>();
        if (!element || !element->ignoreLayout) members.push_back(rect);
    }
    return members;
}

float LayoutGroup::AlignShare(Axis axis) const {
    // Relies on ChildAlign being listed in rows of three. Right is 5: 5 % 3 = 2 gives 1 across, 5
    // / 3 = 1 gives 0.5 down.
    const int place = static_cast<int>(align);
    return 0.5f * static_cast<float>(axis == Axis::Horizontal ? place % 3 : place / 3);
}

float LayoutGroup::Begin(Axis axis, float contentLength) const {
    const float room = SizeAlong(*RectTransform::Of(Owner()), axis) - Padding(axis);
    // With 300 of room and 200 of content, centered content begins 50 after the padding. Content
    // longer than the room makes this negative and sticks out on both sides when centered.
    return (axis == Axis::Horizontal ? left : top) + (room - contentLength) * AlignShare(axis);
}

float LineLayout::SizeOf(const RectTransform& member, Axis axis) const {
    return Fits(axis) ? engine::PreferredSize(member, axis) : SizeAlong(member, axis);
}

float LineLayout::PreferredSize(Axis axis) const {
    float sum = 0, largest = 0;
    const auto members = Members();
    for (const RectTransform* member : members) {
        const float size = SizeOf(*member, axis);
        sum += size;
        largest = std::max(largest, size);
    }
    // Across the line the largest member decides. Along it, three members of 50 with spacing 10
    // and padding 20 in all make 20 + 150 + 20 = 190.
    if (axis != Direction()) return Padding(axis) + largest;
    const float gaps = members.empty() ? 0 : spacing * static_cast<float>(members.size() - 1);
    return Padding(axis) + sum + gaps;
}

void LineLayout::Arrange(Axis axis) {
    const auto members = Members();
    const float room = SizeAlong(*RectTransform::Of(Owner()), axis) - Padding(axis);
    const auto share = [&](const RectTransform& member) {
        // When expanding, members without a LayoutElement count as 1, so that each one grows.
        return Expands(axis) ? std::max(1.0f, Flexible(member, axis)) : Flexible(member, axis);
    };
    // A member gets a slot. It fills it when sizes are set here, and else stands in it as the members are aligned.
    const auto place = [&](RectTransform& member, float begin, float slot, float size) {
        if (Fits(axis)) size = slot;
        PlaceAlong(member, axis, begin + (slot - size) * AlignShare(axis), size);
    };
    if (axis != Direction()) {
        for (RectTransform* member : members) {
            const float size = SizeOf(*member, axis);
            // Across the line members don't compete: one with a share gets the whole room, a
            // fitted one is cut to the room, and any other keeps its size.
            const float slot = share(*member) > 0 ? room : Fits(axis) ? std::min(size, room) : size;
            place(*member, Begin(axis, slot), slot, size);
        }
        return;
    }
    const float content = PreferredSize(axis) - Padding(axis);
    // Never negative: members are not shrunk along the line, but run past the end when the room is
    // too small.
    const float spare = std::max(0.0f, room - content);
    float shares = 0;
    for (const RectTransform* member : members) shares += share(*member);
    float at = Begin(axis, shares > 0 ? content + spare : content);
    for (RectTransform* member : members) {
        const float size = SizeOf(*member, axis);
        // Room 300, sizes 50 and 100, spacing 10: the content is 160 and 140 is spare. Shares of 1
        // and 3 make slots of 85 and 205, which fill the room with the gap.
        const float slot = size + (shares > 0 ? spare * share(*member) / shares : 0);
        place(*member, at, slot, size);
        at += slot + spacing;
    }
}

int GridLayout::Columns(size_t members) const {
    int fitting = columns;
    if (fitting <= 0) {
        const float room = RectTransform::Of(Owner())->Width() - Padding(Axis::Horizontal);
        // The last cell needs no spacing after it, so one spacing is added to the room: (320 + 10)
        // / (100 + 10) = 3. The small extra keeps a rounding error from losing a column.
        fitting = static_cast<int>((room + spacing.x + 0.01f) / std::max(1.0f, cell.x + spacing.x));
    }
    // No more columns than members, so that a single short row is aligned by the cells it really
    // has. At least 1, since callers divide by it.
    return std::clamp(fitting, 1, std::max(1, static_cast<int>(members)));
}

float GridLayout::PreferredSize(Axis axis) const {
    const size_t members = Members().size();
    if (axis == Axis::Horizontal) {
        // The number of free columns follows from the width, so the grid can't ask for a width in
        // turn.
        if (columns <= 0) return -1;
        return Padding(axis) + static_cast<float>(columns) * (cell.x + spacing.x) - spacing.x;
    }
    if (members == 0) return Padding(axis);
    const int inRow = Columns(members);
    // Rounded up: 7 members in rows of 3 take (7 + 2) / 3 = 3 rows.
    const int rows = (static_cast<int>(members) + inRow - 1) / inRow;
    return Padding(axis) + static_cast<float>(rows) * (cell.y + spacing.y) - spacing.y;
}

void GridLayout::Arrange(Axis axis) {
    const auto members = Members();
    if (members.empty()) return;
    const int inRow = Columns(members.size());
    const bool across = axis == Axis::Horizontal;
    const float size = across ? cell.x : cell.y;
    const float step = size + (across ? spacing.x : spacing.y);
    const int lines = across ? inRow : (static_cast<int>(members.size()) + inRow - 1) / inRow;
    const float begin = Begin(axis, static_cast<float>(lines) * step - (step - size));
    for (int i = 0; i < static_cast<int>(members.size()); ++i) {
        // In rows of 3, member 4 stands in column 1 and row 1, counted from 0.
        const int line = across ? i % inRow : i / inRow;
        PlaceAlong(*members[static_cast<size_t>(i)], axis, begin + static_cast<float>(line) * step, size);
    }
}

void ContentFitter::Arrange(Axis axis) {
    if (!(axis == Axis::Horizontal ? width : height)) return;
    const float liked = LikedSize(Owner(), axis);
    // Without any wish the size stays as it is.
    if (liked < 0) return;
    RectTransform& rect = *RectTransform::Of(Owner());
    if (axis == Axis::Horizontal) {
        rect.SetWidth(liked);
    } else {
        rect.SetHeight(liked);
    }
}

}  // namespace engine
