// A queue whose entries are also found by key.
#pragma once

#include <algorithm>
#include <list>
#include <map>
#include <stdexcept>
#include <utility>

namespace EModel {

template <class T, class K>
class QueueDictionary {
public:
    // A key may wait once only.
    void Enqueue(T key, K value) {
        if (!dictionary.emplace(key, std::move(value)).second) throw std::invalid_argument("the key waits already");
        list.push_back(std::move(key));
    }

    // The first one leaves; without effect when there is none.
    void Dequeue() {
        if (!list.empty()) Remove(T(list.front()));
    }
    void Remove(const T& key) {
        if (dictionary.erase(key) > 0) list.erase(std::ranges::find(list, key));
    }
    void Clear() {
        list.clear();
        dictionary.clear();
    }

    // There must be one.
    const T& FirstKey() const { return list.front(); }
    const K& FirstValue() const { return dictionary.at(FirstKey()); }

    size_t Count() const { return list.size(); }
    bool ContainsKey(const T& key) const { return dictionary.contains(key); }
    const K& operator[](const T& key) const { return dictionary.at(key); }

private:
    std::list<T> list;
    std::map<T, K> dictionary;
};

}  // namespace EModel
