// All that is kept of a player, one record a subject. What a request handler changes here is saved with its answer.
// Each record is stored under its Key; keys and field names are in every saved game and stay as they are.
#pragma once

#include "server/messages/PlayerData.h"
#include "server/state/RecordJson.h"

namespace EModel {

// His account: level, currencies, progress and purchases; what the client sees of it is a PlayerBaseDataServer.
struct PlayerBaseInfo : SavedEntity {
    static constexpr const char* Key = "PlayerBaseInfo";

    // Set it when the client has to learn of a change that the answer does not tell him. Not saved.
    bool HasChange = false;

    int64_t PlayerId = 0;
    OrNull<std::string> NickName;
    int32_t PlayerLevel = 0;
    int32_t PlayerExp = 0;
    int32_t Portrait = 0;
    int32_t Money = 0;
    int32_t Crystal = 0;
    int32_t Energy = 0;
    int32_t SuiChong = 0;
    int32_t pveMaxLevel = 0;
    int32_t BattleMoneyMaxLevel = 0;
    int32_t BattleSkillMaxLevel = 0;
    int32_t BattleExpMaxLevel = 0;
    int32_t BattleEquipMaxLevel = 0;
    int32_t WujinShouhuMaxLevel = 0;
    int32_t WujinPataMaxLevel = 0;
    float TotalRenMinBi = 0;
    OrNull<std::vector<int32_t>> CallSmallNums;
    OrNull<std::vector<int32_t>> CallBigNums;
    OrNull<std::vector<int32_t>> CallTotalNums;
    int64_t EnergyTime = 0;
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
    OrNull<std::vector<LimitGiftData>> LimitGift;
    int32_t CallToday = 0;
    std::optional<EModel::ZodiRuvuData> ZodiRuvuData;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerBaseInfo::PlayerId);
        field("NickName", &PlayerBaseInfo::NickName);
        field("PlayerLevel", &PlayerBaseInfo::PlayerLevel);
        field("PlayerExp", &PlayerBaseInfo::PlayerExp);
        field("Portrait", &PlayerBaseInfo::Portrait);
        field("Money", &PlayerBaseInfo::Money);
        field("Crystal", &PlayerBaseInfo::Crystal);
        field("Energy", &PlayerBaseInfo::Energy);
        field("SuiChong", &PlayerBaseInfo::SuiChong);
        field("pveMaxLevel", &PlayerBaseInfo::pveMaxLevel);
        field("BattleMoneyMaxLevel", &PlayerBaseInfo::BattleMoneyMaxLevel);
        field("BattleSkillMaxLevel", &PlayerBaseInfo::BattleSkillMaxLevel);
        field("BattleExpMaxLevel", &PlayerBaseInfo::BattleExpMaxLevel);
        field("BattleEquipMaxLevel", &PlayerBaseInfo::BattleEquipMaxLevel);
        field("WujinShouhuMaxLevel", &PlayerBaseInfo::WujinShouhuMaxLevel);
        field("WujinPataMaxLevel", &PlayerBaseInfo::WujinPataMaxLevel);
        field("TotalRenMinBi", &PlayerBaseInfo::TotalRenMinBi);
        field("CallSmallNums", &PlayerBaseInfo::CallSmallNums);
        field("CallBigNums", &PlayerBaseInfo::CallBigNums);
        field("CallTotalNums", &PlayerBaseInfo::CallTotalNums);
        field("EnergyTime", &PlayerBaseInfo::EnergyTime);
        field("PlayerTech", &PlayerBaseInfo::PlayerTech);
        field("CopyDiff", &PlayerBaseInfo::CopyDiff);
        field("CopyTimes", &PlayerBaseInfo::CopyTimes);
        field("Towers", &PlayerBaseInfo::Towers);
        field("HighTowers", &PlayerBaseInfo::HighTowers);
        field("ExchangeCode", &PlayerBaseInfo::ExchangeCode);
        field("GuideStep", &PlayerBaseInfo::GuideStep);
        field("PayFunds1", &PlayerBaseInfo::PayFunds1);
        field("PayFunds2", &PlayerBaseInfo::PayFunds2);
        field("PayFunds3", &PlayerBaseInfo::PayFunds3);
        field("PayMonthCard1", &PlayerBaseInfo::PayMonthCard1);
        field("PayMonthCard2", &PlayerBaseInfo::PayMonthCard2);
        field("PayFirst1", &PlayerBaseInfo::PayFirst1);
        field("PayFirst2", &PlayerBaseInfo::PayFirst2);
        field("PayFirst3", &PlayerBaseInfo::PayFirst3);
        field("PayCrystal", &PlayerBaseInfo::PayCrystal);
        field("LoginDays", &PlayerBaseInfo::LoginDays);
        field("SevenTaskPoints", &PlayerBaseInfo::SevenTaskPoints);
        field("SevenTaskDetails", &PlayerBaseInfo::SevenTaskDetails);
        field("SevenTaskGifts", &PlayerBaseInfo::SevenTaskGifts);
        field("SevenTaskOutTime", &PlayerBaseInfo::SevenTaskOutTime);
        field("EndlessTowerBuff", &PlayerBaseInfo::EndlessTowerBuff);
        field("EndlessTowerCount", &PlayerBaseInfo::EndlessTowerCount);
        field("EndlessTowerLevel", &PlayerBaseInfo::EndlessTowerLevel);
        field("EndlessTowerGetAwardLevel", &PlayerBaseInfo::EndlessTowerGetAwardLevel);
        field("HookTime", &PlayerBaseInfo::HookTime);
        field("LastHookTime", &PlayerBaseInfo::LastHookTime);
        field("HookAwardStr", &PlayerBaseInfo::HookAwardStr);
        field("ArenaCount", &PlayerBaseInfo::ArenaCount);
        field("ArenaBuyCount", &PlayerBaseInfo::ArenaBuyCount);
        field("BossCount", &PlayerBaseInfo::BossCount);
        field("BossGetAwardLevel", &PlayerBaseInfo::BossGetAwardLevel);
        field("PaySupportGift", &PlayerBaseInfo::PaySupportGift);
        field("OrderDetails", &PlayerBaseInfo::OrderDetails);
        field("OrderTaskDetails", &PlayerBaseInfo::OrderTaskDetails);
        field("OrderGiftDetails", &PlayerBaseInfo::OrderGiftDetails);
        field("OrderOutTime", &PlayerBaseInfo::OrderOutTime);
        field("OrderDetailsMonth", &PlayerBaseInfo::OrderDetailsMonth);
        field("OrderOutTimeMonth", &PlayerBaseInfo::OrderOutTimeMonth);
        field("PveAward", &PlayerBaseInfo::PveAward);
        field("ResetOrder", &PlayerBaseInfo::ResetOrder);
        field("PayLimitGift", &PlayerBaseInfo::PayLimitGift);
        field("LimitGift", &PlayerBaseInfo::LimitGift);
        field("CallToday", &PlayerBaseInfo::CallToday);
        field("ZodiRuvuData", &PlayerBaseInfo::ZodiRuvuData);
    }
};

