// The cards that came out of a chest of the shop: it opens, they lie face down, and turn over one after another.
#pragma once

#include <functional>
#include <vector>

#include "client/core/SubView.h"
#include "client/player/requests/summon/CallHeroHelper.h"
#include "engine/time/Routine.h"
#include "screens/summon/CallAwardItem.h"

class ShopCallResultView : public RQFramework::SubView {
public:
    // He wants as many again from the same chest.
    std::function<void(int chest, int count)> again;

    void Awake() override;
    void Show(const EModel::CallResult& result);
    // What the next ones cost.
    void ShowOpt();

private:
    static engine::Routine OpenChest(engine::Ref<ShopCallResultView> self);
    void ShowCards();
    void OpenAll();
    void CheckAllOpen();

    EModel::CallResult result_;
    std::vector<CallAwardItem*> cards_;
    engine::RoutineHandle opening_;
    bool cardsShown_ = false, allOpen_ = false;
};
