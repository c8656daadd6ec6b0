// How many cards the first hand holds, and whether somebody wants another number of them.
#pragma once

namespace cards {

class DrawCardSystem {
public:
    int BaseDrawCount = 3;
    // The base counts while this isn't above 0.
    int OverrideDrawCount = -1;

    int GetCurrentDrawCount() const { return OverrideDrawCount > 0 ? OverrideDrawCount : BaseDrawCount; }
    void SetDrawCount(int count);
    void ResetDrawCount();
};

}  // namespace cards
