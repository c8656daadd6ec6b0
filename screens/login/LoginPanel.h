// The first thing a player sees: the land of the game, its music, and the way in. Who is new hears how it all began and
// chooses his name.
#pragma once

#include "client/core/UIView.h"

class LoginPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    // A new player is to choose his name.
    void OnEvent(const RQFramework::UINotification&) override;

private:
    EModel::EVoid Enter();
    EModel::EVoid CreateRole();
    void OpenNameView();
    static engine::Routine TellStory(engine::Ref<LoginPanel> panel);

    bool turnPage_ = false;
};
