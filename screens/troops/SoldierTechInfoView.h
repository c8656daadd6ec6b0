// One tech of the training camp: what it does, what the next level brings and takes, and the button to learn it.
#pragma once

#include "client/core/SubView.h"
#include "config/rows/Heroes.h"
#include "engine/time/Routine.h"
#include "server/messages/PlayerData.h"

class SoldierTechInfoView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show(const config::SoldierAdd& tech);
    void RefreshShow();
    void TechLevelUp(const EModel::PlayerSoldierTech& learnt);

private:
    void ShowConditions();
    void ShowCost();
    void HideEffect();

    const config::SoldierAdd* soldierAdd_ = nullptr;  // at the level he has
    // What was missing once stays missing until the tech is opened again.
    bool isAllEnough_ = true;
    engine::RoutineHandle effectEnds_;
};
