// What lies over the map of a maze battle: the player's heroes and soldiers, what he can spend, research, and the
// panels that open over the battle.
#pragma once

#include "battle/maze/orders/Orders.h"
#include "client/core/Later.h"
#include "client/core/SubView.h"
#include "engine/assets/RowList.h"

class BuildHUDUI;

class BattleMainUI : public RQFramework::SubView {
public:
    // Whoever may learn something chooses now.
    void OfferSkills();
    // The ring of what can be built there, or done with the building.
    void ShowRing(maze::EmptyBuildC& slot);
    void ShowRing(maze::BuildC& build);
    // While it is open.
    BuildHUDUI* Ring() const;
    // Who guards the area, and what there is to win.
    void ShowChallenge(const maze::AreaC& area);

    // Parts of the screen where its counters, lists, advice, chests and heroes hide the map.
    const std::vector<engine::Rect>& Covers() const { return covers_; }

    void Awake() override;
    void Update() override;

private:
    void BindButtons();
    void ShowResources();
    void ShowGains();
    void ShowWaves();
    void Warn(const battle::Happening& warning);
    void ShowChallenges();
    void ShowHeroes();
    void ShowTechs();
    void FillTech(engine::KeyList& row, const maze::FightTechEffectUtil::TechInfo& tech);
    void ShowTips();
    void RemindToBuild();
    void GoToTrouble();
    void FindCovers();

    maze::MiGongManager* battle_ = nullptr;
    bool techsOpen_ = false, tipsOpen_ = true, soldiersFolded_ = false, toldToBuild_ = false;
    int techPage_ = 1, researched_ = 0;
    float refreshIn_ = 0, tipsFoldIn_ = 0;
    float restsFor_ = 0;  // since a finger came or went
    std::vector<engine::Rect> covers_;
    engine::RoutineHandle warned_;  // until the warning goes
};
