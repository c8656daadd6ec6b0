// The ring around a slot or building: what can be built there, the next level, a sale, or what a city can do. The
// battle goes on meanwhile.
#pragma once

#include <vector>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/orders/BuildOffers.h"
#include "client/core/SubView.h"

class BuildHUDUI : public RQFramework::SubView {
public:
    void ShowEmptyHUD(maze::EmptyBuildC& slot);
    void ShowHUD(maze::BuildC& build);
    bool OnSlot() const { return !build_; }
    // He taps beside it.
    void PutAway();

    void Awake() override;
    void Update() override;
    void OnDisable() override;

private:
    void OpenAt(engine::Vec2 place);
    void Refresh();
    void ShowDetails();
    // The first step of the tutorial's lesson about this ring; choosing and buying follow.
    int Lesson() const;
    bool IsLesson(const maze::BuildOffer& offer) const;
    void Guide();
    void Select(int place);
    void Buy();

    engine::Ref<maze::EmptyBuildC> slot_;
    engine::Ref<maze::BuildC> build_;
    std::vector<maze::BuildOffer> offers_;
    int selected_ = -1;
    engine::Ref<engine::SceneObject> anchor_;
    int level_ = 0;
    float refreshIn_ = 0;
};
