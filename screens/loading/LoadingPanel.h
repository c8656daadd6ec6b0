// Covers the way from one place of the game to the next: a little king runs along the bar until he is there.
#pragma once

#include "client/core/UIView.h"

class LoadingPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // Goes to SceneSystem's CurrentSceneName.
    void OnShow(const RQFramework::UINotification&) override;

private:
    static engine::Routine Load(engine::Ref<LoadingPanel> panel);
    void ShowProgress(float share) const;

    engine::RoutineHandle loading_;
    size_t nextTip_ = 0;
};
