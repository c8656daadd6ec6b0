// What the server tells about a player: his account, heroes, items, mails and whatever else travels inside the answers
// to his requests. Those that are kept are kept exactly so in his saved records.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "server/messages/OrNull.h"

namespace EModel {

// So many of an item: of a stack by its unique id, or of a kind by its row in the item table.
struct NormalItem {
    // Nothing in the struct tells which of the two kinds of id is meant; the message that carries
    // it has to settle that. The 64 bits are needed for a unique id such as PlayerItemData::Id,
    // while a row such as PlayerItemData::Itemid has 32.
    int64_t ItemId = 0;
    int32_t ItemNum = 0;

    // Calls the visitor once for each member, with a name and a pointer to member instead of a
    // value. No object is needed for that, and one list can serve both reading and writing. The
    // other structs here work the same way. A member that is left out of Fields still exists in
    // memory, but no visitor meets it, so it would neither travel nor be saved.
    static void Fields(auto&& field) {
        field("ItemId", &NormalItem::ItemId);
        field("ItemNum", &NormalItem::ItemNum);
    }
};

// One thing that a summon or the idle awards brought.
struct CallItem {
    int32_t ItemType = 0;
    // Has 32 bits, enough for a row of the item table but not for a unique id such as
    // PlayerItemData::Id.
    int32_t ItemId = 0;
    int32_t ItemNum = 0;
    int32_t ItemQuality = 0;
    int32_t CardId = 0;

    static void Fields(auto&& field) {
        field("ItemType", &CallItem::ItemType);
        field("ItemId", &CallItem::ItemId);
        field("ItemNum", &CallItem::ItemNum);
        field("ItemQuality", &CallItem::ItemQuality);
        field("CardId", &CallItem::CardId);
    }
};

// A gift offer that is on sale for a limited time.
struct LimitGiftData {
    int32_t GiftId = 0;
    int32_t GiftType = 0;
    int32_t BuyState = 0;
    int32_t LeftTime = 0;
    // Has 64 bits, while LeftTime and CdTime beside it have 32. A value moved from here into one
    // of those is narrowed.
    int64_t SyncTime = 0;
    int32_t CdTime = 0;
    int32_t BigType = 0;
    int32_t ShowAgain = 0;

    static void Fields(auto&& field) {
        field("GiftId", &LimitGiftData::GiftId);
        field("GiftType", &LimitGiftData::GiftType);
        field("BuyState", &LimitGiftData::BuyState);
        field("LeftTime", &LimitGiftData::LeftTime);
        field("SyncTime", &LimitGiftData::SyncTime);
        field("CdTime", &LimitGiftData::CdTime);
        field("BigType", &LimitGiftData::BigType);
        field("ShowAgain", &LimitGiftData::ShowAgain);
    }
};

// A king of the card battle; CardGroup is his deck, a card id a slot.
struct KingData {
    int32_t KingType = 0;
    int32_t KingLevel = 0;
    int32_t KingExp = 0;
    // The position is the slot. Erasing an entry moves the later cards: without its first entry,
    // {5, 8, 9} has card 8 in slot 0 instead of slot 1. To empty a slot and keep the others in
    // place, overwrite the entry.
    std::vector<int32_t> CardGroup;

    static void Fields(auto&& field) {
        field("KingType", &KingData::KingType);
        field("KingLevel", &KingData::KingLevel);
        field("KingExp", &KingData::KingExp);
        field("CardGroup", &KingData::CardGroup);
    }
};

// Everything the card battle keeps between its runs: kings, card box, techs, sweeps and idle awards.
struct ZodiRuvuData {
    int32_t BoxLevel = 0;
    int32_t BoxExp = 0;
    // Each king carries his own KingType. Find one by that and not by position, since the struct
    // keeps no order and does not stop two entries from having the same type.
    std::vector<KingData> KingDatas;
    // Refers to a king by type. Nothing here makes sure that KingDatas has such a king, so a
    // lookup must be ready to find none, above all with the default 0 and an empty list.
    int32_t CurKingType = 0;
    std::vector<int32_t> DungeonAward;
    int32_t BoxCallCount1 = 0;
    int32_t BoxCallCount2 = 0;
    // Begins two pairs, one for each of the two calls: a count and the Max that belongs to it. The
    // struct does not hold a count to its Max, so whoever changes either must do that.
    int32_t BoxCallAdFree1 = 0;
    int32_t BoxCallAdMaxFree1 = 0;
    int32_t BoxCallAdFree2 = 0;
    int32_t BoxCallAdMaxFree2 = 0;
    int32_t PowerState = 0;
    int64_t ShopRefreshTime = 0;
    // Levels without tech ids, unlike PlayerTech, which has a TechId beside its TechLv. Only the
    // position tells which tech is meant, so a new one goes to the end and none may be taken out
    // of the middle.
    std::vector<int32_t> TechLvs;
    int32_t TechGetAwardLvl = 0;
    int32_t LeftHookTime1 = 0;
    int32_t LeftHookTime2 = 0;
    std::vector<CallItem> HookAwards;
    int32_t TotalAdCount = 0;
    int32_t TotalSweepCount = 0;
    int32_t SweepFree = 0;
    int32_t SweepMaxFree = 0;
    int32_t SweepAdFree = 0;
    int32_t SweepAdMaxFree = 0;

