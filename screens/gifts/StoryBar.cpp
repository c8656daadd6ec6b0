/*
 * Fills the bar from the first source that has something left: the next step of the main story,
 * else the next hard stage, else an unfinished achievement. The text, the two mission marks and
 * the tap handler are set together in one branch, so that a tap leads where the words say. Nothing
 * is kept between calls; each one reads the player's progress anew.
 */
#include "screens/gifts/StoryBar.h"

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "client/player/Tasks.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "server/messages/OneEvent.h"
#include "server/tasks/Owned.h"

using namespace engine;
using namespace RQFramework;

namespace {

// None when he has won them all, or is too weak for the next one.
const config::Migong* NextHardStage() {
    const auto* saved = player().GetFindOneEventData(EModel::OneEvent::HardStageStars);
    // Without a record Extend counts as 0, and max lifts it to the first stage, so the place below
    // can't be negative.
    const int at = std::max(saved ? saved->Extend : 0, config::firstStage);
    const auto* stage = ConfigManager::Instance().GetMigongDataById(at);
    if (!stage || player().PlayerBaseData.PlayerLevel < stage->ChaptersLv1) return nullptr;
    const auto stars = EModel::StarsIn(saved ? saved->EventStr : "", at);
    const auto place = static_cast<size_t>(at - config::firstStage);
    // Stars alone don't end the search: the stage must also have no successor. A star list too
    // short to reach it counts as not won.
    return stage->NextLevel == 0 && place < stars.size() && stars[place] > 0 ? nullptr : stage;
}

// The one that he is nearest to; none when he has them all.
const config::Mission* NextAchievement() {
    const config::Mission* nearest = nullptr;
    // Below zero, so that an achievement with nothing done yet can still be chosen.
    float most = -1;
    for (const auto& [task, count, state] : MissionListStr(TaskKind::AchievementType)) {
        // 3 of 4 gives 0.75 and beats 9 of 20 with 0.45. A UseNum of 0 is taken as 1 to avoid
        // dividing by zero.
        const float share = static_cast<float>(count) / static_cast<float>(std::max(task->UseNum, 1));
        // With equal shares the earlier one in the list stays.
        if (state != TaskWanCheng::UnfinishedTask || share <= most) continue;
        nearest = task;
        most = share;
    }
    return nearest;
}

// After the main story: what there still is to do.
void ShowWhatIsLeft(KeyList& bar) {
    const auto* stage = NextHardStage();
    const auto* achievement = stage ? nullptr : NextAchievement();
    bar.Owner().SetActive(stage || achievement);
    bar.Get<SceneObject>("missionDoneObj")->SetActive(false);
    bar.Get<SceneObject>("missionNoDoneObj")->SetActive(true);
    auto& text = *bar.Get<Label>("missionleader_Image_Text");
    auto& button = *bar.Owner().Get<Button>();
    if (stage) {
        text.SetText("困难" + ConfigManager::Instance().GetStageTitle(stage->MiGongID));
        button.OnClick([] { Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, DungeonsPage::hardStages); });
    } else if (achievement) {
        text.SetText(achievement->Name);
        button.OnClick([achievement] { MissionGoto(achievement->SubType, achievement->UseId); });
    }
}

}  // namespace

void ShowStoryBar(KeyList& bar) {
    const auto [step, done] = Reminders::NextStoryStep();
    if (!step) return ShowWhatIsLeft(bar);
    bar.Owner().SetActive(true);
    bar.Get<Label>("missionleader_Image_Text")->SetText(step->showTip);
    bar.Get<SceneObject>("missionDoneObj")->SetActive(done);
    bar.Get<SceneObject>("missionNoDoneObj")->SetActive(!done);
    bar.Owner().Get<Button>()->OnClick([] { Notify(UINotifEnum::OPEN_MISSION_LEADER_PANEL); });
}
