// A table that is read both ways, such as numbers and the names they stand for.
#pragma once

#include <map>
#include <optional>
#include <utility>
#include <vector>

namespace EModel {

template <class K, class V>
class DoubleMap {
public:
    // A key or value that is there already keeps its partner.
    void Add(K key, V value) {
        if (ContainsKey(key) || ContainsValue(value)) return;
        vk.emplace(value, key);
        kv.emplace(std::move(key), std::move(value));
    }

    // None when there is no such key or value.
    std::optional<V> GetValueByKey(const K& key) const { return Partner(kv, key); }
    std::optional<K> GetKeyByValue(const V& value) const { return Partner(vk, value); }

    void RemoveByKey(const K& key) { Remove(kv, vk, key); }
    void RemoveByValue(const V& value) { Remove(vk, kv, value); }
    void Clear() {
        kv.clear();
        vk.clear();
    }

    bool ContainsKey(const K& key) const { return kv.contains(key); }
    bool ContainsValue(const V& value) const { return vk.contains(value); }
    // Both, though not necessarily together.
    bool Contains(const K& key, const V& value) const { return ContainsKey(key) && ContainsValue(value); }

    std::vector<K> Keys() const { return KeysOf(kv); }
    std::vector<V> Values() const { return KeysOf(vk); }
    void ForEach(auto&& visit) const {
        for (const auto& [key, value] : kv) visit(key, value);
    }

private:
    template <class From, class To>
    static std::optional<To> Partner(const std::map<From, To>& map, const From& from) {
        const auto found = map.find(from);
        return found == map.end() ? std::nullopt : std::optional<To>(found->second);
    }
    template <class From, class To>
    static void Remove(std::map<From, To>& map, std::map<To, From>& other, const From& from) {
        const auto found = map.find(from);
        if (found == map.end()) return;
        other.erase(found->second);
        map.erase(found);
    }
    template <class From, class To>
    static std::vector<From> KeysOf(const std::map<From, To>& map) {
        std::vector<From> keys;
        for (const auto& [key, value] : map) keys.push_back(key);
        return keys;
    }

    std::map<K, V> kv;
    std::map<V, K> vk;
};

}  // namespace EModel
