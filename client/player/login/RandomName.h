// A name that nobody else has: for an account, or for this installation.
#pragma once

#include <fmt/format.h>

#include <random>
#include <string>

namespace RQFramework {

inline std::string RandomName() {
    std::random_device random;
    return fmt::format("{:08x}{:08x}", random(), random());
}

}  // namespace RQFramework
