// Reading, claiming and deleting mails.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerMailHelper {

ETask<bool> OnGetMailListAsync();

}  // namespace EModel::PlayerMailHelper
