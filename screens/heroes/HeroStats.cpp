#include "screens/heroes/HeroStats.h"

#include "client/core/UIModuleSystem.h"
#include "client/player/PropUtil.h"
#include "config/client/ConfigManager.h"
#include "engine/ui/Button.h"

using RQFramework::PropType;

namespace {

const char* MeaningOf(PropType stat, bool strikesWithMagic) {
    switch (stat) {
        case PropType::Atk:
            return strikesWithMagic ? "攻击：物理技能的伤害按它算；给他加攻击，也会加魔力"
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

}  // namespace

void ExplainOnTap(engine::KeyList& line, PropType stat, int heroId) {
    const config::Creature* const hero = RQFramework::ConfigManager::Instance().GetCreature(heroId);
    const char* const meaning = MeaningOf(stat, hero && RQFramework::PropUtil::StrikesWithMagic(*hero));
    line.Owner().Get<engine::Button>()->OnClick(
        [meaning] { RQFramework::Notify(RQFramework::UINotifEnum::OPEN_TIPS_PANEL, meaning); });
}
