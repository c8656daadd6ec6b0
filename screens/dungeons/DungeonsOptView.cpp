#include "screens/dungeons/DungeonsOptView.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;
using RQFramework::UIToolsHelper::ShowRewards;

void DungeonsOptView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
}

void DungeonsOptView::Show(const config::Migong& stage, int stars, bool passed) {
    Open();
    Get<Label>("title.label").SetText(stage.Name);
    for (int star = 1; star <= 3; ++star) {
        Get<Image>(fmt::format("star{}", star))
            .SetSprite(Assets::Current().Sprite(star <= stars ? "Common[star]" : "Common[starOff]"));
    }
    // Every time, the first time, and for the second and third star.
    const auto rewards = Split(stage.BossReward, '#');
    const auto part = [&](size_t i) { return i < rewards.size() ? rewards[i] : std::string_view("0"); };
    Get<Label>("TitleTxt1").SetText(passed ? "普通奖励" : "首通奖励");
    ShowRewards(Get<RowList>("RewardList1"), part(passed ? 0 : 1));
    ShowRewards(Get<RowList>("RewardList2"), part(2));
    const auto& cells = Get<RowList>("RewardList2");
    for (size_t i = 0; i < cells.Count(); ++i) cells.Row(i)->Get<SceneObject>("yijingqu")->SetActive(stars == 3);
}
