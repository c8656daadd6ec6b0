// Lets somebody listen in on one session, and tells him when it ends.
#pragma once

#include <functional>

#include "framework/net/Session.h"

namespace EModel {

class SessionCallbackComponent : public Component {
public:
    ~SessionCallbackComponent() override {
        if (DisposeCallback) DisposeCallback();
    }

    // Everything that arrives, except for answers, before it is done.
    std::function<void(Session& session, const MessageInfo& message)> MessageCallback;
    std::function<void()> DisposeCallback;
};

}  // namespace EModel
