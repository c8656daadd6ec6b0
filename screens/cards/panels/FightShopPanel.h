// Cards for coins: a tap shows one of them large, and there it is bought.
#pragma once

#include "screens/cards/panels/ChoicePanel.h"

class FightShopPanel : public ChoicePanel {
public:
    void Awake() override;
    void OnEnable() override;
    void ShowRun() override;

protected:
    void Refreshed() override { selected_ = 0; }

private:
    void Press(engine::SceneObject& face);

    size_t selected_ = 0;
};
