/*
 * Switches a slot between its picture parts and its empty look, and sets the sprites by the
 * skill's icon and quality.
 */
#include "screens/heroes/SkillSlot.h"

#include "client/core/Pictures.h"
#include "engine/ui/Image.h"

using namespace engine;
using namespace RQFramework;

void ShowSkillSlot(KeyList& slot, const config::Skills* skill) {
    for (const char* part : {"ground", "icon", "frame"}) slot.Get<SceneObject>(part)->SetActive(skill);
    slot.Get<SceneObject>("empty")->SetActive(!skill);
    // The parts are switched before this, so a slot that held a skill earlier is cleared, too.
    if (!skill) return;
    slot.Get<Image>("ground")->SetSprite(GetQualitySprite("SkillBg", skill->Quality));
    slot.Get<Image>("icon")->SetSprite(GetSprite("SkillIcon", skill->Icon));
    slot.Get<Image>("frame")->SetSprite(GetQualitySprite("SkillBorder", skill->Quality));
}
