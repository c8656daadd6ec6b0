// A layer of the screen on which panels lie. What is below a canvas in the object tree is drawn with it, parents under
// their children, earlier siblings under later ones.
#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/RectTransform.h"

namespace engine {

class Painter;

class Canvas : public Component {
public:
    // Higher ones cover lower ones.
    int order = 0;
    // A canvas inside another one is drawn with it unless this is set: then it has a place of its own in the order.
    bool ownOrder = false;
    // Stands in the world and is seen through the main camera, below all others.
    bool inWorld = false;
    // The lowest one may stand still while a window darkens it: it is painted once and shown as that picture.
    bool still = false;

    static void Fields(auto&& field) {
        field("order", &Canvas::order);
        field("ownOrder", &Canvas::ownOrder);
        field("inWorld", &Canvas::inWorld);
    }

    // The nearest one at or above the object.
    static Canvas* Of(const SceneObject& object) { return object.GetInParents<Canvas>(); }
    // All that are drawn by themselves, the lowest first.
    static std::vector<Canvas*> Layers();
    static void PaintAll(Painter& painter);

    void Paint(Painter& painter) const;
    // Adds what can be touched at this point of the screen, topmost first.
    void FindTouched(Vec2 screen, std::vector<SceneObject*>& found) const;
    // How an object's own plane lies on the screen.
    static Affine2 PlaceOnScreen(const SceneObject& object);

    void OnAttached() override;
    void OnFieldsSet() override { FillScreen(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    bool IsLayer() const;
    void FillScreen();
};

// Fades a whole part of a panel, or takes it out of the player's reach.
class CanvasGroup : public Component {
public:
    float alpha = 1;
    // Off: touches go through to what lies below.
    bool blocksTouches = true;
    // Off: buttons and other controls in it do nothing.
    bool interactable = true;

    static void Fields(auto&& field) {
        field("alpha", &CanvasGroup::alpha);
        field("blocksTouches", &CanvasGroup::blocksTouches);
        field("interactable", &CanvasGroup::interactable);
    }
};

// Shows and lets touch only what lies inside its rectangle.
class Mask : public Component {
public:
    void OnAttached() override { Owner().GetOrAdd<RectTransform>(); }
};

}  // namespace engine
