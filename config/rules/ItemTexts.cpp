/*
 * Translates between cost or reward texts and lists of item ids with counts. SplitItems does the
 * parsing and keeps repeated items apart; the decoders then pass its result through AddTo, which
 * merges them. A malformed entry throws and no partial list is returned.
 */
#include "config/rules/ItemTexts.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

namespace EModel::ConfigHelper {
namespace {

int Number(std::string_view text, const char* failure) {
    try {
        return engine::ParseInts(text, ':').front();
    } catch (const std::invalid_argument&) {
        throw std::runtime_error(failure + std::string(text));
    }
}

// "12:5|20001:1|12:7" becomes 12 with 12 and 20001 with 1, in that order.
ItemCounts AddedUp(const ItemCounts& entries) {
    ItemCounts items;
    AddTo(items, entries);
    return items;
}

}  // namespace

ItemCounts SplitItems(std::string_view text, size_t parts) {
    ItemCounts items;
    for (std::string_view entry : engine::Split(text, '|')) {
        const auto part = engine::Split(entry, ':');
        if (part.size() != parts) throw std::runtime_error("解析物品配置失败 : " + std::string(text));
        // Counting from the end lets one loop read both forms: id and count are the last two
        // parts, whether or not a type stands before them.
        const int id = Number(part[parts - 2], "解析物品ID配置失败 : ");
        const int count = Number(part[parts - 1], "解析物品配置失败 : ");
        items.emplace_back(id, count);
    }
    return items;
}

ItemCounts DecodeItem(std::string_view text) {
    return AddedUp(SplitItems(text, 2));
}

ItemCounts DecodeItem2(std::string_view text) {
    return AddedUp(SplitItems(text, 3));
}

std::string EncodeItem2(const ItemCounts& items) {
    std::string text;
    for (const auto& [id, count] : items) {
        if (!text.empty()) text += '|';
        // The type is always written as 1, so decoding returns the same ids and counts but not a
        // type that an earlier text had.
        text += fmt::format("1:{}:{}", id, count);
    }
    return text;
}

void AddTo(ItemCounts& items, const ItemCounts& more) {
    for (const auto& [id, count] : more) {
        const auto known = std::ranges::find(items, id, &ItemCounts::value_type::first);
        if (known == items.end()) {
            items.emplace_back(id, count);
        } else {
            known->second = engine::AddCapped(known->second, count);
        }
    }
}

std::vector<int> DecodeArray(std::string_view text) {
    return engine::ParseInts(text, '|');
}

}  // namespace EModel::ConfigHelper
