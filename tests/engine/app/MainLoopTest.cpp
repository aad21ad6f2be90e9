/*
 * Drives the main loop with SDL events and a clock that only the tests move, and checks what
 * reaches the game. Send queues the events, advances the clock by one picture and turns the loop
 * until no input is pending. A Witness in the world writes touches, keys and pauses into the
 * trace, which the tests compare as text. Others look at text fields, the caret, the screen saver
 * or the frame count.
 */
#include "engine/app/MainLoop.h"

#include "engine/base/Service.h"
#include "engine/controls/InputField.h"
#include "engine/controls/PhraseMark.h"
#include "engine/device/desktop/DesktopDevice.h"
#include "engine/input/Input.h"
#include "engine/ui/Text.h"
#include "tests/support/Stage.h"

#include <SDL.h>

namespace engine {
namespace {

using namespace std::chrono_literals;

// The first is just over a thirtieth of a second, enough for one frame. The second is worth four
// and a half, more than the loop will catch up with.
constexpr auto ONE_FRAME = 34ms, SLOW_PICTURE = 150ms; // the loop catches up with four frames at most

// Writes down what the game gets to see.
class Witness : public Component {
public:
    explicit Witness(std::string& trace) : trace(trace) {}

private:
    void OnPause(bool paused) override { trace += paused ? "pause " : "resume "; }

    void OnUpdate() override
    {
        for (const Touch& touch : Input::Touches()) {
            // Moves are left out, so the trace holds one entry for each landing and each lifting.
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
        // Must come before the loop is made, as SDL chooses its video driver when it starts. The
        // offscreen one needs no display.
        setenv("SDL_VIDEODRIVER", "offscreen", true);
        loop.emplace(World::Get(), MainLoop::Options{.width = 200, .height = 400, .now = [this] { return now; }});
        NewObject("Witness").Add<Witness>(trace);
    }

    // What happens until the next picture, and then as many as it takes.
    void Send(std::initializer_list<SDL_Event> events, std::chrono::milliseconds picture = ONE_FRAME)
    {
        for (SDL_Event event : events)
            SDL_PushEvent(&event);
        // The loop turns at least once, so an empty list still lets one picture pass.
        do {
            now += picture;
            loop->Turn();
        } while (Input::HasPendingEvents());
    }

    static SDL_Event Mouse(uint32_t type, uint8_t button, uint32_t which = 0)
    {
        // SDL counts y from the top and the game from the bottom: in a window 400 high, 100
        // arrives as 299.
        return {.button = {.type = type, .which = which, .button = button, .x = 50, .y = 100}};
    }

    static SDL_Event Finger(uint32_t type, SDL_FingerID id, float x)
    {
        // Fingers come in shares of the window: x 0.25 of 200 is 50, and y 0.75 from the top is
        // 100 from the bottom.
        return {.tfinger = {.type = type, .fingerId = id, .x = x, .y = 0.75f}};
    }

    static SDL_Event KeyDown(SDL_Keycode code, uint8_t repeat = 0)
    {
        return {.key = {.type = SDL_KEYDOWN, .repeat = repeat, .keysym = {.sym = code}}};
    }

    static SDL_Event Composed(const char* phrase, int start = 0, int length = 0)
    {
        // Whoever receives this kind of event has to free its text with SDL_free, hence the copy
        // made by SDL's own allocator.
        return {.editExt = {.type = SDL_TEXTEDITING_EXT, .text = SDL_strdup(phrase), .start = start, .length = length}};
    }

    static SDL_Event Typed(std::string_view text)
    {
        SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
        // No terminator is copied. The zeros of the fresh event end the text, so it must be
        // shorter than the array.
        text.copy(event.text.text, sizeof event.text.text);
        return event;
    }

    InputField& Field()
    {
        constexpr std::string_view XML =
            R"(<InputField name="Field" w="300" h="60"><Text name="Label" inset="8" align="Left"/></InputField>)";
        return SpawnXml(XML, &Ui()).At<InputField>();
    }

    static SDL_Event Window(uint8_t what) { return {.window = {.type = SDL_WINDOWEVENT, .event = what}}; }

    MainLoop::Moment now;
    std::optional<MainLoop> loop;
};

} // namespace

TEST_F(Windowed, MouseFingersAndKeysReachTheGame)
{
    // Neither the right button nor the mouse that SDL imitates from touches may count. Otherwise
    // each finger would land twice.
    Send(
        {Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT), Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, SDL_TOUCH_MOUSEID)});
    EXPECT_EQ(trace, "");
    Send({Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT), Mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT)});
    EXPECT_EQ(std::exchange(trace, ""), "down0@50,299 up0@50,299 ");

    // SDL's finger ids can be any number. The game sees them numbered from 0 in the order in which
    // they land.
    Send({Finger(SDL_FINGERDOWN, 71, 0.25f), Finger(SDL_FINGERDOWN, 9, 0.5f), Finger(SDL_FINGERUP, 71, 0.25f)});
    EXPECT_EQ(std::exchange(trace, ""), "down0@50,100 down1@100,100 up0@50,100 ");

    // Repeats of a held key leave nothing, so one "back" stands for both events of Escape.
    Send({KeyDown(SDLK_ESCAPE), KeyDown(SDLK_ESCAPE, 1), KeyDown(SDLK_RETURN, 1), Typed("星")});
    EXPECT_EQ(trace, "back 星 ");
}

