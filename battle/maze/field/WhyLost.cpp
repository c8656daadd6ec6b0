#include "battle/maze/field/WhyLost.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/MiGongManager.h"

namespace maze {

std::string WhyLost(const MiGongManager& battle) {
    constexpr int muchOre = 200, manyFalls = 6;
    if (battle.data.startMineralNum >= muchOre)
        return fmt::format("还剩{}矿石没花：多叫些士兵，多造几座塔。", battle.data.startMineralNum);
    if (battle.HeroDeadTimes >= manyFalls)
        return fmt::format("英雄倒下了{}次：先升级、换装备，再挑弱的地方下手。", battle.HeroDeadTimes);
    const bool guarded = std::ranges::any_of(battle.BaseArea->builds, [](const BuildC* build) { return build->Type == BuildType::JianTower; });
    if (!guarded) return "城堡旁一座箭塔也没有：下次造一座守家。";
    return "敌人来时城堡没人守：看见警报，先带英雄回家。";
}

}  // namespace maze
