/*
 * Passes each message to the console and then to the listeners. The listeners are kept in one
 * table behind a mutex, since messages may come from several threads.
 */
#include "engine/base/Log.h"

#include <atomic>
#include <cstdio>
#include <exception>
#include <map>
#include <mutex>

namespace engine {

std::string_view NameOf(LogType type) {
    switch (type) {
        case LogType::Error:
            return "Error";
        case LogType::Assert:
            return "Assert";
        case LogType::Warning:
            return "Warning";
        case LogType::Log:
            return "Log";
        case LogType::Exception:
            return "Exception";
    }
    // Reached only by a value outside the enum.
    return "Log";
}

namespace log {
namespace {

struct Listeners {
    std::mutex mutex;
    std::map<int, Listener> byId;
    int lastId = 0;
};

Listeners& AllListeners() {
    // Made on first use, so it is there even for code that runs before main.
    static Listeners listeners;
    return listeners;
}

std::atomic<bool> consoleShown = true;

}  // namespace

int AddListener(Listener listener) {
    auto& all = AllListeners();
    std::lock_guard lock(all.mutex);
    // Numbers start at 1 and aren't reused; the map calls listeners in the order they were added.
    all.byId.emplace(++all.lastId, std::move(listener));
    return all.lastId;
}

void RemoveListener(int id) {
    auto& all = AllListeners();
    std::lock_guard lock(all.mutex);
    all.byId.erase(id);
}

void ShowOnConsole(bool show) {
    consoleShown = show;
}

void Write(LogType type, const std::string& message, const std::string& stack) {
    if (consoleShown) {
        const auto name = NameOf(type);
        std::fprintf(stderr, "[%.*s] %s\n", static_cast<int>(name.size()), name.data(), message.c_str());
    }
    // Called on a copy: a listener may log or leave while it is called.
    std::map<int, Listener> listeners;
    {
        auto& all = AllListeners();
        // Held only while copying: the mutex isn't recursive, so a listener that logs would block
        // itself. A listener removed meanwhile on another thread may still get this message.
        std::lock_guard lock(all.mutex);
        listeners = all.byId;
    }
    for (const auto& [id, listener] : listeners) listener(message, stack, type);
}

void CaughtException(std::string_view where) {
    try {
        // Throws the current exception again to learn its type; with none being handled, this ends
        // the program.
        throw;
    } catch (const std::exception& error) {
        Write(LogType::Exception, fmt::format("{}: {}", where, error.what()));
    } catch (...) {
        Write(LogType::Exception, fmt::format("{}: unknown exception", where));
    }
}

}  // namespace log
}  // namespace engine
