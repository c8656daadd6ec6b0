// The raid on a boss: how the player stands among all who fight it, the winds that help it, and its stages from the
// easiest to the hardest, each with what is left of its hit points.
#pragma once

#include <string>

#include "client/core/UIView.h"
#include "config/rows/Modes.h"
#include "server/messages/Boss.h"

class BossPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    // He has just claimed a reward.
    void OnEvent(const RQFramework::UINotification&) override;

private:
    EModel::EVoid GetBossData();
    EModel::EVoid Reset(int stage);
    void ShowList();
    void ShowStages();
    void ShowStage(engine::KeyList& row, const config::Xboss& stage, bool first);

    EModel::G2C_GetBossData raid_;
};

// "第3名", or that he isn't on the list.
std::string RaidRank(const EModel::PlayerBossInfoPB& own);
void ShowBoss(const engine::KeyList& keys, const config::Xboss& stage);
