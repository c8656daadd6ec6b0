/*
 * Returns the table that ties each screen to its layout, its layer, the class that runs it and the
 * notices that concern it. Game's Start passes it to Main::Begin, so the rest of the code can open
 * or close a screen by sending a notice, without knowing its class. Every row gives the layout the
 * same name as the class. MainPanel alone lies on the BG layer; loading, waiting and click effects
 * are on Notice, and the others share UI and Top.
 */
#include "app/Screens.h"

#include "screens/arena/ArenaPanel.h"
#include "screens/challenges/BossPanel.h"
#include "screens/challenges/CopyPanel.h"
#include "screens/challenges/EndlessTowerPanel.h"
#include "screens/challenges/HuodongPanel.h"
#include "screens/dungeons/DungeonsPanel.h"
#include "screens/gifts/MissionLeaderPanel.h"
#include "screens/gifts/RMBPanel.h"
#include "screens/gifts/SignPanel.h"
#include "screens/guide/GuidePanel.h"
#include "screens/guide/PlayerGuidePanel.h"
#include "screens/heroes/HeroPanel.h"
#include "screens/heroes/HeroPrePanel.h"
#include "screens/heroes/JiuGuanPanel.h"
#include "screens/heroes/SkillPanel.h"
#include "screens/heroes/UpgradePanel.h"
#include "screens/heroes/format/FormatPanel.h"
#include "screens/hook/HookPanel.h"
#include "screens/items/BagPanel.h"
#include "screens/items/BaokuPanel.h"
#include "screens/items/EquipDescPanel.h"
#include "screens/items/EquipPanel.h"
#include "screens/items/PropDescPanel.h"
#include "screens/kings/KingCardPanel.h"
#include "screens/kings/KingListPanel.h"
#include "screens/kings/PrivilegePanel.h"
#include "screens/kings/TechPanel.h"
#include "screens/loading/LoadingPanel.h"
#include "screens/login/LoginPanel.h"
#include "screens/mail/MailPanel.h"
#include "screens/main/MainPanel.h"
#include "screens/notices/CommonPanel.h"
#include "screens/notices/EffectPanel.h"
#include "screens/notices/GonggaoPanel.h"
#include "screens/notices/TipsPanel.h"
#include "screens/notices/WaitPanel.h"
#include "screens/order/OrderPanel.h"
#include "screens/profile/TroopsUniverPanel.h"
#include "screens/rewards/GetAwardAnimPanel.h"
#include "screens/rewards/GetAwardPanel.h"
#include "screens/rewards/LevelUpPanel.h"
#include "screens/set/SetPanel.h"
#include "screens/sevenday/SevenTaskPanel.h"
#include "screens/shop/LimitGiftPanel.h"
#include "screens/shop/PayFirstPanel.h"
#include "screens/shop/ShopPanel.h"
#include "screens/shop/SupportGiftPanel.h"
#include "screens/skills/ChoukaPanel.h"
#include "screens/summon/CallPanel.h"
#include "screens/task/RenwuPanel.h"
#include "screens/troops/FormationPanel.h"
#include "screens/troops/GuyongbingPanel.h"
#include "screens/troops/SoldierTechPanel.h"

