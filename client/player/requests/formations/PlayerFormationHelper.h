// Choosing the heroes that go into battle, and the mercenaries who go with them.
#pragma once

#include <cstdint>
#include <vector>

#include "config/rules/Company.h"
#include "framework/ETask.h"

namespace EModel {
enum class FormationType : int32_t;
}

namespace EModel::PlayerFormationHelper {

ETask<bool> OnGetFormationAsync();
ETask<bool> OnUpdateFormationAsync(FormationType type, std::vector<int> heroIds);
ETask<bool> SaveCompanyAsync(int index, const config::Company& company);

}  // namespace EModel::PlayerFormationHelper
