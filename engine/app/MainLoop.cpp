#include "engine/app/MainLoop.h"

#include "engine/base/Memory.h"
#include "engine/base/Service.h"
#include "engine/base/Workers.h"
#include "engine/device/Device.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/render/Display.h"
#include "engine/render/PicturePreloader.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"

#include <SDL.h>

#include <thread>

namespace engine {
namespace {

using namespace std::chrono;

// What a slow machine falls behind beyond this is given up, so that it still draws and takes input.
constexpr milliseconds LONGEST_CATCH_UP{100};
constexpr int FRAMES_BEFORE_SCENE_SHOT = 45; // its opening motions have ended by then
constexpr int FRAMES_BEFORE_GIVING_BACK = 45; // what is loaded in place of released assets can still use their pages

} // namespace

MainLoop::MainLoop(World& world, Options given)
    : world(world),
      options(std::move(given)),
      frameLength(duration_cast<nanoseconds>(duration<double>(Clock::FRAME_SECONDS / options.speed)))
{
    Service<Display>().Open(options.title, options.width, options.height);
    Service<Screen>().dotsPerInch = Service<Display>().DotsPerInch();
    SetService<Preparer, PicturePreloader>();
    FollowWindowSize();
    nextFrame = options.now();
}

void MainLoop::Run()
{
    while (!Service<Device>().wantsToQuit) {
        if (pausedSince)
            SDL_WaitEvent(nullptr);
        else
            std::this_thread::sleep_until(nextFrame);
        Turn();
    }
    SetPaused(true);
}

void MainLoop::Turn()
{
    Input::Spread(CountDueFrames());
    for (SDL_Event event; SDL_PollEvent(&event);)
        Handle(event);
    if (pausedSince)
        return;
    FollowWindowSize();
    StepDueFrames();
    input.FollowTextWish();
    Try([] { Service<Renderer>().DrawFrame(); });
    Service<Display>().Present();
    GiveBackMemory();

    if (std::exchange(lastScene, Scenes::ActiveName()) != Scenes::ActiveName())
        shotFrame = Clock::Frame() + FRAMES_BEFORE_SCENE_SHOT;
    if (shotFrame && Clock::Frame() >= *shotFrame)
        TakeShot();
}

void MainLoop::Handle(const SDL_Event& event)
{
    const int windowEvent = event.type == SDL_WINDOWEVENT ? event.window.event : SDL_WINDOWEVENT_NONE;
    if (event.type == SDL_QUIT)
        Service<Device>().Quit();
    else if (event.type == SDL_APP_WILLENTERBACKGROUND || windowEvent == SDL_WINDOWEVENT_MINIMIZED)
        SetPaused(true);
    else if (event.type == SDL_APP_DIDENTERFOREGROUND || windowEvent == SDL_WINDOWEVENT_RESTORED)
        SetPaused(false);
    else if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_F12)
        shotFrame = Clock::Frame();
    else
        input.Feed(event);
}

void MainLoop::SetPaused(bool paused)
{
    if (paused == pausedSince.has_value())
        return;
    nextFrame = options.now();
    if (paused) {
        pausedSince = nextFrame;
        Input::CancelTouches();
        world.Pause();
        SDL_EnableScreenSaver(); // nobody watches a game that is minimised
    } else {
        Service<Device>().SetSleepTimeout(Service<Device>().SleepTimeout());
        world.Resume(duration<double>(nextFrame - *std::exchange(pausedSince, {})).count());
    }
}

void MainLoop::FollowWindowSize()
{
    Service<Screen>().Follow(Service<Display>().SizeInPixels());
}

int MainLoop::CountDueFrames()
{
    const Moment now = options.now();
    nextFrame = std::max(nextFrame, now - LONGEST_CATCH_UP);
    return 1 + static_cast<int>(std::max(now - nextFrame, steady_clock::duration::zero()) / frameLength);
}

void MainLoop::StepDueFrames()
{
    const Moment start = options.now();
    while (nextFrame <= start && options.now() - start < LONGEST_CATCH_UP) {
        world.Step();
        nextFrame += frameLength;
    }
}

void MainLoop::GiveBackMemory()
{
    const int collections = Service<Memory>().collections;
    if (std::exchange(lastCollections, collections) != collections)
        givingBackFrame = Clock::Frame() + FRAMES_BEFORE_GIVING_BACK;
    if (givingBackFrame && Clock::Frame() >= *givingBackFrame) {
        givingBackFrame.reset();
        RunInBackground(Memory::GiveBackFreePages, [] {}, LoadPriority::Low);
    }
}

void MainLoop::TakeShot()
{
    shotFrame.reset();
    if (options.shotsFolder.empty())
        return;
    const std::string path = fmt::format("{}/{:03}-{}.png", options.shotsFolder, ++shotCount, lastScene);
    Try([&] { SavePng(Service<Renderer>().CaptureScreen(), path); });
}

} // namespace engine
