// A king and the nine cards of his deck: who he is, what his cards can do, and who fights for the player. From here
// cards are raised and exchanged, and his privileges are chosen.
#pragma once

#include "client/core/UIView.h"
#include "config/rows/Kings.h"

class KingCardPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification& opened) override;
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ShowKing();
    void ShowCardList();
    void NextKing();
    // The next card of the deck that is tapped gives its place to this one; 0 ends that.
    void SetChangeState(int cardId);
    void Tapped(int cardId);
    EModel::EVoid Change(int outgoing);
    EModel::EVoid Choose();

    const config::King* king_ = nullptr;
    int changeSelectCardId_ = 0;
};
