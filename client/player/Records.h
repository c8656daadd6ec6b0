// What a player owns of one kind, such as his heroes: found by a key, in the order he got them.
//
//     Records<&PlayerHeroData::HeroId> heroes;
//     if (const PlayerHeroData* hero = heroes.Find(2008)) ...
//
// A pointer stays good, and shows every change, for as long as the player owns the thing.
#pragma once

#include <list>
#include <unordered_map>
#include <vector>

#include "config/store/Table.h"

namespace RQFramework {

// Some of them, in the order that a screen shows.
template <class Record>
using List = std::vector<const Record*>;

template <auto KeyField>
class Records {
public:
    using Record = typename config::KeyOf<decltype(KeyField)>::Row;
    using Key = typename config::KeyOf<decltype(KeyField)>::Type;

    Record* Find(Key key) {
        const auto place = places_.find(key);
        return place == places_.end() ? nullptr : &*place->second;
    }
    const Record* Find(Key key) const { return const_cast<Records*>(this)->Find(key); }

    // A record with the same key is replaced and keeps its place.
    void Put(Record record) {
        const Key key = record.*KeyField;
        if (Record* own = Find(key))
            *own = std::move(record);
        else
            places_[key] = records_.insert(records_.end(), std::move(record));
    }

    void Remove(Key key) {
        const auto place = places_.find(key);
        if (place == places_.end()) return;
        records_.erase(place->second);
        places_.erase(place);
    }

    // He owns these, and nothing else.
    void Assign(std::vector<Record> records) {
        std::list<Record> before;
        before.swap(records_);
        auto placesBefore = std::exchange(places_, {});
        for (Record& record : records) {
            const Key key = record.*KeyField;
            if (const auto kept = placesBefore.find(key); kept != placesBefore.end()) {
                records_.splice(records_.end(), before, kept->second);
                places_[key] = kept->second;
                placesBefore.erase(kept);
            }
            Put(std::move(record));
        }
    }

    auto begin() { return records_.begin(); }
    auto end() { return records_.end(); }
    auto begin() const { return records_.begin(); }
    auto end() const { return records_.end(); }
    size_t size() const { return records_.size(); }
    bool empty() const { return records_.empty(); }

private:
    std::list<Record> records_;
    std::unordered_map<Key, typename std::list<Record>::iterator> places_;
};

}  // namespace RQFramework
