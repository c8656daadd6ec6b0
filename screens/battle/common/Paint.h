// Puts pictures into the scene of a battle with one call each.
#pragma once

#include <string>

#include "engine/assets/Assets.h"
#include "engine/render/SpriteRenderer.h"
#include "screens/battle/common/Scale.h"

namespace field {

// A picture of the art, such as "Ground[tree]", as large as the pieces are.
inline engine::SpriteRenderer& Picture(const std::string& sprite, engine::SceneObject& parent, engine::Vec2 at,
                                       int order = 0) {
    engine::SceneObject& object = engine::SceneObject::Create(sprite, &parent);
    object.transform().SetLocalPosition({at.x, at.y, 0});
    auto& picture = object.Add<engine::SpriteRenderer>();
    picture.sprite = engine::Assets::Current().Sprite(sprite);
    picture.pixelsPerUnit = kArt;
    picture.sortingOrder = order;
    return picture;
}

}  // namespace field
