// How far the player is in the tutorial, which leads him through his first battle and to his first line-up. The steps
// are those of the table Guide; the last one that was saved is where he goes on after a restart.
//
// A screen points at its widget with PointAt, as often as it likes, and tells with StepDone when the player has
// done what was asked. Both do nothing when he is at another step.
#pragma once

#include <optional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "framework/ETask.h"

namespace RQFramework::GuideCtrl {

// Steps that code speaks of. The first three are about a farmer, SetOut ends the lessons within the first battle.
enum Lesson {
    CallHero = 4,
    CallSoldier = 5,
    OpenSlot = 6,
    SetOut = 9,
    OpenLineUp = 9,
    ChooseHero,
    SaveLineUp,
    AllDone
};

inline int ClientStep = 1;

// What the finger shows, and what is said beside it. GuidePanel draws both as long as the target can be seen.
inline engine::Ref<engine::SceneObject> Target;
inline std::string Hint;
// Where that stands while the finger shows a way; otherwise it stands beside the finger.
inline std::optional<engine::Vec2> HintPlace;
void Point(engine::SceneObject& target, std::string hint = "", std::optional<engine::Vec2> hintPlace = {});
std::string HintOf(int step);

// After login.
void Init();
// Whoever begins his first battle again learns it again from the beginning.
void BeginBattle();
// The first battle shows a newcomer only what his lessons have come to. True for everybody else.
bool Reached(int step);

// True when the finger points there now.
bool PointAt(int step, engine::SceneObject& target);
// True when this completed the step.
bool StepDone(int step);
// Who found the way by himself needs no more of the lesson he is in: building, or calling heroes. False when he is in
// none.
bool SkipGuide();
// After a won stage.
EModel::EVoid SaveGuideToServer();
// His battle's lessons are over, and he hasn't saved a line-up yet.
bool InLineUpLesson();
// In an empty line-up, whichever way he came, also when he took everybody out again.
void BeginLineUpLesson();
// Who has put two heroes together by himself needs no lesson about it.
void SkipLineUpLesson();
// After he saved a line-up. False when no lesson was about that.
bool EndLineUpLesson();

}  // namespace RQFramework::GuideCtrl
