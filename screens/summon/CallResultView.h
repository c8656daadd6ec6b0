// What a summons brought: the crystal ball glows in the colour of the best of it, bursts, and the cards turn over one
// after another. Whoever can't wait taps.
#pragma once

#include <functional>
#include <vector>

#include "client/core/SubView.h"
#include "client/player/requests/summon/CallHeroHelper.h"
#include "engine/render/Sprite.h"
#include "screens/summon/CallAwardItem.h"

class CallResultView : public RQFramework::SubView {
public:
    // He wants ten more from the same pool.
    std::function<void()> again;

    void Awake() override;
    void Show(const EModel::CallResult& result);
    // Whether there are more to be had from this pool.
    void ShowRecall(bool possible);
    void ShowCost(engine::SpritePtr icon, const std::string& cost);

private:
    static engine::Routine PlayAnim(engine::Ref<CallResultView> self);
    void ShowCards();
    void OpenAll();
    void CheckCardAllOpen();

    std::vector<CallAwardItem*> callAwardItems_;
    engine::RoutineHandle coPlayAnim_;
    bool isAllOpen_ = false, canRecall_ = true;
    bool cardsShown_ = false;
};
