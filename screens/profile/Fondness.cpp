/*
 * Shows a heart background for each step and a full heart for each stage reached, 2 of 5 for
 * instance, then sets the bar without reporting a change.
 */
#include "screens/profile/Fondness.h"

#include "client/core/ui/UIToolsHelper.h"
#include "engine/ui/Slider.h"

using namespace RQFramework;

void ShowFondness(const engine::KeyList& keys, const Affinity& affinity) {
    const auto steps = static_cast<int>(GetFriendship().steps.size());
    UIToolsHelper::SetChildActiveByNum(*keys.Get<engine::SceneObject>("qinmidustatbg"), steps);
    UIToolsHelper::SetChildActiveByNum(*keys.Get<engine::SceneObject>("qinmidustat2"), affinity.stage);
    keys.Get<engine::Slider>("haogandu_Image_filled")->SetSilently(affinity.Share());
}
