// Raising heroes with experience, stars, ranks and jobs, and what they wear and lead.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddHeroHandlers(Handlers& handlers);

}  // namespace EModel
