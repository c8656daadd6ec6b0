/*
 * Draws the hub from the player's data and sends taps on to other screens as notifications. OnShow
 * draws every part, then lets Guide and Welcome decide whether something opens by itself. OnEvent
 * redraws only what a notification touches. The stage card is a MainLogicView that Stage()
 * fetches, or adds on first use. Apart from welcomed_, the panel keeps no state of its own, so its
 * parts can be redrawn at any time.
 */
#include "screens/main/MainPanel.h"

#include <fmt/format.h>

#include <utility>

#include "client/core/Main.h"
#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Dialogs.h"
#include "client/player/Energy.h"
#include "client/player/GuideCtrl.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/gifts/StoryBar.h"
#include "screens/guide/FirstErrands.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr float spentForGifts = 10;
// Compared with PveMaxLevel itself, a stage id, not with the number that players see.
constexpr int lastWithFinger = 16;

// Where players can judge the game, and where another one of ours is. As long as a setting is empty its button stays
// away.
constexpr const char *storePage = "storePage", *otherGamePage = "otherGamePage";

// Read anew on each call, so a setting that arrives late counts from the next ShowOffers on.
std::string Address(const char* setting) {
    return Preferences::Current().GetText(setting);
}

// The answer keeps only the pointer page and reads the setting when the player says yes. The name
// must therefore outlive the question, as the constants above do.
void Offer(const char* question, const char* page) {
    Notify(UINotifEnum::OPEN_COMMON_PANEL, NoticeAction{
                                               .centent = question,
                                               .quxiaotext = "下次再说",
                                               .yes = [page] { Engine::OpenPage(Address(page)); },
                                           });
}

}  // namespace

void MainPanel::OnInit() {
    const std::pair<const char*, UINotifEnum> ways[] = {
        {"TroopsUniverBtn", UINotifEnum::OPEN_TROOPSUNIVER_PANEL},
        {"settingBtn", UINotifEnum::OPEN_SET_PANEL},
        {"storeBtn", UINotifEnum::OPEN_SHOP_PANEL},
        {"TaskBtn", UINotifEnum::OPEN_TASK_PANEL},
        {"OrderBtn", UINotifEnum::OPEN_ORDER_PANEL},
        {"HuodongBtn", UINotifEnum::OPEN_HUODONG_PANEL},
        {"SevenTaskBtn", UINotifEnum::OPEN_SEVEN_TASK_PANEL},
        {"HookBtn", UINotifEnum::OPEN_HOOK_PANEL},
        {"HeroBtn", UINotifEnum::OPEN_JIUGUAN_PANEL},
        {"BagBtn", UINotifEnum::OPEN_BAG_PANEL},
        {"KingListBtn", UINotifEnum::OPEN_KING_LIST_PANEL},
        {"troopsBtn", UINotifEnum::OPEN_GUYONGBING_PANEL},
        {"TechBtn", UINotifEnum::OPEN_TECH_PANEL},
        {"mailBtn", UINotifEnum::OPEN_MAIL_PANEL},
        {"SignBtn", UINotifEnum::OPEN_SIGN_PANEL},
        {"RMBBtn", UINotifEnum::OPEN_RMB_PANEL},
        {"CallBtn", UINotifEnum::OPEN_CALL_PANEL},
    };
    // The screen is copied into the handler because the table is gone once OnInit returns, long
    // before a tap.
    for (const auto& [button, screen] : ways) OnTap(button, [screen = screen] { Notify(screen); });
    // Not in the table because it sends a value along.
    OnTap("FormatBtn", [] { Notify(UINotifEnum::OPEN_FORMAT_PANEL, EModel::FormationType::Pve); });
    OnTap("energy.plus", [] { CheckBuyEnergy({}); });
    OnTap("pingjiaBtn", [] { Offer("棋子们想知道你喜不喜欢这里。\n去应用商店给它们打个分吧？", storePage); });
    OnTap("yinliuBtn", [] { Offer("隔壁桌也摆好了一盘棋。\n去看看我们的另一个游戏？", otherGamePage); });
    Get<Label>("VersionText").SetText(Main::kVersion);
}

void MainPanel::OnShow(const UINotification&) {
    SoundSystem::Instance().Play("denglubeijing", SoundLayer::BG);
    player().CheckPveData();
    ShowPlayer();
    Stage().Show();
    ShowOffers();
    ShowRedDots();
    Guide();
    Welcome();
}

// Who comes back after hours is greeted with what his troops found in the meantime.
void MainPanel::Welcome() {
    constexpr int longAway = 4 * 3600;
    // The exchange comes first, so the first show uses up the greeting even if the guide isn't
    // done yet. Coming back to the hub later doesn't greet again.
    if (std::exchange(welcomed_, true) || !GuideCtrl::Reached(GuideCtrl::AllDone)) return;
    // The limit is 14400 seconds, and even then the screen opens only if there is an award to
    // take.
    if (player().PlayerBaseData.HookTime >= longAway && Reminders::IdleAward()) Notify(UINotifEnum::OPEN_HOOK_PANEL);
}

// The guide leads the first steps; a little later a finger is enough.
void MainPanel::Guide() {
    const auto& account = player().PlayerBaseData;
    // Without a name only step 1 is sent; the check for the first stage has to wait until there is
    // one.
    if (account.NickName.empty()) return Notify(UINotifEnum::SHOW_PLAYERGUIDE_STEP, 1);
    if (account.PveMaxLevel == config::firstStage) {
        Notify(UINotifEnum::SHOW_PLAYERGUIDE_STEP, 2);
        // Who lost his first battle finds back to it.
        if (!GuideCtrl::Reached(GuideCtrl::AllDone)) GuideCtrl::Point(Stage().WayOut());
    }
}

