// Runs the game: from window, fingers and keys, through a frame of the world, to the finished picture.
//
//     Engine engine({.title = "..."});
//     engine.world.ReplaceScenes("Start", BuildStart);
//     engine.Run();
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/render/Painter.h"
#include "engine/render/Window.h"
#include "engine/scene/World.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Handler.h"

namespace engine {

class Engine {
public:
    struct Options {
        std::string title = "Game";
        int width = 1920, height = 1080;
        Window::Mode mode = Window::Mode::Resizable;
    };
    explicit Engine(const Options& options);
    ~Engine();

    // Frames until the player closes the window or somebody calls Quit.
    void Run();
    void Quit() { quitting_ = true; }

    // The parts of a frame: the player's input, up to his next order, then true; time goes on; the picture is drawn
    // (scripted play leaves that out); ended things go. Each order has its own step, so that what one brings about is
    // there for the next, however many came while a picture was drawn.
    bool TakeInput();
    void Step(double seconds);
    void Draw();
    void EndFrame();

    // A page of a store or a website, in the device's own program for it. A failure is logged.
    static void OpenPage(const std::string& address);

    // As if the player had pressed the phone's back key: leaves the text that is typed, or else calls `back`.
    void PressBack();
    // Ends what is typed, and taps the button in front that is marked with `enter`.
    void PressEnter();

    Window window;
    Painter painter;
    Assets assets;
    EventSystem events;
    World world;

    Handler<> back;
    // The window is about to close, or the phone puts the game aside and may end it: save now.
    Handler<> leaving;

private:
    // What it is made of is still being read: it would come in pieces.
    void AwaitFirstPicture();

    bool quitting_ = false;
    const InputField* typedInto_ = nullptr;
};

}  // namespace engine
