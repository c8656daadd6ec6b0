// Who goes into battle: he puts two heroes together, later three, and sees them with their soldiers. Each kind of
// battle has a line-up of its own. Whatever way he leaves by, his choice is saved.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "client/player/NetworkPlayerManager.h"

class FormatPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // Opened with the EModel::FormationType to be changed.
    void OnShow(const RQFramework::UINotification& opened) override;
    // One of his heroes leads other soldiers now, or has grown.
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ReadSaved();
    void ShowList();
    void ShowFormation();
    void ShowPlace(size_t place, engine::KeyList& cell);
    void Tap(int heroId, size_t index);
    // Who leaves isn't kept here when it can't be saved, as on a full disk.
    EModel::EVoid Save(bool leaves = false);

    EModel::FormationType type_ = EModel::FormationType::Pve;
    std::vector<int> selectList_;
    size_t maxNum_ = 2;
};
