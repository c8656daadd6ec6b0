// A number on the screen that counts up or down to what it shall be, such as gold and gems.
#pragma once

#include <string>

#include "engine/time/Tween.h"
#include "engine/ui/Label.h"

namespace RQFramework {

class RollingNumber {
public:
    using Write = std::string (*)(int);
    // The first time it stands there at once.
    void Show(engine::Label& label, int to, Write write);
    // The next time counts as the first.
    void Forget();

private:
    int shown_ = -1;
    engine::Tween counting_;
};

}  // namespace RQFramework
