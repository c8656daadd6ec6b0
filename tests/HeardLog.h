// Hears what the game logs as long as it lives, and keeps it off the console.
#pragma once

#include <string>
#include <vector>

#include "engine/base/Log.h"

struct HeardLog {
    HeardLog() { engine::log::ShowOnConsole(false); }
    ~HeardLog() {
        engine::log::RemoveListener(listener);
        engine::log::ShowOnConsole(true);
    }
    HeardLog(const HeardLog&) = delete;
    HeardLog& operator=(const HeardLog&) = delete;

    std::vector<std::string> messages;

private:
    const int listener =
        engine::log::AddListener([this](const std::string& message, auto&&...) { messages.push_back(message); });
};
