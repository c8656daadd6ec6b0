// How strong heroes and soldiers are: what levels, stars, jobs, equipment and techs add up to.
//
// The first group works on any hero, also one of an opponent; the second is about the player's own.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "client/player/PropType.h"
#include "server/messages/PlayerData.h"

namespace RQFramework::PropUtil {

using Equipment = std::vector<const EModel::PlayerItemData*>;

// How much faster the six stats Hp, Atk, Def, Ap, MDef and Dex grow at a star, from "1|1.05#2|1.1".
std::array<float, 6> GetPowerLimit(std::string_view text);

// Without equipment. Nothing for a hero that has no job.
PropDic HeroBaseProp(const EModel::PlayerHeroData& hero);
PropDic EquipProp(const Equipment& worn);
PropDic HeroProp(const EModel::PlayerHeroData& hero, const Equipment& worn);
// Nothing for soldier 0. soldierTechs is what all techs of soldiers add up to; the result holds all of it, and the
// battle applies what belongs to a kind of troops.
PropDic SoldierBaseProp(int soldierId, const PropDic& soldierTechs);
// With what is given per mille worked in.
PropDic SoldierProp(int soldierId, const PropDic& soldierTechs);
float HeroPower(const EModel::PlayerHeroData& hero, const Equipment& worn, const PropDic& soldierTechs);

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

// All that techs give in a battle. They are worked out of long tables, so a maze battle does it once, when it begins,
// and asks for each soldier's stats with them:
//
//     techs = PropUtil::GetBattleTechs(FightType::Dungeons);
//     const PropDic stats = PropUtil::SoldierBaseProp(soldierId, techs.soldiers);
struct BattleTechs {
    TechPropDic maze;  // of GetTechProp(fight)
    PropDic soldiers;
};
BattleTechs GetBattleTechs(FightType fight);

}  // namespace RQFramework::PropUtil
