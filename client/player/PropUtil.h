// How strong heroes and soldiers are: what levels, stars, jobs, equipment and techs add up to.
//
// The first group works on any hero, also one of an opponent; the second is about the player's own.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "client/player/PropType.h"
#include "config/rows/Heroes.h"
#include "server/messages/PlayerData.h"

namespace RQFramework::PropUtil {

using Equipment = std::vector<const EModel::PlayerItemData*>;

// All that techs give in a battle. They are worked out of long tables, so a maze battle does it once, when it begins,
// and asks for each soldier's stats with them:
//
//     techs = PropUtil::GetBattleTechs(FightType::Dungeons);
//     const PropDic stats = PropUtil::SoldierBaseProp(soldierId, techs.soldiers);
struct BattleTechs {
    TechPropDic maze;  // of GetTechProp(fight)
    PropDic soldiers;
    PropDic heroes;  // of GetTechProp()
};

// His normal attacks, that is. Whatever gives attack to such a one gives him magic power too, or it would do nothing.
bool StrikesWithMagic(const config::Creature& fighter);

// How much faster the six stats Hp, Atk, Def, Ap, MDef and Dex grow at a star, from "1|1.05#2|1.1".
std::array<float, 6> GetPowerLimit(std::string_view text);

// Without equipment. Nothing for a hero that has no job.
PropDic HeroBaseProp(const EModel::PlayerHeroData& hero);
// With enchantments, and what a set of them gives once enough of it is worn.
PropDic EquipProp(const Equipment& worn);
// heroTechs is what all heroes have from techs.
PropDic HeroProp(const EModel::PlayerHeroData& hero, const Equipment& worn, const PropDic& heroTechs);
// Nothing for soldier 0. soldierTechs is what all techs of soldiers add up to; the result holds all of it, and the
// battle applies what belongs to a kind of troops.
PropDic SoldierBaseProp(int soldierId, const PropDic& soldierTechs);
// With what is given per mille worked in.
PropDic SoldierProp(int soldierId, const PropDic& soldierTechs);
float HeroPower(const EModel::PlayerHeroData& hero, const Equipment& worn, const BattleTechs& techs);

// By id, of his own heroes or else of those that are shown off; nothing for others.
PropDic GetHeroBaseProp(int heroId);
PropDic GetHeroEquipProp(int heroId);
PropDic GetHeroProp(int heroId);
// As it will be at the beginning of that star, without job and equipment, rounded up.
PropDic GetHeroStarProp(int heroId, int star);
float GetHeroPowerNum(int heroId);
PropDic GetHeroSoldierBasePropById(int soldierId);
PropDic GetHeroSoldierProp(int soldierId);

// What the three techs of the card battle's kings bring.
PropDic GetTechProp();
TechPropDic GetTechProp(FightType fight);

BattleTechs GetBattleTechs(FightType fight);

}  // namespace RQFramework::PropUtil
