// Words for what the tables only number, and numbers and times as the player reads them.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/ui/Label.h"

namespace RQFramework {

namespace UITextHelp {

// "01:15", "1:01:40", "1d 1:01:01".
std::string GetTimeShowFromSec(int seconds);
// What is left of a wait: "5分", "3时5分", and to the second "5分0秒", "3时5分0秒", "2天3时5分0秒".
std::string GetFurtureTimeOnlyHourAndMin(int64_t seconds);
std::string GetTimeNoSecond(int64_t seconds);
// The time of day as this device writes it, of seconds since 1970 UTC.
std::string GetFurtureTime(int64_t seconds);
// Seconds since 1970 by the device's clock: "2024年1月1日 12:05".
std::string GetDateText(int32_t seconds);

// How long words that go away by themselves have to be seen.
float SecondsToRead(std::string_view text);

// Tables count a fighter's pace in tenths of a second, distances in hundredths: "1.2秒", "1.5码", "3.6".
std::string GetAttackPauseText(int tenths);
std::string GetRangeText(int hundredths);
std::string GetSpeedText(int hundredths);

// Whom a fighter can hit: Creature.AtkGoal and Career.AtkGoal.
std::string_view GetTargetText(int attackGoal);
// Item.Type2
std::string_view GetItemTypeText(int type);
// Skills.Quality and Skills.UseKind
std::string_view GetSkillQualityText(int quality);
std::string_view GetSkillTypeText(int useKind);
// A fighter's stat, 1 to 28.
std::string_view GetPropTypeText(int stat);
// The class of soldiers that a buff is for.
std::string_view GetBuffAddTypeName(int type);

// The edge of the letters tells the quality, 1 to 5.
void SetTalentSkillTextColor(engine::Label& label, int quality);
// Red when he has less than that.
void ShowPrice(engine::Label& label, int price, int owned);

}  // namespace UITextHelp

namespace UIShowHelp {

// For a colour tag, without the "#": how good a combination of skills is.
std::string_view getJibanColor(int quality);

std::string_view getnandutext(int difficulty);
// "%" after the stats that are shares.
std::string_view GetPercentTu(int stat);

// In the player's language: a stat, a piece of equipment by its slot and by quality and slot, and a kind of fight.
std::string GetStatsChinese(int stat);
std::string GetEquipTypeChinese(int slot);
std::string GetEquipTypeChinese(int quality, int slot);
std::string GetFightNameChinese(int id);

}  // namespace UIShowHelp

}  // namespace RQFramework
