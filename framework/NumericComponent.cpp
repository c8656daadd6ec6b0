/*
 * Keeps parts and results in one map; a changed part has its attribute worked out anew, stored and
 * then sent as an event.
 */
#include "framework/NumericComponent.h"

#include <limits>

#include "framework/Events.h"

namespace EModel {
namespace {

// 1.5 becomes 15000. What does not fit, NaN included, becomes the smallest int32_t, since casting
// it would be undefined.
int32_t TenThousandths(float value) {
    const double number = double{value} * 10000;
    constexpr int32_t tooLarge = std::numeric_limits<int32_t>::min();
    return number > tooLarge && number < -double{tooLarge} ? static_cast<int32_t>(number) : tooLarge;
}

}  // namespace

int32_t NumericComponent::GetAsInt(int32_t type) const {
    const auto found = NumericDic.find(type);
    return found == NumericDic.end() ? 0 : found->second;
}

void NumericComponent::Set(int32_t type, int32_t value) {
    if (GetAsInt(type) == value) return;
    NumericDic[type] = value;
    // 10003 / 10 is 1000, the attribute that this part belongs to.
    if (type >= NumericType::Max) WorkOut(type / 10);
}

void NumericComponent::Set(int32_t type, float value) {
    Set(type, TenThousandths(value));
}

void NumericComponent::WorkOut(int32_t attribute) {
    const auto part = [&](int32_t place) { return static_cast<float>(GetAsInt(attribute * 10 + place)); };
    // Base 100, added 50 and 10 percent, kept as 100000, give 150 * 110 / 100 = 165, which is
    // stored as 1650000.
    const float percent = part(3) / 10000, finalPercent = part(5) / 10000;
    const float result = ((part(1) + part(2)) * (100 + percent) / 100 + part(4)) * (100 + finalPercent) / 100;
    const int32_t value = NumericDic[attribute] = TenThousandths(result);
    EventSystem::Instance().Run("NumbericChange", Parent() ? Parent()->Id : int64_t{0}, attribute, value);
}

}  // namespace EModel
