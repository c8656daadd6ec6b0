/*
 * Builds the table of request handlers by passing one Handlers object through the Add function of
 * each feature, then sets the hook that counts task progress. The table is returned by value, so
 * the caller owns it.
 */
#include "server/AllHandlers.h"

#include "server/arena/ArenaHandlers.h"
#include "server/awards/AwardHandlers.h"
#include "server/awards/IdleAwards.h"
#include "server/cards/CardHandlers.h"
#include "server/formations/FormationHandlers.h"
#include "server/heroes/HeroHandlers.h"
#include "server/items/EquipmentHandlers.h"
#include "server/items/ItemHandlers.h"
#include "server/login/LoginHandlers.h"
#include "server/mail/MailHandlers.h"
#include "server/player/PlayerHandlers.h"
#include "server/shop/ShopHandlers.h"
#include "server/shop/SupportGifts.h"
#include "server/stages/Stages.h"
#include "server/summon/SummonHandlers.h"
#include "server/tasks/BattlePass.h"
#include "server/tasks/Progress.h"
#include "server/tasks/SevenDays.h"
#include "server/techs/TechHandlers.h"
#include "server/tower/TowerHandlers.h"

namespace EModel {

// A new feature needs its Add call here; until then its requests have no entry in this table.
Handlers AllHandlers() {
    Handlers handlers;
    AddLoginHandlers(handlers);
    AddPlayerHandlers(handlers);
    AddShopHandlers(handlers);
    AddSupportGiftHandlers(handlers);
    AddArenaHandlers(handlers);
    AddHeroHandlers(handlers);
    AddSummonHandlers(handlers);
    AddItemHandlers(handlers);
    AddEquipmentHandlers(handlers);
    AddMailHandlers(handlers);
    AddCardHandlers(handlers);
    AddTechHandlers(handlers);
    AddStageHandlers(handlers);
    AddAwardHandlers(handlers);
    AddIdleAwardHandlers(handlers);
    AddSevenDayHandlers(handlers);
    AddBattlePassHandlers(handlers);
    AddTowerHandlers(handlers);
    AddFormationHandlers(handlers);
    // One hook serves every feature and gets the player's records, so a single handler needn't
    // call CountTasks itself when it changes something that a task counts.
    handlers.afterChanges = [](PlayerRecords& player) { CountTasks(player); };
    return handlers;
}

}  // namespace EModel
