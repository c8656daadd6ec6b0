// The row classes of all tables. Code that needs one or two should include their topic alone.
#pragma once

#include "config/rows/CardBattle.h"
#include "config/rows/Heroes.h"
#include "config/rows/Items.h"
#include "config/rows/Kings.h"
#include "config/rows/MazeBattle.h"
#include "config/rows/Modes.h"
#include "config/rows/Shop.h"
#include "config/rows/Tasks.h"
#include "config/rows/Texts.h"