// The heroes he owns.
struct PlayerHeroInfo : SavedEntity {
    static constexpr const char* Key = "PlayerHeroInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerHeroData> HeroList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerHeroInfo::PlayerId);
        field("HeroList", &PlayerHeroInfo::HeroList);
    }
};

// Heroes shown to him before he owns them.
struct PlayerHeroPreInfo : SavedEntity {
    static constexpr const char* Key = "PlayerHeroPreInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerHeroData> HeroList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerHeroPreInfo::PlayerId);
        field("HeroList", &PlayerHeroPreInfo::HeroList);
    }
};

// What a piece of equipment has beyond other items. PropInfo holds its random properties, EncInfo its enchantment and
// EncTempInfo a new one that he has not accepted yet.
struct EquipItem {
    int32_t Lock = 0;
    int32_t Level = 1;
    int32_t Exp = 0;
    std::string AddInfo;
    std::string EncInfo;
    std::string EncTempInfo;
    std::string PropInfo;
    int32_t SkillId = 0;

    static void Fields(auto&& field) {
        field("Lock", &EquipItem::Lock);
        field("Level", &EquipItem::Level);
        field("Exp", &EquipItem::Exp);
        field("AddInfo", &EquipItem::AddInfo);
        field("EncInfo", &EquipItem::EncInfo);
        field("EncTempInfo", &EquipItem::EncTempInfo);
        field("PropInfo", &EquipItem::PropInfo);
        field("SkillId", &EquipItem::SkillId);
    }
};

// A stack of items or, when Equip is there, one piece of equipment. ItemId is its row in the item table.
struct ItemEntity : SavedEntity {
    int32_t ItemId = 0;
    int32_t ItemNum = 0;
    Extension<EquipItem> Equip;

    static void Fields(auto&& field) {
        field("ItemId", &ItemEntity::ItemId);
        field("ItemNum", &ItemEntity::ItemNum);
        field("EquipItem", &ItemEntity::Equip);
    }
};

// His bag.
struct PlayerItemInfo : SavedEntity {
    static constexpr const char* Key = "PlayerItemInfo";

    int64_t PlayerId = 0;
    std::deque<ItemEntity> Items;      // a deque: adding items leaves references to others valid
    std::vector<int64_t> ChangeItems;  // ids of the entries that the client has to learn of

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerItemInfo::PlayerId);
        field("Items", &PlayerItemInfo::Items);
        field("ChangeItems", &PlayerItemInfo::ChangeItems);
    }
};

