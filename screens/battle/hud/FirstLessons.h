// A newcomer's first battle: his screen shows no more than he has learnt, nobody attacks him before he can defend
// himself, and a finger leads him through a farmer, a hero, a soldier and a tower to his first attack.
#pragma once

#include "battle/maze/field/MiGongManager.h"
#include "client/core/SubView.h"
#include "screens/battle/field/WayMarks.h"

class GuideAnimView;

class FirstLessons : public RQFramework::SubView {
public:
    void Awake() override;
    void Update() override;

private:
    void ShowWhatHeKnows() const;
    void PointAtNext();
    // Something on the map.
    void PointAt(int step, engine::Vec2 place);
    void ShowAttack();

    maze::MiGongManager* battle_ = nullptr;
    engine::Ref<engine::SceneObject> place_;
    engine::Ref<WayMarks> way_;  // that the finger shows
    engine::Ref<GuideAnimView> speaker_;
    int knows_ = 1;  // the step that his screen is at
    bool conquered_ = false;
    double wayBegan_ = 0;  // the finger's
    double busyAt_ = 0;    // when a hero had something to do last
    double learntAt_ = 0, nextAt_ = 0;
};
