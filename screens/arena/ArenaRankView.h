// The best of the arena. A short list has places left to be taken.
#pragma once

#include <vector>

#include "client/core/SubView.h"
#include "server/messages/PlayerData.h"

class ArenaRankView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show(std::vector<EModel::PlayerArenaInfoPB> ranking);
};

// A medal for the first three places, which are counted from 1, and a text for the others.
void ShowArenaPlace(const engine::KeyList& row, size_t place, std::string text);
