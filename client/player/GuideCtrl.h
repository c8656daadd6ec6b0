// How far the player is in the tutorial, which leads him through his first battles. The steps are those of the table
// Guide; the last one that was saved is where he goes on after a restart.
#pragma once

#include "framework/ETask.h"

namespace RQFramework::GuideCtrl {

inline int ClientStep = 1;

// After login.
void Init();
// Who found the way by himself needs no more of the lesson he is in: building, or calling heroes. False when he is in
// none.
bool SkipGuide();
// After a won stage.
EModel::EVoid SaveGuideToServer();

}  // namespace RQFramework::GuideCtrl
