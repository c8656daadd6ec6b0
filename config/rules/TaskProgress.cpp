/*
 * Converts task and gift progress between saved text and lists, finds entries in them, and works
 * out the day of the seven-day tasks. Both kinds share one strict decoder and one search; they
 * differ in how many numbers an entry has and which field is the id.
 */
#include "config/rules/TaskProgress.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/base/Text.h"
#include "framework/TimeHelper.h"

namespace config {
namespace {

// The first number of an entry must be its id, as the check for repeats compares it with the
// member given.
template <class Entry, class Read>
std::vector<Entry> Decode(std::string_view text, size_t parts, int Entry::*id, Read read) {
    std::vector<Entry> entries;
    // No progress is a valid text, so it returns before the check for the number of parts.
    if (text.empty()) return entries;
    for (std::string_view part : engine::Split(text, '|')) {
        const std::vector<int> numbers = engine::ParseInts(part, ':');
        // Checked before read is called, which takes its numbers by index.
        if (numbers.size() != parts) {
            throw std::invalid_argument(fmt::format("progress \"{}\" needs {} numbers", part, parts));
        }
        for (const Entry& entry : entries) {
            if (entry.*id == numbers[0])
                throw std::invalid_argument(fmt::format("progress names {} twice", numbers[0]));
        }
        entries.push_back(read(numbers));
    }
    return entries;
}

// The pointer leads into the vector, so adding an entry may leave it dangling. AddGift uses it up
// before it could add one.
template <class Entry>
Entry* Find(std::vector<Entry>& entries, int Entry::*member, int id) {
    for (Entry& entry : entries) {
        if (entry.*member == id) return &entry;
    }
    return nullptr;
}

}  // namespace

std::vector<TaskProgress> DecodeTasks(std::string_view text) {
    return Decode(text, 3, &TaskProgress::TaskID, [](const auto& n) { return TaskProgress{n[0], n[1], n[2]}; });
}

std::vector<GiftProgress> DecodeGifts(std::string_view text) {
    return Decode(text, 2, &GiftProgress::GiftID, [](const auto& n) { return GiftProgress{n[0], n[1]}; });
}

std::string EncodeTasks(const std::vector<TaskProgress>& tasks) {
    std::string text;
    for (const TaskProgress& task : tasks) {
        text += fmt::format("{}{}:{}:{}", text.empty() ? "" : "|", task.TaskID, task.Num, task.State);
    }
    return text;
}

std::string EncodeGifts(const std::vector<GiftProgress>& gifts) {
    std::string text;
    for (const GiftProgress& gift : gifts) {
        text += fmt::format("{}{}:{}", text.empty() ? "" : "|", gift.GiftID, gift.Num);
    }
    return text;
}

TaskProgress* FindTask(std::vector<TaskProgress>& tasks, int id) {
    return Find(tasks, &TaskProgress::TaskID, id);
}

GiftProgress* FindGift(std::vector<GiftProgress>& gifts, int id) {
    return Find(gifts, &GiftProgress::GiftID, id);
}

int SevenTaskDay(int64_t end) {
    constexpr int eventDays = 8;
    using EModel::TimeHelper::DateOf;
    // With an end on the 20th the first day is the 12th: the 12th gives 1, the 14th 3 and the 20th
    // 9. Dates before the 12th give 0 or less.
    const auto firstDay = DateOf(end) - std::chrono::days(eventDays);
    return static_cast<int>((DateOf(EModel::TimeHelper::ClientNowSeconds()) - firstDay).count()) + 1;
}

std::string AddGift(std::string_view text, int id, int add) {
    auto gifts = DecodeGifts(text);
    // Adding 2 to "7:1|8:0" gives "7:1|8:2" for gift 8 and "7:1|8:0|9:2" for gift 9.
    if (GiftProgress* gift = FindGift(gifts, id)) {
        gift->Num += add;
    } else {
        gifts.push_back({id, add});
    }
    return EncodeGifts(gifts);
}

}  // namespace config
