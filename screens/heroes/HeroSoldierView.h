// The kinds of soldiers that a hero can lead: which of them follow him into battle, and how strong each is.
#pragma once

#include "framework/ETask.h"
#include "screens/heroes/HeroPart.h"

class HeroSoldierView : public HeroPart {
public:
    void Awake() override;
    void OnEnable() override { ShowTips(false); }
    void Refresh() override;

private:
    void ShowTips(bool on) const { Get<engine::SceneObject>("SoldierTipsPanel").SetActive(on); }
    void ShowList(const std::vector<int>& known);
    void ShowDetails(const std::vector<int>& known);
    void Carry();
    void Remove();
    void Change(int soldierId, int place, const char* done);

    int selectSoldierId_ = 0, selectedFor_ = 0;
};
