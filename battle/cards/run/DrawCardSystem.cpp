/*
 * Sets or clears the override of the first hand's size; an override of 0 or less leaves the base
 * in force.
 */
#include "battle/cards/run/DrawCardSystem.h"

#include "engine/base/Log.h"

namespace cards {

void DrawCardSystem::SetDrawCount(int count) {
    OverrideDrawCount = count;
    engine::log::Info("设置抽卡数量为: {0}", count);
}

void DrawCardSystem::ResetDrawCount() {
    OverrideDrawCount = -1;
    engine::log::Info("重置抽卡数量为基础值: {0}", BaseDrawCount);
}

}  // namespace cards
