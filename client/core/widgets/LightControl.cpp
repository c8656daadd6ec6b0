/*
 * Makes two independent draws at the start: whether VfxObj is seen, and which colour the object's
 * Image or SpriteRenderer takes.
 */
#include "client/core/widgets/LightControl.h"

#include "engine/base/Random.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Image.h"

using namespace engine;

void LightControl::Start() {
    if (VfxObj) VfxObj->SetActive(Random::Int(0, 2) == 0);
    const Color colour = Random::Int(0, 2) == 0 ? day : night;
    if (auto* image = Owner().Get<Image>()) image->color = colour;
    if (auto* picture = Owner().Get<SpriteRenderer>()) picture->color = colour;
}
