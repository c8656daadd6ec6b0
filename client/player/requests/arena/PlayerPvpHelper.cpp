#include "client/player/requests/arena/PlayerPvpHelper.h"

#include "client/player/requests/Ask.h"

namespace EModel::PlayerPvpHelper {
namespace {

void TellLeaderboard(const PlayerPVPBaseData& own) {
    const HighPlayerData entry{
        .PlayerName = own.NickName,
        .PortraitId = own.PortraitId,
        .Levels = own.Rank,
        .PlayerId = own.UserId,
        .Playerformation = std::to_string(own.Power),
    };
    AskInBackground(C2G_UpPVPHighPlayerData{.PlayerHighData = entry, .RankLevel = own.RankLevel}, [](const auto&) {
    }).Coroutine();
}

}  // namespace

ETask<bool> OnGetSelfPvpInfoAsync(std::function<void(const G2C_GetSelfPvpInfo&)> show) {
    return Ask(C2G_GetSelfPvpInfo(), std::move(show));
}

ETask<bool> OnGetCaptiveInfoAsync(std::function<void(const std::vector<CaptiveData>&)> show) {
    return Ask(C2G_GetCaptiveInfo(), [=](const G2C_GetCaptiveInfo& answer) { show(answer.CaptiveList); });
}

ETask<bool> OnGetPlayerFightInfoAsync(int64_t userId, int fightType,
                                      std::function<void(const PlayerFightData&, const PlayerFightData* master)> show) {
    return Ask(C2G_GetPlayerFightInfo{.UserId = userId, .Typefight = fightType},
               [=](const G2C_GetPlayerFightInfo& answer) {
                   const auto& master = answer.ZLZPlayerData;
                   show(answer.PlayerData.value(), master && master->UserId != 0 ? &*master : nullptr);
               });
}

ETask<bool> OnGetHighPlayerListAsync(int league,
                                     std::function<void(const std::vector<HighPlayerData>&, int ownPlace)> show) {
    return Ask(C2G_GetPVPHighPlayerList{.RankLevel = league},
               [=](const G2C_GetPVPHighPlayerList& answer) { show(answer.HighPlayerList, answer.SelfPaiMing); });
}

ETask<bool> OnSetPlayerPvpFormationAsync(PlayerPVPBaseData own, int saveFormation) {
    return AskUnseen(C2G_SetPlayerPvpFormation{.PlayerPvpInfo = std::move(own), .SaveFormation = saveFormation},
                     [](const auto&) {});
}

ETask<bool> OnSetPvpFightReslutAsync(C2G_SetPvpFightReslut fight) {
    return AskUnseen(fight, [](const G2C_SetPvpFightReslut& answer) {
        if (answer.WinResult != 1) return;
        OnGetSelfPvpInfoAsync([](const G2C_GetSelfPvpInfo& own) {
            TellLeaderboard(own.PlayerPvpInfo.value().PlayerPVPInfo.value());
        }).Coroutine();
    });
}

ETask<bool> OnSheMianFuloAsync(int64_t userId) {
    return Ask(C2G_SheMianFulo{.ShemianUserId = userId}, [](const auto&) {});
}

}  // namespace EModel::PlayerPvpHelper
