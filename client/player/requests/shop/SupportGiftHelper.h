// The chain of support packs, some of them free.
#pragma once

#include "framework/ETask.h"

namespace EModel::SupportGiftHelper {

ETask<bool> OnGetSupportGiftAwardAsync(int id);

}  // namespace EModel::SupportGiftHelper