    // SavedFields of PlayerBaseDataServer visits this struct as one nested value, so these texts
    // become part of the saved record. Renaming a C++ member alone changes nothing there. Changing
    // its text does, because records written earlier still have the old one.
    static void Fields(auto&& field) {
        field("BoxLevel", &ZodiRuvuData::BoxLevel);
        field("BoxExp", &ZodiRuvuData::BoxExp);
        field("KingDatas", &ZodiRuvuData::KingDatas);
        field("CurKingType", &ZodiRuvuData::CurKingType);
        field("DungeonAward", &ZodiRuvuData::DungeonAward);
        field("BoxCallCount1", &ZodiRuvuData::BoxCallCount1);
        field("BoxCallCount2", &ZodiRuvuData::BoxCallCount2);
        field("BoxCallAdFree1", &ZodiRuvuData::BoxCallAdFree1);
        field("BoxCallAdMaxFree1", &ZodiRuvuData::BoxCallAdMaxFree1);
        field("BoxCallAdFree2", &ZodiRuvuData::BoxCallAdFree2);
        field("BoxCallAdMaxFree2", &ZodiRuvuData::BoxCallAdMaxFree2);
        field("PowerState", &ZodiRuvuData::PowerState);
        field("ShopRefreshTime", &ZodiRuvuData::ShopRefreshTime);
        field("TechLvs", &ZodiRuvuData::TechLvs);
        field("TechGetAwardLvl", &ZodiRuvuData::TechGetAwardLvl);
        field("LeftHookTime1", &ZodiRuvuData::LeftHookTime1);
        field("LeftHookTime2", &ZodiRuvuData::LeftHookTime2);
        field("HookAwards", &ZodiRuvuData::HookAwards);
        field("TotalAdCount", &ZodiRuvuData::TotalAdCount);
        field("TotalSweepCount", &ZodiRuvuData::TotalSweepCount);
        field("SweepFree", &ZodiRuvuData::SweepFree);
        field("SweepMaxFree", &ZodiRuvuData::SweepMaxFree);
        field("SweepAdFree", &ZodiRuvuData::SweepAdFree);
        field("SweepAdMaxFree", &ZodiRuvuData::SweepAdMaxFree);
    }
};

// The player's account: level, currencies (Money is gold, Crystal diamonds), progress in every mode and what he bought.
// SuiChong is the companion shown beside the portrait; Hook... are the idle awards.
struct PlayerBaseDataServer {
    // Visited by Fields but not by SavedFields. Code that fills an account from the record by
    // SavedFields must set this one itself.
    int64_t Userid = 0;
    // IsNull is true only while no value was ever given and the text is empty. That tells an
    // account that has no name yet from one whose name was set.
    OrNull<std::string> NickName;
    int32_t PlayerLevel = 0;
    int32_t PlayerExp = 0;
    int32_t Portrait = 0;
    int32_t Money = 0;
    int32_t Crystal = 0;
    int32_t Energy = 0;
    int32_t SuiChong = 0;
    int32_t PveMaxLevel = 0;
    int32_t BattleMoneyMaxLevel = 0;
    int32_t BattleSkillMaxLevel = 0;
    int32_t BattleExpMaxLevel = 0;
    int32_t BattleEquipMaxLevel = 0;
    int32_t WujinShouhuMaxLevel = 0;
    int32_t WujinPataMaxLevel = 0;
    // A float cannot hold every decimal fraction exactly, so a sum of many small amounts may lie
    // slightly beside the expected one. Keep that in mind when comparing it with a limit.
    float TotalRenMinBi = 0;
    // Assigning a list marks it as filled, even one without entries, and IsNull then stays false
    // through a later clear(). Adding in place sets no mark: push_back(3) makes IsNull false only
    // because the list is no longer empty, and clear() makes it true again. Where null and empty
    // must stay apart, assign a list instead of changing it in place. The other OrNull members
    // follow the same rule.
    OrNull<std::vector<int32_t>> CallSmallNums;
    OrNull<std::vector<int32_t>> CallBigNums;
    OrNull<std::vector<int32_t>> CallTotalNums;
    int64_t EnergyTime = 0;
    // A number, not the struct PlayerTech declared further down. Inside this class the plain name
    // means the member, so the type would have to be written EModel::PlayerTech.
    int32_t PlayerTech = 0;
    OrNull<std::vector<int32_t>> CopyDiff;
    OrNull<std::vector<int32_t>> CopyTimes;
    OrNull<std::vector<int32_t>> Towers;
    OrNull<std::vector<int32_t>> HighTowers;
    OrNull<std::vector<int32_t>> ExchangeCode;
    int32_t GuideStep = 0;
    OrNull<std::vector<int32_t>> PayFunds1;
    OrNull<std::vector<int32_t>> PayFunds2;
    OrNull<std::vector<int32_t>> PayFunds3;
    OrNull<std::vector<int32_t>> PayMonthCard1;
    OrNull<std::vector<int32_t>> PayMonthCard2;
    // The three PayFirst lists have 64-bit entries, as do PaySupportGift and PayLimitGift.
    // PayFunds, PayMonthCard and PayCrystal have 32-bit ones, so a helper for all of them must
    // take both types.
    OrNull<std::vector<int64_t>> PayFirst1;
    OrNull<std::vector<int64_t>> PayFirst2;
    OrNull<std::vector<int64_t>> PayFirst3;
    OrNull<std::vector<int32_t>> PayCrystal;
    int32_t LoginDays = 0;
    int32_t SevenTaskPoints = 0;
    OrNull<std::string> SevenTaskDetails;
    OrNull<std::string> SevenTaskGifts;
    int64_t SevenTaskOutTime = 0;
    OrNull<std::vector<int32_t>> EndlessTowerBuff;
    int32_t EndlessTowerCount = 0;
    int32_t EndlessTowerLevel = 0;
    int32_t EndlessTowerGetAwardLevel = 0;
    int32_t HookTime = 0;
    // Has 64 bits, while HookTime has 32, so the two should not be swapped or copied into each
    // other unchecked.
    int64_t LastHookTime = 0;
    OrNull<std::string> HookAwardStr;
    int32_t ArenaCount = 0;
    int32_t ArenaBuyCount = 0;
    int32_t BossCount = 0;
    int32_t BossGetAwardLevel = 0;
    OrNull<std::vector<int64_t>> PaySupportGift;
    OrNull<std::vector<int32_t>> OrderDetails;
    OrNull<std::string> OrderTaskDetails;
    OrNull<std::vector<int32_t>> OrderGiftDetails;
    int64_t OrderOutTime = 0;
    OrNull<std::vector<int32_t>> OrderDetailsMonth;
    int64_t OrderOutTimeMonth = 0;
    int32_t PveAward = 0;
    int32_t ResetOrder = 0;
    OrNull<std::vector<int64_t>> PayLimitGift;
    // Whole offers, each visited through its own Fields. PayLimitGift above has only numbers and
    // must be matched to these by whoever uses both.
    OrNull<std::vector<LimitGiftData>> LimitGift;
    int32_t CallToday = 0;
    // A plain vector and not an OrNull, so it has no null, only empty. Like Userid it stands
    // outside SavedFields. A copy made by SavedFields brings CallToday along but leaves this list
    // as it was.
    std::vector<int32_t> CallTodays;
    // The member has the same name as its type, so the type needs its namespace in front. An empty
    // one means that there is no data of the card battle at all, which differs from a ZodiRuvuData
    // whose counts are all 0.
    std::optional<EModel::ZodiRuvuData> ZodiRuvuData;

