/*
 * Creates the shared BattleChoice on the first call.
 */
#include "battle/start/BattleChoice.h"

BattleChoice& BattleChoice::Instance() {
    static BattleChoice data;
    return data;
}
