// The number of every message. Logs, reports and whoever talks over a network name a message by it, so a number once
// given stays: new ones come last.
#pragma once

#include <cstdint>

// Each has a class of the same name.
// clang-format off
#define OUTER_MESSAGES(MESSAGE) \
    MESSAGE(NormalItem) \
    MESSAGE(CallItem) \
    MESSAGE(PlayerBaseDataServer) \
    MESSAGE(PlayerOneEventDataServer) \
    MESSAGE(PlayerMailData) \
    MESSAGE(PlayerFightReportData) \
    MESSAGE(HeroJobInfo) \
    MESSAGE(PlayerHeroData) \
    MESSAGE(PlayerItemData) \
    MESSAGE(ItemChangeNotify) \
    MESSAGE(PlayerRechageData) \
    MESSAGE(HighPlayerData) \
    MESSAGE(CaptiveData) \
    MESSAGE(PlayerPVPBaseData) \
    MESSAGE(PlayerPVPData) \
    MESSAGE(PlayerFightData) \
    MESSAGE(C2M_TestRequest) \
    MESSAGE(M2C_TestResponse) \
    MESSAGE(Actor_TransferRequest) \
    MESSAGE(Actor_TransferResponse) \
    MESSAGE(C2G_EnterMap) \
    MESSAGE(G2C_EnterMap) \
    MESSAGE(UnitInfo) \
    MESSAGE(M2C_CreateUnits) \
    MESSAGE(Frame_ClickMap) \
    MESSAGE(M2C_PathfindingResult) \
    MESSAGE(C2R_Ping) \
    MESSAGE(R2C_Ping) \
    MESSAGE(G2C_Test) \
    MESSAGE(C2M_Reload) \
    MESSAGE(M2C_Reload) \
    MESSAGE(C2R_ThirdLoginGame) \
    MESSAGE(R2C_ThirdLoginGame) \
    MESSAGE(C2R_Register) \
    MESSAGE(R2C_Register) \
    MESSAGE(C2G_LoginGateGame) \
    MESSAGE(G2C_LoginGateGame) \
    MESSAGE(C2G_CreateRole) \
    MESSAGE(G2C_CreateRole) \
    MESSAGE(C2G_GetHeroList) \
    MESSAGE(G2C_GetHeroList) \
    MESSAGE(C2G_GetHeroPreList) \
    MESSAGE(G2C_GetHeroPreList) \
    MESSAGE(C2G_GetItemList) \
    MESSAGE(G2C_GetItemList) \
    MESSAGE(C2G_UpdateItemOne) \
    MESSAGE(G2C_UpdateItemOne) \
    MESSAGE(C2G_DelItemList) \
    MESSAGE(G2C_DelItemList) \
    MESSAGE(C2G_GetOneEvent) \
    MESSAGE(G2C_GetOneEvent) \
    MESSAGE(C2G_UpdateOneEvent) \
    MESSAGE(G2C_UpdateOneEvent) \
    MESSAGE(C2G_GetMailList) \
    MESSAGE(G2C_GetMailList) \
    MESSAGE(C2G_UpdateMail) \
    MESSAGE(G2C_UpdateMail) \
    MESSAGE(C2G_DelMail) \
    MESSAGE(G2C_DelMail) \
    MESSAGE(C2G_GetResTime) \
    MESSAGE(G2C_GetResTime) \
    MESSAGE(C2G_GetAwardByConfig) \
    MESSAGE(G2C_GetAwardByConfig) \
    MESSAGE(C2G_AddGoldOrGem) \
    MESSAGE(G2C_AddGoldOrGem) \
    MESSAGE(G2C_ChangeExpGoin) \
    MESSAGE(C2G_ChangeOtherHuoBi) \
    MESSAGE(G2C_ChangeOtherHuoBi) \
    MESSAGE(C2G_ChangeIcon) \
    MESSAGE(G2C_ChangeIcon) \
    MESSAGE(C2G_UpdatePlayerBaseData) \
    MESSAGE(G2C_UpdatePlayerBaseData) \
    MESSAGE(C2G_GetExchange) \
    MESSAGE(G2C_GetExchange) \
    MESSAGE(C2G_GetHighPlayerList) \
    MESSAGE(G2C_GetHighPlayerList) \
    MESSAGE(C2G_UpHighPlayerData) \
    MESSAGE(G2C_UpHighPlayerData) \
    MESSAGE(C2G_HeartBeat) \
    MESSAGE(G2C_HeartBeat) \
    MESSAGE(G2C_PlayerOffline) \
    MESSAGE(C2R_GmLogin) \
    MESSAGE(R2C_GmLogin) \
    MESSAGE(C2G_GmSingerMail) \
    MESSAGE(G2C_GmSingerMail) \
    MESSAGE(C2G_GmAllMail) \
    MESSAGE(G2C_GmAllMail) \
    MESSAGE(C2G_GetWujinptaList) \
    MESSAGE(G2C_GetWujinptaList) \
    MESSAGE(C2G_UpWujinptaData) \
    MESSAGE(G2C_UpWujinptaData) \
    MESSAGE(C2G_GetPlayerFightInfo) \
    MESSAGE(G2C_GetPlayerFightInfo) \
    MESSAGE(C2G_GetSelfPvpInfo) \
    MESSAGE(G2C_GetSelfPvpInfo) \
    MESSAGE(C2G_GetCaptiveInfo) \
    MESSAGE(G2C_GetCaptiveInfo) \
    MESSAGE(C2G_SetPlayerPvpFormation) \
    MESSAGE(G2C_SetPlayerPvpFormation) \
    MESSAGE(C2G_SetPvpFightReslut) \
    MESSAGE(G2C_SetPvpFightReslut) \
    MESSAGE(C2G_SheMianFulo) \
    MESSAGE(G2C_SheMianFulo) \
    MESSAGE(C2G_GetFightReportList) \
    MESSAGE(G2C_GetFightReportList) \
    MESSAGE(C2G_UpdateFightReport) \
    MESSAGE(G2C_UpdateFightReport) \
    MESSAGE(C2G_DelFightReport) \
    MESSAGE(G2C_DelFightReport) \
    MESSAGE(C2G_GetPVPHighPlayerList) \
    MESSAGE(G2C_GetPVPHighPlayerList) \
    MESSAGE(C2G_UpPVPHighPlayerData) \
    MESSAGE(G2C_UpPVPHighPlayerData) \
    MESSAGE(C2G_HeroUpLevel) \
    MESSAGE(G2C_HeroUpLevel) \
    MESSAGE(C2G_HeroUpStatLevel) \
    MESSAGE(G2C_HeroUpStarLevel) \
    MESSAGE(C2G_HeroChangeSkill) \
    MESSAGE(G2C_HeroChangeSkill) \
    MESSAGE(C2G_HeroChangeSoldier) \
    MESSAGE(G2C_HeroChangeSoldier) \
    MESSAGE(C2G_HeroChangeEquip) \
    MESSAGE(G2C_HeroChangeEquip) \
    MESSAGE(C2G_HeroTransfer) \
    MESSAGE(G2C_HeroTransfer) \
    MESSAGE(PlayerSkillData) \
    MESSAGE(PlayerBuduiData) \
    MESSAGE(C2G_EquipLock) \
    MESSAGE(G2C_EquipLock) \
    MESSAGE(C2G_HeroUpRank) \
    MESSAGE(G2C_HeroUpRank) \
    MESSAGE(C2G_HeroChangeJob) \
    MESSAGE(G2C_HeroChangeJob) \
    MESSAGE(C2G_HeroCompound) \
    MESSAGE(G2C_HeroCompound) \
    MESSAGE(C2G_HeroDebrisSalvage) \
    MESSAGE(G2C_HeroDebrisSalvage) \
    MESSAGE(PlayerSoldierTech) \
    MESSAGE(C2G_GetPlayerSoldierTechData) \
    MESSAGE(G2C_GetPlayerSoldierTechData) \
    MESSAGE(C2G_PlayerSoldierTechUpLv) \
    MESSAGE(G2C_PlayerSoldierTechUpLv) \
    MESSAGE(PlayerFormationData) \
    MESSAGE(C2G_GetFromationList) \
    MESSAGE(G2C_GetFromationList) \
    MESSAGE(C2G_UpdateFromationList) \
    MESSAGE(G2C_UpdateFromationList) \
    MESSAGE(C2G_DecomposeItem) \
    MESSAGE(G2C_DecomposeItem) \
    MESSAGE(C2G_UseItem) \
    MESSAGE(G2C_UseItem) \
    MESSAGE(C2G_CallHero) \
    MESSAGE(G2C_CallHero) \
    MESSAGE(C2G_EquipLvlup) \
    MESSAGE(G2C_EquipLvlup) \
    MESSAGE(C2G_EquipStarUp) \
    MESSAGE(G2C_EquipStarUp) \
    MESSAGE(C2G_EquipEnc) \
    MESSAGE(G2C_EquipEnc) \
    MESSAGE(C2G_EquipEncOpt) \
    MESSAGE(G2C_EquipEncOpt) \
    MESSAGE(PlayerTech) \
    MESSAGE(C2G_GetPlayerTechData) \
    MESSAGE(G2C_GetPlayerTechData) \
    MESSAGE(C2G_PlayerTechUpLv) \
    MESSAGE(G2C_PlayerTechUpLv) \
    MESSAGE(C2G_PlayerTechReset) \
    MESSAGE(G2C_PlayerTechReset) \
    MESSAGE(PlayerShopItem) \
    MESSAGE(C2G_GetShopItemList) \
    MESSAGE(G2C_GetShopItemList) \
    MESSAGE(C2G_ShopBuyItem) \
    MESSAGE(G2C_ShopBuyItem) \
    MESSAGE(C2G_GetCopyAward) \
    MESSAGE(G2C_GetCopyAward) \
    MESSAGE(C2G_UpdatePlayerTowers) \
    MESSAGE(G2C_UpdatePlayerTowers) \
    MESSAGE(C2G_UpdatePlayerGuide) \
    MESSAGE(G2C_UpdatePlayerGuide) \
    MESSAGE(C2G_GetServerConfig) \
    MESSAGE(G2C_GetServerConfig) \
    MESSAGE(C2G_UpdatePlayerRechageList) \
    MESSAGE(G2C_UpdatePlayerRechageList) \
    MESSAGE(C2G_TestPlayerRechage) \
    MESSAGE(G2C_TestPlayerRechage) \
    MESSAGE(C2G_GetPlayerRechageList) \
    MESSAGE(G2C_GetPlayerRechageList) \
    MESSAGE(C2G_GetMonthCard) \
    MESSAGE(G2C_GetMonthCard) \
    MESSAGE(C2G_GetFundsReward) \
    MESSAGE(G2C_GetFundsReward) \
    MESSAGE(C2G_GetPayFirstReward) \
    MESSAGE(G2C_GetPayFirstReward) \
    MESSAGE(C2G_UpdateSevenTaskGifts) \
    MESSAGE(G2C_UpdateSevenTaskGifts) \
    MESSAGE(C2G_UpdateSevenTaskDetailsNum) \
    MESSAGE(G2C_UpdateSevenTaskDetailsNum) \
    MESSAGE(C2G_UpdateSevenTaskDetailsState) \
    MESSAGE(G2C_UpdateSevenTaskDetailsState) \
    MESSAGE(C2G_UpdateEndlessTower) \
    MESSAGE(G2C_UpdateEndlessTower) \
    MESSAGE(C2G_GetEndlessTowerAward) \
    MESSAGE(G2C_GetEndlessTowerAward) \
    MESSAGE(C2G_GetHookAward) \
    MESSAGE(G2C_GetHookAward) \
    MESSAGE(PlayerArenaInfoPB) \
    MESSAGE(PlayerArenaMatchInfoPB) \
    MESSAGE(PlayerArenaReportInfoPB) \
    MESSAGE(C2G_ArenaFight) \
    MESSAGE(G2C_ArenaFight) \
    MESSAGE(C2G_GetArenaData) \
    MESSAGE(G2C_GetArenaData) \
    MESSAGE(C2G_BuyArenaCount) \
    MESSAGE(G2C_BuyArenaCount) \
    MESSAGE(C2G_DelArenaReport) \
    MESSAGE(G2C_DelArenaReport) \
    MESSAGE(PlayerBossInfoPB) \
    MESSAGE(PlayerBossFightInfoPB) \
    MESSAGE(C2G_BossFight) \
    MESSAGE(G2C_BossFight) \
    MESSAGE(C2G_GetBossData) \
    MESSAGE(G2C_GetBossData) \
    MESSAGE(C2G_GetBossAward) \
    MESSAGE(G2C_GetBossAward) \
    MESSAGE(C2G_BossReset) \
    MESSAGE(G2C_BossReset) \
    MESSAGE(C2G_GetSupportGiftAward) \
    MESSAGE(G2C_GetSupportGiftAward) \
    MESSAGE(C2G_GetAwardOrderGift) \
    MESSAGE(G2C_GetAwardOrderGift) \
    MESSAGE(C2G_GetAwardOrder) \
    MESSAGE(G2C_GetAwardOrder) \
    MESSAGE(C2G_UpdateOrderTaskDetailsNum) \
    MESSAGE(G2C_UpdateOrderTaskDetailsNum) \
    MESSAGE(C2G_UpdateOrderTaskDetailsState) \
    MESSAGE(G2C_UpdateOrderTaskDetailsState) \
    MESSAGE(LimitGiftData) \
    MESSAGE(KingData) \
    MESSAGE(ZodiRuvuData) \
    MESSAGE(C2G_ChangeKingType) \
    MESSAGE(G2C_ChangeKingType) \
    MESSAGE(C2G_RefreshNormalShop) \
    MESSAGE(G2C_RefreshNormalShop) \
    MESSAGE(C2G_LvlupCard) \
    MESSAGE(G2C_LvlupCard) \
    MESSAGE(C2G_ChangeCardGroup) \
    MESSAGE(G2C_ChangeCardGroup) \
    MESSAGE(C2G_TechLvlup) \
    MESSAGE(G2C_TechLvlup) \
    MESSAGE(C2G_TechGetAward) \
    MESSAGE(G2C_TechGetAward)
