// What the player can operate: buttons, toggles, sliders, fields to type in.
#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Handler.h"
#include "engine/ui/PointerEvent.h"

namespace engine {

class Control : public Component {
public:
    static void Fields(auto&& field) { field("interactable", &Control::interactable_); }

    void SetInteractable(bool interactable);
    // Interactable, and in no group that is switched off.
    bool Usable() const;

    // Called whenever the player taps a control that can be used: the game plays its click sound here.
    static inline std::function<void(Control&)> onAnyClick;

    void OnFieldsSet() override { ShowState(false); }
    void OnDisable() override { ShowState(false); }

protected:
    // Darkens what the object itself shows while it is pressed, and more when it can't be used.
    void ShowState(bool pressed);
    virtual bool Darkens() const { return true; }
    void Clicked() {
        if (onAnyClick) onAnyClick(*this);
    }

private:
    bool interactable_ = true;
};

}  // namespace engine
