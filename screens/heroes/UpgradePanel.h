// A hero's jobs: what each of them brings, and the change to another one for crystals and gold. Of a hero whom the
// player doesn't have it only tells.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "config/rows/Heroes.h"
#include "server/messages/PlayerData.h"

class UpgradePanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    // He may come back from the shop with what he lacked.
    void OnEvent(const RQFramework::UINotification&) override { ShowTransferPrice(); }

private:
    // One of the jobs, and the one that leads to it.
    struct Step {
        const config::Career* job = nullptr;
        const config::Career* before = nullptr;
    };

    void Refresh();
    void ShowRoad();
    void ShowDetails();
    void ShowPopup(const char* popup);
    void ClosePopups() { ShowPopup(""); }
    void AskTransfer();
    void ShowTransferPrice();
    EModel::EVoid Transfer();
    void ShowDone(const config::Career& before);

    const EModel::PlayerHeroData& Hero() const;
    // Of a hero without a job, the one that he begins with.
    int CurrentJob() const;
    bool Has(const config::Career& job) const;

    int heroId_ = 0;
    std::vector<Step> steps_;
    Step selected_;
};