    // A visitor for messages gets every member: two here and the others through SavedFields. One
    // that walks the saved record can call SavedFields directly and does not meet those two. Put a
    // new member into exactly one of the two methods. In both it would be visited twice, in
    // neither it would never leave memory.
    static void Fields(auto&& field) {
        field("Userid", &PlayerBaseDataServer::Userid);
        field("CallTodays", &PlayerBaseDataServer::CallTodays);
        SavedFields(field);
    }

    // Those that the player's record has under the same names.
    static void SavedFields(auto&& field) {
        field("NickName", &PlayerBaseDataServer::NickName);
        field("PlayerLevel", &PlayerBaseDataServer::PlayerLevel);
        field("PlayerExp", &PlayerBaseDataServer::PlayerExp);
        field("Portrait", &PlayerBaseDataServer::Portrait);
        field("Money", &PlayerBaseDataServer::Money);
        field("Crystal", &PlayerBaseDataServer::Crystal);
        field("Energy", &PlayerBaseDataServer::Energy);
        field("SuiChong", &PlayerBaseDataServer::SuiChong);
        // The only text here that differs from its member: it starts with a small p, the member
        // with a capital one. Records and messages have the value under the small letter, so do
        // not align the two.
        field("pveMaxLevel", &PlayerBaseDataServer::PveMaxLevel);
        field("BattleMoneyMaxLevel", &PlayerBaseDataServer::BattleMoneyMaxLevel);
        field("BattleSkillMaxLevel", &PlayerBaseDataServer::BattleSkillMaxLevel);
        field("BattleExpMaxLevel", &PlayerBaseDataServer::BattleExpMaxLevel);
        field("BattleEquipMaxLevel", &PlayerBaseDataServer::BattleEquipMaxLevel);
        field("WujinShouhuMaxLevel", &PlayerBaseDataServer::WujinShouhuMaxLevel);
        field("WujinPataMaxLevel", &PlayerBaseDataServer::WujinPataMaxLevel);
        field("TotalRenMinBi", &PlayerBaseDataServer::TotalRenMinBi);
        field("CallSmallNums", &PlayerBaseDataServer::CallSmallNums);
        field("CallBigNums", &PlayerBaseDataServer::CallBigNums);
        field("CallTotalNums", &PlayerBaseDataServer::CallTotalNums);
        field("EnergyTime", &PlayerBaseDataServer::EnergyTime);
        field("PlayerTech", &PlayerBaseDataServer::PlayerTech);
        field("CopyDiff", &PlayerBaseDataServer::CopyDiff);
        field("CopyTimes", &PlayerBaseDataServer::CopyTimes);
        field("Towers", &PlayerBaseDataServer::Towers);
        field("HighTowers", &PlayerBaseDataServer::HighTowers);
        field("ExchangeCode", &PlayerBaseDataServer::ExchangeCode);
        field("GuideStep", &PlayerBaseDataServer::GuideStep);
        field("PayFunds1", &PlayerBaseDataServer::PayFunds1);
        field("PayFunds2", &PlayerBaseDataServer::PayFunds2);
        field("PayFunds3", &PlayerBaseDataServer::PayFunds3);
        field("PayMonthCard1", &PlayerBaseDataServer::PayMonthCard1);
        field("PayMonthCard2", &PlayerBaseDataServer::PayMonthCard2);
        field("PayFirst1", &PlayerBaseDataServer::PayFirst1);
        field("PayFirst2", &PlayerBaseDataServer::PayFirst2);
        field("PayFirst3", &PlayerBaseDataServer::PayFirst3);
        field("PayCrystal", &PlayerBaseDataServer::PayCrystal);
        field("LoginDays", &PlayerBaseDataServer::LoginDays);
        field("SevenTaskPoints", &PlayerBaseDataServer::SevenTaskPoints);
        field("SevenTaskDetails", &PlayerBaseDataServer::SevenTaskDetails);
        field("SevenTaskGifts", &PlayerBaseDataServer::SevenTaskGifts);
        field("SevenTaskOutTime", &PlayerBaseDataServer::SevenTaskOutTime);
        field("EndlessTowerBuff", &PlayerBaseDataServer::EndlessTowerBuff);
        field("EndlessTowerCount", &PlayerBaseDataServer::EndlessTowerCount);
        field("EndlessTowerLevel", &PlayerBaseDataServer::EndlessTowerLevel);
        field("EndlessTowerGetAwardLevel", &PlayerBaseDataServer::EndlessTowerGetAwardLevel);
        field("HookTime", &PlayerBaseDataServer::HookTime);
        field("LastHookTime", &PlayerBaseDataServer::LastHookTime);
        field("HookAwardStr", &PlayerBaseDataServer::HookAwardStr);
        field("ArenaCount", &PlayerBaseDataServer::ArenaCount);
        field("ArenaBuyCount", &PlayerBaseDataServer::ArenaBuyCount);
        field("BossCount", &PlayerBaseDataServer::BossCount);
        field("BossGetAwardLevel", &PlayerBaseDataServer::BossGetAwardLevel);
        field("PaySupportGift", &PlayerBaseDataServer::PaySupportGift);
        field("OrderDetails", &PlayerBaseDataServer::OrderDetails);
        field("OrderTaskDetails", &PlayerBaseDataServer::OrderTaskDetails);
        field("OrderGiftDetails", &PlayerBaseDataServer::OrderGiftDetails);
        field("OrderOutTime", &PlayerBaseDataServer::OrderOutTime);
        field("OrderDetailsMonth", &PlayerBaseDataServer::OrderDetailsMonth);
        field("OrderOutTimeMonth", &PlayerBaseDataServer::OrderOutTimeMonth);
        field("PveAward", &PlayerBaseDataServer::PveAward);
        field("ResetOrder", &PlayerBaseDataServer::ResetOrder);
        field("PayLimitGift", &PlayerBaseDataServer::PayLimitGift);
        field("LimitGift", &PlayerBaseDataServer::LimitGift);
        field("CallToday", &PlayerBaseDataServer::CallToday);
        // The field is visited even when the optional is empty, so a visitor must be able to deal
        // with an optional that has no value.
        field("ZodiRuvuData", &PlayerBaseDataServer::ZodiRuvuData);
    }
};

// One of the many small things remembered about a player, told apart by OneEventId.
struct PlayerOneEventDataServer {
    // The struct says nothing about the format, so look at OneEventId before taking the text
    // apart.
    std::string EventStr;
    // One of the constants in OneEvent. Those have gaps, with no 11, 15, 29 or 30, so an id does
    // not serve as a position in a gapless list. The default 0 is none of them.
    int32_t OneEventId = 0;
    // What it means also depends on the id. For OneEvent::Tasks (7) it is the chapter, for
    // OneEvent::HardStageStars (19) the stage that the player is at.
    int32_t Extend = 0;

