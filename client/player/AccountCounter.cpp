/*
 * Shows an account value in a label and links gold and gems to the place where more can be had.
 * Both components are steered by the string "of" from the layout. The counter asks for the value
 * anew each frame and hands it to its RollingNumber together with a function that writes it, so
 * nobody has to tell it of a change.
 */
#include "client/player/AccountCounter.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/requests/skills/SkillBookHelper.h"
#include "config/rules/ItemKinds.h"
#include "engine/ui/Button.h"

namespace RQFramework {

void AccountCounter::LateUpdate() {
    auto& label = *Owner().Get<engine::Label>();
    const auto& account = player().PlayerBaseData;
    // A name that none of these lines knows leaves the label as the layout wrote it.
    if (of == "gold") number_.Show(label, account.Money, UIToolsHelper::GetLargeNumberOf);
    if (of == "gem") number_.Show(label, account.Crystal, [](int gems) { return std::to_string(gems); });
    if (of == "skillPoint")
        number_.Show(label, EModel::SkillBookHelper::SkillPoints(), [](int points) { return std::to_string(points); });
    if (of == "energy")
        number_.Show(label, account.Energy,
                     [](int energy) { return fmt::format("{} / {}", energy, GetPlayerMaxEnergy()); });
}

void WayToMore::Awake() {
    Owner().SetActive(of == "gold" || of == "gem");
    // The item is settled here, so changing "of" after Awake doesn't change where the tap leads.
    Owner().Get<engine::Button>()->OnClick(
        [item = of == "gem" ? EModel::Currency::Diamonds : EModel::Currency::Gold] { Places::OpenSourceOf(item); });
}

void AddPlayerWidgets(engine::ComponentCatalog& catalog) {
    catalog.AddPart<WayToMore>("WayToMore");
    catalog.AddPart<AccountCounter>("AccountCounter");
}

}  // namespace RQFramework
