/*
 * Fills a troop card in two layers. ShowTroopCard writes what comes from the config row alone, and
 * ShowOwnTroopCard calls it first, then adds the level, the collected cards and the lock from the
 * player's record.
 */
#include "screens/troops/TroopCard.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/rules/Troops.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

using namespace engine;
using namespace RQFramework;

void ShowTroopCard(KeyList& card, const config::Creature& troop) {
    card.Get<Image>("icon")->SetSprite(GetSprite("HeroBodyIcon", troop.Icon));
    card.Get<Image>("pinzhi_Image")->SetSprite(GetBuduiPinzhiBgSprite(troop.Quality));
    card.Get<Image>("camp_Image")->SetSprite(GetCampIcon(troop.Camp));
    card.Get<Label>("LeaderNum_Text")->SetText(fmt::to_string(troop.Leader));
    card.Get<Label>("Hero_name_Text")->SetText(troop.Name);
}

void ShowOwnTroopCard(KeyList& card, const config::Creature& troop) {
    const auto own = player().GeBuduiDataById(troop.ID);
    // A record with id 0 stands for a troop he does not have.
    const bool owned = own.BuduiId != 0;
    // The pictures and texts come from the form of the troop's level, while the id and LockLv
    // below are still those of the row passed in.
    ShowTroopCard(card, GetTroopForm(troop.ID));
    card.Get<Image>("icon")->grey = !owned;
    card.Get<SceneObject>("lock")->SetActive(!owned);
    card.Get<Label>("TroopsLv_Text")->SetText(owned ? fmt::format("Lv.{}", own.BuduiLevel) : "");
    const int need = config::GetTroopsUpNum(troop.LockLv, own.BuduiLevel);
    // The bar is hidden for troops he lacks and at the highest level, where no next one can be
    // reached.
    card.Get<Slider>("exp_Image")->Owner().SetActive(owned && own.BuduiLevel < config::highestTroopLevel);
    // Both numbers are made float first; as integers, 3 of 10 cards would give 0 and not 0.3.
    card.Get<Slider>("exp_Image")->SetSilently(static_cast<float>(own.BuduiNum) / static_cast<float>(need));
    card.Get<Label>("exp_Image.label")->SetText(fmt::format("{}/{}", own.BuduiNum, need));
    card.Get<SceneObject>("leveup_tips")->SetActive(CanRaiseTroop(troop.ID));
}
