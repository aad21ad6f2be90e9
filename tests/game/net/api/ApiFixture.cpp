/*
 * Steps the game until a dialog or the title shows up and answers dialogs by tapping their
 * buttons. A listener set up in Start counts title loads, and AwaitTitle takes that count.
 */
#include "tests/game/net/api/ApiFixture.h"

#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

Task CoTell(TaskOf<bool> task, Signal<bool> result)
{
    result(co_await std::move(task));
}

} // namespace

void ApiFixture::Start()
{
    // Scene and listener are in place before the game starts, so no title load goes uncounted.
    Resources::AddFile("Scene/Title.xml", R"(<Object name="Title"/>)");
    Scenes::Loaded().Add([this](const std::string& scene) { titlesLoaded += scene == "Title"; });
    ServedGame::Start();
}

void ApiFixture::AwaitDialog(const std::string& words)
{
    if (!StepUntil([&] { return Sees(words); }))
        Raise("No \"{}\" among: {}", words, TextsOnShow());
    StepSeconds(1);
    EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());
}

void ApiFixture::Press(int button)
{
    const Object& pressed = CommonDialog().At(std::array{"CloseButton", "Button1", "Button2"}.at(button));
    EXPECT_TRUE(CanTap(pressed)) << pressed.name;
    Tap(pressed);
    StepSeconds(0.5);
}

void ApiFixture::AwaitTitle()
{
    StepUntil([&] { return titlesLoaded > 0; });
    // Taking the count back to 0 makes the next wait prove a new load.
    EXPECT_EQ(std::exchange(titlesLoaded, 0), 1);
    EXPECT_FALSE(Api().ErrorFlag());
    EXPECT_EQ(Api().ConnectCount(), 0);
}

Signal<bool> ApiFixture::Begin(TaskOf<bool> task)
{
    // Copies of a Signal share their state: the detached task fills one, the caller watches the
    // other.
    Signal<bool> result;
    RunDetached(CoTell(std::move(task), result));
    return result;
}

} // namespace game
