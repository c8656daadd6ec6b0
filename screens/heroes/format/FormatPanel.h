// Who goes into battle: he puts two heroes together, later three, and sees them with their soldiers. Each kind of
// battle has a line-up of its own. Whatever way he leaves by, his choice is saved.
#pragma once

#include <optional>
#include <vector>

#include "client/core/UIView.h"
#include "client/player/NetworkPlayerManager.h"

class FormatPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // Opened with the EModel::FormationType to be changed.
    void OnShow(const RQFramework::UINotification& opened) override;
    void OnHide() override { type_.reset(); }
    // One of his heroes leads other soldiers now, or has grown.
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ReadSaved();
    void ShowList();
    void ShowFormation();
    void ShowPlace(size_t place, engine::KeyList& cell);
    EModel::EVoid OpenHero(int heroId);
    void Tap(int heroId);
    void PointAtNext();
    // Who leaves isn't kept here when it can't be saved, as on a full disk.
    EModel::EVoid Save(bool leaves = false);

    std::optional<EModel::FormationType> type_;  // while it is open
    std::vector<int> selectList_;
};
