// The cards that a recruitment brought. A tap closes it, but not in the first second.
#pragma once

#include <vector>

#include "client/core/SubView.h"

class RecruitedView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show(const std::vector<int>& troops);
};
