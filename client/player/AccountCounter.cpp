#include "client/player/AccountCounter.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"

namespace RQFramework {

void AccountCounter::Update() {
    auto& label = *Owner().Get<engine::Label>();
    const auto& account = player().PlayerBaseData;
    if (of == "gold") number_.Show(label, account.Money, UIToolsHelper::GetLargeNumberOf);
    if (of == "gem") number_.Show(label, account.Crystal, [](int gems) { return std::to_string(gems); });
    if (of == "energy")
        number_.Show(label, account.Energy,
                     [](int energy) { return fmt::format("{} / {}", energy, GetPlayerMaxEnergy()); });
}

void AddPlayerWidgets(engine::ComponentCatalog& catalog) {
    catalog.AddPart<AccountCounter>("AccountCounter");
}

}  // namespace RQFramework
