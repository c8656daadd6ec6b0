// A list whose rows are all made from one template: mails, shop goods, heroes. Code says how many there are and fills
// each:
//
//     keys.Get<RowList>("mailList")->Show(mails.size(), [&](size_t i, KeyList& row) {
//         row.Get<Label>("title")->SetText(mails[i].title);
//     });
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/assets/KeyList.h"

namespace engine {

class RowList : public Component {
public:
    // A layout's or template's name.
    std::string cell;
    // Where the rows stand; without it below the list's own object.
    Ref<SceneObject> content;

    static void Fields(auto&& field) {
        field("cell", &RowList::cell);
        field("content", &RowList::content);
    }

    // Rows that are there already are filled anew, so what `fill` sets once it must set always.
    void Show(size_t count, const std::function<void(size_t index, KeyList& row)>& fill);
    // None when there is no such row.
    KeyList* Row(size_t index) const { return index < shown_ ? rows_[index].Get() : nullptr; }
    size_t Count() const { return shown_; }

private:
    std::vector<Ref<KeyList>> rows_;
    size_t shown_ = 0;
};

}  // namespace engine
