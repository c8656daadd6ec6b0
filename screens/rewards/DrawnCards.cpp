#include "screens/rewards/DrawnCards.h"

#include "client/core/Later.h"
#include "engine/ui/EventSystem.h"

using namespace RQFramework;
using namespace engine;

void DrawnCards::Awake() {
    OnTap("RecruitingMask_Button", [this] {
        Close();
        // He may tap once more, and the next draw lies under his finger.
        EventSystem::Current().LetLook();
    });
}

void DrawnCards::Reveal() {
    Open();
    SceneObject& mask = Get<SceneObject>("RecruitingMask_Button");
    mask.SetActive(false);
    Later(1, [mask = Ref(&mask)] {
        if (mask) mask->SetActive(true);
    });
}
