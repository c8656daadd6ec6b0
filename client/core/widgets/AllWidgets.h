// The game's own widgets, for layouts to name.
#pragma once

#include "engine/assets/ComponentCatalog.h"

void AddWidgets(engine::ComponentCatalog& catalog);
