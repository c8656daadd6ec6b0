// How strong an opponent's team is. It has no records of its own: a row of the table Robot says what each level of its
// heroes is worth.
#pragma once

#include "server/messages/PlayerData.h"

int GetPowerNum(const EModel::PlayerArenaMatchInfoPB& opponent);
// Of somebody on the rank list.
int GetPowerNum(const EModel::PlayerArenaInfoPB& other);
