// What one part of the game calls out and others listen to, by name: "DisConnect", "LoadingFinish". Up to three values
// go along; handlers must take exactly those.
#pragma once

#include <any>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace EModel {

// The parts of the program that events and handlers may come from.
enum class DLLType { Model, Hotfix, Editor };

using EventValues = std::vector<std::any>;

class IEvent {
public:
    virtual ~IEvent() = default;
    virtual void Handle(const EventValues& values) = 0;
};

// A handler that is a class of its own.
template <class... Values>
class AEvent : public IEvent {
public:
    void Handle(const EventValues& values) final {
        if (values.size() != sizeof...(Values)) throw std::logic_error("the event has other values than its handler");
        [&]<size_t... place>(std::index_sequence<place...>) {
            Run(std::any_cast<Values>(values[place])...);
        }(std::index_sequence_for<Values...>());
    }

    virtual void Run(Values... values) = 0;
};

// A handler that takes whatever comes along.
class EventProxy : public IEvent {
public:
    explicit EventProxy(std::function<void(const EventValues&)> action) : action(std::move(action)) {}
    void Handle(const EventValues& values) override { action(values); }

private:
    std::function<void(const EventValues&)> action;
};

class EventSystem {
public:
    // The one that the whole program uses.
    static EventSystem& Instance();

    void RegisterEvent(const std::string& id, std::shared_ptr<IEvent> handler);

    // Handlers have their turn in the order they were registered. What one fails with is logged.
    template <class... Values>
    void Run(const std::string& id, Values... values) const {
        static_assert(sizeof...(Values) <= 3);
        Handle(id, {std::any(std::move(values))...});
    }

private:
    void Handle(const std::string& id, const EventValues& values) const;

    std::map<std::string, std::vector<std::shared_ptr<IEvent>>> handlers;
};

}  // namespace EModel
