// Brings fingers, mouse and keys to the objects they are meant for. The window and scripted play feed it alike, at the
// beginning of a frame.
//
// A press goes to the topmost object under the pointer, or to the nearest one above it in the object tree that takes
// presses; clicks and drags likewise. A drag that somebody takes suppresses the click.
#pragma once

#include <algorithm>
#include <map>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerEvent.h"

namespace engine {

class InputField;

enum class Key {
    Backspace,
    Delete,
    Left,
    Right,
    Home,
    End,
    Enter,
    Escape,
    SelectAll,
    Copy,
    Cut,
    Paste,
};

class EventSystem {
public:
    EventSystem();
    ~EventSystem();
    EventSystem(const EventSystem&) = delete;

    static EventSystem& Current();

    // All places are in screen units. The mouse is pointer 0 and moves without being pressed too.
    void PointerDown(int pointer, Vec2 at);
    void PointerMove(int pointer, Vec2 at);
    void PointerUp(int pointer, Vec2 at);
    // The system took the finger away: no click follows, and nothing is dropped where it was.
    void PointerCancel(int pointer);
    // In notches, of which a touchpad sends small parts; up is positive, and to the right.
    void Wheel(Vec2 at, float notches, float sideways = 0);
    void Type(std::string_view text);
    // What an input method shows before the player accepts it.
    void Compose(std::string_view text);
    void Press(Key key, bool selecting = false);
    // Something he didn't ask for comes before his eyes: presses of the next moment were meant for what was there
    // before, and reach nobody.
    void LetLook() { looksFor_ = kLook; }
    bool Looks() const { return looksFor_ > 0; }
    // The last press is the second of a double click on the same object. For what a second tap would undo.
    bool TapsAgain() const { return tapsAgain_; }
    // A text that the next press puts away. That tap does nothing else; a drag still may begin with it.
    void SetOpenText(SceneObject& text) { text_ = text; }
    // At the beginning of a frame, this long after the last.
    void Advance(double seconds);
    // Forgets what was pressed and released in this frame.
    void EndFrame();

    // The objects of the UI that can be touched at this point, topmost first.
    std::vector<SceneObject*> HitsAt(Vec2 at) const;
    // Nothing lies over its middle: a tap there is for this object, or for something below it.
    bool Reaches(const SceneObject& widget) const;
    // Nothing of the world is seen there, nor beside the picture, on the dark bars of a window of another shape.
    bool OverUI(Vec2 at) const;

    // The field that is typed into; none for none.
    InputField* Focus() const;
    void SetFocus(InputField* field);

    struct Touch {
        Vec2 position, delta;
        bool pressed = false;  // in this frame
        bool held = false;
        bool released = false;  // in this frame
        bool cancelled = false;
        // A finger that lies still trembles about this place, and has done so for so many seconds.
        Vec2 liesAt;
        double lies = 0;
    };
    // All fingers, and the mouse's button, that are down or went up in this frame.
    const std::map<int, Touch>& Touches() const { return touches_; }
    // The one that came down in this frame; none for none. Another hand may rest on the edge of the screen meanwhile.
    const Touch* NewTouch() const;
    // He taps or pulls something. A thumb that only rests on the screen doesn't count.
    bool Busy() const;
    // Where the mouse is, pressed or not.
    Vec2 Mouse() const { return mouse_; }
    // How far the wheel was turned in this frame where no list took it.
    float Wheel() const { return wheel_; }

    // How far a finger may slip in a tap. In a small window a hand trembles over as many pixels, which are more there.
    static constexpr float kDragDistance = 30, kFarthestSlip = 60;
    float DragDistance() const { return std::clamp(kDragDistance * pixel_, kDragDistance, kFarthestSlip); }
    // How many units a pixel of the window measures.
    void SetPixel(float units) { pixel_ = units; }
    // How long the moment of LetLook is, in seconds.
    static constexpr double kLook = 0.4;

private:
    struct Gesture {
        PointerEvent event;
        bool down = false;
        // Entered and not left; from the innermost up.
        std::vector<Ref<SceneObject>> over;
        // Who takes the press, the click and the drag.
        Ref<SceneObject> pressed, clicked, dragged;
        // In the space of what takes the click.
        Vec2 clickedAt;
        // It only stopped a running list.
        bool stops = false;
    };
    using Hook = void (Component::*)(PointerEvent&);
    using Takes = bool ComponentType::*;

    SceneObject* TopAt(Vec2 at) const;
    static SceneObject* Taker(SceneObject* from, Takes takes);
    static void Send(const Ref<SceneObject>& object, Hook hook, PointerEvent& event);
    static void Hover(Gesture& gesture, SceneObject* over);
    void Track(int pointer, Vec2 at);
    void Release(int pointer);

    std::map<int, Touch> touches_;
    std::map<int, Gesture> gestures_;
    Vec2 mouse_;
    float wheel_ = 0, pixel_ = 1;
    double looksFor_ = 0;
    // What he has just tapped, none for the map, and how long a second quick tap there is meant for it alone, whatever
    // has come or gone meanwhile.
    Ref<SceneObject> tapped_;
    Vec2 tappedAt_;
    double tappedFor_ = 0;
    bool tapsAgain_ = false;
    bool stopped_ = false;  // That tap only stopped a running list.
    Ref<InputField> focus_;
    Ref<SceneObject> text_;
};

}  // namespace engine
