// Small things that many screens do with their widgets: show rewards, open an item's description, light up stars.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/RowList.h"

namespace RQFramework::UIToolsHelper {

// The entries of a reward text, "1:12:500|3:80010:1"; the same item twice becomes one with both counts.
void AddRewards(std::vector<std::string>& entries, std::string_view rewards);
// All of a reward text (none for "0" or ""), in a list whose cell is RewardCell or has its keys.
void ShowRewards(engine::RowList& list, std::string_view rewards);
// One entry, "type:id:count": 1 an item, 2 and 4 a hero, 3 a skill, 5 an item by its name, taken when its count is 0, 6
// a box. Throws when the entry can't be read or names what doesn't exist.
void ShowPrsRes(engine::KeyList& cell, std::string_view entry);

// A tap on the object tells about the item, or about this piece of equipment when the player has it already.
void SetItemDescClick(engine::SceneObject& object, int itemId, int count, int64_t equipUid = 0);

// Only the first children are shown, or only this one; -1 for none.
void SetChildActiveByNum(const engine::SceneObject& parent, int count);
void SetChildActiveByIndex(const engine::SceneObject& parent, int index);

// The first child that has this in its name, but not "Camp": whether there is one, its place, or -1, and its end.
bool IsTransformationName(const engine::SceneObject& parent, std::string_view name);
int OnDesryTransformationIndex(const engine::SceneObject& parent, std::string_view name);
void OnDesryTransformationName(const engine::SceneObject& parent, std::string_view name);

// A cell with its level in "LvText" and so many of the children of "starlv" lit.
void ShowStarAndlv(engine::KeyList& cell, int stars, int level);

// How wide a text is, in Latin letters; a Chinese character, or any other beyond ASCII, is as wide as two.
int GetStrLength(std::string_view text);
// As much of its beginning as is no wider than that. Here accented Latin letters count 1.
std::string SubString(std::string_view text, int width);
bool IsInteger(std::string_view text);

// The place of the largest number above 0, else 0, and of the smallest; of several the first. The second throws for an
// empty list.
size_t GetMaxValueList(const std::vector<int>& list);
size_t GetMinValueList(const std::vector<int>& list);

// From ten million on in ten thousands: 12345678 is "1234w".
std::string GetLargeNumberOf(int number);

// A cell of a list grows from nothing, each so many seconds after the one before; the first at once.
void PopIn(engine::SceneObject& cell, size_t place, float seconds, float apart);

}  // namespace RQFramework::UIToolsHelper