    static void Fields(auto&& field) {
        field("EventStr", &PlayerOneEventDataServer::EventStr);
        field("OneEventId", &PlayerOneEventDataServer::OneEventId);
        field("Extend", &PlayerOneEventDataServer::Extend);
    }
};

// What became of a mail. Once its reward is claimed it counts as one that never had any.
namespace MailState {
// The four states answer two questions at once: read or not, and reward waiting or not. Reading
// turns 1 into 3 and 2 into 4, and a claimed reward turns 4 into 3. The numbers travel in
// PlayerMailData::State, so an existing one must keep its meaning.
constexpr int32_t Unread = 1;
constexpr int32_t UnreadWithReward = 2;
constexpr int32_t Read = 3;
constexpr int32_t ReadWithReward = 4;

// True for 1 and 2. Any other number gives false, so a mail whose State is still the default 0
// does not count as unread.
constexpr bool IsUnread(int32_t state) {
    return state == Unread || state == UnreadWithReward;
}
// True for 2 and 4, whether the mail was read or not: 2 passes both tests, 3 neither. It goes by
// the state alone and does not look at Award. Change the state when the reward is claimed, or it
// would still seem to wait.
constexpr bool RewardWaits(int32_t state) {
    return state == UnreadWithReward || state == ReadWithReward;
}
}  // namespace MailState

// A mail; Award is a reward text such as 1:12:100|1:11:5 (kind, id, count).
struct PlayerMailData {
    std::string Tittle;
    std::string Content;
    // Entries are split at the bar and their parts at the colon. In 1:12:100|1:11:5 the first
    // entry is kind 1, id 12, count 100, and the second kind 1, id 11, count 5.
    std::string Award;
    // An int32_t, while ServerTime in the login answers is an int64_t, so a time taken from there
    // is narrowed.
    int32_t Createtime = 0;
    // The default 0 is no MailState. A new mail needs one of the four set, or both IsUnread and
    // RewardWaits give false, even if Award has a text.
    int32_t State = 0;

