// What a server with many players keeps besides each one's own records: accounts, rankings, fights and purchases. This
// game has one player and stores none of them.
#pragma once

#include "server/messages/PlayerData.h"
#include "server/state/RecordJson.h"

namespace EModel {

// Why somebody got or gave an item.
enum class ItemSource : int32_t {
    // Each value is spelled out, so that an entry added in between cannot shift the numbers of the
    // rest.
    Add = 0,
    Init = 101,
    Task = 102,
    Recharge = 103,
    HeroReset = 104,
    HeroUpLevel = 105,
    HeroRepeat = 106,
    // 1000 to 1030 are taken without a gap, so the next one free in this range is 1031.
    Sub = 1000,
    Use = 1001,
    HeroUp = 1002,
    HeroStar = 1003,
    HeroRank = 1004,
    HeroDebrisSalvage = 1005,
    SoldierTech = 1006,
    UseItem = 1007,
    DecomposeItem = 1008,
    CallHero = 1009,
    HeroTransfer = 1010,
    EquipLvlup = 1011,
    EquipStarUp = 1012,
    EquipEnc = 1013,
    ShopBuyItem = 1014,
    CopyItem = 1015,
    ExchangeCode = 1016,
    SevenTask = 1017,
    EndlessTower = 1018,
    Arena = 1019,
    Boss = 1020,
    Order = 1021,
    OrderGift = 1022,
    OrderTask = 1023,
    ArenaBuyCount = 1024,
    HookAward = 1025,
    BuyEnegry = 1026,
    LvlupCard = 1027,
    CallCard = 1028,
    TechLv = 1029,
    TechLvAward = 1030,
    // 10000 to 10013 are taken too, and the LimitGift ones do not all stand together, so a new one
    // continues at 10014.
    GetAward = 10000,
    PayCrystal = 10001,
    PayFunds = 10002,
    PayMonthCard = 10003,
    PayFirst = 10004,
    PayGift = 10005,
    LimitGiftPlayerLevel = 10006,
    PaySupportGift = 10007,
    PayOrderGift = 10008,
    LimitGiftCallHero = 10009,
    LimitGiftEnergy = 10010,
    LimitGiftEndless = 10011,
    LimitGiftPve = 10012,
    LimitGiftSoldierTech = 10013,
    GM = 99999,
};

// PlayerRecords has no slot for this type or the others below, so Get and Change do not compile
// with them. To be kept, one would need a slot in the tuple and an instantiation of Load.
struct AccountInfo : SavedEntity {
    std::string Account;
    std::string Password;
    // Given a value here because a plain number without one may start undefined.
    int64_t PlayerId = 0;

    // The visitor gets a name and a pointer to a member, not an object, so one list serves
    // whatever walks over the fields. A member left out here is not visited, so a new one needs
    // its line too. The same holds for each Fields below.
    static void Fields(auto&& field) {
        field("Account", &AccountInfo::Account);
        field("Password", &AccountInfo::Password);
        field("PlayerId", &AccountInfo::PlayerId);
    }
};

// A ranking by name.
using HgihPlayerInfoData = HighPlayerData;

struct HgihPlayerInfo : SavedEntity {
    std::string highlistname;
    std::vector<HgihPlayerInfoData> highList;

    static void Fields(auto&& field) {
        // The texts repeat the spelling of the members. One that is renamed here no longer matches
        // what was written under the old name.
        field("highlistname", &HgihPlayerInfo::highlistname);
        field("highList", &HgihPlayerInfo::highList);
    }
};

// The fights against the boss, and how the players did.
using PlayerBossFightInfo = PlayerBossFightInfoPB;

// One player's part in the boss fights. It is an entity of its own and also a row of
// PlayerBossRankInfo.
struct PlayerBossInfo : SavedEntity {
    int64_t PlayerId = 0;
    std::string NickName;
    int32_t Score = 0;
    int32_t TotalScore = 0;
    std::vector<PlayerHeroData> HeroList;
    int32_t BossCostTime = 0;
    int32_t BossLevel = 0;
    std::vector<PlayerBossFightInfo> FightInfos;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerBossInfo::PlayerId);
        field("NickName", &PlayerBossInfo::NickName);
        field("Score", &PlayerBossInfo::Score);
        field("TotalScore", &PlayerBossInfo::TotalScore);
        field("HeroList", &PlayerBossInfo::HeroList);
        field("BossCostTime", &PlayerBossInfo::BossCostTime);
        field("BossLevel", &PlayerBossInfo::BossLevel);
        field("FightInfos", &PlayerBossInfo::FightInfos);
    }
};

