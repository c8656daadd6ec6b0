// What lies over the map of a maze battle: the player's heroes and soldiers, what he can spend, research, and the
// panels that open over the battle.
#pragma once

#include <string_view>

#include "battle/maze/orders/Orders.h"
#include "engine/assets/KeyList.h"
#include "engine/assets/RowList.h"
#include "engine/scene/SceneObject.h"

class BattleMainUI : public engine::Component {
public:
    void ShowFail();
    // The ring of what can be built there, or done with the building.
    void ShowRing(maze::EmptyBuildC& slot);
    void ShowRing(maze::BuildC& build);

    void Awake() override;
    void Update() override;

private:
    void BindButtons();
    void ShowResources();
    void ShowHeroes();
    void ShowTechs();
    void FillTech(engine::KeyList& row, const maze::FightTechEffectUtil::TechInfo& tech) const;
    void ShowTips();
    void OfferSkills();
    void GoToTrouble();

    template <class T>
    T& Get(std::string_view key) const {
        return *Owner().Get<engine::KeyList>()->Get<T>(key);
    }
    // Made when it is first needed, and kept.
    template <class Panel>
    Panel& PanelOf(const char* layout);

    maze::MiGongManager* battle_ = nullptr;
    bool techsOpen_ = false, tipsOpen_ = true;
    int techPage_ = 1;
    float refreshIn_ = 0;
};
