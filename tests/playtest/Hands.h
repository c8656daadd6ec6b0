// The player's hands as the window hears them. All that is sent before the next frame comes within that frame, as it
// does for fast fingers and on slow machines.
#pragma once

#include <string>

#include "engine/render/Window.h"

namespace playtest {

class Hands {
public:
    explicit Hands(const engine::Window& window) : window_(window) {}

    // Finger 0 is the mouse. Places are those of the screen.
    void Press(int finger, engine::Vec2 at) const;
    void Move(int finger, engine::Vec2 at) const;
    void Release(int finger, engine::Vec2 at) const;
    void Tap(int finger, engine::Vec2 at) const;
    // `again` as the keyboard repeats a key that is held down.
    void Back(bool again = false) const;
    void Type(const std::string& text) const;

private:
    // Each as the window calls it for the mouse and for a finger.
    void Send(uint32_t mouse, uint32_t touch, int finger, engine::Vec2 at) const;

    const engine::Window& window_;
};

}  // namespace playtest
