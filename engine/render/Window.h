// The window the game is seen through. The picture keeps its shape inside it, with dark bars where the window is
// longer or higher.
#pragma once

#include <memory>
#include <string>

#include "engine/base/Math.h"
#include "engine/render/Bitmap.h"

namespace engine {

class Painter;

class Window {
public:
    enum class Mode { Resizable, FullScreen };

    // A width of 0 is one that the display has room for.
    Window(const std::string& title, int width, int height, Mode mode = Mode::Resizable);
    ~Window();
    Window(const Window&) = delete;

    // From a window to the whole display, or back.
    void ToggleFullScreen();
    void SetIcon(Bitmap icon);
    // Also hidden in another way: nobody sees the picture.
    bool Minimized() const;
    // In pixels.
    Vec2 Size() const;
    // Pictures a second, 30 or 60; some more where the display's own rate is no multiple of it. 0 waits for nothing.
    void SetFrameCap(int frames) { frameCap_ = frames; }

    // Begins the painter's picture where it belongs in the window. After its End, Show puts it before the player and
    // waits until the next one is due.
    void Begin(Painter& painter, Color background) const;
    void Show();

    // Where a point of the window, as mouse and touch events give it, lies on the Screen.
    Vec2 ToScreen(Vec2 windowPoint) const;

    // Where on the Screen an input method shows its choices.
    void PlaceTyping(Vec2 lowerLeft) const;

    // The finished picture, without the bars. Ask between the painter's End and Show.
    Bitmap Capture() const;

private:
    struct Area {
        int x, y, width, height;
    };
    // What the picture fills, in pixels from the lower left.
    Area PictureArea() const;

    // Seconds from one picture to the next, on the display where the window is now.
    double KeepPace();

    struct Handles;
    std::unique_ptr<Handles> handles_;
    int frameCap_ = 60, turns_ = 1;
    double nextPicture_ = 0;
};

}  // namespace engine
