/*
 * Turns the numbers of tables, and times, into text for the player. Find is the lookup that most
 * of the word functions share: a number that isn't listed gets the fallback, which often is also
 * the word for 1. UITextHelp has its words written out here, while the functions of UIShowHelp
 * that return a std::string mostly look up a key in the language table through InLanguage. Nothing
 * is kept between calls.
 */
#include "client/core/ui/UITextHelp.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>
#include <initializer_list>

#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"

namespace RQFramework {
namespace {

struct Word {
    int number;
    std::string_view text;
};

// The callers pass literals, so the view that is returned stays valid after the list is gone.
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
        // Keeps the place of the hours when there are days: 86465 seconds read "1d 00:01:05",
        // where "1d 01:05" could be taken for hours and minutes.
        text += "00:";
    }
    return text + fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
}

// Seconds are cut off, not rounded, so the last minute of a wait reads "0分". Hours aren't split
// into days: 90000 seconds are 1500 minutes and read "25时0分". A negative wait counts as 0.
std::string GetFurtureTimeOnlyHourAndMin(int64_t seconds) {
    const int64_t minutes = std::max<int64_t>(seconds, 0) / 60;
    return minutes < 60 ? fmt::format("{}分", minutes) : fmt::format("{}时{}分", minutes / 60, minutes % 60);
}

std::string GetTimeNoSecond(int64_t seconds) {
    seconds = std::max<int64_t>(seconds, 0);
    const int64_t days = seconds / 86400, hours = seconds / 3600 % 24;
    std::string text;
    if (days > 0) text = fmt::format("{}天", days);
    // Asks for the whole time, not for the hours left over, so that a full day still names them:
    // 86400 reads "1天0时0分0秒".
    if (seconds >= 3600) text += fmt::format("{}时", hours);
    return text + fmt::format("{}分{}秒", seconds / 60 % 60, seconds % 60);
}

std::string GetFurtureTime(int64_t seconds) {
    const std::time_t time = seconds;
    std::tm date{};
    // Stays in UTC, unlike GetDateText, so 3600 is one o'clock on every device, whatever its time
    // zone.
    gmtime_r(&time, &date);
    char text[64];
    // strftime returns how many characters it wrote, which becomes the length of the string; it
    // returns 0 when they don't fit, and the string is empty.
    return {text, std::strftime(text, sizeof text, "%X", &date)};
}

std::string GetDateText(int32_t seconds) {
    const std::time_t time = EModel::TimeHelper::FromSaved(seconds);
    std::tm date{};
    localtime_r(&time, &date);
    // tm counts years from 1900 and months from 0, so 124 and 0 stand for January 2024.
    return fmt::format("{}年{}月{}日 {:02}:{:02}", date.tm_year + 1900, date.tm_mon + 1, date.tm_mday, date.tm_hour,
                       date.tm_min);
}

std::string_view GetTargetText(int attackGoal) {
    return Find(attackGoal, {{1, "全部"}, {2, "地面"}, {3, "空中"}}, "");
}

// Type 1 has no line of its own; it shares the general word with all unknown types.
std::string_view GetItemTypeText(int type) {
    return Find(type, {{2, "材料"}, {3, "碎片"}, {4, "消耗"}, {5, "英雄经验"}}, "道具");
}

std::string_view GetSkillQualityText(int quality) {
    return Find(quality, {{2, "精良"}, {3, "史诗"}, {4, "传说"}, {5, "神话"}}, "优秀");
}

std::string_view GetSkillTypeText(int useKind) {
    return Find(useKind, {{2, "被动"}, {3, "光环"}, {4, "触发"}}, "主动");
}

std::string_view GetPropTypeText(int stat) {
    constexpr std::string_view words[] = {
        "生命",     "攻击",     "防御",     "法强",         "移速",         "射程",     "攻速",
        "物抗",     "普攻增伤", "技能增伤", "技能减伤",     "暴击",         "暴击伤害", "吸血",
        "晕击",     "韧性",     "魔穿",     "闪避",         "命中",         "反伤",     "真实伤害",
        "部队生命", "部队攻击", "部队防御", "武将生命恢复", "部队生命恢复", "魔防",     "技巧"};
    // Stat n has the word at place n - 1, so the 28 has to grow with the list. A number outside of
    // it gets the first word, not an empty one as in GetTargetText.
    return words[stat >= 1 && stat <= 28 ? stat - 1 : 0];
}

std::string_view GetBuffAddTypeName(int type) {
    return Find(type, {{2, "骑兵"}, {3, "弓兵"}, {4, "飞兵"}, {5, "魔法&牧师"}, {6, "野兽&魔物"}}, "步兵");
}

// Divided by 10.0, as a whole 10 would cut off the tenths. The format drops zeros at the end: 12
// gives "1.2秒", 10 gives "1秒".
std::string GetAttackPauseText(int tenths) {
    return fmt::format("{:g}秒", tenths / 10.0);
}

