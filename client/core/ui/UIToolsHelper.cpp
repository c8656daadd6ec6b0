/*
 * Fills cells with rewards and items, and has small helpers for children, texts and numbers. A
 * reward text goes from ShowRewards to AddRewards, which splits it and merges entries, and then
 * entry by entry to ShowPrsRes, which asks LooksOf for pictures and words and writes them into the
 * widgets of the cell by their keys. SetItemDescClick makes a cell answer taps by sending out a
 * call, so nothing here knows the screens that open. A cell may have shown something else before,
 * so each showing also clears what doesn't apply.
 */
#include "client/core/ui/UIToolsHelper.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "client/core/Pictures.h"
#include "client/core/UIModuleSystem.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"
#include "engine/base/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace RQFramework::UIToolsHelper {
namespace {

using engine::Image, engine::KeyList, engine::SceneObject;

// What a reward looks like. Things without a quality have the plainest frame.
struct Looks {
    std::string_view iconAtlas;
    std::string icon, text;
    std::string_view ground = "ItemBg", frame = "ItemBorder";
    int quality = 1;
};

// Types 1 and 5 read the same table and differ in the text alone: the count for 1, the name for 5.
// Heroes and skills show both, as in "name *3".
Looks LooksOf(int type, int id, int count) {
    const auto& tables = ConfigManager::Instance();
    switch (type) {
        case 1:
        case 5: {
            const config::Item& item = tables.ItemDict.At(id);
            return {.iconAtlas = "ItemIcon",
                    .icon = item.Icon,
                    .text = type == 1 ? fmt::to_string(count) : item.Name,
                    .quality = item.Quality};
        }
        case 2:
        case 4: {
            const config::Creature& hero = tables.allBaseCreatureDataDict.At(id);
            // These values follow the order of the fields in Looks. Ground and frame have the same
            // type, so swapping them would still compile.
            return {"HeroBodyIcon", hero.Icon,        fmt::format("{} *{}", hero.Name, count),
                    "HeroHeadBg",   "HeroHeadBorder", hero.Quality};
        }
        case 3: {
            const config::Skills* const skill = tables.GetSkillsByGroupIdAndLv(id, 1);
            if (!skill) throw std::runtime_error(fmt::format("there is no skill {} of level 1", id));
            return {"SkillIcon", skill->Icon,   fmt::format("{} *{}", skill->Name, count),
                    "SkillBg",   "SkillBorder", skill->Quality};
        }
        case 6: {
            const config::BoxReward& box = tables.BoxDict.At(id);
            return {.iconAtlas = "ItemIcon", .icon = box.Icon, .text = box.boxName};
        }
        default:
            // An unknown type doesn't throw: the cell gets no icon, no text and the plainest
            // frame.
            return {};
    }
}

}  // namespace

void AddRewards(std::vector<std::string>& entries, std::string_view rewards) {
    for (const std::string_view entry : engine::Split(rewards, '|')) {
        if (entry.empty()) continue;
        // The place after the last colon, where the count begins: 5 in "1:12:500", so that "1:12:"
        // in front of it names the item.
        const size_t count = entry.rfind(':') + 1;
        const auto same = std::ranges::find_if(entries, [&](const std::string& other) {
            // Only entries of type 1 are merged; a hero or a skill named twice stays two entries.
            // With "1:12:30" already there, "1:12:500" makes it "1:12:530". Comparing the places
            // of the last colons keeps out entries that merely begin alike and have more parts.
            return entry.starts_with("1:") && other.starts_with(entry.substr(0, count)) &&
                   other.rfind(':') + 1 == count;
        });
        if (same == entries.end())
            entries.emplace_back(entry);
        else
            *same = fmt::format(
                "{}{}", entry.substr(0, count),
                engine::ParseInt(std::string_view(*same).substr(count)) + engine::ParseInt(entry.substr(count)));
    }
}

void ShowRewards(engine::RowList& list, std::string_view rewards) {
    std::vector<std::string> entries;
    // As an entry, "0" would have one number instead of three, and ShowPrsRes would throw.
    if (rewards != "0") AddRewards(entries, rewards);
    list.Show(entries.size(), [&](size_t i, KeyList& cell) { ShowPrsRes(cell, entries[i]); });
}

void ShowPrsRes(KeyList& cell, std::string_view entry) {
    const auto numbers = engine::ParseInts(entry, ':');
    if (numbers.size() != 3) throw std::invalid_argument("no reward: " + std::string(entry));
    const int type = numbers[0], id = numbers[1], count = numbers[2];
    // Found before the cell is touched, so that an entry that names nothing known leaves the cell
    // as it was.
    const Looks looks = LooksOf(type, id, count);

    cell.Owner().SetActive(true);
    // Without an icon the picture is taken away, or a cell used again would keep its last one.
    cell.Get<Image>("iconimg")->SetSprite(looks.icon.empty() ? nullptr : GetSprite(looks.iconAtlas, looks.icon));
    cell.Get<Image>("awardlvimg")->SetSprite(GetQualitySprite(looks.ground, looks.quality));
    cell.Get<Image>("borderImg")->SetSprite(GetQualitySprite(looks.frame, looks.quality));
    cell.Get<engine::Label>("numberText")->SetText(looks.text);
    cell.Get<SceneObject>("yijingqu")->SetActive(type == 5 && count == 0);
    // A hero's or a skill's number may be that of some other item.
    if (type == 1 || type == 5) {
        SetItemDescClick(cell.Owner(), id, count);
    } else if (auto* button = cell.Owner().Get<engine::Button>()) {
        // The cell may have shown an item before, and its handler would still open that item's
        // description. SetItemDescClick enables the button again.
        button->SetEnabled(false);
    }
}

