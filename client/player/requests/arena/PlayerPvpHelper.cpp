/*
 * Carries the fights between players: joining, fetching the standing, setting the formation, and
 * reporting results. Answers are stored in PvpRecords or Rankings first, and then the screens are
 * notified. Who has no standing yet is led from OnGetSelfPvpInfoAsync through a question to Join,
 * which makes his record and sends it. A win leads to TellLeaderboard, which fetches the standing
 * again before passing it on.
 */
#include "client/player/requests/arena/PlayerPvpHelper.h"

#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/PvpRecords.h"
#include "client/player/Rankings.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "server/messages/OneEvent.h"

namespace EModel::PlayerPvpHelper {

using RQFramework::player, RQFramework::PvpRecords;

namespace {

// The order matters: a refused first request ends it before a record is made, and the record must
// exist before the formation is set, because that sends what PvpRecords holds.
EVoid Join() {
    if (!co_await PlayerBaseHelper::OnGetAwardByConfigAsync(ConfigGetAward::BuyEnery, 0, 0)) co_return;
    PvpRecords::Instance().CrateNewPlayerPvpData();
    OnSetPlayerPvpFormationAsync(0).Coroutine();
}

void AskToJoin() {
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           RQFramework::NoticeAction{
               .centent =
                   "加入竞技场后可以和其他玩家进行战斗，每周获得丰富的竞技场奖励。击败别的玩家可以让他成为你的城民，"
                   "当然如果你被其他玩家击败也会成为他的城民，是否加入竞技场?",
               .yes = [] { Join(); }});
}

// The answer must hold PlayerPvpInfo, which the caller has checked. The time of this visit is
// noted only if the arena's event record is already loaded.
void Take(const G2C_GetSelfPvpInfo& answer) {
    auto& records = PvpRecords::Instance();
    records.PlayerPvpData = answer.PlayerPvpInfo.value();
    records.CaptiveList = answer.CaptiveList;
    records.NeighborList = answer.NeighborList;
    if (auto* loaded = player().GetFindOneEventData(OneEvent::Arena))
        loaded->EventStr = std::to_string(player().NowServerTime());
}

EVoid TellLeaderboard() {
    // Fetched anew because the fight has changed the standing. True comes back for a player who
    // has not joined as well, hence the look at UserId below.
    if (!co_await OnGetSelfPvpInfoAsync(false)) co_return;
    const PlayerPVPBaseData& own = PvpRecords::Instance().Own();
    if (own.UserId == 0) co_return;  // he has not joined
    const HighPlayerData entry{
        .PlayerName = own.NickName,
        .PortraitId = own.PortraitId,
        .Levels = own.Rank,
        .PlayerId = own.UserId,
        .Playerformation = std::to_string(own.Power),
    };
    AskUnseen(C2G_UpPVPHighPlayerData{.PlayerHighData = entry, .RankLevel = own.RankLevel}).Coroutine();
}

}  // namespace

ETask<bool> OnGetSelfPvpInfoAsync(bool showUI) {
    Notify(UINotifEnum::OPEN_WAIT_PANEL, true);
    // Called directly and not through Ask, which would report every error as a failure. Here
    // ERR_HaveNotPVPData leads to the invitation and counts as true, though nothing was stored.
    const auto answer = co_await SessionComponent::Instance().Call(C2G_GetSelfPvpInfo());
    Notify(UINotifEnum::OPEN_WAIT_PANEL, false);
    if (answer.Error == ErrorCode::ERR_HaveNotPVPData) {
        AskToJoin();
        co_return true;
    }
    if (answer.Error != ErrorCode::ERR_Success || !answer.PlayerPvpInfo) {
        TellFailure(AskedBy::WaitingPlayer, answer.Message.empty() ? FailureText() : answer.Message);
        co_return false;
    }
    Take(answer);
    if (showUI) Notify(UINotifEnum::OPEN_PVP_PANEL);
    co_return true;
}

ETask<bool> OnGetCaptiveInfoAsync() {
    return Ask(C2G_GetCaptiveInfo(), [](const G2C_GetCaptiveInfo& answer) {
        PvpRecords::Instance().CaptiveList = answer.CaptiveList;
        Notify(UINotifEnum::PVP_CAPLIST_SHOW);
    });
}

ETask<bool> OnGetPlayerFightInfoAsync(int64_t userId, int fightType) {
    return Ask(C2G_GetPlayerFightInfo{.UserId = userId, .Typefight = fightType},
               [](const G2C_GetPlayerFightInfo& answer) {
                   PvpRecords::Instance().Remember(answer.PlayerData.value());
                   const auto& master = answer.ZLZPlayerData;
                   // A master whose UserId is 0 stands for none and isn't remembered.
                   if (master && master->UserId != 0) PvpRecords::Instance().Remember(*master);
               });
}

ETask<bool> OnGetHighPlayerListAsync() {
    // The league is the one that PvpRecords holds at the moment of the call.
    return Ask(C2G_GetPVPHighPlayerList{.RankLevel = PvpRecords::Instance().Own().RankLevel},
               [](const G2C_GetPVPHighPlayerList& answer) {
                   RQFramework::Rankings::Instance().SetPvpHighPlayerDataListDict(answer.HighPlayerList);
                   Notify(UINotifEnum::PVP_PAIHANGBANG_SHOW, int{answer.SelfPaiMing});
               });
}

ETask<bool> OnSetPlayerPvpFormationAsync(int saveFormation) {
    // This is a copy: the id, name and portrait of the account go to the server with it, while the
    // record in PvpRecords stays unchanged.
    PlayerPVPBaseData own = PvpRecords::Instance().Own();
    const auto& account = player().PlayerBaseData;
    own.UserId = account.Userid;
    own.NickName = account.NickName;
    own.PortraitId = account.Portrait;
    return AskUnseen(C2G_SetPlayerPvpFormation{.PlayerPvpInfo = own, .SaveFormation = saveFormation},
                     [](const auto&) {});
}

ETask<bool> OnSetPvpFightReslutAsync(C2G_SetPvpFightReslut fight) {
    constexpr int againstMaster = 1;
    // Only a win against the master frees him: WinResult 1 with FightType 1 does, WinResult 1 with
    // FightType 2 doesn't. The entry for the master stays, but its player data is replaced by a
    // default one.
    if (fight.WinResult == 1 && fight.FightType == againstMaster) {
        // He is free.
        auto& master = PvpRecords::Instance().PlayerPvpData.Suzerain;
        if (master) master->PlayerPVPInfo.emplace();
    }
    const auto answer = co_await AskUnseen(std::move(fight));
    // The server's WinResult decides here, since fight has been moved away. The leaderboard isn't
    // awaited, so the caller has his result without waiting for two more requests.
    if (answer && answer->WinResult == 1) TellLeaderboard();
    co_return answer.has_value();
}

ETask<bool> OnSheMianFuloAsync(int64_t userId) {
    return Ask(C2G_SheMianFulo{.ShemianUserId = userId}, [](const auto&) {});
}

}  // namespace EModel::PlayerPvpHelper
