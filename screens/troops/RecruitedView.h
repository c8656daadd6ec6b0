// The cards that a recruitment brought.
#pragma once

#include <vector>

#include "screens/rewards/DrawnCards.h"

class RecruitedView : public DrawnCards {
public:
    void Show(const std::vector<int>& troops);
};
