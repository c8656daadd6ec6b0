// Those of one side who stand, in the order they came. Others may join or fall while it is walked.
#pragma once

#include <memory>
#include <vector>

#include "battle/cards/fight/Unit.h"

namespace cards {

class Standing {
public:
    Standing(const std::vector<std::unique_ptr<Unit>>& all, Side side) : all_(all), side_(side), count_(all.size()) {}

    class Iterator {
    public:
        Iterator(const Standing& crowd, size_t place) : crowd_(crowd), place_(place) { Skip(); }
        Unit& operator*() const { return *crowd_.all_[place_]; }
        Iterator& operator++() {
            ++place_;
            Skip();
            return *this;
        }
        bool operator!=(const Iterator& other) const { return place_ != other.place_; }

    private:
        void Skip() {
            while (place_ < crowd_.count_ && !crowd_.Has(*crowd_.all_[place_])) ++place_;
        }
        const Standing& crowd_;
        size_t place_;
    };
    Iterator begin() const { return {*this, 0}; }
    Iterator end() const { return {*this, count_}; }
    bool Empty() const { return !(begin() != end()); }
    // For those who sort or draw.
    std::vector<Unit*> List() const {
        std::vector<Unit*> list;
        for (Unit& unit : *this) list.push_back(&unit);
        return list;
    }

private:
    bool Has(const Unit& unit) const { return unit.side == side_ && !unit.dead && !unit.Gone(); }

    const std::vector<std::unique_ptr<Unit>>& all_;
    Side side_;
    size_t count_;
};

}  // namespace cards
