// A folder for what a test writes: its own, wherever else the same test runs, and gone with it.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

struct TempFolder {
    TempFolder() = default;
    TempFolder(const TempFolder&) = delete;
    ~TempFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }

    const std::filesystem::path path = [] {
        std::string name = std::filesystem::temp_directory_path() / "game-test-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("no folder can be made like " + name);
        return name;
    }();
};
