#include "client/core/ui/UITextHelp.h"

#include <fmt/format.h>

#include <ctime>
#include <initializer_list>

namespace RQFramework {
namespace {

struct Word {
    int number;
    std::string_view text;
};

std::string_view Find(int number, std::initializer_list<Word> words, std::string_view other) {
    for (const Word& word : words) {
        if (word.number == number) return word.text;
    }
    return other;
}

}  // namespace

namespace UITextHelp {

std::string GetTimeShowFromSec(int seconds) {
    if (seconds < 1) return "00:00";
    const int days = seconds / 86400, hours = seconds / 3600 % 24;
    std::string text;
    if (days > 0) text = fmt::format("{}d ", days);
    if (hours > 0) {
        text += fmt::format("{}:", hours);
    } else if (days > 0) {
        text += "00:";
    }
    return text + fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
}

std::string GetDateText(int32_t seconds) {
    const std::time_t time = seconds;
    std::tm date{};
    localtime_r(&time, &date);
    return fmt::format("{}年{}月{}日 {:02}:{:02}", date.tm_year + 1900, date.tm_mon + 1, date.tm_mday, date.tm_hour,
                       date.tm_min);
}

std::string_view GetTargetText(int attackGoal) {
    return Find(attackGoal, {{1, "全部"}, {2, "地面"}, {3, "空中"}}, "");
}

std::string_view GetItemTypeText(int type) {
    return Find(type, {{2, "材料"}, {3, "碎片"}, {4, "消耗"}, {5, "英雄经验"}}, "道具");
}

std::string_view GetSkillQualityText(int quality) {
    return Find(quality, {{2, "精良"}, {3, "史诗"}, {4, "传说"}, {5, "神话"}}, "优秀");
}

std::string_view GetSkillTypeText(int useKind) {
    return Find(useKind, {{2, "被动"}, {3, "光环"}, {4, "触发"}}, "主动");
}

std::string_view GetBuffAddTypeName(int type) {
    return Find(type, {{2, "骑兵"}, {3, "弓兵"}, {4, "飞兵"}, {5, "魔法&牧师"}, {6, "野兽&魔物"}}, "步兵");
}

std::string GetAttackPauseText(int tenths) {
    return fmt::format("{:g}秒", tenths / 10.0);
}

std::string GetRangeText(int hundredths) {
    return GetSpeedText(hundredths) + "码";
}

std::string GetSpeedText(int hundredths) {
    return fmt::format("{:g}", hundredths / 100.0);
}

void SetTalentSkillTextColor(engine::Label& label, int quality) {
    constexpr uint32_t colours[] = {0x83a2be, 0x2c6fbc, 0x7412ca, 0xcb7613, 0xb9322f};
    label.outlineColor =
        quality >= 1 && quality <= 5 ? engine::Color::Hex(colours[quality - 1]) : engine::Color{0, 0, 0, 0};
}

void ShowPrice(engine::Label& label, int price, int owned) {
    label.SetText(std::to_string(price));
    label.color = owned < price ? engine::Color{1, 0.35f, 0.3f} : engine::Color{};
}

}  // namespace UITextHelp

std::string_view UIShowHelp::getJibanColor(int quality) {
    return Find(quality, {{5, "FFCC60"}, {4, "60A0FF"}}, "6A7D95");
}

}  // namespace RQFramework
