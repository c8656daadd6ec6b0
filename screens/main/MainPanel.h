// The hub: who the player is, what he has, what waits for him, and the ways to everything else. The hall that is seen
// behind it is screens/hall.
#pragma once

#include "client/core/UIView.h"
#include "engine/time/Tween.h"

class MainPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    // A number that counts up or down to what it shall be.
    using Write = std::string (*)(int);
    struct Counter {
        int shown = -1;
        engine::Tween counting;
    };
    void Count(Counter& counter, std::string_view label, int to, Write write);

    void Guide();
    void ShowPlayer();
    void ShowStory();
    void ShowStage();
    void ShowRedDots();

    Counter gold_, gem_, energy_;
};
