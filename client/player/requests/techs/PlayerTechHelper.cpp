#include "client/player/requests/techs/PlayerTechHelper.h"

#include "client/player/requests/Ask.h"
#include "client/player/requests/tasks/TaskCounting.h"
#include "server/messages/Tech.h"

namespace EModel::PlayerTechHelper {

ETask<bool> OnGetTechAsync() {
    return AskUnseen(C2G_GetPlayerTechData(), [](const G2C_GetPlayerTechData& answer) {
        player().UpdateAllPlayerTechData(answer.PlayerTechList);
    });
}

ETask<bool> OnUpdateTechAsync(int techId) {
    return Ask(C2G_PlayerTechUpLv{.TechId = techId}, [](const G2C_PlayerTechUpLv& answer) {
        player().UpdateAllPlayerTechData(answer.TechId, answer.TechLv);
        player().PlayerBaseData.PlayerTech = answer.TechPoints;
        CountForTasks(Deed::TechLearnt, 1, {RQFramework::TaskKind::CommonTaskType});
    });
}

ETask<bool> OnResetTechAsync() {
    return Ask(C2G_PlayerTechReset(), [](const G2C_PlayerTechReset& answer) {
        player().UpdateAllPlayerTechData(answer.PlayerTechList);
        player().PlayerBaseData.PlayerTech = answer.TechPoints;
    });
}

ETask<bool> OnTechLvlupAsync(int type) {
    return Ask(C2G_TechLvlup{.Type = type}, [](const G2C_TechLvlup& answer) {
        player().PlayerBaseData.ZodiRuvuData.value().TechLvs = answer.TechLvs;
        Notify(UINotifEnum::UPDATE_TECH_PANEL);
    });
}

ETask<bool> OnTechGetAwardAsync() {
    return AskUnseen(C2G_TechGetAward(), [](const G2C_TechGetAward& answer) {
        player().PlayerBaseData.ZodiRuvuData.value().TechGetAwardLvl = answer.TechGetAwardLvl;
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::UPDATE_TECH_PANEL);
    });
}

}  // namespace EModel::PlayerTechHelper
