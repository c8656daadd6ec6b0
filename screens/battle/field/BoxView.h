// A treasure box, and what flies out of it.
#pragma once

#include <vector>

#include "battle/maze/field/TreasureBox.h"
#include "engine/render/SpriteRenderer.h"
#include "screens/battle/common/Countdown.h"

// Follows one treasure box of the rules and ends its own scene object when that box no longer
// exists.
class BoxView : public engine::Component {
public:
    static void Create(maze::TreasureBox& box, engine::SceneObject& parent);

    void Update() override;

private:
    engine::Ref<maze::TreasureBox> box_;
    engine::Ref<engine::SpriteRenderer> picture_;
    engine::Ref<Countdown> countdown_;
    // Same order as the drops of the box; may be longer.
    std::vector<engine::Ref<engine::SpriteRenderer>> drops_;
};
