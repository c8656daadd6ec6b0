#include "battle/cards/board/Riding.h"

#include "battle/cards/GameManager.h"

namespace cards {

void MountRiders(GameManager&) {}
void ShareHealth(GameManager&) {}
void Dismount(GameManager&) {}

}  // namespace cards
