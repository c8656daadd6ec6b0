/*
 * Takes a player from the connection to the running game and keeps his data fresh from then on.
 * OnLoginAsync runs LogIn, which sorts the server's answers, stores the account, loads the lists
 * and calls EnterGame; that starts KeepFresh, which calls RefreshAsync again and again.
 * OnCreateRoleAsync checks a new name, has the role made and then logs in once more. The account
 * is kept in player(), and the windows learn of changes through Notify.
 */
#include "client/player/login/Login.h"

#include <algorithm>

#include "client/core/Main.h"
#include "client/core/UIModuleController.h"
#include "client/player/Dialogs.h"
#include "client/player/GuideCtrl.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/formations/PlayerFormationHelper.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "client/player/requests/mail/PlayerMailHelper.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "client/player/requests/shop/PlayerRechageHelper.h"
#include "client/player/requests/shop/PlayerShopHelper.h"
#include "client/player/requests/techs/PlayerSoldierTechHelper.h"
#include "client/player/requests/techs/PlayerTechHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/Engine.h"
#include "engine/base/Text.h"
#include "engine/store/Preferences.h"
#include "engine/text/Font.h"
#include "engine/ui/EventSystem.h"
#include "framework/TimeHelper.h"
#include "server/login/NewRole.h"
#include "server/messages/Login.h"
#include "server/session/PlayerComponent.h"

namespace EModel {

using RQFramework::player;
namespace {

using RQFramework::ConfigManager;
using RQFramework::Main;

constexpr int firstMaze = 11;
constexpr const char* noConnection = "服务器连接失败";

void Take(const G2C_LoginGateGame& answer) {
    player().SetServerTime(answer.ServerTime);
    // An answer without the account throws here, and OnLoginAsync turns that into a failed login.
    player().UpdatePlayerBaseData(answer.PlayerBase.value());
    player().SetOneEventDataIoacl(answer.OneEventList);
}

// All that he owns beside his account. The requests go out together.
ETask<bool> LoadLists() {
    const ETask<bool> lists[] = {
        PlayerHeroHelper::OnGetHeroListAsync(),     PlayerItemHelper::OnGetItemListAsync(),
        PlayerMailHelper::OnGetMailListAsync(),     PlayerShopHelper::OnGetShopItemListAsync(),
        PlayerBaseHelper::OnGetServerConfigAsync(), PlayerFormationHelper::OnGetFormationAsync(),
        PlayerTechHelper::OnGetTechAsync(),         PlayerSoldierTechHelper::OnGetSoldierTechDataAsync(),
    };
    bool complete = true;
    // The await stands before &&, so each list is waited for even after one has failed. The other
    // way round, a failure would skip the waits for the rest.
    for (const auto& list : lists) complete = co_await list && complete;
    co_return complete;
}

int64_t NextGoods() {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    return cards ? cards->ShopRefreshTime : 0;
}

engine::Routine KeepFresh() {
    // The longest wait in seconds; ten seconds before midnight the wait is 10 instead.
    constexpr int64_t often = 30;
    while (true) {
        // The day's things are new at midnight, not some time after it.
        co_await engine::RealSeconds(static_cast<float>(std::min(often, TimeHelper::SecondsToMidnight())));
        LoginHelper::RefreshAsync().Coroutine();
    }
}

void EnterGame() {
    player().ToldPlayerLevel = player().PlayerBaseData.PlayerLevel;
    RQFramework::GuideCtrl::Init();
    engine::Preferences::Current().KeepCopy();
    // A second login would otherwise leave two KeepFresh loops running. It has to come before
    // StartRoutine, or it would stop the new loop too.
    player().StopAllRoutines();
    player().StartRoutine(KeepFresh());

    // The last operand tests whether a function has been set, since the next step calls it.
    const bool tutorial =
        RQFramework::GuideCtrl::ClientStep == 1 && Main::Instance().isOpenGuide && LoginHelper::prepareTutorialBattle;
    if (tutorial) LoginHelper::prepareTutorialBattle(firstMaze);
    Main::Instance().EnterGame(tutorial);
}

void TellDisconnected() {
    const auto quit = [] { Main::Instance().Quit(); };
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           RQFramework::NoticeAction{.centent = "很抱歉，由于您的账号在别处登录，您和服务器的连接已断开",
                                     .yes = quit,
                                     .no = quit,
                                     .Close = quit});
}

// A server elsewhere may be newer than this game; it says so by its words.
bool WantsNewerGame(const G2C_LoginGateGame& answer) {
    // An ERR_DBException without these words is treated by LogIn as an ordinary failure, and its
    // message is shown.
    return answer.Error == ErrorCode::ERR_DBException && answer.Message.find("版本号过低") != std::string::npos;
}

void TellOutdated() {
    const auto visit = [] {
        const std::string page = engine::Preferences::Current().GetText("storePage");
        if (!page.empty()) engine::Engine::OpenPage(page);
    };
    Notify(
        UINotifEnum::OPEN_COMMON_PANEL,
        RQFramework::NoticeAction{.centent = "当前版本号过低，请前往应用商店下载最新版本", .yes = visit, .no = visit});
}

// Where the last player of this device had got to is not for the next one.
void RememberPlayer(int64_t id) {
    auto& settings = engine::Preferences::Current();
    // A device without a stored player reads "-1", so its first login counts as a change too and
    // writes both settings.
    if (settings.GetText("PlayerId", "-1") == std::to_string(id)) return;
    settings.SetInt("1MigongId", 0);
    settings.SetText("PlayerId", std::to_string(id));
}

// False when he can't enter; he was told why then.
ETask<bool> LogIn() {
    const auto answer = co_await SessionComponent::Instance().Call(C2G_LoginGateGame{.Version = Main::kVersion});
    engine::log::Info("登陆gate成功!");
    if (answer.Error == ErrorCode::ERR_AccountOrPasswordError)
        engine::log::Error("LoginResponse: -2，账号密码错误");
    else
        PlayerComponent::Instance()->SetDisconnectedCallBack(TellDisconnected);
    if (answer.Error == ErrorCode::ERR_NotNickUser) {
        Notify(UINotifEnum::SHOW_PLAYERGUIDE_STEP, 1);
        // True keeps OnLoginAsync from opening the login panel, though EnterGame wasn't reached;
        // that is left to the login that OnCreateRoleAsync makes afterwards.
        co_return true;
    }
    if (WantsNewerGame(answer)) {
        TellOutdated();
        co_return false;
    }
    if (answer.Error != ErrorCode::ERR_Success) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, answer.Message.empty() ? noConnection : answer.Message);
        co_return false;
    }
    // The order matters: Take fills PlayerBaseData, from which RememberPlayer gets the id and
    // EnterGame the level.
    Take(answer);
    RememberPlayer(player().PlayerBaseData.Userid);
    if (!co_await LoadLists()) co_return false;
    EnterGame();
    co_return true;
}

