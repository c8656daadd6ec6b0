// The cards that a draw brought, over the screen that sold it. A tap closes it, but not in the first second.
#pragma once

#include "client/core/SubView.h"

class DrawnCards : public RQFramework::SubView {
public:
    void Awake() override;

protected:
    void Reveal();
};
