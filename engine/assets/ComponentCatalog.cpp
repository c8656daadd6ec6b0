/*
 * Parses numbers and truth values from layout texts, and finds components and their fields by
 * name. Text that doesn't fit throws, while an unknown name gives null.
 */
#include "engine/assets/ComponentCatalog.h"

#include <fmt/format.h>

#include <algorithm>

namespace engine {

std::vector<float> detail::ParseNumbers(std::string_view text, size_t count) {
    std::vector<float> numbers;
    for (const std::string_view part : Split(text, ' ')) {
        // Doubled spaces leave empty parts, which don't count: "1  2" is two numbers.
        if (!part.empty()) numbers.push_back(static_cast<float>(ParseFloat(part)));
    }
    if (numbers.size() != count) {
        throw std::invalid_argument(fmt::format("\"{}\" should be {} numbers", text, count));
    }
    return numbers;
}

bool detail::ParseBool(std::string_view text) {
    if (text == "true") return true;
    if (text == "false") return false;
    throw std::invalid_argument("\"" + std::string(text) + "\" is neither true nor false");
}

const LayoutField* LayoutComponent::FindField(std::string_view field) const {
    // The result points into `fields` and holds only while that list is unchanged.
    const auto found = std::ranges::find(fields, field, &LayoutField::name);
    return found == fields.end() ? nullptr : &*found;
}

const LayoutComponent* ComponentCatalog::Find(std::string_view name) const {
    const auto found = components_.find(name);
    return found == components_.end() ? nullptr : &found->second;
}

}  // namespace engine
