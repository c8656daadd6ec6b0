// The game's one question: "花费100钻石购买体力？", with yes, no and a cross to close it.
#pragma once

#include "client/core/UIView.h"
#include "client/player/Dialogs.h"

class CommonPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification& opened) override;

private:
    void Answer(std::function<void()> RQFramework::NoticeAction::*action);

    RQFramework::NoticeAction question_;
};
