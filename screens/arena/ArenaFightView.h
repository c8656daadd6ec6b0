// An opponent and up to three of his heroes: before a challenge, or to look at him again after a fight. Who has no
// attempts left can buy another one here.
#pragma once

#include "client/core/SubView.h"
#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

class ArenaFightView : public RQFramework::SubView {
public:
    enum class For { Challenge, Report };

    void Awake() override;
    void Show(const EModel::PlayerArenaMatchInfoPB& opponent, For purpose);

private:
    void ShowAttempts();
    void Challenge();
    EModel::EVoid BuyAttempt();
};

// The hero at this place of the team, in a `hero` on its `effect`; neither when there is none.
void ShowFighter(const engine::KeyList& keys, const EModel::PlayerArenaMatchInfoPB& opponent, size_t place);
