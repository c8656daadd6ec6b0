// The three copies: side dungeons for gold, tech points and what equipment is made of. A card each tells how far he is
// and what drops today.
#pragma once

#include "client/core/UIView.h"
#include "config/rows/Modes.h"
#include "engine/assets/RowList.h"

class CopyPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ShowInfo(int type, engine::KeyList& card);
    void Open(const config::Dungeon& copy);
};

// What a copy can drop today, in a list whose cells hold a `slot`.
void ShowCopyDrops(engine::RowList& list, const config::Dungeon& copy);
