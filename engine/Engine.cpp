/*
 * Drives the game from SDL's events to the picture. In each round of Run, TakeInput passes events
 * to the EventSystem until one counts as an order, Step moves events and world on, Draw paints if
 * no order is being worked off, and EndFrame closes the round. Keys for back and enter have rules
 * of their own, while those that edit text are looked up in a table. Quit only sets a flag, which
 * Run reads after the input, so that leaving is called when the loop is over.
 */
#include "engine/Engine.h"

#include <SDL.h>

#include <algorithm>

#include "engine/audio/Audio.h"
#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"

namespace engine {
namespace {

// What the keys of a keyboard mean to a text field.
struct KeyMeaning {
    SDL_Keycode code;
    bool withControl;
    Key key;
};
// Control must be exactly as given here: with it, A selects all, and without it, A matches nothing
// here. Shift isn't compared but passed along with the key.
constexpr KeyMeaning kKeys[] = {
    {SDLK_BACKSPACE, false, Key::Backspace},
    {SDLK_DELETE, false, Key::Delete},
    {SDLK_LEFT, false, Key::Left},
    {SDLK_RIGHT, false, Key::Right},
    {SDLK_HOME, false, Key::Home},
    {SDLK_END, false, Key::End},
    {SDLK_ESCAPE, false, Key::Escape},
    {SDLK_a, true, Key::SelectAll},
    {SDLK_c, true, Key::Copy},
    {SDLK_x, true, Key::Cut},
    {SDLK_v, true, Key::Paste},
};

constexpr int kMouse = 0;

// Fingers are numbered from 1: the mouse is 0.
int FingerNumber(SDL_FingerID finger) {
    // Brings SDL's 64-bit ids into a small range that leaves 0 free: id 0 becomes 1, 999 becomes
    // 1000, and 1000 becomes 1 again.
    return static_cast<int>(finger % 1000) + 1;
}

}  // namespace

Engine::Engine(const Options& options) : window(options.title, options.width, options.height, options.mode) {}

Engine::~Engine() = default;

void Engine::AwaitFirstPicture() {
    // Without one that can't be had he comes in all the same.
    constexpr double longest = 5;
    const double begun = SecondsSinceStart();
    while (true) {
        // No time passes in these rounds, and without window.Show the half-finished picture isn't
        // presented. The test comes after the drawing, so at least one round is made.
        Step(0);
        Draw();
        EndFrame();
        if (!Texture::AnyMissing() || SecondsSinceStart() - begun > longest) return;
        SDL_Delay(5);
    }
}

void Engine::Run() {
    Button::answersMouse = true;
    AwaitFirstPicture();
    // However fast orders come, he sees what becomes of them.
    constexpr double longestUnseen = 0.1;
    // Read after the wait, so that the first step doesn't include the time spent on loading.
    double last = SecondsSinceStart(), shown = last;
    while (true) {
        const bool more = TakeInput();
        if (quitting_) break;
        // Nobody sees it: the game waits until the player comes back.
        if (window.Minimized()) {
            Audio::Pause(true);
            // Given nullptr, SDL leaves the event in its queue, where TakeInput finds it in the
            // next round. If the window is still minimized then, the loop comes back here.
            SDL_WaitEvent(nullptr);
            Audio::Pause(false);
            continue;
        }
        const double now = SecondsSinceStart();
        Step(now - last);
        last = now;
        // Three clicks that wait in the queue make three rounds with a step each; the picture
        // follows when TakeInput finds no further order. If the last picture is more than 0.1
        // seconds old, one is drawn in between.
        if (!more || now - shown > longestUnseen) {
            Draw();
            window.Show();
            // The clock is read again, so that the time taken by drawing and showing doesn't count
            // towards longestUnseen.
            shown = SecondsSinceStart();
        }
        EndFrame();
    }
    leaving();
}

void Engine::Step(double seconds) {
    events.Advance(seconds);
    world.Step(seconds);
}

void Engine::EndFrame() {
    events.EndFrame();
    world.EndFrame();
}

void Engine::Draw() {
    std::vector<Camera*> cameras = Camera::All();
    // Stable, so that cameras of equal depth keep their order from one frame to the next as long
    // as All gives them in the same one. The lowest depth paints first and gives the background;
    // the canvases come after all cameras and so lie on top.
    std::ranges::stable_sort(cameras, {}, &Camera::depth);
    window.Begin(painter, cameras.empty() ? Color{0, 0, 0, 1} : cameras.front()->background);
    for (const Camera* camera : cameras) camera->Paint(painter);
    Canvas::PaintAll(painter);
    painter.End();
}

void Engine::OpenPage(const std::string& address) {
    if (SDL_OpenURL(address.c_str()) != 0) log::Warning("{} can't be opened: {}", address, SDL_GetError());
}

void Engine::PressBack() {
    // A field that has the focus takes the press. With no focus, but while Looks() holds, the
    // press does nothing at all.
    if (events.Focus()) {
        events.Press(Key::Escape);
    } else if (!events.Looks()) {
        back();
    }
}

void Engine::PressEnter() {
    // An input method's choice is accepted with it too; that is all it does then.
    if (events.Focus()) events.Press(Key::Enter);
    // The focus is asked for again because the press may have ended the typing. If it has, the
    // same key goes on to the button; if the field still has the focus, it ends here.
    if (events.Focus() || events.Looks()) return;
    const auto layers = Canvas::Layers();
    // Layers are searched from the last to the first, and only one button is tapped. Returning
    // right after the click also means that the lists are not walked on after whatever it changed.
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        for (Button* button : (*layer)->Owner().GetAllInChildren<Button>()) {
            if (!button->enter || !button->Usable() || !events.Reaches(button->Owner())) continue;
            button->Click();
            return;
        }
    }
}