// clang-format on

namespace EModel {

// 101 and up.
enum class OuterOpcode : uint16_t {
    // The anchor of the numbering and the only value written out. Each name in OUTER_MESSAGES gets
    // one more than the name before it: NormalItem is 101, CallItem 102, PlayerBaseDataServer 103
    // and C2R_Ping 127. A name inserted, removed or moved shifts the number of every name behind
    // it, while one added at the end shifts none. Another value here would shift them all. A
    // value-initialized OuterOpcode holds 0, which is not None, so a test against None does not
    // catch it.
    None = 100,
// Turns one entry of the list into an enumerator and its comma, so MESSAGE(NormalItem) becomes
// NormalItem with a comma behind it. The comma after the last name is allowed in an enum. The
// definition serves this enum alone and is undone right after it. Other code can therefore define
// MESSAGE in its own way and walk the same list, for instance to build a table of names that
// cannot drift away from the numbers.
#define MESSAGE(name) name,
    // MESSAGE is passed on by name and expands only when OUTER_MESSAGES has put it before each
    // bracket, so it must be defined by now. A name listed twice does not compile. The enum is
    // scoped, which lets OuterOpcode::C2G_DelMail and the struct C2G_DelMail share a name. A
    // request often has its answer right behind it, but G2C_ChangeExpGoin and G2C_PlayerOffline
    // have no request before them. Find an answer through Response in Request, not by adding one
    // to the opcode.
    OUTER_MESSAGES(MESSAGE)
#undef MESSAGE
};

namespace OpcodeHelper {

// A log of messages leaves out those that come all the time.
constexpr bool IsLogged(OuterOpcode opcode) {
    // Leaves out both halves of the ping, 127 and 128; dropping the request alone would leave
    // answers in the log with nothing before them. Everything else counts as logged: the two
    // HeartBeat messages give true, and so do None and numbers without a name. The two tests need
    // && because the opcode must differ from both. With || the result would be true for every
    // opcode, since none equals both at once. Another frequent message is left out by one more
    // such test.
    return opcode != OuterOpcode::C2R_Ping && opcode != OuterOpcode::R2C_Ping;
}
// Numbers that belong to content which came after the program.
constexpr bool IsHotUpdate(OuterOpcode opcode) {
    // The cast is needed because a scoped enum does not become a number by itself. The bound is
    // not included: 10000 gives false and 10001 true, up to 65535, the highest that fits in
    // uint16_t. The names in the list count up from 101 and are fewer than three hundred, so each
    // of them gives false. A number without a name can still be held and tested here, because the
    // underlying type of the enum is fixed. The split holds as long as the list ends at 10000 or
    // below.
    return static_cast<uint16_t>(opcode) > 10000;
}

}  // namespace OpcodeHelper

}  // namespace EModel