std::string GetRangeText(int hundredths) {
    return GetSpeedText(hundredths) + "码";
}

// Keeps six significant digits and no zeros at the end: 360 gives "3.6", 400 gives "4", 1234567
// gives "12345.7".
std::string GetSpeedText(int hundredths) {
    return fmt::format("{:g}", hundredths / 100.0);
}

// A text of 12 characters has 0.5 + 12 / 6 = 2.5 seconds, an empty one still half a second.
float SecondsToRead(std::string_view text) {
    constexpr float charactersASecond = 6, untilSeen = 0.5f;
    return untilSeen + static_cast<float>(engine::CharacterCount(text)) / charactersASecond;
}

void SetTalentSkillTextColor(engine::Label& label, int quality) {
    constexpr uint32_t colours[] = {0x83a2be, 0x2c6fbc, 0x7412ca, 0xcb7613, 0xb9322f};
    // Any other quality gets a colour of four zeros, so that a label used again doesn't keep the
    // edge of its last quality.
    label.outlineColor =
        quality >= 1 && quality <= 5 ? engine::Color::Hex(colours[quality - 1]) : engine::Color{0, 0, 0, 0};
}

void ShowPrice(engine::Label& label, int price, int owned) {
    label.SetText(std::to_string(price));
    // Set in both cases, so that a red label turns back once he can pay; owning exactly the price
    // is enough. This replaces whatever colour the label had before.
    label.color = owned < price ? engine::Color{1, 0.35f, 0.3f} : engine::Color{};
}

}  // namespace UITextHelp

namespace UIShowHelp {
namespace {

std::string InLanguage(std::string_view key) {
    return ConfigManager::Instance().GetLanguageByKey(std::string(key));
}

}  // namespace

std::string_view getJibanColor(int quality) {
    return Find(quality, {{5, "FFCC60"}, {4, "60A0FF"}}, "6A7D95");
}

std::string_view getnandutext(int difficulty) {
    return Find(difficulty, {{1, "困难"}, {2, "极难"}, {3, "史诗级"}, {4, "天灾级"}, {5, "神级"}}, "默认");
}

// The first seven stats and 21, true damage, are plain amounts. Stat 12 gets the sign, and so do
// the stats of the troops from 22 on.
std::string_view GetPercentTu(int stat) {
    return stat < 8 || stat == 21 ? "" : "%";
}

std::string GetStatsChinese(int stat) {
    constexpr std::string_view keys[] = {"HeroHp",
                                         "Atk",
                                         "Def",
                                         "Ap",
                                         "HeroSpeed",
                                         "HeroShecheng",
                                         "HeroGongsu",
                                         "HeroJianshang",
                                         "HeroZengshang",
                                         "HeroSkillZengshang",
                                         "HeroSkillJianshang",
                                         "HeroBaoji",
                                         "HeroBaojiShanghai",
                                         "HeroWuliXixue",
                                         "HeroJiyun",
                                         "HeroRenXing",
                                         "HeroMoChuang",
                                         "HeroShanbi",
                                         "HeroMingzhong",
                                         "HeroFanshang",
                                         "HeroTrueShanghai",
                                         "TroopsHp",
                                         "TroopsAtk",
                                         "TroopsDef",
                                         "HeroHphuifu",
                                         "TroopHphuifu",
                                         "魔防",
                                         "技巧"};
    // Stat n has the key at place n - 1: 12 finds "HeroBaoji". The order must therefore stay as it
    // is, and the 28 must match the number of keys. The word for a stat out of range is fixed and
    // isn't looked up.
    return stat >= 1 && stat <= 28 ? InLanguage(keys[stat - 1]) : "其它";
}

std::string GetEquipTypeChinese(int slot) {
    return InLanguage(
        Find(slot, {{2, "XiangLian"}, {3, "WuQi"}, {4, "FangJu"}, {5, "XieZi"}, {6, "BaoWu"}}, "PeiJian"));
}

std::string GetEquipTypeChinese(int quality, int slot) {
    const std::string_view key = Find(
        quality, {{1, "CiPin"}, {2, "PuTong"}, {3, "JingLiang"}, {4, "XiYou"}, {5, "ChuanShuo"}, {6, "ShenJi"}}, "");
    // An unknown quality adds nothing in front, and no lookup is made for it. Quality 5 and slot 3
    // join the texts of "ChuanShuo" and "WuQi".
    return (key.empty() ? "" : InLanguage(key)) + GetEquipTypeChinese(slot);
}

// Only 52 to 55 have names of their own; every other id is called a boss fight.
std::string GetFightNameChinese(int id) {
    return InLanguage(
        Find(id, {{52, "AtkFight"}, {53, "ShouhuFight"}, {54, "JiuyuanFight"}, {55, "HusongFight"}}, "BossFight"));
}

}  // namespace UIShowHelp

}  // namespace RQFramework
