#include "screens/dungeons/Sweep.h"

#include "client/core/UIModuleSystem.h"
#include "client/player/Bag.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "server/messages/ConfigGetAward.h"

using namespace RQFramework;

Sweeps SweepsToday() {
    const auto& account = player().PlayerBaseData;
    const auto cards = account.ZodiRuvuData.value_or(EModel::ZodiRuvuData{});
    if (!account.PayMonthCard1.empty() && account.PayMonthCard1[0] >= 1) return {.endless = true};
    if (cards.SweepFree < cards.SweepMaxFree) return {.used = cards.SweepFree, .allowed = cards.SweepMaxFree};
    return {.forAdverts = true, .used = cards.SweepAdFree, .allowed = cards.SweepAdMaxFree};
}

bool HasRoomForEquipment() {
    constexpr int most = 495;
    if (SortEquipListByType(EquipType{}).size() <= most) return true;
    // The other items don't count: in the bag itself he would sell what he needs, and win no room.
    Places::Open(UINotifEnum::OPEN_EQUIP_PANEL);
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "清理背包后再挑战");
    return false;
}

void SweepStage(const config::Migong& stage, bool hard) {
    if (!SweepsToday().Left()) return Notify(UINotifEnum::OPEN_TIPS_PANEL, "次数不足");
    if (!HasRoomForEquipment() || !HasEnergy(stage.Energy)) return;
    const int line = hard ? EModel::ConfigGetAward::PveKNTonguan : EModel::ConfigGetAward::PveTonguan;
    EModel::PlayerBaseHelper::OnGetAwardByConfigAsync(line, stage.MiGongID, EModel::StageResult::Swept).Coroutine();
}