    static void Fields(auto&& field) {
        // The text has the same spelling as the member, and PlayerFightReportData uses it too.
        // Records and messages name the field so.
        field("Tittle", &PlayerMailData::Tittle);
        field("Content", &PlayerMailData::Content);
        field("Award", &PlayerMailData::Award);
        field("Createtime", &PlayerMailData::Createtime);
        field("State", &PlayerMailData::State);
    }
};

// Held by both PlayerPVPData and CaptiveData. A field added here appears in each of them, and
// through PlayerPVPData in the fight reports as well.
struct PlayerPVPBaseData {
    int64_t UserId = 0;
    std::string NickName;
    int32_t PortraitId = 0;
    int32_t CityId = 0;
    int32_t Power = 0;
    int32_t Rank = 0;
    int32_t RankLevel = 0;

    static void Fields(auto&& field) {
        field("UserId", &PlayerPVPBaseData::UserId);
        field("NickName", &PlayerPVPBaseData::NickName);
        field("PortraitId", &PlayerPVPBaseData::PortraitId);
        field("CityId", &PlayerPVPBaseData::CityId);
        field("Power", &PlayerPVPBaseData::Power);
        field("Rank", &PlayerPVPBaseData::Rank);
        field("RankLevel", &PlayerPVPBaseData::RankLevel);
    }
};

struct CaptiveData {
    // Can be empty, so the entry may have a PosId and amounts without a player to go with them.
    std::optional<PlayerPVPBaseData> PlayerPVPInfo;
    int32_t AddGold = 0;
    int32_t AddExp = 0;
    int32_t PosId = 0;

    static void Fields(auto&& field) {
        field("PlayerPVPInfo", &CaptiveData::PlayerPVPInfo);
        field("AddGold", &CaptiveData::AddGold);
        field("AddExp", &CaptiveData::AddExp);
        field("PosId", &CaptiveData::PosId);
    }
};

struct PlayerPVPData {
    std::optional<PlayerPVPBaseData> PlayerPVPInfo;
    // Reuses CaptiveData, so the player behind it lies two optionals deep: first Suzerain, then
    // its PlayerPVPInfo. Each can be empty without the other, and both need a test before the name
    // or the id is read.
    std::optional<CaptiveData> Suzerain;
    int32_t SaveFormation = 0;

    static void Fields(auto&& field) {
        field("PlayerPVPInfo", &PlayerPVPData::PlayerPVPInfo);
        field("Suzerain", &PlayerPVPData::Suzerain);
        field("SaveFormation", &PlayerPVPData::SaveFormation);
    }
};

struct PlayerFightReportData {
    std::string Tittle;
    std::string Content;
    // With this one the player lies one optional deeper than in PlayerPVPData: test PvpInfo first,
    // then the PlayerPVPInfo within.
    std::optional<PlayerPVPData> PvpInfo;
    int32_t Createtime = 0;
    int32_t State = 0;

