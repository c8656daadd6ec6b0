// Lies over all other screens from the start on. It sends newcomers to where they choose their name, and tells the
// stories between the battles.
#pragma once

#include "client/core/UIView.h"
#include "screens/guide/Stories.h"

class PlayerGuidePanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnEvent(const RQFramework::UINotification&) override;
    // A chapter of the newcomers' guide, in front of everything.
    void ShowStepGridBtn(int chapter);

private:
    void ShowJuqing(const Story& story);
    void Next();
    void End();

    Story story_;
    std::string music_;  // played before it, and goes on after it
    engine::Ref<engine::SceneObject> juqingGo_;
    int step_ = 0;
};
