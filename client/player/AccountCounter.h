// A number at the top of a screen that follows what the player has: gold, gems, energy or skill points. It counts up or
// down to it.
//
//     <ResourceBar of="gold" icon="Common[gold]"/>
#pragma once

#include "client/core/ui/RollingNumber.h"
#include "engine/assets/ComponentCatalog.h"

namespace RQFramework {

class AccountCounter : public engine::Component {
public:
    std::string of;

    static void Fields(auto&& field) { field("of", &AccountCounter::of); }

    // What came and went while nobody saw it isn't counted before his eyes.
    void OnEnable() override { number_.Forget(); }
    void LateUpdate() override;

private:
    RollingNumber number_;
};

// A tap on it leads to where he gets more gold or gems. It stays away from what has a way of its own.
class WayToMore : public engine::Component {
public:
    std::string of;

    static void Fields(auto&& field) { field("of", &WayToMore::of); }

    void Awake() override;
};

// For layouts to name.
void AddPlayerWidgets(engine::ComponentCatalog& catalog);

}  // namespace RQFramework
