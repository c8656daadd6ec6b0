// All about a piece of equipment: one that the player owns, or one that he may get, whose stats are yet to be drawn.
#pragma once

#include "client/core/UIView.h"
#include "config/rows/Items.h"

class EquipDescPanel : public RQFramework::UIView {
public:
    // BEFORE_GET comes with an item's id, AFTER_GET with the uid of a piece.
    void OnShow(const RQFramework::UINotification& opened) override;

private:
    void ShowKind(const config::Item& kind) const;
};
