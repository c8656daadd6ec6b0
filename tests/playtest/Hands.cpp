/*
 * Turns presses, moves, releases, keys and text into SDL events and puts them in SDL's queue, so
 * that they take the same way into the game as those of a real device. Pointers all pass through
 * Send, which picks the mouse or the touch event by the finger and converts the place. Nothing
 * happens until the window next reads the queue.
 */
#include "tests/playtest/Hands.h"

#include <SDL.h>

namespace playtest {

using engine::Vec2;

void Hands::Send(uint32_t mouse, uint32_t touch, int finger, Vec2 at) const {
    // Back from the screen to the window, whose y goes down.
    const Vec2 corner = window_.ToScreen({0, 0}), scale = window_.ToScreen({1, 1}) - corner;
    const Vec2 point{(at.x - corner.x) / scale.x, (at.y - corner.y) / scale.y};
    SDL_Window* const window = SDL_GL_GetCurrentWindow();
    SDL_Event event{};
    event.type = finger == 0 ? mouse : touch;
    if (finger > 0) {
        int width = 0, height = 0;
        SDL_GetWindowSize(window, &width, &height);
        event.tfinger.windowID = SDL_GetWindowID(window);
        event.tfinger.fingerId = finger;
        // SDL gives fingers as a share of the window, from 0 to 1, but the mouse in whole pixels.
        event.tfinger.x = point.x / static_cast<float>(width);
        event.tfinger.y = point.y / static_cast<float>(height);
    } else if (mouse == SDL_MOUSEMOTION) {
        event.motion.x = static_cast<int>(point.x);
        event.motion.y = static_cast<int>(point.y);
    } else {
        // Down and up share this part of the event; motion has its own.
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = static_cast<int>(point.x);
        event.button.y = static_cast<int>(point.y);
    }
    SDL_PushEvent(&event);
}

void Hands::Press(int finger, Vec2 at) const {
    Send(SDL_MOUSEBUTTONDOWN, SDL_FINGERDOWN, finger, at);
}

void Hands::Move(int finger, Vec2 at) const {
    Send(SDL_MOUSEMOTION, SDL_FINGERMOTION, finger, at);
}

void Hands::Release(int finger, Vec2 at) const {
    Send(SDL_MOUSEBUTTONUP, SDL_FINGERUP, finger, at);
}

void Hands::Tap(int finger, Vec2 at) const {
    Press(finger, at);
    Release(finger, at);
}

void Hands::Back(bool again) const {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = SDLK_AC_BACK;
    event.key.repeat = again;
    SDL_PushEvent(&event);
}

void Hands::Type(const std::string& text) const {
    SDL_Event event{};
    event.type = SDL_TEXTINPUT;
    // The event holds a small fixed array, so longer text is cut to fit and still ends in a zero.
    SDL_strlcpy(event.text.text, text.c_str(), sizeof event.text.text);
    SDL_PushEvent(&event);
}

}  // namespace playtest
