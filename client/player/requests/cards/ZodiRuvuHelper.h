// Kings and cards of the card battle.
#pragma once

#include "framework/ETask.h"

namespace EModel::ZodiRuvuHelper {

ETask<bool> OnChangeKingTypeAsync(int kingType);
ETask<bool> OnCLvlupCardAsync(int cardId);
// Puts a card into a king's deck.
ETask<bool> OnChangeCardGroupAsync(int kingType, int cardId, int index);
// Opens the star chests of a stage.
ETask<bool> OnGetAwardAsync(int type, int awardId);

}  // namespace EModel::ZodiRuvuHelper
