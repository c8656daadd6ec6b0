// Who stands where in the raid, and what ranks and scores bring.
#pragma once

#include "client/core/SubView.h"
#include "server/messages/Boss.h"

class BossRankView : public RQFramework::SubView {
public:
    void Awake() override;
    // The raid has to live as long as the view.
    void Show(const EModel::G2C_GetBossData& raid);
    void ShowRankScore();

private:
    void ShowRank();
    void ShowRankList();
    void ShowRankRewards();
    bool CanClaim() const;

    const EModel::G2C_GetBossData* raid_ = nullptr;
};
