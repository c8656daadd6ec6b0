// All that is kept of a player, one record a subject. What a request handler changes here is saved with its answer.
// Each record is stored under its Key; keys and field names are in every saved game and stay as they are.
#pragma once

#include "server/messages/PlayerData.h"
#include "server/state/RecordJson.h"

namespace EModel {

// His account, as the client sees it too.
struct PlayerBaseInfo : SavedEntity, PlayerBaseDataServer {
    static constexpr const char* Key = "PlayerBaseInfo";

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerBaseInfo::Userid);
        SavedFields(field);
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
    std::vector<int64_t> ChangeItems;  // of older versions; always empty now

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
    int32_t EventBegun = 0;      // the event's stage that he fights, until he has won or lost

    static void Fields(auto&& field) {
        field("Taken", &PlayerAwardInfo::Taken);
        field("TakenToday", &PlayerAwardInfo::TakenToday);
        field("Deeds", &PlayerAwardInfo::Deeds);
        field("EventBegun", &PlayerAwardInfo::EventBegun);
    }
};

// A start, or a moment, at which the device's date lay before the one that he had seen last.
struct ClockSetBack {
    int32_t From = 0;  // that date, in days since 1970
    int32_t Days = 0;
    std::vector<int64_t> Ends;  // of what lasts some days only, as they were before

    static void Fields(auto&& field) {
        field("From", &ClockSetBack::From);
        field("Days", &ClockSetBack::Days);
        field("Ends", &ClockSetBack::Ends);
    }
};

// What he gets back when a clock that was behind is set right. The latest stands last.
struct PlayerClockInfo : SavedEntity {
    static constexpr const char* Key = "PlayerClockInfo";

    std::vector<ClockSetBack> SetBacks;

    static void Fields(auto&& field) { field("SetBacks", &PlayerClockInfo::SetBacks); }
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

// What the client sees of his account and his bag.
PlayerBaseDataServer ToMessage(const PlayerBaseInfo& info);
std::vector<PlayerItemData> ToMessage(const PlayerItemInfo& bag);

}  // namespace EModel
