// What a player can ask for in a C2G_GetAwardByConfig. Kinds without a word beside them bring nothing of their own: they
// are answered with his account as it is.
#pragma once

#include <cstdint>

namespace EModel::ConfigGetAward {

constexpr int32_t Gem8 = 1;
constexpr int32_t Renwu = 2;            // tasks, their chapters and the daily chest
constexpr int32_t BuduiCost = 3;        // raising a troop of the mercenary camp
constexpr int32_t Sign = 4;             // signing in on each of the first days
constexpr int32_t HuodongTongguan = 5;  // beginning an event of the day
constexpr int32_t Mail = 6;             // what a mail brings
constexpr int32_t OTherTonguan = 7;     // the first win of a side stage
constexpr int32_t ChouTroop = 8;        // the price of recruiting
constexpr int32_t EquipFix = 9;         // the price of forging
constexpr int32_t PveTonguan = 10;      // a main-line stage won, lost or swept
constexpr int32_t ShouhuTonguan = 11;
constexpr int32_t GlobaSet = 12;        // a price out of the table GlobalSet, and skill books
constexpr int32_t BuyKing = 14;         // a portrait
constexpr int32_t UnlockSkill = 15;
constexpr int32_t ShenyuanTongguan = 16;
constexpr int32_t WujinShouhu = 17;
constexpr int32_t XunlianchangAward = 18;
constexpr int32_t ShopAward = 19;
constexpr int32_t BuyEnery = 20;        // energy for diamonds
constexpr int32_t ShopBuy = 21;
constexpr int32_t MissionLeader = 22;   // a step of the guided quest
constexpr int32_t PveKNTonguan = 23;    // the same on the hard line
constexpr int32_t RMBAward = 24;        // thanks for what was spent in all
constexpr int32_t GuoQingAward = 25;    // a day of the holiday
constexpr int32_t PassDadiAward = 26;   // floors of the endless tower
constexpr int32_t PveAwardData = 27;
constexpr int32_t PveDiffAwardData = 28;
constexpr int32_t ZodiRuvuAward = 29;   // the star chests of a stage

}  // namespace EModel::ConfigGetAward

namespace EModel {

// What he pays in, where he can choose.
enum class Payment : int32_t {
    Gold = 1,
    Diamonds = 2,
    SkillPoints = 3,  // only for skill books
    Welcome = 502,    // only for the first troops, who cost nothing
};

// How a stage ended. Any other number is a victory, too.
namespace StageResult {
constexpr int32_t Won = 0;
constexpr int32_t Swept = -1;
constexpr int32_t Lost = -2;
}  // namespace StageResult

// What he claims on the task screen.
namespace TaskClaim {
constexpr int32_t OneTask = 1;
constexpr int32_t Chapter = 2;
constexpr int32_t DailyChest = 3;
}  // namespace TaskClaim

}  // namespace EModel
