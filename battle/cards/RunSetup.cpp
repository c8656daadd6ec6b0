/*
 * Reads the strength of privileges from the tables and puts together a setup for a player with
 * nothing of his own.
 */
#include "battle/cards/RunSetup.h"

#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/base/Text.h"

namespace cards {

// A row worth 0.1 that counts twice gives 0.2.
float Privileges::Value(Perk perk) const {
    const auto place = times_.find(perk);
    return place == times_.end() ? 0 : SkillValue(static_cast<int>(perk)) * static_cast<float>(place->second);
}

RunSetup PlainSetup(int king, int stage, uint32_t seed, int cardLevel) {
    RunSetup setup{
        .stage = stage,
        .years = RQFramework::ConfigManager::Instance().MigongDict.At(config::firstStage - 1 + stage).TurnCount,
        .king = king,
        .seed = seed};
    for (const config::King& row : RQFramework::ConfigManager::Instance().KingDict) {
        if (row.Card1.empty()) continue;
        // A card in several decks is simply written again with the same level.
        for (const int card : engine::ParseInts(row.Card1, '|')) setup.cardLevels[static_cast<Kind>(card)] = cardLevel;
    }
    return setup;
}

}  // namespace cards
