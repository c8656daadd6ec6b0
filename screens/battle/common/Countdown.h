// What counts down over a building, a box or a hero: how far it is, and the seconds that are left. Nobody hides it.
#pragma once

#include <optional>

#include "battle/common/Countdown.h"
#include "engine/assets/Assets.h"
#include "engine/render/Drawable.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextLayout.h"
#include "screens/battle/common/Scale.h"

class Countdown : public engine::Drawable {
public:
    static Countdown& Create(engine::SceneObject& parent);

    // Over this place of the map; hidden when nothing counts.
    void Show(const std::optional<battle::Countdown>& counts, engine::Vec2 at);

    void OnAttached() override { Owner().layer = field::kSignLayer; }
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    engine::SpritePtr plain_ = engine::Assets::Current().Sprite("Field[bar]");
    std::optional<battle::Countdown> counts_;
    int writtenSeconds_ = -1;
    engine::TextStyle style_;
    engine::TextLayout layout_;
};
