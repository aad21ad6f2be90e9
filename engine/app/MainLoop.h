// Runs a world in a window: 30 logic frames a second whatever the display does, and a picture after them. The world
// is paused while the window is minimised, and once more at the end, so that it saves as it does on a phone.
#pragma once

#include "engine/app/WindowInput.h"

#include <chrono>
#include <functional>
#include <optional>
#include <string>

namespace engine {

class World;

class MainLoop {
public:
    using Moment = std::chrono::steady_clock::time_point;

    struct Options {
        std::string title;
        int width = 640, height = 1136; // of the window, if the desktop has the room
        double speed = 1;
        std::string shotsFolder; // if given, each new scene and F12 put a picture there
        std::function<Moment()> now = std::chrono::steady_clock::now; // a test passes time without waiting
    };

    // Opens the window; raises if there is no display.
    MainLoop(World& world, Options options);

    // Until the window is closed or the game quits.
    void Run();
    // The window's events, the logic frames that are due, and a picture.
    void Turn();

private:
    void Handle(const SDL_Event& event);
    void SetPaused(bool paused);
    void FollowWindowSize();
    int CountDueFrames();
    void StepDueFrames();
    void GiveBackMemory();
    void TakeShot();

    World& world;
    Options options;
    WindowInput input;
    std::chrono::nanoseconds frameLength;
    Moment nextFrame;
    std::optional<Moment> pausedSince;
    std::optional<int64_t> shotFrame;
    int lastCollections = 0;
    std::optional<int64_t> givingBackFrame;
    std::string lastScene;
    int shotCount = 0;
};

} // namespace engine