// The font has a picture for each character, and none is there only to change its neighbours.
bool CanBeRead(const std::string& name) {
    // Index 0 is the font's glyph for missing characters; a combining accent has a glyph of its
    // own but an advance of 0. An empty name would pass, but FaultOf sorts it out before.
    return std::ranges::all_of(engine::Characters(name), [](std::string_view character) {
        const auto glyph = engine::FindGlyph(engine::TextFont::Plain, engine::DecodeCharacter(character));
        return glyph.index != 0 && glyph.advance > 0;
    });
}

std::string FaultOf(const std::string& name) {
    const auto& tables = ConfigManager::Instance();
    if (name.empty()) return tables.GetLanguageByKey("Login_error2");
    if (IsNameTooLong(name)) return tables.GetLanguageByKey("Login_error5");
    // IsPingbizi is true for a name that may be used, so the negation finds the forbidden ones.
    if (!tables.IsPingbizi(name) || !CanBeRead(name)) return tables.GetLanguageByKey("Login_error4");
    return "";
}

}  // namespace

ETask<bool> LoginHelper::OnLoginAsync() {
    try {
        // False and an exception meet again below the try, so both open the login panel; the
        // exception also brings up the tip about the connection.
        if (co_await LogIn()) co_return true;
    } catch (...) {
        engine::log::CaughtException("login");
        Notify(UINotifEnum::OPEN_TIPS_PANEL, noConnection);
    }
    Notify(UINotifEnum::OPEN_LOGIN_PANEL);
    co_return false;
}

// Energy, idle awards and new goods come with time, and so does a new day.
ETask<> LoginHelper::RefreshAsync() {
    // Read before the request, because the answer overwrites it. If it goes from 1000 to 2000, the
    // shop's list is loaded again even within the same day.
    const int64_t goodsChange = NextGoods();
    bool newDay = false;
    const bool answered = co_await AskInBackground(C2G_GetResTime(), [&newDay](const G2C_GetResTime& answer) {
        // A phone that slept, or a clock that was set, has moved it.
        player().SetServerTime(answer.ServerTime);
        player().UpdatePlayerBaseData(answer.PlayerBase.value());
        newDay = answer.IsKuaTian;
    });
    if (!answered) co_return;
    for (const auto changed : {UINotifEnum::GET_HOOK_AWARD, UINotifEnum::UPDATE_LIMIT_GIFT_PANEL,
                               UINotifEnum::UPDATE_SUPPORT_GIFT_PANEL, UINotifEnum::UPDATE_ORDER_PANEL})
        Notify(changed);
    if (newDay || NextGoods() != goodsChange) {
        // Awaited first, so the panel is told to update once the request for the new list is over.
        co_await PlayerShopHelper::OnGetShopItemListAsync();
        Notify(UINotifEnum::UPDATE_SHOP_PANEL);
    }
    if (newDay) {
        Notify(UINotifEnum::CLOSE_TASK_PANEL);
        Notify(UINotifEnum::UPDATE_MAIN_RES);
        Notify(UINotifEnum::NEW_DAY);
        // A tap that was meant for yesterday's things takes nothing of today's.
        if (RQFramework::UIModuleController::Instance().AnyWindow()) engine::EventSystem::Current().LetLook();
    }
}

void LoginHelper::CheckMonthCard() {
    constexpr int firstMonthCard = 97;
    const auto& card = player().PlayerBaseData.PayMonthCard1;  // days left, and whether today's was taken
    // {12, 0} asks for today's award, {12, 1} and {0, 0} don't. The size is tested first, so that
    // a shorter list isn't read past its end.
    if (card.size() == 2 && card[0] > 0 && card[1] == 0)
        PlayerRechageHelper::OnGetMonthCard(firstMonthCard).Coroutine();
}

ETask<bool> RegisterHelper::OnCreateRoleAsync(std::string name) {
    // Spaces go from the middle as well: "Red Fox" becomes "RedFox", and a name of nothing but
    // spaces ends up empty and is refused by FaultOf.
    for (const auto* space : {" ", "　", "\t"}) name = engine::Replaced(name, space, "");
    if (const std::string fault = FaultOf(name); !fault.empty()) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, fault);
        co_return false;
    }
    engine::Preferences::Current().SetText("nickname", name);
    const PlayerBaseDataServer account{.NickName = name};
    if (!co_await Ask(C2G_CreateRole{.PlayerBase = account, .Version = Main::kVersion}, [](const auto&) {}))
        co_return false;
    // The answer to the creation is ignored; logging in again brings the account and the lists.
    co_return co_await LoginHelper::OnLoginAsync();
}

}  // namespace EModel