    static void Fields(auto&& field) {
        field("Tittle", &PlayerFightReportData::Tittle);
        field("Content", &PlayerFightReportData::Content);
        field("PvpInfo", &PlayerFightReportData::PvpInfo);
        field("Createtime", &PlayerFightReportData::Createtime);
        field("State", &PlayerFightReportData::State);
    }
};

// A job of a hero and how far he got in it.
struct HeroJobInfo {
    int32_t JobId = 0;
    int32_t Rank = 0;

    static void Fields(auto&& field) {
        field("JobId", &HeroJobInfo::JobId);
        field("Rank", &HeroJobInfo::Rank);
    }
};

// A hero the player owns. EquipList holds the unique ids of the equipment he wears.
struct PlayerHeroData {
    int32_t HeroLv = 0;
    int32_t HeroId = 0;
    int32_t HeroExp = 0;
    int32_t Atkup = 0;
    int32_t Defup = 0;
    int32_t Apup = 0;
    int32_t Mpup = 0;
    int32_t UpNum = 0;
    // Match these with PlayerItemData::Id and not with Itemid, since two pieces of the same kind
    // share an Itemid. The hero has only the ids; levels and other values of the equipment are in
    // the items.
    std::vector<int64_t> EquipList;
    std::vector<int32_t> Skills;
    int32_t StarLevel = 0;
    int32_t StarChildLevel = 0;
    std::vector<int32_t> Solders;
    // A copy of its own, not a reference into HasJobs. If the same JobId is also in that list, a
    // new Rank must be written in both places, or the two will disagree. Empty means that no job
    // is set.
    std::optional<HeroJobInfo> CurrentJob;
    std::vector<HeroJobInfo> HasJobs;

    static void Fields(auto&& field) {
        field("HeroLv", &PlayerHeroData::HeroLv);
        field("HeroId", &PlayerHeroData::HeroId);
        field("HeroExp", &PlayerHeroData::HeroExp);
        field("Atkup", &PlayerHeroData::Atkup);
        field("Defup", &PlayerHeroData::Defup);
        field("Apup", &PlayerHeroData::Apup);
        field("Mpup", &PlayerHeroData::Mpup);
        field("UpNum", &PlayerHeroData::UpNum);
        field("EquipList", &PlayerHeroData::EquipList);
        field("Skills", &PlayerHeroData::Skills);
        field("StarLevel", &PlayerHeroData::StarLevel);
        field("StarChildLevel", &PlayerHeroData::StarChildLevel);
        field("Solders", &PlayerHeroData::Solders);
        field("CurrentJob", &PlayerHeroData::CurrentJob);
        field("HasJobs", &PlayerHeroData::HasJobs);
    }
};

// A stack of items or one piece of equipment. Id is unique, Itemid the row in the item table.
struct PlayerItemData {
    int64_t Id = 0;
    int32_t Itemid = 0;
    int32_t Level = 0;
    std::string AddInfo;
    int32_t Lock = 0;
    // Matters for stacks. To tell two entries of the same Itemid apart, use Id and not this count.
    int32_t ItemNum = 0;
    int32_t Exp = 0;
    std::string EncInfo;
    std::string EncTempInfo;
    std::string PropInfo;
    int32_t SkillId = 0;

    static void Fields(auto&& field) {
        field("Id", &PlayerItemData::Id);
        field("Itemid", &PlayerItemData::Itemid);
        field("Level", &PlayerItemData::Level);
        field("AddInfo", &PlayerItemData::AddInfo);
        field("Lock", &PlayerItemData::Lock);
        field("ItemNum", &PlayerItemData::ItemNum);
        field("Exp", &PlayerItemData::Exp);
        field("EncInfo", &PlayerItemData::EncInfo);
        field("EncTempInfo", &PlayerItemData::EncTempInfo);
        field("PropInfo", &PlayerItemData::PropInfo);
        field("SkillId", &PlayerItemData::SkillId);
    }
};

// Has no head of an answer, so nothing in it ties it to a request. Each entry is a whole item and
// not a difference, to be matched by its Id with what the receiver holds.
struct ItemChangeNotify {
    std::vector<PlayerItemData> List;

    static void Fields(auto&& field) { field("List", &ItemChangeNotify::List); }
};

struct PlayerRechageData {
    // A text, unlike Createtime of a mail. Comparing two of them compares characters, which gives
    // the order in time only if the format is made for it.
    std::string Paytime;
    std::string OrderId;
    std::string OrderInfo;
    int32_t OrderState = 0;

