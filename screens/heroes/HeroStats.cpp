#include "screens/heroes/HeroStats.h"

#include "client/core/UIModuleSystem.h"
#include "engine/ui/Button.h"

using RQFramework::PropType;

namespace {

const char* MeaningOf(PropType stat) {
    switch (stat) {
        case PropType::Atk:
            return "攻击：普攻和物理技能的伤害按它算";
        case PropType::Def:
            return "物防：每1点挡下1点物理伤害";
        case PropType::Ap:
            return "魔力：魔法伤害和治疗按它算";
        case PropType::Hp:
            return "生命：掉光了就会倒下，躺一会儿再起来";
        case PropType::MDef:
            return "魔防：每1点挡下1点魔法伤害";
        case PropType::Dex:
            return "技巧：每比对手多1000点，物理攻击的暴击率+1%";
        default:
            return "";
    }
}

}  // namespace

void ExplainOnTap(engine::KeyList& line, PropType stat) {
    line.Owner().Get<engine::Button>()->OnClick(
        [stat] { RQFramework::Notify(RQFramework::UINotifEnum::OPEN_TIPS_PANEL, MeaningOf(stat)); });
}
