/*
 * Finds the currency fields of the account by item id and turns experience into levels. All of it
 * works in place on the account it is given, and the level table in the configuration sets the
 * bounds: its number of rows is the last level.
 */
#include "server/player/Account.h"

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"

namespace EModel {

int32_t* FindCurrency(PlayerBaseInfo& account, int32_t itemId) {
    switch (itemId) {
        case Currency::Diamonds:
            return &account.Crystal;
        case Currency::Gold:
            return &account.Money;
        case Currency::Energy:
            return &account.Energy;
        case Currency::Experience:
            return &account.PlayerExp;
        case Currency::TechPoints:
            return &account.PlayerTech;
        default:
            return nullptr;
    }
}

void MendLevel(PlayerBaseInfo& account) {
    // The inner max keeps the upper bound at 1 when the table is empty, as std::clamp needs bounds
    // in order.
    const auto lastLevel = static_cast<int32_t>(GameCofigComponent::Inst->GetPlayerEXPList().size());
    account.PlayerLevel = std::clamp(account.PlayerLevel, 1, std::max(lastLevel, 1));
}

void AddExperience(PlayerBaseInfo& account, int32_t amount) {
    const auto& tables = *GameCofigComponent::Inst;
    const auto& levels = tables.GetPlayerEXPList();
    const auto lastLevel = static_cast<int32_t>(levels.size());

    account.PlayerExp = engine::AddCapped(account.PlayerExp, amount);
    // Row level - 1 holds the price of leaving a level. With rows 100, 200 and 300, level 1 and
    // 250 experience, 100 is paid, level 2 is reached and 150 stays, too little for 200.
    while (account.PlayerLevel < lastLevel) {
        const int32_t need = levels.at(static_cast<size_t>(account.PlayerLevel - 1)).Exp;
        if (account.PlayerExp < need) break;
        account.PlayerExp -= need;
        account.PlayerLevel += 1;

        const int32_t most = tables.GetPlayerMaxEnergy(account.PlayerLevel);
        // Energy already at or above the maximum is left alone and never cut down to it.
        if (!tables.IsEnergyLimit(account.PlayerLevel) && account.Energy < most)
            account.Energy = std::min(account.Energy + tables.GetPlayerLvlupRecoverEnergy(), most);
    }
}

}  // namespace EModel
