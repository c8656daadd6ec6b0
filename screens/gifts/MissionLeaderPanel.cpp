#include "screens/gifts/MissionLeaderPanel.h"

#include <fmt/format.h>

#include "client/core/SoundSystem.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "client/player/Tasks.h"
#include "client/player/requests/awards/GiftHelper.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

void MissionLeaderPanel::OnInit() {
    OnTap("closeBtn", [this] {
        Hide();
        SoundSystem::Instance().Stop(SoundLayer::UI);
    });
    OnTap("lingquBtn", [this] { Finish(); });
    OnTap("gotoButton", [this] {
        Hide();
        if (const auto step = Reminders::NextStoryStep(); step.row)
            MissionGoto(step.row->MissionType, static_cast<int>(engine::ParseInt(step.row->UseId)));
    });
}

void MissionLeaderPanel::OnShow(const UINotification&) {
    const auto [step, done] = Reminders::NextStoryStep();
    if (!step) return Hide();
    Get<Label>("des_Text")
        .SetText(done ? fmt::format("{}\n({})", step->story2, step->showTip)
                      : fmt::format("{}\n<color=#D9862A>({})</color>", step->story1, step->showTip));
    UIToolsHelper::ShowRewards(Get<engine::RowList>("awardList"), step->Reward);
    Get<Button>("lingquBtn").Owner().SetActive(done);
    Get<Button>("gotoButton").Owner().SetActive(!done);
}

EModel::EVoid MissionLeaderPanel::Finish() {
    const auto step = Reminders::NextStoryStep();
    if (!step.row) co_return;
    if (co_await WhileShown(EModel::GiftHelper::OnFinishStoryStepAsync(*step.row))) Hide();
}
