// A playing card as it lies in the hand, the store and among rewards. The template is CardFace.
#pragma once

#include "battle/cards/GameManager.h"
#include "engine/assets/KeyList.h"

// In a run with what it does there.
void ShowCardFace(engine::KeyList& face, const config::Card& card, const cards::GameManager* run = nullptr);
// What a card says, with the chance that it really has in this run: a privilege makes libraries open more often.
std::string TextInRun(const cards::GameManager& run, const config::Card& card);
// Others lie over its right side: what it is moves into the share that can be seen, from 0 to 1.
void ShowCovered(engine::KeyList& face, float visible);
// Dimmed, and whole again.
void ShowSoldOut(engine::KeyList& face, bool soldOut);
