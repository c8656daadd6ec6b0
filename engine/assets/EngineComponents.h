// Every component of the engine that a layout may name.
#pragma once

#include "engine/assets/ComponentCatalog.h"

namespace engine {

void AddEngineComponents(ComponentCatalog& catalog);

}  // namespace engine
