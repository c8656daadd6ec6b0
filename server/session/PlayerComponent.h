// What the client wants to happen when its line to the server ends, and when it is there again.
#pragma once

#include <functional>

#include "framework/Entity.h"

namespace EModel {

class PlayerComponent : public Component {
public:
    PlayerComponent() { instance = this; }
    ~PlayerComponent() override {
        if (instance == this) instance = nullptr;
    }
    // Null when no game runs.
    static PlayerComponent* Instance() { return instance; }

    // An empty action leaves the one before.
    void SetDisconnectedCallBack(std::function<void()> action) { Keep(disconnectedCallback, std::move(action)); }
    void SetReconnectCallBack(std::function<void()> action) { Keep(reconnectCallback, std::move(action)); }

    void Disconnected() const { Run(disconnectedCallback); }
    void Reconnect() const { Run(reconnectCallback); }

private:
    static void Keep(std::function<void()>& kept, std::function<void()> action) {
        if (action) kept = std::move(action);
    }
    // A copy: it may set another one.
    static void Run(std::function<void()> action) {
        if (action) action();
    }

    static inline PlayerComponent* instance = nullptr;
    std::function<void()> disconnectedCallback, reconnectCallback;
};

}  // namespace EModel
