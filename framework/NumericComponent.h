// Somebody's attributes, put together from their parts: a base, what is added to it, and a share on top. Setting a part
// works out the attribute and tells the event "NumbericChange" of it, with the owner's id, the attribute and its value.
//
//     numbers.Set(NumericType::SpeedBase, 100);
//     numbers.GetAsFloat(NumericType::Speed);  // 100
#pragma once

#include <cstdint>
#include <map>

#include "framework/Entity.h"

namespace EModel {

// An attribute has a number below 10000. Ten times that number, and 1 to 5 more, are its parts: the base, what is
// added, a percentage of both, what is added after that, and a percentage of all. Any other attribute works the same.
namespace NumericType {
constexpr int32_t Max = 10000;
constexpr int32_t Speed = 1000;
constexpr int32_t SpeedBase = 10001;
constexpr int32_t SpeedAdd = 10002;
constexpr int32_t SpeedPct = 10003;
constexpr int32_t SpeedFinalAdd = 10004;
constexpr int32_t SpeedFinalPct = 10005;
constexpr int32_t Hp = 1001;
constexpr int32_t HpBase = 10011;
constexpr int32_t MaxHp = 1002;
constexpr int32_t MaxHpBase = 10021;
constexpr int32_t MaxHpAdd = 10022;
constexpr int32_t MaxHpPct = 10023;
constexpr int32_t MaxHpFinalAdd = 10024;
constexpr int32_t MaxHpFinalPct = 10025;
}  // namespace NumericType

class NumericComponent : public Component {
public:
    // Kept as whole numbers; a fraction is kept in ten thousandths. What was never set is 0.
    int32_t GetAsInt(int32_t type) const;
    float GetAsFloat(int32_t type) const { return static_cast<float>(GetAsInt(type)) / 10000; }
    void Set(int32_t type, int32_t value);
    void Set(int32_t type, float value);

private:
    void WorkOut(int32_t attribute);

    std::map<int32_t, int32_t> NumericDic;
};

}  // namespace EModel
