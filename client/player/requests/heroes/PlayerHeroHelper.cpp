#include "client/player/requests/heroes/PlayerHeroHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Hero.h"

namespace EModel::PlayerHeroHelper {

ETask<bool> OnGetHeroListAsync() {
    return AskUnseen(C2G_GetHeroList(),
                     [](const G2C_GetHeroList& answer) { player().UpdatePlayerAllHeroData(answer.HeroList); });
}

}  // namespace EModel::PlayerHeroHelper