    static void Fields(auto&& field) {
        field("Paytime", &PlayerRechageData::Paytime);
        field("OrderId", &PlayerRechageData::OrderId);
        field("OrderInfo", &PlayerRechageData::OrderInfo);
        field("OrderState", &PlayerRechageData::OrderState);
    }
};

// Names the same things differently from PlayerPVPBaseData: PlayerName for NickName, PlayerId for
// UserId and RankLv for RankLevel. Matching fields by name would therefore carry over only
// PortraitId.
struct HighPlayerData {
    std::string PlayerName;
    int32_t PortraitId = 0;
    int32_t Levels = 0;
    int32_t RankLv = 0;
    int64_t PlayerId = 0;
    std::string Playerformation;

    static void Fields(auto&& field) {
        field("PlayerName", &HighPlayerData::PlayerName);
        field("PortraitId", &HighPlayerData::PortraitId);
        field("Levels", &HighPlayerData::Levels);
        field("RankLv", &HighPlayerData::RankLv);
        field("PlayerId", &HighPlayerData::PlayerId);
        field("Playerformation", &HighPlayerData::Playerformation);
    }
};

struct PlayerBuduiData {
    int32_t BuduiId = 0;
    int32_t BuduiLevel = 0;
    int32_t BuduiNum = 0;

    static void Fields(auto&& field) {
        field("BuduiId", &PlayerBuduiData::BuduiId);
        field("BuduiLevel", &PlayerBuduiData::BuduiLevel);
        field("BuduiNum", &PlayerBuduiData::BuduiNum);
    }
};

// Holds whole heroes by value, so later changes to the owner's heroes do not reach it. Their
// EquipList still has only ids, and this struct does not bring the items that they stand for.
// Whoever needs the equipment must get it from elsewhere.
struct PlayerFightData {
    int64_t UserId = 0;
    std::vector<PlayerHeroData> HeroList;
    std::vector<PlayerBuduiData> BuduiList;
    std::string NickName;
    int32_t Power = 0;
    int32_t Rank = 0;

    static void Fields(auto&& field) {
        field("UserId", &PlayerFightData::UserId);
        field("HeroList", &PlayerFightData::HeroList);
        field("BuduiList", &PlayerFightData::BuduiList);
        field("NickName", &PlayerFightData::NickName);
        field("Power", &PlayerFightData::Power);
        field("Rank", &PlayerFightData::Rank);
    }
};

struct PlayerSkillData {
    int32_t SkillId = 0;
    int32_t Level = 0;

    static void Fields(auto&& field) {
        field("SkillId", &PlayerSkillData::SkillId);
        field("Level", &PlayerSkillData::Level);
    }
};

// How far a soldier tech is researched.
struct PlayerSoldierTech {
    int32_t TechId = 0;
    int32_t TechLv = 0;

    static void Fields(auto&& field) {
        field("TechId", &PlayerSoldierTech::TechId);
        field("TechLv", &PlayerSoldierTech::TechLv);
    }
};

// A line-up: hero ids joined by "|".
struct PlayerFormationData {
    int32_t FormationId = 0;
    // Heroes 3, 7 and 12 in this order give 3|7|12. Only ids are kept; level, skills and equipment
    // come from the PlayerHeroData with the same HeroId, so a line-up does not go stale when a
    // hero is levelled.
    std::string FormationStr;

    static void Fields(auto&& field) {
        field("FormationId", &PlayerFormationData::FormationId);
        field("FormationStr", &PlayerFormationData::FormationStr);
    }
};

// How far a tech is researched.
struct PlayerTech {
    // The fields are those of PlayerSoldierTech, but the types are separate. The same TechId in
    // both does not mean the same tech, so keep their lists apart.
    int32_t TechId = 0;
    int32_t TechLv = 0;

    static void Fields(auto&& field) {
        field("TechId", &PlayerTech::TechId);
        field("TechLv", &PlayerTech::TechLv);
    }
};

// A shop entry: how often it was and can be bought and, for random entries, what it offers at which price.
struct PlayerShopItem {
    int32_t ShopId = 0;
    int32_t ShopType = 0;
    int32_t ResetType = 0;
    // With BuyCount 2 and BuyMaxCount 5, three purchases are left. The Ad pair below is counted
    // for itself, and the struct stops neither count from passing its limit.
    int32_t BuyCount = 0;
    int32_t BuyMaxCount = 0;
    int32_t AdBuyCount = 0;
    int32_t AdBuyMaxCount = 0;
    // The four Random fields belong together: an item and its number, then what it costs and how
    // much of that. Replace all four at once, or an entry would show a new offer at the old price.
    int32_t RandomShopItemId = 0;
    int32_t RandomShopItemNum = 0;
    int32_t RandomCostItemId = 0;
    int32_t RandomCostItemNum = 0;