// His mails.
struct PlayerMailInfo : SavedEntity {
    static constexpr const char* Key = "PlayerMailInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerMailData> MailList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerMailInfo::PlayerId);
        field("MailList", &PlayerMailInfo::MailList);
    }
};

// The many small things remembered about him.
struct PlayerOneEventInfo : SavedEntity {
    static constexpr const char* Key = "PlayerOneEventInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerOneEventDataServer> OneList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerOneEventInfo::PlayerId);
        field("OneList", &PlayerOneEventInfo::OneList);
    }
};

// His place among other players.
struct PlayerPVPInfo : SavedEntity {
    static constexpr const char* Key = "PlayerPVPInfo";

    int64_t PlayerId = 0;
    OrNull<std::string> NickName;
    int32_t CityId = 0;
    int32_t PortraitId = 0;
    int32_t Power = 0;
    int32_t Rank = 0;
    int32_t RankLevel = 0;
    CaptiveData SuzerainInfo;
    std::vector<CaptiveData> CaptiveList;
    std::vector<PlayerPVPData> NeighborList;
    int32_t SaveFormation = 0;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerPVPInfo::PlayerId);
        field("NickName", &PlayerPVPInfo::NickName);
        field("CityId", &PlayerPVPInfo::CityId);
        field("PortraitId", &PlayerPVPInfo::PortraitId);
        field("Power", &PlayerPVPInfo::Power);
        field("Rank", &PlayerPVPInfo::Rank);
        field("RankLevel", &PlayerPVPInfo::RankLevel);
        field("SuzerainInfo", &PlayerPVPInfo::SuzerainInfo);
        field("CaptiveList", &PlayerPVPInfo::CaptiveList);
        field("NeighborList", &PlayerPVPInfo::NeighborList);
        field("SaveFormation", &PlayerPVPInfo::SaveFormation);
    }
};

// What the shop offers him and what he bought.
struct PlayerShopInfo : SavedEntity {
    static constexpr const char* Key = "PlayerShopInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerShopItem> ShopList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerShopInfo::PlayerId);
        field("ShopList", &PlayerShopInfo::ShopList);
    }
};

// His soldier techs.
struct PlayerSoldierTechInfo : SavedEntity {
    static constexpr const char* Key = "PlayerSoldierTechInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerSoldierTech> PlayerSoldierTechList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerSoldierTechInfo::PlayerId);
        field("PlayerSoldierTechList", &PlayerSoldierTechInfo::PlayerSoldierTechList);
    }
};

// His techs.
struct PlayerTechInfo : SavedEntity {
    static constexpr const char* Key = "PlayerTechInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerTech> TechList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerTechInfo::PlayerId);
        field("TechList", &PlayerTechInfo::TechList);
    }
};

// His line-ups.
struct PlayerFormationInfo : SavedEntity {
    static constexpr const char* Key = "PlayerFormationInfo";

    int64_t PlayerId = 0;
    std::vector<PlayerFormationData> FormationList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerFormationInfo::PlayerId);
        field("FormationList", &PlayerFormationInfo::FormationList);
    }
};

// Rewards that he has taken and that are given only once, or once a day, and what he did to earn them.
struct PlayerAwardInfo : SavedEntity {
    static constexpr const char* Key = "PlayerAwardInfo";

    std::vector<std::string> Taken;
    std::vector<std::string> TakenToday;
    std::vector<int32_t> Deeds;  // how often he did each, by its number
    std::vector<int32_t> DeedsToday;

    static void Fields(auto&& field) {
        field("Taken", &PlayerAwardInfo::Taken);
        field("TakenToday", &PlayerAwardInfo::TakenToday);
        field("Deeds", &PlayerAwardInfo::Deeds);
        field("DeedsToday", &PlayerAwardInfo::DeedsToday);
    }
};

// The last gift code he redeemed, for codes that ask for it.
struct ExchangeCode : SavedEntity {
    static constexpr const char* Key = "ExchangeCode";

    int32_t ExchangeId = 0;
    OrNull<std::string> ExchangeKey;
    OrNull<std::string> Award;
    int32_t UsedNum = 0;

    static void Fields(auto&& field) {
        field("ExchangeId", &ExchangeCode::ExchangeId);
        field("ExchangeKey", &ExchangeCode::ExchangeKey);
        field("Award", &ExchangeCode::Award);
        field("UsedNum", &ExchangeCode::UsedNum);
    }
};

// What the client sees of his account and of an item.
PlayerBaseDataServer ToMessage(const PlayerBaseInfo& info);
PlayerItemData ToMessage(const ItemEntity& item);

}  // namespace EModel