// Some systems tell the game of the keys too that the input method gets.
TEST_F(Windowed, AnInputMethodHasItsKeysForItself)
{
    InputField& field = Field();
    field.SetText("☆");
    field.Focus();
    // The backspace belongs to the phrase being composed and must not delete the ☆ before it.
    // Likewise the Return below accepts the phrase and must not end the input.
    Send({Composed("さくらのもりのなかまたちち"), KeyDown(SDLK_BACKSPACE), Composed("さくらのもりのなかまたち")});
    EXPECT_EQ(field.label->text, "☆さくらのもりのなかまたち");
    Send({KeyDown(SDLK_RETURN), Composed(""), Typed("桜の森の仲間たち")});
    EXPECT_TRUE(field.IsFocused());
    EXPECT_EQ(field.GetText(), "☆桜の森の仲間たち");
}

TEST_F(Windowed, APhraseBeingComposedIsMarkedWithThePartThatIsConverted)
{
    InputField& field = Field();
    field.SetText("☆");
    field.Focus();
    const auto& mark = field.label->Host().At<PhraseMark>();
    const auto marked = [&] {
        return fmt::format("{}-{} {}-{}", mark.phrase.begin, mark.phrase.end, mark.converted.begin, mark.converted.end);
    };
    // Marks count UTF-16 units, while the input method counts characters. The first sign takes two
    // units, so the phrase fills 1 to 7 after the ☆, and character 3 lies at 1 + 4 = 5.
    Send({Composed("𠮷野のもり", 3, 2)});
    EXPECT_EQ(marked(), "1-7 5-7");
    Send({Composed("さくら", 3, -1)});
    EXPECT_EQ(marked(), "1-4 4-4");
    Send({Composed(""), Typed("桜")});
    EXPECT_EQ(marked(), "2-2 2-2");
}

TEST_F(Windowed, TheCaretStandsWhereThePlayerMendsHisPhrase)
{
    Field().Focus();
    const auto caretAfter = [&](int start, int length) {
        Send({Composed("さくら", start, length)});
        return Input::TextPlace().x;
    };
    // A length of -1 comes with a plain caret, and a real length with a converted part, at whose
    // start the caret stands. An unknown start, or 0 with a length of 0, puts it at the end of the
    // phrase.
    const float end = caretAfter(3, -1);
    EXPECT_LT(caretAfter(1, -1), end);
    EXPECT_LT(caretAfter(0, 2), caretAfter(1, -1));
    EXPECT_EQ(caretAfter(-1, -1), end);
    EXPECT_EQ(caretAfter(0, 0), end);
}

