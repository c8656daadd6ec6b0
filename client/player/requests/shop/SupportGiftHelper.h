// The chain of support packs, some of them free.
#pragma once

#include "config/rows/Shop.h"
#include "framework/ETask.h"

namespace EModel::SupportGiftHelper {

// The one he may take now. None before the chain begins, after its last pack and when its time is over.
const config::Zlpack* NextGift();
int64_t SecondsLeft();

ETask<bool> OnGetSupportGiftAwardAsync(int id);

}  // namespace EModel::SupportGiftHelper
