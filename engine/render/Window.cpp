#include "engine/render/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <fmt/format.h>

#include <cstdlib>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "engine/render/Painter.h"
#include "engine/render/Screen.h"

namespace engine {
namespace {

[[noreturn]] void Fail(const char* what) {
    throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

// Where a window goes that is as large as the display has room for besides its panels and the title bar. On a large
// display too: the pictures are made for 1080 lines, but letters are sharp at any size.
SDL_Rect RoomyPlace() {
    SDL_Rect room{0, 0, 1920, 1080};
    SDL_GetDisplayUsableBounds(0, &room);
    const int height = std::min(room.w * 9 / 16, room.h) * 9 / 10, width = height * 16 / 9;
    return {room.x + (room.w - width) / 2, room.y + (room.h - height) / 2, width, height};
}

double Now() {
    return static_cast<double>(SDL_GetPerformanceCounter()) / static_cast<double>(SDL_GetPerformanceFrequency());
}

}  // namespace

struct Window::Handles {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    ~Handles() {
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
};

Window::Window(const std::string& title, int width, int height, Mode mode) {
    // A game that was left open lets the screen go dark and be locked as everything else does.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no screen to draw on");
    handles_ = std::make_unique<Handles>();
    // Where no display answers, SDL would draw what nobody sees.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !std::getenv("SDL_VIDEODRIVER"))
        throw std::runtime_error("There is no screen to draw on: no display answers");
    SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height};
    if (width <= 0) place = RoomyPlace();
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    const uint32_t kind = mode == Mode::FullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : SDL_WINDOW_RESIZABLE;
    handles_->window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h,
                                        SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN | kind);
    if (!handles_->window) Fail("The window can't be opened");
    handles_->context = SDL_GL_CreateContext(handles_->window);
    if (!handles_->context) {
        Fail(
            "The graphics driver offers no OpenGL ES 3. Update it, or start the game with LIBGL_ALWAYS_SOFTWARE=1 "
            "to play without it");
    }
    // Until this is set, a second picture may wait for the first to be seen: for ever, if nobody sees the window.
    SDL_GL_SetSwapInterval(1);
    SDL_ShowWindow(handles_->window);
    // An empty window lets through what lies behind it. Where it opens larger than it was made, the first picture is
    // too small.
    glClearColor(0, 0, 0, 1);
    for (int picture = 0; picture < 2; ++picture) {
        glClear(GL_COLOR_BUFFER_BIT);
        SDL_GL_SwapWindow(handles_->window);
    }
    // SDL begins as if a text were typed: an input method would catch the keys.
    SDL_StopTextInput();
}

Window::~Window() = default;

void Window::ToggleFullScreen() {
    const bool full = SDL_GetWindowFlags(handles_->window) & SDL_WINDOW_FULLSCREEN;
    SDL_SetWindowFullscreen(handles_->window, full ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

void Window::SetIcon(Bitmap icon) {
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels.data(), icon.width, icon.height, 32,
                                                                    icon.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(handles_->window, surface);
    SDL_FreeSurface(surface);
}

bool Window::Minimized() const {
    return SDL_GetWindowFlags(handles_->window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
}

Vec2 Window::Size() const {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(handles_->window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

Window::Area Window::PictureArea() const {
    const Vec2 size = Size();
    const int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    const float scale = std::min(size.x / Screen::size.x, size.y / Screen::size.y);
    const int shownWidth = static_cast<int>(std::lround(Screen::size.x * scale));
    const int shownHeight = static_cast<int>(std::lround(Screen::size.y * scale));
    return {(width - shownWidth) / 2, (height - shownHeight) / 2, shownWidth, shownHeight};
}

void Window::Begin(Painter& painter, Color background) const {
    const Area area = PictureArea();
    Texture::SetHalfSize(static_cast<float>(area.height) < 0.7f * Screen::size.y);
    painter.Begin(Screen::size, area.width, area.height, background, area.x, area.y);
}

double Window::KeepPace() {
    SDL_DisplayMode display{};
    SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(handles_->window), 0), &display);
    // As many turns of the display as fit, the same for each picture: by a clock alone some stand a turn longer or
    // shorter, and what moves jerks. A rate of 59 is one of 59.94.
    const int turns = std::max((display.refresh_rate + 1) / frameCap_, 1);
    if (turns != std::exchange(turns_, turns)) SDL_GL_SetSwapInterval(turns);
    return 1 / std::max<double>(frameCap_, static_cast<double>(display.refresh_rate) / turns);
}

void Window::Show() {
    SDL_GL_SwapWindow(handles_->window);
    if (frameCap_ <= 0) return;
    const double seconds = KeepPace();
    // Where the display itself sets the pace, waiting to the last moment would miss its next turn.
    constexpr double kSlack = 0.002;
    const double now = Now(), early = nextPicture_ - kSlack - now;
    if (early > 0)
        SDL_Delay(static_cast<uint32_t>(early * 1000));
    else
        nextPicture_ = now;
    nextPicture_ += seconds;
}

Vec2 Window::ToScreen(Vec2 windowPoint) const {
    const Area area = PictureArea();
    int width = 0, height = 0;
    SDL_GetWindowSize(handles_->window, &width, &height);
    const Vec2 size = Size();
    const float pixelsPerPoint = size.x / static_cast<float>(std::max(width, 1));
    const Vec2 pixel{windowPoint.x * pixelsPerPoint, size.y - windowPoint.y * pixelsPerPoint};
    return (pixel - Vec2{static_cast<float>(area.x), static_cast<float>(area.y)}) *
           (Screen::size.y / static_cast<float>(area.height));
}

void Window::PlaceTyping(Vec2 lowerLeft) const {
    const Area area = PictureArea();
    int width = 0, height = 0;
    SDL_GetWindowSize(handles_->window, &width, &height);
    const Vec2 size = Size();
    const float pointsPerPixel = static_cast<float>(width) / std::max(size.x, 1.0f);
    const float scale = static_cast<float>(area.height) / Screen::size.y;
    const SDL_Rect at{static_cast<int>((static_cast<float>(area.x) + lowerLeft.x * scale) * pointsPerPixel),
                      static_cast<int>((size.y - static_cast<float>(area.y) - lowerLeft.y * scale) * pointsPerPixel), 1,
                      1};
    SDL_SetTextInputRect(&at);
}

Bitmap Window::Capture() const {
    const Area area = PictureArea();
    Bitmap image{area.width, area.height, {}};
    const size_t row = static_cast<size_t>(area.width) * 4;
    std::vector<uint8_t> bottomUp(row * static_cast<size_t>(area.height));
    glReadPixels(area.x, area.y, area.width, area.height, GL_RGBA, GL_UNSIGNED_BYTE, bottomUp.data());
    image.pixels.reserve(bottomUp.size());
    for (size_t end = bottomUp.size(); end > 0; end -= row) {
        image.pixels.insert(image.pixels.end(), bottomUp.begin() + static_cast<ptrdiff_t>(end - row),
                            bottomUp.begin() + static_cast<ptrdiff_t>(end));
    }
    return image;
}

}  // namespace engine
