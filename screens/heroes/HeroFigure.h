// A hero on his disc, with his name, job and stars, and how he fights: one of the player's, or one that is shown off.
// The template HeroFigure.
#pragma once

#include "engine/assets/KeyList.h"
#include "server/messages/PlayerData.h"

void ShowHeroFigure(const engine::KeyList& keys, const EModel::PlayerHeroData& hero);
// He answers with one of his sounds.
void PlayVoice(int heroId);
