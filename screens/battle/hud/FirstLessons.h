// A newcomer's first battle: his screen shows no more than he has learnt, nobody attacks him before he can defend
// himself, and a finger leads him through a farmer, a hero, a soldier and a tower to his first attack.
#pragma once

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/HeroOptUIItem.h"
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
    // What the finger shows there can't be seen, and he follows it, or hasn't moved the map for a while.
    bool LostSight(engine::Vec2 at);
    void ShowAttack();
    // The castle he should take next; none when there is none beside his land.
    const maze::AreaC* NextGoal() const;
    // A ring is open, and he hasn't been idle for long.
    bool ReadsRing() const;
    // One of them marches or fights.
    bool HeroActs() const;
    // The portrait of a hero on the map, when none of them has anything to do.
    const engine::SceneObject* IdleHero() const;
    // By his place in the line-up; beyond it when none stands so.
    size_t FirstHero(maze::HeroBattleState state) const;
    // One of a hero on the map, or what unfolds them. None while nobody is there.
    engine::SceneObject* SoldierToCall() const;
    // True when the finger shows him to call some: nobody shall go on alone.
    bool PointAtSoldiers() const;
    void ShowWay(const engine::SceneObject& portrait, engine::Vec2 goal);

    maze::MiGongManager* battle_ = nullptr;
    engine::Ref<WayMarks> way_;  // that the finger shows
    engine::Ref<GuideAnimView> speaker_;
    int knows_ = 1;  // the step that his screen is at
    int shows_ = 0;  // the step that the finger shows
    bool conquered_ = false;
    // Real seconds of this battle without those behind a panel, where nobody sees a lesson.
    double now_ = 0;
    double wayBegan_ = 0;   // the finger's; 0 while it shows none
    double touchedAt_ = 0;  // when he touched or read something last
    engine::Vec2 seenAt_;   // in the picture, what the finger showed last
    double movedAt_ = 0;    // when he moved the map last, or his hero did something to be looked at
    double ranAt_ = 0;      // when the battle ran last: in a pause nobody obeys
    double busyAt_ = 0;     // when a hero had something to do last
    double learntAt_ = 0, nextAt_ = 0;
};
