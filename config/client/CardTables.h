// The tables that the card battle alone is made of. They change with its rules, so nothing else shall know them: all
// other tables stand in ConfigManager, which loads these too.
#pragma once

#include <vector>

#include "config/rows/CardBattle.h"
#include "config/store/Table.h"

namespace RQFramework {

class CardTables {
public:
    static CardTables& Instance();

    config::SingleRow<config::FightBat> DicFightBat;
    config::Table<&config::Role::ID> DicRole;
    config::Table<&config::Card::Id> DicCards;
    config::Table<&config::Scenety::Wellen> DicSences;
    config::Table<&config::Decree::Id> DicDecree;
    config::Table<&config::SkillEffect::SkillId> DicSkEff;
    config::Table<&config::SkillEffect::EffectId> DicEffect;
    config::Table<&config::Privilege::Id> DicPrivilege;
    config::Table<&config::Predict::Id> DicPredict;
    config::Table<&config::Difficulty::ID> DicDifficulty;

    std::vector<config::TableLoader> Loaders();
};

}  // namespace RQFramework