namespace app {

using namespace RQFramework;
using enum UINotifEnum;
using enum UICanvasType;

// The lists go by position. Empty ones at the end may be left out, but one in the middle has to
// stay as {}: without it SignPanel's NEW_DAY would become a notice that closes it. A notice may
// stand in several rows, as UPDATE_MAIN_RES does, and a screen may have several that open it, like
// EquipDescPanel. OPEN_ or CLOSE_ in a name doesn't make it one of those: SoldierTechPanel merely
// hears OPEN_SOLDIER_TECH_INFO_PANEL while shown, and its CLOSE_ counterpart even while hidden,
// once it has been opened.
std::vector<UIModule> Screens() {
    // clang-format off
    return {
        // layout, layer, class, {opened by}, {closed by}, {hears while shown}, {hears from its first opening on}
        {"MainPanel", BG, Make<MainPanel>, {OPEN_MAIN_PANEL}, {CLOSE_MAIN_PANEL},
            {UPDATE_MAIN_RES, REFRESH_FORMAT_PANEL, UPDATE_FORMATION_SHOW, UPDATE_MAIN_TIPS, OPEN_MAIN_PLAYERGUIDE,
             GET_HOOK_AWARD, UPDATE_LIMIT_GIFT_PANEL, UPDATE_SUPPORT_GIFT_PANEL, UPDATE_ORDER_PANEL, UPDATE_MAIN_BTN},
            {UPDATE_MISSON_PANEL, CHECK_SUPPORT_GIFT, CHECK_ORDER, UPDATE_KING_CARD_PANEL, GET_MAIN_DUNGEON_AWARD,
             UPDATE_MAIN_DUNGEON}},
        {"LoginPanel", UI, Make<LoginPanel>, {OPEN_LOGIN_PANEL}, {CLOSE_LOGIN_PANEL}, {OPEN_LOGIN_NAME}},
        {"TipsPanel", Top, Make<TipsPanel>, {OPEN_TIPS_PANEL}, {CLOSE_TIPS_PANEL}},
        {"CommonPanel", Top, Make<CommonPanel>, {OPEN_COMMON_PANEL}, {CLOSE_COMMON_PANEL}},
        {"LoadingPanel", Notice, Make<LoadingPanel>, {OPEN_LOADING_PANEL}, {CLOSE_LOADING_PANEL}},
        {"MailPanel", UI, Make<MailPanel>, {OPEN_MAIL_PANEL}, {CLOSE_MAIL_PANEL}, {UPDATE_MAIN_RES}},
        {"SignPanel", UI, Make<SignPanel>, {OPEN_SIGN_PANEL}, {}, {NEW_DAY}},
        {"MissionLeaderPanel", UI, Make<MissionLeaderPanel>, {OPEN_MISSION_LEADER_PANEL}},
        {"RMBPanel", UI, Make<RMBPanel>, {OPEN_RMB_PANEL}},
        {"HeroPanel", UI, Make<HeroPanel>, {OPEN_HERO_PANEL}, {CLOSE_HERO_PANEL},
            {UPDATE_PLAYER_ITEM_DATA, UPDATE_MAIN_RES, UPDATE_PLAYER_HERO_DATA, HERO_DECOMPOSE_ITEM_CLICK}},
        {"LevelUpPanel", Top, Make<LevelUpPanel>, {OPEN_LEVELUP_PANEL}, {CLOSE_LEVELUP_PANEL}},
        {"FormationPanel", UI, Make<FormationPanel>, {OPEN_FORMATION_PANEL}, {CLOSE_FORMATION_PANEL},
            {UPDATE_HEROINFO_PANEL, OPEN_FORMATION_PLAYERGUIDE}},
        {"ShopPanel", UI, Make<ShopPanel>, {OPEN_SHOP_PANEL}, {CLOSE_SHOP_PANEL},
            {UPDATE_MAIN_RES, UPDATE_SHOP_PANEL, SHOP_CALL_RESULT_PANEL}},
        {"ChoukaPanel", UI, Make<ChoukaPanel>, {OPEN_CHOUKA_PANEL}, {CLOSE_CHOUKA_PANEL}, {OPEN_CHOUKA_PLAYERGUIDE}},
        {"GetAwardPanel", UI, Make<GetAwardPanel>, {OPEN_AWARD_PANEL}, {CLOSE_AWARD_PANEL}},
        {"SkillPanel", UI, Make<SkillPanel>, {OPEN_SKILL_PANEL}, {CLOSE_SKILL_PANEL}},
        {"RenwuPanel", UI, Make<RenwuPanel>, {OPEN_TASK_PANEL}, {CLOSE_TASK_PANEL}, {UPDATE_MAIN_RES}},
        {"HuodongPanel", UI, Make<HuodongPanel>, {OPEN_HUODONG_PANEL}, {CLOSE_HUODONG_PANEL}, {NEW_DAY}},
        {"SetPanel", UI, Make<SetPanel>, {OPEN_SET_PANEL}, {CLOSE_SET_PANEL}},
        {"EffectPanel", Notice, Make<EffectPanel>, {OPEN_EFFECT_PANEL}, {CLOSE_EFFECT_PANEL}, {UPDATE_CLICK_EFFECT}},
        {"PlayerGuidePanel", Top, Make<PlayerGuidePanel>, {OPEN_PLAYERGUIDE_PANEL}, {CLOSE_PLAYERGUIDE_PANEL},
            {SHOW_PLAYERGUIDE_STEP, SHOW_JUQING_STEP}},
        {"GonggaoPanel", Top, Make<GonggaoPanel>, {OPEN_GONGGAO_PANEL}, {CLOSE_GONGGAO_PANEL}},
        {"BaokuPanel", UI, Make<BaokuPanel>, {OPEN_BAOKU_PANEL}, {CLOSE_BAOKU_PANEL}, {UPDATE_MAIN_RES}},
        {"JiuGuanPanel", UI, Make<JiuGuanPanel>, {OPEN_JIUGUAN_PANEL}, {CLOSE_JIUGUAN_PANEL},
            {UPDATE_HEROINFO_PANEL, UPDATE_MAIN_RES}, {JIUGUAN_PLAYERGUIDE}},
        {"WaitPanel", Notice, Make<WaitPanel>, {OPEN_WAIT_PANEL}, {CLOSE_WAIT_PANEL}},
        {"GuyongbingPanel", UI, Make<GuyongbingPanel>, {OPEN_GUYONGBING_PANEL}, {CLOSE_GUYONGBING_PANEL},
            {OPEN_GUYONGBING_PLAYERGUIDE, UPDATE_MAIN_RES, UPDATE_FORMATION_SHOW}},
        {"TroopsUniverPanel", UI, Make<TroopsUniverPanel>, {OPEN_TROOPSUNIVER_PANEL}, {CLOSE_TROOPSUNIVER_PANEL}},
        {"SoldierTechPanel", UI, Make<SoldierTechPanel>, {OPEN_SOLDIER_TECH_PANEL}, {CLOSE_SOLDIER_TECH_PANEL},
            {REFRESH_SOLDIER_TECH_PANEL, SOLDIER_TECH_LEVEL_UP, OPEN_SOLDIER_TECH_INFO_PANEL,
             OPEN_SOLDIER_TECH_BUFF_ADD_PANEL, UPDATE_PLAYER_ITEM_DATA, UPDATE_MAIN_RES},
            {CLOSE_SOLDIER_TECH_INFO_PANEL, CLOSE_SOLDIER_TECH_BUFF_ADD_PANEL}},
        {"DungeonsPanel", UI, Make<DungeonsPanel>, {OPEN_DUNGEONS_PANEL}, {CLOSE_DUNGEONS_PANEL}, {UPDATE_PLAYER_ITEM_DATA},
            {UPDATE_MAIN_RES, REFRESH_FORMAT_PANEL, UPDATE_MISSON_PANEL}},
        {"BagPanel", UI, Make<BagPanel>, {OPEN_BAG_PANEL}, {CLOSE_BAG_PANEL}, {UPDATE_PLAYER_ITEM_DATA}},
        {"CallPanel", UI, Make<CallPanel>, {OPEN_CALL_PANEL}, {CLOSE_CALL_PANEL},
            {REFRESH_CALL_PANEL, OPEN_CALL_RESULT_PANEL, CLOSE_CALL_RESULT_PANEL}},
        {"EquipPanel", UI, Make<EquipPanel>, {OPEN_EQUIP_PANEL}, {CLOSE_EQUIP_PANEL}, {UPDATE_PLAYER_ITEM_DATA}},
        {"CopyPanel", UI, Make<CopyPanel>, {OPEN_COPY_PANEL}, {CLOSE_COPY_PANEL}, {UPDATE_MAIN_RES, UPDATE_COPY_PANEL}},
        {"UpgradePanel", UI, Make<UpgradePanel>, {OPEN_UPGRADE_PANEL}, {CLOSE_UPGRADE_PANEL},
            {UPDATE_PLAYER_ITEM_DATA, UPDATE_MAIN_RES}},
        {"FormatPanel", UI, Make<FormatPanel>, {OPEN_FORMAT_PANEL}, {CLOSE_FORMAT_PANEL},
            {HERO_CHANGE_SOLDIER, UPDATE_PLAYER_HERO_DATA, UPDATE_HEROINFO_PANEL}},
        {"GuidePanel", Top, Make<GuidePanel>, {OPEN_GUIDE_PANEL}, {CLOSE_GUIDE_PANEL}},
        {"HeroPrePanel", UI, Make<HeroPrePanel>, {OPEN_HERO_PRE_PANEL}, {CLOSE_HERO_PRE_PANEL}},
        {"PayFirstPanel", UI, Make<PayFirstPanel>, {OPEN_PAY_FIRST_PANEL}, {CLOSE_PAY_FIRST_PANEL}, {UPDATE_PAY_FIRST_PANEL}},
        {"SevenTaskPanel", UI, Make<SevenTaskPanel>, {OPEN_SEVEN_TASK_PANEL}, {CLOSE_SEVEN_TASK_PANEL},
            {UPDATE_SEVEN_TASK_PANEL, NEW_DAY}},
        {"EndlessTowerPanel", UI, Make<EndlessTowerPanel>, {OPEN_ENDLESS_TOWER_PANEL}, {CLOSE_ENDLESS_TOWER_PANEL},
            {HERO_CHANGE_SOLDIER}},
        {"BossPanel", UI, Make<BossPanel>, {OPEN_BOSS_PANEL}, {CLOSE_BOSS_PANEL}, {GET_BOSS_AWARD}},
        {"HookPanel", UI, Make<HookPanel>, {OPEN_HOOK_PANEL}, {CLOSE_HOOK_PANEL}, {GET_HOOK_AWARD}},
        {"ArenaPanel", UI, Make<ArenaPanel>, {OPEN_ARENA_PANEL}, {CLOSE_ARENA_PANEL}, {REFRESH_FORMAT_PANEL}},
        {"PropDescPanel", Top, Make<PropDescPanel>, {OPEN_ITEM_SHOW_DETAIL}},
        {"EquipDescPanel", Top, Make<EquipDescPanel>, {OPEN_EQUIP_SHOW_DETAIL_BEFORE_GET, OPEN_EQUIP_SHOW_DETAIL_AFTER_GET}},
        {"LimitGiftPanel", UI, Make<LimitGiftPanel>, {OPEN_LIMIT_GIFT_PANEL}, {CLOSE_LIMIT_GIFT_PANEL},
            {UPDATE_LIMIT_GIFT_PANEL, REFRESH_LIMIT_GIFT_PANEL}},
        {"SupportGiftPanel", UI, Make<SupportGiftPanel>, {OPEN_SUPPORT_GIFT_PANEL}, {CLOSE_SUPPORT_GIFT_PANEL},
            {UPDATE_SUPPORT_GIFT_PANEL, GET_AWARD_SUPPORT_GIFT_PANEL}},
        {"OrderPanel", UI, Make<OrderPanel>, {OPEN_ORDER_PANEL}, {CLOSE_ORDER_PANEL},
            {UPDATE_ORDER_PANEL, BUY_ORDER, BUY_ORDER_GIFT, GET_AWARD_ORDER_PANEL, GET_AWARD_ORDER_TASK_PANEL,
             GET_AWARD_ORDER_GIFT_PANEL}},
        {"KingCardPanel", UI, Make<KingCardPanel>, {OPEN_KING_CARD_PANEL}, {CLOSE_KING_CARD_PANEL}, {UPDATE_PLAYER_ITEM_DATA}},
        {"KingListPanel", UI, Make<KingListPanel>, {OPEN_KING_LIST_PANEL}, {CLOSE_KING_LIST_PANEL}},
        {"TechPanel", UI, Make<TechPanel>, {OPEN_TECH_PANEL}, {CLOSE_TECH_PANEL}, {UPDATE_MAIN_RES, UPDATE_TECH_PANEL}},
        {"PrivilegePanel", UI, Make<PrivilegePanel>, {OPEN_PRIVILEGE_PANEL}, {CLOSE_PRIVILEGE_PANEL}, {UPDATE_MAIN_RES}},
        {"GetAwardAnimPanel", Top, Make<GetAwardAnimPanel>, {OPEN_GET_AWARD_ANIM_PANEL}, {}, {REFRESH_GET_AWARD_ANIM_PANEL}},
    };
    // clang-format on
}

}  // namespace app
