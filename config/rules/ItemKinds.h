// What can be owned, as tables, prices and rewards name it.
#pragma once

#include <cstdint>

namespace config {

// Item.Type
enum ItemType { PlainItem = 1, Equipment = 2 };

}  // namespace config

namespace EModel {

// Currencies are kept in the account. Costs and rewards name them by an id, as they do items.
namespace Currency {
constexpr int32_t Diamonds = 11;
constexpr int32_t Gold = 12;
constexpr int32_t Energy = 13;
constexpr int32_t Experience = 16;  // can be earned only
constexpr int32_t TechPoints = 24;
}  // namespace Currency

}  // namespace EModel
