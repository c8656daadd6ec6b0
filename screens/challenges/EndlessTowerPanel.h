// Getting ready for the endless tower: how high he has climbed, the three winds that help its monsters today, a reward
// every few waves, and the three heroes who go up.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "client/player/NetworkPlayerManager.h"

class EndlessTowerPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // Opened with the EModel::FormationType to be changed.
    void OnShow(const RQFramework::UINotification& opened) override;
    // One of his heroes leads other soldiers now; who was chosen stays.
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ShowList();
    void ShowFormation();
    void ShowBuff();
    void ShowRewardList();
    void Tap(int heroId);
    void Fight();
    EModel::EVoid GetReward();
    // The cross closes the panel even when the server refuses the line-up.
    EModel::EVoid Save(bool leaveAnyway);
    EModel::EVoid EnterFight();

    EModel::FormationType type_ = EModel::FormationType::Pve;
    std::vector<int> selectList_;
};
