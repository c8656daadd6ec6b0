/*
 * Walks the entries in order and gives null when no entry has the key.
 */
#include "engine/assets/KeyList.h"

#include <algorithm>

namespace engine {

Object* KeyList::GetObject(std::string_view key) const {
    const auto entry = std::ranges::find(entries, key, &std::pair<std::string, Ref<Object>>::first);
    return entry == entries.end() ? nullptr : entry->second.Get();
}

}  // namespace engine
