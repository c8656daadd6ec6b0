/*
 * Makes a stat line answer a tap with a tip. MeaningOf gives the first part, and gearExtras picks
 * which extras of the hero's gear follow it. The hero's row and gear are read at the tap, not when
 * the line is set up, so the tip keeps up with changes of gear.
 */
#include "screens/heroes/HeroStats.h"

#include <fmt/format.h>

#include <utility>

#include "client/core/UIModuleSystem.h"
#include "client/player/PropUtil.h"
#include "config/client/ConfigManager.h"
#include "engine/ui/Button.h"
#include "screens/items/EquipFacts.h"

using RQFramework::ConfigManager;
using RQFramework::PropType;
namespace PropUtil = RQFramework::PropUtil;

namespace {

// Only attack and magic read differently for a hero who strikes with magic; a stat outside the six
// gives an empty text.
const char* MeaningOf(PropType stat, bool strikesWithMagic) {
    switch (stat) {
        case PropType::Atk:
            return strikesWithMagic ? "攻击：物理技能的伤害按它算；加攻击，也会加魔力"
                                    : "攻击：普攻和物理技能的伤害按它算";
        case PropType::Def:
            return "物防：每1点挡下1点物理伤害";
        case PropType::Ap:
            return strikesWithMagic ? "魔力：普攻、魔法技能的伤害和治疗按它算" : "魔力：魔法技能的伤害和治疗按它算";
        case PropType::Hp:
            return "生命：掉光了就会倒下，躺一会儿再起来";
        case PropType::MDef:
            return "魔防：每1点挡下1点魔法伤害";
        case PropType::Dex:
            return "技巧：每比对手多1000点，暴击率+1%";
        default:
            return "";
    }
}

// What gear brings beside the six, told with the one that it goes with.
constexpr std::pair<PropType, PropType> gearExtras[] = {
    {PropType::Atk, PropType::DamageUp}, {PropType::Atk, PropType::HeroWuliXixue}, {PropType::Dex, PropType::CritAtkP},
    {PropType::Dex, PropType::CirtHurt}, {PropType::Dex, PropType::Dodge},         {PropType::Def, PropType::WuKang}};

}  // namespace

void ExplainOnTap(engine::KeyList& line, PropType stat, int heroId) {
    line.Owner().Get<engine::Button>()->OnClick([=] {
        const config::Creature* const hero = ConfigManager::Instance().GetCreature(heroId);
        std::string text = MeaningOf(stat, hero && PropUtil::StrikesWithMagic(*hero));
        const RQFramework::PropDic gear = PropUtil::GetHeroEquipProp(heroId);
        const char* before = "\n装备另加：";
        for (const auto& [shownWith, extra] : gearExtras) {
            if (shownWith != stat || gear[extra] <= 0) continue;
            const auto name = ConfigManager::Instance().GetAttributeStr(static_cast<int>(extra));
            // The heading goes before the first extra, the list mark before later ones. With
            // DamageUp and HeroWuliXixue above 0, a tap on Atk adds one line with both; with
            // neither, no heading appears.
            text += fmt::format("{}{}+{}", std::exchange(before, "、"), name,
                                StatText(static_cast<int>(extra), gear[extra]));
        }
        RQFramework::Notify(RQFramework::UINotifEnum::OPEN_TIPS_PANEL, text);
    });
}
