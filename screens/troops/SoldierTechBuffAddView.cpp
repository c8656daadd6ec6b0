#include "screens/troops/SoldierTechBuffAddView.h"

#include <fmt/format.h>

#include "client/core/UIModuleSystem.h"
#include "client/core/ui/UITextHelp.h"
#include "client/player/Techs.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

// The class's first bonus: health, then attack and the two defences. The same in tenths of a percent follow 5 later.
constexpr int firstBonus[] = {101, 111, 121, 131, 141, 161};

}  // namespace

void SoldierTechBuffAddView::Awake() {
    OnTap("closeBtn", [] { Notify(UINotifEnum::CLOSE_SOLDIER_TECH_BUFF_ADD_PANEL); });
}

void SoldierTechBuffAddView::Show(const List<config::SoldierAdd>& techs) {
    Open();
    const int type = techs.front()->Type;
    PropDic totals = EffectsOf(techs);
    Get<Label>("titleName").SetText(fmt::format("{}总加成", UITextHelp::GetBuffAddTypeName(type)));
    for (int i = 0; i < 4; ++i) {
        const int bonus = firstBonus[type - 1] + i;
        Get<Label>(fmt::format("buff{}", i + 1)).SetText(fmt::format("+{}", totals[PropType(bonus)]));
        Get<Label>(fmt::format("buff{}", i + 5)).SetText(fmt::format("+{}%", totals[PropType(bonus + 5)] / 10));
    }
}
