#include "tests/support/Walk.h"

#include "engine/base/Service.h"
#include "engine/format/Utf16.h"
#include "engine/graphics/Screen.h"
#include "engine/io/Files.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scenes.h"
#include "engine/text/Markup.h"
#include "engine/ui/UiTree.h"
#include "tests/support/Online.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

std::string WithoutTags(const Text& text)
{
    return text.markup ? ToUtf8(ParseMarkup(text.text, text.ownTags).text) : text.text;
}

std::vector<Text*> VisibleTexts()
{
    std::vector<Text*> texts;
    for (const Camera* camera : UiTree::Turns()) {
        for (Graphic* graphic : UiTree(camera, Service<Screen>().Size(), UiTree::Purpose::Drawing).Visible()) {
            if (auto* text = dynamic_cast<Text*>(graphic); text && !text->text.empty())
                texts.push_back(text);
        }
    }
    return texts;
}

} // namespace

Walk::Walk() : server({.settings = SettingsFile()}) {}

void Walk::Start()
{
    Files::UseDataFolder(dataFolder);
    LoadSettingsFor(server);
    Scenes::Load("Boot");
}

void Walk::TearDown()
{
    if (HasFailure())
        Shot("failed");
    BareGame::TearDown();
}

std::vector<std::string> Walk::TextsOnScreen()
{
    std::vector<std::string> texts;
    for (const Text* text : VisibleTexts())
        texts.push_back(WithoutTags(*text));
    return texts;
}

Text* Walk::FindText(std::string_view words)
{
    Text* frontmost = nullptr;
    for (Text* text : VisibleTexts())
        frontmost = WithoutTags(*text).find(words) != std::string::npos ? text : frontmost;
    return frontmost;
}

Text& Walk::AwaitText(std::string_view words, double seconds)
{
    if (StepUntil([&] { return FindText(words) != nullptr; }, seconds))
        Settle();
    if (Text* text = FindText(words))
        return *text;
    Raise("\"{}\" does not show; the screen reads: {}", words, fmt::join(TextsOnScreen(), " | "));
}

void Walk::Shot(const std::string& name)
{
    Service<Renderer>().DrawFrame();
    engine::Shot(fmt::format("{:02}-{}", ++shotCount, name));
}

} // namespace game
