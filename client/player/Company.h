// The mercenaries that go to battle with the player's heroes: who leads them, and how many of them.
#pragma once

#include <vector>

#include "client/player/Records.h"
#include "config/rows/Heroes.h"
#include "config/rules/Company.h"
#include "server/messages/PlayerData.h"

namespace RQFramework {

// The one company that the camp shows and that goes to battle.
constexpr int playersCompany = 1;

// Only those he has. Before he chose anybody, the first hero of his line-up leads.
config::Company GetCompany(int index);

float GetLeadership(int heroId);
// Who leads them in the main line: the first of his deputies who fights there, when the leader stays at home.
int WhoLeads(const config::Company& company);
// How many of this troop a hero can lead.
int GetTroopCount(int heroId, int troopId);
// How many of them come to battle with him: his room for soldiers may end it earlier.
int GetComingTroops(int heroId, int troopId);
// All its troops together, since they share that room.
int GetComingTroops(const config::Company& company);

// A troop of the mercenary camp in the form of its level.
const config::Creature& GetTroopForm(int troopId);
// Enough cards for the next level.
bool CanRaiseTroop(int troopId);

// Whom he can still put into it besides.
List<EModel::PlayerHeroData> GetPlayerHeroWithoutFormationList(const config::Company& company);
// The most trained first.
std::vector<int> GetCanUpBuduiList(const config::Company& company);
// A place for a troop is open and empty, and somebody could take it.
bool WantsTroops(const config::Company& company);
// It has troops, but neither its leader nor a deputy goes to battle with the main line-up.
bool StaysHome(const config::Company& company);
// One of the two: a red dot leads to it.
bool NeedsCare(const config::Company& company);

}  // namespace RQFramework
