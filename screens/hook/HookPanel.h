// What the player's troops earned while he was away: for how long they have been out, what they found, and the button
// that brings it home.
#pragma once

#include "client/core/UIView.h"

class HookPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override { ShowAwards(); }
    void Update() override;

private:
    void ShowAwards();
    void ShowTime();
    void Collect();

    // Seconds; the server's count arrives every half minute.
    float hookTime_ = 0;
};