bool Engine::TakeInput() {
    // The width of one window pixel on the screen. Taking the difference cancels any offset: if 0
    // maps to -100 and 1 to -98, the result is 2.
    events.SetPixel(window.ToScreen({1, 0}).x - window.ToScreen({0, 0}).x);
    const auto at = [this](auto x, auto y) { return window.ToScreen({static_cast<float>(x), static_cast<float>(y)}); };
    const auto fingerAt = [&](const SDL_TouchFingerEvent& finger) {
        // SDL gives a finger's place as a share of the window, so 0.5 in a window 800 wide is 400,
        // which can then be mapped as the mouse is.
        int width = 0, height = 0;
        SDL_GetWindowSize(SDL_GetWindowFromID(finger.windowID), &width, &height);
        return at(finger.x * static_cast<float>(width), finger.y * static_cast<float>(height));
    };
    SDL_Event event;
    bool ordered = false;
    // Events behind an order stay in SDL's queue for the next call. Moves, typing and the wheel
    // are no orders, so many of them can go into one step.
    while (!ordered && SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT:
                Quit();
                break;
            case SDL_APP_WILLENTERBACKGROUND:
                // Called here at once, and again when Run ends, so what hangs on leaving must bear
                // more than one call.
                leaving();
                break;
            case SDL_MOUSEBUTTONDOWN:
                // SDL also reports touches as a mouse. Those are left out, since the finger events
                // below bring them already and a tap would count twice.
                if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT) {
                    events.PointerDown(kMouse, at(event.button.x, event.button.y));
                    ordered = true;
                }
                break;
            case SDL_MOUSEMOTION:
                if (event.motion.which != SDL_TOUCH_MOUSEID) {
                    events.PointerMove(kMouse, at(event.motion.x, event.motion.y));
                }
                break;
            case SDL_WINDOWEVENT:
                // Over nothing any more.
                if (event.window.event == SDL_WINDOWEVENT_LEAVE) events.PointerMove(kMouse, {-1, -1});
                // Where he lets go now isn't told.
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) events.PointerCancel(kMouse);
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT) {
                    events.PointerUp(kMouse, at(event.button.x, event.button.y));
                    ordered = true;
                }
                break;
            case SDL_MOUSEWHEEL: {
                int x = 0, y = 0;
                // The place is asked of SDL here, not taken from the event.
                SDL_GetMouseState(&x, &y);
                events.Wheel(at(x, y), event.wheel.preciseY, event.wheel.preciseX);
                break;
            }
            case SDL_FINGERDOWN:
                events.PointerDown(FingerNumber(event.tfinger.fingerId), fingerAt(event.tfinger));
                ordered = true;
                break;
            case SDL_FINGERMOTION:
                events.PointerMove(FingerNumber(event.tfinger.fingerId), fingerAt(event.tfinger));
                break;
            case SDL_FINGERUP:
                events.PointerUp(FingerNumber(event.tfinger.fingerId), fingerAt(event.tfinger));
                ordered = true;
                break;
            case SDL_TEXTINPUT:
                events.Type(event.text.text);
                break;
            case SDL_TEXTEDITING:
                events.Compose(event.edit.text);
                break;
            case SDL_KEYDOWN: {
                const SDL_Keysym& pressed = event.key.keysym;
                const bool control = pressed.mod & KMOD_CTRL;
                // Held down, those that edit go on. The others would skip a whole tale, or open and close a menu for
                // ever.
                const bool again = event.key.repeat;
                if (pressed.sym == SDLK_AC_BACK || pressed.sym == SDLK_ESCAPE) {
                    if (!again) PressBack();
                    ordered = true;
                } else if (pressed.sym == SDLK_F11) {
                    if (!again) window.ToggleFullScreen();
                } else if (pressed.sym == SDLK_RETURN || pressed.sym == SDLK_KP_ENTER ||
                           (pressed.sym == SDLK_SPACE && !events.Focus())) {
                    // The space bar counts as enter only while no field has the focus; in a field
                    // it is a character to be typed.
                    if (!again) PressEnter();
                    ordered = true;
                } else {
                    for (const KeyMeaning& meaning : kKeys) {
                        if (meaning.code == pressed.sym && meaning.withControl == control) {
                            events.Press(meaning.key, pressed.mod & KMOD_SHIFT);
                        }
                    }
                }
                break;
            }
            default:
                break;
        }
    }
    const InputField* const field = events.Focus();
    // True only when the focus has come to another field, not on each frame and not when it is
    // lost. The old pointer is compared but not followed, so that field may be gone by now.
    if (std::exchange(typedInto_, field) != field && field) {
        const RectTransform& place = *RectTransform::Of(field->Owner());
        window.PlaceTyping(place.LocalToScreen({place.Area().x, place.Area().y}));
    }
    return ordered;
}

}  // namespace engine
