/*
 * Fills BattleChoice with a stage, a king and the player's cards, and makes from it the setup that
 * the rules of the card battle start with. PreparePractice runs PrepareCardRun and then changes
 * the result. SetupOfRun leaves the choice as it is, so one of the two has to come first, and it
 * can be called again with another seed.
 */
#include "battle/start/PrepareCardRun.h"

#include "battle/start/BattleChoice.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Privileges.h"
#include "config/client/CardTables.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"

using namespace RQFramework;

void PrepareCardRun(int migongId) {
    constexpr int kings = 8;
    BattleChoice& data = BattleChoice::Instance();
    data.MigongDb = &ConfigManager::Instance().MigongDict.At(migongId);
    data.battle = BattleChoice::Battle::Cards;
    data.dungeonsType = 0;
    data.wanfa = WanFaType::Normal;
    data.NumberOfRounds = data.MigongDb->TurnCount;
    // Counts stages from 1: firstStage itself gives 1.
    data.TempLeveLv = data.NextLeveLv = migongId - config::firstStage + 1;
    // Whoever is past the first stage has been told.
    if (data.TempLeveLv >= 2)
        data.HasShownExpansionTips = data.IsFirstSell = data.IsZhuChengTips = data.IsMoveCardTips = true;

    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    data.kingType = cards ? cards->CurKingType : 1;
    // The choice outlives a battle, so the cards of the last one have to go.
    data.CurCards.clear();
    data.AllCards.clear();
    data.CardLeveData.clear();
    for (int type = 1; type <= kings; ++type) {
        const auto* king = player().GetKingData(type);
        if (!king) continue;
        if (type == data.kingType) data.CurCards = king->CardGroup;
        for (const int card : king->CardGroup) {
            data.AllCards.push_back(card);
            // Kept in step with AllCards: the same index means the same card.
            data.CardLeveData.push_back(player().GetPlayerHeroDataByID(card));
        }
    }
}

// With the privileges that the player has chosen: he tries out the run that he is going to play.
void PreparePractice(int king, int level) {
    PrepareCardRun(config::firstStage + level - 1);
    BattleChoice& data = BattleChoice::Instance();
    // Cleared only now, because PrepareCardRun takes the number of rounds from the row.
    data.MigongDb = nullptr;
    data.kingType = king;
}

cards::RunSetup SetupOfRun(uint32_t seed) {
    const BattleChoice& data = BattleChoice::Instance();
    cards::RunSetup setup{.stage = data.TempLeveLv, .years = data.NumberOfRounds, .king = data.kingType, .seed = seed};
    for (const EModel::PlayerHeroData& card : data.CardLeveData) {
        // Records without a HeroId stand for no card and are left out.
        if (card.HeroId != 0) setup.cardLevels[static_cast<cards::Kind>(card.HeroId)] = card.HeroLv;
    }
    const PrivilegeGrid& chosen = ChosenPrivileges();
    for (int frame = 0; frame < PrivilegeGrid::frames; ++frame) {
        const auto* privilege = CardTables::Instance().DicPrivilege.Find(chosen.At(frame));
        // Frames whose entry has no row in the table add nothing.
        if (privilege) setup.privileges.Put(static_cast<cards::Perk>(privilege->SkillEffect), chosen.Times(frame));
    }
    return setup;
}
