// Raises a hero's level with books: one level, or as many as the books are enough for; and back to the first for gems.
#pragma once

#include "framework/ETask.h"
#include "screens/heroes/HeroPart.h"
#include "server/messages/Hero.h"

class HeroLvlupView : public HeroPart {
public:
    void Awake() override;
    // The last level was celebrated when he reached it.
    void OnEnable() override { Get<engine::SceneObject>("ModelEffectRoot").SetActive(false); }
    void Refresh() override;

private:
    void ShowItem();
    void ShowRise();
    void AskReset();
    void Change(EModel::HeroUpLevelType type);
    void Celebrate();
};