void SetItemDescClick(SceneObject& object, int itemId, int count, int64_t equipUid) {
    auto& button = object.GetOrAdd<engine::Button>();
    button.SetEnabled(true);
    button.OnClick([=] {
        // A piece that the player owns goes by its own number; the item id doesn't matter then.
        if (equipUid != 0) return Notify(UINotifEnum::OPEN_EQUIP_SHOW_DETAIL_AFTER_GET, equipUid);
        // Looked up at the tap, not when the handler is set. An unknown id makes the tap do
        // nothing, and so does an item of any type but the two below.
        const config::Item* const item = ConfigManager::Instance().GetItemDataByID(itemId);
        if (!item) return;
        if (item->Type == config::Equipment) Notify(UINotifEnum::OPEN_EQUIP_SHOW_DETAIL_BEFORE_GET, itemId);
        if (item->Type == config::PlainItem) Notify(UINotifEnum::OPEN_ITEM_SHOW_DETAIL, std::pair(itemId, count));
    });
}

// A count of 0 or less hides all children, and one above their number shows them all.
void SetChildActiveByNum(const SceneObject& parent, int count) {
    for (int i = 0; i < parent.ChildCount(); ++i) parent.Child(i).SetActive(i < count);
}

void SetChildActiveByIndex(const SceneObject& parent, int index) {
    for (int i = 0; i < parent.ChildCount(); ++i) parent.Child(i).SetActive(i == index);
}

bool IsTransformationName(const SceneObject& parent, std::string_view name) {
    return OnDesryTransformationIndex(parent, name) >= 0;
}

int OnDesryTransformationIndex(const SceneObject& parent, std::string_view name) {
    for (int i = 0; i < parent.ChildCount(); ++i) {
        const std::string& child = parent.Child(i).Name();
        // The name may stand anywhere, and case matters: "Hero" finds "Hero12" but passes over
        // "HeroCamp". A name that itself contains "Camp" is therefore never found.
        if (child.find(name) != std::string::npos && child.find("Camp") == std::string::npos) return i;
    }
    return -1;
}

void OnDesryTransformationName(const SceneObject& parent, std::string_view name) {
    if (const int i = OnDesryTransformationIndex(parent, name); i >= 0) parent.Child(i).Destroy();
}

void ShowStarAndlv(KeyList& cell, int stars, int level) {
    cell.Owner().SetActive(true);
    cell.Get<engine::Label>("LvText")->SetText(fmt::to_string(level));
    SetChildActiveByNum(*cell.Get<SceneObject>("starlv"), stars);
}

// "AB金" is 1 + 1 + 2 = 4 wide. SubString measures differently: there "é" and "?" count 1, here 2.
int GetStrLength(std::string_view text) {
    int width = 0;
    // What can't be written in ASCII is counted as the question mark that would stand for it.
    for (const std::string_view character : engine::Characters(text))
        width += character.size() > 1 || character == "?" ? 2 : 1;
    return width;
}

std::string SubString(std::string_view text, int width) {
    std::string cut;
    for (const std::string_view character : engine::Characters(text)) {
        width -= engine::DecodeCharacter(character) > 255 ? 2 : 1;
        // A character that doesn't fit as a whole is left out: of "金币AB", a width of 5 keeps
        // "金币A", and a width of 3 keeps only "金", with one place unused.
        if (width < 0) break;
        cut += character;
    }
    return cut;
}

bool IsInteger(std::string_view text) {
    try {
        // A number that is too large for 32 bits, such as 2147483648, is refused as well.
        return std::in_range<int32_t>(engine::ParseInt(text));
    } catch (const std::invalid_argument&) {
        return false;
    }
}

// A 0 doesn't tell whether there was a number above 0: {-3, -1} and an empty list both give it.
// {2, 7, 7} gives 1.
size_t GetMaxValueList(const std::vector<int>& list) {
    const auto largest = std::ranges::max_element(list);
    return largest == list.end() || *largest <= 0 ? 0 : static_cast<size_t>(largest - list.begin());
}

size_t GetMinValueList(const std::vector<int>& list) {
    // Without this an empty list would give 0, as if it had a first number.
    if (list.empty()) throw std::out_of_range("an empty list has no smallest number");
    return static_cast<size_t>(std::ranges::min_element(list) - list.begin());
}

std::string GetLargeNumberOf(int number) {
    // The rest is cut off, not rounded: 19999999 is "1999w".
    return number < 10'000'000 ? fmt::to_string(number) : fmt::format("{}w", number / 10'000);
}

void PopIn(SceneObject& cell, size_t place, float seconds, float apart) {
    // A growth still running from an earlier showing would go on changing the scale alongside the
    // new one.
    engine::tween::KillAll(cell);
    // Set at once, since the tween may start late: at place 3 and 0.1 seconds apart, the cell
    // stays invisible for 0.3 seconds. OutBack then carries it a little beyond full size before it
    // settles.
    cell.transform().SetLocalScale({0, 0, 1});
    engine::tween::Scale(cell, 1, seconds)
        .SetEase(engine::Ease::OutBack)
        .SetDelay(apart * static_cast<float>(place))
        .SetUnscaled();
}

}  // namespace RQFramework::UIToolsHelper
