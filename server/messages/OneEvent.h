// The ids of the many small things that are remembered about a player. Saved games and requests name them so.
#pragma once

#include <cstdint>

namespace EModel {

namespace OneEvent {
constexpr int32_t MainMission = 1;
constexpr int32_t Ranking = 2;
constexpr int32_t StageStars = 3;
constexpr int32_t LastNewDay = 4;  // when a day began for him last, in seconds since 1970
constexpr int32_t EnergyBought = 5;
constexpr int32_t DailyMissions = 6;
constexpr int32_t Tasks = 7;  // of the chapter that he is at, which Extend tells
constexpr int32_t Achievements = 8;
constexpr int32_t Companions = 9;
constexpr int32_t SignIn = 10;  // days taken, and when the last one was
constexpr int32_t Portraits = 12;
constexpr int32_t ExchangeCode = 13;  // codes that were redeemed
constexpr int32_t TowerRanking = 14;
constexpr int32_t Funds = 16;
constexpr int32_t MonthCards = 17;
constexpr int32_t Arena = 18;
constexpr int32_t HardStageStars = 19;  // and in Extend the stage that he is at there
constexpr int32_t SpendingGifts = 20;   // a 1 for each that was taken
constexpr int32_t Holiday = 21;         // as SignIn
constexpr int32_t ChunjieData = 22;
constexpr int32_t ShopBuduiData = 23;
// Tries left today at the snow monster and the beast of the new year, and when that day began. Four places more are
// kept.
constexpr int32_t DayEvents = 24;
constexpr int32_t ZhuxianJJData = 25;
constexpr int32_t ZhaomuJJData = 26;
constexpr int32_t StageChests = 27;
constexpr int32_t HardStageChests = 28;
constexpr int32_t Troops = 31;
constexpr int32_t SkillBooks = 32;
}  // namespace OneEvent

}  // namespace EModel
