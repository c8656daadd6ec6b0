// Summoning heroes.
#pragma once

#include <vector>

#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// What a summon brought: goes with SHOP_CALL_RESULT_PANEL and OPEN_CALL_RESULT_PANEL.
struct CallResult {
    std::vector<CallItem> callItems;
    int callType = 0, callNum = 0;
};

namespace CallHeroHelper {

// isFree is 1 for a draw that is paid by watching a video.
ETask<bool> CallHero(int typeId, int callNum, int isFree);

}  // namespace CallHeroHelper
}  // namespace EModel
