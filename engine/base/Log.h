// What the game says about itself while it runs. Everything goes to the console and to whoever listens, such as
// the log file; a listener may be called from any thread.
#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogType { Error, Assert, Warning, Log, Exception };

std::string_view NameOf(LogType type);

namespace log {

using Listener = std::function<void(const std::string& message, const std::string& stack, LogType type)>;

// Returns a number that RemoveListener takes.
int AddListener(Listener listener);
void RemoveListener(int id);

// Tests of failures silence the console; listeners get everything all the same.
void ShowOnConsole(bool show);

void Write(LogType type, const std::string& message, const std::string& stack = "");

template <class... Args>
void Info(fmt::format_string<Args...> text, Args&&... args) {
    Write(LogType::Log, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void Warning(fmt::format_string<Args...> text, Args&&... args) {
    Write(LogType::Warning, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void Error(fmt::format_string<Args...> text, Args&&... args) {
    Write(LogType::Error, fmt::format(text, std::forward<Args>(args)...));
}

// Logs the exception being handled, with the place that caught it. Call it inside a catch block.
void CaughtException(std::string_view where);

}  // namespace log
}  // namespace engine
