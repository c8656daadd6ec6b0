// A hero in any list: how he looks in his job on the colour of his quality, level, name and stars. The template
// HeroCard.
#pragma once

#include <functional>
#include <vector>

#include "config/rows/Heroes.h"
#include "engine/assets/KeyList.h"
#include "engine/assets/RowList.h"
#include "server/messages/PlayerData.h"

// One of the player's.
void ShowHeroCard(engine::KeyList& card, const EModel::PlayerHeroData& hero);
// One that he doesn't have: grey, as he would be when he comes.
void ShowUnknownHeroCard(engine::KeyList& card, const config::Creature& hero);
// All of the player's, to choose a line-up from; those chosen are marked.
void ShowHeroChoice(engine::RowList& list, const std::vector<int>& chosen,
                    const std::function<void(int heroId)>& tapped);
