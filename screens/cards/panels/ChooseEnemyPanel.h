// Diplomacy: the player declares war on a king or makes peace with one. Whom he fights he may also take cards from.
#pragma once

#include "screens/cards/panels/ChoicePanel.h"

class ChooseEnemyPanel : public ChoicePanel {
public:
    void ShowRun() override;
};
