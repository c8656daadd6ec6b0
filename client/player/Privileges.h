// What the player grants his kings for the card battle: privileges in three rows of frames. Where they lie matters,
// since some strengthen their neighbours. Nothing of it is saved: it holds until the game ends.
#pragma once

#include <array>
#include <cstddef>
#include <vector>

namespace RQFramework {

class PrivilegeGrid {
public:
    static constexpr int rows = 3, columns = 5, frames = rows * columns;

    // Of the table Privilege; 0 for an empty frame.
    int At(int frame) const { return held_.at(static_cast<size_t>(frame)); }
    bool Holds(int privilege) const;
    // The outer frames of a row only beside the privilege that widens it.
    bool Open(int frame) const;
    // How many times as much it does, for its neighbours.
    int Times(int frame) const;

    // Each gives those that lost their frame, and changes nothing where the frame is closed. Two frames exchange what
    // they hold. Who takes the widening one out of its row empties all of the row.
    std::vector<int> Put(int privilege, int frame);
    std::vector<int> Move(int from, int to);
    std::vector<int> TakeOut(int frame);

    bool operator==(const PrivilegeGrid&) const = default;

private:
    int Take(int frame);
    bool Widens(int frame) const;
    void EmptyRowOf(int frame, std::vector<int>& returned);
    void EmptyClosed(std::vector<int>& returned);

    std::array<int, frames> held_{};
};

// What battles go by.
PrivilegeGrid& ChosenPrivileges();

}  // namespace RQFramework
