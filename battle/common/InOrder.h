// A small map that is walked in the order in which its keys came; a value put anew keeps its place. What happens first
// in a battle must not depend on how keys are hashed.
#pragma once

#include <algorithm>
#include <utility>
#include <vector>

namespace battle {

template <class Key, class Value>
class InOrder {
public:
    Value* Find(const Key& key) {
        const auto place = Place(key);
        return place == entries_.end() ? nullptr : &place->second;
    }
    const Value* Find(const Key& key) const { return const_cast<InOrder*>(this)->Find(key); }
    bool Has(const Key& key) const { return Find(key) != nullptr; }

    // An empty value when there is none yet.
    Value& operator[](const Key& key) {
        if (Value* value = Find(key)) return *value;
        return entries_.emplace_back(key, Value{}).second;
    }
    void Remove(const Key& key) {
        if (const auto place = Place(key); place != entries_.end()) entries_.erase(place);
    }
    void Clear() { entries_.clear(); }

    // Pairs of key and value.
    auto begin() { return entries_.begin(); }
    auto end() { return entries_.end(); }
    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }
    size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }

private:
    auto Place(const Key& key) {
        return std::find_if(entries_.begin(), entries_.end(), [&](const auto& entry) { return entry.first == key; });
    }

    std::vector<std::pair<Key, Value>> entries_;
};

}  // namespace battle
