// Everything the server answers, feature by feature.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

Handlers AllHandlers();

}  // namespace EModel
