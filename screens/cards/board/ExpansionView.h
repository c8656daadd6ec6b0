// The builders' tower that stands at the edge of the board while new land is opened.
#pragma once

#include "engine/anim/Puppet.h"

class ExpansionView : public engine::Component {
public:
    // The player may tap a tile now. With the privilege the builders first finish the one that it gives him.
    bool OffersLand() const;

    void Update() override;

private:
    void Raise();
    void TakeDown();
    void RaiseDust();

    engine::Ref<engine::Puppet> tower_;
    float works_ = 0;  // seconds
    bool expands_ = false;
};
