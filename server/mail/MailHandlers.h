// Reading and deleting mails. Their rewards are claimed as other awards are.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddMailHandlers(Handlers& handlers);

}  // namespace EModel
