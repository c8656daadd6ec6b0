/*
 * Keeps the grid of chosen privileges consistent while they are put in, moved and taken out, and
 * works out how much neighbours strengthen each other. Frames are numbered row by row in one
 * array, where 0 means empty. The outer columns are open only while a widening privilege lies in
 * their row, so the changing methods clear what has lost its frame and hand those ids back to the
 * caller.
 */
#include "client/player/Privileges.h"

#include <algorithm>
#include <utility>

#include "config/client/CardTables.h"
#include "config/client/ConfigManager.h"

namespace RQFramework {
namespace {

// By the table SkillEffect.
constexpr int altarOnce = 40023, myceliumOnce = 40051;
constexpr int allAround = 40112, aboveAndBelow = 40113, toTheLeft = 40114, widensItsRow = 40115;

// An id without a row gives 0, which equals none of the effects above.
int EffectOf(int privilege) {
    const auto* row = CardTables::Instance().DicPrivilege.Find(privilege);
    return row ? row->SkillEffect : 0;
}

// With five columns, frame 7 lies in row 1, column 2, both counted from 0.
int RowOf(int frame) {
    return frame / PrivilegeGrid::columns;
}
int ColumnOf(int frame) {
    return frame % PrivilegeGrid::columns;
}
bool Outer(int frame) {
    return ColumnOf(frame) == 0 || ColumnOf(frame) == PrivilegeGrid::columns - 1;
}

// Whether the privilege with this effect, lying at `source`, strengthens what lies at `frame`.
bool Strengthens(int effect, int source, int frame) {
    const int across = ColumnOf(frame) - ColumnOf(source), down = RowOf(frame) - RowOf(source);
    // Rows are compared as well as columns, so frames 4 and 5, the end of one row and the start of
    // the next, are no neighbours.
    const bool beside = down == 0 && std::abs(across) == 1, over = across == 0 && std::abs(down) == 1;
    return (effect == allAround && (beside || over)) || (effect == aboveAndBelow && over) ||
           (effect == toTheLeft && beside && across < 0);
}

}  // namespace

bool PrivilegeGrid::Holds(int privilege) const {
    return std::ranges::count(held_, privilege) > 0;
}

bool PrivilegeGrid::Widens(int frame) const {
    return EffectOf(At(frame)) == widensItsRow;
}

bool PrivilegeGrid::Open(int frame) const {
    if (!Outer(frame)) return true;
    for (int other = 0; other < frames; ++other) {
        // The frame itself is among those looked at, so a widening privilege in an outer frame
        // keeps its own place open.
        if (RowOf(other) == RowOf(frame) && Widens(other)) return true;
    }
    return false;
}

int PrivilegeGrid::Times(int frame) const {
    // One building comes with the first two, and the others do no more for their neighbours than they do alone.
    constexpr int alwaysOnce[] = {altarOnce, myceliumOnce, allAround, aboveAndBelow, toTheLeft, widensItsRow};
    if (At(frame) == 0 || std::ranges::count(alwaysOnce, EffectOf(At(frame))) > 0) return 1;
    int times = 1;
    for (const int effect : {allAround, aboveAndBelow, toTheLeft}) {
        for (int source = 0; source < frames; ++source) {
            // One source of an effect is enough, and the break keeps a second from doubling again.
            // Two of allAround beside a frame give 2, one of allAround and one of aboveAndBelow
            // give 4, and all three effects together 8.
            if (EffectOf(At(source)) == effect && Strengthens(effect, source, frame)) {
                times *= 2;
                break;
            }
        }
    }
    return times;
}

int PrivilegeGrid::Take(int frame) {
    return std::exchange(held_.at(static_cast<size_t>(frame)), 0);
}

void PrivilegeGrid::EmptyRowOf(int frame, std::vector<int>& returned) {
    for (int other = 0; other < frames; ++other) {
        if (other != frame && RowOf(other) == RowOf(frame) && At(other) != 0) returned.push_back(Take(other));
    }
}

// One pass is enough: a widening privilege holds its own frame open, so none is removed here and
// no further frame closes.
void PrivilegeGrid::EmptyClosed(std::vector<int>& returned) {
    for (int frame = 0; frame < frames; ++frame) {
        if (At(frame) != 0 && !Open(frame)) returned.push_back(Take(frame));
    }
}

// An empty result means either that nothing was displaced or that the frame was closed; ask Open
// first to tell them apart.
std::vector<int> PrivilegeGrid::Put(int privilege, int frame) {
    std::vector<int> returned;
    if (!Open(frame)) return returned;
    if (At(frame) != 0) returned.push_back(Take(frame));
    held_.at(static_cast<size_t>(frame)) = privilege;
    // Replacing a widening privilege with another kind closes the outer frames of the row, and
    // what lay there is returned too.
    EmptyClosed(returned);
    return returned;
}

std::vector<int> PrivilegeGrid::Move(int from, int to) {
    std::vector<int> returned;
    if (from == to || At(from) == 0 || !Open(to)) return returned;
    if (Widens(from)) {
        // Its own row closes the outer frame that it would go to.
        if (RowOf(from) == RowOf(to) && Outer(to) && At(to) != 0) return returned;
        EmptyRowOf(from, returned);
        // Once the row has been cleared, what lies at the target in another row is returned as
        // well instead of being swapped back. If the widening privilege lay alone, the two simply
        // change places.
        if (!returned.empty() && At(to) != 0) returned.push_back(Take(to));
    }
    std::swap(held_.at(static_cast<size_t>(from)), held_.at(static_cast<size_t>(to)));
    // The swap may also bring a widening privilege out of the target's row, which closes outer
    // frames there.
    EmptyClosed(returned);
    return returned;
}

std::vector<int> PrivilegeGrid::TakeOut(int frame) {
    std::vector<int> returned;
    if (At(frame) == 0) return returned;
    // Must come before Take, since Widens reads what still lies in the frame.
    if (Widens(frame)) EmptyRowOf(frame, returned);
    returned.push_back(Take(frame));
    return returned;
}

// One grid shared by all callers; a change through the reference is seen by the others at once.
PrivilegeGrid& ChosenPrivileges() {
    static PrivilegeGrid chosen;
    return chosen;
}

}  // namespace RQFramework
