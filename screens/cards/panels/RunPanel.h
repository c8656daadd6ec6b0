// A panel over the board that asks the player for a choice, or tells him how the run stands: a reward, laws, the store.
// It is opened when its phase begins and closed when that is over; what it closes by itself comes back no more.
//
// To write one: draw art/layouts/LawPanel.xml, derive LawPanel from this, and put a line into Panels.cpp.
#pragma once

#include "client/core/SubView.h"
#include "screens/cards/CardRun.h"

class RunPanel : public RQFramework::SubView {
public:
    // What it shows may have changed: it was just opened, or an order was carried out.
    virtual void ShowRun() {}
    // The player looks past it for a moment.
    virtual bool ShowsBoard() const { return false; }

protected:
    static const cards::GameManager& Run() { return CardRun::Instance().Run(); }
    static bool Order(const std::function<cards::Answer(cards::Orders&)>& order) {
        return CardRun::Instance().Order(order);
    }
};

// A line of Panels.cpp.
struct RunPanelKind {
    // Whether the run stands so that it is to be seen.
    bool (*due)(const cards::GameManager& run);
    RunPanel& (*open)(engine::SceneObject& hud);
};
// None when the board itself is to be seen.
const RunPanelKind* PanelDue(const cards::GameManager& run);