    static void Fields(auto&& field) {
        field("ShopId", &PlayerShopItem::ShopId);
        field("ShopType", &PlayerShopItem::ShopType);
        field("ResetType", &PlayerShopItem::ResetType);
        field("BuyCount", &PlayerShopItem::BuyCount);
        field("BuyMaxCount", &PlayerShopItem::BuyMaxCount);
        field("AdBuyCount", &PlayerShopItem::AdBuyCount);
        field("AdBuyMaxCount", &PlayerShopItem::AdBuyMaxCount);
        field("RandomShopItemId", &PlayerShopItem::RandomShopItemId);
        field("RandomShopItemNum", &PlayerShopItem::RandomShopItemNum);
        field("RandomCostItemId", &PlayerShopItem::RandomCostItemId);
        field("RandomCostItemNum", &PlayerShopItem::RandomCostItemNum);
    }
};

struct PlayerArenaMatchInfoPB {
    int64_t PlayerId = 0;
    std::string NickName;
    int32_t Score = 0;
    int32_t Type = 0;
    int32_t Result = 0;
    // Whole heroes by value, so an opponent's team can be shown without asking for it separately.
    std::vector<PlayerHeroData> HeroList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerArenaMatchInfoPB::PlayerId);
        field("NickName", &PlayerArenaMatchInfoPB::NickName);
        field("Score", &PlayerArenaMatchInfoPB::Score);
        field("Type", &PlayerArenaMatchInfoPB::Type);
        field("Result", &PlayerArenaMatchInfoPB::Result);
        field("HeroList", &PlayerArenaMatchInfoPB::HeroList);
    }
};

struct PlayerArenaReportInfoPB {
    int32_t CreateTime = 0;
    int32_t Result = 0;
    int32_t Score = 0;
    // The opponent as a copy, which stays as it was when he changes later. He has a Result and a
    // Score of his own, so take care which of the two structs is read. It can be empty.
    std::optional<PlayerArenaMatchInfoPB> TargetPlayer;

    static void Fields(auto&& field) {
        field("CreateTime", &PlayerArenaReportInfoPB::CreateTime);
        field("Result", &PlayerArenaReportInfoPB::Result);
        field("Score", &PlayerArenaReportInfoPB::Score);
        field("TargetPlayer", &PlayerArenaReportInfoPB::TargetPlayer);
    }
};

// A player's standing in the arena, his opponents and his past fights.
struct PlayerArenaInfoPB {
    int64_t PlayerId = 0;
    std::string NickName;
    int32_t Score = 0;
    int32_t Rank = 0;
    // Each match and each report brings a list of whole heroes, so the size grows quickly. Three
    // matches and ten reports with five heroes each make 13 times 5, that is 65 heroes, besides
    // the player's own.
    std::vector<PlayerArenaMatchInfoPB> MatchList;
    std::vector<PlayerArenaReportInfoPB> ReportList;
    std::vector<PlayerHeroData> HeroList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerArenaInfoPB::PlayerId);
        field("NickName", &PlayerArenaInfoPB::NickName);
        field("Score", &PlayerArenaInfoPB::Score);
        field("Rank", &PlayerArenaInfoPB::Rank);
        field("MatchList", &PlayerArenaInfoPB::MatchList);
        field("ReportList", &PlayerArenaInfoPB::ReportList);
        field("HeroList", &PlayerArenaInfoPB::HeroList);
    }
};

struct PlayerBossFightInfoPB {
    int32_t Id = 0;
    // Starts at 0, which looks the same as nothing left. Set it when an entry is made.
    int32_t CurHp = 0;
    std::vector<int32_t> UsedList;

    static void Fields(auto&& field) {
        field("Id", &PlayerBossFightInfoPB::Id);
        field("CurHp", &PlayerBossFightInfoPB::CurHp);
        field("UsedList", &PlayerBossFightInfoPB::UsedList);
    }
};

// A player's standing in the boss raid.
struct PlayerBossInfoPB {
    int64_t PlayerId = 0;
    std::string NickName;
    int32_t Score = 0;
    std::vector<PlayerHeroData> HeroList;
    int32_t BossCostTime = 0;
    int32_t BossLevel = 0;
    std::vector<PlayerBossFightInfoPB> FightInfos;
    // Stored and not computed: nothing in the struct adds Score to it. Whoever changes Score must
    // see to the total as well.
    int32_t TotalScore = 0;
    int32_t Rank = 0;
    int32_t BossType = 0;

    // HeroList and FightInfos are each visited as one field. The visitor has to walk the entries
    // itself and use the Fields of their type, so a struct put into such a list needs a Fields
    // too.
    static void Fields(auto&& field) {
        field("PlayerId", &PlayerBossInfoPB::PlayerId);
        field("NickName", &PlayerBossInfoPB::NickName);
        field("Score", &PlayerBossInfoPB::Score);
        field("HeroList", &PlayerBossInfoPB::HeroList);
        field("BossCostTime", &PlayerBossInfoPB::BossCostTime);
        field("BossLevel", &PlayerBossInfoPB::BossLevel);
        field("FightInfos", &PlayerBossInfoPB::FightInfos);
        field("TotalScore", &PlayerBossInfoPB::TotalScore);
        field("Rank", &PlayerBossInfoPB::Rank);
        field("BossType", &PlayerBossInfoPB::BossType);
    }
};

}  // namespace EModel
