// How much energy he can hold and buy, and his monthly cards.
#pragma once

#include <functional>

namespace RQFramework {

int GetPlayerMaxEnergy();
int GetPlayerMaxEnergy(int level);
int GetPlayerBuyEnergyCountMax();
int GetPlayerBuyEnergyCost(int timesBought);
int GetPlayerBuyEnergyAdd();
// Offers him energy, for an item or for diamonds, and calls `refilled` when he has taken it. False, and a word to him,
// when there is no more today.
bool CheckBuyEnergy(std::function<void()> refilled);
// Whether he has so much. Offers him more when he hasn't.
bool HasEnergy(int needed);

bool IsbuyYueka();
bool IsbuyGaojiYueka();

}  // namespace RQFramework
