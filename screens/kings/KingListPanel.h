// Every king of the card battle, side by side. Who has joined the player shows his deck.
#pragma once

#include "client/core/UIView.h"
#include "config/rows/Kings.h"

class KingListPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    void Tapped(const config::King& king);

    engine::RoutineHandle leaving_;
};
