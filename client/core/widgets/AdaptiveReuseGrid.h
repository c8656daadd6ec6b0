// A list as long as you like: ten thousand entries scroll as smoothly as ten, since there are only as many cells as can
// be seen. What leaves at one end comes back at the other with the next entry. The template ReuseGrid wears it:
//
//     <ReuseGrid key="MailList" cell="MailRow" cellSize="0 132"/>
//
//     keys.Get<AdaptiveReuseGrid>("MailList")->Show(mails.size(), [this](size_t i, KeyList& cell) {
//         cell.Get<Label>("title")->SetText(mails[i].title);
//     });
//
// With horizontal="true" vertical="false" it runs to the right. For a list of a few dozens RowList is simpler.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/assets/KeyList.h"
#include "engine/ui/ScrollView.h"

// Which entries can be seen, and where they lie.
struct GridShape {
    GridShape() = default;
    // Across the way it scrolls there are `fixed` cells, or for 0 as many as fit.
    GridShape(engine::Vec2 view, engine::Vec2 cellSize, engine::Vec2 spacing, bool horizontal = false, int fixed = 0);

    bool horizontal = false;
    engine::Vec2 cell{1, 1}, step{1, 1};
    // Those that lie side by side, and the lines of them that can be seen at once, in part too: rows of a list that
    // runs down, columns of one that runs to the right.
    int across = 1, lines = 1;
    // Keeps what lies side by side in the middle.
    float margin = 0;

    int Cells() const { return across * lines; }
    float Length(int count) const;
    // How far to scroll until the entry's line comes first.
    float Start(int index) const;
    // The first entry and the one after the last, when the list was scrolled this far.
    std::pair<int, int> Visible(float scrolled, int count) const;
    // Of the cell's middle, from the list's upper left corner.
    engine::Vec2 Place(int index) const;
};

// Sits on the object of the scroll view.
class AdaptiveReuseGrid : public engine::Component {
public:
    // A layout's or template's name.
    std::string cell;
    // Width 0: as wide as the list; of a horizontal list, height 0: as high as it.
    engine::Vec2 cellSize{100, 100}, spacing;
    // So many side by side, whatever fits; 0 for as many as fit.
    int fixedCount = 0;

    static void Fields(auto&& field) {
        field("cell", &AdaptiveReuseGrid::cell);
        field("cellSize", &AdaptiveReuseGrid::cellSize);
        field("spacing", &AdaptiveReuseGrid::spacing);
        field("fixedCount", &AdaptiveReuseGrid::fixedCount);
    }

    // Runs now for what can be seen and later for whatever comes into sight. Cells are used again, so what it sets once
    // it must set always.
    using ItemShow = std::function<void(size_t index, engine::KeyList& cell)>;
    void Show(size_t count, ItemShow onItemShow);
    // The entries have changed, but not their number.
    void Refresh();
    // Brings the entry into sight.
    void ScrollTo(size_t index);
    // The same, but the player sees it slide there, unless he takes hold of it.
    void ToIndex(size_t index);
    size_t Count() const { return static_cast<size_t>(count_); }

    void LateUpdate() override;

private:
    struct Cell {
        engine::Ref<engine::KeyList> keys;
        int index = -1;
    };
    void ShowVisible();
    void Slide();
    float Scrolled() const;
    void SetScrolled(float scrolled);
    float Target(size_t index) const;

    ItemShow onItemShow_;
    int count_ = 0;
    GridShape shape_;
    engine::Vec2 shapedFor_{-1, -1};
    std::pair<int, int> visible_;
    std::optional<size_t> slidingTo_;
    // Entry i is in cell i modulo as many as can be seen, so that neighbours never want the same one. There are more
    // when the list was larger.
    std::vector<Cell> cells_;
};
