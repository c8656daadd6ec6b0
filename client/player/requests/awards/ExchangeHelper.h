// Gift codes.
#pragma once

#include <string>

#include "framework/ETask.h"

namespace EModel::ExchangeHelper {

ETask<bool> OnGetExchangeAwardAsync(std::string code);

}  // namespace EModel::ExchangeHelper
