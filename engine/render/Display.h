// The window and the graphics driver's context in it. Without Open, the first picture opens one that nobody sees,
// so that only a world that draws pays for a driver. Raises when there is none to be had.
#pragma once

#include "engine/base/Math.h"

#include <string>

struct SDL_Window;

namespace engine {

class Display {
public:
    ~Display();

    // A resizable window of that shape, made smaller if the desktop has no room for it.
    void Open(const std::string& title, int width, int height);
    void OpenUnseen();
    bool IsSeen() const { return seen; }

    void MakeCurrent();
    void Present();

    Vec2 SizeInPixels() const;
    // The system reports the mouse in these, which on a dense screen are larger than pixels.
    Vec2 SizeInPoints() const;
    float DotsPerInch() const;

private:
    void Create(const std::string& title, int width, int height, uint32_t flags);

    SDL_Window* window = nullptr;
    void* context = nullptr;
    bool started = false, seen = false;
};

} // namespace engine
