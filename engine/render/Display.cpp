#include "engine/render/Display.h"

#include "engine/base/Error.h"

#include <SDL.h>

namespace engine {
namespace {

constexpr float SHARE_OF_DESKTOP = 0.92f; // leaves room for the title bar
constexpr float USUAL_DOTS_PER_INCH = 96;
constexpr int SMALLEST_SHRINK = 4;
constexpr int UNSEEN_SIDE = 16; // pictures that nobody sees are drawn into targets of their own

void StartVideo()
{
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        Raise("There is no display: {}", SDL_GetError());
}

float ScaleToFitDesktop(int width, int height)
{
    SDL_Rect desktop;
    if (SDL_GetDisplayUsableBounds(0, &desktop) != 0)
        return 1;
    return std::min({1.0f, float(desktop.w) / float(width), float(desktop.h) * SHARE_OF_DESKTOP / float(height)});
}

} // namespace

Display::~Display()
{
    if (context)
        SDL_GL_DeleteContext(context);
    if (window)
        SDL_DestroyWindow(window);
    if (started)
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Display::Open(const std::string& title, int width, int height)
{
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str()); // for the desktop, where it tells what keeps the screen on
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // else a long phrase is told in pieces
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"); // until the game wants it otherwise
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // a tap also counts while another window has the focus
    StartVideo();
    started = true;
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen" && !SDL_getenv("SDL_VIDEODRIVER"))
        Raise("There is no display to open a window on");

    const float scale = ScaleToFitDesktop(width, height);
    Create(title, ToInt(float(width) * scale), ToInt(float(height) * scale),
        SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    SDL_SetWindowMinimumSize(window, width / SMALLEST_SHRINK, height / SMALLEST_SHRINK);
    // The main loop keeps the pace; waiting for the display as well would make it miss frames.
    SDL_GL_SetSwapInterval(0);
    seen = true;
}

void Display::OpenUnseen()
{
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    StartVideo();
    started = true;
    Create("", UNSEEN_SIDE, UNSEEN_SIDE, SDL_WINDOW_HIDDEN);
}

void Display::Create(const std::string& title, int width, int height, uint32_t flags)
{
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    window = SDL_CreateWindow(
        title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags | SDL_WINDOW_OPENGL);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (!context)
        Raise("There is no driver for OpenGL ES 3: {}", SDL_GetError());
}

void Display::MakeCurrent()
{
    if (!started)
        OpenUnseen();
    if (!context || SDL_GL_MakeCurrent(window, context) != 0)
        Raise("The graphics driver cannot be used: {}", SDL_GetError());
}

void Display::Present()
{
    SDL_GL_SwapWindow(window);
}

Vec2 Display::SizeInPixels() const
{
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return Vec2(width, height);
}

Vec2 Display::SizeInPoints() const
{
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    return Vec2(width, height);
}

float Display::DotsPerInch() const
{
    float dots = 0;
    const bool known = SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &dots, nullptr, nullptr) == 0 && dots > 0;
    return known ? dots : USUAL_DOTS_PER_INCH;
}

} // namespace engine