void MainPanel::OnEvent(const UINotification& heard) {
    if (heard.name == UINotifEnum::OPEN_MAIN_PLAYERGUIDE) {
        // These numbers only open a screen; nothing on the hub is redrawn for them, and unknown
        // ones are ignored.
        switch (heard.Get<UINotifEnum::OPEN_MAIN_PLAYERGUIDE>()) {
            case 301:
                return Notify(UINotifEnum::OPEN_JIUGUAN_PANEL);
            case 501:
                return Notify(UINotifEnum::OPEN_GUYONGBING_PANEL, 1);
            case 601:
                return Notify(UINotifEnum::OPEN_FORMATION_PANEL, 1);
            default:
                return;
        }
    }
    if (heard.name == UINotifEnum::UPDATE_MAIN_BTN) return ShowOffers();
    // The tips notification needs the red dots alone. Any other one that gets here redraws the
    // player and the stage as well, and the king's model only if the king cards have changed.
    if (heard.name != UINotifEnum::UPDATE_MAIN_TIPS) {
        ShowPlayer();
        if (heard.name == UINotifEnum::UPDATE_KING_CARD_PANEL) Stage().ShowDungeonsModel();
        Stage().ShowDungeonsInfo();
    }
    ShowRedDots();
}

void MainPanel::ShowPlayer() {
    const auto& account = player().PlayerBaseData;
    const auto& tables = ConfigManager::Instance();
    Get<Label>("NameText").SetText(account.NickName);
    Get<Label>("AccountLevel").SetText(fmt::format("账号{}级", account.PlayerLevel));

    // Without this data the type is 0, while the stage card falls back to king 1. If no king is
    // found for it, picture, level and bar stay as they were.
    const int kingType = account.ZodiRuvuData ? account.ZodiRuvuData->CurKingType : 0;
    if (const auto* king = tables.GetKingData(kingType))
        Get<Image>("PlayerIcon").SetSprite(GetSprite("KingHeadIcon", king->Icon1));
    // The table row above gives the picture; this is the player's own king, with his level and
    // experience.
    if (const auto* king = player().GetKingData(kingType)) {
        const auto* level = tables.GetKingLvData(king->KingLevel);
        Get<Label>("PlayerLevel_Text").SetText(fmt::format("Lv.{}", king->KingLevel));
        // The casts keep the fraction: 30 of 120 gives 0.25, where whole numbers would give 0. A
        // level without a row, or one that asks for no experience, shows a full bar instead of
        // dividing by zero.
        Get<Slider>("playerexp_Image")
            .SetSilently(level && level->Exp > 0 ? static_cast<float>(king->KingExp) / static_cast<float>(level->Exp)
                                                 : 1);
    }
    ShowStoryBar(Get<KeyList>("missionLeaderBtn"));
    // Two fingers at once would be one too many.
    const int stage = account.PveMaxLevel;
    // The first stage is left out because Guide does the pointing there.
    Stage().ShowFinger(stage > config::firstStage && stage <= lastWithFinger && !FirstErrands::OtherThanBattles());
}

// Who has played for a while is asked, until he redeemed the code that he got for it.
void MainPanel::ShowOffers() {
    const auto& account = player().PlayerBaseData;
    const auto& tables = ConfigManager::Instance();
    // Both limits must be met, and they come with the player's data rather than from constants
    // here.
    const bool knowsTheGame = account.PveMaxLevel >= player().RatingStage && account.LoginDays >= player().RatingDays;
    const auto show = [&](const char* button, const char* page, bool open) {
        // The address is checked as well, so a button that is seen has a page to open.
        Get<Button>(button).Owner().SetActive(knowsTheGame && open && !Address(page).empty());
    };
    show("pingjiaBtn", storePage, tables.showPJ(account.ExchangeCode));
    show("yinliuBtn", otherGamePage, tables.showYL(account.ExchangeCode));
}

void MainPanel::ShowRedDots() {
    // Asked once for both button and dot: Over removes the button, Open lights the dot, and
    // anything else leaves the button without one.
    const auto signIn = Reminders::SignInToday();
    const bool sevenDayAward = Reminders::SevenDayAward();
    Get<Button>("SignBtn").Owner().SetActive(signIn != Reminders::SignIn::Over);
    // An award still to be taken keeps the button beyond the end of the seven days, or it would be
    // out of reach.
    Get<Button>("SevenTaskBtn")
        .Owner()
        .SetActive(player().NowServerTime() < player().PlayerBaseData.SevenTaskOutTime || sevenDayAward);
    // Appears from a total of exactly 10 on.
    Get<Button>("RMBBtn").Owner().SetActive(player().PlayerBaseData.TotalRenMinBi >= spentForGifts);
    const std::pair<const char*, bool> dots[] = {
        {"MailBtn_tips", Reminders::MailWaits()},
        {"TaskBtn.redDot", Reminders::TaskAward()},
        {"SignBtn.redDot", signIn == Reminders::SignIn::Open},
        {"SevenTaskBtn.redDot", sevenDayAward},
        {"OrderBtn.redDot", Reminders::PassAward()},
        {"RMBBtn.redDot", Reminders::SpendingGift()},
        {"HookBtn.redDot", Reminders::IdleAward()},
        {"storeBtn.redDot", Reminders::FreeGoods()},
        {"CallBtn.redDot", Reminders::Summons()},
        {"FormatBtn.redDot", Reminders::FreePlace()},
        {"HeroBtn.redDot", Reminders::StrongerHero()},
        {"troopsBtn.redDot", Reminders::Mercenaries()},
        {"TechBtn.redDot", Reminders::KingTechAward()},
    };
    // Every dot is set either way, so one whose reason is gone goes out with the next call.
    for (const auto& [dot, lit] : dots) Get<Image>(dot).Owner().SetActive(lit);
}
