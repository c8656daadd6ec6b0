// The arena: where the player stands, whom he can challenge, the rank list with its rewards, and how his fights went.
#pragma once

#include "client/core/UIView.h"
#include "server/messages/Arena.h"

class ArenaPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    // Another line-up changes his power.
    void OnEvent(const RQFramework::UINotification&) override { RefreshFightNum(); }

private:
    EModel::EVoid Fetch();
    void ShowList(const EModel::G2C_GetArenaData& answer);
    void RefreshFightNum();
    void ShowOpponent(engine::KeyList& card, const EModel::PlayerArenaMatchInfoPB& opponent);

    // As the server last told.
    EModel::PlayerArenaInfoPB own_;
    std::vector<EModel::PlayerArenaInfoPB> ranking_;
};
