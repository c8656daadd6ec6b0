// All kings that can stand for the player: his own to choose from, others for diamonds, and a few that only the best of
// a ranking win.
#pragma once

#include <functional>

#include "client/core/SubView.h"
#include "config/rows/Texts.h"
#include "framework/ETask.h"

class KingChoiceView : public RQFramework::SubView {
public:
    std::function<void(int king)> chosen;

    void Awake() override;
    void Show();

private:
    void ShowKings();
    void Tapped(const config::Portrait& king);
    static EModel::EVoid Buy(engine::Ref<KingChoiceView> self, int king);

    int selectKingIcon_ = 1;
    bool marked_ = false;  // he has tapped one since it was opened
};
