// Chooses one of the player's heroes for a place.
#pragma once

#include <functional>

#include "client/core/SubView.h"
#include "client/player/Records.h"
#include "server/messages/PlayerData.h"

class HeroChoiceView : public RQFramework::SubView {
public:
    void Awake() override;
    // chosen is called with the hero, or with 0 when a taken place shall be empty.
    void Show(const RQFramework::List<EModel::PlayerHeroData>& heroes, bool taken, std::function<void(int)> chosen);

private:
    int pick_ = 0;
    std::function<void(int)> chosen_;
};
