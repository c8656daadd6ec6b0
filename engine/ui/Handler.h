// What happens when the player uses a control. Setting it replaces what was set before.
#pragma once

#include <functional>
#include <memory>

namespace engine {

template <class... Args>
class Handler {
public:
    using Call = std::function<void(Args...)>;

    void Set(Call call) { call_ = call ? std::make_shared<Call>(std::move(call)) : nullptr; }

    // It may replace itself meanwhile.
    void operator()(Args... args) const {
        if (const auto call = call_) (*call)(args...);
    }

private:
    std::shared_ptr<Call> call_;
};

}  // namespace engine
