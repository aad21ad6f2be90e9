#include "tests/support/Walk.h"

#include "engine/base/Service.h"
#include "engine/graphics/Screen.h"
#include "engine/io/Files.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scenes.h"
#include "tests/support/Online.h"
#include "tests/support/Shot.h"

namespace game {

Walk::Walk() : server({.settings = SettingsFile()}) {}

void Walk::Start()
{
    Files::UseDataFolder(dataFolder);
    LoadSettingsFor(server);
    if (const char* size = std::getenv("TANDEM_SCREEN"))
        std::sscanf(size, "%dx%d", &Service<Screen>().width, &Service<Screen>().height);
    Scenes::Load("Boot");
}

void Walk::TearDown()
{
    if (HasFailure())
        Shot("failed");
    BareGame::TearDown();
}

Text& Walk::AwaitText(std::string_view words, double seconds)
{
    if (StepUntil([&] { return Sees(words); }, seconds))
        Settle();
    if (Text* text = FindText(words))
        return *text;
    Raise("\"{}\" does not show; the screen reads: {}", words, TextsOnShow());
}

void Walk::Shot(const std::string& name)
{
    Service<Renderer>().DrawFrame();
    engine::Shot(fmt::format("{:02}-{}", ++shotCount, name));
}

} // namespace game
