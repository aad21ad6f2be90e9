#include "engine/app/MainLoop.h"

#include "engine/input/Input.h"
#include "tests/support/Stage.h"

#include <SDL.h>

namespace engine {
namespace {

// Writes down what the game gets to see.
class Witness : public Component {
public:
    explicit Witness(std::string& trace) : trace(trace) {}

private:
    void OnPause(bool paused) override { trace += paused ? "pause " : "resume "; }

    void OnUpdate() override
    {
        for (const Touch& touch : Input::Touches()) {
            if (touch.phase == TouchPhase::Began || touch.IsLifted())
                trace += fmt::format("{}{}@{},{} ", touch.IsLifted() ? "up" : "down", touch.finger,
                    ToInt(touch.position.x), ToInt(touch.position.y));
        }
        for (const Keystroke& stroke : Input::Keystrokes())
            trace += stroke.key == Key::Back ? "back " : stroke.text + " ";
    }

    std::string& trace;
};

struct Windowed : Stage {
    void SetUp() override
    {
        setenv("SDL_VIDEODRIVER", "offscreen", true);
        loop.emplace(World::Get(), MainLoop::Options{.width = 200, .height = 400});
        NewObject("Witness").Add<Witness>(trace);
    }

    void Send(std::initializer_list<SDL_Event> events)
    {
        for (SDL_Event event : events)
            SDL_PushEvent(&event);
        do
            loop->Turn();
        while (Input::HasPendingEvents());
    }

    static SDL_Event Mouse(uint32_t type, uint8_t button, uint32_t which = 0)
    {
        return {.button = {.type = type, .which = which, .button = button, .x = 50, .y = 100}};
    }

    static SDL_Event Finger(uint32_t type, SDL_FingerID id, float x)
    {
        return {.tfinger = {.type = type, .fingerId = id, .x = x, .y = 0.75f}};
    }

    static SDL_Event Window(uint8_t what) { return {.window = {.type = SDL_WINDOWEVENT, .event = what}}; }

    std::optional<MainLoop> loop;
};

} // namespace

TEST_F(Windowed, MouseFingersAndKeysReachTheGame)
{
    Send(
        {Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT), Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, SDL_TOUCH_MOUSEID)});
    EXPECT_EQ(trace, "");
    Send({Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT), Mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT)});
    EXPECT_EQ(std::exchange(trace, ""), "down0@50,299 up0@50,299 ");

    Send({Finger(SDL_FINGERDOWN, 71, 0.25f), Finger(SDL_FINGERDOWN, 9, 0.5f), Finger(SDL_FINGERUP, 71, 0.25f)});
    EXPECT_EQ(std::exchange(trace, ""), "down0@50,100 down1@100,100 up0@50,100 ");

    Send({{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_ESCAPE}}},
        {.key = {.type = SDL_KEYDOWN, .repeat = 1, .keysym = {.sym = SDLK_ESCAPE}}},
        {.text = {.type = SDL_TEXTINPUT, .text = "星"}}});
    EXPECT_EQ(trace, "back 星 ");
}

TEST_F(Windowed, TheFramesThatAreDueShareAFingersWay)
{
    struct Follower : Component {
        explicit Follower(std::vector<int>& way) : way(way) {}
        void OnUpdate() override { way.push_back(ToInt(Input::Position().x)); }
        std::vector<int>& way;
    };
    std::vector<int> way;
    NewObject("Follower").Add<Follower>(way);
    Send({Finger(SDL_FINGERDOWN, 1, 0)});
    std::this_thread::sleep_for(std::chrono::milliseconds(150));
    Send({Finger(SDL_FINGERMOTION, 1, 0.2f), Finger(SDL_FINGERMOTION, 1, 0.4f), Finger(SDL_FINGERMOTION, 1, 0.6f),
        Finger(SDL_FINGERMOTION, 1, 0.8f)});
    EXPECT_THAT(way, testing::IsSupersetOf({40, 80, 120, 160}));
}

TEST_F(Windowed, TheWorldRestsWhileMinimisedAndIsPausedAtTheEnd)
{
    Send({Window(SDL_WINDOWEVENT_MINIMIZED)});
    const int64_t frame = Clock::Frame();
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    Send({});
    EXPECT_EQ(Clock::Frame(), frame);

    Send({Window(SDL_WINDOWEVENT_RESTORED), {.type = SDL_QUIT}});
    EXPECT_GE(World::Get().SecondsAway(), 0.05);
    loop->Run();
    EXPECT_EQ(trace, "pause resume pause ");
}

} // namespace engine