struct PlayerBossRankInfo : SavedEntity {
    int32_t RankId = 0;
    // These are whole copies: a PlayerBossInfo changed elsewhere does not change its row here.
    std::vector<PlayerBossInfo> RankList;
    std::vector<int32_t> BossBuffs;
    int32_t BossType = 0;

    static void Fields(auto&& field) {
        field("RankId", &PlayerBossRankInfo::RankId);
        field("RankList", &PlayerBossRankInfo::RankList);
        field("BossBuffs", &PlayerBossRankInfo::BossBuffs);
        field("BossType", &PlayerBossRankInfo::BossType);
    }
};

struct PlayerFightReport : SavedEntity {
    int64_t PlayerId = 0;
    std::vector<PlayerFightReportData> FightReportList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerFightReport::PlayerId);
        field("FightReportList", &PlayerFightReport::FightReportList);
    }
};

// The arena's opponents, past fights and places.
using PlayerArenaMatchInfo = PlayerArenaMatchInfoPB;

using PlayerArenaReportInfo = PlayerArenaReportInfoPB;

struct PlayerArenaInfo : SavedEntity {
    int64_t PlayerId = 0;
    std::string NickName;
    int32_t Score = 0;
    std::vector<PlayerArenaMatchInfo> MatchList;
    std::vector<PlayerArenaReportInfo> ReportList;
    // Holds the heroes by value, so they stay as they were when copied, whatever becomes of the
    // player's own.
    std::vector<PlayerHeroData> HeroList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerArenaInfo::PlayerId);
        field("NickName", &PlayerArenaInfo::NickName);
        field("Score", &PlayerArenaInfo::Score);
        field("MatchList", &PlayerArenaInfo::MatchList);
        field("ReportList", &PlayerArenaInfo::ReportList);
        field("HeroList", &PlayerArenaInfo::HeroList);
    }
};

struct PlayerRankInfo : SavedEntity {
    int32_t RankId = 0;
    // Each row carries its player's MatchList, ReportList and HeroList along, so the ranking grows
    // with all three.
    std::vector<PlayerArenaInfo> ArenaList;

    static void Fields(auto&& field) {
        field("RankId", &PlayerRankInfo::RankId);
        field("ArenaList", &PlayerRankInfo::ArenaList);
    }
};

struct PlayerRechageInfo : SavedEntity {
    int64_t PlayerId = 0;
    std::vector<PlayerRechageData> RechageList;

    static void Fields(auto&& field) {
        field("PlayerId", &PlayerRechageInfo::PlayerId);
        field("RechageList", &PlayerRechageInfo::RechageList);
    }
};

// Where an item came from or went to.
struct ItemSourceEntity : SavedEntity {
    int64_t PlayerId = 0;
    int32_t ItemId = 0;
    int32_t ItemNum = 0;
    ItemSource Source = ItemSource::Add;
    int64_t Time = 0;

    static void Fields(auto&& field) {
        field("PlayerId", &ItemSourceEntity::PlayerId);
        field("ItemId", &ItemSourceEntity::ItemId);
        field("ItemNum", &ItemSourceEntity::ItemNum);
        // The one field in these types that is an enum, so the visitor has to take enums as well
        // as numbers, texts and lists.
        field("Source", &ItemSourceEntity::Source);
        field("Time", &ItemSourceEntity::Time);
    }
};

}  // namespace EModel
