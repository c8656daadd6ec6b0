#include "screens/gifts/StoryBar.h"

#include "client/core/UIModuleSystem.h"
#include "client/player/Reminders.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

using namespace engine;
using namespace RQFramework;

void ShowStoryBar(KeyList& bar) {
    const auto [step, done] = Reminders::NextStoryStep();
    bar.Owner().SetActive(step);
    if (!step) return;
    bar.Get<Label>("missionleader_Image_Text")->SetText(step->showTip);
    bar.Get<SceneObject>("missionDoneObj")->SetActive(done);
    bar.Get<SceneObject>("missionNoDoneObj")->SetActive(!done);
    bar.Owner().Get<Button>()->OnClick([] { Notify(UINotifEnum::OPEN_MISSION_LEADER_PANEL); });
}