// Whether the input method then drops it or delivers it.
TEST_F(Windowed, APhraseThatIsLeftUnfinishedStandsThereOnce)
{
    InputField &first = Field(), &second = Field();
    first.Focus();
    Send({Composed("ほしのうみ")});
    second.Focus();
    Send({});
    // The first field has already kept the phrase, so its late delivery, here in two pieces, is
    // swallowed. Only the sign beyond it belongs to the second field.
    Send({Typed("ほしの"), Typed("うみ"), Typed("ほ")});
    EXPECT_EQ(first.GetText(), "ほしのうみ");
    EXPECT_EQ(second.GetText(), "ほ");

    // Losing the window keeps the phrase in the same way, and the delivery that follows must not
    // double it.
    Send({Composed("し"), Window(SDL_WINDOWEVENT_FOCUS_LOST)});
    EXPECT_EQ(second.GetText(), "ほし");
    Send({Typed("し"), Composed("")});
    EXPECT_EQ(second.GetText(), "ほし");

    Send({Composed("うみ")});
    second.Unfocus();
    Send({});
    Send({KeyDown(SDLK_ESCAPE)});
    first.Focus();
    Send({});
    Send({Typed("うみ")}); // it delivers only to a field
    EXPECT_EQ(first.GetText(), "ほしのうみ");
    EXPECT_EQ(second.GetText(), "ほしうみ");
    // The late delivery has been used up, so the same sign typed afresh counts again.
    Send({KeyDown(SDLK_a), Typed("う")});
    EXPECT_EQ(first.GetText(), "ほしのうみう");
}

TEST_F(Windowed, ASlowPhoneSeesAFingerAsAFastOneDoes)
{
    // Notes where the finger is in each frame that it is held, and can make the frames themselves
    // slow by moving the clock.
    struct Watch : Component {
        explicit Watch(MainLoop::Moment& now) : now(now) {}

        void OnUpdate() override
        {
            now += slowness;
            if (Input::IsHeld())
                way.push_back(ToInt(Input::Position().x));
        }

        MainLoop::Moment& now;
        std::chrono::milliseconds slowness{};
        std::vector<int> way;
    };
    auto& watch = NewObject("Watch").Add<Watch>(now);
    const auto finger = [](uint32_t type, float x) { return Finger(type, 1, x); };

    Send({finger(SDL_FINGERDOWN, 0)}, SLOW_PICTURE);
    // All four events arrive within one picture, yet each move gets a frame of its own: 0.2 of a
    // width of 200 is 40, and so on.
    Send({finger(SDL_FINGERMOTION, 0.2f), finger(SDL_FINGERMOTION, 0.4f), finger(SDL_FINGERMOTION, 0.6f),
             finger(SDL_FINGERUP, 0.6f)},
        SLOW_PICTURE);
    EXPECT_THAT(std::exchange(watch.way, {}), testing::ElementsAre(0, 40, 80, 120)) << "slow pictures";

    watch.slowness = SLOW_PICTURE;
    // Moves that lead nowhere must not cost a frame each. The finger is seen in one frame and then
    // lifted.
    const SDL_Event tremble = finger(SDL_FINGERMOTION, 0);
    Send({finger(SDL_FINGERDOWN, 0), tremble, tremble, tremble, tremble, tremble, finger(SDL_FINGERUP, 0)});
    EXPECT_THAT(watch.way, testing::ElementsAre(0)) << "slow frames";
}

TEST_F(Windowed, TheScreenStaysOnOnlyWhileTheGameIsSeen)
{
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
    SetService<Device, DesktopDevice>().SetSleepTimeout(Device::NEVER_SLEEP);
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());
    // The wish never to sleep still stands while the window is away. It is only suspended, and
    // takes effect again without being repeated.
    Send({Window(SDL_WINDOWEVENT_MINIMIZED)});
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
    Send({Window(SDL_WINDOWEVENT_RESTORED)});
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());
    Service<Device>().SetSleepTimeout(Device::SYSTEM_SLEEP);
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
}

TEST_F(Windowed, TheWorldRestsWhileMinimisedAndIsPausedAtTheEnd)
{
    // A large window says so once more when it is minimised.
    Send({Window(SDL_WINDOWEVENT_MINIMIZED), Window(SDL_WINDOWEVENT_MAXIMIZED)});
    const int64_t frame = Clock::Frame();
    // Longer than a frame, so the count would rise if the world were still running.
    Send({}, 50ms);
    EXPECT_EQ(Clock::Frame(), frame);

    // The 50 ms spent minimised are reported as time away. Since the quit is already in, Run comes
    // back, and the last pause in the trace belongs to the end.
    Send({Window(SDL_WINDOWEVENT_RESTORED), {.type = SDL_QUIT}});
    EXPECT_GE(World::Get().SecondsAway(), 0.05);
    loop->Run();
    EXPECT_EQ(trace, "pause resume pause ");
}

} // namespace engine
