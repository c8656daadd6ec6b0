/*
 * Picks the sentence the player reads after a battle, for a defeat or for his stars. Both
 * functions only read the battle's state and return at the first case that fits, so the order of
 * the tests decides which advice wins when several would apply.
 */
#include "battle/maze/field/WhyLost.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"

namespace maze {

namespace {

// All whom he called fell, or were there when the castle did.
bool WereTooWeak(const MiGongManager& battle) {
    bool called = false;
    for (const HeroOptUIItem& slot : battle.orders->heroes) {
        if (slot.heroBattleState == HeroBattleState::WaitActivate) continue;
        called = true;
        const HeroUnitC* hero = slot.heroUnitC.Get();
        const bool down = slot.heroBattleState == HeroBattleState::Revive || !hero || hero->Dead();
        // One living hero farther from the castle than its radius is enough to make the answer
        // false.
        if (!down && (hero->position - battle.BaseArea->position).Length() > BaseCityBuildC::ownedAreaRadio)
            return false;
    }
    // Stays false when nobody was called.
    return called;
}

}  // namespace

std::string WhyLost(const MiGongManager& battle) {
    constexpr int muchOre = 200, manyFalls = 6;
    // Many falls outrank everything below, even unspent ore.
    if (battle.HeroDeadTimes >= manyFalls || battle.outcome.IsLostCause())
        return fmt::format("英雄倒下了{}次：先升级、换装备，再挑标着“好打”的地方下手。", battle.HeroDeadTimes);
    const bool nobodyCame = std::ranges::all_of(battle.orders->heroes, [](const HeroOptUIItem& slot) {
        return slot.heroBattleState == HeroBattleState::WaitActivate;
    });
    if (nobodyCame) return "英雄一个也没出战：先点左下角的头像，叫他们上场。";
    if (battle.data.ore >= muchOre) return fmt::format("还剩{}矿石没花：多叫些士兵，多造几座塔。", battle.data.ore);
    if (WereTooWeak(battle)) return "英雄们尽了力，还是打不过：先升级、换装备，再来一次。";
    if (!battle.data.hadTowerAtHome) return "城堡旁一座箭塔也没有：下次造一座守家。";
    return "敌人来时城堡没人守：看见警报，先带英雄回家。";
}

std::string AboutStars(const MiGongManager& battle) {
    const BuildC* castle = battle.BaseArea->mainBuildC;
    // Any missing health counts, even a single point; a castle that no longer exists doesn't count
    // as scratched.
    const bool scratched = castle && castle->CurHp < castle->HpMax;
    const bool fell = battle.HeroDeadTimes > 0;
    if (scratched && fell) return "城堡挨了打，英雄也倒下过：留人看家，血少就撤。";
    if (scratched) return "城堡挨了打，少一颗星：造座箭塔，或留位英雄看家。";
    if (fell)
        return fmt::format("英雄倒下过{}次，少一颗星：带够士兵，血少就撤。", battle.HeroDeadTimes);
    return "城堡毫发无伤，英雄一个没倒：三星！";
}

}  // namespace maze
