#include "client/player/requests/arena/PlayerPvpHelper.h"

#include "client/player/requests/Ask.h"

namespace EModel::PlayerPvpHelper {
namespace {

// His new standing.
EVoid TellLeaderboard() {
    const auto standing = co_await OnGetSelfPvpInfoAsync();
    if (!standing) co_return;
    const PlayerPVPBaseData& own = standing->PlayerPvpInfo.value().PlayerPVPInfo.value();
    const HighPlayerData entry{
        .PlayerName = own.NickName,
        .PortraitId = own.PortraitId,
        .Levels = own.Rank,
        .PlayerId = own.UserId,
        .Playerformation = std::to_string(own.Power),
    };
    AskInBackground(C2G_UpPVPHighPlayerData{.PlayerHighData = entry, .RankLevel = own.RankLevel}).Coroutine();
}

}  // namespace

ETask<std::optional<G2C_GetSelfPvpInfo>> OnGetSelfPvpInfoAsync() {
    return Ask(C2G_GetSelfPvpInfo());
}

ETask<std::optional<G2C_GetCaptiveInfo>> OnGetCaptiveInfoAsync() {
    return Ask(C2G_GetCaptiveInfo());
}

ETask<std::optional<G2C_GetPlayerFightInfo>> OnGetPlayerFightInfoAsync(int64_t userId, int fightType) {
    return Ask(C2G_GetPlayerFightInfo{.UserId = userId, .Typefight = fightType});
}

ETask<std::optional<G2C_GetPVPHighPlayerList>> OnGetHighPlayerListAsync(int league) {
    return Ask(C2G_GetPVPHighPlayerList{.RankLevel = league});
}

ETask<bool> OnSetPlayerPvpFormationAsync(PlayerPVPBaseData own, int saveFormation) {
    return AskUnseen(C2G_SetPlayerPvpFormation{.PlayerPvpInfo = std::move(own), .SaveFormation = saveFormation},
                     [](const auto&) {});
}

ETask<bool> OnSetPvpFightReslutAsync(C2G_SetPvpFightReslut fight) {
    const auto answer = co_await AskUnseen(std::move(fight));
    if (answer && answer->WinResult == 1) TellLeaderboard();
    co_return answer.has_value();
}

ETask<bool> OnSheMianFuloAsync(int64_t userId) {
    return Ask(C2G_SheMianFulo{.ShemianUserId = userId}, [](const auto&) {});
}

}  // namespace EModel::PlayerPvpHelper
