// Who wants to know when the player uses a control. Setting a handler replaces all earlier ones.
#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace engine {

template <class... Args>
class Handlers {
public:
    using Handler = std::function<void(Args...)>;

    void Set(Handler handler) {
        Clear();
        Add(std::move(handler));
    }
    // Returns what Remove takes.
    int Add(Handler handler) {
        if (handler) list_.push_back({++lastId_, std::make_shared<Handler>(std::move(handler))});
        return lastId_;
    }
    void Remove(int id) {
        std::erase_if(list_, [id](const auto& one) { return one.first == id; });
    }
    void Clear() { list_.clear(); }
    bool Empty() const { return list_.empty(); }

    // Handlers may replace each other meanwhile.
    void operator()(Args... args) const {
        const auto snapshot = list_;
        for (const auto& [id, handler] : snapshot) (*handler)(args...);
    }

private:
    std::vector<std::pair<int, std::shared_ptr<Handler>>> list_;
    int lastId_ = 0;
};

}  // namespace engine
