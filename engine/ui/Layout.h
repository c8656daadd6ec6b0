// Arranges what lies in a panel by itself: rows, columns and grids, and frames that fit their contents. Objects that
// are switched off or about to be destroyed take no room.
//
// Layouts are set anew before the picture is drawn, and only where something changed. RectTransform::RebuildLayout
// does it at once.
#pragma once

#include <array>
#include <vector>

#include "engine/ui/RectTransform.h"

namespace engine {

enum class Axis { Horizontal, Vertical };
constexpr auto EnumNames(Axis) {
    return std::array{"horizontal", "vertical"};
}

// What can say how large it would like to be: a text, a picture, a row of others.
class LayoutSource {
public:
    // Below 0 when it does not care.
    virtual float PreferredSize(Axis axis) const = 0;

protected:
    ~LayoutSource() = default;
};

// What sets the places or sizes of its own object or the children.
class LayoutController : public Component {
public:
    virtual void Arrange(Axis axis) = 0;

    void OnEnable() override;
    void OnDisable() override;
    void OnFieldsSet() override;
};

// Overrides what an object would like, and its part in the layout around it.
class LayoutElement : public Component, public LayoutSource {
public:
    // Below 0: as its content likes.
    Vec2 preferred{-1, -1};
    // The share of spare room it takes.
    Vec2 flexible;
    // Stays where it is.
    bool ignoreLayout = false;

    static void Fields(auto&& field) {
        field("preferred", &LayoutElement::preferred);
        field("flexible", &LayoutElement::flexible);
        field("ignoreLayout", &LayoutElement::ignoreLayout);
    }
    float PreferredSize(Axis axis) const override { return axis == Axis::Horizontal ? preferred.x : preferred.y; }
    void OnFieldsSet() override;
};

enum class ChildAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
constexpr auto EnumNames(ChildAlign) {
    return std::array{"topLeft", "top", "topRight", "left", "center", "right", "bottomLeft", "bottom", "bottomRight"};
}

// After changing a field from code, call RectTransform::MarkLayout or RebuildLayout.
class LayoutGroup : public LayoutController, public LayoutSource {
public:
    float left = 0, right = 0, top = 0, bottom = 0;
    ChildAlign align = ChildAlign::TopLeft;

    static void Fields(auto&& field) {
        field("left", &LayoutGroup::left);
        field("right", &LayoutGroup::right);
        field("top", &LayoutGroup::top);
        field("bottom", &LayoutGroup::bottom);
        field("align", &LayoutGroup::align);
    }

protected:
    std::vector<RectTransform*> Members() const;
    float Padding(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
    // Where content of this length begins, from the left or from the top.
    float Begin(Axis axis, float contentLength) const;
    float AlignShare(Axis axis) const;
};

// A row or a column.
class LineLayout : public LayoutGroup {
public:
    float spacing = 0;
    // Children get the size they would like, rather than keep theirs.
    bool fitWidth = false, fitHeight = false;
    // Children share the whole room.
    bool expandWidth = false, expandHeight = false;

    static void Fields(auto&& field) {
        LayoutGroup::Fields(field);
        field("spacing", &LineLayout::spacing);
        field("fitWidth", &LineLayout::fitWidth);
        field("fitHeight", &LineLayout::fitHeight);
        field("expandWidth", &LineLayout::expandWidth);
        field("expandHeight", &LineLayout::expandHeight);
    }
    float PreferredSize(Axis axis) const override;
    void Arrange(Axis axis) override;

protected:
    virtual Axis Direction() const = 0;

private:
    bool Fits(Axis axis) const { return axis == Axis::Horizontal ? fitWidth : fitHeight; }
    bool Expands(Axis axis) const { return axis == Axis::Horizontal ? expandWidth : expandHeight; }
    float SizeOf(const RectTransform& member, Axis axis) const;
};

class HorizontalLayout : public LineLayout {
    Axis Direction() const override { return Axis::Horizontal; }
};
class VerticalLayout : public LineLayout {
    Axis Direction() const override { return Axis::Vertical; }
};

// Cells of one size, filled row by row from the top left.
class GridLayout : public LayoutGroup {
public:
    Vec2 cell{100, 100};
    Vec2 spacing;
    // Cells in a row; 0 for as many as fit.
    int columns = 0;

    static void Fields(auto&& field) {
        LayoutGroup::Fields(field);
        field("cell", &GridLayout::cell);
        field("spacing", &GridLayout::spacing);
        field("columns", &GridLayout::columns);
    }
    float PreferredSize(Axis axis) const override;
    void Arrange(Axis axis) override;

private:
    int Columns(size_t members) const;
};

// Makes its object as large as the content likes: a speech bubble, the content of a scroll view.
class ContentFitter : public LayoutController {
public:
    bool width = false, height = true;

    static void Fields(auto&& field) {
        field("width", &ContentFitter::width);
        field("height", &ContentFitter::height);
    }
    void Arrange(Axis axis) override;
};

// The size an object would like, or else the one it has.
float PreferredSize(const RectTransform& rect, Axis axis);

// Sets all layouts in which something changed. The canvases and the event system call it every frame.
void UpdateLayouts();

}  // namespace engine
