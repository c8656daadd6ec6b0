/*
 * Collects awards, reports finished stages and copies, and sends the player's own changes. The
 * award functions note his levels before they ask, so that screens can compare them with those
 * after the answer. A stage report also keeps the king's level and experience from before and
 * after. Its answer leads to the award, a new try or the defeat panel, and a refusal leads to the
 * defeat panel as well.
 */
#include "client/player/requests/player/PlayerBaseHelper.h"

#include "client/core/Later.h"
#include "client/player/GuideCtrl.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "config/client/ConfigManager.h"
#include "server/messages/Login.h"
#include "server/messages/Player.h"

namespace EModel::PlayerBaseHelper {

using RQFramework::player;
namespace {

KingData King(int type) {
    // A king the player has no data for counts as level 1, so callers need no null check. The
    // result is a copy and stays as it was when the data changes later.
    const KingData* king = player().GetKingData(type);
    return king ? *king : KingData{.KingLevel = 1};
}

// What he was before an award, for the screens that show levels rise.
void RememberLevels() {
    // Must run before the request, or the old values could already include the award.
    player().OldPlayerLevel = player().PlayerBaseData.PlayerLevel;
    player().OldPlayerExp = player().PlayerBaseData.PlayerExp;
}

// A new level or stage may open an offer.
void CheckOffers() {
    RQFramework::Later(1, [] {
        Notify(UINotifEnum::CHECK_SUPPORT_GIFT);
        Notify(UINotifEnum::CHECK_ORDER);
    });
}

bool CanPay(int stage) {
    // Energy equal to the price is enough.
    return player().PlayerBaseData.Energy >= RQFramework::ConfigManager::Instance().MigongDict.At(stage).Energy;
}

void TakeStageEnd(const StageEnd& end, const G2C_GetAwardByConfig& answer) {
    CheckOffers();
    // Read again now that the answer is here; ReportStageEnd took the old values from the same
    // king before asking.
    const KingData king = King(end.kingType);
    player().NewTempKingLevel = king.KingLevel;
    player().NewTempKingExp = king.KingExp;

    // Stars come first: a won run never restarts. With 0 stars it begins anew if there is a
    // restart action and the energy suffices, otherwise the defeat panel opens.
    if (end.starNum > 0) {
        Notify(UINotifEnum::GET_MIGONG_AWARD, answer.AwardStr);
    } else if (end.restartAction && CanPay(end.stage)) {
        end.restartAction();
    } else {
        Notify(UINotifEnum::MIGONG_FIGHT_FAIL);
    }

    // Runs after a win and a defeat alike, except for this one type.
    if (end.type != ConfigGetAward::OTherTonguan) RQFramework::GuideCtrl::SaveGuideToServer();
}

}  // namespace

ETask<bool> OnGetServerConfigAsync() {
    return AskUnseen(C2G_GetServerConfig(), [](const G2C_GetServerConfig& answer) {
        // The values are known by position alone: first the stage, then the days.
        player().RatingStage = answer.ConstInt.at(0);
        player().RatingDays = answer.ConstInt.at(1);
    });
}

ETask<bool> OnGetAwardByConfigAsync(int type, int awardId, int otherId, std::string reward) {
    // This is no coroutine, so the levels are noted at the call itself, even if the task is
    // awaited later.
    RememberLevels();
    return Ask(C2G_GetAwardByConfig{.Type = type, .AwardId = awardId, .OherID = otherId},
               [=](const G2C_GetAwardByConfig& answer) {
                   CheckOffers();
                   // The server's own text wins; the caller's is used only when that is empty.
                   Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr.empty() ? reward : answer.AwardStr);
                   if (type == ConfigGetAward::PveTonguan || type == ConfigGetAward::PveKNTonguan)
                       Notify(UINotifEnum::UPDATE_MAIN_DUNGEON);
               });
}

ETask<bool> ReportStageEnd(StageEnd end) {
    RememberLevels();
    player().OldTempKingLevel = King(end.kingType).KingLevel;
    player().OldTempKingExp = King(end.kingType).KingExp;
    // Until the answer comes, new equals old, so a refused run shows no rise for the king.
    player().NewTempKingLevel = player().OldTempKingLevel;
    player().NewTempKingExp = player().OldTempKingExp;
    C2G_GetAwardByConfig request{.Type = end.type, .AwardId = end.stage, .OherID = end.otherId};
    // Sent along with the award request, so the event needs no request of its own.
    if (end.oneEventData) request.OneEventList = {*end.oneEventData};
    const bool taken = co_await Ask(
        request, [=](const G2C_GetAwardByConfig& answer) { TakeStageEnd(end, answer); }, AskedBy::Victory);
    // Refused, for example without energy: the run is over all the same, and this panel leads back.
    if (!taken) Notify(UINotifEnum::MIGONG_FIGHT_FAIL);
    co_return taken;
}

ETask<bool> OnGetCopyAwardAsync(int copyId, bool isSweep) {
    RememberLevels();
    // A sweep is asked for as the playing player, a fought copy as a victory. The same flag then
    // picks the panel for the award.
    const auto asker = isSweep ? AskedBy::PlayingPlayer : AskedBy::Victory;
    const auto show = [=](const G2C_GetCopyAward& answer) {
        Notify(UINotifEnum::UPDATE_COPY_PANEL);
        if (isSweep)
            Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.Award);
        else
            Notify(UINotifEnum::GET_COPY_AWARD, answer.Award);
    };
    const bool taken = co_await Ask(C2G_GetCopyAward{.CopyId = copyId}, show, asker);
    // A refused sweep opens no defeat panel, since no battle was fought.
    if (!taken && !isSweep) Notify(UINotifEnum::MIGONG_FIGHT_FAIL);
    co_return taken;
}

ETask<bool> OnUpdateMoneyOrGemAsync(int money, int gems) {
    return AskUnseen(C2G_AddGoldOrGem{.GoldNum = money, .GemNum = gems}, [](const auto&) {});
}

ETask<bool> OnC2G_AddOrJianshaoSkillAsync(int skillPoints, int energy) {
    return AskUnseen(C2G_ChangeOtherHuoBi{.SkillPoint = skillPoints, .Energy = energy}, [](const auto&) {});
}

ETask<bool> OnC2G_ChangeIconAsync(int portrait, int companion) {
    return AskUnseen(C2G_ChangeIcon{.Portrait = portrait, .SuiChong = companion}, [](const auto&) {});
}

}  // namespace EModel::PlayerBaseHelper
