// The pictures that belong to something of the game's rules: an item's icon, the frame of its quality, the badge of a
// people. Any other one is Assets::Current().Sprite("Common[gold]").
#pragma once

#include <string>
#include <string_view>

#include "engine/render/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace RQFramework {

// None when the atlas has no such picture.
engine::SpritePtr GetSprite(std::string_view atlas, std::string_view name);

// Throws when there is no such item.
engine::SpritePtr GetItemSprite(int itemId);
// From the atlases with a picture for each quality: ItemBg, ItemBorder, EquipBg, EquipBorder, EquipQuality, SkillBg,
// SkillBgA, SkillBorder, HeroHeadBg, HeroHeadBgA, HeroHeadBorder, HeroHeadBorderA. An unknown quality looks like the
// lowest.
engine::SpritePtr GetQualitySprite(std::string_view atlas, int quality);
engine::SpritePtr GetCampIcon(int type);
// The letters A, S and SS of troops and of skill books.
engine::SpritePtr GetBuduiPinzhiBgSprite(int grade);
engine::SpritePtr GetSkilPinzhiSprite(int grade);

// Shows a puppet, an effect or a layout in a holder, in place of whatever stood there. None when there is no such
// thing.
engine::SceneObject* LoadSkeleton(engine::SceneObject& parent, std::string_view address);

}  // namespace RQFramework
