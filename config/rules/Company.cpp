/*
 * Reads and writes the saved text of a company. Each half is split at plus signs into a fixed
 * number of places, and a place that can't be read stays 0 without spoiling its neighbours.
 */
#include "config/rules/Company.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Text.h"

namespace config {
namespace {

template <size_t count>
std::array<int, count> Ids(std::string_view text) {
    std::array<int, count> ids{};
    const auto parts = engine::Split(text, '+');
    for (size_t i = 0; i < std::min(count, parts.size()); ++i) {
        try {
            // Caught for each part alone: "5+x+7|3" gives leader 5, deputies 0 and 7, troops 3 and
            // 0. Negative ids also become 0.
            ids[i] = std::max(engine::ParseInts(parts[i], '+')[0], 0);
        } catch (const std::invalid_argument&) {
        }
    }
    return ids;
}

}  // namespace

Company ReadCompany(std::string_view text) {
    const auto parts = engine::Split(text, '|');
    Company company;
    if (!parts.empty()) {
        const auto [leader, first, second] = Ids<3>(parts[0]);
        company.leader = leader;
        company.deputies = {first, second};
    }
    if (parts.size() > 1) company.troops = Ids<2>(parts[1]);
    return company;
}

std::string WriteCompany(const Company& company) {
    return fmt::format("{}+{}|{}", company.leader, fmt::join(company.deputies, "+"), fmt::join(company.troops, "+"));
}

}  // namespace config
