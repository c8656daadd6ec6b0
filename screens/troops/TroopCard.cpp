#include "screens/troops/TroopCard.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Troops.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;
using namespace RQFramework;

void ShowTroopCard(KeyList& card, const config::Creature& troop) {
    card.Get<Image>("icon")->SetSprite(GetSprite("HeroBodyIcon", troop.Icon));
    card.Get<Image>("pinzhi_Image")->SetSprite(GetBuduiPinzhiBgSprite(troop.Quality));
    card.Get<Image>("camp_Image")->SetSprite(GetCampIcon(troop.Camp));
    card.Get<Label>("Hero_name_Text")->SetText(troop.Name);
}

void ShowOwnTroopCard(KeyList& card, const config::Creature& troop) {
    const auto own = player().GeBuduiDataById(troop.ID);
    const bool owned = own.BuduiId != 0;
    const int form = config::GetTrueTroopidByBaseID(troop.ID, own.BuduiLevel);
    ShowTroopCard(card, *ConfigManager::Instance().GetCreature(form));
    card.Get<Image>("icon")->grey = !owned;
    card.Get<SceneObject>("lock")->SetActive(!owned);
    card.Get<Label>("TroopsLv_Text")->SetText(owned ? fmt::format("Lv.{}", own.BuduiLevel) : "");
    const int need = config::GetTroopsUpNum(troop.LockLv, own.BuduiLevel);
    card.Get<Label>("exp_num_Text")->SetText(owned ? fmt::format("{}/{}", own.BuduiNum, need) : "");
}
