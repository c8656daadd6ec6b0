/*
 * Reuses rows across calls: missing ones are made, surplus ones are put to sleep and kept.
 */
#include "engine/assets/RowList.h"

#include "engine/assets/Assets.h"

namespace engine {

void RowList::Show(size_t count, const std::function<void(size_t index, KeyList& row)>& fill) {
    SceneObject& holder = content ? *content : Owner();
    // Rows destroyed since the last call must go first, or they would count as available.
    std::erase_if(rows_, [](const Ref<KeyList>& row) { return !row || row->Owner().Dying(); });
    while (rows_.size() < count) {
        SceneObject* const made = Assets::Current().Instantiate(cell, &holder);
        if (!made) break;
        rows_.emplace_back(made->Get<KeyList>());
    }
    // Smaller than count when the cell could not be made.
    shown_ = std::min(count, rows_.size());
    for (size_t i = 0; i < rows_.size(); ++i) {
        if (!rows_[i]) continue;
        rows_[i]->Owner().SetActive(i < shown_);
        if (i < shown_) fill(i, *rows_[i]);
    }
}

}  // namespace engine
